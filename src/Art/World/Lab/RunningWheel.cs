/*
 * Builds a wheel about the z axis from two rims with spokes and strips of light, joined by rungs
 * and an axle. Around gives the place of each step on the circle, and rims, spokes and rungs all
 * use it, so they meet. The origin is the hub, so turning the prop about z rolls the wheel.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// The wheel in which something ran, about its hub, on an axle along z. Its stand is a prop of its own.
public class RunningWheel : Prop
{
    const int Rungs = 24;

    public float Radius = 2.1f;
    public float Width = 1.3f;
    public Color Light = AmberLight;

    protected override string SurfaceTag => "metal";

    protected override float LooseMaxDistance => 60;

    public override void Build(Model model)
    {
        foreach (int side in Sides)
        {
            var rim = new Vector3[Rungs + 1];
            // One point more than there are rungs: the last falls on the first and closes the rim.
            for (int i = 0; i <= Rungs; i++) rim[i] = Around(i, Radius).WithZ(side * Width / 2);
            model.Add(Solid.Tube(rim, _ => 0.07f, model.Sides(6), Coated(Enamelled)));
            // Scaling would draw z inwards too, so z is set after it, 0.05 outside the rim.
            model.Add(Solid.Tube([.. rim.Select(at => (at * 0.95f).WithZ(side * (Width / 2 + 0.05f)))],
                _ => 0.03f, 4, Townwork.Lit(Light, 0.45f)));
            // Six spokes at every fourth of 24 steps, so each ends where a rung is. Another number
            // of rungs needs another step.
            for (int spoke = 0; spoke < 6; spoke++)
                model.Add(Solid.Tube([new(0, 0, side * Width / 2), Around(spoke * 4, Radius).WithZ(side * Width / 2)],
                    _ => 0.035f, 4, Chrome));
        }
        for (int i = 0; i < Rungs; i++)
        {
            var rung = model.Box(new(0.22f, 0.04f, Width), 0.01f, i % 6 == 0 ? Coated(Steelwork.Amber) : Frame);
            // The extra 90 degrees lays the rung's broad side along the rim. Rung 0, at the far
            // right, would otherwise point at the hub.
            model.Add(rung.Turn(0, 0, i * 360f / Rungs + 90).Move(Around(i, Radius * 0.98f)));
        }
        model.Add(Steelwork.Disc(0.2f, Width + 0.3f, sides: 12, Dark));
    }

    static Vector3 Around(int step, float radius)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.Tau / Rungs);
        return new(cos * radius, sin * radius, 0);
    }
}
