/*
 * Answers casts, touches and closest points through one Solid, built from the pose and from what
 * the subclass measures. It is kept until the collider is marked stale, so setters that affect the
 * shape must call Reshape.
 */
namespace Halvex.Engine;

/// A box, a sphere or a capsule.
public abstract class ConvexCollider : Collider
{
    Solid solid;

    public Vector3 Center { get; set { field = value; Reshape(); } }

    public override Bounds Bounds => Solid.Bounds;

    /// As it stands in the world.
    internal Solid Solid
    {
        get
        {
            if (!TakeChange()) return solid;
            // A mirrored scale is negative, and the extents must not be.
            var (extents, rounding) = Measure(Vector3.Abs(Transform.Scale));
            return solid = new Solid(Transform.TransformPoint(Center), Transform.Rotation, extents, rounding);
        }
    }

    public override Vector3 ClosestPoint(Vector3 point) => Solid.ClosestPoint(point);

    internal override bool Cast(in Sweep sweep, out Hit hit)
    {
        bool isMet = Solid.Cast(sweep, out float distance, out var point, out var normal);
        hit = new Hit(this, point, normal, distance);
        return isMet;
    }

    /// <summary>
    /// A centre inside has distance 0 and so touches at radius 0 too.
    /// </summary>
    internal override bool Touches(Vector3 center, float radius) =>
        Vector3.Distance(ClosestPoint(center), center) <= radius + 1e-5f;

    private protected abstract (Vector3 Extents, float Rounding) Measure(Vector3 scale);
}
