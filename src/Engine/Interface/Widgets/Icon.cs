using SkiaSharp;

namespace Halvex.Engine;

/// A small picture with a shadow.
public class Icon : Image
{
    protected override float Margin => 6;

    protected override void Paint(Painter painter, SKRect area)
    {
        if (Picture != null) painter.Icon(Picture, Fitted(Picture, area), Tint);
    }
}
