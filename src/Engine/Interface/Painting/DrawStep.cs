using SkiaSharp;

namespace Halvex.Engine;

/// One step of drawing a frame. Steps are plain values, so that two frames can be compared.
readonly record struct DrawStep(DrawStep.Kind What, Matrix3x2 Matrix, SKRect Area)
{
    public enum Kind { Image, Slice, Fill, Texture, BeginMask, EndMask }

    public Color Color { get; init; }
    public bool SmoothsEdges { get; init; }
    public Sprite? Sprite { get; init; }

    /// The pixels of the sprite that go into `Area`.
    public SKRect Source { get; init; }

    /// With the frame in which it is shown, since its pixels change unseen.
    public (GpuTexture Texture, int Frame)? Live { get; init; }

    /// The angle of a slice.
    public float Degrees { get; init; }

    /// The shape of a mask that is no rectangle.
    public SKPath? Outline { get; init; }

    /// What the canvas's turn in space makes of the screen; all zeros where it faces the viewer.
    public SKMatrix Tilt { get; init; }

    public bool IsMask => What >= Kind.BeginMask;

    /// The pixels that it can touch.
    public SKRectI Bounds
    {
        get
        {
            Vector2 middle = Vector2.Transform(new Vector2(Area.MidX, Area.MidY), Matrix);
            Vector2 across = Vector2.TransformNormal(new Vector2(Area.Width, 0), Matrix);
            Vector2 down = Vector2.TransformNormal(new Vector2(0, Area.Height), Matrix);
            Vector2 reach = (Vector2.Abs(across) + Vector2.Abs(down)) / 2 + new Vector2(2);
            var flat = new SKRect(middle.X - reach.X, middle.Y - reach.Y, middle.X + reach.X, middle.Y + reach.Y);
            return SKRectI.Truncate(Tilt == default ? flat : Tilt.MapRect(flat));
        }
    }

    public void Play(SKCanvas canvas, SKPaint paint)
    {
        if (What == Kind.EndMask)
        {
            canvas.Restore();
            return;
        }

        if (What == Kind.BeginMask) canvas.Save();
        var flat = new SKMatrix(Matrix.M11, Matrix.M21, Matrix.M31, Matrix.M12, Matrix.M22, Matrix.M32, 0, 0, 1);
        canvas.SetMatrix(Tilt == default ? flat : Tilt.PreConcat(flat));
        paint.Color = Painter.ToSkia(Color);
        paint.IsAntialias = SmoothsEdges;
        var card = canvas.Context as GRContext;
        if (card != null) Sprite?.MoveTo(card);
        switch (What)
        {
            case Kind.Image:
                canvas.DrawImage(Sprite!.Image, Source, Area, Sprite.Smooth, paint);
                break;
            case Kind.Slice:
                paint.Shader = Sprite!.Pattern;
                canvas.DrawArc(Area, -90, Degrees, useCenter: true, paint);
                paint.Shader = null;
                break;
            case Kind.Texture:
                if (card != null) canvas.DrawImage(Live!.Value.Texture.AsImage(card), Area, Sprite.Smooth, paint);
                break;
            case Kind.Fill:
                canvas.DrawRect(Area, paint);
                break;
            case Kind.BeginMask when Outline != null:
                canvas.ClipPath(Outline, antialias: true);
                break;
            default:
                canvas.ClipRect(Area);
                break;
        }
    }
}
