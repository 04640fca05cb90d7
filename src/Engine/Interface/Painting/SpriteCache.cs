using SkiaSharp;

namespace Halvex.Engine;

/// Paths, blurs and text are slow, above all on a software renderer. So they are painted once for each look and size,
/// and a frame draws nothing but the finished images.
sealed class SpriteCache
{
    const int MostSprites = 1200;
    const int MostScreenfuls = 4;
    const int LongestSide = 4096;

    readonly Dictionary<ulong, Sprite> sprites = [];
    readonly Dictionary<ulong, Task<Sprite>> late = [];
    long bytes;
    int frame;
    string? scene;

    /// Sprites grow with the window.
    public static long MostBytes => MostScreenfuls * 4L * Screen.Width * Screen.Height;

    public int PaintedInFrame { get; private set; }

    public void BeginFrame()
    {
        PaintedInFrame = 0;
        // Menus and missions share next to nothing.
        if (scene != Scene.Name) DropIdle(share: 1);
        else if (sprites.Count > MostSprites || bytes > MostBytes) DropIdle(share: 0.5f);
        scene = Scene.Name;
        frame++;
        foreach ((ulong key, Task<Sprite> painting) in late)
        {
            if (painting.IsCompleted && late.Remove(key)) Add(key, painting.Result);
        }
    }

    /// Null while it is painted on another thread.
    public Sprite? Get(Graphic graphic, int layer, Vector2 size, float pixelsPerUnit)
    {
        Look look = graphic.LookOf(layer);
        look.Add(MathF.Round(size.X, 2), MathF.Round(size.Y, 2), pixelsPerUnit);
        if (!sprites.TryGetValue(look.Key, out Sprite? sprite))
        {
            SKRect area = SKRect.Create(size.X, size.Y);
            if (graphic.ComesLate)
            {
                if (!late.ContainsKey(look.Key)) late[look.Key] = PaintAside(graphic, layer, area, pixelsPerUnit);
                return null;
            }
            sprite = Add(look.Key, Paint(graphic, layer, area, pixelsPerUnit));
            PaintedInFrame++;
        }
        sprite.LastUsed = frame;
        return sprite;
    }

    /// For whoever shows a sprite again without asking for it.
    public void Keep(Sprite? sprite) => sprite?.LastUsed = frame;

    Sprite Add(ulong key, Sprite sprite)
    {
        sprite.LastUsed = frame;
        bytes += sprite.Bytes;
        return sprites[key] = sprite;
    }

    static Task<Sprite> PaintAside(Graphic graphic, int layer, SKRect area, float scale) =>
        Task.Run(() => Paint(graphic, layer, area, scale));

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

    /// Those that have been idle longest go first.
    void DropIdle(float share)
    {
        var idle = sprites.Where(entry => entry.Value.LastUsed < frame).OrderBy(entry => entry.Value.LastUsed).ToList();
        foreach ((ulong key, Sprite sprite) in idle.Take(Maths.CeilToInt(idle.Count * share)))
        {
            bytes -= sprite.Bytes;
            sprites.Remove(key);
            sprite.Dispose();
        }
    }
}
