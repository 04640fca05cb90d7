/*
 * Paints the label's text, then a slanted tick in the room that Indent keeps free at its left.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// The title of a section, behind an orange tick.
public class Header : Label
{
    const float TickWidth = 5;
    const float TickGap = 9;

    public Color Tick = Palette.Orange;

    /// <summary>
    /// At size 20 this is 5 + 9 + 2 = 16.
    /// </summary>
    private protected override float Indent => TickWidth + TickGap + Size * 0.1f;

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        look.Add(Tick);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        base.Paint(painter, area);
        SKRect text = TextBounds(area);
        float height = Size * 0.78f;
        // Widened by the slant and centred on the text's height.
        SKRect tick = SKRect.Create(text.Left - Indent, text.MidY - height / 2, TickWidth + height * Painter.Lean, height);
        painter.Fill(painter.Slab(tick), Tick);
    }
}
