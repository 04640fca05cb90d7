using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Halvex.Engine;

/// Hangs its object's body on another one at the object's origin, like a limb: it swings within a cone and twists a little.
public sealed class CharacterJoint : Component
{
    readonly List<Constraint> constraints = [];
    RigidBody? holder;

    /// Without one, or while that one is kinematic, the limb hangs on the world.
    public RigidBody? ConnectedBody { get; set; }

    /// Along the limb, in its own space.
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// The middle of the cone in the connected body's space; zero takes the limb as it points when the joint is made.
    public Vector3 RestAxis { get; set; }

    /// In degrees.
    public float SwingLimit { get; set; } = 40;

    public float TwistLimit { get; set; } = 25;

    /// Unless zero, the only axis about which the limb turns, in its own space: a knee.
    public Vector3 HingeAxis { get; set; }

    protected internal override void OnEnabled() => Simulation.Joints.Add(this);

    protected internal override void OnDisabled()
    {
        Simulation.Joints.Remove(this);
        Release();
    }

    /// Makes the constraints once there is a body to hold, and again after either body was replaced or let loose.
    internal void BeginStep()
    {
        var wanted = ConnectedBody.Live is { IsDynamic: true } connected ? connected : null;
        bool isMade = constraints is [{ IsValid: true }, ..] && ReferenceEquals(holder, wanted);
        if (isMade || Body is not { IsDynamic: true } limb) return;
        Release();
        holder = wanted;
        limb.JoinedTo = ConnectedBody;

        JVector along = Transform.TransformDirection(Axis).Normalized;
        JVector rest = RestAxis == Vector3.Zero || ConnectedBody == null
            ? along
            : ConnectedBody.Transform.TransformDirection(RestAxis).Normalized;

        // A limb that starts outside its cone stays free to be there instead of snapping back.
        float swing = MathF.Min(MathF.Max(SwingLimit, Vector3.Angle(rest, along)), 179);
        Create<BallSocket>(limb).Initialize(Transform.Position);
        Create<ConeLimit>(limb).Initialize(rest, along, AngularLimit.FromDegree(0, swing));
        if (HingeAxis == Vector3.Zero)
            Create<TwistAngle>(limb).Initialize(along, along, AngularLimit.FromDegree(-TwistLimit, TwistLimit));
        else Create<HingeAngle>(limb).Initialize(Transform.TransformDirection(HingeAxis).Normalized, AngularLimit.Full);
    }

    T Create<T>(RigidBody limb) where T : Constraint, new()
    {
        var constraint = Simulation.Solver.CreateConstraint<T>(holder?.Solved ?? Simulation.Solver.NullBody, limb.Solved);
        constraints.Add(constraint);
        return constraint;
    }

    void Release()
    {
        foreach (var constraint in constraints)
            if (constraint.IsValid) Simulation.Solver.Remove(constraint);
        constraints.Clear();
        if (Body != null) Body.JoinedTo = null;
    }
}
