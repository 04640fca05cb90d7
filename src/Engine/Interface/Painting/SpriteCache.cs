using SkiaSharp;

namespace Halvex.Engine;

/// Paths, blurs and text are slow, above all on a software renderer. So they are painted once for each look and size,
/// and a frame draws nothing but the finished images.
sealed class SpriteCache
{
    const int MostSprites = 1200;
    const int MostScreenfuls = 10;
    const int LongestSide = 4096;

    readonly Dictionary<ulong, Sprite> sprites = [];
    long bytes;
    int frame;

    /// Sprites grow with the window.
    public static long MostBytes => MostScreenfuls * 4L * Screen.Width * Screen.Height;

    public void BeginFrame()
    {
        if (sprites.Count > MostSprites || bytes > MostBytes) DropOlderHalf();
        frame++;
    }

    public Sprite Get(Graphic graphic, int layer, Vector2 size, float pixelsPerUnit)
    {
        Look look = graphic.LookOf(layer);
        look.Add(MathF.Round(size.X, 2), MathF.Round(size.Y, 2), pixelsPerUnit);
        if (!sprites.TryGetValue(look.Key, out Sprite? sprite))
        {
            sprites[look.Key] = sprite = Paint(graphic, layer, SKRect.Create(size.X, size.Y), pixelsPerUnit);
            bytes += sprite.Bytes;
        }
        sprite.LastUsed = frame;
        return sprite;
    }

    static Sprite Paint(Graphic graphic, int layer, SKRect area, float scale)
    {
        SKRect reach = graphic.Reach(area, layer);
        scale = MathF.Min(scale, LongestSide / MathF.Max(reach.Width, reach.Height));
        SKRectI pixels = SKRectI.Ceiling(Scaled(reach, scale), outwards: true);
        SKImageInfo format = new(Math.Max(1, pixels.Width), Math.Max(1, pixels.Height), SKColorType.Rgba8888);

        using SKSurface surface = SKSurface.Create(format);
        surface.Canvas.Translate(-pixels.Left, -pixels.Top);
        surface.Canvas.Scale(scale);
        using (Painter painter = new(surface.Canvas))
            graphic.PaintLayer(painter, area, layer);
        return new Sprite(surface.Snapshot(), Scaled(pixels, 1 / scale));
    }

    static SKRect Scaled(SKRect area, float by) => new(area.Left * by, area.Top * by, area.Right * by, area.Bottom * by);

    void DropOlderHalf()
    {
        var idle = sprites.Where(entry => entry.Value.LastUsed < frame).OrderBy(entry => entry.Value.LastUsed).ToList();
        foreach ((ulong key, Sprite sprite) in idle.Take((idle.Count + 1) / 2))
        {
            bytes -= sprite.Bytes;
            sprites.Remove(key);
            sprite.Dispose();
        }
    }
}
