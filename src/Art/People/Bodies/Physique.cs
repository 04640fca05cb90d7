/*
 * Gives the resting body as functions from a point to a distance, below 0 inside and above 0
 * outside, so subtracting a thickness from the result swells the body by it. Torso, Arm, Leg and
 * Hand are put together from capsules, ellipsoids and the like; Join melts two of them over the
 * width given last, where MathF.Min leaves a crease. Arm and Leg fold the left side onto the
 * right, while Hand knows the right one only. The girths are fixed when the object is made, so the
 * look has to be complete by then.
 */
using static Halvex.Art.Distance;
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

/// The naked body at rest, as distance functions. Clothes are these, inflated and cut.
sealed partial class Physique(Look look)
{
    /// <summary>
    /// Build tells most on the arms: a Width of 1.2 gives a man 1.26 here, but only 1.1 in
    /// LegGirth.
    /// </summary>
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
        // Squeezing the point widens the body: at a Width of 1.2 by 1.16 sideways and 1.2 in
        // depth, with all heights kept. The distance is not scaled back, so away from the surface
        // of a heavy body it comes out somewhat short.
        var p = new Vector3(point.X / (1 + (look.Width - 1) * 0.8f), point.Y, point.Z / look.Width);
        float body = look.Woman ? WomansTorso(p) : MansTorso(p);
        // Belly is the z of the added ball's middle, so 0.05 brings its front to 0.05 + 0.115 =
        // 0.165, against 0.1 for a man's plain belly.
        if (look.Belly > 0)
            body = Join(body, Ellipsoid(p, center: new(0, 1.1f, look.Belly), radii: new(0.15f, 0.16f, 0.115f)), 0.06f);
        var (shoulder, nape) = (new Vector3(0.1f, 1.435f, -0.025f), new Vector3(0, 1.49f, -0.03f));
        return Join(body, Capsule(Mirrored(p), shoulder, nape, 0.04f, 0.045f), 0.04f);
    }

    /// Each muscle is a spindle along the bone, and the elbow stays lean between them.
    public float Arm(Vector3 point)
    {
        var p = Mirrored(point);
        // Two cones that meet at the thickest point, `peak` of the way along and pushed `aside`
        // from the bone. The ends thin out to 0.6 and 0.5 of the radius.
        float Muscle(Vector3 from, Vector3 to, float peak, Vector3 aside, float radius)
        {
            var belly = Vector3.Lerp(from, to, peak) + aside * ArmGirth;
            float thick = radius * ArmGirth;
            return MathF.Min(Capsule(p, from, belly, thick * 0.6f, thick), Capsule(p, belly, to, thick, thick * 0.5f));
        }

        // The arm rests slanting down and outwards, so `outside` is square to it and not simply
        // sideways.
        var (ahead, outside) = (Vector3.Forward, new Vector3(0.72f, 0.69f, 0));
        float deltoid = Ellipsoid(p, Shoulder + new Vector3(0.014f, -0.016f, 0), new Vector3(0.068f, 0.074f, 0.064f) * ArmGirth);
        float biceps = Muscle(Shoulder, Elbow, peak: 0.6f, ahead * 0.014f, radius: 0.042f);
        float triceps = Muscle(Shoulder, Elbow, peak: 0.42f, ahead * -0.013f, radius: 0.045f);
        float forearm = Muscle(Elbow, Wrist, peak: 0.27f, outside * 0.004f, radius: 0.046f);
        // Keeps a least thickness where the muscles taper off, above all at the elbow and wrist.
        float bones = MathF.Min(
            Capsule(p, Shoulder, Elbow, 0.044f * ArmGirth, 0.038f * ArmGirth),
            Capsule(p, Elbow, Wrist, 0.038f * ArmGirth, 0.029f * ArmGirth));
        float elbow = Sphere(p, Elbow - ahead * 0.022f * ArmGirth, 0.021f * ArmGirth);
        return Join(Join(deltoid, Join(biceps, triceps, 0.008f), 0.014f), Join(MathF.Min(forearm, elbow), bones, 0.01f), 0.008f);
    }

    public float Leg(Vector3 point)
    {
        var p = Mirrored(point);
        // The bulges sit where the leg has them: seat and calf behind the bone, at negative z, and
        // the thigh's front ahead of it.
        float seat = Ellipsoid(p, center: new(0.075f, 0.915f, -0.055f), radii: new Vector3(0.082f, 0.095f, 0.08f) * LegGirth);
        float front = Ellipsoid(p, center: new(0.1f, 0.75f, 0.02f), radii: new Vector3(0.07f, 0.16f, 0.07f) * LegGirth);
        float calf = Ellipsoid(p, center: new(0.114f, 0.37f, -0.026f), radii: new Vector3(0.052f, 0.13f, 0.055f) * LegGirth);
        float thigh = Join(Join(Capsule(p, Hip, Knee, 0.09f * LegGirth, 0.06f * LegGirth), seat, 0.05f), front, 0.05f);
        return Join(thigh, Join(Capsule(p, Knee, Ankle, 0.056f * LegGirth, 0.04f * LegGirth), calf, 0.04f), 0.04f);
    }

    /// The right hand, closed round a 4 cm bar.
    public float Hand(Vector3 point)
    {
        // The point is divided by this and the final distance multiplied by it, so the hand grows
        // about the wrist and its distances stay true.
        float size = look.Woman ? 0.92f : 1.04f;
        var offset = point - Wrist;

        // Along the fingers, towards the palm, towards the thumb.
        var p = new Vector3((offset.X - offset.Y) * 0.707f, (-offset.X - offset.Y) * 0.707f, offset.Z) / size;
        float hand = Box(p, center: new(0.052f, 0.004f, -0.002f), halfSize: new(0.045f, 0.017f, 0.041f), rounding: 0.015f);
        // The ball that leads over to the forearm. The square root lets it grow less than the arm:
        // a girth of 1.26 makes it 1.12 times as thick.
        hand = Join(hand, Sphere(p, Vector3.Zero, 0.031f * MathF.Sqrt(ArmGirth)), 0.02f);
        // Finger 0 is the one furthest from the thumb, at -0.034, and shorter; the others follow
        // every 21.5 mm up to 0.0305.
        for (int finger = 0; finger < 4; finger++)
            hand = Join(hand, Finger(p, -0.034f + finger * 0.0215f, finger == 0 ? 0.85f : 1), 0.005f);

        var thumbJoint = new Vector3(0.06f, 0.03f, 0.052f);
        float thumb = MathF.Min(
            Capsule(p, new(0.02f, 0.012f, 0.03f), thumbJoint, 0.015f, 0.0135f),
            Capsule(p, thumbJoint, new(0.094f, 0.054f, 0.047f), 0.013f, 0.011f));
        return Join(hand, thumb, 0.012f) * size;
    }

    /// <summary>
    /// Gets the point after Torso has taken the width out, so these are the measures of an ordinary
    /// build. WomansTorso relies on the same.
    /// </summary>
    static float MansTorso(Vector3 p)
    {
        float ribs = Ellipsoid(p, center: new(0, 1.30f, -0.005f), radii: new(0.168f, 0.19f, 0.112f));
        float belly = Ellipsoid(p, center: new(0, 1.1f, 0), radii: new(0.142f, 0.16f, 0.1f));
        float hips = Ellipsoid(p, center: new(0, 0.955f, -0.005f), radii: new(0.158f, 0.1f, 0.112f));
        float chest = Ellipsoid(Mirrored(p), center: new(0.075f, 1.335f, 0.065f), radii: new(0.08f, 0.06f, 0.05f));
        float upper = Join(ribs, Yoke(p, half: 0.125f, radius: 0.068f), 0.07f);
        return Join(Join(Join(upper, belly, 0.1f), hips, 0.09f), chest, 0.04f);
    }

    static float WomansTorso(Vector3 p)
    {
        float ribs = Ellipsoid(p, center: new(0, 1.29f, -0.01f), radii: new(0.142f, 0.17f, 0.098f));
        float waist = Ellipsoid(p, center: new(0, 1.11f, 0.003f), radii: new(0.112f, 0.15f, 0.085f));
        float hips = Ellipsoid(p, center: new(0, 0.95f, -0.01f), radii: new(0.162f, 0.1f, 0.115f));
        float chest = Ellipsoid(p, center: new(0, 1.285f, 0.055f), radii: new(0.115f, 0.065f, 0.065f));
        float upper = Join(ribs, Yoke(p, half: 0.115f, radius: 0.056f), 0.08f);
        return Join(Join(Join(upper, waist, 0.08f), hips, 0.11f), chest, 0.045f);
    }

    /// From shoulder to shoulder.
    static float Yoke(Vector3 p, float half, float radius) =>
        Sphere(p with { X = MathF.Max(0, MathF.Abs(p.X) - half) }, new(0, 1.405f, -0.015f), radius);

    /// <summary>
    /// Three links: straight out, round towards the palm, and back. `length` moves the two
    /// knuckles, to 0.128 or, for 0.85, to 0.122, while the tip stays at 0.095, so a shorter finger
    /// still closes the grip.
    /// </summary>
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
