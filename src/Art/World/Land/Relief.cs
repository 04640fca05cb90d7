/*
 * Computes a terrain's heights once, on a grid, and answers every later question from that grid.
 * The constructor turns the courses into stretches and runs Survey for each corner; Survey blends
 * the heights of nearby stretches through Gather, then adds bumps, slopes and river beds. At
 * interpolates between the corners, NormalAt takes slopes from At, and Patch turns part of the
 * grid into triangles that match At.
 */
namespace Halvex.Art;

/// The lie of a terrain on a grid: level where people go, rising into the wild, and cut by rivers.
sealed class Relief
{
    public const float Step = 1.5f;

    /// `Wild` is how far the place lies outside all open ground, `OffTrail` outside all trails; both are negative inside.
    public readonly record struct Sample(float Height, float Wild, float OffTrail)
    {
        /// <summary>
        /// Together with the product below, lets At mix whole samples, with shares that add up to
        /// 1.
        /// </summary>
        public static Sample operator +(Sample a, Sample b) => new(a.Height + b.Height, a.Wild + b.Wild, a.OffTrail + b.OffTrail);

        public static Sample operator *(Sample a, float share) => new(a.Height * share, a.Wild * share, a.OffTrail * share);
    }

    readonly Terrain terrain;
    readonly Course.Stretch[] clearings;
    readonly Course.Stretch[] trails;
    readonly Course.Stretch[] rivers;
    readonly Sample[,] samples;

    public Relief(Terrain terrain)
    {
        this.terrain = terrain;
        clearings = [.. terrain.Clearings.SelectMany(course => course.Stretches())];
        trails = [.. terrain.Trails.SelectMany(course => course.Stretches())];
        rivers = [.. terrain.Rivers.SelectMany(course => course.Stretches())];
        // Rounds down to whole squares: a width of 100 gives 66, which end at 99. There is one
        // more corner than squares each way.
        Columns = (int)(terrain.Area.Width / Step);
        Rows = (int)(terrain.Area.Height / Step);
        samples = new Sample[Columns + 1, Rows + 1];
        // Each row writes its own cells, so no lock is needed. Survey runs on several threads at
        // once and must do no more than read what it shares, and the stretches have to be ready
        // before this.
        Parallel.For(0, Rows + 1, row =>
        {
            for (int column = 0; column <= Columns; column++) samples[column, row] = Survey(Place(column, row));
        });
    }

    public int Columns { get; }

    public int Rows { get; }

    public Vector3 Corner(int column, int row) => Place(column, row) with { Y = samples[column, row].Height };

    /// Between the corners it follows the two triangles of the square, exactly as they are drawn.
    public Sample At(Vector3 place)
    {
        // Places outside take the value at the edge. Staying just under Columns keeps column + 1
        // within the array. The area must be at least one Step each way, or Clamp throws.
        float x = Math.Clamp((place.X - terrain.Area.X) / Step, 0, Columns - 0.001f);
        float z = Math.Clamp((place.Z - terrain.Area.Y) / Step, 0, Rows - 0.001f);
        var (column, row) = ((int)x, (int)z);
        var (right, ahead) = (x - column, z - row);
        // Picks the third corner of the triangle that holds the place; the other two lie on the
        // diagonal. With right 0.7 and ahead 0.2 it is the one at column + 1, and the shares are
        // 0.3, 0.5 and 0.2.
        var beside = right > ahead ? samples[column + 1, row] : samples[column, row + 1];
        return samples[column, row] * (1 - MathF.Max(right, ahead))
            + beside * MathF.Abs(right - ahead)
            + samples[column + 1, row + 1] * MathF.Min(right, ahead);
    }

    public Vector3 NormalAt(Vector3 place)
    {
        // The rise over two steps, one to each side, hence the 2 * Step below. A rise of 3 along x
        // gives (-3, 3, 0), a slope of 45 degrees.
        float Rise(Vector3 axis) => At(place + axis * Step).Height - At(place - axis * Step).Height;

        return Vector3.Normalize(new Vector3(-Rise(Vector3.UnitX), 2 * Step, -Rise(Vector3.UnitZ)));
    }

    /// A part of the grid as triangles.
    public Shape Patch(int firstColumn, int firstRow, int columns, int rows)
    {
        // Trims a patch at the far edge: with 66 columns, one of 16 that starts at 64 gets 2.
        columns = Math.Min(columns, Columns - firstColumn);
        rows = Math.Min(rows, Rows - firstRow);
        var patch = new Shape();
        var paint = new Paint(Color.White, Detail.Ground);
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                var corner = Corner(firstColumn + column, firstRow + row);
                int point = patch.Point(corner, NormalAt(corner), paint);
                // Measured over the whole area, not the patch, so neighbouring patches continue
                // each other.
                patch.Vertices[point].Uv = (new Vector2(corner.X, corner.Z) - terrain.Area.Min) / terrain.Area.Size;
                // Waits until all four corners exist; a row holds columns + 1 points. The first
                // and third corners named here lie on the diagonal that At assumes.
                if (row > 0 && column > 0) patch.Quad(point - columns - 2, point - 1, point, point - columns - 1);
            }
        }
        return patch;
    }

    /// The whole grid in squares of so many squares across.
    public IEnumerable<Shape> Patches(int across)
    {
        // Patches are built one by one as the caller asks for them. The width must be above 0, or
        // the loop never moves on.
        for (int row = 0; row < Rows; row += across)
            for (int column = 0; column < Columns; column += across) yield return Patch(column, row, across, across);
    }

    Vector3 Place(int column, int row) => new(terrain.Area.X + column * Step, 0, terrain.Area.Y + row * Step);

    Sample Survey(Vector3 place)
    {
        var weighted = Vector2.Zero;
        float offTrail = Gather(trails, place, ref weighted);
        // Adds to the same sums as the trails, so both kinds together set the level of the ground.
        // That level is a quotient, so it needs at least one trail or clearing.
        float wild = MathF.Min(offTrail, Gather(clearings, place, ref weighted));
        var riverBed = Vector2.Zero;
        float offRiver = Gather(rivers, place, ref riverBed) + Noise.At(place * 0.22f) * 0.7f;

        float bumps = Noise.At(place * 0.17f) * 0.35f + Noise.At(place * 0.55f) * 0.1f;
        // 0 up to 3 from open ground or a river and 1 from 30 on, so hills stay away from both.
        float remote = Maths.SmoothStep(3, 30, MathF.Min(wild, offRiver));
        float slopes = terrain.Rise * (0.8f + 0.5f * Noise.At(place * 0.045f)) * remote;
        float height = weighted.X / weighted.Y + bumps * Maths.SmoothStep(0, 4, wild) + slopes;
        // The bed alone from 2 inside the bank, the land alone from 1.6 outside. Without rivers
        // the weight is 0 and the division is skipped.
        if (riverBed.Y > 0) height = float.Lerp(riverBed.X / riverBed.Y, height, Maths.SmoothStep(-2, 1.6f, offRiver));
        // A made height replaces the computed one, but the distances stay as measured.
        return new Sample(terrain.MadeHeightAt(place) ?? height, wild, offTrail);
    }

    /// Adds the stretches' heights (x) and weights (y), by which the nearest ones all but decide; returns how near that is.
    static float Gather(Course.Stretch[] stretches, Vector3 place, ref Vector2 weighted)
    {
        const float Nowhere = 1000;
        float nearest = Nowhere;
        foreach (var stretch in stretches)
        {
            var (outside, height) = stretch.Measure(place);
            // The 0.15 keeps the weight finite inside a stretch, where it is about 44. At 1.35
            // outside it is about 0.44, a hundredth of that.
            float away = MathF.Max(outside, 0) + 0.15f;
            weighted += new Vector2(height, 1) / (away * away);
            nearest = MathF.Min(nearest, outside);
        }
        return nearest;
    }
}
