using static Halvex.Art.Skeleton;

namespace Halvex.Art;

/// Turns a pose into the placement of every bone, in the person's space: trunk, then weapon, then arms and legs by IK.
/// A bone's rotation here is its turn away from the rest pose.
public sealed class PoseSolver
{
    const float MostAimYaw = 80;
    const float MostAimPitch = 60;
    const float MostNeckReach = 0.07f;
    const float LongestStance = 0.985f;
    const float SoftReach = 0.97f;
    const float ForearmTwistShare = 0.4f;
    const float StandingHip = 0.7f, CrouchingHip = 0.5f;

    static readonly float LegLength = Vector3.Distance(Hip, Knee) + Vector3.Distance(Knee, Ankle);
    static readonly Vector3 ShoulderHollow = new(0.08f, 0.235f, 0.10f);
    static readonly Vector3 AimingEye = new(0.035f, 0.075f, 0.1f);

    readonly Placement[] bones = new Placement[Count];

    public Placement this[Bone bone]
    {
        get => bones[(int)bone];
        private set => bones[(int)bone] = value;
    }

    /// The middle of the left hand's grip, in the weapon's space.
    public Vector3 LeftGripOnWeapon { get; private set; }

    /// `target` is the point to aim at, as far as the pose has the weapon shouldered.
    public void Solve(in Pose pose, in WeaponHold hold, Vector3 target, in Recoil recoil)
    {
        float aim = pose.Shouldered;
        var angles = AnglesTo(target - (pose.Hip + new Vector3(ShoulderHollow.X, 0.5f, 0))) * aim;
        float pelvisYaw = pose.Pelvis.Y + angles.Y * 0.3f;

        PlaceTrunk(pose, angles);
        PlaceWeapon(pose, hold, target, recoil);

        var weapon = this[Bone.Weapon];
        var fore = hold.Fore with { Position = hold.Fore.Position - Vector3.Forward * pose.Pump };
        var left = fore.Towards(hold.Magazine, pose.Left.OnMagazine).Towards(hold.LeftBolt, pose.Left.OnBolt);
        var right = hold.Grip.Towards(hold.RightBolt, pose.Right.OnBolt);
        var leftHand = Release(left.In(weapon), pose.Left, Left);
        var rightHand = Release(right.In(weapon), pose.Right, Right);
        LeftGripOnWeapon = weapon.LocalPoint(leftHand.Position);

        // A weapon that nobody has put away goes with the right hand, instead of staying behind in the air.
        if (pose.Right.Free > 0) this[Bone.Weapon] = new Placement(default, Quaternion.Identity).From(hold.Grip).In(rightHand);

        PlaceArm(Left, pose.Left, leftHand, giveWay: 0);
        PlaceArm(Right, pose.Right, rightHand, giveWay: recoil.WeaponBack * 330);
        PlaceLeg(Left, pose.Left, pose.Pelvis.X, pelvisYaw);
        PlaceLeg(Right, pose.Right, pose.Pelvis.X, pelvisYaw);
    }

    /// Pitch and yaw, held to what a trunk can turn.
    static Vector2 AnglesTo(Vector3 direction) => new(
        Math.Clamp(-MathF.Atan2(direction.Y, direction.Flat.Length()) * Maths.Rad2Deg, -MostAimPitch, MostAimPitch),
        Math.Clamp(MathF.Atan2(direction.X, direction.Z) * Maths.Rad2Deg, -MostAimYaw, MostAimYaw));

    void PlaceTrunk(in Pose pose, Vector2 aim)
    {
        var pelvis = Quaternion.Euler(0, aim.Y * 0.3f, 0) * Quaternion.Euler(pose.Pelvis);
        var chest = Quaternion.Euler(aim.X * 0.55f, aim.Y * 0.75f, 0) * Quaternion.Euler(pose.Chest);
        var head = Quaternion.Euler(aim.X * 0.9f, aim.Y, 0) * Quaternion.Euler(pose.Head);

        var hips = new Placement(pose.Hip, pelvis);
        this[Bone.Hips] = WithinReach(WithinReach(hips, pose.Left, Left), pose.Right, Right);
        Attach(Bone.Spine, Quaternion.Slerp(pelvis, chest, 0.45f));
        Attach(Bone.Spine2, chest);
        Attach(Bone.Neck, Quaternion.Slerp(chest, head, 0.4f));
        Attach(Bone.Head, head);
    }

    /// A standing foot that its leg cannot reach pulls the hips down.
    static Placement WithinReach(Placement hips, in LimbPose limb, int side)
    {
        var span = hips.Point(Joint(Bone.RightUpLeg.On(side)) - Joint(Bone.Hips)) - AnkleOf(limb, side).Position;
        float reach = LegLength * LongestStance;
        float highest = MathF.Sqrt(MathF.Max(reach * reach - span.Flat.LengthSquared(), 0.04f));
        return hips with { Position = hips.Position + Vector3.Down * (MathF.Max(0, span.Y - highest) * limb.Down) };
    }

    void PlaceWeapon(in Pose pose, in WeaponHold hold, Vector3 target, in Recoil recoil)
    {
        var chest = this[Bone.Spine2];
        var weapon = new Placement(pose.Gun + hold.CarryShift, Quaternion.Euler(pose.GunTurn)).In(chest);
        float alongCover = hold.TurnAlongCover * Maths.SmoothStep(StandingHip, CrouchingHip, pose.Hip.Y) * pose.Chest.Y;
        weapon = weapon with { Rotation = Quaternion.Euler(0, alongCover, 0) * weapon.Rotation };
        if (pose.Shouldered > 0)
        {
            var shoulder = chest.Point(ShoulderHollow);
            var look = Quaternion.Identity;

            // The bore lies off the butt, by a step that itself turns with the weapon: a second round settles that.
            for (int round = 0; round < 2; round++)
            {
                var angles = AnglesTo(target - shoulder - look * (Vector3.Up * hold.BoreHeight - hold.Butt.WithZ(0)));
                look = Quaternion.Euler(angles.X, angles.Y, 0);
            }
            weapon = weapon.Towards(new Placement(shoulder - look * hold.Butt, look), pose.Shouldered);
            BringEyeTo(weapon.Point(Vector3.Up * hold.SightHeight), look * Vector3.Forward, pose.Shouldered);
        }

        var kicked = weapon.Rotation * recoil.WeaponTurn;
        this[Bone.Weapon] = new Placement(weapon.Position + kicked * Vector3.Back * recoil.WeaponBack, kicked);
    }

    void BringEyeTo(Vector3 sight, Vector3 lineOfSight, float share)
    {
        var miss = Vector3.ProjectOnPlane(sight - this[Bone.Head].Point(AimingEye), lineOfSight);
        var shift = Vector3.ClampLength(miss, MostNeckReach) * share;
        this[Bone.Neck] = this[Bone.Neck] with { Position = this[Bone.Neck].Position + shift / 2 };
        this[Bone.Head] = this[Bone.Head] with { Position = this[Bone.Head].Position + shift };
    }

    /// Takes a hand from the weapon to wherever else the pose wants it.
    Placement Release(Placement onWeapon, in LimbPose limb, int side)
    {
        var hand = onWeapon;
        if (limb.Free > 0)
            hand = hand.Towards(new Placement(limb.Hand, Quaternion.Euler(limb.HandTurn)).In(this[Bone.Spine2]), limb.Free);
        if (limb.OnSupport <= 0) return hand;
        return hand.Towards(Placement.Hand(side, limb.Support, new(-0.9f * side, 0, 0.5f), Vector3.Down), limb.OnSupport);
    }

    void PlaceArm(int side, in LimbPose limb, Placement hand, float giveWay)
    {
        var chest = this[Bone.Spine2];
        var (arm, forearm, wristBone) = (Bone.RightArm.On(side), Bone.RightForeArm.On(side), Bone.RightHand.On(side));
        var wrist = hand.Point(-WristToGrip(side));

        // The collar bone follows the hand a little; without that, shoulders look like a doll's.
        var reach = chest.LocalPoint(wrist) - (Joint(arm) - Joint(Bone.Spine2));
        float raise = Math.Clamp(reach.Y * 30, -9, 28) - 4 + limb.Shrug;
        float forward = Math.Clamp((reach.Z - 0.25f) * 50, -6, 18) + Math.Clamp(-reach.X * side * 20, 0, 8) - giveWay;
        Attach(Bone.RightShoulder.On(side), chest.Rotation * Quaternion.Euler(0, -forward * side, raise * side));

        var (outwards, downwards) = MathF.SinCos(limb.Elbow * Maths.Deg2Rad);
        Bend(arm, wrist, chest.Rotation * new Vector3(outwards * side, -downwards, -0.35f), restPole: Vector3.Back);
        Attach(wristBone, hand.Rotation * Quaternion.Conjugate(RestTurn(wristBone)));
        ShareTwist(forearm, wristBone);
    }

    void ShareTwist(Bone forearm, Bone hand)
    {
        var axis = (this[hand].Position - this[forearm].Position).Normalized;
        var relative = this[hand].Rotation * Quaternion.Conjugate(this[forearm].Rotation);
        float twist = 2 * MathF.Atan2(Vector3.Dot(new Vector3(relative.X, relative.Y, relative.Z), axis), relative.W);
        var share = Quaternion.AngleAxis(Maths.DeltaAngle(0, twist * Maths.Rad2Deg) * ForearmTwistShare, axis);
        this[forearm] = this[forearm] with { Rotation = share * this[forearm].Rotation };
    }

    void PlaceLeg(int side, in LimbPose limb, float pelvisPitch, float pelvisYaw)
    {
        var thigh = Bone.RightUpLeg.On(side);
        var ankle = AnkleOf(limb, side);

        // The knee never pitches down with the pelvis, and turns outwards where the leg points along it: both would flip it.
        var knee = Quaternion.Euler(MathF.Min(pelvisPitch, 0) / 2, (pelvisYaw + limb.FootYaw) / 2 + (limb.Knee + 6) * side, 0);
        float along = MathF.Abs(Vector3.Dot(knee * Vector3.Forward, (ankle.Position - JointOf(thigh)).Normalized));
        Bend(
            thigh, ankle.Position, knee * new Vector3(side * MathF.Max(0, along - 0.7f) * 1.6f, 0, 1), restPole: Vector3.Forward);

        float toeBend = Math.Clamp(limb.FootPitch, 0, 62) * MathF.Max(limb.Down, 0.25f);
        Attach(Bone.RightFoot.On(side), ankle.Rotation);
        Attach(Bone.RightToe.On(side), ankle.Rotation * Quaternion.Euler(-toeBend, 0, 0));
    }

    /// With the heel up a foot turns about its ball, with the toes up about its heel.
    static Placement AnkleOf(in LimbPose limb, int side)
    {
        var pivot = limb.FootPitch > 0 ? new Vector3(0.01f * side, Ball.Y, Ball.Z - Ankle.Z) : new Vector3(0, 0, -0.065f);
        var rotation = Quaternion.Euler(limb.FootPitch, limb.FootYaw, 0);
        var position = limb.Foot + Quaternion.Euler(0, limb.FootYaw, 0) * pivot + rotation * (Vector3.Up * Ankle.Y - pivot);
        return new Placement(position, rotation);
    }

    /// Two-bone IK from `upper` on, with the joint in the middle pointing towards `pole`.
    void Bend(Bone upper, Vector3 goal, Vector3 pole, Vector3 restPole)
    {
        var upperAtRest = Joint(upper + 1) - Joint(upper);
        var lowerAtRest = Joint(upper + 2) - Joint(upper + 1);
        var (first, second) = (upperAtRest.Length(), lowerAtRest.Length());

        var start = JointOf(upper);
        var direction = (goal - start).Normalized;
        float length = MathF.Max(Soften(Vector3.Distance(goal, start), first + second), MathF.Abs(first - second) + 0.05f);
        float along = (first * first - second * second + length * length) / (2 * length);
        var outwards = Vector3.ProjectOnPlane(pole, direction).Normalized;
        var middle = start + direction * along + outwards * MathF.Sqrt(MathF.Max(first * first - along * along, 0));
        var end = start + direction * length;

        this[upper] = new Placement(
            start,
            Facing(middle - start, outwards) * Quaternion.Conjugate(Facing(upperAtRest, restPole)));
        this[upper + 1] = new Placement(
            middle,
            Facing(end - middle, outwards) * Quaternion.Conjugate(Facing(lowerAtRest, restPole)));
    }

    /// Approaches the full length without reaching it, so that a knee never snaps straight.
    static float Soften(float length, float full)
    {
        float beyond = length / full - SoftReach;
        return beyond <= 0 ? length : full * (SoftReach + (1 - SoftReach) * MathF.Tanh(beyond / (1 - SoftReach)));
    }

    static Quaternion Facing(Vector3 along, Vector3 pole)
    {
        var x = along.Normalized;
        var y = Vector3.ProjectOnPlane(pole, x).Normalized;
        return Placement.FromAxes(x, y, Vector3.Cross(x, y));
    }

    void Attach(Bone bone, Quaternion rotation) => this[bone] = new Placement(JointOf(bone), rotation);

    Vector3 JointOf(Bone bone) => this[Parent(bone)].Point(Joint(bone) - Joint(Parent(bone)));
}
