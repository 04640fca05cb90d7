using SkiaSharp;

namespace Halvex.Engine;

/// A person or a weapon with a rim of light along its upper right.
public class Figure : Image
{
    public Color Rim = Palette.LightBlue;

    /// The share of its height over which it fades out at the bottom, where a waist-up picture is cut off.
    public float Foot;

    protected override float Margin => 20;

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        look.Add(Rim);
        look.Add(Foot);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        if (Picture == null) return;
        if (Foot <= 0 && (Fit == Fitting.Cover || Crop.Width < 1 || Crop.Height < 1)) painter.Canvas.ClipRect(area);

        SKRect place = Fitted(Picture, area);
        float rim = Math.Clamp(MathF.Max(place.Width, place.Height) / 170, 1.2f, 3.5f);
        painter.Silhouette(Picture, place, Rim.WithAlpha(0.55f * Rim.A), 2 * rim);
        using (painter.Move(rim, -0.7f * rim))
            painter.Silhouette(Picture, place, Rim);
        painter.Draw(Picture, place, Tint);
        if (Foot <= 0) return;

        SKRect foot = area with { Top = area.Bottom - area.Height * Foot };
        SKPaint eraser = painter.Brush(painter.Down(foot, Color.Clear, Color.Black));
        eraser.BlendMode = SKBlendMode.DstOut;
        painter.Canvas.DrawPaint(eraser);
    }
}
