/*
 * Sculpts the vests, plates, coats and capes that go over the shirt. Tops looks at the outfit and
 * hands out the makers, which Make then runs in parallel, so they must only read the fields they
 * share. Each garment is a distance form, negative inside the cloth, that Piece turns into a mesh
 * within a room. Trunk is the base for vest and coat front, and Cape for poncho and leaf cloak.
 * Small parts are set on the same forms through On, and Follow ties the result to bones.
 */
using static Halvex.Art.Distance;
using static Halvex.Art.Physique;
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

// What is worn over the shirt. It gives a person most of his outline.
public sealed partial class Tailor
{
    static readonly Bone[] CapeBones = [Bone.Spine, Bone.Spine2, Bone.RightShoulder, Bone.RightArm];
    static readonly Bounds TrunkRoom = Bounds.Between(new(-0.3f, 1.02f, -0.24f), new(0.3f, 1.58f, 0.32f));
    /// <summary>
    /// A room has to reach past the form's own cuts, or the cloth would end at the wall of the
    /// room: the cape's points hang down to 0.86, and this begins at 0.83.
    /// </summary>
    static readonly Bounds CapeRoom = Bounds.Between(new(-0.42f, 0.83f, -0.26f), new(0.42f, 1.55f, 0.26f));

    IEnumerable<Func<Shape>> Tops()
    {
        // Tails depend on the kit and not on the top, so they can come together with any of the
        // garments below.
        if (Has(Kit.CoatTails)) yield return MakeCoatTails;
        if (look.Top is Top.Carrier or Top.LightVest or Top.Plates) yield return MakeVest;
        if (look.Top == Top.Plates) yield return MakePlates;
        if (look.Top is Top.Jacket or Top.LongCoat) yield return MakeCoatFront;
        if (look.Top == Top.Poncho) yield return MakePoncho;
        if (look.Top == Top.LeafCloak) yield return MakeLeafCloak;
    }

    /// The outermost cloth on the trunk, for things that are worn on top of it all.
    float Trunk(Vector3 p) => body.Torso(p) - look.Top switch
    {
        Top.None => 0.014f,
        Top.Jacket or Top.LongCoat => 0.024f,
        _ => 0.034f,
    };

    float Vest(Vector3 p)
    {
        // The arm holes move outwards with the body: a width of 1.2 puts their middle at 0.245
        // instead of 0.225.
        float armHole = Ellipsoid(
            Mirrored(p), center: new(0.225f + 0.1f * (look.Width - 1), 1.39f, -0.01f), radii: new(0.1f, 0.155f, 0.26f));
        // Flattening z makes the hole run right through from front to back.
        float neckHole = Ellipsoid(p.WithZ(0), new(0, 1.55f, 0), new(0.09f, 0.16f, 1));
        float vest = Carve(Carve(Trunk(p), armHole, 0.02f), neckHole, 0.015f);
        // Positive below a height of 1.1, so the overlap leaves only the cloth above it.
        return Overlap(vest, 1.1f - p.Y, 0.012f);
    }

    Shape MakeVest()
    {
        var vest = Piece(Vest, TrunkRoom, cell: 0.013f, share: 1000, GearPaint, wear: 0.7f);
        var dark = GearPaint.Shade(0.72f);
        if (look.Top == Top.Carrier)
        {
            // Three pouches across the belly, each with a darker lid that is a little wider and
            // deeper than the pouch, so that it stands out on all sides. Lids are left out from
            // afar.
            foreach (float degrees in new[] { -27f, 0, 27 })
            {
                vest.Add(Block(0.068f, 0.125f, 0.045f, GearPaint), On(Vest, degrees, 1.175f));
                if (isNear) vest.Add(Block(0.07f, 0.035f, 0.052f, dark), On(Vest, degrees, 1.225f));
            }
            vest.Add(Block(0.05f, 0.03f, 0.012f, AccentPaint), On(Vest, 20, 1.345f, lift: 0.004f));
            vest.Add(Rod(new(-0.105f, 1.38f, 0.135f), new(-0.128f, 1.56f, 0.08f), 0.0035f, Rubber));
        }
        if (look.Top == Top.LightVest)
            vest.Add(new Shape().Add(Block(0.07f, 0.09f, 0.035f, dark), On(Vest, 24, 1.165f)).OnBothSides());
        if (look.Top != Top.Plates) vest.Add(Block(0.045f, 0.1f, 0.032f, Rubber), On(Vest, -38, 1.335f));
        // A bedroll takes the place of the pack on the back.
        if (!Has(Kit.Bedroll))
        {
            vest.Add(Block(0.2f, 0.2f, 0.03f, dark), On(Vest, 180, 1.3f));
            vest.Add(Block(0.15f, 0.06f, 0.05f, GearPaint), On(Vest, 180, 1.15f));
        }
        return vest.Follow(TrunkBones);
    }

    /// Armour of whatever sheet metal there was, with patches riveted on.
    Shape MakePlates()
    {
        // An egg round the shoulder, of which only the part above and outside a slanting plane is
        // kept.
        static float Pauldron(Vector3 p) => Overlap(
            Ellipsoid(p, Shoulder + new Vector3(0.03f, -0.01f, 0), new(0.13f, 0.125f, 0.125f)),
            -Distance.Plane(p - Shoulder, new(0.6f, 0.7f, 0), 0.005f),
            0.012f);

        var room = Bounds.Between(new(0.05f, 1.25f, -0.17f), new(0.38f, 1.58f, 0.14f));
        var plates = Piece(Pauldron, room, cell: 0.012f, share: 220, MetalPaint, crease: 0.7f);
        plates.Add(Block(width: 0.07f, height: 0.012f, depth: 0.09f, AccentPaint).Turn(0, 0, -40)
            .Move(Shoulder + new Vector3(0.108f, 0.084f, 0)));
        // The pauldrons are doubled and bound to the arm before the sheets join them, because the
        // sheets already cover front and back and follow the spine instead.
        plates.OnBothSides().Follow(Bone.RightArm);

        var rust = new Paint("9A5A34", Detail.Metal, 0.2f);
        var sheets = new Shape();
        foreach (float degrees in new[] { 0f, 180 })
        {
            // The cuts go through points on the plate's edges, half of its width (0.165) and half
            // of its depth (0.03). The patches are centred at 0.032 and 0.012 deep, so they stand
            // 8 mm proud of the face.
            var plate = new Plate(new(0.33f, 0.27f, 0.06f))
                .CutBothSides(new(0.165f, 0.07f, 0), new(1, 1, 0))
                .CutBothSides(new(0.165f, -0.09f, 0), new(1, -0.8f, 0))
                .CutBothSides(new(0.07f, 0, 0.03f), new(0.4f, 0, 1))
                .ToShape(bevel: 0.008f, MetalPaint)
                .Add(Block(width: 0.09f, height: 0.07f, depth: 0.012f, rust).Turn(0, 0, 12).Move(0.02f, -0.05f, 0.032f))
                .Add(Block(width: 0.05f, height: 0.09f, depth: 0.012f, AccentPaint).Turn(0, 0, -8).Move(-0.035f, 0.055f, 0.032f));
            sheets.Add(plate, On(Vest, degrees, 1.28f));
        }
        return plates.Add(sheets.Follow(Bone.Spine2));
    }

    /// Opening and buttons; the coat itself is the shirt's form with more ease.
    Shape MakeCoatFront()
    {
        float Opening(Vector3 p)
        {
            // The strip is 4.4 cm wide up to a height of 1.2 and then spreads like a lapel: at
            // 1.47, where it ends, half of it measures about 0.065.
            float half = 0.022f + MathF.Max(0, p.Y - 1.2f) * 0.16f;
            // A layer 7 mm over the trunk's cloth, kept only in front of z 0.03 and between the
            // heights 1 and 1.47.
            return Overlap(
                Trunk(p) - 0.007f,
                MathF.Max(MathF.Max(Band(p.X, half), 0.03f - p.Z), Band(p.Y - 1.235f, 0.235f)),
                0.004f);
        }

        bool isGrand = look.Top == Top.LongCoat;
        var room = Bounds.Between(new(-0.1f, 0.97f, 0), new(0.1f, 1.5f, 0.32f));
        var front = Piece(Opening, room, cell: 0.01f, share: 260, Cloth(look.Shirt), wear: 0.2f);

        var trimmings = new Shape();
        if (isGrand)
        {
            // Four buttons that drift outwards from 22 to 31 degrees as they climb from 1.08 to
            // 1.35. Doubling them below makes two rows.
            for (int i = 0; i < 4; i++)
                trimmings.Add(Bead(0.014f, Brass), On(Trunk, 22 + i * 3, 1.08f + i * 0.09f, lift: 0.006f));
        }
        else
        {
            trimmings.Add(Block(0.075f, 0.07f, 0.022f, CoatPaint), On(Trunk, 40, 1.1f, lift: 0.006f));
            trimmings.Add(Block(0.05f, 0.016f, 0.012f, AccentPaint), On(Trunk, 42, 1.36f, lift: 0.004f));
        }
        return front.Add(trimmings.OnBothSides()).Follow(ShirtFrontBones);
    }

    /// <summary>
    /// Height of the tails' lower edge. The form, its room and the mirrors on the tails all go by
    /// it.
    /// </summary>
    float Hem => look.Top == Top.LongCoat ? 0.56f : 0.76f;

    /// The right one.
    float CoatTail(Vector3 p)
    {
        float down = 1 - p.Y;
        // The cloth stands further off the leg the lower it hangs: 3 cm at a height of 1, about 7
        // cm at a hem of 0.56.
        float cloth = Join(body.Torso(p) - 0.022f, body.Leg(p) - 0.03f - down * 0.09f, 0.06f);
        // Folds grow from nothing at the waist. Seven is a whole number, so the wave is zero on
        // both sides of the jump in the angle behind the leg, and no step shows there.
        cloth -= MathF.Sin(MathF.Atan2(p.X - Hip.X, p.Z) * 7) * down * 0.014f;
        cloth = Overlap(cloth, Band(p.Y - (Hem + 1) / 2, (1 - Hem) / 2), 0.008f);
        // Keeps the cloth right of the middle. In front the edge draws aside with depth: at height
        // 0.56 and z 0.2 it lies at x 0.12, while behind it stays at 8 mm.
        return Overlap(cloth, 0.008f + MathF.Max(0, p.Z) * down * 1.3f - p.X, 0.01f);
    }

    /// Slit in front and behind, so that each half can follow its leg.
    Shape MakeCoatTails()
    {
        var room = Bounds.Between(new(-0.02f, Hem - 0.03f, -0.26f), new(0.34f, 1.03f, 0.3f));
        return Piece(CoatTail, room, cell: 0.014f, share: 380, CoatPaint)
            .OnBothSides()
            .Follow(Bone.Hips, Bone.RightUpLeg);
    }

    /// Hangs to a point in front and behind, and leaves the arms free below the shoulders.
    float Cape(Vector3 p, out float aboveHem)
    {
        float down = MathF.Max(0, 1.42f - p.Y);
        float hanging = Ellipsoid(p, new(0, 1.12f, -0.005f), new(0.29f, 0.43f, 0.19f * look.Width));
        // Torso, hanging bell and arms are blended into one cloth, so that it drapes from the
        // shoulders without a crease between them.
        float cloth = Join(Join(body.Torso(p) - 0.03f, hanging, 0.04f), body.Arm(p) - 0.042f, 0.07f);
        cloth -= MathF.Sin(MathF.Atan2(p.X, p.Z) * 11) * down * 0.022f;
        // The hem rises by 1.25 for each unit sideways, from 0.86 in the middle to about 1.24 at x
        // 0.3. The factor 0.62 is close to 1 / sqrt(1 + 1.25 * 1.25) and turns the height over
        // that slope into a distance from it. The hem is only measured here; callers cut by it.
        aboveHem = (p.Y - 0.86f - MathF.Abs(p.X) * 1.25f) * 0.62f;
        return Overlap(cloth, p.Y - 1.5f + p.Z * 0.25f, 0.015f);
    }

    /// Hollow from below, or its filling would show where an arm is lifted.
    float Cape(Vector3 p)
    {
        const float thickness = 0.02f, steepness = 3;
        float cloth = Cape(p, out float aboveHem);
        // Zero within the outer 2 cm, then three times the further depth. A point 5 cm inside is
        // filled only where it lies more than 9 cm above the hem, so the hollow narrows upwards.
        float underside = MathF.Max(0, -cloth - thickness) * steepness;
        return Overlap(cloth, underside - aboveHem, 0.01f);
    }

    /// <summary>
    /// Piece takes a form of one point, so this picks the hollow Cape and not the one that also
    /// reports the hem.
    /// </summary>
    Shape MakeCape(int share) => Piece(Cape, CapeRoom, cell: 0.014f, share, CoatPaint);

    Shape MakePoncho()
    {
        // A band that reaches from 18 mm inside the cloth to 8 mm outside it, so it shows without
        // a gap. It is measured from the hem and runs parallel to it: the first stripe lies
        // between 0.022 and 0.048 above.
        Shape Stripe(float above, float half, Paint paint) => Piece(
            p => Overlap(Band(Cape(p, out float aboveHem) + 0.005f, 0.013f), Band(aboveHem - above, half), 0.004f),
            CapeRoom, cell: 0.011f, share: 800, paint, wear: 0.2f);

        return MakeCape(1600)
            .Add(Stripe(0.035f, 0.013f, AccentPaint))
            .Add(Stripe(0.08f, 0.009f, new Paint("EADFC0", Detail.Cloth)))
            .Follow(CapeBones);
    }

    Shape MakeLeafCloak()
    {
        var cloak = MakeCape(1200);
        // From afar there are fewer than half the leaves, and Leaf makes each 1.35 times as large
        // to cover for them.
        int count = isNear ? 150 : 70;
        for (int i = 0; i < count; i++)
        {
            float degrees = i * 137.5f;
            // The lowest place follows the hem: 1.02 in front and behind, 1.32 at the sides, where
            // a lower leaf would find no cloth to lie on.
            float lowest = 1.02f + MathF.Abs(MathF.Sin(degrees * Maths.Deg2Rad)) * 0.3f;
            float height = float.Lerp(lowest, 1.49f, Maths.Hash(i, 1, 0));
            cloak.Add(Leaf(i), On(Cape, degrees, height, lift: 0.01f));
        }
        return cloak.Follow(CapeBones);
    }

    /// Hangs from its stalk, with the tip a little off the cloth.
    Shape Leaf(int seed)
    {
        // The origin lies 2 cm under the stalk's end, so scaling and turning swing the tip, 14 cm
        // down, and leave the stalk nearly where it was.
        Vector3[] outline = [new(0, 0.02f, 0), new(0.034f, -0.05f, 0), new(0, -0.14f, 0), new(-0.034f, -0.05f, 0)];
        var green = Color.Hex("3A5A2C").Mix(Color.Hex("7A8C42"), Maths.Hash(seed, 2, 0));
        return new Shape()
            .Face(Vector3.Forward, new Paint(green, Detail.Leaf, Gloss: 0.1f), outline)
            .WithBack(0.8f)
            .Scale(isNear ? 1 : 1.35f)
            .Turn(-12 - 20 * Maths.Hash(seed, 3, 0), 0, 50 * Maths.Hash(seed, 4, 0) - 25);
    }
}
