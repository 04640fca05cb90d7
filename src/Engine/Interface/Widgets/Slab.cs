using SkiaSharp;

namespace Halvex.Engine;

/// The plain building block: a shape filled with a colour, a gradient or a picture, with whatever trim it is given.
public class Slab : Image
{
    public enum Side { None, Right, Left }

    public Shape Shape;
    public float Cut = 9;

    /// The colour at the bottom, or with `Across` at the right.
    public Color? To;
    public bool Across;

    /// The side towards which the face fades to nothing.
    public Side Fade;

    /// The opacity of the face alone; 0 leaves only the trim.
    public float Solid = 1;
    public Color? Border;
    public float BorderWidth = 1.5f;
    public Color? Stripes;
    public float StripePitch = 18;

    /// The strength of a shadow and of a glow, 0 to 1.
    public float Shadow;
    public float Glow;
    public bool Gloss;

    public Slab() => Fit = Fitting.Cover;

    protected override float Margin => Shadow > 0 || Glow > 0 ? 24 : BorderWidth;

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        look.Add((int)Shape, Cut, (int)Fade, Solid, BorderWidth, StripePitch, Shadow, Glow);
        look.Add(To);
        look.Add(Border);
        look.Add(Stripes);
        look.Add(Across);
        look.Add(Gloss);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        SKPath outline = painter.Outline(Shape, area, Cut);
        if (Glow > 0) painter.Glow(outline, Tint.WithAlpha(Glow), 8);
        if (Shadow > 0) painter.Shadow(outline, 4, 7, Shadow);
        if (Solid > 0) painter.Fill(outline, FaceInk(painter, area));
        using (painter.Clip(outline))
        {
            if (Picture != null) painter.Draw(Picture, Fitted(Picture, area), Color.White);
            if (Stripes is { } stripes) painter.Stripes(outline, stripes, StripePitch, StripePitch / 2);
            if (Gloss) PaintGloss(painter, area);
        }
        if (Border is { } border)
            painter.Stroke(outline, painter.Down(area, border, border.WithAlpha(border.A * 0.55f)), BorderWidth);
    }

    internal static void PaintGloss(Painter painter, SKRect area)
    {
        painter.Fill(SKRect.Create(area.Left, area.Top, area.Width, area.Height * 0.46f), Color.White.WithAlpha(0.1f));
        painter.Fill(SKRect.Create(area.Left, area.Top, area.Width, 2), Color.White.WithAlpha(0.65f));
    }

    Ink FaceInk(Painter painter, SKRect area)
    {
        Color from = Tint.WithAlpha(Solid);
        Color to = To is { } other ? other.WithAlpha(other.A * Solid) : from;
        if (Fade == Side.Right) return painter.Across(area, from, to, to.WithAlpha(0));
        if (Fade == Side.Left) return painter.Across(area, to.WithAlpha(0), to, from);
        return Across ? painter.Across(area, from, to) : painter.Down(area, from, to);
    }
}
