namespace Halvex.Engine;

/// A sprung wheel under the rigid body above it. It is a ray to the ground, and forces where that ray lands.
public sealed class Wheel : Component
{
    static readonly Scratch<Hit> Hits = [];

    public float Radius = 0.4f;

    /// How far the hub can sink below this object.
    public float SuspensionDistance = 0.3f;

    /// In newtons a metre, and newtons for each metre a second.
    public float Spring = 35000;
    public float Damper = 4500;

    /// The most sideways or forward force for each newton of load.
    public float Grip = 1;

    public float MotorTorque;
    public float BrakeTorque;

    /// In degrees to the right.
    public float SteerAngle;

    float sag;

    public Vector3 Hub => Transform.Position - Transform.Up * sag;

    public bool IsGrounded { get; private set; }
    public float Rpm { get; private set; }

    /// Metres a second to the wheel's right.
    public float SidewaysSlip { get; private set; }

    protected internal override void OnPhysicsStep()
    {
        (IsGrounded, sag) = (false, SuspensionDistance);
        if (GetInParent<RigidBody>() is not { IsDynamic: true } body || FindGround(body) is not { } ground) return;
        (IsGrounded, sag) = (true, ground.Distance - Radius);

        var heading = Quaternion.AngleAxis(SteerAngle, Transform.Up) * Transform.Forward;
        var forward = Vector3.ProjectOnPlane(heading, ground.Normal).Normalized;
        var right = Vector3.Cross(ground.Normal, forward);
        var velocity = body.VelocityAt(ground.Point);
        float speed = Vector3.Dot(velocity, forward);
        SidewaysSlip = Vector3.Dot(velocity, right);
        Rpm = speed / (MathF.Tau * Radius) * 60;

        float squeeze = SuspensionDistance + Radius - ground.Distance;
        float load = MathF.Max(Spring * squeeze - Damper * Vector3.Dot(velocity, ground.Normal), 0);

        // Half of what would stop this wheel's share of the mass within the step; more would make it shudder.
        float stopping = load / MathF.Max(Physics.Gravity.Length(), 1) / Time.Delta / 2;
        float braking = Math.Clamp(speed * stopping, -BrakeTorque / Radius, BrakeTorque / Radius);
        var traction = forward * (MotorTorque / Radius - braking) - right * (SidewaysSlip * stopping);
        body.AddForceAt(ground.Normal * load + Vector3.ClampLength(traction, Grip * load), ground.Point);
    }

    Hit? FindGround(RigidBody body)
    {
        Physics.RaycastAll(Transform.Position, -Transform.Up, SuspensionDistance + Radius, Physics.AllLayers, Hits);
        foreach (var hit in Hits)
            if (!hit.Collider.IsTrigger && hit.Body != body) return hit;
        return null;
    }
}
