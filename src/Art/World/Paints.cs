namespace Halvex.Art;

/// The colours and surfaces that many props share.
static class Paints
{
    public static readonly Color Wood = Color.Hex("8A6642");
    public static readonly Color DarkWood = Color.Hex("6E5238");
    public static readonly Color Moss = Color.Hex("58683A");
    public static readonly Color Cream = Color.Hex("D8D2BE");
    public static readonly Color GuardRed = Color.Hex("A8352A");

    /// For the Guard's flags and furnishings: its bright red belongs to what fights or explodes.
    public static readonly Color DullRed = Color.Hex("54322F");
    public static readonly Paint Rope = new("A08E66", Detail.Burlap);
    public static readonly Paint Iron = new("3E4143", Detail.Metal, gloss: 0.3f);
    public static readonly Paint Steel = new("9A9C98", Detail.Metal, gloss: 0.4f);
    public static readonly Paint Stone = new("948A70", Detail.Rock);
    public static readonly Paint Flame = new("FFB050", glow: 0.22f);
    public static readonly Paint Gloom = new("1E1C17");

    /// A cap of moss with a ragged edge.
    public static Shape Mossy(this Shape thing) => thing.Tint((position, normal, color) =>
    {
        float patch = Noise.At(position * 2.1f);
        float grown = Maths.SmoothStep(0.42f, 0.8f, normal.Y + patch * 0.4f);
        return color.Shade(0.94f + 0.14f * normal.Y + 0.08f * patch).Mix(Moss, grown);
    });

    /// Moss on what faces up, in patches, and damp towards the ground.
    public static Shape Weathered(this Shape stone, float moss = 1) => stone.Tint((position, normal, color) =>
    {
        float patch = Noise.At(position * 1.3f);
        float damp = 0.84f + 0.16f * Maths.Clamp01(position.Y * 1.5f);
        return color.Shade(damp + 0.08f * patch).Mix(Moss, moss * Maths.SmoothStep(0.45f, 1.15f, normal.Y * 0.7f + patch));
    });
}
