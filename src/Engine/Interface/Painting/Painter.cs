using SkiaSharp;

namespace Halvex.Engine;

/// The brushes with which a graphic paints its image, in units, y down. It frees every path and gradient that it made.
public sealed class Painter(SKCanvas canvas) : IDisposable
{
    /// The one angle of the interface, the slant of its typeface: tan 12°.
    public const float Lean = 0.2126f;

    readonly List<IDisposable> made = [];

    public SKCanvas Canvas => canvas;

    public static SKColor ToSkia(Color color) => (SKColor)new SKColorF(color.R, color.G, color.B, color.A);

    public static SKRect Inset(SKRect area, float by) => SKRect.Inflate(area, -by, -by);

    public static SKRect Around(float x, float y, float radius) => new(x - radius, y - radius, x + radius, y + radius);

    public SKPath Outline(Shape shape, SKRect area, float cut = 16) => Keep(Outlines.Of(shape, area, cut));

    public SKPath Slab(SKRect area) => Outline(Shape.Slab, area);

    public SKPath Circle(float x, float y, float radius) => Outline(Shape.Circle, Around(x, y, radius));

    /// The corners as x, y, x, y and so on.
    public SKPath Polygon(params ReadOnlySpan<float> points) => Keep(Outlines.Polygon(points));

    public SKPath Line(params ReadOnlySpan<float> points) => Keep(Outlines.Through(points, closed: false));

    /// Degrees run clockwise from the top.
    public SKPath Arc(SKRect area, float start, float sweep) => Keep(Outlines.Arc(area, start - 90, sweep));

    public Ink Down(SKRect area, params Color[] colors) => Between(new(0, area.Top), new(0, area.Bottom), colors);

    public Ink Across(SKRect area, params Color[] colors) => Between(new(area.Left, 0), new(area.Right, 0), colors);

    public Ink Between(SKPoint from, SKPoint to, params Color[] colors) =>
        Gradient(SKShader.CreateLinearGradient(from, to, Array.ConvertAll(colors, ToSkia), SKShaderTileMode.Clamp));

    public Ink Radial(float x, float y, float radius, params Color[] colors) =>
        Gradient(SKShader.CreateRadialGradient(new(x, y), radius, Array.ConvertAll(colors, ToSkia), SKShaderTileMode.Clamp));

    public SKPaint Brush(Ink ink, float blur = 0) => Keep(new SKPaint
    {
        IsAntialias = true,
        Color = ToSkia(ink.Color),
        Shader = ink.Gradient,
        MaskFilter = blur > 0 ? Keep(SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur)) : null,
    });

    public SKPaint Pen(Ink ink, float width)
    {
        SKPaint pen = Brush(ink);
        pen.Style = SKPaintStyle.Stroke;
        pen.StrokeWidth = width;
        return pen;
    }

    public void Fill(SKPath path, Ink ink) => canvas.DrawPath(path, Brush(ink));

    public void Fill(SKRect area, Ink ink) => canvas.DrawRect(area, Brush(ink));

    public void Stroke(SKPath path, Ink ink, float width = 1.5f) => canvas.DrawPath(path, Pen(ink, width));

    public void Glow(SKPath path, Color color, float blur) => canvas.DrawPath(path, Brush(color, blur));

    public void Shadow(SKPath path, float drop, float blur, float strength = 0.5f)
    {
        using Scope moved = Move(0, drop);
        Glow(path, Color.Black.WithAlpha(strength), blur);
    }

    /// Leaning stripes inside a path.
    public void Stripes(SKPath inside, Color color, float period, float width)
    {
        using Scope clipped = Clip(inside);
        SKRect area = inside.Bounds;
        float lean = area.Height * Lean;
        for (float x = area.Left - lean; x < area.Right; x += period)
            Fill(Polygon(x + lean, area.Top, x + lean + width, area.Top, x + width, area.Bottom, x, area.Bottom), color);
    }

    /// The picture stretched over the area and multiplied with the tint, so that its dark detail stays.
    public void Draw(Picture picture, SKRect area, Color tint) => Draw(picture, area, Filter(tint, SKBlendMode.Modulate));

    /// The picture's shape in one colour.
    public void Silhouette(Picture picture, SKRect area, Color color, float blur = 0)
    {
        SKPaint paint = Filter(color, SKBlendMode.SrcIn);
        if (blur > 0) paint.ImageFilter = Keep(SKImageFilter.CreateBlur(blur, blur));
        Draw(picture, area, paint);
    }

    /// A small picture with its shadow.
    public void Icon(Picture picture, SKRect area, Color tint)
    {
        float unit = MathF.Min(1.5f, area.Height / 48);
        if (tint.Brightness() > 0.25f)
        {
            using Scope moved = Move(0, 2 * unit);
            Silhouette(picture, area, Color.Black.WithAlpha(0.45f), 1.2f * unit);
        }
        Draw(picture, area, tint);
    }

    /// One line of text, centred in the area's height, made smaller where it would not fit.
    public void Write(string text, SKRect area, TextStyle style, Color color, Align align = Align.Center) =>
        new TextBlock(text, style, new Vector2(area.Width, 0)).Paint(this, area, align, new TextPaint(color));

    public Scope Clip(SKPath path)
    {
        Scope scope = new(canvas, canvas.Save());
        canvas.ClipPath(path, antialias: true);
        return scope;
    }

    public Scope Move(float x, float y)
    {
        Scope scope = new(canvas, canvas.Save());
        canvas.Translate(x, y);
        return scope;
    }

    /// Collects what is painted apart from the rest, so that a blend mode touches nothing else.
    public Scope Layer(SKPaint? paint = null) => new(canvas, canvas.SaveLayer(paint));

    public T Keep<T>(T thing) where T : IDisposable
    {
        made.Add(thing);
        return thing;
    }

    public void Dispose()
    {
        foreach (IDisposable thing in made)
            thing.Dispose();
    }

    Ink Gradient(SKShader shader) => new(Color.White, Keep(shader));

    SKPaint Filter(Color color, SKBlendMode mode) =>
        Keep(new SKPaint { ColorFilter = Keep(SKColorFilter.CreateBlendMode(ToSkia(color), mode)) });

    void Draw(Picture picture, SKRect area, SKPaint paint)
    {
        using Scope layer = Layer(paint);
        picture.Draw(canvas, area);
    }

    /// Undoes a clip, a move or a layer at the end of a `using`.
    public readonly struct Scope(SKCanvas canvas, int saved) : IDisposable
    {
        public void Dispose() => canvas.RestoreToCount(saved);
    }
}
