namespace Halvex.Art;

/// The one skeleton of all people, at rest: 1.80 m tall, facing +z, arms 46 degrees down. A side is -1 (left) or 1 (right).
public static class Skeleton
{
    public const int Count = (int)Bone.Weapon + 1;
    public const int Left = -1;
    public const int Right = 1;

    const int BonesPerSide = Bone.RightShoulder - Bone.LeftShoulder;

    // The joints of the right side.
    public static readonly Vector3 Collar = new(0.025f, 1.44f, 0);
    public static readonly Vector3 Shoulder = new(0.178f, 1.425f, -0.015f);
    public static readonly Vector3 Elbow = new(0.372f, 1.222f, -0.02f);
    public static readonly Vector3 Wrist = new(0.548f, 1.038f, -0.005f);
    public static readonly Vector3 Hip = new(0.092f, 0.93f, 0);
    public static readonly Vector3 Knee = new(0.108f, 0.505f, 0.012f);
    public static readonly Vector3 Ankle = new(0.118f, 0.088f, -0.02f);
    public static readonly Vector3 Ball = new(0.128f, 0.03f, 0.115f);

    static readonly Vector3 Pelvis = new(0, 0.97f, 0);
    static readonly Vector3 Waist = new(0, 1.08f, -0.005f);
    static readonly Vector3 Chest = new(0, 1.24f, -0.01f);
    static readonly Vector3 Neck = new(0, 1.49f, -0.025f);
    static readonly Vector3 Head = new(0, 1.575f, -0.005f);

    static readonly Vector3[] Limbs = [Collar, Shoulder, Elbow, Wrist, Hip, Knee, Ankle, Ball];

    static readonly Vector3[] Joints =
    [
        Pelvis, Waist, Chest, Neck, Head,
        .. Limbs.Select(joint => joint with { X = -joint.X }),
        .. Limbs,
        Wrist,
    ];

    static readonly Quaternion[] Turns = [.. Enum.GetValues<Bone>().Select(TurnAtRest)];

    public static Vector3 Joint(Bone bone) => Joints[(int)bone];

    /// Arms and hands have their y axis along the limb, as the legs do by themselves, so that capsules fit them.
    public static Quaternion RestTurn(Bone bone) => Turns[(int)bone];

    /// From the wrist to the middle of what the hand holds, for a hand whose fingers point down and whose thumb points ahead.
    public static Vector3 WristToGrip(int side) => new(-0.034f * side, -0.088f, 0);

    /// The given bone of the right side, or its twin on the left.
    public static Bone On(this Bone right, int side) => side == Right ? right : right - BonesPerSide;

    /// Not for the hips, which hang from the figure itself.
    public static Bone Parent(Bone bone) => bone switch
    {
        Bone.LeftShoulder or Bone.RightShoulder => Bone.Spine2,
        Bone.LeftUpLeg or Bone.RightUpLeg => Bone.Hips,
        Bone.Weapon => Bone.RightHand,
        _ => bone - 1,
    };

    static Quaternion TurnAtRest(Bone bone) => bone switch
    {
        Bone.LeftArm or Bone.LeftForeArm or Bone.LeftHand => Quaternion.Euler(0, 0, -44),
        Bone.RightArm or Bone.RightForeArm or Bone.RightHand => Quaternion.Euler(0, 0, 44),
        _ => Quaternion.Identity,
    };
}
