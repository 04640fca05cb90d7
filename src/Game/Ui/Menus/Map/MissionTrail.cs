using SkiaSharp;

namespace Halvex.Game;

/// The road through a chapter's missions, winding to and fro: solid as far as the player has come, dashed beyond.
public class MissionTrail : Graphic
{
    const float Wobble = 14;
    const float Bend = 0.4f;
    const float LeastPitch = 150;

    /// The last stop that is open.
    public int Reached;

    int columns;

    /// In units from the middle of the box, y up.
    public List<Vector2> Stops { get; } = [];

    protected override float Margin => 90;

    /// In two rows, since each stop needs the room under it for its name and stars. A long road widens its box.
    public void Lay(int stops)
    {
        columns = Math.Max((stops + 1) / 2, 3);
        int rows = (stops + columns - 1) / columns;
        Box.Width = MathF.Max(Box.Width, (columns - 1) * LeastPitch);
        Vector2 size = Box.Size;
        Stops.Clear();
        for (int i = 0; i < stops; i++)
        {
            int row = i / columns, column = row % 2 == 0 ? i % columns : columns - 1 - i % columns;
            float y = rows > 1 ? 0.5f - (float)row / (rows - 1) : 0;
            Stops.Add(new(((float)column / (columns - 1) - 0.5f) * size.X, y * size.Y + (column % 2 == 0 ? -Wobble : Wobble)));
        }
    }

    protected override void Describe(ref Look look) => look.Add(Stops.Count, Reached);

    protected override void Paint(Painter painter, SKRect area)
    {
        SKPath behind = Road(painter, area, 0, Reached), ahead = Road(painter, area, Math.Max(Reached, 0), Stops.Count - 1);
        painter.Stroke(Road(painter, area, 0, Stops.Count - 1), Palette.Surface4.WithAlpha(0.55f), 9);
        painter.Stroke(behind, Tint, 4);

        SKPaint dashed = painter.Pen(Palette.LightBlue.WithAlpha(0.55f), 3);
        dashed.PathEffect = painter.Keep(SKPathEffect.CreateDash([8, 8], 0));
        painter.Canvas.DrawPath(ahead, dashed);
    }

    SKPath Road(Painter painter, SKRect area, int first, int last)
    {
        using SKPathBuilder road = new();
        if (last > first) road.MoveTo(Point(first, 0));
        for (int i = first; i < last; i++)
            road.CubicTo(Point(i, Bend), Point(i + 1, -Bend), Point(i + 1, 0));
        return painter.Keep(road.Detach());

        // At the end of a row the road swings outwards, clear of the name under the stop.
        SKPoint Point(int stop, float reach)
        {
            Vector2 before = Stops[Math.Max(stop - 1, 0)], here = Stops[stop], after = Stops[Math.Min(stop + 1, Stops.Count - 1)];
            float heading = MathF.Sign(here.X - before.X) + MathF.Sign(after.X - here.X);
            bool isTurn = reach > 0 ? after.X == here.X : before.X == here.X;
            float x = here.X + MathF.Sign(heading) * reach * area.Width / (columns - 1) * (isTurn ? 1.45f : 1);
            return new(area.MidX + x, area.MidY - here.Y);
        }
    }
}
