using SkiaSharp;

namespace Halvex.Engine;

/// A large icon that stands out of the screen: dark sides below, a light edge above, a face from white to the colour.
public class Emblem : Image
{
    const int Depth = 5;

    protected override float Margin => 22;

    protected override void Paint(Painter painter, SKRect area)
    {
        if (Picture == null) return;
        SKRect face = Fitted(Picture, area);
        painter.Silhouette(Picture, Lowered(face, Depth + 4), Color.Black.WithAlpha(0.6f), 4);
        for (int drop = Depth; drop > 0; drop--)
            painter.Silhouette(Picture, Lowered(face, drop), Tint.Darker(0.52f));
        painter.Silhouette(Picture, Lowered(face, -1.2f), Color.White);

        using Painter.Scope layer = painter.Layer();
        painter.Draw(Picture, face, Color.White);
        SKPaint shading = painter.Brush(painter.Down(face, Tint.Lighter(0.8f), Tint));
        shading.BlendMode = SKBlendMode.Modulate;
        painter.Canvas.DrawPaint(shading);
    }

    static SKRect Lowered(SKRect area, float by) => new(area.Left, area.Top + by, area.Right, area.Bottom + by);
}
