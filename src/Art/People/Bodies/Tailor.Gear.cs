/*
 * Builds the equipment a figure wears over its clothes, from builders that Gear yields for the Kit
 * flags it finds set. Some pieces are distance functions grown from the body, like the belt, knee
 * pads and apron, and must swell further than the cloth beneath them. Others are put together from
 * blocks and rods, and small items are set on a surface with On, which takes an angle, 0 at the
 * front, and a height. Back loads are built near Z = 0 and then moved by BackZ, so they adapt to
 * the figure's width.
 */
using static Halvex.Art.Distance;
using static Halvex.Art.Physique;
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

// What is strapped on and carried.
public sealed partial class Tailor
{
    IEnumerable<Func<Shape>> Gear()
    {
        if (Has(Kit.Belt)) yield return MakeBelt;
        if (Has(Kit.Pouches)) yield return MakeLegPouches;
        if (Has(Kit.KneePads)) yield return MakeKneePads;
        if (Has(Kit.Scarf)) yield return MakeScarf;
        if (Has(Kit.Bedroll)) yield return MakeBedrollPack;
        if (Has(Kit.DronePack)) yield return MakeDronePack;
        if (Has(Kit.Crate)) yield return MakeCrate;
        if (Has(Kit.Shells)) yield return MakeShellBelts;
        if (Has(Kit.Apron)) yield return MakeApron;
        if (Has(Kit.Epaulettes)) yield return MakeEpaulettes;
        if (Has(Kit.Regalia)) yield return () => MakeSteelCollar().Add(MakeSpoons()).Add(MakeAmmoDrum());
        if (Has(Kit.Armbands)) yield return MakeArmbands;
        if (Has(Kit.ShoulderPads)) yield return MakeShoulderPads;
    }

    /// Where a pack meets the back.
    float BackZ => -0.145f * look.Width;

    /// <summary>
    /// Follows Y = 0.995 - 0.06 Z, so it sits slightly lower in front. Coat tails push it 1 cm
    /// further out.
    /// </summary>
    float Belt(Vector3 p) =>
        Overlap(body.Torso(p) - (Has(Kit.CoatTails) ? 0.04f : 0.03f), Band(p.Y - 0.995f + p.Z * 0.06f, 0.026f), 0.008f);

    Shape MakeBelt()
    {
        var room = Bounds.Between(new(-0.28f, 0.94f, -0.22f), new(0.28f, 1.05f, 0.32f));
        var belt = Piece(Belt, room, cell: 0.011f, share: 300, LeatherPaint, wear: 0.4f);
        belt.Add(Block(0.06f, 0.046f, 0.014f, look.Top == Top.LongCoat ? Brass : MetalPaint), On(Belt, 0, 0.988f, lift: 0.002f));
        if (!Has(Kit.Pouches)) return belt.Follow(Bone.Hips);

        foreach (float degrees in new[] { -68f, 96, -143, 147 })
            belt.Add(Block(0.08f, 0.085f, 0.045f, GearPaint), On(Belt, degrees, 0.99f));
        return belt.Follow(Bone.Hips);
    }

    Shape MakeLegPouches()
    {
        var cloth = Cloth(look.Trousers);
        var pocket = Block(0.125f, 0.15f, 0.035f, cloth);
        if (isNear) pocket.Add(Block(0.135f, 0.05f, 0.044f, cloth.Shade(0.86f)).Move(0, 0.062f, 0));
        return new Shape().Add(pocket, On(Trousers, 90, 0.70f, lift: 0.005f)).OnBothSides().Follow(Bone.RightUpLeg);
    }

    Shape MakeKneePads()
    {
        // The leg swollen by 4.2 cm, kept just inside a box that starts 2 cm ahead of the knee, so
        // the pad covers the front alone.
        float Pad(Vector3 p) =>
            Overlap(body.Leg(p) - 0.042f,
                Box(p, Knee + new Vector3(0, 0.005f, 0.11f), halfSize: new(0.052f, 0.07f, 0.09f), rounding: 0.03f), 0.012f);
        // Swells less than the pad, 2.6 cm against 4.2, so it passes beneath, yet more than the
        // 1.4 cm of the trousers.
        float Strap(Vector3 p) => Overlap(body.Leg(p) - 0.026f, Band(p.Y - 0.465f, 0.012f), 0.004f);

        var room = Bounds.Between(new(0, 0.4f, -0.12f), new(0.24f, 0.61f, 0.18f));
        var pad = Piece(Pad, room, cell: 0.0105f, share: 120, new Paint(look.Gear.Shade(0.85f), Detail.Metal, 0.25f), wear: 0.8f);
        if (isNear) pad.Add(Piece(Strap, room, cell: 0.0105f, share: 90, GearPaint.Shade(0.6f), wear: 0.2f));
        return pad.OnBothSides().Follow(Bone.RightLeg);
    }

    Shape MakeScarf()
    {
        float radius = (look.Woman ? 0.068f : 0.078f) * (1 + (look.Width - 1) * 0.7f);
        float chest = 0.092f * look.Width + (look.Top is Top.Poncho or Top.LeafCloak ? 0.03f : 0);

        float Scarf(Vector3 p)
        {
            // Zero at the front and ±π at the back, where it jumps. The terms below use whole
            // multiples of it, so the waves meet there without a seam.
            float around = MathF.Atan2(p.X, p.Z);
            float height = 1.505f + 0.012f * MathF.Sin(around * 2) - 0.02f * MathF.Cos(around);
            // Distance to a ring round the neck. Scaling the height by 0.7 makes the roll taller
            // than thick: 0.027 / 0.7, about 0.039, up and down.
            float ring = new Vector2(new Vector2(p.X, p.Z + 0.015f).Length() - radius, (p.Y - height) * 0.7f).Length() - 0.027f;
            float scarf = Join(ring, Ellipsoid(p, new(0.01f, 1.445f, chest), new(0.082f, 0.055f, 0.026f)), 0.03f);
            scarf = Join(scarf,
                Capsule(p, from: new(0.03f, 1.49f, -0.11f), to: new(0.075f, 1.40f, BackZ - 0.015f), fromRadius: 0.02f,
                    toRadius: 0.026f), 0.02f);
            return scarf - 0.0035f * MathF.Sin(p.Y * 130 + around * 3 + p.X * 30);
        }

        var room = Bounds.Between(new(-0.17f, 1.34f, -0.25f), new(0.17f, 1.6f, 0.2f));
        return Piece(Scarf, room, cell: 0.01f, share: 560, AccentPaint.Shade(0.92f))
            .Follow(Bone.Spine2, Bone.Neck);
    }

    Shape MakeBedrollPack()
    {
        var canvas = new Paint(look.Gear, Detail.Burlap);
        var roll = canvas.With(look.Accent);
        var strap = canvas.Shade(0.7f);
        var halves = Block(width: 0.026f, height: 0.33f, depth: 0.012f, strap).Move(0.085f, 1.27f, -0.136f)
            .Add(Block(width: 0.034f, height: 0.026f, depth: 0.016f, MetalPaint).Move(0.085f, 1.34f, -0.142f))
            .Add(Block(width: 0.05f, height: 0.18f, depth: 0.07f, strap).Move(0.16f, 1.21f, -0.06f))
            .Add(Solid.Rod(from: new(0.1f, 1.455f, -0.075f), to: new(0.125f, 1.455f, -0.075f), fromRadius: 0.058f,
                toRadius: 0.058f, sides: 10, strap));
        // The pack's front face lies at -0.065 + 0.065 = 0, so the last Move puts it right on
        // BackZ. The bedroll is a cylinder 0.38 tall, turned on its side and moved by half that to
        // centre it.
        return Block(width: 0.29f, height: 0.31f, depth: 0.13f, canvas).Move(0, 1.26f, -0.065f)
            .Add(Block(width: 0.14f, height: 0.13f, depth: 0.05f, canvas.Shade(0.86f)).Move(0, 1.2f, -0.14f))
            .Add(Solid.Cylinder(bottomRadius: 0.055f, topRadius: 0.055f, height: 0.38f, sides: 12, roll, bevel: 0.012f)
                .Turn(0, 0, 90).Move(0.19f, 1.455f, -0.075f))
            .Add(halves.OnBothSides())
            .Move(0, 0, BackZ)
            .Follow(Bone.Spine2);
    }

    /// A drone with folded rings on the back, and its tablet on the thigh.
    Shape MakeDronePack()
    {
        var glow = new Paint(look.Accent, Gloss: 0.8f, Glow: 0.6f);
        var ring = Solid.Lathe(
            [new(0.05f, -0.012f), new(0.066f, -0.012f), new(0.066f, 0.012f), new(0.05f, 0.012f), new(0.05f, -0.012f)],
            sides: 12,
            MetalPaint)
            .Add(Block(width: 0.1f, height: 0.004f, depth: 0.014f, Rubber))
            .Turn(90, 0, 0);
        // Copied so that the two rings can be placed independently; mirroring makes four.
        var rings = ring.Copy().Move(0.115f, 1.38f, -0.07f).Add(ring.Move(0.115f, 1.22f, -0.07f)).OnBothSides();
        var pack = Block(0.15f, 0.24f, 0.09f, GearPaint).Move(0, 1.3f, -0.03f)
            .Add(rings)
            .Add(Bead(0.028f, glow).Move(0, 1.34f, -0.075f))
            .Add(Rod(new(-0.05f, 1.4f, -0.04f), new(-0.09f, 1.72f, -0.1f), 0.004f, Rubber))
            .Add(Bead(0.011f, glow).Move(-0.09f, 1.72f, -0.1f))
            .Move(0, 0, BackZ + 0.01f)
            .Follow(Bone.Spine2);

        var tablet = Block(width: 0.125f, height: 0.18f, depth: 0.018f, Rubber)
            .Add(Solid.Box(width: 0.1f, height: 0.15f, depth: 0.02f, bevel: 0, glow).Move(0, 0, 0.002f));
        // The pack is already bound to the spine here; the tablet brings its own bone, so it moves
        // with the thigh.
        return pack.Add(new Shape().Add(tablet, On(Trousers, -85, 0.76f)).Follow(Bone.RightUpLeg));
    }

    Shape MakeCrate()
    {
        var card = new Paint("B98F58", Detail.GrainAcross);
        var cord = new Paint("E6D7AE", Detail.Burlap);
        // The large box tops out at 1.3 + 0.22 = 1.52, where the small one begins. The upright
        // cord spans 1.0725 to 1.7375 and so wraps both; resizing a box means resizing the cord
        // too.
        var load = Block(width: 0.46f, height: 0.44f, depth: 0.34f, card).Move(0, 1.3f, -0.16f)
            .Add(Block(width: 0.32f, height: 0.2f, depth: 0.26f, card.Shade(0.85f)).Turn(0, 9, 0).Move(0.02f, 1.62f, -0.2f))
            .Add(Solid.Box(width: 0.03f, height: 0.665f, depth: 0.35f, bevel: 0, cord).Move(0, 1.405f, -0.17f))
            .Add(Solid.Box(width: 0.47f, height: 0.03f, depth: 0.35f, bevel: 0, cord).Move(0, 1.3f, -0.16f))
            .Add(Solid.Box(width: 0.12f, height: 0.08f, depth: 0.35f, bevel: 0, new Paint("F1EAD8")).Move(-0.12f, 1.41f, -0.16f))
            .Move(0, 0, BackZ);
        // The harness is shaped on the body itself, so it joins after the load has been moved by
        // BackZ.
        return load.Add(Harness(p => Band(MathF.Abs(p.X) - 0.1f, 0.016f), cord)).Follow(Bone.Spine2);
    }

    /// Straps over the trunk, wherever `strip` is negative.
    Shape Harness(Form strip, Paint paint)
    {
        float Straps(Vector3 p) => Overlap(Trunk(p) - 0.009f, MathF.Max(strip(p), 1.04f - p.Y), 0.004f);

        return Piece(Straps, TrunkRoom, cell: 0.01f, share: 520, paint, wear: 0.3f);
    }

    /// Two belts that cross on the chest.
    Shape MakeShellBelts()
    {
        const float crossing = 1.26f;
        const float slope = 1.5f;
        // Zero along the lines Y = 1.26 ± 1.5 X. The factor 0.55 is about 1 / √(1 + 1.5²) and
        // turns a height difference into distance across the belt, so 0.026 is the true half
        // width. It must change with slope.
        var belts = Harness(
            p => Band((MathF.Abs(p.Y - crossing) - MathF.Abs(p.X) * slope) * 0.55f, 0.026f),
            LeatherPaint.Shade(0.8f));

        // The belt falls at about 56 degrees, so this turn lays the shell square across it. It too
        // depends on slope.
        var shell = Rod(new(0, -0.02f, 0), new(0, 0.034f, 0), 0.012f, new Paint(look.Accent, Gloss: 0.3f))
            .Add(Rod(new(0, -0.036f, 0), new(0, -0.02f, 0), 0.013f, Brass))
            .Turn(0, 0, -56);
        for (int i = -4; i <= 4; i += isNear ? 1 : 2)
        {
            float x = i * 0.026f;
            // The arcsine takes the trunk as a circle of radius 0.2 to get an angle from x: for i
            // = 4, x = 0.104 gives about 31 degrees at height 1.104.
            belts.Add(shell, On(Trunk, MathF.Asin(x / 0.2f) * Maths.Rad2Deg, crossing - x * slope, lift: 0.018f));
        }
        return belts.Follow(ShirtFrontBones);
    }

    Shape MakeApron()
    {
        float Apron(Vector3 p)
        {
            // Forms a skirt below the trunk: joined with it, it lets the cloth hang from the belly
            // and not wrap the legs.
            float hanging = Ellipsoid(p, new(0, 0.86f, 0), new(0.235f * look.Width, 0.6f, 0.15f * look.Width + look.Belly));
            // Half width: 0.11 from 1.33 upwards, widening to 0.21 at 1.08 and below.
            float half = 0.11f + Maths.SmoothStep(0, 0.25f, 1.33f - p.Y) * 0.1f;
            float outline = MathF.Max(MathF.Max(Band(p.X, half), Band(p.Y - 1.02f, 0.38f)), 0.03f - p.Z);
            // Band turns the solid into a sheet, from 1 cm inside the surface to 1.8 cm outside.
            return Overlap(Band(Join(Trunk(p), hanging, 0.05f) - 0.004f, 0.014f), outline, 0.008f);
        }

        var canvas = new Paint(look.Coat, Detail.Burlap);
        var room = Bounds.Between(new(-0.26f, 0.6f, 0), new(0.26f, 1.44f, 0.34f));
        var apron = Piece(Apron, room, cell: 0.012f, share: 620, canvas);
        var pocket = Block(0.075f, 0.08f, 0.04f, canvas.Shade(0.78f));
        // The bead's centre is 1 cm above the pocket's rim, so the grenade peeks out. It has to be
        // added before the pocket is placed on the apron.
        if (Has(Kit.Grenades)) pocket.Add(Bead(0.031f, new Paint("66763A", Detail.Metal, 0.4f)).Move(0, 0.05f, 0.004f));

        float[] rows = Has(Kit.Grenades) ? [0.77f, 0.93f, 1.1f] : [0.9f];
        foreach (float height in rows)
        {
            foreach (float degrees in new[] { -32f, 32 }) apron.Add(pocket, On(Apron, degrees, height));
        }
        if (Has(Kit.Grenades)) apron.Add(pocket, On(Apron, 0, 1.25f));
        // The second call binds the part below 0.96 to hips and thighs, so the skirt swings with
        // the legs; it has to come after the general binding.
        return apron.Follow(Bone.Hips, Bone.Spine, Bone.Spine2).FollowBelow(0.96f, Bone.Hips, Bone.RightUpLeg);
    }

    Shape MakeShoulderPads()
    {
        float Pad(Vector3 p, float ease, float along, float half)
        {
            float upperSide = -Distance.Plane(p - Shoulder, new(0.72f, 0.69f, 0), 0.018f);
            return Overlap(
                body.Arm(p) - ease,
                MathF.Max(upperSide, Band(Vector3.Dot(p - Shoulder, AlongArm) - along, half)),
                0.008f);
        }

        var room = Bounds.Between(new(0.1f, 1.27f, -0.14f), new(0.38f, 1.55f, 0.11f));
        // The trim spans 0.064 to 0.086 along the arm, within the pad's -0.025 to 0.115, and
        // swells 5 mm more so that it shows.
        return Piece(p => Pad(p, 0.028f, 0.045f, 0.07f), room, cell: 0.009f, share: 200, GearPaint, crease: 0.6f)
            .Add(Piece(p => Pad(p, 0.033f, 0.075f, 0.011f), room, cell: 0.008f, share: 110, AccentPaint, wear: 0))
            .OnBothSides()
            .Follow(Bone.RightArm);
    }

    Shape MakeArmbands()
    {
        var (from, to) = (Shoulder + AlongArm * 0.12f, Shoulder + AlongArm * 0.2f);
        // Estimated from the girth, not measured on the arm as in MakeCuffs: girth 1 gives 0.074.
        float radius = 0.056f * body.ArmGirth + 0.018f;
        return Solid.Rod(from, to, radius, radius - 0.005f, isNear ? 12 : 7, AccentPaint).OnBothSides().Follow(Bone.RightArm);
    }

    Shape MakeEpaulettes()
    {
        var board = Solid.Cylinder(0.07f, 0.06f, 0.022f, sides: 10, Brass, bevel: 0.006f);
        // Moved down by its own height so that its top meets the underside of the board.
        board.Add(Solid.Cylinder(bottomRadius: 0.078f, topRadius: 0.066f, height: 0.055f, sides: 12,
            new Paint("C8952F", Detail.GrainAlong, gloss: 0.3f)).Move(0, -0.055f, 0));
        // Tilted first, as turning after the move would swing the board about the origin.
        return board.Turn(0, 0, -22).Move(0.2f, 1.512f, -0.015f).OnBothSides().Follow(Bone.RightShoulder);
    }
}
