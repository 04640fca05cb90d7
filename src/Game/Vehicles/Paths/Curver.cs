namespace Halvex.Game;

/// Soft paths for cover moves, cameras and grenades: one Bezier curve that the inner points only pull at.
public static class Curver
{
    /// Gives `smoothness` curve points for each given point, at even steps of the parameter, not of length.
    public static List<Vector3> MakeSmoothCurve(IReadOnlyList<Vector3> arrayToCurve, float smoothness)
    {
        int count = arrayToCurve.Count * Maths.RoundToInt(MathF.Max(smoothness, 1));
        var curve = new List<Vector3>(count);
        var scratch = new Vector3[arrayToCurve.Count];
        for (int i = 0; i < count; i++)
            curve.Add(Reduce(arrayToCurve, count == 1 ? 0 : (float)i / (count - 1), scratch));
        return curve;
    }

    public static Vector3[] MakeSmoothCurve(Vector3[] arrayToCurve, float smoothness) =>
        [.. MakeSmoothCurve((IReadOnlyList<Vector3>)arrayToCurve, smoothness)];

    public static List<Vector3> MakeSmoothCurve(
        Vector3 initialpoint, IEnumerable<Transform> arrayToCurve, Vector3 finalpoint, float smoothness)
    {
        List<Vector3> points = [initialpoint, .. arrayToCurve.Select(point => point.Position), finalpoint];
        return MakeSmoothCurve(points, smoothness);
    }

    /// Every gap between two points takes an equal share of t, whatever its length.
    public static Vector3 GetPointAt(IReadOnlyList<Vector3>? path, float t)
    {
        if (path == null || path.Count == 0) return Vector3.Zero;

        float along = (path.Count - 1) * Maths.Clamp01(t);
        int index = (int)along;
        float u = along - index;
        return path[index] * (1 - u) + path[Math.Min(index + 1, path.Count - 1)] * u;
    }

    /// De Casteljau's reduction.
    static Vector3 Reduce(IReadOnlyList<Vector3> points, float t, Vector3[] scratch)
    {
        for (int i = 0; i < points.Count; i++)
            scratch[i] = points[i];

        for (int left = points.Count - 1; left > 0; left--)
        {
            for (int i = 0; i < left; i++)
                scratch[i] = (1 - t) * scratch[i] + t * scratch[i + 1];
        }
        return scratch[0];
    }
}
