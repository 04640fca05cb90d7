namespace Halvex.Engine;

/// The textures that every scene uses. They are painted on other threads while the window opens and the first scene loads.
static class CommonTextures
{
    static readonly Lazy<byte[]> PaintedDetails = new(Patterns.PaintDetails);
    static readonly Lazy<Texture> PaintedNoise = new(Patterns.PaintNoise), PaintedSprites = new(SpriteSheet.Paint);

    public static byte[] Details => PaintedDetails.Value;
    public static Texture Noise => PaintedNoise.Value;
    public static Texture Sprites => PaintedSprites.Value;
    public static Texture White { get; } = new(1, 1, [255, 255, 255, 255]);

    public static void BeginPainting() =>
        Task.Run(() => Parallel.Invoke(static () => _ = Details, static () => _ = Noise, static () => _ = Sprites));
}
