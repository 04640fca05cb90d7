using SkiaSharp;

namespace Halvex.Engine;

/// Shows the children, and lets the pointer meet them, only inside its own box.
public class Mask : Component
{
    public Shape Shape = Shape.Rect;
    public float Cut = 16;

    SKPath? outline;
    (Shape, float, Vector2) outlined;

    internal void Clip(SKCanvas canvas, Vector2 size)
    {
        SKRect area = SKRect.Create(size.X, size.Y);
        if (Shape == Shape.Rect)
        {
            canvas.ClipRect(area);
            return;
        }

        if (outline == null || outlined != (Shape, Cut, size))
        {
            outline?.Dispose();
            outline = Outlines.Of(Shape, area, Cut);
            outlined = (Shape, Cut, size);
        }
        canvas.ClipPath(outline, antialias: true);
    }

    protected internal override void OnDestroyed() => outline?.Dispose();
}
