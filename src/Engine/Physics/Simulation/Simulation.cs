/*
 * Keeps the dynamic bodies in a list and runs the solver world that they move in. A step brings
 * obstacles, gravity and poses up to date, lets each body gather the ground and obstacles near it,
 * and only then runs the solver. Collisions wait in a queue until the solver is done, and Show
 * writes the poses back to the objects. ShapeOwners leads from the shape ids of a contact to the
 * colliders, so bodies get and lose their shapes through the methods here.
 */
using Jitter2.Collision;
using Jitter2.Dynamics;
using SolverBody = Jitter2.Dynamics.RigidBody;
using SolverWorld = Jitter2.World;

namespace Halvex.Engine;

/// Steps the bodies that are not kinematic. While there are none it does nothing at all.
static class Simulation
{
    sealed class PairFilter : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
        {
            var (first, second) = ((SolidShape)proxyA, (SolidShape)proxyB);
            if (second.Owner is { } other && !first.Meets.Contains(other.Object.Layer)) return false;
            // Obstacles carry no tag and so pass here. Either of two joined bodies may be the one
            // that names the other, hence both checks.
            return first.RigidBody?.Tag is not RigidBody a || second.RigidBody?.Tag is not RigidBody b
                || (a.JoinedTo != b && b.JoinedTo != a);
        }
    }

    public static readonly List<CharacterJoint> Joints = [];

    /// Parents before their children, which is the order in which their poses have to be written.
    static readonly List<RigidBody> Bodies = [];
    static readonly Dictionary<ulong, Collider> ShapeOwners = [];
    static readonly Queue<(Collider Own, Contact Contact)> Collisions = [];
    static readonly List<Component> Listeners = [];
    static SolverWorld? solver;

    public static SolverWorld Solver => solver ??= CreateSolver();

    /// <summary>
    /// Touches no state of this class, because Rehearsal calls it on another thread for a world of
    /// its own.
    /// </summary>
    public static SolverWorld CreateSolver() => new()
    {
        BroadPhaseFilter = new PairFilter(),
        // Otherwise the order of a ragdoll's joints varies with whatever else the program has done, and a seed with it.
        SolveMode = Jitter2.SolveMode.Deterministic,
        SubstepCount = 2,
        SolverIterations = (6, 2),
        Gravity = Physics.Gravity,
    };

    public static void Reset()
    {
        Surroundings.Reset();
        ShapeOwners.Clear();
        Collisions.Clear();
        solver?.Dispose();
        solver = null;
    }

    public static void Add(RigidBody body)
    {
        if (Bodies.Contains(body)) return;
        // Going in just before its first descendant keeps a body behind its own ancestors too, as
        // they already stand before that descendant.
        int firstChild = Bodies.FindIndex(other => other.Transform.IsChildOf(body.Transform));
        Bodies.Insert(firstChild < 0 ? Bodies.Count : firstChild, body);
    }

    public static void Remove(RigidBody body, SolverBody? solved)
    {
        Bodies.Remove(body);
        if (solved != null) Discard(solved);
    }

    public static SolverBody CreateBody(RigidBody owner)
    {
        var body = Solver.CreateRigidBody();
        body.Tag = owner;
        body.BeginCollide += arbiter => NoteCollision(owner, body, arbiter);
        return body;
    }

    public static void Discard(SolverBody body)
    {
        // Neighbours are found through the contacts, so they are woken while the body still has
        // them. A crate asleep on it would otherwise hang in the air.
        WakeNeighbours(body);
        ClearShapes(body);
        Solver.Remove(body);
    }

    public static void WakeNeighbours(SolverBody body)
    {
        foreach (var arbiter in body.Contacts)
            if ((arbiter.Body1 == body ? arbiter.Body2 : arbiter.Body1) is { Tag: RigidBody } other)
                other.SetActivationState(true);
    }

    public static void AddShape(SolverBody body, ConvexCollider collider, Solid solid)
    {
        var shape = new SolidShape(solid) { Owner = collider };
        body.AddShape(shape, MassInertiaUpdateMode.Preserve);
        ShapeOwners[shape.ShapeId] = collider;
    }

    public static void ClearShapes(SolverBody body)
    {
        foreach (var shape in body.Shapes) ShapeOwners.Remove(shape.ShapeId);
        body.ClearShapes(MassInertiaUpdateMode.Preserve);
    }

    public static void AddContact(
        MeshCollider ground, SolverBody body, SolidShape shape, Vector3 onGround, Vector3 onBody, Vector3 normal)
    {
        ShapeOwners[ground.ShapeId] = ground;
        Solver.RegisterContact(ground.ShapeId, shape.ShapeId, Solver.NullBody, body, onGround, onBody, normal);
    }

    /// A remembered ground would keep its whole scene in memory.
    public static void Forget(MeshCollider ground) => ShapeOwners.Remove(ground.ShapeId);

    public static void Step(float seconds, float lead)
    {
        if (Bodies.Count == 0)
        {
            Surroundings.Forget();
            return;
        }

        Surroundings.Renew(lead);
        ApplyGravity();
        foreach (var body in Bodies) body.ReadPose();
        foreach (var joint in Joints) joint.BeginStep();
        // This switches off the sweeping of active bodies, which Explore switches on again where
        // it is needed, so it has to come before the loop below.
        foreach (var body in Bodies) body.BeginStep(seconds, lead);
        foreach (var body in Bodies)
        {
            var solved = body.Solved;
            if (!solved.IsActive && !MovingGround.IsAnyMoving) continue;
            foreach (var shape in solved.Shapes) Surroundings.Explore(solved, (SolidShape)shape, seconds);
        }

        // Listeners are told only after the solver returns, as they may add or remove bodies,
        // which must not happen in mid-step.
        Solver.Step(seconds, multiThread: false);
        while (Collisions.TryDequeue(out var collision)) Report(collision.Own, collision.Contact);
    }

    /// Puts the objects where their bodies were that share of the way through the last step.
    public static void Show(float share)
    {
        // All poses are read before any is written: writing a parent moves its children, and
        // ReadPose would take that for a move by the game.
        foreach (var body in Bodies) body.ReadPose();
        foreach (var body in Bodies) body.WritePose(share);
    }

    static void ApplyGravity()
    {
        if ((Vector3)Solver.Gravity == Physics.Gravity) return;
        Solver.Gravity = Physics.Gravity;
        foreach (var body in Bodies) body.Solved.SetActivationState(true);
    }

    static void NoteCollision(RigidBody owner, SolverBody body, Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (!ShapeOwners.TryGetValue(data.Key.Key1, out var first) || !ShapeOwners.TryGetValue(data.Key.Key2, out var second))
            return;

        var (own, other) = first.Body == owner ? (first, second) : (second, first);
        bool isFirst = arbiter.Body1 == body;
        Vector3 point = isFirst
            ? arbiter.Body2.Position + data.Contact0.RelativePosition2
            : arbiter.Body1.Position + data.Contact0.RelativePosition1;
        // Ground contacts are registered with the ground first and a normal toward the body, so
        // turning the sign for a first body makes it point at the owner either way.
        Vector3 normal = isFirst ? -data.Contact0.Normal : data.Contact0.Normal;
        var otherBody = (isFirst ? arbiter.Body2 : arbiter.Body1).Tag as RigidBody;
        // With the speeds from before the step, a body that falls at (0, -5, 0) onto a fixed
        // collider gets (0, 5, 0).
        var closing = (otherBody?.VelocityBeforeStep ?? Vector3.Zero) - owner.VelocityBeforeStep;

        Collisions.Enqueue((own, new Contact(other, point, normal, closing)));
        // Only dynamic bodies have a collision handler, so the side of an obstacle or the ground
        // is queued here, while a second dynamic body queues its own.
        if (otherBody is null) Collisions.Enqueue((other, new Contact(own, point, -normal, -closing)));
    }

    static void Report(Collider own, Contact contact)
    {
        if (own == null || contact.Collider == null) return;
        var bodyObject = own.Body?.Object;
        Report(own.Object, contact);
        // A hit on a child's collider is told to the child and to the body's object, but only once
        // where the two are the same.
        if (bodyObject != null && bodyObject != own.Object) Report(bodyObject, contact);
    }

    static void Report(SceneObject receiver, Contact contact)
    {
        // A component may remove itself or others when it is told.
        Listeners.AddRange(receiver.OwnComponents);
        foreach (var listener in Listeners)
            if (listener.FeelsTouch) listener.Tell(static (component, contact) => component.OnCollision(contact), contact);
        Listeners.Clear();
    }
}
