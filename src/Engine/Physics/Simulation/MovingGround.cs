namespace Halvex.Engine;

/// For the root of a train, a lift, a boat or a ram that code or a clip moves from frame to frame. The boxes, spheres and
/// capsules below it carry, push and wake loose bodies, and a body that comes loose on it starts with its speed.
public sealed class MovingGround : Component
{
    /// A longer way in one frame is a jump, which takes nothing along.
    const float FastestSpeed = 120;

    /// How far above it a body still counts as having ridden on it.
    const float Headroom = 3;

    static readonly List<MovingGround> Running = [];
    static readonly Scratch<Hit> Below = [];

    (Vector3 Position, Quaternion Rotation) pose;

    public Vector3 Velocity { get; private set; }

    /// In radians a second.
    public Vector3 AngularVelocity { get; private set; }

    public bool IsMoving => Velocity != Vector3.Zero || AngularVelocity != Vector3.Zero;

    internal static bool IsAnyMoving { get; private set; }

    /// In metres a second.
    internal static float TopSpeed { get; private set; }

    /// The ground that the thing is part of.
    public static MovingGround? Of(Entity thing) => Running.Count == 0 ? null : thing.GetInParent<MovingGround>();

    /// The ground that the thing is part of or stands on.
    public static MovingGround? Under(Entity thing)
    {
        if (Running.Count == 0) return null;
        if (Of(thing) is { } own) return own;
        Physics.RaycastAll(thing.Transform.Position + Vector3.Up * 0.1f, Vector3.Down, Headroom, Layers.Shootable, Below);
        foreach (var hit in Below)
            if (Surroundings.IsObstacle(hit.Collider) && hit.Body != thing) return Of(hit.Collider);
        return null;
    }

    /// For a loose thing that is about to lose its physics: it would be left hanging in the air when its ground drives on.
    public static void KeepAboard(Entity thing)
    {
        if (Of(thing) is null && Under(thing) is { } ground) thing.Transform.Parent = ground.Transform;
    }

    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - pose.Position);

    /// After everything has moved in a frame.
    internal static void MeasureAll()
    {
        (IsAnyMoving, TopSpeed) = (false, 0);
        foreach (var ground in Running)
        {
            if (Time.Delta > 0) ground.Measure(Time.Delta);
            IsAnyMoving |= ground.IsMoving;
            TopSpeed = MathF.Max(TopSpeed, ground.Velocity.Length());
        }
    }

    /// Where a part of it will be if it goes on as it does.
    internal Solid Ahead(in Solid part, float seconds)
    {
        var turn = Quaternion.AngleAxis(AngularVelocity.Length() * seconds * Maths.Rad2Deg, AngularVelocity);
        return part.Moved(pose.Position + Velocity * seconds - turn * pose.Position, turn);
    }

    protected internal override void OnEnabled()
    {
        Running.Add(this);
        pose = (Transform.Position, Transform.Rotation);
    }

    protected internal override void OnStarted()
    {
        if (GetInChildren<MeshCollider>() is { } mesh) Log.Warning($"{mesh.Name} is a mesh, and carries nothing on {Name}");
    }

    protected internal override void OnDisabled()
    {
        Running.Remove(this);
        Velocity = AngularVelocity = Vector3.Zero;
    }

    void Measure(float seconds)
    {
        var before = pose;
        pose = (Transform.Position, Transform.Rotation);
        if (Vector3.Distance(before.Position, pose.Position) > FastestSpeed * seconds) return;

        Velocity = (pose.Position - before.Position) / seconds;
        var turn = pose.Rotation == before.Rotation ? Quaternion.Identity : pose.Rotation * Quaternion.Conjugate(before.Rotation);
        AngularVelocity = new Vector3(turn.X, turn.Y, turn.Z) * (MathF.CopySign(2, turn.W) / seconds);
    }
}
