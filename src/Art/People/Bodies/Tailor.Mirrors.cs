/*
 * Scatters small glossy facets over a coat's trunk, sleeves and tails. MakeMirrors winds round
 * each form by the golden angle, finds each spot with On or OnSleeve, and sets a MirrorShard
 * there. Sleeves and tails are laid out for the right side and then doubled. A shard's size,
 * outline, colour and tilt are drawn from its seed.
 */
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

// A coat with splinters of mirror sewn all over it, each at an angle of its own.
public sealed partial class Tailor
{
    static readonly Color[] Reflections =
    [
        Color.Hex("F4FBFF"), Color.Hex("A9CBDC"), Color.Hex("6F96AE"),
        Color.Hex("D8E6EA"), Color.Hex("48657C"), Color.Hex("BFE4E0"),
    ];

    Shape MakeMirrors()
    {
        float Coat(Vector3 p) => Shirt(p, ShirtEase);

        int onTrunk = Finely(far: 46, near: 120, close: 160);
        var trunk = new Shape();
        for (int i = 0; i < onTrunk; i++)
        {
            float degrees = Maths.DeltaAngle(0, i * GoldenAngle);
            // Leaves a strip 18 degrees wide bare down the front.
            if (MathF.Abs(degrees) > 9) trunk.Add(MirrorShard(i), On(Coat, degrees, 1 + 0.44f * i / onTrunk, lift: 0.007f));
        }

        var sleeves = new Shape();
        for (int i = 0; i < onTrunk / 3; i++)
        {
            // The count is cut to a whole number but the divisor is not: 46 gives 15 shards over
            // 15.33, so the last one sits at about 0.81 of the way to the wrist.
            var axis = Vector3.Lerp(Shoulder, Wrist, 0.06f + 0.82f * i / (onTrunk / 3f));
            // The trunk uses at most 160 seeds, so offsets of 300 and 600 keep the three sets from
            // repeating each other.
            sleeves.Add(MirrorShard(i + 300), OnSleeve(Coat, axis, i * GoldenAngle));
        }

        var tails = new Shape();
        for (int i = 0; i < onTrunk / 3; i++)
        {
            float height = Hem + 0.03f + (0.92f - Hem) * i / (onTrunk / 3f);
            float degrees = 20 + Maths.Repeat(i * GoldenAngle, 150);
            tails.Add(MirrorShard(i + 600), On(CoatTail, degrees, height, aside: Hip.X, lift: 0.007f));
        }
        return trunk.Follow(UpperBones)
            .Add(sleeves.OnBothSides().Follow(Bone.RightShoulder, Bone.RightArm, Bone.RightForeArm))
            .Add(tails.OnBothSides().Follow(Bone.Hips, Bone.RightUpLeg));
    }

    static Matrix4x4 OnSleeve(Form cloth, Vector3 axis, float degrees)
    {
        var outwards = Quaternion.AngleAxis(degrees, AlongArm) * Vector3.Forward;
        // The ray starts 20 cm out from the arm's axis and runs back towards it, so it meets the
        // sleeve from outside.
        var point = March(cloth, axis + outwards * 0.2f, -outwards);
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.LookRotation(outwards));
        return turn * Matrix4x4.CreateTranslation(point + outwards * 0.007f);
    }

    Shape MirrorShard(int seed)
    {
        float Chance(int salt) => Maths.Hash(seed, salt, 0);

        float size = (isNear ? 0.034f : 0.052f) * (0.7f + 0.6f * Chance(1));
        var rim = new Vector3[4 + seed % 2];
        for (int i = 0; i < rim.Length; i++)
        {
            // A corner moves on by at most half a step, so the corners keep their order round the
            // rim: of four, the second lies between 90 and 135 degrees.
            var corner = Quaternion.Euler(0, 0, 360f * (i + 0.5f * Chance(i + 3)) / rim.Length) * Vector3.Up;
            rim[i] = corner * size * (0.75f + 0.5f * Chance(i + 9));
        }
        // The factor 0.999 keeps the index inside the array: a Chance of 1 gives 5, the last of
        // six.
        var glass = new Paint(Reflections[(int)(Chance(2) * Reflections.Length * 0.999f)], Gloss: 1, Glow: 0.04f);
        return new Shape().Face(Vector3.Forward, glass, rim).Turn(30 * Chance(20) - 15, 30 * Chance(21) - 15, 0);
    }
}
