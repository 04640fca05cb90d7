/*
 * Stacks the car from full-length tiers, then adds its fittings and the current collector on the
 * roof. Side and End are each drawn once, facing -z, and Build places them twice by a half-turn.
 * The heights from Floor up to Eaves are shared by tiers, windows and door, so moving one shifts
 * the joints between them.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A tram car along x, lit from within.
public class Tram : Prop
{
    const float Length = 8.2f, Width = 2.2f, Floor = 0.3f, Waist = 1.4f, Eaves = 2.6f, Nose = 0.55f;
    const int Windows = 6;

    public Color Color = Color.Hex("2F7A70");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var cream = Enamel(Paints.Cream);
        model.Add(Tier(Floor, Waist, swell: 0, Enamel(Color)));
        // The band overlaps the top 0.12 of the body. Swell is shared by both sides, so 0.06 makes
        // it stand 0.03 proud of each.
        model.Add(Tier(Waist - 0.12f, Waist, swell: 0.06f, Enamel(Steelwork.Amber)));
        model.Add(Tier(Waist, Eaves, swell: -0.04f, cream));
        model.Add(Tier(Eaves, Eaves + 0.2f, swell: 0.14f, Enamel(Color.Shade(0.6f))));
        model.Add(Tier(Floor - 0.1f, Floor + 0.12f, swell: 0.12f, Ironwork));
        model.Add(model.Block(new(Length * 0.65f, 0.28f, Width * 0.55f), Vector3.Up * (Eaves + 0.2f), cream.Shade(0.8f)));
        foreach (int yaw in (ReadOnlySpan<int>)[0, 180])
        {
            // The move comes before the turn, so the same offset carries the side to -z at 0
            // degrees and to +z at 180.
            model.Add(Side(model).Move(0, 0, -Width / 2).Turn(0, yaw, 0));
            model.Add(End().Move(0, 0, -Length / 2).Turn(0, yaw + 90, 0));
        }

        Vector3 foot = new(0, Eaves + 0.45f, 0), knee = new(1.2f, Eaves + 1.4f, 0), shoe = new(0, Eaves + 2.45f, 0);
        model.Add(Bar(foot, knee, 0.04f, Ironwork).Add(Bar(knee, shoe, 0.03f, Ironwork)));
        model.Add(Bar(shoe.WithZ(-0.6f), shoe.WithZ(0.6f), 0.03f, Ironwork));
    }

    /// <summary>
    /// The bounds stop at the roof's edge and leave out the box and the arm above it.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Eaves + 0.2f, Width)];

    static Shape Tier(float from, float to, float swell, Paint paint)
    {
        var plate = new Plate(new Vector3(Length + swell, to - from, Width + swell));
        // The cuts begin Nose short of the end and narrow the car towards it. Without swell each
        // takes 0.7 * 0.55 = 0.385 off the width, leaving an end 1.43 wide, enough for the 1.25
        // pane in End.
        foreach (int side in Sides)
            plate.CutBothSides(new Vector3((Length + swell) / 2 - Nose, 0, side * (Width + swell) / 2),
                new Vector3(0.7f, 0, side));
        return plate.ToShape(bevel: 0.04f, paint).Move(0, (from + to) / 2, 0);
    }

    static Shape Side(Model model)
    {
        var side = NeonLetters.Write("SOLA", height: 0.3f, Enamel(Steelwork.Amber)).Move(0, 0.75f, -0.02f);
        // Leaves 1.2 noses free at each end, so the row of 6.88 stays on the straight part of the
        // side, which is 7.1 long.
        float pitch = (Length - 2.4f * Nose) / Windows;
        for (int i = 0; i < Windows; i++)
        {
            var foot = new Vector3(pitch * (i + 0.5f - Windows / 2f), Waist + 0.12f, -0.01f);
            // The door takes the +x end as drawn. The half-turn in Build puts the other side's
            // door at the -x end.
            bool isDoor = i == Windows - 1;
            side.Add(Panel(pitch - 0.16f, 0.9f, foot, Lit(Warm.Shade(0.7f), 0.08f))
                .Tint((at, _, tone) => tone.Shade(at.Y * 0.4f)));
            side.Add(Panel(pitch - 0.16f, 0.04f, foot + new Vector3(0, 0.66f, -0.02f), Ironwork));
            // The door rises from the skirt's top at 0.42 to the pane's foot at 1.52, and lies
            // 0.05 out to clear the amber band, which stands out 0.03.
            side.Add(isDoor
                ? Panel(pitch - 0.2f, Waist - Floor, foot with { Y = Floor + 0.12f, Z = -0.05f }, Enamel(Paints.DarkWood))
                : Panel(0.3f, 0.26f, foot + Vector3.Back * 0.02f, Lit(Paints.DarkWood, 0.03f)));
        }
        foreach (float x in (ReadOnlySpan<float>)[-2.6f, -1.7f, 1.7f, 2.6f])
            side.Add(Steelwork.Disc(0.34f, thickness: 0.1f, model.Sides(10), Paints.Iron).Move(x, 0.34f, 0.2f));
        return side;
    }

    static Shape End() => Panel(1.25f, 0.85f, new(0, Waist + 0.12f, -0.01f), Lit(Warm, 0.06f))
        .Add(Steelwork.Disc(0.15f, thickness: 0.14f, sides: 8, Lit(Paints.Cream, 0.4f)).Move(0, 0.9f, 0))
        .Add(Block(new(0.7f, 0.3f, 0.12f), new(0, Eaves + 0.2f, 0.2f), Lit(Steelwork.Amber, 0.2f)));
}
