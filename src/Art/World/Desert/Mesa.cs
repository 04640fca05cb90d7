namespace Halvex.Art;

/// A table mountain: a skirt of rubble, fluted cliffs in beds of red and pale rock, and a flat top. Narrow ones are buttes.
public class Mesa : Prop
{
    const int Around = 26;

    /// From the foot up: the radius as a share of the cliff's, and the height as a share of the whole.
    static readonly Vector2[] Profile =
    [
        new(1.6f, -0.1f), new(1.24f, 0.16f), new(1.06f, 0.34f), new(1.02f, 0.5f), new(0.95f, 0.53f), new(0.94f, 0.68f),
        new(0.91f, 0.74f), new(0.89f, 0.88f), new(0.93f, 0.9f), new(0.91f, 0.98f), new(0.7f, 1), new(0, 1.01f),
    ];

    /// Of its cliffs; the rubble spreads half as far again.
    public Vector3 Size = new(40, 26, 30);
    public Color Color = DesertPaints.RedRock;

    /// It stands on the horizon, where it is always drawn and casts no shadow.
    public bool IsDistant = true;

    public override Sight Sight => IsDistant ? Sight.Backdrop : Sight.Full;

    protected override string SurfaceTag => "ground";

    protected override float LooseMaxDistance => 600;

    public override void Build(Model model)
    {
        var rock = new Shape();
        for (int ring = 0; ring < Profile.Length - 1; ring++)
        {
            var bed = ring < 2 ? Color.Mix(DesertPaints.Dust, 0.6f - ring * 0.3f) : DesertPaints.Stratum(Color, ring);
            for (int side = 0; side < Around; side++)
            {
                Vector3[] corners =
                    [Corner(ring, side), Corner(ring + 1, side), Corner(ring + 1, side + 1), Corner(ring, side + 1)];
                Vector3 normal = Vector3.Cross(corners[2] - corners[0], corners[3] - corners[1]).Normalized;
                rock.Face(normal, new Paint(bed.Shade(0.95f + 0.1f * Noise.At(side * 1.7f, Seed, 0))), corners);
            }
        }
        model.Add(rock);
    }

    Vector3 Corner(int ring, int side)
    {
        var (sin, cos) = MathF.SinCos(side % Around * MathF.Tau / Around);
        float bays = 0.34f * Noise.At(cos * 1.4f, Seed * 3.1f, sin * 1.4f),
            flutes = 0.16f * Noise.At(cos * 6, Seed + ring * 0.12f, sin * 6);
        float radius = Profile[ring].X * (1 + bays + flutes) / 2;
        float height = Profile[ring].Y * (1 + (Profile[ring].X > 0 ? 0.07f * Noise.At(cos * 3, Seed + 9, sin * 3) : 0));
        return new Vector3(cos * radius, height, sin * radius) * Size;
    }
}
