namespace Halvex.Engine;

/// Paints the grey patterns that repeat without a seam: the details of surfaces, and the noise of clouds and waves.
static class Patterns
{
    public const int DetailSize = 256;

    const int NoiseSize = 256;

    /// Each octave of noise counts this much of the one before it.
    const float Persistence = 0.55f;

    public static int DetailCount { get; } = Enum.GetValues<Detail>().Length;

    /// One byte a pixel, one pattern after the other; the middle grey changes nothing.
    public static byte[] PaintDetails()
    {
        byte[] pixels = new byte[DetailSize * DetailSize * DetailCount];
        Parallel.For(0, DetailSize * DetailCount, row =>
        {
            var detail = (Detail)(row / DetailSize);
            for (int x = 0; x < DetailSize; x++)
            {
                var uv = new Vector2(x, row % DetailSize) / DetailSize;
                pixels[row * DetailSize + x] = Color.ToByte(0.5f + Grain(detail, uv));
            }
        });
        return pixels;
    }

    /// Red holds clouds; green and blue hold the two slopes of ripples.
    public static Texture PaintNoise() => Texture.Paint(NoiseSize, NoiseSize, repeats: true, colorAt: uv =>
        new((Noise(uv, 4, 4, 6, 30) - 0.5f) * 1.7f + 0.5f, Noise(uv, 8, 8, 3, 40), Noise(uv, 8, 8, 3, 50)));

    /// From 0 to 1, with the given number of cells across and down in its coarsest octave.
    public static float Noise(Vector2 uv, int across, int down, int octaves, int seed)
    {
        float sum = 0, total = 0, weight = 1;
        for (int octave = 0; octave < octaves; octave++)
        {
            sum += weight * Octave(uv, across << octave, down << octave, seed + octave);
            total += weight;
            weight *= Persistence;
        }
        return sum / total;
    }

    static float Octave(Vector2 uv, int across, int down, int seed)
    {
        var (left, right, u) = Between(uv.X, across);
        var (low, high, v) = Between(uv.Y, down);
        float below = float.Lerp(Maths.Hash(left, low, seed), Maths.Hash(right, low, seed), u);
        float above = float.Lerp(Maths.Hash(left, high, seed), Maths.Hash(right, high, seed), u);
        return float.Lerp(below, above, v);

        static (int Before, int After, float Share) Between(float place, int cells)
        {
            float inCells = Maths.Repeat(place, 1) * cells;
            int cell = (int)inCells;
            return (cell % cells, (cell + 1) % cells, Maths.SmoothStep(0, 1, inCells - cell));
        }
    }

    static float Grain(Detail detail, Vector2 uv)
    {
        float Blots(int across, int down, int octaves, int seed) => Noise(uv, across, down, octaves, seed) - 0.5f;
        float Weave(int threads) => MathF.Sin(uv.X * MathF.Tau * threads) * MathF.Sin(uv.Y * MathF.Tau * threads);

        return detail switch
        {
            Detail.Plain => Blots(4, 4, 4, 1) * 0.16f,
            Detail.Cloth => Blots(5, 5, 4, 2) * 0.35f + Weave(60) * 0.04f,
            Detail.GrainAlong => Wood(uv),
            Detail.GrainAcross => Wood(new(uv.Y, uv.X)),
            Detail.Burlap => Blots(6, 6, 3, 5) * 0.35f + Weave(42) * 0.07f,
            Detail.Rock => Blots(4, 4, 5, 6) * 0.6f + Blots(40, 40, 2, 21) * 0.22f
                - Maths.SmoothStep(0.03f, 0, MathF.Abs(Blots(3, 3, 4, 7))) * 0.2f,
            Detail.Bark => Maths.SmoothStep(-0.2f, 0.2f, Blots(14, 2, 4, 8)) * 0.25f + Blots(8, 8, 3, 9) * 0.3f - 0.08f,
            Detail.Leaf => Blots(6, 6, 3, 10) * 0.4f,
            Detail.Metal => Blots(3, 3, 4, 11) * 0.28f + Maths.SmoothStep(0.22f, 0.35f, Blots(2, 60, 2, 12)) * 0.08f
                - Maths.SmoothStep(0.2f, 0.28f, Blots(7, 7, 3, 13)) * 0.14f,
            Detail.Camouflage => (Maths.SmoothStep(0, 0.02f, Blots(4, 6, 3, 14)) - 0.5f) * 0.17f + Blots(30, 30, 2, 2) * 0.1f
                - Maths.SmoothStep(0.07f, 0.09f, Blots(5, 7, 3, 15)) * 0.13f,
            Detail.Ground => Blots(16, 16, 4, 16) * 0.5f + Blots(90, 90, 2, 19) * 0.3f + Pebbles(uv),
            Detail.Brick => Bricks(uv) + Blots(5, 5, 4, 22) * 0.3f + Blots(60, 60, 2, 23) * 0.12f,
            Detail.Tiles => Tiles(uv) + Blots(4, 4, 3, 25) * 0.14f,
            _ => Blots(3, 3, 3, 18) * 0.12f,
        };
    }

    /// Square ones with bevelled edges, each in a shade of its own, and dark joints between them.
    static float Tiles(Vector2 uv)
    {
        const int Across = 8;
        const float Joint = 0.07f, Bevel = 0.16f;
        var (column, row) = ((int)(uv.X * Across), (int)(uv.Y * Across));
        var within = uv * Across - new Vector2(column, row);
        if (MathF.Min(within.X, within.Y) < Joint) return -0.2f;
        float lit = within.Y > 1 - Bevel ? 0.08f : within.Y < Joint + Bevel ? -0.05f : 0;
        return lit + 0.12f * (Maths.Hash(column, row, 31) - 0.5f);
    }

    static float Wood(Vector2 uv)
    {
        var waved = uv with { X = uv.X + 0.02f * MathF.Sin(uv.Y * MathF.Tau) };
        return (Noise(uv, 9, 1, 3, 3) - 0.5f) * 0.42f + (Noise(waved, 48, 3, 2, 4) - 0.5f) * 0.2f;
    }

    /// Laid in a running bond, each in a shade of its own, with dark joints between them.
    static float Bricks(Vector2 uv)
    {
        const int Rows = 16, Columns = 6;
        const float JointHeight = 0.14f, JointWidth = 0.05f;
        float up = uv.Y * Rows;
        int row = (int)up;
        float along = uv.X * Columns + row % 2 * 0.5f;
        int column = (int)along;
        bool isJoint = up - row < JointHeight || along - column < JointWidth;
        return isJoint ? -0.2f : (Maths.Hash(column % Columns, row, 24) - 0.5f) * 0.28f + 0.04f;
    }

    /// At most one stone in each cell of a grid, lit from one side and with a dark seam round it.
    static float Pebbles(Vector2 uv)
    {
        const int Cells = 22;
        var (x, y) = ((int)(uv.X * Cells), (int)(uv.Y * Cells));
        float size = Maths.Hash(x, y, 77) - 0.62f;
        if (size < 0) return 0;
        var offset = new Vector2(x + 0.4f + 0.2f * Maths.Hash(x, y, 5), y + 0.35f + 0.3f * Maths.Hash(x, y, 6)) - uv * Cells;
        float distance = (offset * new Vector2(1, 1.22f)).Length() / (0.1f + 0.55f * size);
        return distance < 1 ? 0.1f + 0.37f * (offset.X + offset.Y) : -0.13f * Maths.Clamp01((1.35f - distance) / 0.35f);
    }
}
