/*
 * Builds paths from plain coordinates, y down. Straight-edged shapes go through one routine, which
 * joins the points in order. Each path is detached from its builder and so outlives it; the caller
 * must dispose it, as Painter does for those it keeps.
 */
using SkiaSharp;

namespace Halvex.Engine;

/// The paths of the interface's shapes.
static class Outlines
{
    public static SKPath Of(Shape shape, SKRect area, float cut)
    {
        (float left, float top, float right, float bottom) = (area.Left, area.Top, area.Right, area.Bottom);
        if (shape == Shape.Circle) return Oval(area);
        if (shape == Shape.Cut)
            return Polygon(left, top, right - cut, top, right, top + cut, right, bottom, left + cut, bottom, left, bottom - cut);

        // At height 100 the lean is 21.26, so a slab 200 wide has its top left corner at 21.26 and
        // its bottom right at 178.74. Rect keeps both at zero.
        float lean = area.Height * Painter.Lean;
        float leftLean = shape is Shape.Slab or Shape.LeanLeft ? lean : 0;
        float rightLean = shape is Shape.Slab or Shape.LeanRight ? lean : 0;
        return Polygon(left + leftLean, top, right, top, right - rightLean, bottom, left, bottom);
    }

    public static SKPath Polygon(params ReadOnlySpan<float> points) => Through(points, closed: true);

    /// <summary>
    /// Needs at least one x, y pair and an even count, or the indexing throws.
    /// </summary>
    public static SKPath Through(ReadOnlySpan<float> points, bool closed)
    {
        using SKPathBuilder path = new();
        path.MoveTo(points[0], points[1]);
        for (int i = 2; i < points.Length; i += 2)
            path.LineTo(points[i], points[i + 1]);
        if (closed) path.Close();
        return path.Detach();
    }

    /// <summary>
    /// Skia counts degrees from the right, so Painter takes off 90 to start at the top.
    /// </summary>
    public static SKPath Arc(SKRect area, float start, float sweep)
    {
        using SKPathBuilder path = new();
        path.AddArc(area, start, sweep);
        return path.Detach();
    }

    static SKPath Oval(SKRect area)
    {
        using SKPathBuilder path = new();
        path.AddOval(area);
        return path.Detach();
    }
}
