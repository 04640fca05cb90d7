namespace Halvex.Art;

/// A ring of wooded peaks all round the horizon, of which the haze leaves little but the outline.
public class Mountains : Prop
{
    public float Radius = 200;
    public float Height = 40;
    public Color Color = Color.Hex("3C6650");

    public override Sight Sight => Sight.Backdrop;

    public override void Build(Model model)
    {
        Vector3 Slope(float around, float up)
        {
            var outward = Foliage.Sprout(around * MathF.Tau, 0);
            float peak = Height * MathF.Max(0.62f + 0.9f * Noise.Layered(outward * 4.5f + new Vector3(0, Seed, 0), 4), 0.2f);
            return outward * Radius * (0.8f + 0.2f * up) + Vector3.UnitY * (peak * up - 3);
        }

        model.Sheets.Add(Solid.Sheet(320, 1, Slope, new Paint(Color)).Change((ref vertex) => vertex.Normal = Vector3.Up));
    }
}
