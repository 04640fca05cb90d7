namespace Halvex.Art;

/// The rig of a figure: gives it its bones, and poses them from what its animator plays. On top of the clips come
/// the person's own bearing, feet that stay on the ground, breath, recoil and aim.
public class Person : Component, IRig
{
    const float AimAhead = 30;
    const float ShoulderHeight = 1.35f;
    const float AimWeightPerSecond = 14;
    const float GroundSpeedLag = 0.08f;
    const float TeleportSpeed = 15;

    // A runner leans into a bend: degrees for each m/s² that pulls him sideways.
    const float LeanPerPull = 2.2f;
    const float MostLean = 13;
    const float LeanLag = 0.15f;

    static readonly Vector2 HatSpeed = new(1.3f, 3.8f);

    /// 1 is 1.80 m.
    public float Size = 1;

    /// Degrees by which he stoops; below 0 he struts.
    public float Stoop;

    /// Degrees by which elbows and knees stand out.
    public float Swagger;

    readonly PoseSolver solver = new();
    readonly Transform[] bones = new Transform[Skeleton.Count];

    int[] slots = [];
    Animator? animator;
    AimIK? aim;
    HandGoal? handGoal;
    WeaponModel? weapon;
    Recoil recoil;
    FootLock leftFoot;
    FootLock rightFoot;
    Vector3 lastPlace;
    Vector3 lastHeading;
    float groundSpeed;
    float lean;
    float aimWeight;
    float age;

    public Transform this[Bone bone] => bones[(int)bone] ??= Transform.FindDeep(bone.ToString())!;

    /// One shot's kick, as strong as the weapon in his hands makes it.
    public void Recoil() => recoil.Kick(weapon.Live?.Kick ?? 1, Random.Range(-1f, 1f));

    /// Sends his hat flying, if he has one that can.
    public void LoseHat(Vector3 direction) =>
        GetInChildren<LooseHat>()?.KnockOff(direction.Flat.Normalized * HatSpeed.X + Vector3.Up * HatSpeed.Y, Transform.Position.Y);

    void IRig.Bind(string[] channels, Span<float> rest)
    {
        slots = [.. PoseChannels.Names.Select(name => Array.IndexOf(channels, name))];
        animator = Get<Animator>();
        aim = Get<AimIK>();
        handGoal = Get<HandGoal>();
        lastPlace = Transform.LocalPosition;
        age = Random.Range(0f, 10f);
    }

    void IRig.Apply(ReadOnlySpan<float> values, float delta)
    {
        var pose = Pose.Rest;
        var numbers = Pose.Values(ref pose);
        for (int i = 0; i < slots.Length; i++)
        {
            if (slots[i] >= 0) numbers[i] = values[slots[i]];
        }

        age += delta;
        MeasureGroundSpeed(delta);
        Carry(ref pose);
        LeanIntoTurn(ref pose, delta);
        Breathe(ref pose);
        LockFeet(ref pose, delta);
        recoil.Advance(delta);
        recoil.Shake(ref pose);

        var hold = FindHold();
        solver.Solve(pose, hold, AimPoint(delta), recoil);
        PlaceBones();
        weapon.Live?.Handle(pose, solver.LeftGripOnWeapon - hold.Magazine.Position);
    }

    void IRig.OnMark(string name) => Footsteps.OnMark(name, Transform.Position, groundSpeed);

    protected override void OnLoaded()
    {
        foreach (var bone in Enum.GetValues<Bone>())
        {
            var parent = bone == Bone.Hips ? Transform : this[Skeleton.Parent(bone)];
            var made = bones[(int)bone] = new SceneObject(bone.ToString(), parent).Transform;
            made.SetPose(Transform.TransformPoint(Skeleton.Joint(bone) * Size), Transform.Rotation * Skeleton.RestTurn(bone));
            if (bone == Bone.Hips) made.LocalScale = new Vector3(Size);
            HitColliders.Add(bone, made.Object);
        }
        new SceneObject("LeftGrip", this[Bone.LeftHand]).Transform.LocalPosition = Skeleton.WristToGrip(Skeleton.Left);
    }

    /// The game moves people along paths by its own rules; their legs follow what really happened.
    void MeasureGroundSpeed(float delta)
    {
        if (delta <= 0) return;

        float speed = (Transform.LocalPosition - lastPlace).Flat.Length() / (delta * Size);
        lastPlace = Transform.LocalPosition;
        if (speed < TeleportSpeed) groundSpeed = float.Lerp(speed, groundSpeed, MathF.Exp(-delta / GroundSpeedLag));
        animator!.SetFloat("GroundSpeed", groundSpeed);
    }

    void Carry(ref Pose pose)
    {
        float ease = 1 - pose.Shouldered;
        pose.Chest.X += Stoop * ease;
        pose.Pelvis.X += Stoop * ease / 2;
        pose.Left.Elbow += Swagger * ease;
        pose.Right.Elbow += Swagger * ease;
        pose.Left.Knee += Swagger;
        pose.Right.Knee += Swagger;
    }

    void LeanIntoTurn(ref Pose pose, float delta)
    {
        var heading = Transform.LocalRotation * Vector3.Forward;
        if (delta > 0)
        {
            float pull = Vector3.SignedAngle(lastHeading, heading, Vector3.Up) * Maths.Deg2Rad / delta * groundSpeed;
            float wanted = Math.Clamp(pull * LeanPerPull, -MostLean, MostLean);
            lean = float.Lerp(wanted, lean, MathF.Exp(-delta / LeanLag));
        }
        lastHeading = heading;

        pose.Hip.X += lean * Maths.Deg2Rad * pose.Hip.Y / 2;
        pose.Pelvis.Z -= lean;
        pose.Chest.Z -= lean;
        pose.Head.Y += lean * 1.5f;
    }

    void Breathe(ref Pose pose)
    {
        float breath = MathF.Sin(age * 1.6f);
        float sway = MathF.Sin(age * 0.63f);
        float gaze = MathF.Sin(age * 1.07f);
        pose.Chest.X -= 0.9f * breath;
        pose.Gun.Y += 0.005f * breath;
        pose.Left.Shrug += 1.2f * breath;
        pose.Right.Shrug += 1.2f * breath;
        pose.Hip.X += 0.006f * sway;
        pose.Head += new Vector3(0.7f * gaze, 2 * gaze * sway, 0);
    }

    /// In the parent's space, so that feet stay on a moving floor too.
    void LockFeet(ref Pose pose, float delta)
    {
        var figure = new Placement(Transform.LocalPosition / Size, Transform.LocalRotation);
        leftFoot.Hold(ref pose.Left, figure, delta, mayStep: !rightFoot.IsStepping);
        rightFoot.Hold(ref pose.Right, figure, delta, mayStep: !leftFoot.IsStepping);
    }

    WeaponHold FindHold()
    {
        var socket = this[Bone.Weapon];
        if (weapon.Live?.Transform.IsChildOf(socket) != true) weapon = socket.GetInChildren<WeaponModel>();

        var hold = weapon?.Design.Hold ?? WeaponHold.Rifle;
        if (handGoal.Live is not { IsRunning: true, Holds: true, Target.Live: { } goal }) return hold;
        return hold with { Fore = hold.Fore with { Position = socket.InverseTransformPoint(goal.Position) } };
    }

    /// In the solver's space.
    Vector3 AimPoint(float delta)
    {
        var ahead = new Vector3(0, ShoulderHeight, AimAhead);
        if (aim == null || aim.Target.Live is not { } target) return ahead;

        aimWeight = Maths.MoveTowards(aimWeight, aim.Enabled ? aim.Weight : 0, AimWeightPerSecond * delta);
        var point = Transform.InverseTransformPoint(target.Position + aim.Offset) / Size;
        return Vector3.Lerp(ahead with { Z = point.Flat.Length() }, point, aimWeight);
    }

    void PlaceBones()
    {
        this[Bone.Hips].SetLocal(solver[Bone.Hips].Position * Size, solver[Bone.Hips].Rotation);
        for (var bone = Bone.Hips + 1; bone <= Bone.Weapon; bone++)
        {
            var local = Posed(bone).From(Posed(Skeleton.Parent(bone)));
            this[bone].SetLocal(local.Position, local.Rotation);
        }
    }

    Placement Posed(Bone bone) => solver[bone] with { Rotation = solver[bone].Rotation * Skeleton.RestTurn(bone) };
}
