using SkiaSharp;

namespace Halvex.Engine;

/// A picture multiplied with the colour, or without a picture a plain rectangle. It can be shown in part.
public class Image : Graphic
{
    public enum Direction { Right, Left, Up, Down, Clockwise, CounterClockwise }

    public enum Fitting { Contain, Cover, Stretch }

    public Picture? Picture;
    public Fitting Fit;

    /// The part of the picture to show, in shares of its size from the top left.
    public Rect Crop = new(0, 0, 1, 1);

    /// The share that is shown, growing in the direction of `FillMode`.
    public float Fill = 1;
    public Direction FillMode;

    private protected float Filled => float.IsNaN(Fill) ? 0 : Maths.Clamp01(Fill);

    protected override float Margin => FillMode >= Direction.Clockwise ? 2 : 0;

    protected override void Describe(ref Look look)
    {
        look.Add(Picture);
        look.Add((int)Fit, Crop.X, Crop.Y, Crop.Width, Crop.Height, Margin);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        if (Picture == null)
        {
            painter.Fill(area, Tint);
            return;
        }
        using Painter.Scope clipped = painter.Clip(painter.Outline(Shape.Rect, area));
        painter.Draw(Picture, Fitted(Picture, area), Tint);
    }

    internal override void Draw(Stage stage)
    {
        if (GetType() != typeof(Image) || Picture != null || FillMode >= Direction.Clockwise)
        {
            ShowFilled(stage, 0);
            return;
        }
        SKRect part = FilledPart();
        Vector2 size = stage.Size;
        stage.Fill(new SKRect(part.Left * size.X, part.Top * size.Y, part.Right * size.X, part.Bottom * size.Y), Tint);
    }

    private protected void ShowFilled(Stage stage, int layer)
    {
        if (Filled <= 0) return;
        if (Filled >= 1) stage.Show(layer);
        else if (FillMode < Direction.Clockwise) stage.ShowPart(layer, FilledPart());
        else stage.ShowSlice(layer, Filled * (FillMode == Direction.Clockwise ? 360 : -360));
    }

    /// Where the whole picture has to lie, so that its cropped part fits the area.
    protected SKRect Fitted(Picture picture, SKRect area)
    {
        Vector2 part = picture.Size * new Vector2(Crop.Width, Crop.Height);
        Vector2 scale = new Vector2(area.Width, area.Height) / part;
        if (Fit == Fitting.Contain) scale = new Vector2(MathF.Min(scale.X, scale.Y));
        if (Fit == Fitting.Cover) scale = new Vector2(MathF.Max(scale.X, scale.Y));

        Vector2 whole = picture.Size * scale;
        Vector2 corner = new Vector2(area.MidX, area.MidY) - part * scale / 2 - new Vector2(Crop.X, Crop.Y) * whole;
        return SKRect.Create(corner.X, corner.Y, whole.X, whole.Y);
    }

    SKRect FilledPart() => FillMode switch
    {
        Direction.Left => new SKRect(1 - Filled, 0, 1, 1),
        Direction.Up => new SKRect(0, 1 - Filled, 1, 1),
        Direction.Down => new SKRect(0, 0, 1, Filled),
        _ => new SKRect(0, 0, Filled, 1),
    };
}
