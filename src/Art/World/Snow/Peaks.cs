using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A ring of sharp summits round the horizon: snowfields, and rock where no snow can lie.
public class Peaks : Prop
{
    public float Radius = 260;
    public float Height = 90;

    /// How far below the origin their feet stand.
    public float Valley = 30;

    public override Sight Sight => Sight.Backdrop;

    public override void Build(Model model)
    {
        Vector3 Slope(float around, float up)
        {
            var outward = Foliage.Sprout(around * MathF.Tau, 0);
            var place = outward * (0.62f + 0.38f * up);
            float ridges = 1 - 1.7f * MathF.Abs(Noise.At(place * 3.6f + Vector3.Up * Seed)) + 0.24f * Noise.At(place * 15);
            return place * Radius + Vector3.Up * ((Height * MathF.Max(ridges, 0.15f) + Valley) * up - Valley);
        }

        model.Sheets.Add(Solid.Sheet(columns: 170, rows: 8, Slope, Snow).Faceted((at, normal) =>
            MathF.Abs(normal.Y) + 0.3f * Noise.At(at * 0.05f) > 0.46f ? Snow : new Paint(Slate.Color)));
    }
}
