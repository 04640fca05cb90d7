using SkiaSharp;

namespace Halvex.Engine;

/// Walks the canvases and puts their graphics' images on the screen.
sealed class Stage
{
    const float Invisible = 1 / 255f;

    /// A pulse up to this scale stretches the image; beyond it the graphic is painted larger.
    const float StretchLimit = 1.25f;

    readonly SpriteCache cache = new();
    readonly SKPaint paint = new();
    SKCanvas target = null!;
    Graphic graphic = null!;
    Matrix3x2 matrix;
    float alpha;

    /// The size of the graphic that is being drawn.
    public Vector2 Size { get; private set; }

    public void Draw(SKCanvas onto)
    {
        target = onto;
        cache.BeginFrame();
        foreach (Canvas canvas in Canvas.InOrder())
        {
            if (canvas.TryPlace(out Placement place)) Draw(canvas.Object, place, 1);
        }
    }

    /// Changes how the rest of this graphic is drawn, in its own units.
    public void Apply(Matrix3x2 change) => matrix = change * matrix;

    public void Show(int layer = 0, float opacity = 1) => ShowPart(layer, new SKRect(0, 0, 1, 1), opacity);

    /// `part` is given in shares of the layer's image.
    public void ShowPart(int layer, SKRect part, float opacity = 1)
    {
        if (part.Width <= 0 || part.Height <= 0) return;
        Sprite sprite = Prepare(layer, opacity);
        target.DrawImage(sprite.Image, Part(sprite.Pixels, part), Part(sprite.Area, part), Sprite.Smooth, paint);
    }

    /// A slice of the layer, from the top round by `degrees`, clockwise when they are positive.
    public void ShowSlice(int layer, float degrees)
    {
        Sprite sprite = Prepare(layer, 1);
        paint.Shader = sprite.Pattern;
        paint.IsAntialias = true;
        target.DrawArc(Painter.Around(Size.X / 2, Size.Y / 2, Size.Length() / 2), -90, degrees, useCenter: true, paint);
        paint.Shader = null;
    }

    /// A plain rectangle needs no image.
    public void Fill(SKRect area, Color color)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        Use(color.WithAlpha(color.A * alpha));
        target.DrawRect(area, paint);
    }

    void Draw(SceneObject element, in Placement place, float groupAlpha)
    {
        if (element.Get<Group>() is { Enabled: true } group) groupAlpha *= Maths.Clamp01(group.Alpha);
        if (groupAlpha < Invisible) return;

        for (int i = 0; i < element.Components.Count; i++)
        {
            if (element.Components[i] is Graphic { Enabled: true } shown) Draw(shown, place, groupAlpha);
        }

        int saved = -1;
        if (element.Get<Mask>() is { Enabled: true } mask)
        {
            saved = target.Save();
            target.SetMatrix(ToSkia(place.Matrix));
            mask.Clip(target, place.Size);
        }
        DrawChildren(element, place, groupAlpha);
        if (saved >= 0) target.RestoreToCount(saved);
    }

    void DrawChildren(SceneObject element, in Placement place, float groupAlpha)
    {
        bool isLayout = Layout.Arrange(element, place.Size);
        for (int i = 0; i < element.Transform.Children.Count; i++)
        {
            SceneObject child = element.Transform.Children[i].Object;
            if (child.IsOn && child.Get<Canvas>() == null) Draw(child, Box.Of(child).PlaceWithin(place, isLayout), groupAlpha);
        }
    }

    void Draw(Graphic shown, in Placement place, float groupAlpha)
    {
        alpha = groupAlpha * Maths.Clamp01(shown.Opacity);
        if (alpha < Invisible || place.Size.X <= 0 || place.Size.Y <= 0) return;
        (graphic, matrix, Size) = (shown, place.Matrix, place.Size);
        shown.Draw(this);
    }

    Sprite Prepare(int layer, float opacity)
    {
        float width = new Vector2(matrix.M11, matrix.M12).Length();
        float height = new Vector2(matrix.M21, matrix.M22).Length();
        float stretch = MathF.Min(width, height) / Ui.Scale;
        float enlarged = stretch <= StretchLimit ? 1 : MathF.Ceiling(stretch * 2) / 2;
        Use(Color.White.WithAlpha(alpha * opacity));
        return cache.Get(graphic, layer, Size, Ui.Scale * enlarged * graphic.Sharpness);
    }

    void Use(Color color)
    {
        // An image that is neither turned nor scaled lies on whole pixels, where it stays crisp.
        Matrix3x2 used = matrix;
        bool isUpright = used.M12 == 0 && used.M21 == 0;
        if (isUpright && used.M11 == Ui.Scale) used.Translation = Vector2.Round(used.Translation);
        target.SetMatrix(ToSkia(used));
        paint.IsAntialias = !isUpright;
        paint.Color = Painter.ToSkia(color);
    }

    static SKRect Part(SKRect whole, SKRect part) => SKRect.Create(whole.Left + whole.Width * part.Left,
        whole.Top + whole.Height * part.Top, whole.Width * part.Width, whole.Height * part.Height);

    static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
