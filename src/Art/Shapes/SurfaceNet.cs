/*
 * Turns a signed distance function, negative inside, into points and triangle indices. Build
 * samples the whole grid first, then finds one point per crossed cell, pulls the points towards
 * the surface and joins them. The order matters: FindPoints reads `distances`, and Connect reads
 * both that and `pointOfCell`. The form is called from several threads at once, so it must allow
 * that.
 */
namespace Halvex.Art;

/// Finds a form's surface on a grid: one point in each cell that it crosses, one quad across each edge that it cuts.
sealed class SurfaceNet
{
    const int NoPoint = -1;

    readonly Form form;
    readonly Vector3 origin;
    readonly float cell;
    readonly int width;
    readonly int height;
    readonly int depth;
    readonly int[] strides;
    readonly float[] distances;
    readonly int[] pointOfCell;

    public SurfaceNet(Form form, Vector3 min, Vector3 max, float cell)
    {
        this.form = form;
        this.cell = cell;
        origin = min;
        // The count is of samples, not cells, and reaches past the maximum: a length of 1 with
        // cells of 0.3 gives 5 samples, the last at 1.2.
        width = (int)((max.X - min.X) / cell) + 2;
        height = (int)((max.Y - min.Y) / cell) + 2;
        depth = (int)((max.Z - min.Z) / cell) + 2;
        strides = [1, width, width * height];
        distances = new float[width * height * depth];
        pointOfCell = new int[distances.Length];
    }

    public (Vector3[] Points, int[] Indices) Build()
    {
        // Each slice writes only its own stretch of the array, so the threads need no lock.
        Parallel.For(0, depth, SampleSlice);
        var points = FindPoints();
        Parallel.For(0, points.Length, i => points[i] = Pull(Pull(points[i])));
        return (points, Connect());
    }

    int Index(int x, int y, int z) => (z * height + y) * width + x;

    void SampleSlice(int z)
    {
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++) distances[Index(x, y, z)] = form(origin + new Vector3(x, y, z) * cell);
        }
    }

    Vector3[] FindPoints()
    {
        Array.Fill(pointOfCell, NoPoint);
        var points = new List<Vector3>();
        for (int z = 0; z < depth - 1; z++)
        {
            for (int y = 0; y < height - 1; y++)
            {
                for (int x = 0; x < width - 1; x++)
                {
                    if (Crossing(Index(x, y, z)) is not { } within) continue;
                    pointOfCell[Index(x, y, z)] = points.Count;
                    points.Add(origin + (new Vector3(x, y, z) + within) * cell);
                }
            }
        }
        return [.. points];
    }

    /// The middle of the places where the surface cuts the cell's edges, if it cuts any.
    Vector3? Crossing(int index)
    {
        Span<float> corners = stackalloc float[8];
        int inside = 0;
        for (int corner = 0; corner < 8; corner++)
        {
            // Index is linear, so the index of an offset can simply be added to that of the cell.
            corners[corner] = distances[index + Index(corner & 1, corner >> 1 & 1, corner >> 2)];
            if (corners[corner] < 0) inside++;
        }
        if (inside is 0 or 8) return null;

        var sum = Vector3.Zero;
        int cuts = 0;
        for (int corner = 0; corner < 8; corner++)
        {
            for (int axis = 0; axis < 3; axis++)
            {
                float from = corners[corner];
                float to = corners[corner | 1 << axis];
                // Where the corner already has this axis's bit, both ends are the same and are
                // skipped, so each of the 12 edges counts once.
                if (from < 0 == to < 0) continue;
                var cut = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2);
                // The signs differ, so the divisor is not zero. Distances of -1 and 3 put the cut
                // at 0.25.
                cut[axis] = from / (from - to);
                sum += cut;
                cuts++;
            }
        }
        return sum / cuts;
    }

    /// <summary>
    /// The clamp limits how far one reading can move a point, to the scale of a cell.
    /// </summary>
    Vector3 Pull(Vector3 point) => point - Distance.Normal(form, point, cell / 4) * Math.Clamp(form(point), -cell, cell) * 0.9f;

    int[] Connect()
    {
        var indices = new List<int>();
        // The outermost samples are left out because ConnectAround looks one cell back on two axes
        // and one sample ahead on the third. A surface that reaches the grid's border therefore
        // stays open there.
        for (int z = 1; z < depth - 1; z++)
        {
            for (int y = 1; y < height - 1; y++)
            {
                for (int x = 1; x < width - 1; x++)
                {
                    for (int axis = 0; axis < 3; axis++) ConnectAround(Index(x, y, z), axis, indices);
                }
            }
        }
        return [.. indices];
    }

    void ConnectAround(int index, int axis, List<int> indices)
    {
        bool inside = distances[index] < 0;
        if (inside == distances[index + strides[axis]] < 0) return;
        int first = strides[(axis + 1) % 3];
        int second = strides[(axis + 2) % 3];
        int a = pointOfCell[index - first - second];
        // The four cells round a cut edge all have a point. Swapping two of them by which end is
        // inside makes the quad face outwards either way.
        int b = pointOfCell[index - (inside ? second : first)];
        int c = pointOfCell[index];
        int d = pointOfCell[index - (inside ? first : second)];
        indices.AddRange([a, b, c, a, c, d]);
    }
}
