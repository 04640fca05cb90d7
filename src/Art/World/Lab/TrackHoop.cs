/*
 * Builds an open hoop from one list of points, which the rim, the glowing strip and the clamps all
 * follow. Once created, the prop also gets a real light, unless it is a pattern.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A hoop of light over a test track, which runs along z. What goes through it goes faster.
public class TrackHoop : Prop
{
    public float Radius = 2.6f;
    public Color Light = AmberLight;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const int Stones = 18;
        var rim = new Vector3[Stones + 1];
        for (int i = 0; i <= Stones; i++)
        {
            // Runs from -40 to 220 degrees, which leaves a gap of 100 degrees at the bottom. With
            // the middle at 0.62 of the radius, the ends come down to about -0.02 of it, just at
            // the ground.
            float angle = (i * 260f / Stones - 40) * Maths.Deg2Rad;
            rim[i] = new Vector3(MathF.Cos(angle) * Radius, MathF.Sin(angle) * Radius + Radius * 0.62f, 0);
        }
        model.Add(Solid.Tube(rim, _ => 0.2f, model.Sides(8), Coated(Enamelled)));
        // Pulls the points 0.2 towards the hoop's middle, which is the rim's own thickness, so the
        // strip runs along its inner surface. The 0.62 must match the one in the rim.
        model.Add(Solid.Tube([.. rim.Select(at => at - (at - Vector3.Up * Radius * 0.62f).Normalized * 0.2f)],
            _ => 0.06f, 5, Townwork.Lit(Light, 0.4f)));
        // Takes the odd points, so both ends stay bare. The turn repeats the rim's angle to set
        // each block square to the curve.
        for (int i = 1; i < Stones; i += 2)
            model.Add(model.Box(new(0.5f, 0.12f, 0.5f), bevel: 0.02f, Frame).Turn(0, 0, i * 260f / Stones - 40).Move(rim[i]));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern) Townwork.Shine(this, Vector3.Up * Radius * 1.3f, Light, brightness: 1.5f, reach: 6, halo: 1);
    }
}
