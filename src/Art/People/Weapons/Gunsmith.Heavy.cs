/*
 * Builds the heavy arms from turned profiles, pipes, bars and slabs. Frame calls these methods for
 * what is fixed, and LoosePart calls Warhead and Barrels for what moves, so a launcher and its
 * warhead, or a minigun and its barrels, must agree on where they meet. Add and OnBothSides change
 * the shape they are called on, so a part has to be turned or mirrored before it joins the whole.
 */
namespace Halvex.Art;

// What is no rifle: launchers, the crossbow, the drone's remote control, and the things that fly.
sealed partial class Gunsmith
{
    /// <summary>
    /// The profile holds pairs of radius and length. The quarter turn lays the lathe's upright axis
    /// along z, so the length runs towards the muzzle.
    /// </summary>
    Shape Turned(Paint paint, Vector2[] profile, Func<int, Color>? bands = null) =>
        Solid.Lathe(profile, Sides(14), paint, bands).Turn(90, 0, 0);

    Shape Launcher()
    {
        // The tube is drawn from 0 and then moved back, so a length of 0.905 in the profile ends
        // at z 0.405.
        const float rear = -0.5f;
        float axis = design.Hold.BoreHeight;
        // The last point goes back inside, from 0.905 to 0.8, which hollows the mouth. LoosePart
        // sets the warhead's base at z 0.37, or 0.87 along this profile, where the hollow is about
        // 0.032 wide from the axis and takes the base's 0.03.
        Vector2[] tube =
        [
            new(0, 0.06f), new(0.075f, 0), new(0.088f, 0), new(0.09f, 0.012f), new(0.058f, 0.13f), new(0.054f, 0.15f),
            new(0.054f, 0.83f), new(0.064f, 0.84f), new(0.064f, 0.9f), new(0.048f, 0.905f), new(0, 0.8f),
        ];
        var launcher = Turned(steel, tube).Move(0, axis, rear)
            .Add(Pipe(axis, back: -0.28f, front: -0.24f, radius: 0.061f, accent))
            .Add(Pipe(axis, back: 0, front: 0.04f, radius: 0.06f, dark))
            .Add(Slab(width: 0.034f, dark, (-0.035f, axis - 0.05f), (-0.065f, -0.085f), (-0.02f, -0.095f),
                (0.015f, axis - 0.05f)))
            .Add(Slab(width: 0.034f, dark, (0.2f, axis - 0.05f), (0.19f, -0.045f), (0.232f, -0.05f), (0.25f, axis - 0.05f)))
            .Add(Bar(y: axis - 0.06f, back: -0.04f, front: 0.24f, width: 0.05f, height: 0.045f, dark))
            .Add(Bar(y: axis + 0.045f, back: 0.04f, front: 0.16f, width: 0.035f, height: 0.06f, dark).Move(-0.07f, 0, 0))
            .Add(Pipe(y: axis + 0.055f, back: 0.035f, front: 0.168f, radius: 0.014f, accent with { Glow = 0.4f })
                .Move(-0.07f, 0, 0));
        if (Has(Fittings.TwinRings))
            launcher.Add(Pipe(axis, back: 0.2f, front: 0.24f, radius: 0.08f, furniture))
                .Add(Pipe(axis, back: 0.27f, front: 0.31f, radius: 0.08f, furniture));
        return launcher;
    }

    /// <summary>
    /// Starts at z 0 and points along z, so that Rocket and LoosePart can each move it to its
    /// place.
    /// </summary>
    Shape Warhead() => Turned(
        accent,
        [
            new(0.03f, 0), new(0.034f, 0.04f), new(0.068f, 0.1f), new(0.074f, 0.15f),
            new(0.062f, 0.21f), new(0.02f, 0.3f), new(0, 0.315f),
        ],
        band => band == 3 ? Cream : design.Accent);

    Shape Rocket()
    {
        // The warhead's base comes to -0.1 and the pipe reaches -0.08, so the two overlap and no
        // gap shows.
        var rocket = Warhead().Move(0, 0, -0.1f).Add(Pipe(0, back: -0.42f, front: -0.08f, radius: 0.026f, steel));
        var fin = Slab(width: 0.006f, dark, (-0.43f, 0.02f), (-0.45f, 0.085f), (-0.39f, 0.085f), (-0.31f, 0.02f));
        // Each fin is a copy, turned about the pipe's axis to 45, 135, 225 or 315 degrees. The
        // outline starts at 0.02, inside the pipe's radius of 0.026, so the fins are rooted in it.
        for (int i = 0; i < 4; i++) rocket.Add(fin.Copy().Turn(0, 0, 45 + i * 90));
        return rocket;
    }

    Shape Lobber()
    {
        var lobber = PistolGrip().Add(Stock())
            .Add(Bar(0.058f, back: -0.07f, front: 0.06f, width: 0.046f, height: 0.072f, steel))
            .Add(Pipe(Bore + 0.01f, back: 0.19f, front: tip, radius: 0.033f, steel))
            .Add(Pipe(Bore + 0.01f, back: tip - 0.035f, front: tip + 0.002f, radius: 0.039f, accent))
            .Add(Bar(0.032f, back: 0.21f, front: 0.35f, width: 0.042f, height: 0.036f, furniture))
            .Add(Bar(0.118f, back: 0.02f, front: 0.24f, width: 0.024f, height: 0.014f, dark));
        // The chambers are turned about the origin first and then lifted together by 0.034. The
        // first comes to 0.042 + 0.034 = 0.076, which is Bore + 0.01, in line with the barrel.
        for (int i = 0; i < 5; i++) lobber.Add(Pipe(y: 0.042f, back: 0.06f, front: 0.19f, radius: 0.03f, dark).Turn(0, 0, i * 72)
            .Move(0, 0.034f, 0));
        return lobber;
    }

    Shape Minigun()
    {
        // Only the housing is built here, at the height of the bore. The barrels are the loose
        // part, which WeaponModel lifts to the same height and turns with each shot.
        float axis = design.Hold.BoreHeight;
        return PistolGrip()
            .Add(Pipe(axis, back: 0.02f, front: 0.3f, radius: 0.075f, steel))
            .Add(Pipe(axis, back: 0.24f, front: 0.28f, radius: 0.08f, accent))
            .Add(Bar(axis + 0.02f, back: -0.12f, front: 0.03f, width: 0.07f, height: 0.07f, dark))
            .Add(Bar(axis + 0.09f, back: 0.185f, front: 0.215f, width: 0.13f, height: 0.07f, dark))
            .Add(Bar(axis - 0.15f, back: 0.06f, front: 0.26f, width: 0.17f, height: 0.16f, furniture));
    }

    /// About the axis on which they turn.
    Shape Barrels()
    {
        // Built round y 0 so that a turn about z spins them in place. The two rings have a radius
        // of 0.062 and enclose the barrels, which reach 0.04 + 0.014 = 0.054 from the axis. The
        // barrels start at 0.28, inside the housing that ends at 0.3.
        var barrels = Pipe(y: 0, back: 0.48f, front: 0.51f, radius: 0.062f, steel)
            .Add(Pipe(y: 0, back: tip - 0.08f, front: tip - 0.04f, radius: 0.062f, steel));
        for (int i = 0; i < 6; i++) barrels.Add(Pipe(0.04f, back: 0.28f, front: tip, radius: 0.014f, dark).Turn(0, 0, i * 60));
        return barrels;
    }

    Shape Crossbow()
    {
        // One limb, from the middle outwards. The string is tied to the last point but one, since
        // the tip beyond it curls forward again.
        Vector3[] limb =
        [
            new(0, Bore, 0.52f), new(0.1f, Bore, 0.51f), new(0.2f, Bore, 0.46f), new(0.27f, Bore, 0.39f), new(0.3f, Bore, 0.4f),
        ];
        // Limb and string are mirrored before the grip, stock and scope are added, so those are
        // not doubled.
        var bow = Solid.Tube(limb, point => 0.017f - point * 0.0025f, Sides(6), steel)
            .Add(Solid.Rod(limb[^2], new(0, Bore + 0.022f, 0.1f), 0.003f, 0.003f, sides: 4, accent with { Glow = 0.5f }))
            .OnBothSides();
        return bow.Add(PistolGrip()).Add(Stock())
            .Add(Bar(0.05f, back: -0.07f, front: 0.55f, width: 0.04f, height: 0.056f, furniture))
            .Add(Pipe(Bore + 0.02f, back: 0.1f, front: tip - 0.05f, radius: 0.005f, dark))
            .Add(Pipe(Bore + 0.02f, back: tip - 0.06f, front: tip, radius: 0.014f, accent, frontRadius: 0.001f))
            .Add(Scope(-0.08f, 0.14f, dark));
    }

    Shape Remote()
    {
        // The glowing panel is as thick as its case but lies 0.002 nearer the holder, so it stands
        // out on his side only. Both are tilted together before they are lifted, which keeps the
        // tilt about the screen's own middle.
        var screen = Solid.Box(0.24f, 0.16f, 0.014f, bevel: 0.004f, dark)
            .Add(Solid.Box(0.215f, 0.135f, 0.014f, bevel: 0, accent with { Gloss = 0.9f, Glow = 0.7f }).Move(0, 0, -0.002f))
            .Turn(35, 0, 0)
            .Move(0, 0.155f, 0.04f);
        var aerial = Solid.Rod(
            from: new(0.03f, 0.08f, 0.19f), to: new(0.07f, 0.2f, 0.32f), fromRadius: 0.006f, toRadius: 0.003f, sides: 6, dark)
            .Add(Solid.Ball(radius: 0.009f, sides: 6, rings: 4, accent).Move(0.07f, 0.2f, 0.32f));
        // On a remote, TwinRings means a second aerial, mirrored to the other side.
        if (Has(Fittings.TwinRings)) aerial.OnBothSides();
        return PistolGrip().Add(Bar(0.056f, back: -0.07f, front: tip - 0.02f, width: 0.08f, height: 0.07f, steel))
            .Add(screen).Add(aerial);
    }

    /// About its middle, and larger than life, so that it can be seen and shot in the air.
    Shape Grenade()
    {
        // Unlike the profiles given to Turned, this one stays upright: its second number is
        // height, from -0.056 to 0.052.
        Vector2[] egg =
        [
            new(0, -0.056f), new(0.028f, -0.048f), new(0.044f, -0.022f), new(0.047f, -0.006f), new(0.047f, 0.01f),
            new(0.042f, 0.028f), new(0.024f, 0.048f), new(0, 0.052f),
        ];
        // The slab is the lever: it leaves the top and comes down at z 0.05 to 0.058, clear of the
        // egg's widest radius of 0.047.
        return Solid.Lathe(egg, Sides(12), steel, band => band == 3 ? design.Accent : design.Body)
            .Add(Solid.Cylinder(bottomRadius: 0.016f, topRadius: 0.014f, height: 0.028f, sides: 8, dark).Move(0, 0.046f, 0))
            .Add(Slab(width: 0.014f, furniture,
                (-0.012f, 0.072f), (-0.012f, 0.08f), (0.03f, 0.076f), (0.058f, 0.02f), (0.056f, -0.02f), (0.05f, 0.018f),
                (0.026f, 0.068f)));
    }
}
