namespace Halvex.Game;

// Curves through authored points, for the level editor. The two that draw give the line, and the editor plots it.
public partial class SpawnPlayerValues
{
    const int CurveSamplesPerPoint = 3;
    const int DrawnSamplesPerPoint = 10;

    /// Through all waypoints; an open curve holds still at both ends.
    public static List<Vector3> GetBezierCurve(IReadOnlyList<Vector3> waypoints, bool isLoop)
    {
        if (waypoints.Count == 0) return [];
        var (first, last) = (waypoints[0], waypoints[^1]);
        return Sample(isLoop ? [last, .. waypoints, first] : [first, first, .. waypoints, last, last], CurveSamplesPerPoint);
    }

    public static Vector3 GetPoint(IReadOnlyList<Vector3> points, float t) => Bezier.GetPoint(points, t);

    /// The line that passes through every waypoint.
    public static List<Vector3> DrawCurved(IReadOnlyList<Vector3> waypoints) =>
        waypoints.Count < 2 ? [.. waypoints] : Sample([waypoints[1], .. waypoints, waypoints[^1]], DrawnSamplesPerPoint);

    /// The line that the inner waypoints only pull at.
    public static List<Vector3> DrawCurved2(IReadOnlyList<Vector3> waypoints) =>
        Curver.MakeSmoothCurve(waypoints, DrawnSamplesPerPoint);

    static List<Vector3> Sample(List<Vector3> controls, int samplesPerPoint)
    {
        int steps = samplesPerPoint * controls.Count;
        return [.. Enumerable.Range(0, steps + 1).Select(step => GetPoint(controls, (float)step / steps))];
    }
}
