/*
 * Builds a saw blade from a thin disc, a thicker hub and a ring of separate teeth.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The sawmill's great blade, on an axle along z.
public class SawBlade : Prop
{
    const int Teeth = 22;

    public float Radius = 1.1f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(Steelwork.Disc(Radius, 0.03f, Teeth, Paints.Steel)
            .Add(Steelwork.Disc(Radius * 0.2f, 0.14f, sides: 6, Ironwork)));
        for (int i = 0; i < Teeth; i++)
        {
            // Corners are in shares of the radius. The foot at 0.96 sinks into the disc, and its
            // width of 0.28 just fills the step between 22 teeth, about 0.27.
            var tooth = new Shape().Face(Vector3.Back, Paints.Steel.Shade(1.3f),
                new Vector3(-0.14f, 0.96f, 0), new Vector3(0.14f, 0.96f, 0), new Vector3(0.14f, 1.16f, 0));
            model.Add(tooth.WithBack().Scale(Radius).Turn(0, 0, i * 360f / Teeth));
        }
    }
}
