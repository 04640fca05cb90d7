namespace Halvex.Game;

/// Paths that actors travel at even speed: a Catmull-Rom spline, sampled once and then looked up by length.
public class Bezier
{
    public const int SUBDIVISIONS_SAMPLES = 5;

    /// The spline runs from the second control point to the last but one; the outer two only bend its ends.
    public static Vector3 GetPoint(IReadOnlyList<Vector3> gizmoPoints, float t)
    {
        int count = gizmoPoints.Count;
        if (count < 4) return count == 0 ? Vector3.Zero : gizmoPoints[count / 2];

        float along = (count - 3) * MathF.Max(t, 0);
        int span = Math.Min((int)along, count - 4);
        float u = along - span;
        Vector3 p0 = gizmoPoints[span], p1 = gizmoPoints[span + 1], p2 = gizmoPoints[span + 2], p3 = gizmoPoints[span + 3];
        if (u == 1) return p2;

        Vector3 squared = 2 * p0 - 5 * p1 + 4 * p2 - p3;
        Vector3 cubed = -p0 + 3 * p1 - 3 * p2 + p3;
        return 0.5f * (2 * p1 + (p2 - p0) * u + squared * (u * u) + cubed * (u * u * u));
    }

    /// Runs from the start through the waypoints to the end.
    public static List<Vector3> GetBezierCurve(
        Vector3 initialPoint, IEnumerable<Transform> waypoints, Vector3 finalPos, bool isLoop) =>
        Sample(initialPoint, waypoints.Select(point => point.Position), finalPos, isLoop, reachesEnds: true);

    /// Runs from the first waypoint to the last; start and end only bend it.
    public static List<Vector3> GetBezierCurve(
        Vector3 initialPoint, IEnumerable<Vector3> waypoints, Vector3 finalPos, bool isLoop) =>
        Sample(initialPoint, waypoints, finalPos, isLoop, reachesEnds: false);

    public static List<Vector3> GetBezierCurve(
        Transform initialPoint, IEnumerable<Transform> waypoints, Transform targetPoint, bool isLoop,
        bool hasextrapoint = true) =>
        Sample(initialPoint.Position, waypoints.Select(point => point.Position), targetPoint.Position, isLoop, hasextrapoint);

    public static List<Vector3> GetBezierCurve(
        Transform initialPoint, IReadOnlyList<Transform> waypoints, Transform targetPoint, bool isLoop,
        out List<Vector3> normals, out List<Vector3> tangents)
    {
        normals = [.. waypoints.Select(point => point.Up)];
        tangents = [];
        return GetBezierCurve(initialPoint, waypoints, targetPoint, isLoop);
    }

    /// The same in the coordinates of the points' parent, for paths that ride on something.
    public static List<Vector3> GetBezierCurveLocal(
        Transform initialPoint, IEnumerable<Transform> waypoints, Transform targetPoint, bool isLoop)
    {
        var between = waypoints.Select(point => point.LocalPosition);
        return Sample(initialPoint.LocalPosition, between, targetPoint.LocalPosition, isLoop, reachesEnds: true);
    }

    /// For each sample, the share of the whole length that lies before it.
    public static List<float> CalculateNormalizedTimes(IReadOnlyList<Vector3> caminoBezier, out float distanceT)
    {
        int segments = caminoBezier.Count - 1;
        distanceT = 0;
        for (int i = 0; i < segments; i++)
            distanceT += Vector3.Distance(caminoBezier[i], caminoBezier[i + 1]);

        var times = new List<float>(segments + 2) { 0 };
        for (int i = 0; i < segments; i++)
        {
            float share = distanceT > 0 ? Vector3.Distance(caminoBezier[i], caminoBezier[i + 1]) / distanceT : 1f / segments;
            times.Add(times[i] + share);
        }
        return times;
    }

    /// The point at a share of the curve's length.
    public static Vector3 GetPositionInternal(IReadOnlyList<Vector3> gizmoPoints, IReadOnlyList<float> timeNormalized, float t) =>
        GetPositionAndNormal(gizmoPoints, null, timeNormalized, t, out _);

    /// The same, and as `normal` the direction of travel there.
    public static Vector3 GetPositionAndNormal(
        IReadOnlyList<Vector3> gizmoPoints, IReadOnlyList<Vector3>? normals, IReadOnlyList<float> timeNormalized, float t,
        out Vector3 normal)
    {
        normal = Vector3.Zero;
        if (gizmoPoints.Count < 2) return gizmoPoints.Count == 0 ? Vector3.Zero : gizmoPoints[0];

        int segment = 0;
        while (segment < gizmoPoints.Count - 2 && (t >= 1 || timeNormalized[segment + 1] <= t))
            segment++;

        float from = timeNormalized[segment];
        float span = timeNormalized[segment + 1] - from;
        float u = t >= 1 || span <= 0 ? 1 : Maths.Clamp01((t - from) / span);
        normal = (gizmoPoints[segment + 1] - gizmoPoints[segment]).Normalized;
        return gizmoPoints[segment] * (1 - u) + gizmoPoints[segment + 1] * u;
    }

    /// A true cubic Bezier point; t may lie outside 0 to 1.
    public static Vector3 CalculateBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        float u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    public Vector3 ComputeBezierDerivative() => Vector3.Zero;

    static List<Vector3> Sample(Vector3 start, IEnumerable<Vector3> waypoints, Vector3 end, bool isLoop, bool reachesEnds)
    {
        List<Vector3> controls;
        if (isLoop) controls = [end, .. waypoints, start, start];
        else if (reachesEnds) controls = [start, start, .. waypoints, end, end];
        else controls = [start, .. waypoints, end];

        // Too few waypoints for a span between them: go from end to end instead.
        if (controls.Count < 4) controls = [controls[0], .. controls, controls[^1]];

        int steps = SUBDIVISIONS_SAMPLES * controls.Count;
        var samples = new List<Vector3>(steps + 1);
        for (int i = 0; i <= steps; i++)
            samples.Add(GetPoint(controls, (float)i / steps));
        return samples;
    }
}
