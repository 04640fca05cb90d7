using Jitter2.Dynamics;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Halvex.Engine;

/// What moving bodies can bump into. The solver learns of a fixed collider only when a body comes near it,
/// so a level of thousands costs it nothing; of the ground it gets just the contacts.
static class Surroundings
{
    const float Margin = 0.05f;

    /// A corner that has sunk deeper than this below the ground is not brought back.
    const float GroundThickness = 0.3f;

    static readonly Dictionary<ConvexCollider, (SolverBody Body, Solid Solid)> Obstacles = [];
    static readonly List<ConvexCollider> Changed = [];
    static readonly List<Collider> Near = [];

    public static void Reset() => Obstacles.Clear();

    /// Brings the obstacles that the solver knows in line with their colliders.
    public static void Renew()
    {
        foreach (var (collider, obstacle) in Obstacles)
            if (!IsObstacle(collider) || collider.Solid != obstacle.Solid) Changed.Add(collider);

        foreach (var collider in Changed)
        {
            var (body, old) = Obstacles[collider];
            if (IsObstacle(collider) && Vector3.Distance(collider.Solid.Reach, old.Reach) < 0.001f)
            {
                Place(collider, body);
                continue;
            }
            Obstacles.Remove(collider);
            Simulation.Discard(body);
        }
        Changed.Clear();
    }

    public static void Explore(SolverBody body, SolidShape shape, float seconds)
    {
        var solid = shape.Solid.Moved(body.Position, body.Orientation);
        float size = solid.Reach.Length();
        float stride = (body.Velocity.Length() + body.AngularVelocity.Length() * size) * seconds + Margin;
        ColliderIndex.Gather(Sweep.Resting(solid.Center, size + stride), Physics.AllLayers, Near);

        foreach (var collider in Near)
        {
            if (collider is MeshCollider { IsTrigger: false } ground) Rest(body, shape, solid, ground, stride);
            else if (collider is ConvexCollider convex && IsObstacle(convex) && !Obstacles.ContainsKey(convex)) Introduce(convex);
        }
    }

    static bool IsObstacle(Collider collider) =>
        collider is { IsRunning: true, IsTrigger: false, Body: null or { IsDynamic: false, DetectsCollisions: true } };

    static void Introduce(ConvexCollider collider)
    {
        var body = Simulation.Solver.CreateRigidBody();
        body.MotionType = MotionType.Static;
        Place(collider, body);
        Simulation.AddShape(body, collider, collider.Solid with { Center = Vector3.Zero, Rotation = Quaternion.Identity });
    }

    static void Place(ConvexCollider collider, SolverBody body)
    {
        var solid = collider.Solid;
        (body.Position, body.Orientation) = (solid.Center, solid.Rotation);
        Obstacles[collider] = (body, solid);
    }

    /// Each corner is held off the nearest face, so nothing catches on the seams between faces.
    static void Rest(SolverBody body, SolidShape shape, in Solid solid, MeshCollider ground, float stride)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        foreach (var corner in corners[..solid.Corners(corners)])
        {
            if (!ground.FindNearest(corner, solid.Rounding + MathF.Max(stride, GroundThickness), out var nearest, out var face))
                continue;
            float distance = Vector3.Distance(corner, nearest);
            float height = Vector3.Dot(corner - nearest, face.Normal);
            bool isBesideEdge = height < 0 && distance > -2 * height + Margin;
            if (isBesideEdge || height < -GroundThickness || (height > 0 && distance - solid.Rounding > stride)) continue;

            var normal = height > Margin ? (corner - nearest) / distance : face.Normal;
            Simulation.AddContact(ground, body, shape, nearest, corner - normal * solid.Rounding, normal);
        }
    }
}
