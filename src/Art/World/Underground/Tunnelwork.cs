namespace Halvex.Art;

/// The tiles and lamps of the station. Its bricks, copings and rust are those of `Brickwork`.
static class Tunnelwork
{
    public static readonly Color Amber = Color.Hex("FFB45A");
    public static readonly Color Cream = Color.Hex("B9AE8E");
    public static readonly Color Bottle = Color.Hex("2F5A50");
    public static readonly Color Petrol = Color.Hex("2E5866");
    public static readonly Paint Tile = new("B9AE8E", Detail.Tiles, gloss: 0.35f);
    public static readonly Paint Iron = new("39423F", Detail.Metal, gloss: 0.25f);

    /// Soot and damp, in streaks that run down.
    public static Shape Grimy(this Shape thing, float strength = 1) => thing.Tint((at, _, color) =>
    {
        float streaks = MathF.Max(Noise.At(new Vector3(at.X * 1.3f, at.Y * 0.16f, at.Z * 1.3f)), 0);
        float patches = Noise.At(at * 0.5f + Vector3.One * 4);
        return color.Shade(1 - strength * (0.42f * streaks + 0.14f * patches));
    });
}
