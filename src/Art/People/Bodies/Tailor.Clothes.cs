/*
 * Builds a figure's garments, hands and bare arms as shapes tied to its bones. Clothes picks
 * builders to suit the look; most describe a surface as a distance function, negative inside,
 * which Piece samples within a box called room, and Follow then binds the result. Trousers and
 * Shirt swell the body's own distances outwards and cut off the ends. Pairs such as boots are
 * modelled at positive X and mirrored. LengthOf ties shirt, cuffs and bare arms together, so
 * changing a sleeve length moves all three.
 */
using static Halvex.Art.Distance;
using static Halvex.Art.Physique;
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

// What everybody wears: trousers, shoes and a shirt; and the arms and hands that come out of it.
public sealed partial class Tailor
{
    /// <summary>
    /// A dot product with this unit vector gives metres down the arm from Shoulder. It belongs to
    /// the arm at positive X, so points of the other arm must be mirrored first.
    /// </summary>
    static readonly Vector3 AlongArm = Vector3.Normalize(Wrist - Shoulder);

    IEnumerable<Func<Shape>> Clothes()
    {
        yield return MakeTrousers;
        yield return look.Footwear switch
        {
            Footwear.Boots => MakeBoots,
            Footwear.Slippers => MakeSlippers,
            _ => MakeBareFeet,
        };
        yield return MakeShirt;
        yield return MakeHands;
        if (isNear) yield return MakeCuffs;
        if (!Has(Kit.Scarf)) yield return MakeCollar;
        if (look.LeftSleeve != Sleeve.Long) yield return () => MakeBareArm(look.LeftSleeve).Scale(-1, 1, 1).Follow(UpperBones);
        if (look.RightSleeve != Sleeve.Long) yield return () => MakeBareArm(look.RightSleeve).Follow(UpperBones);
    }

    float Trousers(Vector3 p)
    {
        float hem = look.Footwear == Footwear.Slippers ? 0.16f : 0.245f;
        // Centres the bulge 0.055 above the hem: with boots that is 0.245 + 0.055 = 0.3, the
        // height where Boot is cut off, so the cloth swells over the boot top.
        float bloused = Near(p.Y - hem - 0.055f, 0.12f);
        float cloth = Join(body.Torso(p) - 0.006f, body.Leg(p) - 0.014f, 0.05f) - bloused * 0.016f;
        if (cloth < 0.04f)
            cloth -= Folds(p) * (0.004f + 0.008f * (Near(p.Y - 0.5f, 0.2f) + bloused) + 0.005f * Near(p.Y - 0.86f, 0.16f));

        // Thick thighs would grow together, and then drag a web between them.
        cloth = Carve(cloth, MathF.Max(Band(p.X, 0.013f), p.Y - 0.81f), 0.025f);
        // Keeps what lies between the hem and 1.03. Shirt reaches down to 0.962, so the two
        // overlap by about 7 cm and no gap opens at the waist.
        return Overlap(Overlap(cloth, p.Y - 1.03f, 0.01f), hem - p.Y, 0.02f);
    }

    Shape MakeTrousers()
    {
        var room = Bounds.Between(new(-0.3f, 0.12f, -0.22f), new(0.3f, 1.06f, 0.3f));
        var trousers = Piece(Trousers, room, cell: 0.014f, share: 1900, Cloth(look.Trousers));
        if (Has(Kit.Dots)) trousers.Add(MakeDots());
        return trousers.Follow(LegBones);
    }

    Shape MakeDots()
    {
        var dots = new Shape();
        var dot = Disc(0.017f, new Paint("F4EEDC"));
        for (int row = 0; row < 6; row++)
        {
            // Odd rows start 30 degrees later to stagger the dots: row 0 gives -30, 30, 90, 150
            // and row 1 gives 0, 60, 120, 180.
            for (int degrees = -30 + row % 2 * 30; degrees < 210; degrees += 60)
                dots.Add(dot, On(Trousers, degrees, 0.22f + row * 0.085f, aside: Knee.X, lift: 0.005f));
        }
        return dots.OnBothSides();
    }

    static float Shoe(Vector3 p) => Join(
        Ellipsoid(p, new(0.119f, 0.055f, -0.035f), new(0.047f, 0.055f, 0.055f)),
        Ellipsoid(p, new(0.127f, 0.045f, 0.09f), new(0.05f, 0.048f, 0.095f)),
        0.06f);

    /// <summary>
    /// Blends a shaft into Shoe, then cuts it flat at 0.02 and 0.3. The sole spans -0.002 to 0.034,
    /// so it overlaps the lower cut and hides it.
    /// </summary>
    float Boot(Vector3 p)
    {
        float girth = body.LegGirth;
        float shaft = Capsule(
            p, from: new(0.112f, 0.3f, -0.015f), Ankle + new Vector3(0, 0.01f, 0), fromRadius: 0.062f * girth, toRadius: 0.048f);
        return Overlap(Overlap(Join(shaft, Shoe(p), 0.04f), 0.02f - p.Y, 0.005f), p.Y - 0.3f, 0.01f);
    }

    Shape MakeBoots()
    {
        var room = Bounds.Between(new(0.02f, 0, -0.13f), new(0.23f, 0.33f, 0.22f));
        var boot = Piece(Boot, room, cell: 0.011f, share: 330, LeatherPaint, wear: 0.7f).Add(MakeSole());
        if (!isNear) return boot.OnBothSides().Follow(FootBones);

        float Straps(Vector3 p) =>
            Overlap(Boot(p) - 0.006f, MathF.Min(Band(p.Y - 0.215f, 0.01f), Band(p.Y - 0.155f + p.Z * 0.3f, 0.01f)), 0.004f);

        return boot.Add(Piece(Straps, room, cell: 0.0095f, share: 170, LeatherPaint.Shade(0.65f), wear: 0.3f))
            .OnBothSides()
            .Follow(FootBones);
    }

    Shape MakeSlippers()
    {
        // The rim is 0.06 high behind Z = 0 and climbs with Z in front: 0.05 forward it is 0.11,
        // so the toes stay covered.
        float Slipper(Vector3 p) => Overlap(Shoe(p), MathF.Max(0.02f - p.Y, p.Y - 0.06f - MathF.Max(0, p.Z)), 0.008f);

        var room = Bounds.Between(new(0.02f, 0, -0.13f), new(0.23f, 0.14f, 0.22f));
        var slipper = Piece(Slipper, room, cell: 0.011f, share: 200, LeatherPaint).Add(MakeSole());
        // Bare ankle between slipper and trousers: it starts below the 0.06 rim and ends 4 cm
        // above the 0.16 hem.
        slipper.Add(Solid.Rod(Ankle with { Y = 0.04f }, Ankle with { Y = 0.2f }, 0.042f, 0.036f, isNear ? 10 : 5, SkinPaint));
        return slipper.OnBothSides().Follow(FootBones);
    }

    Shape MakeSole()
    {
        static float Sole(Vector3 p)
        {
            // Flattened points turn the ellipsoids into footprints. They share their X and Z
            // centres with Shoe but are wider, 0.053 against 0.047 at the heel, so the sole sticks
            // out; move both together.
            float heel = Ellipsoid(p.Flat, new(0.119f, 0, -0.035f), new(0.053f, 1, 0.062f));
            float toes = Ellipsoid(p.Flat, new(0.127f, 0, 0.09f), new(0.056f, 1, 0.102f));
            return Overlap(Join(heel, toes, 0.06f), Band(p.Y - 0.016f, 0.018f), 0.008f);
        }

        var room = Bounds.Between(new(0.03f, -0.03f, -0.13f), new(0.22f, 0.06f, 0.22f));
        return Piece(Sole, room, cell: 0.01f, share: 110, LeatherPaint.Shade(0.45f), wear: 0.2f);
    }

    /// Metres from the shoulder.
    static float LengthOf(Sleeve sleeve) => sleeve switch
    {
        Sleeve.Bare => -0.03f,
        Sleeve.Short => 0.15f,
        Sleeve.Rolled => 0.35f,
        _ => 0.525f,
    };

    /// The shirt, or with more `ease` a jacket over it.
    float Shirt(Vector3 p, float ease)
    {
        var side = Mirrored(p);
        float cloth = Join(body.Torso(p), body.Arm(p), 0.03f) - ease;
        // The cuts below can just take cloth away, so a point this far outside stays outside and
        // may leave early.
        if (cloth > 0.04f) return cloth;

        float creased = Near(Vector3.Distance(side, Elbow), 0.12f) + Near(p.Y - 1.04f, 0.14f)
            + Near(Vector3.Distance(side, new Vector3(0.17f, 1.33f, 0)), 0.13f);
        cloth -= Folds(p) * (0.003f + 0.007f * creased);

        // Cloth bunches in rings at the elbow.
        float pastElbow = Vector3.Dot(side - Elbow, AlongArm);
        // One ring takes 2π / 135, about 4.7 cm, along the arm; the Z term slants it.
        cloth -= 0.0035f * MathF.Sin(pastElbow * 135 + p.Z * 45) * Near(Vector3.Distance(side, Elbow), reach: 0.15f);

        // A sleeve ends across the arm; the cut must not reach the flank below it.
        float pastCuff = Vector3.Dot(side - Shoulder, AlongArm) - LengthOf(p.X < 0 ? look.LeftSleeve : look.RightSleeve);
        // Inside the swollen torso below 1.37 the second term is negative, so Min keeps that cloth
        // even where pastCuff is positive.
        float cut = MathF.Min(pastCuff, MathF.Max(body.Torso(p) - ease - 0.012f, p.Y - 1.37f));
        float neckline = p.Y - 1.49f + p.Z * 0.3f;
        return Overlap(Overlap(cloth, cut, 0.008f), MathF.Max(0.962f - p.Y, neckline), 0.01f);
    }

    bool IsCovered => look.Top is Top.Jacket or Top.LongCoat;

    Paint ShirtPaint => Cloth(IsCovered ? look.Coat : look.Shirt);

    float ShirtEase => IsCovered ? 0.022f : 0.012f;

    Shape MakeShirt()
    {
        var room = Bounds.Between(new(-0.64f, 0.93f, -0.22f), new(0.64f, 1.56f, 0.3f));
        // Modelled whole and not mirrored, because the two sleeves may differ in length.
        return Piece(p => Shirt(p, ShirtEase), room, cell: 0.0135f, share: 2000, ShirtPaint, wear: 0.75f).Follow(UpperBones);
    }

    /// Stands up behind the neck, folds over, and ends in a point on either side of the throat.
    Shape MakeCollar()
    {
        const float OpenDegrees = 14;
        float height = IsCovered ? 0.052f : 0.036f;

        // Maps two parameters to half a collar: round runs from the back of the neck (0) to 14
        // degrees short of the middle front (1), over from the foot (0) to the folded edge (1).
        Vector3 Surface(float round, float over)
        {
            var outwards = Quaternion.Euler(0, float.Lerp(180, OpenDegrees, round), 0) * Vector3.Forward;
            float front = Maths.SmoothStep(0.45f, 1, round);
            // The sine lifts the cloth to full height at over = 0.5 and returns it to zero at 1,
            // which makes the fold. At the throat the height shrinks to 55 percent.
            float stand = MathF.Sin(over * MathF.PI) * height * (1 - 0.45f * front);
            float spread = over * (0.03f + 0.05f * front + ShirtEase);
            var foot = new Vector3(0, 1.494f - 0.018f * outwards.Z + ShirtEase * 0.4f, -0.018f);
            return foot + outwards * (body.NeckRadius + 0.006f - 0.012f * front + spread)
                + Vector3.Up * (stand - over * over * 0.024f * front);
        }

        var paint = look.Top == Top.LongCoat ? AccentPaint : look.Top == Top.Poncho ? CoatPaint : ShirtPaint.Shade(1.1f);
        return Solid.Sheet(Finely(far: 3, near: 6, close: 12), Finely(far: 2, near: 3, close: 6), Surface, paint)
            .WithBack(shade: 0.7f)
            .OnBothSides()
            .Follow(Bone.Spine2);
    }

    Shape MakeCuffs()
    {
        Shape Cuff(Sleeve sleeve)
        {
            if (sleeve == Sleeve.Bare) return new();
            bool isRolled = sleeve == Sleeve.Rolled;
            var end = Shoulder + AlongArm * (LengthOf(sleeve) + 0.004f);
            var start = end - AlongArm * (isRolled ? 0.048f : 0.028f);
            // The start lies on the arm's axis, where the distance is minus the arm's radius. With
            // -0.04, an ease of 0.012 and a rolled sleeve this gives 0.04 + 0.012 + 0.011 = 0.063.
            float radius = -body.Arm(start) + ShirtEase + (isRolled ? 0.011f : 0.006f);
            var paint = ShirtPaint.Shade(isRolled ? 1.15f : 0.85f);
            return Solid.Rod(start, end, radius, radius - 0.002f, isClose ? 16 : 9, paint, bevel: isRolled ? 0.009f : 0.004f);
        }

        // The flip comes before the right cuff is added, so it affects the left one alone.
        return Cuff(look.LeftSleeve).Scale(-1, 1, 1).Add(Cuff(look.RightSleeve)).Follow(Bone.RightArm, Bone.RightForeArm);
    }

    Shape MakeBareArm(Sleeve sleeve)
    {
        // Starts the skin up inside the sleeve so that no gap shows: rolled begins at 0.35 - 0.03
        // = 0.32.
        float from = LengthOf(sleeve) - (sleeve == Sleeve.Bare ? 0.08f : 0.03f);
        float Arm(Vector3 p) => Overlap(body.Arm(p), from - Vector3.Dot(p - Shoulder, AlongArm), 0.01f);

        int share = sleeve == Sleeve.Rolled ? 180 : 420;
        var room = Bounds.Between(new(0.06f, 0.97f, -0.13f), new(0.63f, 1.53f, 0.11f));
        return Piece(Arm, room, cell: 0.012f, share, SkinPaint, wear: 0.3f);
    }

    Shape MakeHands()
    {
        var paint = Has(Kit.Gloves) ? new Paint("4A423A", Detail.Skin, 0.15f) : SkinPaint;
        var room = Bounds.Between(new(0.48f, 0.86f, -0.08f), new(0.70f, 1.11f, 0.09f));
        var hand = Piece(body.Hand, room, cell: 0.0065f, share: 480, paint, wear: 0.35f);

        // The wrist is a ball joint: blended skin would wring itself thin when the hand turns.
        hand.OnBothSides().Follow(Bone.RightHand);
        // The hand is already mirrored and bound here. Adding the band sooner would mirror it
        // twice and tie it to the hand as well.
        if (Has(Kit.Gloves) && isNear)
            hand.Add(Wristband(from: 0.04f, to: 0.008f, paint.Shade(1.2f)).OnBothSides().Follow(Bone.RightForeArm));
        return Has(Kit.Watches) ? hand.Add(MakeWatches()) : hand;
    }

    Shape Wristband(float from, float to, Paint paint) =>
        Solid.Rod(
            Wrist - AlongArm * from, Wrist - AlongArm * to, 0.039f * body.ArmGirth, 0.036f * body.ArmGirth, sides: 10, paint,
            bevel: 0.004f);

    Shape MakeWatches()
    {
        // Sits at 0.055, the middle of a strap that runs from 0.07 to 0.04 behind the wrist.
        var face = Wrist - AlongArm * 0.055f + new Vector3(0.026f, 0.026f, 0);
        var outwards = new Vector3(0.007f, 0.007f, 0);
        return Wristband(0.07f, 0.04f, Rubber)
            .Add(Rod(face, face + outwards, 0.024f, Brass))
            .Add(Rod(face, face + outwards * 1.2f, 0.018f, new Paint("EAF4F0", gloss: 0.8f, glow: 0.2f)))
            .OnBothSides()
            .Follow(Bone.RightForeArm);
    }
}
