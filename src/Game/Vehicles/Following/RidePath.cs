namespace Halvex.Game;

/// The way of a ride: a smooth curve through markers, looked up by the share of its length.
public class RidePath
{
    readonly List<Vector3> waypoints_bezier;
    readonly List<float> normalizedtime;

    public RidePath(IEnumerable<Transform> through, bool isLoop)
    {
        List<Transform> markers = [.. through];
        IsLoop = isLoop;
        // An open curve adds its two ends itself; named twice, they would make it swing backwards there.
        var between = isLoop ? markers : markers[1..^1];
        waypoints_bezier = Bezier.GetBezierCurve(markers[0].Position, between, markers[^1].Position, isLoop);
        normalizedtime = Bezier.CalculateNormalizedTimes(waypoints_bezier, out float length);
        distanceBezier = length;
    }

    public bool IsLoop { get; }

    /// In metres.
    public float distanceBezier { get; }

    /// Beyond its ends a loop goes on, and an open path stands still.
    public Vector3 At(float share) => Bezier.GetPositionInternal(waypoints_bezier, normalizedtime, Wrapped(share));

    /// Along the curve.
    public Quaternion Heading(float share)
    {
        Bezier.GetPositionAndNormal(waypoints_bezier, null, normalizedtime, Wrapped(share), out Vector3 direction);
        return Quaternion.LookRotation(direction);
    }

    float Wrapped(float share) => IsLoop ? Maths.Repeat(share, 1) : share;
}
