namespace Halvex.Game;

/// The way of a ride: a smooth curve through markers, looked up by the share of its length.
public class RidePath
{
    readonly List<Transform> markers;
    readonly List<Vector3> samples;
    readonly List<float> shares;

    public RidePath(IEnumerable<Transform> through, bool isLoop)
    {
        markers = [.. through];
        // An open curve adds its two ends itself; named twice, they would make it swing backwards there.
        var between = isLoop ? markers : markers[1..^1];
        samples = Bezier.GetBezierCurve(markers[0].Position, between, markers[^1].Position, isLoop);
        shares = Bezier.CalculateNormalizedTimes(samples, out float length);
        Length = length;
    }

    public float Length { get; }

    /// Through the children of a scene object; none when it is missing or has fewer than two.
    public static RidePath? Under(Transform? root, bool isLoop = false) =>
        root is { Children.Count: >= 2 } ? new RidePath(root.Children, isLoop) : null;

    public Vector3 At(float share) => Bezier.GetPositionInternal(samples, shares, share);

    /// Along the curve.
    public Quaternion Heading(float share)
    {
        Bezier.GetPositionAndNormal(samples, null, shares, share, out Vector3 direction);
        return Quaternion.LookRotation(direction);
    }

    /// As the markers around that place are turned.
    public Quaternion Attitude(float share)
    {
        float along = Maths.Clamp01(share) * (markers.Count - 1);
        int index = Math.Min((int)along, markers.Count - 2);
        return Quaternion.MixArc(markers[index].Rotation, markers[index + 1].Rotation, along - index);
    }
}
