/*
 * Fills a rectangle with random points by growing from a first one. GeneratePoisson keeps a list
 * of points still to grow from; PopUpRandom takes one out, candidates are thrown into the ring
 * round it, and those that lie in the rectangle with no close sample found by InNeighbourhood are
 * accepted. Accepted points join the list, the result and a grid, which spares that check a search
 * through the whole result. The rectangle's Y is the ground's z, and the height stays that of the
 * first point.
 */
namespace Halvex.Game;

/// Scatters points over a rectangle of the ground, growing outwards and keeping them apart. Angles are radians from +x.
public static class PoissonDiskGenerator
{
    const float Sqrt2 = 1.4142135f;

    public readonly record struct Point(int x, int y);

    /// <summary>
    /// The flag tells a filled cell from an empty one, which the position alone could not, since
    /// its default is a real place too.
    /// </summary>
    public record struct PoissonSample(Vector3 s, bool valid);

    public class PoissonGrid(int columns, int rows, Vector3 corner)
    {
        public readonly int w = columns;
        public readonly int h = rows;
        public readonly PoissonSample[,] grid = new PoissonSample[rows, columns];
        public readonly Vector3 origin = corner;
    }

    public static List<Vector3> GeneratePoisson(Rect r, float minDist, int newpoints) =>
        GeneratePoisson(r, minDist, 0f, newpoints);

    public static List<Vector3> GeneratePoisson(Rect r, float minDist, float height, int newpoints)
    {
        var first = new Vector3(Random.Range(r.X, r.X + r.Width), height, Random.Range(r.Y, r.Y + r.Height));
        return GeneratePoisson(r, minDist, first, newpoints);
    }

    /// Gives fewer than `newpoints` where they do not fit, and up to twice as many, since a round is always finished.
    public static List<Vector3> GeneratePoisson(
        Rect r, float minDist, Vector3 initialPoint, int newpoints, Sketch? developmentLines = null)
    {
        // A cell's diagonal is then minDist, so a cell has room for one sample. minDist must be
        // above 0, because lengths are divided by this size.
        float cellSize = minDist / Sqrt2;
        var corner = new Vector3(r.X, initialPoint.Y, r.Y);
        // Rounded up to cover the far edges: a width of 10 with minDist 2 gives 10 / 1.414 = 7.07,
        // so 8 columns.
        var grid = new PoissonGrid(Maths.CeilToInt(r.Width / cellSize), Maths.CeilToInt(r.Height / cellSize), corner);
        List<Vector3> active = [], result = [];
        if (developmentLines != null) DrawPoissonGrid(grid, cellSize, yoffset: cellSize, developmentLines);

        // Goes in unchecked, so the result holds it even when it lies outside the rectangle or
        // newpoints is 0.
        Accept(initialPoint);
        while (active.Count > 0 && result.Count < newpoints)
        {
            // A parent gets one round and does not return to the list, so the loop ends when
            // nothing more fits. With newpoints 10, a round begun at 9 points can end at 19.
            Vector3 parent = PopUpRandom(active);
            for (int i = 0; i < newpoints; i++)
            {
                Vector3 candidate = GenerateRandomPointAround(parent, minDist);
                if (IsInside(r, candidate) && !InNeighbourhood(grid, candidate, minDist, cellSize)) Accept(candidate);
            }
        }
        return result;

        void Accept(Vector3 point)
        {
            active.Add(point);
            result.Add(point);
            Point cell = ImageToGrid(point, grid.origin, cellSize);
            // As uint a negative index becomes a huge one, so one comparison covers both edges.
            // The grid is read row first, as [y, x].
            if ((uint)cell.x < grid.w && (uint)cell.y < grid.h) grid.grid[cell.y, cell.x] = new PoissonSample(point, true);
        }
    }

    public static Point ImageToGrid(Vector3 point, Vector3 origin, float cellSize) =>
        new((int)((point.X - origin.X) / cellSize), (int)((point.Z - origin.Z) / cellSize));

    public static Vector3 PopUpRandom(List<Vector3> points)
    {
        int index = Random.Range(0, points.Count);
        Vector3 point = points[index];
        points.RemoveAt(index);
        return point;
    }

    /// Looks only at the point's own cell and the three below and left of it, which lets the scatter clump a little.
    public static bool InNeighbourhood(PoissonGrid grid, Vector3 point, float mindist, float cellSize)
    {
        Point cell = ImageToGrid(point, grid.origin, cellSize);
        // For cell (3, 2) this takes rows 1 and 2, and the inner loop takes columns 2 and 3.
        for (int row = Math.Max(cell.y - 1, 0); row < Math.Min(grid.h, cell.y + 1); row++)
        {
            for (int column = Math.Max(cell.x - 1, 0); column < Math.Min(grid.w, cell.x + 1); column++)
            {
                PoissonSample sample = grid.grid[row, column];
                if (sample.valid && Vector3.DistanceSquared(sample.s, point) < mindist * mindist) return true;
            }
        }
        return false;
    }

    /// The cells, with a gold post at the grid's corner and a red one in its middle.
    public static void DrawPoissonGrid(PoissonGrid pg, float cellsize, float yoffset, Sketch lines)
    {
        Vector3 along = pg.w * cellsize * Vector3.Right, deep = pg.h * cellsize * Vector3.Forward;
        // One line more than there are cells, to close the far side.
        for (int row = 0; row <= pg.h; row++) Draw(row * cellsize * Vector3.Forward, along);
        for (int column = 0; column <= pg.w; column++) Draw(column * cellsize * Vector3.Right, deep);
        lines.Line(pg.origin - yoffset * Vector3.Up, pg.origin, Palette.Gold);
        Vector3 middle = pg.origin + (along + deep) / 2;
        lines.Line(middle - yoffset * Vector3.Up, middle, Palette.Red);

        void Draw(Vector3 from, Vector3 way) => lines.Line(pg.origin + from, pg.origin + from + way, Palette.LightGreen);
    }

    /// In the ring from `mindist` to twice that.
    public static Vector3 GenerateRandomPointAround(Vector3 point, float mindist) =>
        GenerateRandomPointAroundOnCircunference(point, mindist * (1 + Random.Value));

    public static Vector3 GenerateRandomPointAroundOnCircunference(Vector3 point, float radius) =>
        point + radius * Heading(Random.Value * MathF.Tau);

    public static Vector3 GenerateRandomPointAroundFromAngle(Vector3 point, float radius, float angle, float minAngle) =>
        point + radius * GenerateRandomDirectionAround(angle, minAngle);

    /// At least `minAngle` away from `angle`, on either side.
    public static Vector3 GenerateRandomDirectionAround(float angle, float minAngle) =>
        Heading(angle + Random.Range(minAngle, MathF.Tau - minAngle));

    /// <summary>
    /// Keeps away from +x. With minAngle 1 the angle runs from 1 to 5.28, which is 1 short of a
    /// full circle; with half a circle only the opposite way is left.
    /// </summary>
    public static Vector3 GenerateRandomDirectionAround(float minAngle) => GenerateRandomDirectionAround(0, minAngle);

    static Vector3 Heading(float angle) => new(MathF.Cos(angle), 0, MathF.Sin(angle));

    static bool IsInside(Rect r, Vector3 point) =>
        point.X >= r.X && point.X < r.X + r.Width && point.Z >= r.Y && point.Z < r.Y + r.Height;
}
