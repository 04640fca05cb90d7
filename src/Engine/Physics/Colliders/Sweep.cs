namespace Halvex.Engine;

/// A sphere that moves along a line: a ray is one without radius, an overlap test one without length.
readonly record struct Sweep
{
    public delegate Vector3 NearestPoint<TShape>(in TShape shape, Vector3 to);

    const float Touch = 0.0001f;
    const int MostSteps = 32;

    /// Stands in for 0 where a direction is divided by.
    const float Tiny = 1e-20f;

    public Sweep(Vector3 origin, Vector3 direction, float length, float radius)
    {
        Origin = origin;
        Direction = direction.Normalized;
        Radius = radius;
        Length = Direction == Vector3.Zero ? 0 : length;
        Inverse = Invert(Direction);
    }

    public Vector3 Origin { get; }
    public Vector3 Direction { get; }
    public Vector3 Inverse { get; }
    public float Radius { get; }
    public float Length { get; init; }

    public static Sweep Resting(Vector3 center, float radius) => new(center, Vector3.Up, 0, radius);

    public static Vector3 Invert(Vector3 direction) =>
        Vector3.One / Vector3.ConditionalSelect(Vector3.IsZero(direction), new Vector3(Tiny), direction);

    public Vector3 At(float distance) => Origin + Direction * distance;

    public bool Crosses(Vector3 min, Vector3 max)
    {
        var margin = new Vector3(Radius + Touch);
        Vector3 low = (min - margin - Origin) * Inverse, high = (max + margin - Origin) * Inverse;
        Vector3 enter = Vector3.MinNative(low, high), leave = Vector3.MaxNative(low, high);
        float first = float.MaxNative(float.MaxNative(enter.X, enter.Y), float.MaxNative(enter.Z, 0));
        float last = float.MinNative(float.MinNative(leave.X, leave.Y), float.MinNative(leave.Z, Length));
        return first <= last;
    }

    /// How far the centre gets before it is `clearance` away from a convex shape, and the shape's point nearest to it there.
    /// The distance to a convex shape is a convex function of the way, so Newton's steps never pass the first touch.
    public bool Approach<TShape>(
        in TShape shape, NearestPoint<TShape> nearestPoint, float clearance, out float way, out Vector3 nearest)
    {
        way = 0;
        for (int step = 0; ; step++)
        {
            var center = At(way);
            nearest = nearestPoint(shape, center);
            float distance = Vector3.Distance(nearest, center);
            if (distance - clearance <= Touch || step == MostSteps) return true;

            float closing = Vector3.Dot(Direction, nearest - center) / distance;
            way += (distance - clearance) / closing;
            if (closing <= 0 || way > Length) return false;
        }
    }

    /// From a touched point back to the centre; against the motion when the centre lies inside the shape.
    public Vector3 NormalAt(float way, Vector3 nearest) =>
        (At(way) - nearest).Normalized is var normal && normal != Vector3.Zero ? normal : -Direction;
}
