/*
 * Lays four bars across the hub and two hoops round it, all scaled by Radius and set slightly off
 * the hub's plane.
 */
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The bars and hoops before a great fan's blades.
public class FanGrille : Prop
{
    public float Radius = 2;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // Each bar spans the full width, so four turns of 45 degrees make eight spokes.
        for (int bar = 0; bar < 4; bar++)
            model.Add(Bar(new(-Radius * 1.05f, 0, -0.12f), new(Radius * 1.05f, 0, -0.12f), 0.05f, Iron).Turn(0, 0, bar * 45));
        for (int hoop = 1; hoop < 3; hoop++)
        {
            // The hoops lie at one and two thirds of Radius.
            float reach = Radius * hoop / 3;
            Vector3[] path = [.. Enumerable.Range(0, 17).Select(i =>
                new Vector3(MathF.Cos(i * MathF.Tau / 16), MathF.Sin(i * MathF.Tau / 16), 0) * reach + Vector3.Back * 0.12f)];
            model.AddNear(Solid.Tube(path, _ => 0.03f, 4, Iron));
        }
    }
}
