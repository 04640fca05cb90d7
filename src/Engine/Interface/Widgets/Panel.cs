/*
 * Paints a dialog's surface from back to front: shadow, body gradient, a faint sheen at the top,
 * then the edge line. Shape and Cut give the outline that these steps share, and Border colours
 * both sheen and edge.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// The dark surface that dialogs and sections stand on. It stops the pointer.
public class Panel : Graphic
{
    const float SheenHeight = 60;
    const float Solid = 0.96f;

    public Shape Shape = Shape.Cut;
    public float Cut = 18;
    public Color Border = Palette.LightBlue;

    public Panel()
    {
        Color = Palette.Surface1;
        Catches = true;
    }

    protected override float Margin => 36;

    protected override void Describe(ref Look look)
    {
        look.Add((int)Shape, Cut);
        look.Add(Border);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        SKPath outline = painter.Outline(Shape, area, Cut);
        // The alpha of Color is replaced here, so it does not make the body more transparent.
        Color top = Tint.WithAlpha(Solid);
        Color bottom = Palette.Surface3.WithAlpha(Solid);
        painter.Shadow(outline, 8, 12);
        painter.Fill(outline, painter.Down(area, top, Color.Lerp(top, bottom, 0.65f), bottom));

        SKRect sheen = SKRect.Create(area.Left, area.Top, area.Width, SheenHeight);
        // The sheen fades to alpha 0 and so has no hard lower end; filling the outline keeps it
        // inside the cut corners.
        painter.Fill(outline, painter.Down(sheen, Border.WithAlpha(0.1f), Border.WithAlpha(0)));

        Color dim = Color.Lerp(Border, Palette.DarkBlue, 0.75f);
        Ink edge = painter.Down(area, Border.WithAlpha(0.65f), dim.WithAlpha(0.7f), dim.WithAlpha(0.45f));
        painter.Stroke(painter.Outline(Shape, Painter.Inset(area, 0.75f), Cut), edge);
    }
}
