namespace Halvex.Engine;

/// Arithmetic on single numbers and angles that System.MathF lacks. Angles are in degrees.
public static class Maths
{
    public const float Deg2Rad = MathF.PI / 180;
    public const float Rad2Deg = 180 / MathF.PI;

    public static float Clamp01(float value) => value < 0 ? 0 : value > 1 ? 1 : value;

    /// Unlike Math.Clamp, this does not throw when the limits cross: the lower one wins.
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;

    public static float Lerp(float from, float to, float share) => from + (to - from) * Clamp01(share);

    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Clamp01((value - from) / (to - from));

    /// Rises softly from 0 at one edge to 1 at the other.
    public static float SmoothStep(float edge0, float edge1, float value)
    {
        float t = InverseLerp(edge0, edge1, value);
        return t * t * (3 - 2 * t);
    }

    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.CopySign(1, to - from) * step;

    public static float Repeat(float value, float length) => Clamp(value - MathF.Floor(value / length) * length, 0, length);

    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    /// The shortest turn from one angle to another, -180 to 180.
    public static float DeltaAngle(float from, float to)
    {
        float turn = Repeat(to - from, 360);
        return turn > 180 ? turn - 360 : turn;
    }

    public static float LerpAngle(float from, float to, float share) => from + DeltaAngle(from, to) * Clamp01(share);

    /// Halves round to even.
    public static int RoundToInt(float value) => (int)MathF.Round(value);

    public static int FloorToInt(float value) => (int)MathF.Floor(value);

    public static int CeilToInt(float value) => (int)MathF.Ceiling(value);

    /// Smooth gradient noise, 0 to 1, and 0.5 on whole coordinates.
    public static float Perlin(float x, float y)
    {
        int column = FloorToInt(x), row = FloorToInt(y);
        float u = x - column, v = y - row;
        float below = float.Lerp(Slope(column, row, u, v), Slope(column + 1, row, u - 1, v), Fade(u));
        float above = float.Lerp(Slope(column, row + 1, u, v - 1), Slope(column + 1, row + 1, u - 1, v - 1), Fade(u));
        return Clamp01(0.5f + 0.5f * float.Lerp(below, above, Fade(v)));

        static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

        static float Slope(int column, int row, float x, float y)
        {
            uint bits = Scramble(column, row, 0);
            return ((bits & 1) == 0 ? x : -x) + ((bits & 2) == 0 ? y : -y);
        }
    }

    /// A repeatable number from 0 to 1 for a cell of a grid.
    public static float Hash(int x, int y, int z) => (Scramble(x, y, z) & 0xffffff) / (float)0xffffff;

    /// Spreads numbers that are close to each other over all bits.
    public static uint Scramble(uint bits)
    {
        bits = (bits ^ bits >> 16) * 0x7feb352d;
        bits = (bits ^ bits >> 15) * 0x846ca68b;
        return bits ^ bits >> 16;
    }

    static uint Scramble(int x, int y, int z) =>
        Scramble((uint)x * 73856093u ^ (uint)y * 19349663u ^ (uint)z * 83492791u);
}
