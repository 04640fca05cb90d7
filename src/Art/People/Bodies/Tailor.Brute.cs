/*
 * Makes the body and gear of the brute, piece by piece. BrutePieces lists the makers. Most of them
 * take a distance function, below 0 inside, cut it down to the stretch they need and have Piece
 * turn it into a shape within a given box, then tint it and tie it to bones. Shorts, strap and
 * belt are the Hide pushed outwards, so they follow when his trunk is reshaped. Paired parts are
 * made for the right side, and OnBothSides has to come before Follow, which picks the left or
 * right bone from where each corner lies.
 */
using static Halvex.Art.Distance;
using static Halvex.Art.Physique;
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

// The laboratory's brute: bare grey-green hide over far too much muscle, torn shorts, and a belt of gas bottles.
// His arms are modelled like a man's; `Person.ArmScale` makes them an ape's.
public sealed partial class Tailor
{
    const int BottlesOnBelt = 6;

    /// <summary>
    /// Right-hand bones are enough, since Follow adds their left twins. No leg bone is among them,
    /// so the hide's lower rim doesn't swing with the stride.
    /// </summary>
    static readonly Bone[] HideBones =
    [
        Bone.Hips, Bone.Spine, Bone.Spine2, Bone.Neck, Bone.RightShoulder, Bone.RightArm, Bone.RightForeArm,
    ];

    /// <summary>
    /// The right eye. The socket, the dark skin around it and the glowing eye are all placed by
    /// this, so they move together.
    /// </summary>
    static readonly Vector3 BruteEye = new(0.031f, 1.648f, 0.128f);
    static readonly Color Belly = Color.Hex("A3A585"), Bruise = Color.Hex("4E5A58");

    /// <summary>
    /// Hands out the methods without calling them, so nothing is built until the caller runs each
    /// one.
    /// </summary>
    IEnumerable<Func<Shape>> BrutePieces() =>
        [MakeHide, MakeBruteLegs, MakeBruteFeet, MakeBruteHands, MakeBruteHead, MakeBruteFace, MakeShorts, MakeRestraints,
            MakeBottleBelt];

    /// <summary>
    /// Trunk and arms in one function, so that the shoulders melt into the chest. The big masses
    /// are blended widely, the chest last and tightly, so that it keeps its edge.
    /// </summary>
    static float Hide(Vector3 p)
    {
        var side = Mirrored(p);
        float ribs = Ellipsoid(p, new(0, 1.3f, -0.025f), new(0.235f, 0.215f, 0.165f));
        float gut = Ellipsoid(p, new(0, 1.09f, 0.04f), new(0.19f, 0.17f, 0.155f));
        float hips = Ellipsoid(p, new(0, 0.95f, 0), new(0.18f, 0.12f, 0.135f));
        float hump = Ellipsoid(p, new(0, 1.475f, -0.1f), new(0.185f, 0.1f, 0.11f));
        float chest = Ellipsoid(side, new(0.1f, 1.345f, 0.105f), new(0.112f, 0.078f, 0.062f));
        float nape = Capsule(side, new(0.04f, 1.55f, -0.03f), new(0.18f, 1.47f, -0.035f), 0.075f, 0.062f);
        float trunk = Join(Join(Join(ribs, gut, 0.09f), hips, 0.09f), hump, 0.06f);
        trunk = Join(Join(trunk, nape, 0.05f), chest, 0.02f);

        // Ridges of muscle under the chest, and the furrow down the back.
        float ridges = MathF.Cos(p.Y * 62) * Near(p.Y - 1.13f, 0.13f) * Near(p.X, 0.11f) * (p.Z > 0 ? 1 : 0);
        // Added to the distance, so it sinks the surface: 14 mm deep down the back, and 0.4 of
        // that, under 6 mm, in front. The ridges are subtracted and swell it by up to 6 mm
        // instead.
        float furrow = Near(p.X, 0.035f) * Near(p.Y - 1.25f, 0.22f) * (p.Z < 0 ? 1 : 0.4f);
        return Join(trunk - ridges * 0.006f + furrow * 0.014f, BruteArm(side), 0.03f);
    }

    /// <summary>
    /// Expects a point that is already mirrored, unlike BruteLeg, which mirrors its own. The
    /// forearm is thickest 30 percent below the elbow, at 0.079, more than the 0.07 of the upper
    /// arm's core.
    /// </summary>
    static float BruteArm(Vector3 side)
    {
        var belly = Vector3.Lerp(Elbow, Wrist, 0.3f);
        float shoulder = Ellipsoid(side, Shoulder + new Vector3(0.028f, 0.004f, -0.004f), new(0.108f, 0.098f, 0.098f));
        float biceps = Ellipsoid(side, Vector3.Lerp(Shoulder, Elbow, 0.62f) + Vector3.Forward * 0.028f,
            new(0.07f, 0.075f, 0.052f));
        float triceps = Ellipsoid(side, Vector3.Lerp(Shoulder, Elbow, 0.5f) - Vector3.Forward * 0.026f,
            new(0.078f, 0.082f, 0.054f));
        float upper = Capsule(side, Shoulder, Elbow, 0.07f, 0.052f);
        float lower = MathF.Min(Capsule(side, Elbow, belly, 0.058f, 0.079f), Capsule(side, belly, Wrist, 0.079f, 0.048f));
        return Join(Join(shoulder, Join(Join(upper, biceps, 0.012f), triceps, 0.012f), 0.016f), lower, 0.02f);
    }

    static float BruteLeg(Vector3 point)
    {
        var side = Mirrored(point);
        float thigh = Capsule(side, Hip, Knee, 0.118f, 0.07f);
        float front = Ellipsoid(side, new(0.112f, 0.73f, 0.035f), new(0.085f, 0.165f, 0.075f));
        float calf = Ellipsoid(side, new(0.118f, 0.36f, -0.035f), new(0.067f, 0.13f, 0.068f));
        float shin = Capsule(side, Knee, Ankle, 0.066f, 0.05f);
        return Join(Join(thigh, front, 0.04f), Join(shin, calf, 0.03f), 0.03f);
    }

    /// Darker towards the back and the hands, pale in front, and blotched all over.
    Color Mottle(Vector3 at, Vector3 normal, Color color)
    {
        // The pale part needs all three: a normal that faces ahead, a place within 0.24 of the
        // middle, and a height between 0.73 and 1.57. Arms and lower legs therefore stay dark.
        float front = Maths.SmoothStep(-0.1f, 0.9f, normal.Z) * Near(at.X, 0.24f) * Near(at.Y - 1.15f, 0.42f);
        float blotch = Maths.SmoothStep(0.1f, 0.6f, Noise.At(at * 9));
        // The bruises go over the pale belly and not under it, so they show there too. The last
        // noise is fine grain of 8 percent either way.
        return color.Mix(Belly, 0.55f * front).Mix(Bruise, 0.5f * blotch).Shade(1 + 0.08f * Noise.At(at * 34));
    }

    Paint HidePaint => new(look.Skin, Detail.Skin, 0.16f);

    Shape MakeHide()
    {
        // Keeps what is above 0.93 and ends the arms 1 cm past the wrist, inside the fists that
        // MakeBruteHands adds.
        static float Bare(Vector3 p) =>
            Overlap(Hide(p), MathF.Max(0.93f - p.Y, Vector3.Dot(Mirrored(p) - Wrist, AlongArm) - 0.01f), 0.01f);

        // Starts 3 cm below the cut at 0.93, so that the cut face lies inside the box.
        var room = Bounds.Between(new(-0.66f, 0.9f, -0.27f), new(0.66f, 1.66f, 0.25f));
        return Piece(Bare, room, cell: 0.0135f, share: 4200, HidePaint, wear: 0.75f).Tint(Mottle).Follow(HideBones);
    }

    Shape MakeBruteLegs()
    {
        // There is no skin between 0.62 and 0.93. The shorts hide the gap: their hem hangs no
        // higher than 0.57 + 0.035 = 0.605 and their waist is at 1. Raise the hem and this limit
        // has to rise as well.
        static float Bare(Vector3 p) => Overlap(BruteLeg(p), MathF.Max(0.07f - p.Y, p.Y - 0.62f), 0.01f);

        var room = Bounds.Between(new(0.01f, 0.04f, -0.16f), new(0.27f, 0.66f, 0.16f));
        return Piece(Bare, room, cell: 0.0125f, share: 620, HidePaint, wear: 0.7f).Tint(Mottle).OnBothSides().Follow(LegBones);
    }

    /// Three toes are enough for him.
    Shape MakeBruteFeet()
    {
        static float Foot(Vector3 p)
        {
            float foot = Capsule(p, Ankle + new Vector3(0, -0.015f, -0.01f), new(0.13f, 0.04f, 0.1f), 0.058f, 0.052f);
            foreach (float aside in (ReadOnlySpan<float>)[-0.046f, 0, 0.046f])
            {
                var root = new Vector3(0.13f + aside * 0.8f, 0.038f, 0.1f);
                foot = Join(foot, Capsule(p, root, new(0.132f + aside * 1.15f, 0.03f, 0.165f), 0.031f, 0.026f), 0.012f);
            }
            // Cuts the sole flat, 4 mm above the ground. The foot's front end would otherwise
            // reach down to 0.04 - 0.052 = -0.012.
            return Overlap(foot, 0.004f - p.Y, 0.008f);
        }

        var room = Bounds.Between(new(0.01f, -0.02f, -0.12f), new(0.26f, 0.16f, 0.23f));
        var foot = Piece(Foot, room, cell: 0.01f, share: 420, HidePaint.Shade(0.86f), wear: 0.8f);
        var nail = Bead(0.016f, new Paint("3A3B36", gloss: 0.4f)).Scale(1, 0.7f, 1.2f);
        // The same offsets and the same factor of 1.15 as for the toes' tips above, or the nails
        // would sit beside their toes.
        foreach (float aside in (ReadOnlySpan<float>)[-0.046f, 0, 0.046f])
            foot.Add(nail.Copy().Move(0.132f + aside * 1.15f, 0.042f, 0.183f));
        return foot.OnBothSides().Follow(FootBones);
    }

    Shape MakeBruteHands()
    {
        const float Size = 1.34f;
        // Enlarges the man's hand about the wrist, so it stays on the arm. The distance is
        // multiplied back to match the larger size.
        float Fist(Vector3 p) => body.Hand(Wrist + (p - Wrist) / Size) * Size;

        var room = Bounds.Between(new(0.45f, 0.78f, -0.11f), new(0.76f, 1.14f, 0.12f));
        return Piece(Fist, room, cell: 0.0085f, share: 620, HidePaint.Shade(0.82f), wear: 0.5f)
            .OnBothSides().Follow(Bone.RightHand);
    }

    /// <summary>
    /// Placed straight on the figure, without OnHead. Sockets and mouth are carved after everything
    /// is joined, since a later Join would fill them again.
    /// </summary>
    static float Skull(Vector3 p)
    {
        var side = Mirrored(p);
        float head = Ellipsoid(p, new(0, 1.665f, 0.035f), new(0.076f, 0.076f, 0.09f));
        float jaw = Ellipsoid(side, new(0.018f, 1.588f, 0.08f), new(0.07f, 0.046f, 0.068f));
        float chin = Ellipsoid(p, new(0, 1.566f, 0.128f), new(0.046f, 0.03f, 0.03f));
        float brow = Capsule(side, new(0.012f, 1.674f, 0.122f), new(0.056f, 1.682f, 0.095f), 0.019f, 0.017f);
        float cheek = Ellipsoid(side, new(0.052f, 1.63f, 0.09f), new(0.026f, 0.022f, 0.03f));
        float nose = Capsule(side, new(0, 1.655f, 0.126f), new(0.008f, 1.632f, 0.14f), 0.011f, 0.013f);
        float neck = Capsule(p, new(0, 1.47f, -0.02f), new(0, 1.62f, 0.02f), 0.11f, 0.078f);
        float socket = Ellipsoid(side, BruteEye + new Vector3(0, 0, 0.012f), new(0.021f, 0.011f, 0.018f));
        float mouth = Ellipsoid(p, new(0, 1.601f, 0.155f), new(0.052f, 0.006f, 0.034f));

        float skull = Join(Join(Join(head, jaw, 0.03f), chin, 0.014f), neck, 0.02f);
        skull = Join(Join(Join(skull, brow, 0.01f), cheek, 0.014f), nose, 0.006f);
        return Carve(Carve(skull, socket, 0.006f), mouth, 0.004f);
    }

    Shape MakeBruteHead()
    {
        // The cut slants: it keeps what is above 1.5 at z = 0 but above 1.47 at z = 0.1, so the
        // throat reaches further down in front, into the trunk.
        static float Bare(Vector3 p) => Overlap(Skull(p), 1.5f - p.Y - p.Z * 0.3f, 0.01f);

        Color Features(Vector3 at, Vector3 normal, Color color)
        {
            float socket = Near(Vector3.Distance(Mirrored(at), BruteEye), 0.026f);
            // 1.601 is the height at which Skull carves the mouth; the two have to agree.
            float lips = Near(at.Y - 1.601f, 0.012f) * (at.Z > 0.11f ? 1 : 0) * Near(at.X, 0.06f);
            return Mottle(at, normal, color).Mix(Bruise.Shade(0.5f), 0.7f * socket).Mix(Color.Hex("4C2F2C"), 0.8f * lips);
        }

        var room = Bounds.Between(new(-0.15f, 1.45f, -0.14f), new(0.15f, 1.77f, 0.2f));
        return Piece(Bare, room, cell: 0.0075f, share: 1700, HidePaint, wear: 0.5f).Tint(Features)
            .Follow(Bone.Spine2, Bone.Neck, Bone.Head)
            .Change((ref vertex) =>
            {
                // Follow alone would let jaw and cheeks lag behind with the neck. Above 1.58 the
                // skin follows the head rigidly, as the eyes, tusks and ears do, so they can't
                // drift apart. UnitX leaves the other three bones without weight.
                if (vertex.Position.Y > 1.58f) (vertex.Bone0, vertex.Weights) = ((byte)Bone.Head, Vector4.UnitX);
            });
    }

    /// Lamps of eyes, so that he is known in the dark, and two teeth that never fitted in.
    Shape MakeBruteFace()
    {
        var eye = Bead(0.0125f, new Paint("FFC23A", gloss: 0.5f, glow: 0.9f)).Scale(1.25f, 0.75f, 0.7f).Move(BruteEye);
        var tusk = Solid.Rod(new(0.034f, 1.59f, 0.142f), new(0.038f, 1.634f, 0.154f), 0.0105f, 0.002f, isNear ? 7 : 4,
            new Paint("D8CDA8", gloss: 0.4f));
        var ear = Bead(0.022f, HidePaint.Shade(0.8f)).Scale(0.4f, 1, 0.8f).Turn(0, -20, 0).Move(0.082f, 1.655f, 0.02f);
        return eye.Add(tusk).Add(ear).OnBothSides().FollowOnly((byte)Bone.Head);
    }

    float Shorts(Vector3 p)
    {
        // Torn off above the knee, no two threads alike.
        float hem = 0.57f + 0.035f * MathF.Sin(MathF.Atan2(p.X - MathF.CopySign(0.11f, p.X), p.Z) * 7 + p.X * 9);
        // The cloth lies 12 mm off the trunk and 18 mm off the legs, where it hangs looser.
        // Holding the height at 1.02 changes only points above the waist, which the cut at 1
        // removes anyway.
        float cloth = Join(Hide(p with { Y = MathF.Min(p.Y, 1.02f) }) - 0.012f, BruteLeg(p) - 0.018f, 0.04f);
        // Folds move the surface by 13 mm at most, deepest around 0.66, so points more than 4 cm
        // away are spared the noise.
        if (cloth < 0.04f) cloth -= Folds(p) * (0.004f + 0.009f * Near(p.Y - 0.66f, 0.18f));
        // Opens a 2 cm slot between the legs below 0.8, where the Join would otherwise web them
        // together.
        cloth = Carve(cloth, MathF.Max(Band(p.X, 0.01f), p.Y - 0.8f), 0.02f);
        return Overlap(Overlap(cloth, p.Y - 1, 0.01f), hem - p.Y, 0.006f);
    }

    Shape MakeShorts()
    {
        var room = Bounds.Between(new(-0.3f, 0.5f, -0.22f), new(0.3f, 1.04f, 0.24f));
        return Piece(Shorts, room, cell: 0.013f, share: 1100, Cloth(look.Trousers)).Follow(LegBones);
    }

    /// What was to hold him: a collar with its lamp, a strap across the chest, shackles with a torn-off chain.
    Shape MakeRestraints()
    {
        static float Strap(Vector3 p)
        {
            // The strap climbs 0.95 for each step sideways. The factor 0.72 is about 1 / sqrt(1 +
            // 0.95 * 0.95) and turns the height offset into a true distance across the strap,
            // which makes it 5.6 cm wide.
            float band = MathF.Max(Band((p.Y - 1.29f - p.X * 0.95f) * 0.72f, 0.028f), MathF.Abs(p.X) - 0.2f);
            return Overlap(Hide(p) - 0.011f, band, 0.005f);
        }

        var room = Bounds.Between(new(-0.29f, 1, -0.24f), new(0.29f, 1.58f, 0.24f));
        var strap = Piece(Strap, room, cell: 0.0115f, share: 520, LeatherPaint, wear: 0.5f);
        // Follow changes the strap itself, so it has to run before collar and shackles are added;
        // they are tied to bones of their own.
        strap.Add(Block(0.075f, 0.075f, 0.02f, MetalPaint), On(Strap, 0, 1.29f, lift: 0.006f)).Follow(HideBones);

        Vector2[] band = [new(0.118f, -0.022f), new(0.136f, -0.018f), new(0.136f, 0.018f), new(0.118f, 0.022f)];
        // Lamp and block are added before the turn, so they tilt with the ring about its middle,
        // and the whole is then moved to the neck.
        var collar = Solid.Lathe(band, isNear ? 20 : 9, MetalPaint).WithBack(0.6f)
            .Add(Bead(0.017f, new Paint("FF4A30", gloss: 0.6f, glow: 1)).Move(0, 0, 0.14f))
            .Add(Block(0.05f, 0.05f, 0.02f, MetalPaint.Shade(0.7f)).Move(0, 0, 0.13f))
            .Turn(24, 0, 0).Move(0, 1.528f, 0.012f).Follow(Bone.Spine2);

        var (from, to) = (Wrist - AlongArm * 0.085f, Wrist - AlongArm * 0.02f);
        var shackle = Solid.Rod(from, to, 0.068f, 0.062f, isNear ? 12 : 6, MetalPaint, bevel: 0.006f);
        if (isNear)
        {
            // Nine points at steps of 45 degrees: the last falls on the first, at 360, and closes
            // the ring.
            Vector3[] link = [.. Enumerable.Range(0, 9).Select(i => Quaternion.Euler(0, 0, i * 45) * Vector3.Up * 0.022f)];
            var ring = Solid.Tube(link, _ => 0.006f, 5, MetalPaint.Shade(0.8f));
            // The rings are 44 mm across but hang 35 mm apart, each a quarter turn from the one
            // before, so they pass through each other like a chain.
            for (int i = 0; i < 3; i++)
                shackle.Add(ring.Copy().Turn(0, i * 90, 0).Move(to + new Vector3(0.02f, -0.06f - 0.035f * i, 0)));
        }
        return strap.Add(collar).Add(shackle.OnBothSides().Follow(Bone.RightForeArm));
    }

    Shape MakeBottleBelt()
    {
        // 26 mm off the hide against the shorts' 12, so the leather lies over the cloth. The z
        // term lets it sag in front, by 1 cm at z = 0.2.
        float Leather(Vector3 p) => Overlap(Hide(p) - 0.026f, Band(p.Y - 0.985f + p.Z * 0.05f, 0.032f), 0.008f);

        var room = Bounds.Between(new(-0.28f, 0.92f, -0.22f), new(0.28f, 1.06f, 0.26f));
        var belt = Piece(Leather, room, cell: 0.011f, share: 360, LeatherPaint.Shade(0.8f), wear: 0.5f);
        belt.Add(Block(0.085f, 0.07f, 0.02f, Brass), On(Leather, 0, 0.98f, lift: 0.004f));

        var bottle = GasBottle.Make(isNear ? 12 : 6).Scale(0.62f);
        for (int i = 0; i < BottlesOnBelt; i++)
        {
            // Bottles alternate between the sides, at 46, -46, 90, -90, 134 and -134 degrees,
            // which leaves the buckle at 0 free. A fourth pair would come to 178 and -178 and
            // collide at the back.
            float degrees = (i % 2 == 0 ? 1 : -1) * (46 + 44 * (i / 2));
            belt.Add(bottle.Copy().Turn(0, 0, i % 2 == 0 ? -7 : 7).Move(0, -0.04f, 0.028f), On(Leather, degrees, 0.975f));
        }
        return belt.Follow(Bone.Hips);
    }
}
