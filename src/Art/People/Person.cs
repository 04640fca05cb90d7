namespace Halvex.Art;

/// The rig of a figure: gives it its bones, and poses them from what its animator plays. On top of the clips come
/// the person's own bearing, feet that stay on the ground, breath, recoil and aim.
public class Person : Component, IRig
{
    const float AimAhead = 30;
    const float ShoulderHeight = 1.35f;
    const float AimWeightPerSecond = 14;

    static readonly Vector2 HatSpeed = new(1.3f, 3.8f);

    /// 1 is 1.80 m.
    public float Size = 1;

    /// Degrees by which he stoops; below 0 he struts.
    public float Stoop;

    /// Degrees by which elbows and knees stand out.
    public float Swagger;

    /// Lengthens and thickens the arms from the collar bones on, for one who is not quite a man.
    public float ArmScale = 1;

    /// How much wider than a man's his body is to bullets.
    public float Girth = 1;

    readonly PoseSolver solver = new();
    readonly Transform[] bones = new Transform[Skeleton.Count];

    int[] slots = [];
    Animator? animator;
    AimIK? aim;
    HandGoal? handGoal;
    WeaponModel? weapon;
    Momentum momentum;
    Recoil recoil;
    FootLock leftFoot;
    FootLock rightFoot;
    float aimWeight;
    float age;

    public Transform this[Bone bone] => bones[(int)bone] ??= Transform.FindDeep(bone.ToString())!;

    /// In the solver's metres and in the parent's space, so that a moving floor counts as standing still.
    Placement Figure => new(Transform.LocalPosition / Size, Transform.LocalRotation);

    /// One shot's kick, as strong as the weapon in his hands makes it.
    public void Recoil()
    {
        recoil.Kick(weapon.Live?.Kick ?? 1, Random.Range(-1f, 1f));
        weapon.Live?.Fire();
    }

    /// Sends his hat flying, if he has one that can. It lands on what is there: for one in the air, that lies far below his feet.
    public void LoseHat(Vector3 direction)
    {
        var away = direction.Flat.Normalized;
        bool hasFloor = Physics.Raycast(
            this[Bone.Head].Position + away, Vector3.Down, out var floor, mask: Layers.Solid, hitsTriggers: false);
        GetInChildren<LooseHat>()?.KnockOff(
            HatSpeed.X * away + HatSpeed.Y * Vector3.Up, hasFloor ? floor.Point.Y : Transform.Position.Y);
    }

    /// Hands a thing with a pistol grip over to the left hand.
    public void TakeInLeftHand(Transform thing)
    {
        var grip = WeaponHold.LeftGrip;
        var inHand = new Placement(Vector3.Zero, Quaternion.Identity)
            .From(grip with { Rotation = grip.Rotation * Skeleton.RestTurn(Bone.LeftHand) });
        thing.Parent = this[Bone.LeftHand].FindDeep("LeftGrip");
        thing.SetLocal(inHand.Position, inHand.Rotation);
    }

    public void PutHatOn() => GetInChildren<LooseHat>(includeOff: true)?.PutBack();

    void IRig.Bind(string[] channels, Span<float> rest)
    {
        slots = [.. PoseChannels.Names.Select(name => Array.IndexOf(channels, name))];
        animator = Get<Animator>();
        aim = Get<AimIK>();
        handGoal = Get<HandGoal>();
        momentum = new Momentum(Figure);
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
        momentum.Follow(Figure, delta);
        animator!.SetFloat("GroundSpeed", momentum.Speed);

        Carry(ref pose);
        momentum.Lean(ref pose);
        Breathe(ref pose);
        LockFeet(ref pose, delta);
        recoil.Advance(delta);
        recoil.Shake(ref pose);

        var hold = FindHold();
        solver.Solve(pose, hold, AimPoint(delta), recoil);
        PlaceBones();
        weapon.Live?.Handle(pose, solver.LeftGripOnWeapon - hold.Magazine.Position);
    }

    void IRig.OnMark(string name) => Footsteps.OnMark(name, Transform.Position, momentum.Speed);

    // Lets a controller give different habits to people who look alike.
    protected override void OnCreated() => Get<Animator>()?.SetFloat("Quirk", Random.Value);

    protected override void OnLoaded()
    {
        foreach (var bone in Enum.GetValues<Bone>())
        {
            var parent = bone == Bone.Hips ? Transform : this[Skeleton.Parent(bone)];
            var made = bones[(int)bone] = new SceneObject(bone.ToString(), parent).Transform;
            made.SetPose(Transform.TransformPoint(Skeleton.Joint(bone) * Size), Transform.Rotation * Skeleton.RestTurn(bone));
            if (bone == Bone.Hips) made.LocalScale = new Vector3(Size);
            HitColliders.Add(bone, made.Object, Girth);
        }
        foreach (var collar in (ReadOnlySpan<Bone>)[Bone.LeftShoulder, Bone.RightShoulder])
            this[collar].LocalScale = new(ArmScale);
        new SceneObject("LeftGrip", this[Bone.LeftHand]).Transform.LocalPosition = Skeleton.WristToGrip(Skeleton.Left);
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

    void LockFeet(ref Pose pose, float delta)
    {
        var figure = Figure with { Rotation = Transform.LocalRotation * momentum.BodyTurn };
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
        var point = Quaternion.Conjugate(momentum.BodyTurn)
            * Transform.InverseTransformPoint(target.Position + aim.Offset) / Size;
        return Vector3.Lerp(ahead with { Z = point.Flat.Length() }, point, aimWeight);
    }

    void PlaceBones()
    {
        var hips = solver[Bone.Hips].In(new Placement(Vector3.Zero, momentum.BodyTurn));
        this[Bone.Hips].SetLocal(hips.Position * Size, hips.Rotation);
        for (var bone = Bone.Hips + 1; bone <= Bone.Weapon; bone++)
        {
            var local = Posed(bone).From(Posed(Skeleton.Parent(bone)));
            this[bone].SetLocal(local.Position, local.Rotation);
        }
    }

    Placement Posed(Bone bone) => solver[bone] with { Rotation = solver[bone].Rotation * Skeleton.RestTurn(bone) };
}
