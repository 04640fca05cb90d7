/*
 * Draws a round button in layers, from back to front: shadow, disc, rim and icon. Paint opens one
 * layer for the whole picture and hands the disc to PaintFilled or PaintDark, depending on Filled.
 * Describe reports that same field, so the look and the drawing depend on one state.
 */
using SkiaSharp;

namespace Halvex.Game;

/// A round control of the fight. The one for firing is filled with its colour.
public class CombatButton : Button
{
    const float Dimmed = 0.4f;

    public bool Filled;

    public CombatButton() => (Style, Shape, Sound) = (Kind.Second, Shape.Circle, "");

    protected override void Describe(ref Look look)
    {
        base.Describe(ref look);
        look.Add(Filled);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        using Painter.Scope layer = painter.Layer(painter.Brush(Color.White.WithAlpha(Usable ? 1 : Dimmed)));
        // The shadow goes first so that the disc covers its middle. The layer lasts until the
        // method returns, so an unusable button dims as a whole, icon included.
        SKPath disc = painter.Outline(Shape.Circle, area);
        painter.Shadow(disc, 4, 6, 0.45f);
        if (Filled) PaintFilled(painter, area, disc);
        else PaintDark(painter, area, disc);
        if (Icon != null) painter.Icon(Icon, Painter.Around(area.MidX, area.MidY, area.Width * 0.27f), Color.White);
    }

    void PaintFilled(Painter painter, SKRect area, SKPath disc)
    {
        float radius = area.Width / 2;
        Color deep = Color.Lerp(Tint, Color.Hex("300800"), 0.55f);
        painter.Fill(disc, painter.Radial(radius * 0.8f, radius * 0.5f, radius * 1.7f, Tint.Lighter(0.35f), Tint, deep));
        // The sheen is an oval larger than the disc on the right, reaching 2.3 radii across, so
        // the clip cuts it off at the rim.
        using (painter.Clip(disc))
        {
            SKRect sheen = new(-0.3f * radius, -0.9f * radius, 2.3f * radius, 0.95f * radius);
            painter.Fill(painter.Outline(Shape.Circle, sheen), Color.White.WithAlpha(0.13f));
        }
        painter.Stroke(painter.Circle(radius, radius, radius - 1.5f), Color.White.WithAlpha(0.55f), 2);
    }

    static void PaintDark(Painter painter, SKRect area, SKPath disc)
    {
        float radius = area.Width / 2;
        painter.Fill(disc, painter.Radial(radius, radius * 0.6f, radius * 1.5f, Color.Hex("2C3D55C7"), Color.Hex("111822C7")));
        painter.Stroke(painter.Circle(radius, radius, radius - 1), Palette.LightBlue.WithAlpha(0.75f), 1.75f);
    }
}
