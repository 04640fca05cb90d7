/*
 * Builds a spoked wheel around the x axis, centred on its origin so that it can turn in place. One
 * circle of points serves both flanges and, drawn in to 0.95, the dark band between them. `Radius`
 * sets the circle and the spokes, while the thicknesses and the axle stay as they are.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A great iron wheel that turns about the x axis through its origin, and lifts and lowers the pillars.
public class WindingWheel : Prop
{
    const int Spokes = 8;

    public float Radius = 2.3f;

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 70;

    public override void Build(Model model)
    {
        // One point more than the wheel has sides, since the last repeats the first to close the
        // ring: 32 sides near, 16 far.
        var rim = new Vector3[model.IsFar ? 17 : 33];
        for (int i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (rim.Length - 1));
            rim[i] = new Vector3(0, cos, sin) * Radius;
        }
        foreach (int side in Sides)
        {
            var flange = Solid.Tube(rim, _ => 0.13f, model.Sides(6), Brickwork.Rust);
            model.Add(flange.Move(side * 0.16f, 0, 0));
        }
        model.Add(Solid.Tube([.. rim.Select(at => at * 0.95f)], _ => 0.12f, 4, Steelwork.Soot));
        for (int i = 0; i < Spokes; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Spokes);
            model.Add(Bar(Vector3.Zero, new Vector3(0, cos, sin) * Radius, 0.08f, Paints.Iron));
        }
        model.Add(
            Solid.Rod(Vector3.Left * 0.45f, Vector3.Right * 0.45f, 0.34f, 0.34f, model.Sides(12), Paints.Iron, bevel: 0.05f));
    }
}
