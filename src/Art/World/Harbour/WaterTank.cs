/*
 * Builds the tank upwards from the height Legs, with the platform just beneath it and the hoops
 * and hat above. The cask's height follows from Radius, so a wider tank is also taller.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A cask of staves on steel legs, under a tin hat.
public class WaterTank : Prop
{
    const int Staves = 16;

    public float Radius = 1.4f;
    public float Legs = 2;

    float Cask => Radius * 1.7f;

    public override void Build(Model model)
    {
        for (int i = 0; i < Staves; i++)
        {
            // Each stave takes a sixteenth of the girth, 0.55 at a radius of 1.4, so neighbours
            // just meet. Moving it out by Radius less half its thickness puts its outer face on
            // Radius.
            var stave = model.Plank(MathF.Tau * Radius / Staves, Cask, 0.08f, Paints.Wood);
            model.Add(stave.Move(0, Legs + Cask / 2, Radius - 0.04f).Turn(0, 360f * i / Staves, 0));
        }
        foreach (float share in (ReadOnlySpan<float>)[0.12f, 0.45f, 0.82f])
            model.Add(Solid.Lathe([new(Radius + 0.04f, 0), new(Radius + 0.04f, 0.08f)], Staves, Ironwork)
                .Move(0, Legs + Cask * share, 0));
        Vector2[] hat = [new(0, 0), new(Radius * 1.12f, 0), new(0.06f, Radius * 0.6f), new(0, Radius * 0.85f)];
        model.Add(Solid.Lathe(hat, Staves, Enamel(Steelwork.Teal)).Move(0, Legs + Cask, 0));
        model.Add(Solid.Cylinder(Radius * 1.08f, Radius * 1.08f, 0.12f, Staves, Ironwork).Move(0, Legs - 0.12f, 0));
        float half = Radius * 0.68f;
        for (int side = 0; side < 4; side++)
        {
            // One frame holds a single leg and the crossed braces of one face; four quarter turns
            // complete the stand.
            var frame = Bar(new(half, 0, half), new(half, Legs, half), radius: 0.08f, Ironwork);
            foreach (int end in Sides)
                frame.Add(Bar(new(end * half, 0, half), new(-end * half, Legs, half), radius: 0.035f, Ironwork));
            model.Add(frame.Turn(0, side * 90, 0));
        }
    }

    /// <summary>
    /// Bounds the cask alone, leaving the space between the legs open.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() =>
        [new(Vector3.Up * (Legs + Cask / 2), new Vector3(Radius * 1.7f, Cask, Radius * 1.7f))];
}
