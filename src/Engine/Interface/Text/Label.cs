using SkiaSharp;

namespace Halvex.Engine;

/// A text in its box, centred in height.
public class Label : TextGraphic, IMeasured
{
    public Align Align;

    /// Starts at the top of the box instead.
    public bool Top;

    /// A paragraph: it wraps before it shrinks.
    public bool Wrap;

    /// Off for whatever a player typed.
    public bool Marks = true;

    /// Free room at the left and at the right.
    public float Pad;

    /// More at the left, for an icon.
    public float IconRoom;

    /// The colour at the foot of the letters.
    public Color? To;
    public float Shadow = 0.55f;
    public float Outline;

    TextBlock? block;
    (string, TextStyle, Vector2, string) blockOf;
    Vector2 measured;
    (string, TextStyle, float) measuredOf;

    /// The width of the text on one line at its full size.
    public float PreferredWidth => Measure(0).X;

    /// Room at the left for something that a subclass paints there.
    private protected virtual float Indent => IconRoom;

    TextStyle Style => new(Size, Face, Marks, Wrap);

    Vector2 IMeasured.Measure(Vector2 known)
    {
        float sides = 2 * Pad + Indent;
        return Measure(MathF.Max(0, known.X - sides)) + new Vector2(sides, 0);
    }

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        look.Add((int)Align, Pad, Shadow, Outline);
        look.Add(IconRoom);
        look.Add(Top);
        look.Add(Wrap);
        look.Add(Marks);
        look.Add(To);
    }

    protected override void Paint(Painter painter, SKRect area) => PaintText(painter, area, Tint);

    private protected void PaintText(Painter painter, SKRect area, Color color) =>
        BlockIn(area).Paint(painter, Inner(area), Align, new TextPaint(color, To, Shadow, Outline), Top);

    internal override void Draw(Stage stage)
    {
        if (Text.Length > 0) stage.Show();
    }

    internal override SKRect Reach(SKRect area, int layer)
    {
        float overhang = Size * 0.3f + Outline + 2;
        return SKRect.Inflate(BlockIn(area).Bounds(Inner(area), Align, Top), overhang + Indent, overhang);
    }

    private protected SKRect TextBounds(SKRect area) => BlockIn(area).Bounds(Inner(area), Align, Top);

    SKRect Inner(SKRect area) => new(area.Left + Pad + Indent, area.Top, area.Right - Pad, area.Bottom);

    TextBlock BlockIn(SKRect area)
    {
        Vector2 room = new(Inner(area).Width + 0.01f, area.Height);
        if (block == null || blockOf != (Text, Style, room, Ui.Language))
        {
            blockOf = (Text, Style, room, Ui.Language);
            block = new TextBlock(Text, Style, room);
        }
        return block;
    }

    Vector2 Measure(float width)
    {
        if (measuredOf != (Text, Style, width))
        {
            measuredOf = (Text, Style, width);
            measured = new TextBlock(Text, Style, new Vector2(width, 0)).Size;
        }
        return measured;
    }
}
