using Jitter2.Dynamics;
using Jitter2.LinearMath;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Halvex.Engine;

/// Lets an object fall and be pushed, with the solid colliders on it and below it. A kinematic one is moved by code only.
public sealed class RigidBody : Component
{
    const float Friction = 0.7f;
    const float SmallestReach = 0.05f;
    const float RestingSpeed = 0.15f;

    /// A pose that differs by more than this from the one last shown was set by the game.
    const float Noticeable = 0.001f;

    static readonly Scratch<Collider> Found = [];

    SolverBody? solved;
    bool isReshaped, hasStepped;
    Vector3 velocity, angularVelocity;
    Vector3? chosenCenter;

    /// From the object's origin to the centre of mass, along the object's axes, in metres.
    Vector3 center;
    (Vector3 Position, Quaternion Rotation) previous, shown;

    /// The moving ground that it hangs under. The pose last shown is kept in its space, so that its moves pass unnoticed.
    Transform? carrier;

    public float Mass { get; set { field = MathF.Max(value, 0.001f); Reshape(); } } = 1;
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.05f;

    /// In radians a second.
    public float MaxAngularVelocity { get; set; } = 7;

    public bool IsKinematic { get; set { field = value; Enrol(); } }
    public bool UsesGravity { get; set { field = value; Reshape(); } } = true;
    public bool DetectsCollisions { get; set { field = value; Reshape(); } } = true;
    public Constraints Constraints { get; set { field = value; Reshape(); } }

    /// In the object's space; the middle of its colliders until it is set.
    public Vector3 CenterOfMass
    {
        get => chosenCenter ?? center / Transform.Scale;
        set
        {
            chosenCenter = value;
            Reshape();
        }
    }

    /// Until its first step, it counts from the moving ground that the body stands on.
    public Vector3 Velocity
    {
        get => solved?.Velocity ?? velocity;
        set
        {
            if (solved != null) solved.Velocity = value;
            else if (!IsKinematic) velocity = value;
        }
    }

    /// In radians a second.
    public Vector3 AngularVelocity
    {
        get => solved?.AngularVelocity ?? angularVelocity;
        set
        {
            if (solved != null) solved.AngularVelocity = value;
            else if (!IsKinematic) angularVelocity = value;
        }
    }

    public bool IsSleeping => solved is { IsActive: false };

    internal bool IsDynamic => IsRunning && !IsKinematic;
    internal Vector3 VelocityBeforeStep { get; private set; }

    /// The body that a joint holds this one to; the two pass through each other.
    internal RigidBody? JoinedTo { get; set; }

    bool IsStillRiding => !hasStepped && carrier is not null;

    (Vector3 Position, Quaternion Rotation) OwnPose => carrier is null
        ? (Transform.Position, Transform.Rotation)
        : (carrier.InverseTransformPoint(Transform.Position), Quaternion.Conjugate(carrier.Rotation) * Transform.Rotation);

    /// Made when it is first needed, so that its creator can still set mass and colliders for free.
    internal SolverBody Solved
    {
        get
        {
            if (solved == null || isReshaped) Build();
            return solved!;
        }
    }

    public Vector3 VelocityAt(Vector3 point) =>
        solved == null ? velocity : Velocity + Vector3.Cross(AngularVelocity, point - (Vector3)solved.Position);

    public void AddImpulse(Vector3 impulse) => AddForce(impulse, ForceMode.Impulse);

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (IsDynamic) Solved.ApplyImpulse(ImpulseOf(force, mode));
    }

    public void AddForceAt(Vector3 force, Vector3 point, ForceMode mode = ForceMode.Force)
    {
        if (IsDynamic) Solved.ApplyImpulse(ImpulseOf(force, mode), (JVector)point);
    }

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        if (!IsDynamic) return;
        JVector change = torque * (mode is ForceMode.Force or ForceMode.Acceleration ? Time.PhysicsStep : 1);
        if (mode is ForceMode.Force or ForceMode.Impulse) change = JVector.Transform(change, Solved.Data.InverseInertiaWorld);
        Solved.AngularVelocity += change;
    }

    /// About the object's own axes.
    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force) =>
        AddTorque(Transform.Rotation * torque, mode);

    protected internal override void OnCreated() => Rehearsal.Begin();

    protected internal override void OnEnabled() => Enrol();

    protected internal override void OnDisabled() => Enrol();

    internal void Reshape() => isReshaped = true;

    internal void CollectColliders(List<Collider> into) => CollectColliders(Transform, into);

    internal void BeginStep(float seconds, float lead)
    {
        var body = Solved;
        if (!hasStepped) Board(body, lead);
        previous = (body.Position, body.Orientation);
        VelocityBeforeStep = body.Velocity;
        if (!body.IsActive) return;
        // Until its surroundings turn out to need it.
        body.EnableCcd = false;
        body.Damping = (1 - 1 / (1 + Drag * seconds), 1 - 1 / (1 + AngularDrag * seconds));
        body.Data.AngularVelocity = Vector3.ClampLength(body.AngularVelocity, MaxAngularVelocity);
    }

    /// Takes over a pose that the game has given to the object.
    internal void ReadPose()
    {
        if (solved == null) return;
        if (carrier is not null && !Transform.IsChildOf(carrier)) NotePose();
        var (position, rotation) = OwnPose;
        bool isMoved = Vector3.Distance(position, shown.Position) > Noticeable
            || (rotation - shown.Rotation).Length() > Noticeable;
        if (isMoved || IsStillRiding) Place();
    }

    /// Shows the body that share of the way through its last step, which keeps slow motion smooth.
    internal void WritePose(float share)
    {
        if (solved == null || IsStillRiding) return;
        var rotation = Quaternion.Mix(previous.Rotation, solved.Orientation, share);
        Transform.SetPose(Vector3.Mix(previous.Position, solved.Position, share) - rotation * center, rotation);
        NotePose();
    }

    void NotePose()
    {
        carrier = MovingGround.Of(this)?.Transform;
        shown = OwnPose;
    }

    /// Catches up with the ground that it came loose on, which the solver sees a little ahead of its picture.
    void Board(SolverBody body, float lead)
    {
        hasStepped = true;
        var trunk = this;
        while (trunk.JoinedTo.Live is { } holder && holder != this) trunk = holder;
        if (MovingGround.Under(trunk) is not { IsMoving: true } ground) return;
        var carried = ground.VelocityAt(body.Position);
        body.Velocity += (JVector)carried;
        body.Position += (JVector)(carried * lead);
    }

    Vector3 ImpulseOf(Vector3 force, ForceMode mode) => force * mode switch
    {
        ForceMode.Force => Time.PhysicsStep,
        ForceMode.Acceleration => Time.PhysicsStep * Mass,
        ForceMode.VelocityChange => Mass,
        _ => 1,
    };

    void Enrol()
    {
        if (IsDynamic)
        {
            Simulation.Add(this);
            return;
        }
        Simulation.Remove(this, solved);
        solved = null;
        hasStepped = false;
        velocity = angularVelocity = Vector3.Zero;
    }

    void Build()
    {
        bool isNew = solved == null;
        solved ??= Simulation.CreateBody(this);
        isReshaped = false;
        solved.Friction = Friction;
        solved.DeactivationThreshold = (4 * RestingSpeed, RestingSpeed);
        solved.AffectedByGravity = UsesGravity;
        solved.AllowedMotion = MotionAxes.All & ~(MotionAxes)Constraints;

        var oldCenter = center;
        AttachShapes();
        if (isNew || Vector3.Distance(oldCenter, center) > Noticeable) Place();
        if (isNew) (solved.Velocity, solved.AngularVelocity) = (velocity, angularVelocity);
        solved.SetActivationState(true);
    }

    void AttachShapes()
    {
        Found.Clear();
        CollectColliders(Found);
        var toLocal = Quaternion.Conjugate(Transform.Rotation);
        var solids = Found.OfType<ConvexCollider>().Where(collider => !collider.IsTrigger)
            .Select(collider => (collider, solid: collider.Solid.Moved(toLocal * -Transform.Position, toLocal))).ToList();

        var bounds = solids.Count == 0
            ? new Bounds(Vector3.Zero, Vector3.One)
            : solids.Select(part => part.solid.Bounds).Aggregate((all, next) => all.Including(next));
        center = chosenCenter * Transform.Scale ?? bounds.Center;

        Simulation.ClearShapes(solved!);
        if (DetectsCollisions)
            foreach (var (collider, solid) in solids)
                Simulation.AddShape(solved!, collider, solid.Moved(-center, Quaternion.Identity));

        // The inertia of the box round all its colliders is close enough for crates and limbs.
        var reach = Vector3.Max(bounds.Extents, new Vector3(SmallestReach));
        var inertia = (new Vector3(reach.LengthSquared()) - reach * reach) * (Mass / 3);
        solved!.SetMassInertia(JSymmetricMatrix.CreateScale(inertia), Mass);
    }

    void Place()
    {
        NotePose();
        previous = (Transform.Position + Transform.Rotation * center, Transform.Rotation);
        (solved!.Position, solved.Orientation) = (previous.Position, previous.Rotation);
    }

    static void CollectColliders(Transform holder, List<Collider> into)
    {
        foreach (var component in holder.Object.OwnComponents)
            if (component is Collider { IsRunning: true } collider) into.Add(collider);
        foreach (var child in holder.OwnChildren)
            if (child.Get<RigidBody>() is null) CollectColliders(child, into);
    }
}
