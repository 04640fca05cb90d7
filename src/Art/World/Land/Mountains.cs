namespace Halvex.Art;

/// A ring of wooded peaks all round the horizon, of which the haze leaves little but the outline.
public class Mountains : Prop
{
    public float Radius = 200;
    public float Height = 40;
    public Color Color = Color.Hex("3C6650");

    public override bool IsBackdrop => true;

    public override void Build(Model model)
    {
        Vector3 Slope(float around, float up)
        {
            var outward = Foliage.Sprout(around * MathF.Tau, 0);
            float crest = 1 - MathF.Abs(Noise.Layered(outward * 3.2f + new Vector3(0, Seed, 0), 4)) * 2.2f;
            float peak = Height * (0.25f + 0.75f * MathF.Max(crest, 0) * (0.65f + 0.35f * Noise.At(outward * 1.4f)));
            float folds = Noise.At(outward * 22 + Vector3.UnitY * up) * 0.04f;
            return outward * Radius * (0.8f + 0.2f * up + folds) + Vector3.UnitY * (peak * MathF.Sqrt(up) - 3);
        }

        model.Sheets.Add(Solid.Sheet(200, 2, Slope, new Paint(Color, Leaf: 0.2f)));
    }
}
