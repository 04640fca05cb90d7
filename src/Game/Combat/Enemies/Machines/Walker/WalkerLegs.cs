namespace Halvex.Game;

/// Walks two legs under whatever moves this object. A foot stays where it stands until it is left behind, then steps to
/// where the machine will be in the middle of its next stance. The hips hang on a spring that every stamp kicks.
public class WalkerLegs : Component
{
    const float Thigh = 0.84f, Shin = 0.95f;
    const float HipWidth = 0.62f, AnkleHeight = 0.3f, CrouchDepth = 0.62f;
    const float SwingTime = 0.5f, BothDownTime = 0.12f, Lift = 0.42f, ToeDroop = 26;

    /// A foot that is nearer than the first to its place stays; one beyond the second was carried off, and is put back.
    const float Slack = 0.22f, Lost = 3;
    const float GroundReach = 1.2f;

    const float Hertz = 1.7f, Damping = 0.5f, LongestStep = 1 / 30f;
    const float Sway = 0.17f, RollByMetre = 22, LeanBySpeed = 2.2f, TwistByMetre = 5;
    const float StampSink = 1.3f, StampNod = 50, StampRoll = 30;

    public Transform Hips;

    /// Thigh, shin and foot, each with its origin at its upper joint.
    public Transform[] Left = [], Right = [];
    public Clip? Stamp;

    /// For an animator: from 0, upright, to 1, squatting; and the degrees by which it hangs forward.
    public float Crouch, Slump;

    /// From 0.5 on it takes no steps, and its feet go wherever it is moved.
    public float Limp;

    Leg[] legs = [];
    Leg? swinging;
    MechController? mech;
    Vector3 hipsRest, lastPlace, velocity;
    Vector3 shift, shiftSpeed, tilt, tiltSpeed;
    float swing, rested;

    protected override void OnCreated()
    {
        legs = [new(Left, side: -1), new(Right, side: 1)];
        (hipsRest, mech) = (Hips.LocalPosition, Get<MechController>());
    }

    protected override void OnAfterFrame()
    {
        Vector3 moved = Transform.Position - lastPlace;
        lastPlace = Transform.Position;
        if (moved.Length() > Lost || legs[0].Heading == default) Plant();
        else if (Limp >= 0.5f) Carry(moved);
        else if (Time.Delta > 0 && !MissionPause.IsOn) Stride(moved.Flat / Time.Delta);

        Balance(MathF.Min(Time.Delta, LongestStep));
        foreach (var leg in legs) Bend(leg);
    }

    void Plant()
    {
        foreach (var leg in legs) (leg.Sole, leg.Heading) = (OnGround(Home(leg)), Transform.Rotation);
        (swinging, velocity) = (null, Vector3.Zero);
    }

    void Carry(Vector3 moved)
    {
        if (swinging != null) swinging.Sole = OnGround(swinging.Sole);
        (swinging, velocity) = (null, Vector3.Zero);
        foreach (var leg in legs) leg.Sole += moved;
    }

    Vector3 Home(Leg leg) => Transform.Position + Transform.Right * (leg.Side * HipWidth);

    Vector3 Goal(Leg leg, float secondsToLanding) => Home(leg) + velocity * (secondsToLanding + SwingTime / 2 + BothDownTime);

    float Lag(Leg leg) => (Goal(leg, SwingTime) - leg.Sole).Flat.Length();

    Vector3 OnGround(Vector3 place)
    {
        Vector3 level = place.WithY(Transform.Position.Y), above = level + Vector3.Up * (GroundReach / 2);
        return Physics.Raycast(above, Vector3.Down, out Hit ground, GroundReach, Layers.Solid) ? ground.Point : level;
    }

    void Stride(Vector3 speed)
    {
        velocity = Vector3.Mix(velocity, speed, 8 * Time.Delta);
        if (swinging != null)
        {
            Swing(swinging);
            return;
        }

        rested += Time.Delta;
        var behind = Lag(legs[0]) > Lag(legs[1]) ? legs[0] : legs[1];
        if (rested >= BothDownTime && Lag(behind) > Slack) (swinging, behind.LeftFrom, swing) = (behind, behind.Sole, 0);
    }

    /// Slowly up, and hard down.
    void Swing(Leg leg)
    {
        const float Top = 0.55f;
        swing = MathF.Min(swing + Time.Delta / SwingTime, 1);
        float height = swing < Top ? Maths.SmoothStep(0, Top, swing) : 1 - MathF.Pow((swing - Top) / (1 - Top), 2.2f);
        Vector3 goal = OnGround(Goal(leg, (1 - swing) * SwingTime));
        leg.Sole = Vector3.Lerp(leg.LeftFrom, goal, Maths.SmoothStep(0.05f, 0.9f, swing)) + Vector3.Up * (Lift * height);
        leg.Heading = Quaternion.Mix(leg.Heading, Transform.Rotation, 12 * Time.Delta);
        if (swing < 1) return;

        (swinging, rested) = (null, 0);
        shiftSpeed.Y -= StampSink;
        tiltSpeed += new Vector3(StampNod, 0, -leg.Side * StampRoll);
        Sound.PlayAt(Stamp, leg.Sole);
        mech?.pisada(leg.Side < 0 ? 1 : 2);
    }

    /// The weight goes over the standing foot.
    void Balance(float step)
    {
        float aside = -(swinging?.Side ?? 0) * Sway;
        float ahead = Vector3.Dot(legs[0].Sole - legs[1].Sole, Transform.Forward);
        var lean =
            new Vector3(Vector3.Dot(velocity, Transform.Forward) * LeanBySpeed, ahead * TwistByMetre, -aside * RollByMetre);
        Spring(ref shift, ref shiftSpeed, Vector3.Right * aside, step);
        Spring(ref tilt, ref tiltSpeed, lean, step);
        Hips.SetLocal(hipsRest + shift + Vector3.Down * (Crouch * CrouchDepth),
            Quaternion.Euler(tilt + new Vector3(Slump, 0, 0)));
    }

    static void Spring(ref Vector3 value, ref Vector3 speed, Vector3 goal, float step)
    {
        const float Pace = MathF.Tau * Hertz;
        speed += (Pace * Pace * (goal - value) - 2 * Damping * Pace * speed) * step;
        value += speed * step;
    }

    /// The knee points backwards.
    void Bend(Leg leg)
    {
        float droop = leg == swinging ? ToeDroop * MathF.Sin(MathF.PI * MathF.Pow(swing, 0.6f)) : 0;
        Vector3 hip = Hips.Position + Hips.Right * (leg.Side * HipWidth), reach = leg.Sole + Vector3.Up * AnkleHeight - hip;
        float length = Math.Clamp(reach.Length(), Shin - Thigh + 0.01f, (Thigh + Shin) * 0.995f);
        Vector3 along = reach.Normalized, back = Vector3.Cross(Transform.Right, along).Normalized;

        float down = (Thigh * Thigh - Shin * Shin + length * length) / (2 * length);
        Vector3 knee = hip + along * down + back * MathF.Sqrt(MathF.Max(Thigh * Thigh - down * down, 0));
        Vector3 ankle = hip + along * length;
        Hang(leg.Bones[0], hip, knee);
        Hang(leg.Bones[1], knee, ankle);
        leg.Bones[2].SetPose(ankle, leg.Heading * Quaternion.Euler(droop, 0, 0));
    }

    void Hang(Transform bone, Vector3 top, Vector3 bottom) =>
        bone.SetPose(top, Quaternion.LookRotation(Vector3.Cross(Transform.Right, top - bottom), top - bottom));

    sealed class Leg(Transform[] bones, int side)
    {
        public readonly Transform[] Bones = bones;
        public readonly int Side = side;
        public Vector3 Sole, LeftFrom;
        public Quaternion Heading;
    }
}
