/*
 * Build shares Length evenly among the uprights, leans each a little and nails two rails behind
 * them. IsPalisade swaps the planks for logs made by Stake and changes the spacing, the spread of
 * heights and the thickness that Blocks reports.
 */
namespace Halvex.Art;

/// A stretch of wall along x: upright boards on two rails, or a palisade of sharpened logs.
public class Fence : Prop
{
    public float Length = 3;
    public float Height = 1.1f;
    public bool IsPalisade;
    public Color Color = Paints.Wood;

    public override void Build(Model model)
    {
        // A length of 3 gives 15 boards of 0.2, or 12 logs of 0.25.
        int count = Math.Max(2, (int)MathF.Round(Length / (IsPalisade ? 0.26f : 0.2f)));
        float width = Length / count;
        for (int i = 0; i < count; i++)
        {
            float height = Height * (IsPalisade ? model.Dice.Range(0.84f, 1.06f) : model.Dice.Range(0.93f, 1.03f));
            var upright = IsPalisade
                ? Stake(model, width / 2, height)
                : model.Plank(width - 0.014f, height, 0.04f, Color).Move(0, height / 2, 0);
            // Leaning comes before the move, so each upright tips about its own foot and not about
            // the fence's middle.
            upright.Turn(model.Dice.Spread(1.2f), 0, model.Dice.Spread(1.2f));
            model.Add(upright.Move((i + 0.5f) * width - Length / 2, 0, 0));
        }
        foreach (float up in (ReadOnlySpan<float>)[0.25f, 0.72f])
        {
            model.Add(model.Plank(Length, 0.09f, 0.06f, Paints.DarkWood).Move(0, Height * up, IsPalisade ? -0.14f : -0.05f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Height, IsPalisade ? 0.26f : 0.14f)];

    Shape Stake(Model model, float radius, float height)
    {
        var bark = new Paint(Color.Shade(model.Dice.Range(0.75f, 1.05f)), Detail.GrainAlong);
        // Pairs of radius and height, from 1 below the ground to the tip; the top 0.28 narrows to
        // a point.
        Vector2[] profile = [new(radius * 1.08f, -1), new(radius, height - 0.28f), new(0, height)];
        // Part 0 is the flank, in bark; the part above it is the paler cut wood.
        return Solid.Lathe(profile, model.Sides(6), bark, part => part == 0 ? bark.Color : Color.Hex("B8965E"), crease: 0.99f);
    }
}
