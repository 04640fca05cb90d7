/*
 * Turns a WeaponDesign into two shapes: Frame gives what stays still and LoosePart what moves on
 * its own. Both choose by family, and the family's method joins parts such as Receiver, Stock and
 * Barrel, which are made in turn of Slab, Bar and Pipe. Paints and the muzzle's distance are
 * worked out once from the design, and the fittings are asked for where they matter. With isNear
 * false the same outlines come out with fewer sides, no bevels on slabs and bars, and without some
 * small parts. WeaponModel makes one smith for each mesh it needs.
 */
namespace Halvex.Art;

/// Makes a weapon's shapes: the origin at the pistol grip, z towards the muzzle, all a little thicker than life.
/// Outlines are seen from the side, as pairs of z and y.
sealed partial class Gunsmith(WeaponDesign design, bool isNear)
{
    /// <summary>
    /// Height of the barrel's middle above the grip for the families that do not take it from their
    /// hold or set their own, as Sniper does.
    /// </summary>
    const float Bore = 0.066f;

    static readonly Paint Lens = new("69C7E8", gloss: 1, glow: 0.15f);
    static readonly Color Cream = Color.Hex("E8D9A8");

    readonly Paint steel = new(design.Body, Detail.Metal, 0.4f);
    /// <summary>
    /// Seven tenths of the way from the body's colour to near black, so dark parts keep a tinge of
    /// the design.
    /// </summary>
    readonly Paint dark = new(design.Body.Mix(Color.Hex("202225"), 0.7f), Detail.Metal, 0.35f);
    /// <summary>
    /// Wood changes this paint for every family, even those whose shape does not ask for it.
    /// </summary>
    readonly Paint furniture = new(
        design.Furniture,
        design.Fittings.HasFlag(Fittings.Wood) ? Detail.GrainAcross : Detail.Plain,
        0.16f);
    readonly Paint accent = new(design.Accent, Gloss: 0.25f);
    /// <summary>
    /// The muzzle's z, with the design's Barrel already in it. Parts measured from here move with
    /// the barrel's length, while those at fixed numbers stay put.
    /// </summary>
    readonly float tip = design.Muzzle.Z;

    /// All that is fixed.
    public Shape Frame() => design.Family switch
    {
        WeaponFamily.Rifle => Rifle(),
        WeaponFamily.OldRifle => OldRifle(),
        WeaponFamily.Shotgun => Shotgun(),
        WeaponFamily.Sniper => Sniper(),
        WeaponFamily.Launcher => Launcher(),
        WeaponFamily.Lobber => Lobber(),
        WeaponFamily.Crossbow => Crossbow(),
        WeaponFamily.Minigun => Minigun(),
        WeaponFamily.Remote => Remote(),
        WeaponFamily.Grenade => Grenade(),
        _ => Rocket(),
    };

    /// What the left hand moves: the magazine, a launcher's warhead, or a shotgun's pump. Or else a minigun's barrels.
    public Shape LoosePart() => design.Family switch
    {
        WeaponFamily.Rifle when Has(Fittings.Drum) =>
            Solid.Rod(from: new(-0.035f, -0.05f, 0.105f), to: new(0.035f, -0.05f, 0.105f), fromRadius: 0.072f, toRadius: 0.072f,
                Sides(14), dark, bevel: 0.008f),
        WeaponFamily.Rifle =>
            Slab(width: 0.028f, dark, (0.062f, 0.03f), (0.058f, -0.055f), (0.078f, -0.145f), (0.128f, -0.136f), (0.112f, -0.05f),
                (0.114f, 0.03f)),
        WeaponFamily.OldRifle => Slab(width: 0.028f, dark,
            (0.065f, 0.03f), (0.068f, -0.03f), (0.085f, -0.09f), (0.115f, -0.155f),
            (0.16f, -0.14f), (0.13f, -0.08f), (0.118f, -0.02f), (0.118f, 0.03f)),
        WeaponFamily.Sniper => Slab(width: 0.027f, dark, (0.075f, 0.02f), (0.078f, -0.055f), (0.14f, -0.05f), (0.14f, 0.02f)),
        WeaponFamily.Shotgun => Pipe(0.028f, back: 0.22f, front: 0.39f, radius: 0.027f, furniture),
        WeaponFamily.Minigun => Barrels(),
        WeaponFamily.Launcher => Warhead().Move(0, design.Hold.BoreHeight, 0.37f),
        _ => new Shape(),
    };

    bool Has(Fittings fitting) => design.Fittings.HasFlag(fitting);

    /// <summary>
    /// Whole-number halves, plus one: 14 sides become 8 from afar, 8 become 5 and 6 become 4, so
    /// the smallest count used here still encloses a volume.
    /// </summary>
    int Sides(int near) => isNear ? near : near / 2 + 1;

    /// <summary>
    /// The outline lies in the plane of z and y, and the width goes across it. Near to, the bevel
    /// is 14 percent of the width, so a slab 0.05 wide gets 0.007.
    /// </summary>
    Shape Slab(float width, Paint paint, params ReadOnlySpan<(float Z, float Y)> outline) =>
        Solid.Extrude(width, isNear ? width * 0.14f : 0, paint, outline);

    /// A box on the weapon's middle plane, from `back` to `front`.
    Shape Bar(float y, float back, float front, float width, float height, Paint paint) =>
        Solid.Box(width, height, front - back, isNear ? MathF.Min(width, height) * 0.18f : 0, paint)
            .Move(0, y, (back + front) / 2);

    /// <summary>
    /// Runs along z at the given height, and tapers only when a front radius is given. The number
    /// of sides follows the back radius alone: 0.031 gets 14 near to, while exactly 0.03 gets 8.
    /// </summary>
    Shape Pipe(float y, float back, float front, float radius, Paint paint, float? frontRadius = null) =>
        Solid.Rod(new(0, y, back), new(0, y, front), radius, frontRadius ?? radius, Sides(radius > 0.03f ? 14 : 8), paint);

    Shape PistolGrip()
    {
        // The top at 0.024 reaches just into the receiver, whose underside is at 0.022.
        var grip = Slab(width: 0.034f, furniture, (-0.045f, 0.024f), (-0.078f, -0.085f), (-0.03f, -0.096f), (-0.004f, -0.02f),
            (0.012f, 0.024f));
        // From afar the trigger guard, a few millimetres thick, is left out.
        if (!isNear) return grip;
        return grip.Add(Bar(y: -0.013f, back: 0, front: 0.054f, width: 0.009f, height: 0.006f, dark))
            .Add(Bar(y: 0.005f, back: 0.048f, front: 0.055f, width: 0.009f, height: 0.04f, dark));
    }

    /// <summary>
    /// Brings its own pistol grip, so whoever starts from a receiver must not add another.
    /// </summary>
    Shape Receiver() =>
        Slab(width: 0.046f, steel,
                (-0.07f, 0.022f), (0.17f, 0.022f), (0.185f, 0.04f), (0.185f, 0.086f), (0.15f, 0.094f), (-0.055f, 0.094f),
                (-0.07f, 0.08f))
            .Add(PistolGrip());

    Shape Stock()
    {
        // The first fitting that matches wins: with both WireStock and Wood the stock is wire, and
        // Wood shows only in the paint. All three forms reach z -0.07 or beyond, to meet the
        // receiver's back.
        if (Has(Fittings.WireStock))
            return Pipe(y: 0.07f, back: -0.26f, front: -0.06f, radius: 0.011f, dark)
                .Add(Bar(y: 0.03f, back: -0.275f, front: -0.25f, width: 0.034f, height: 0.11f, furniture));
        if (Has(Fittings.Wood))
            return Slab(width: 0.036f, furniture, (-0.07f, 0.08f), (-0.28f, 0.058f), (-0.285f, -0.05f), (-0.25f, -0.052f),
                (-0.07f, 0.028f));
        return Slab(width: 0.038f, furniture,
            (-0.07f, 0.084f), (-0.13f, 0.084f), (-0.15f, 0.094f), (-0.262f, 0.094f), (-0.275f, 0.082f),
            (-0.275f, -0.035f), (-0.262f, -0.045f), (-0.235f, -0.03f), (-0.17f, 0.028f), (-0.07f, 0.034f));
    }

    Shape Barrel(float from)
    {
        // Three barrels end the method here, so Silencer and Coils change nothing beside them.
        if (Has(Fittings.ThreeBarrels))
        {
            var cluster = Pipe(Bore, back: tip - 0.05f, front: tip - 0.03f, radius: 0.031f, steel);
            // Each pipe is turned about the origin and only then lifted to the bore. Lifted first,
            // it would swing round the grip instead of round the cluster's middle.
            for (int i = 0; i < 3; i++) cluster.Add(Pipe(y: 0.016f, from, tip, radius: 0.01f, dark).Turn(0, 0, i * 120)
                .Move(0, Bore, 0));
            return cluster;
        }

        var barrel = Pipe(Bore, back: from, front: tip - 0.05f, radius: 0.0105f, dark);
        barrel.Add(
            Has(Fittings.Silencer)
                ? Pipe(Bore, back: tip - 0.16f, front: tip, radius: 0.022f, steel)
                : Pipe(Bore, back: tip - 0.07f, front: tip, radius: 0.0155f, steel));
        if (!Has(Fittings.Coils)) return barrel;

        var copper = new Paint("C8743C", Detail.Metal, 0.7f);
        // Rings 0.024 long every 0.04, so the glowing core shows in gaps of 0.016. A rifle with
        // its tip at 0.62 has from at 0.305, which gives six rings, from 0.335 to 0.535.
        for (float z = from + 0.03f; z < tip - 0.08f; z += 0.04f) barrel.Add(Pipe(Bore, z, z + 0.024f, radius: 0.034f, copper));
        return barrel.Add(Pipe(Bore, back: from, front: tip - 0.08f, radius: 0.02f, accent with { Glow = 0.7f }));
    }

    Shape Scope(float back, float front, Paint paint)
    {
        // Fixed, so that the foot, from 0.093 to 0.143, joins the receiver's top at 0.094 to the
        // tube above.
        const float height = 0.148f;
        // The foot takes what is left of the length after 0.09 behind and 0.11 before, so front
        // must be more than 0.2 ahead of back. The crossbow's 0.22 leaves a foot of 0.02. The lens
        // stands 0.003 out of the front bell, or its face would be hidden within.
        return Pipe(height, back: back + 0.05f, front: front - 0.07f, radius: 0.0155f, paint)
            .Add(Pipe(height, back: front - 0.1f, front: front, radius: 0.018f, paint, frontRadius: 0.028f))
            .Add(Pipe(height, back: back, front: back + 0.07f, radius: 0.023f, paint, frontRadius: 0.018f))
            .Add(Pipe(height, back: front - 0.008f, front: front + 0.003f, radius: 0.024f, Lens))
            .Add(Bar(0.118f, back: back + 0.09f, front: front - 0.11f, width: 0.02f, height: 0.05f, steel));
    }

    Shape Rifle()
    {
        // The guard stops at least 0.1 short of the tip: at a tip of 0.62 it ends at 0.425, at
        // 0.42 it ends at 0.32. Coils take another 0.1 off to bare the barrel they sit on.
        float guardEnd = MathF.Min(0.425f, tip - 0.1f) - (Has(Fittings.Coils) ? 0.1f : 0);
        // The barrel starts 0.02 inside the guard, so no gap opens between them at any length.
        var rifle = Receiver().Add(Stock()).Add(Barrel(guardEnd - 0.02f))
            .Add(Bar(0.062f, back: 0.185f, front: guardEnd, width: 0.046f, height: 0.052f, furniture))
            .Add(Bar(0.098f, back: -0.015f, front: guardEnd - 0.01f, width: 0.022f, height: 0.012f, dark))
            .Add(Bar(0.045f, back: 0.075f, front: 0.165f, width: 0.05f, height: 0.014f, accent));
        // Dark slots, near to only. They are 0.049 wide against the guard's 0.046, so they show on
        // both sides. A guard ending at 0.425 gets four, the last at 0.366.
        for (float z = 0.21f; isNear && z < guardEnd - 0.04f; z += 0.052f)
            rifle.Add(Solid.Box(0.049f, 0.012f, 0.03f, bevel: 0, dark).Move(0, 0.064f, z + 0.015f));
        if (Has(Fittings.Scope)) rifle.Add(Scope(-0.05f, 0.21f, accent with { Detail = Detail.Metal, Gloss = 0.6f }));
        // The lens bar is 0.002 longer than its housing at either end, so glass shows both in
        // front and behind.
        if (Has(Fittings.Sight))
            rifle.Add(Bar(y: 0.128f, back: 0.045f, front: 0.115f, width: 0.04f, height: 0.05f, dark))
                .Add(Bar(y: 0.132f, back: 0.043f, front: 0.117f, width: 0.028f, height: 0.03f, Lens));
        return rifle;
    }

    /// <summary>
    /// The guard has a fixed length here, to 0.37, and the barrel starts within it at 0.34. Of the
    /// fittings, those that Stock and Barrel ask for take effect, and Scope and Sight do not.
    /// </summary>
    Shape OldRifle() => Receiver().Add(Stock()).Add(Barrel(0.34f))
        .Add(Slab(width: 0.046f, furniture, (0.185f, 0.036f), (0.36f, 0.042f), (0.37f, 0.07f), (0.36f, 0.092f), (0.185f, 0.092f)))
        .Add(Pipe(y: 0.096f, back: 0.17f, front: 0.45f, radius: 0.0095f, dark))
        .Add(Bar(y: 0.1f, back: 0.46f, front: 0.475f, width: 0.01f, height: 0.055f, dark))
        .Add(Bar(y: 0.102f, back: 0.115f, front: 0.145f, width: 0.03f, height: 0.02f, accent));

    /// <summary>
    /// Makes its own barrel, so ThreeBarrels, Coils and Silencer have no effect. The lower tube,
    /// 0.015 in radius, runs inside the pump, whose radius is 0.027, so the pump seems to slide
    /// along it.
    /// </summary>
    Shape Shotgun() => Receiver().Add(Stock())
        .Add(Pipe(Bore + 0.004f, back: 0.18f, front: tip, radius: 0.019f, dark))
        .Add(Pipe(0.032f, back: 0.18f, front: tip - 0.06f, radius: 0.015f, steel))
        .Add(Pipe(Bore + 0.004f, back: tip - 0.04f, front: tip, radius: 0.021f, steel, frontRadius: 0.027f))
        .Add(Bar(0.055f, back: -0.02f, front: 0.1f, width: 0.06f, height: 0.04f, accent));

    Shape Sniper()
    {
        // Used for barrel and muzzle here in place of Bore.
        const float bore = 0.078f;
        // Stock, grip and fore-end are one outline, so neither Stock nor PistolGrip is called and
        // WireStock changes nothing.
        var rifle = Slab(width: 0.046f, furniture,
                (-0.3f, 0.083f), (-0.31f, -0.04f), (-0.29f, -0.055f), (-0.21f, -0.035f), (-0.14f, 0.012f), (-0.075f, -0.005f),
                (-0.09f, -0.085f), (-0.045f, -0.1f), (-0.012f, -0.02f), (0.02f, 0.018f), (0.2f, 0.014f), (0.36f, 0.028f),
                (0.37f, 0.07f), (0.02f, 0.074f), (-0.08f, 0.066f), (-0.12f, 0.083f))
            .Add(Slab(width: 0.04f, steel, (-0.06f, 0.06f), (0.2f, 0.06f), (0.22f, 0.075f), (0.2f, 0.098f), (-0.04f, 0.098f),
                (-0.065f, 0.085f)))
            .Add(Bar(y: 0.092f, back: -0.27f, front: -0.13f, width: 0.036f, height: 0.03f, furniture.Shade(0.7f)))
            .Add(Bar(y: 0.04f, back: 0.21f, front: 0.33f, width: 0.049f, height: 0.01f, accent))
            .Add(Pipe(bore, back: 0.2f, front: tip - 0.08f, radius: 0.013f, dark, frontRadius: 0.01f))
            .Add(Pipe(bore, back: tip - (Has(Fittings.Silencer) ? 0.24f : 0.1f), front: tip, radius: 0.02f, steel))
            .Add(Scope(back: -0.1f, front: 0.27f, dark));
        if (!isNear) return rifle;

        // Only the leg is mirrored, before it is added. The bolt's handle and its knob stay on one
        // side.
        return rifle.Add(Pipe(y: 0.056f, back: 0.36f, front: 0.58f, radius: 0.0065f, dark).Move(0.013f, 0, 0).OnBothSides())
            .Add(Solid.Rod(from: new(0.02f, 0.08f, -0.02f), to: new(0.07f, 0.06f, -0.03f), fromRadius: 0.006f, toRadius: 0.006f,
                sides: 6, steel))
            .Add(Solid.Ball(radius: 0.012f, sides: 8, rings: 5, steel).Move(0.073f, 0.058f, -0.03f));
    }
}
