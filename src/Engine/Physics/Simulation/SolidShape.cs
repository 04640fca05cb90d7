using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Halvex.Engine;

/// A convex collider as the solver sees it, in the space of its body.
sealed class SolidShape : RigidBodyShape
{
    public SolidShape(Solid solid)
    {
        Solid = solid;
        UpdateWorldBoundingBox();
    }

    public Solid Solid { get; }

    /// None in a rehearsal.
    public Collider? Owner { get; init; }

    public LayerMask Meets => Owner is null ? LayerMask.All : Layers.MetBy(Owner.Object.Layer);

    public override void SupportMap(in JVector direction, out JVector result) => Solid.SupportMap(direction, out result);

    public override void GetCenter(out JVector point) => Solid.GetCenter(out point);
}
