using SkiaSharp;

namespace Halvex.Engine;

/// A count or a word on a small bright slab, for the corner of a tile. The colour is the slab's.
public class Badge : Label
{
    public Badge()
    {
        Color = Palette.Red;
        Size = 14;
        Face = Face.Caps;
        Align = Align.Center;
        Pad = 5;
        Shadow = 0.3f;
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        SKPath slab = painter.Slab(area);
        painter.Glow(slab, Tint.WithAlpha(0.6f), 5);
        painter.Fill(slab, Tint);
        painter.Stroke(slab, Color.White.WithAlpha(0.9f));
        PaintText(painter, area, Tint.Brightness() > 0.68f ? Tint.Darker(0.85f) : Color.White);
    }

    internal override void Draw(Stage stage) => stage.Show();

    internal override SKRect Reach(SKRect area, int layer) => SKRect.Inflate(area, 14, 14);
}
