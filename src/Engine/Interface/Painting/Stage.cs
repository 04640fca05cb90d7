using SkiaSharp;

namespace Halvex.Engine;

/// Walks the canvases and notes, step by step, which images their graphics want where.
sealed class Stage
{
    const float Invisible = 1 / 255f;

    /// A pulse up to this scale stretches the image; beyond it the graphic is painted larger.
    const float StretchLimit = 1.25f;

    /// The graphics in hidden groups whose images are painted in one frame.
    const int MostAhead = 2;

    readonly SpriteCache cache = new();
    readonly Afterimages afterimages;
    readonly List<DrawStep> steps = [];
    Graphic graphic = null!;
    Matrix3x2 matrix;
    SKMatrix tilt;
    float alpha;
    bool isAhead;

    public Stage() => afterimages = new(cache);

    /// The size of the graphic that is being drawn.
    public Vector2 Size { get; private set; }

    bool IsUpright => matrix.M12 == 0 && matrix.M21 == 0 && tilt == default;

    /// The list is good until the next call.
    public List<DrawStep> Record(Canvas? only)
    {
        steps.Clear();
        cache.BeginFrame();
        afterimages.Drop(all: only is not null);
        int order = int.MinValue;
        foreach (Canvas canvas in Canvas.InOrder())
        {
            if (only is not null && canvas != only) continue;
            if (!canvas.TryPlace(out Placement place)) continue;

            afterimages.Show(steps, after: order, upTo: canvas.Order);
            (order, canvas.LastDrawn) = (canvas.Order, Time.Frame);
            tilt = canvas.InWorld || canvas.Transform.LocalRotation.IsIdentity ? default : TiltOf(canvas.Transform.LocalRotation);
            Record(canvas.Object, place, 1);
        }
        afterimages.Show(steps, after: order, upTo: int.MaxValue);
        return steps;
    }

    /// What the last picture did not show has nothing to leave behind.
    public void FadeOut(SceneObject element)
    {
        if (!element.IsActive || !Group.AllShow(element.Transform)) return;
        if (element.GetInParent<Canvas>() is not { } canvas || canvas.LastDrawn < Time.Frame - 1) return;

        int before = steps.Count;
        tilt = default;
        Record(element, Box.Of(element).Place, 1);
        afterimages.Add(steps.Skip(before), canvas.Order);
        steps.RemoveRange(before, steps.Count - before);
    }

    /// Changes how the rest of this graphic is drawn, in its own units.
    public void Apply(Matrix3x2 change) => matrix = change * matrix;

    public void Show(int layer = 0, float opacity = 1) => ShowPart(layer, new SKRect(0, 0, 1, 1), opacity);

    /// `part` is given in shares of the layer's image.
    public void ShowPart(int layer, SKRect part, float opacity = 1)
    {
        if (SpriteOf(layer) is not { } sprite) return;

        bool endsInMargin = sprite.Area.Left < 0 && part.Size == new SKSize(1, 1);
        steps.Add(Step(DrawStep.Kind.Image, Part(sprite.Area, part), Color.White.WithAlpha(opacity)) with
        {
            Sprite = sprite,
            Source = Part(sprite.Pixels, part),
            SmoothsEdges = !IsUpright && !endsInMargin,
        });
    }

    /// A slice of the layer, from the top round by `degrees`, clockwise when they are positive.
    public void ShowSlice(int layer, float degrees)
    {
        if (SpriteOf(layer) is not { } sprite) return;

        SKRect circle = Painter.Around(Size.X / 2, Size.Y / 2, Size.Length() / 2);
        DrawStep slice = Step(DrawStep.Kind.Slice, circle, Color.White);
        steps.Add(slice with { Sprite = sprite, Degrees = degrees, SmoothsEdges = true });
    }

    public void Show(GpuTexture texture) =>
        steps.Add(Step(DrawStep.Kind.Texture, SKRect.Create(Size.X, Size.Y), Color.White) with { Live = (texture, Time.Frame) });

    /// A plain rectangle needs no image.
    public void Fill(SKRect area, Color color)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        steps.Add(Step(DrawStep.Kind.Fill, area, color) with { SmoothsEdges = !IsUpright });
    }

    void Record(SceneObject element, in Placement place, float groupAlpha)
    {
        if (element.Get<Group>() is { Enabled: true } group)
        {
            groupAlpha *= Maths.Clamp01(group.Alpha);
            if (group.IsReadyToShow && groupAlpha < Invisible && !isAhead) PaintAhead(element, place);
        }
        if (groupAlpha < Invisible) return;

        for (int i = 0; i < element.Components.Count; i++)
        {
            if (element.Components[i] is Graphic { Enabled: true } shown) Record(shown, place, groupAlpha);
        }

        if (element.Get<Mask>() is not { Enabled: true } mask)
        {
            RecordChildren(element, place, groupAlpha);
            return;
        }
        DrawStep masking = new(DrawStep.Kind.BeginMask, place.Matrix, SKRect.Create(place.Size.X, place.Size.Y)) { Tilt = tilt };
        steps.Add(masking with { Outline = mask.OutlineAt(place.Size) });
        RecordChildren(element, place, groupAlpha);
        steps.Add(masking with { What = DrawStep.Kind.EndMask });
    }

    /// Only the images are kept, not the steps.
    void PaintAhead(SceneObject element, in Placement place)
    {
        int shown = steps.Count;
        isAhead = true;
        RecordChildren(element, place, 1);
        isAhead = false;
        steps.RemoveRange(shown, steps.Count - shown);
    }

    void RecordChildren(SceneObject element, in Placement place, float groupAlpha)
    {
        Layout? layout = Layout.Arrange(element, place.Size);
        for (int i = 0; i < element.Transform.Children.Count; i++)
        {
            SceneObject child = element.Transform.Children[i].Object;
            if (child.IsOn && child.Get<Canvas>() == null) Record(child, Box.Of(child).PlaceWithin(place, layout), groupAlpha);
        }
    }

    void Record(Graphic shown, in Placement place, float groupAlpha)
    {
        if (isAhead && cache.PaintedInFrame >= MostAhead) return;
        alpha = groupAlpha * Maths.Clamp01(shown.Opacity);
        if (alpha < Invisible || place.Size.X <= 0 || place.Size.Y <= 0 || place.Matrix.GetDeterminant() == 0) return;
        graphic = shown;
        matrix = place.Matrix;
        Size = place.Size;
        shown.Draw(this);
    }

    Sprite? SpriteOf(int layer)
    {
        float width = new Vector2(matrix.M11, matrix.M12).Length();
        float height = new Vector2(matrix.M21, matrix.M22).Length();
        float stretch = MathF.Min(width, height) / Ui.Scale;
        float enlarged = stretch <= StretchLimit ? 1 : MathF.Ceiling(stretch * 2) / 2;
        return cache.Get(graphic, layer, Size, Ui.Scale * enlarged * graphic.Sharpness);
    }

    DrawStep Step(DrawStep.Kind what, SKRect area, Color color)
    {
        // An image that is neither turned nor scaled lies on whole pixels, where it stays crisp.
        Matrix3x2 used = matrix;
        if (IsUpright && used.M11 == Ui.Scale) used.Translation = Vector2.Round(used.Translation);
        return new DrawStep(what, used, area) { Color = color.WithAlpha(color.A * alpha), Tilt = tilt };
    }

    /// How the screen looks when it is turned about its middle.
    static SKMatrix TiltOf(Quaternion turn)
    {
        const float EyeDistance = 1.5f;
        var (middle, depth) = (Screen.Size / 2, EyeDistance * Screen.Width);
        Vector3 right = turn * Vector3.Right, down = turn * Vector3.Down;
        var turned = new SKMatrix(right.X, down.X, 0, -right.Y, -down.Y, 0, right.Z / depth, down.Z / depth, 1);
        return SKMatrix.CreateTranslation(middle.X, middle.Y).PreConcat(turned)
            .PreConcat(SKMatrix.CreateTranslation(-middle.X, -middle.Y));
    }

    static SKRect Part(SKRect whole, SKRect part) => SKRect.Create(whole.Left + whole.Width * part.Left,
        whole.Top + whole.Height * part.Top, whole.Width * part.Width, whole.Height * part.Height);
}
