/*
 * Holds the bounds and mode of a triangular draw, parsed in the invariant culture so that "0 1
 * 0.8" reads the same under any regional setting, and draws from whichever random source the
 * caller passes.
 */
using System.Globalization;

namespace Halvex.Game;

/// A triangular distribution. Content writes it as "min max mode".
public record struct TriangleCurve(double Min, double Max, double Mode)
{
    public static TriangleCurve Parse(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var min, var max, var mode] => new(Number(min), Number(max), Number(mode)),
        _ => throw new FormatException("expected a minimum, a maximum and a mode"),
    };

    public readonly double Draw(System.Random random) => UserGenerator.NextTriangular(random, Min, Max, Mode);

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
