using SkiaSharp;

namespace Halvex.Engine;

/// Shows the children, and lets the pointer meet them, only inside its own box.
public class Mask : Component
{
    public Shape Shape = Shape.Rect;
    public float Cut = 16;

    SKPath? outline;
    (Shape, float, Vector2) outlined;

    /// None for a rectangle, which is cheaper to clip to.
    internal SKPath? OutlineAt(Vector2 size)
    {
        if (Shape == Shape.Rect) return null;
        if (outline != null && outlined == (Shape, Cut, size)) return outline;

        outline?.Dispose();
        outlined = (Shape, Cut, size);
        return outline = Outlines.Of(Shape, SKRect.Create(size.X, size.Y), Cut);
    }

    protected internal override void OnDestroyed() => outline?.Dispose();
}
