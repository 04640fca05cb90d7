namespace Halvex.Art;

/// What sun, sand and rust do to the things of the desert.
static class DesertPaints
{
    public static readonly Color RedRock = Color.Hex("A06644");
    public static readonly Color Dust = Color.Hex("C4A078");
    public static readonly Color Rust = Color.Hex("74482E");
    public static readonly Color Driftwood = Color.Hex("94846C");
    public static readonly Paint Bone = new("DCD2B8", Detail.Rock);

    /// The shade of the bed of rock that lies at this level.
    public static Color Stratum(Color rock, int level) =>
        rock.Shade(0.92f + 0.12f * MathF.Sin(level * 2.4f)).Mix(Color.Hex("D0B088"), level % 3 == 1 ? 0.35f : 0);

    /// Sand lies on whatever faces up.
    public static Shape Sanded(this Shape thing) =>
        thing.Tint((position, normal, color) =>
            color.Mix(Dust, 0.6f * Maths.SmoothStep(0.6f, 1.1f, normal.Y + 0.3f * Noise.At(position))));

    public static Shape Rusted(this Shape thing) =>
        thing.Tint((position, _, color) => color.Mix(Rust, 0.75f * Maths.SmoothStep(0.05f, 0.55f, Noise.At(position * 1.3f))));
}
