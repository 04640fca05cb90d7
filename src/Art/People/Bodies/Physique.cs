using static Halvex.Art.Distance;
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

/// The naked body at rest, as distance functions. Clothes are these, inflated and cut.
sealed class Physique(Look look)
{
    /// Heads are drawn life-size and then enlarged about their joint, which reads better at a distance.
    const float HeadScale = 1.16f;

    static readonly Vector3 HeadJoint = new(0, 1.575f, 0);

    readonly Vector3 headPlace = new(0, look.Woman ? 1.55f : 1.54f, 0.004f);

    public float ArmGirth { get; } = (look.Woman ? 0.8f : 1) * (1 + (look.Width - 1) * 1.3f);

    public float LegGirth { get; } = (look.Woman ? 0.95f : 1) * (1 + (look.Width - 1) * 0.5f);

    /// Cloth folds, stretched sideways, from -1 to 1.
    public static float Folds(Vector3 p) => Noise.At(p.X * 11, p.Y * 24 + Noise.At(p * 7) * 1.6f, p.Z * 11);

    /// 1 at a distance of 0, fading to nothing at `reach`.
    public static float Near(float distance, float reach) => 1 - Maths.SmoothStep(0, reach, MathF.Abs(distance));

    /// Everything within `half` of the plane where `offset` is 0.
    public static float Band(float offset, float half) => MathF.Abs(offset) - half;

    public float Torso(Vector3 point)
    {
        var p = new Vector3(point.X / (1 + (look.Width - 1) * 0.8f), point.Y, point.Z / look.Width);
        float body = look.Woman ? WomansTorso(p) : MansTorso(p);
        if (look.Belly > 0) body = Join(body, Ellipsoid(p, new(0, 1.1f, look.Belly), new(0.15f, 0.16f, 0.115f)), 0.06f);
        return Join(body, Capsule(Mirrored(p), new(0.09f, 1.44f, -0.025f), new(0, 1.53f, -0.025f), 0.045f, 0.05f), 0.05f);
    }

    public float Arm(Vector3 point)
    {
        var p = Mirrored(point);
        float deltoid = Ellipsoid(p, Shoulder + new Vector3(0.012f, -0.018f, 0), new Vector3(0.07f, 0.078f, 0.066f) * ArmGirth);
        float upper = Join(deltoid, Capsule(p, Shoulder, Elbow, 0.054f * ArmGirth, 0.044f * ArmGirth), 0.04f);
        float bulge = Ellipsoid(p, Vector3.Lerp(Elbow, Wrist, 0.3f), new Vector3(0.047f, 0.055f, 0.045f) * ArmGirth);
        return Join(upper, Join(Capsule(p, Elbow, Wrist, 0.044f * ArmGirth, 0.030f * ArmGirth), bulge, 0.05f), 0.025f);
    }

    public float Leg(Vector3 point)
    {
        var p = Mirrored(point);
        float thigh = Capsule(p, Hip, Knee, 0.090f * LegGirth, 0.060f * LegGirth);
        thigh = Join(thigh, Ellipsoid(p, new(0.075f, 0.915f, -0.055f), new Vector3(0.082f, 0.095f, 0.08f) * LegGirth), 0.05f);
        thigh = Join(thigh, Ellipsoid(p, new(0.1f, 0.75f, 0.02f), new Vector3(0.07f, 0.16f, 0.07f) * LegGirth), 0.05f);
        float calf = Ellipsoid(p, new(0.114f, 0.37f, -0.026f), new Vector3(0.052f, 0.13f, 0.055f) * LegGirth);
        return Join(thigh, Join(Capsule(p, Knee, Ankle, 0.056f * LegGirth, 0.04f * LegGirth), calf, 0.04f), 0.04f);
    }

    /// The right hand, closed round a 4 cm bar.
    public float Hand(Vector3 point)
    {
        float size = look.Woman ? 0.92f : 1.04f;
        var offset = point - Wrist;

        // Along the fingers, towards the palm, towards the thumb.
        var p = new Vector3((offset.X - offset.Y) * 0.707f, (-offset.X - offset.Y) * 0.707f, offset.Z) / size;
        float hand = Box(p, new(0.052f, 0.004f, -0.002f), new(0.045f, 0.017f, 0.041f), 0.015f);
        hand = Join(hand, Capsule(p, new(-0.03f, 0, 0), new(0.02f, 0, 0), 0.031f, 0.029f), 0.02f);
        for (int finger = 0; finger < 4; finger++)
            hand = Join(hand, Finger(p, -0.034f + finger * 0.0215f, finger == 0 ? 0.85f : 1), 0.005f);

        var thumbJoint = new Vector3(0.06f, 0.03f, 0.052f);
        float thumb = MathF.Min(
            Capsule(p, new(0.02f, 0.012f, 0.03f), thumbJoint, 0.015f, 0.0135f),
            Capsule(p, thumbJoint, new(0.094f, 0.054f, 0.047f), 0.013f, 0.011f));
        return Join(hand, thumb, 0.012f) * size;
    }

    /// From the life-size head to the figure.
    public Vector3 OnHead(float x, float y, float z) => headPlace + (new Vector3(x, y, z) - HeadJoint) * HeadScale;

    public Vector3 InHead(Vector3 point) => (point - headPlace) / HeadScale + HeadJoint;

    public Form OnHead(Form lifeSize) => point => lifeSize(InHead(point)) * HeadScale;

    public Shape OnHead(Shape lifeSize) => lifeSize.Move(-HeadJoint).Scale(HeadScale).Move(headPlace);

    /// Life-size, with the neck.
    public float Head(Vector3 p)
    {
        var side = Mirrored(p);
        bool soft = look.Woman;
        float jaw = soft ? 0.93f : 1 + (look.Width - 1) * 0.5f;

        float head = Ellipsoid(p, new(0, 1.702f, -0.012f), new(0.077f, 0.092f, 0.096f));
        head = Join(head, Ellipsoid(p, new(0, 1.652f, 0.026f), new(0.061f * jaw, 0.08f, 0.066f)), 0.03f);
        head = Join(
            head,
            Ellipsoid(side, new(0.022f, 1.603f, 0.034f), new((soft ? 0.027f : 0.037f) * jaw, 0.025f, 0.042f)),
            0.03f);
        head = Join(head, Ellipsoid(p, new(0, 1.588f, 0.072f), new(0.02f * jaw, 0.014f, 0.016f)), 0.02f);
        head = Join(head, Ellipsoid(side, new(0.04f, 1.648f, 0.054f), new(0.021f, 0.02f, 0.02f)), 0.026f);
        if (p.Z > 0.02f) head = Face(head, p);
        head = Join(head, Ellipsoid(side, new(0.079f, 1.665f, -0.008f), new(0.01f, 0.027f, 0.017f)), 0.008f);

        float neck = (soft ? 0.05f : 0.062f) * (1 + (look.Width - 1) * 0.7f);
        return Join(head, Capsule(p, new(0, 1.44f, -0.03f), new(0, 1.62f, -0.012f), neck, soft ? 0.045f : 0.055f), 0.03f);
    }

    float Face(float head, Vector3 p)
    {
        var side = Mirrored(p);
        bool soft = look.Woman;
        float brow = soft ? 0.004f : 0.009f;
        var noseTip = soft ? new Vector3(0, 1.65f, 0.1045f) : new Vector3(0, 1.646f, 0.108f);

        head = Join(head, Capsule(side, new(0.008f, 1.692f, 0.089f), new(0.047f, 1.69f, 0.068f), brow, brow), 0.014f);
        head = Carve(head, Ellipsoid(side, new(0.0315f, 1.669f, 0.099f), new(0.0195f, 0.0125f, 0.018f)), 0.01f);
        head = Join(head, Capsule(p, new(0, 1.68f, 0.09f), noseTip, soft ? 0.005f : 0.0065f, soft ? 0.0072f : 0.0115f), 0.012f);
        head = Join(head, Ellipsoid(side, new(soft ? 0.007f : 0.011f, 1.644f, 0.094f), new(0.007f, 0.005f, 0.008f)), 0.006f);
        head = Join(head, Ellipsoid(p, new(0, 1.62f, 0.083f), new(0.022f, 0.006f, 0.0095f)), 0.008f);
        return Join(head, Ellipsoid(p, new(0, 1.6115f, 0.082f), new(0.018f, 0.006f, 0.0095f)), 0.005f);
    }

    static float MansTorso(Vector3 p)
    {
        float body = Ellipsoid(p, new(0, 1.30f, -0.005f), new(0.168f, 0.19f, 0.112f));
        body = Join(body, Capsule(p, new(-0.125f, 1.405f, -0.015f), new(0.125f, 1.405f, -0.015f), 0.072f, 0.072f), 0.08f);
        body = Join(body, Ellipsoid(p, new(0, 1.1f, 0), new(0.142f, 0.16f, 0.1f)), 0.1f);
        body = Join(body, Ellipsoid(p, new(0, 0.955f, -0.005f), new(0.158f, 0.1f, 0.112f)), 0.09f);
        return Join(body, Ellipsoid(Mirrored(p), new(0.075f, 1.335f, 0.065f), new(0.08f, 0.06f, 0.05f)), 0.04f);
    }

    static float WomansTorso(Vector3 p)
    {
        float body = Ellipsoid(p, new(0, 1.29f, -0.01f), new(0.142f, 0.17f, 0.098f));
        body = Join(body, Capsule(p, new(-0.115f, 1.405f, -0.015f), new(0.115f, 1.405f, -0.015f), 0.056f, 0.056f), 0.08f);
        body = Join(body, Ellipsoid(p, new(0, 1.11f, 0.003f), new(0.112f, 0.15f, 0.085f)), 0.08f);
        body = Join(body, Ellipsoid(p, new(0, 0.95f, -0.01f), new(0.162f, 0.1f, 0.115f)), 0.11f);
        return Join(body, Ellipsoid(p, new(0, 1.285f, 0.055f), new(0.115f, 0.065f, 0.065f)), 0.045f);
    }

    static float Finger(Vector3 p, float across, float length)
    {
        const float radius = 0.0112f;
        var first = new Vector3(0.09f + 0.038f * length, 0.018f, across);
        var second = new Vector3(0.088f + 0.036f * length, 0.05f, across);
        float finger = MathF.Min(
            Capsule(p, new(0.09f, 0.003f, across), first, radius, radius),
            Capsule(p, first, second, radius, radius));
        return MathF.Min(finger, Capsule(p, second, new(0.095f, 0.062f, across), radius, radius * 0.85f));
    }
}
