/*
 * Models a small island as one sheet with pins standing on it. `Land` turns an angle and a
 * distance from the middle, both as fractions, into a point of the surface, and the sheet and the
 * pins both use it, so the pins keep to the ground if its shape changes.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// Sola in the air, with its nine towns: for the hologram's material, which takes only its brightness.
public class HoloIsland : Prop
{
    const int Towns = 9;

    public float Radius = 1.5f;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        Vector3 Land(float around, float outward)
        {
            var way = new Vector3(MathF.Sin(around * MathF.Tau) * 0.55f, 0, MathF.Cos(around * MathF.Tau));
            // The noise depends on the direction only, so the coast closes on itself after a full
            // turn.
            float shore = 0.82f + 0.5f * Noise.At(way * 1.6f + Vector3.One * 3);
            var place = way * (outward * shore);
            // Height fades to 0 at the coast, where `outward` is 1, and is at least 0.2 of
            // `Radius` in the middle.
            float rise = (1 - outward * outward) * (0.2f + 0.5f * MathF.Abs(Noise.Layered(place * 2.6f, 3)));
            return (place + Vector3.Up * rise) * Radius;
        }

        model.Sheets.Add(Solid.Sheet(36, 10, Land, new Paint("A8C8C0"))
            .Faceted((_, normal) => new Paint(Color.White.Shade(0.35f + 0.6f * normal.Y))));
        for (int town = 0; town < Towns; town++)
        {
            var foot = Land(town / (float)Towns + 0.04f, 0.25f + 0.3f * (town % 3));
            model.Add(Solid.Cylinder(0.012f, 0.012f, 0.35f, sides: 4, new Paint(Color.White)).Move(foot));
            model.Add(Solid.Ball(0.05f, sides: 8, rings: 5, new Paint(Color.White, Glow: 0.3f)).Move(foot + Vector3.Up * 0.37f));
        }
    }
}
