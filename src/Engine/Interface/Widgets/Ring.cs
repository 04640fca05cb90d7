/*
 * Draws a round gauge from two painted layers, a track and a complete ring, both made by
 * PaintArcs. Draw shows the track whole and lets ShowFilled cut the ring to a slice, which relies
 * on the FillMode set in the constructor.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// A round gauge that fills clockwise, whole or broken into arcs.
public class Ring : Image
{
    const int Track = 0;
    const int Filling = 1;
    const float GapDegrees = 18;

    public int Arcs = 1;
    public float Thickness = 3;
    public Color TrackColor = Palette.Surface4.WithAlpha(0.55f);

    public Ring() => FillMode = Direction.Clockwise;

    protected override float Margin => Thickness + 2;

    protected override void Describe(ref Look look)
    {
        look.Add(Arcs, Thickness);
        look.Add(TrackColor);
    }

    protected override void Paint(Painter painter, SKRect area) => PaintArcs(painter, area, Tint, Thickness);

    internal override void Draw(Stage stage)
    {
        if (TrackColor.A > 0) stage.Show(Track);
        ShowFilled(stage, Filling);
    }

    internal override void PaintLayer(Painter painter, SKRect area, int layer)
    {
        // The track is 1.5 wider than the filling, so 0.75 of it stays visible on either side.
        if (layer == Track) PaintArcs(painter, area, TrackColor, Thickness + 1.5f);
        else Paint(painter, area);
    }

    void PaintArcs(Painter painter, SKRect area, Color color, float thickness)
    {
        if (Arcs <= 1)
        {
            painter.Stroke(painter.Outline(Shape.Circle, area), color, thickness);
            return;
        }
        // Half a gap lies at each end of an arc: 3 arcs have a pitch of 120, and the first runs
        // from 9 to 111 degrees. The sweep is positive only below 20 arcs.
        float pitch = 360f / Arcs;
        for (int arc = 0; arc < Arcs; arc++)
            painter.Stroke(painter.Arc(area, arc * pitch + GapDegrees / 2, pitch - GapDegrees), color, thickness);
    }
}
