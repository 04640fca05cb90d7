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

    /// Sweeping a body along its way keeps it from passing through thin obstacles, but is too dear for every limb and splinter.
    const float LongestUnsweptStride = 0.2f;

    const float Noticeable = 0.001f;

    /// In metres, and in shares of the lag a second.
    const float LongestLag = 0.03f, CatchUpRate = 10;

    static readonly Dictionary<ConvexCollider, (SolverBody Body, Solid Solid)> Obstacles = [];
    static readonly Scratch<ConvexCollider> Changed = [];
    static readonly Scratch<Collider> Near = [];

    /// Seconds from the colliders' poses to the step that is being taken.
    static float lead;

    public static void Reset() => Obstacles.Clear();

    /// Once nothing moves, so that a train's obstacles need not be kept up to date for nobody.
    public static void Forget()
    {
        foreach (var (body, _) in Obstacles.Values) Simulation.Discard(body);
        Obstacles.Clear();
    }

    /// Brings the obstacles that the solver knows in line with their colliders.
    public static void Renew(float stepLead)
    {
        lead = stepLead;
        foreach (var (collider, (body, solid)) in Obstacles)
            if (!IsObstacle(collider) || collider.Solid != solid || body.MotionType != MotionType.Static) Changed.Add(collider);

        foreach (var collider in Changed)
        {
            var (body, old) = Obstacles[collider];
            if (IsObstacle(collider) && Vector3.Distance(collider.Solid.Reach, old.Reach) < Noticeable)
            {
                Simulation.WakeNeighbours(body);
                Place(collider, body);
                continue;
            }
            Obstacles.Remove(collider);
            Simulation.Discard(body);
        }
        Changed.Clear();
    }

    /// A sleeping body only looks out for ground that comes its way.
    public static void Explore(SolverBody body, SolidShape shape, float seconds)
    {
        var solid = shape.Solid.Moved(body.Position, body.Orientation);
        float size = solid.Reach.Length();
        float stride = (body.Velocity.Length() + body.AngularVelocity.Length() * size) * seconds + Margin;
        float groundStride = MovingGround.TopSpeed * (MathF.Abs(lead) + seconds);
        ColliderIndex.Gather(Sweep.Resting(solid.Center, size + stride + groundStride), shape.Meets, Near);

        foreach (var collider in Near)
        {
            if (!IsObstacle(collider)) continue;
            if (!body.IsActive)
            {
                if (MovingGround.Of(collider) is { IsMoving: true }) body.SetActivationState(true);
            }
            else if (collider is MeshCollider ground) Rest(body, shape, solid, ground, stride);
            else if (collider is ConvexCollider convex)
            {
                body.EnableCcd = body.EnableCcd || CanPassThrough(convex, body, seconds);
                if (!Obstacles.ContainsKey(convex)) Introduce(convex);
            }
        }
    }

    public static bool IsObstacle(Collider collider) =>
        collider is { IsRunning: true, IsTrigger: false, Body: null or { IsDynamic: false, DetectsCollisions: true } };

    /// A body that gets no deeper than the middle in one step is pushed out again on the side where it came in.
    static bool CanPassThrough(ConvexCollider collider, SolverBody body, float seconds)
    {
        var reach = collider.Solid.Reach;
        float toMiddle = MathF.Min(reach.X, MathF.Min(reach.Y, reach.Z));
        var carried = MovingGround.Of(collider)?.VelocityAt(body.Position) ?? Vector3.Zero;
        return Vector3.Distance(body.Velocity, carried) * seconds > MathF.Max(toMiddle, LongestUnsweptStride);
    }

    static void Introduce(ConvexCollider collider)
    {
        var body = Simulation.Solver.CreateRigidBody();
        Place(collider, body);
        Simulation.AddShape(body, collider, collider.Solid with { Center = Vector3.Zero, Rotation = Quaternion.Identity });
    }

    static void Place(ConvexCollider collider, SolverBody body)
    {
        var solid = collider.Solid;
        Obstacles[collider] = (body, solid);
        if (MovingGround.Of(collider) is not { IsMoving: true } ground)
        {
            body.MotionType = MotionType.Static;
            (body.Position, body.Orientation) = (solid.Center, solid.Rotation);
            return;
        }

        // A small lag is made up by speed, or the load would stay behind by that much with every step.
        var goal = ground.Ahead(solid, lead);
        if (Vector3.Distance(body.Position, goal.Center) > LongestLag) body.Position = goal.Center;
        if ((goal.Rotation - (Quaternion)body.Orientation).Length() > Noticeable) body.Orientation = goal.Rotation;
        body.MotionType = MotionType.Kinematic;
        body.Velocity = ground.VelocityAt(solid.Center) + (goal.Center - (Vector3)body.Position) * CatchUpRate;
        body.AngularVelocity = ground.AngularVelocity;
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
