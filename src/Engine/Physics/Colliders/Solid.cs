/*
 * Answers questions about a convex shape by working on its unrounded core and adding the rounding
 * as a distance afterwards. NearestOfCore serves ClosestPoint and, through Sweep.Approach, Cast;
 * only a thin ray at a sharp box takes the exact way of CastAtBox. Overlaps leaves the harder
 * pairs to Jitter, which sees the shape through SupportMap. Rotation must have unit length, since
 * ToLocal takes the conjugate for the inverse.
 */
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Halvex.Engine;

/// A box with rounded edges, which is every convex collider: a sphere has no box left, a capsule a line, a box no rounding.
readonly record struct Solid(Vector3 Center, Quaternion Rotation, Vector3 Extents, float Rounding) : ISupportMappable
{
    public Bounds Bounds
    {
        get
        {
            // Only the core is turned, as rounding is the same in all directions. Extents (0, 1,
            // 0) with rounding 0.5 give the size (1, 3, 1) when upright.
            var turned = new Bounds(Vector3.Zero, 2 * Extents).Transformed(Matrix4x4.CreateFromQuaternion(Rotation));
            return new Bounds(Center, turned.Size + new Vector3(2 * Rounding));
        }
    }

    /// The half size of the box that holds it, along its own axes.
    public Vector3 Reach => Extents + new Vector3(Rounding);

    public Vector3 ClosestPoint(Vector3 point)
    {
        var core = NearestOfCore(this, point);
        // A point inside the solid is nearer to the core than the rounding and comes back
        // unchanged.
        return core + Vector3.ClampLength(point - core, Rounding);
    }

    public bool Cast(in Sweep sweep, out float distance, out Vector3 point, out Vector3 normal)
    {
        if (sweep.Radius == 0 && Rounding == 0) return CastAtBox(sweep, out distance, out point, out normal);

        bool isMet = sweep.Approach(this, NearestOfCore, Rounding + sweep.Radius, out distance, out var core);
        normal = sweep.NormalAt(distance, core);
        // With rounding 0.5 and a sweep radius of 0.2 the centre stops 0.7 from the core, and the
        // point lies 0.5 from it.
        point = core + Vector3.ClampLength(sweep.At(distance) - core, Rounding);
        // A ray that starts inside stops at 0 and misses, while a sphere that overlaps at the
        // start counts.
        return isMet && (sweep.Radius > 0 || distance > 0);
    }

    public bool Overlaps(in Solid other)
    {
        if (!Bounds.Intersects(other.Bounds)) return false;
        if (Extents == Vector3.Zero) return Vector3.Distance(other.ClosestPoint(Center), Center) <= Rounding;
        // Both are given relative to this centre: this one sits at zero, and the other, which
        // keeps its own Center, is shifted back.
        return NarrowPhase.Overlap(this with { Center = Vector3.Zero }, other, JQuaternion.Identity, -Center);
    }

    /// The corners of the unrounded box, without doubles: eight, two or one.
    public int Corners(Span<Vector3> into)
    {
        int count = 0;
        for (int i = 0; i < 8; i++)
        {
            var side = new Vector3(i & 1, i >> 1 & 1, i >> 2);
            // On an axis without extent both sides coincide, so only the lower one is kept.
            bool isDouble = side.X > 0 && Extents.X == 0 || side.Y > 0 && Extents.Y == 0 || side.Z > 0 && Extents.Z == 0;
            if (!isDouble) into[count++] = Center + Rotation * (Extents * (2 * side - Vector3.One));
        }
        return count;
    }

    /// <summary>
    /// Turns about the world's origin, so turning about a pivot needs an offset of pivot - turn *
    /// pivot, as in MovingGround.Ahead.
    /// </summary>
    public Solid Moved(Vector3 offset, Quaternion turn) =>
        this with { Center = offset + turn * Center, Rotation = turn * Rotation };

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 towards = direction;
        result = Center + Rotation * Vector3.CopySign(Extents, ToLocal(towards));
        // A zero direction cannot be normalised and would turn the result into NaN.
        if (Rounding > 0 && towards != Vector3.Zero) result += (JVector)(Vector3.Normalize(towards) * Rounding);
    }

    public void GetCenter(out JVector point) => point = Center;

    static Vector3 NearestOfCore(in Solid solid, Vector3 to) =>
        solid.Center + solid.Rotation * Vector3.Clamp(solid.ToLocal(to - solid.Center), -solid.Extents, solid.Extents);

    Vector3 ToLocal(Vector3 direction) => Quaternion.Conjugate(Rotation) * direction;

    bool CastAtBox(in Sweep ray, out float distance, out Vector3 point, out Vector3 normal)
    {
        Vector3 origin = ToLocal(ray.Origin - Center), inverse = Sweep.Invert(ToLocal(ray.Direction));
        Vector3 low = (-Extents - origin) * inverse, high = (Extents - origin) * inverse;
        Vector3 enter = Vector3.Min(low, high), leave = Vector3.Max(low, high);

        // The ray is inside once it has entered all three pairs of faces, so the last one entered
        // is the face it hits.
        int face = enter.X > enter.Y && enter.X > enter.Z ? 0 : enter.Y > enter.Z ? 1 : 2;
        distance = enter[face];
        point = ray.At(distance);
        normal = Rotation * Vector3.Zero.WithElement(face, inverse[face] > 0 ? -1 : 1);
        // From x = -5 along +x at extents of 1 it enters at 4 and leaves at 6, a hit at 4.
        // Starting inside makes the entry negative, a miss.
        return distance > 0 && distance <= ray.Length && distance <= MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
    }
}
