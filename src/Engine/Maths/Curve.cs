/*
 * Interpolates between keys with a cubic that honours the value and slope at both ends. Evaluate
 * relies on keys in order of time: the constructor sorts them, but whoever changes Keys directly
 * must keep that order.
 */
namespace Halvex.Engine;

/// An authored curve through keys with tangents. Beyond its ends it holds the end values.
public sealed class Curve
{
    public List<CurveKey> Keys = [];

    public Curve() { }

    public Curve(params IEnumerable<CurveKey> keys) => Keys = [.. keys.OrderBy(key => key.Time)];

    public static Curve Linear(float time0, float value0, float time1, float value1)
    {
        // Equal times would divide by zero, so they count as flat.
        float slope = time1 == time0 ? 0 : (value1 - value0) / (time1 - time0);
        return new(new CurveKey(time0, value0, slope, slope), new CurveKey(time1, value1, slope, slope));
    }

    /// Keys are "time value" (straight to the neighbours), "time value tangent" or "time value in out".
    public static Curve Parse(string text)
    {
        float[][] rows = [.. Values.Items(text).Select(key => Values.Numbers(key))];
        if (rows.Any(row => row.Length is < 2 or > 4))
            throw new FormatException("a key is a time, a value and at most two tangents");
        // With three numbers the last one is also the third, so a single tangent serves both
        // sides.
        return new(rows.Select((row, i) => row.Length == 2
            ? new CurveKey(row[0], row[1], Slope(i - 1), Slope(i))
            : new CurveKey(row[0], row[1], row[2], row[^1])));

        float Slope(int from) => from < 0 || from + 1 >= rows.Length || rows[from + 1][0] == rows[from][0]
            ? 0
            : (rows[from + 1][1] - rows[from][1]) / (rows[from + 1][0] - rows[from][0]);
    }

    public float Evaluate(float time)
    {
        if (Keys.Count == 0) return 0;
        // Written as a negation so that NaN, too, gives the first value.
        if (!(time > Keys[0].Time)) return Keys[0].Value;
        if (time >= Keys[^1].Time) return Keys[^1].Value;

        // Passing keys at exactly this time leaves b later than a, so the span below is above
        // zero.
        int next = 1;
        while (Keys[next].Time <= time) next++;
        var (a, b) = (Keys[next - 1], Keys[next]);
        // An infinite tangent marks a step: the value holds until the next key.
        if (!float.IsFinite(a.OutTangent) || !float.IsFinite(b.InTangent)) return a.Value;

        float span = b.Time - a.Time;
        float t = (time - a.Time) / span;
        // Keys 0 0 and 1 1 with slopes 1, at t 0.25: the bulge 0.09375 plus the blend 0.15625
        // gives 0.25, a straight line.
        float bulge = span * t * (1 - t) * (a.OutTangent * (1 - t) - b.InTangent * t);
        return float.Lerp(a.Value, b.Value, t * t * (3 - 2 * t)) + bulge;
    }
}
