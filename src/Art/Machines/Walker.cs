/*
 * Builds one part of the walker at a time. BuildPart looks at Part, picks the method of the same
 * name and hands it the model, to which the method adds blocks, discs, rods and lamps. Hull also
 * runs Engine, which has no piece of its own, and the limbs share Joint and Piston. Positions are
 * local to the piece, with z ahead and y up, and many depend on each other: a stripe sits on the
 * top of its plate, the glazing on the slope of the cabin's posts. Part and the two colours have
 * to be set before the build, which reads them.
 */
namespace Halvex.Art;

/// The two-legged walker along z. Hull, nose and cabin have their origin in the middle of the body, the others at the joint
/// that carries them; a limb hangs down its y axis.
public class Walker : Machine
{
    /// <summary>
    /// Hull comes first, so a walker whose Part was not set builds its hull. A new piece also needs
    /// an arm in BuildPart, or it falls through to Hull without any error.
    /// </summary>
    public enum Pieces { Hull, Nose, Cabin, Glazing, Sensor, Pod, Pauldron, ChinGun, Pelvis, Thigh, Shin, Foot }

    /// <summary>
    /// The same on all walkers, whatever their Color and Accent: it marks the core, the slit in the
    /// nose, the pod's vents and the gun mounts.
    /// </summary>
    static readonly Paint Ember = new("FF7A20", glow: 0.3f);

    public Pieces Part;
    public Color Color = Color.Hex("6A6C4A");
    public Color Accent = Color.Hex("BE3D28");

    /// <summary>
    /// Worked out afresh on each read, so a colour set after construction still counts if it comes
    /// before the build.
    /// </summary>
    Paint Coat => Steelwork.Enamel(Color);
    Paint Trim => Steelwork.Enamel(Accent);

    protected override void BuildPart(Model model)
    {
        Action<Model> build = Part switch
        {
            Pieces.Nose => Nose,
            Pieces.Cabin => Cabin,
            Pieces.Glazing => Glazing,
            Pieces.Sensor => Sensor,
            Pieces.Pod => Pod,
            Pieces.Pauldron => Pauldron,
            Pieces.ChinGun => ChinGun,
            Pieces.Pelvis => Pelvis,
            Pieces.Thigh => Thigh,
            Pieces.Shin => Shin,
            Pieces.Foot => Foot,
            _ => Hull,
        };
        build(model);
    }

    /// An axle along x, with a bright cap on both ends.
    static Shape Joint(Model model, float radius, float width) => Steelwork.Disc(radius, width, model.Sides(14), Dark)
        .Add(Steelwork.Disc(radius * 0.62f, width + 0.03f, model.Sides(10), Paints.Steel))
        .Add(Steelwork.Disc(radius * 0.25f, width + 0.06f, sides: 6, Dark))
        .Turn(0, 90, 0);

    /// <summary>
    /// The dark sleeve covers the first 55 percent of the way and the thin rod runs through it to
    /// the end, so `from` is the thick end and swapping the two turns the piston over. It is one
    /// rigid shape, so both ends have to lie in the same piece.
    /// </summary>
    static Shape Piston(Model model, Vector3 from, Vector3 to) =>
        Solid.Rod(from, to, 0.024f, 0.024f, model.Sides(6), Paints.Steel)
        .Add(Solid.Rod(from, Vector3.Lerp(from, to, 0.55f), 0.045f, 0.045f, model.Sides(8), Dark));

    void Hull(Model model)
    {
        var tub = new Plate(new(1.24f, 0.76f, 1.7f))
            .Cut(new(0, -0.14f, 0.85f), new(0, -1, 0.9f)).Cut(new(0, 0.38f, 0.55f), new(0, 1, 0.6f))
            .CutBothSides(new(0.62f, -0.16f, 0), new(1, -0.8f, 0)).CutBothSides(new(0.42f, 0, 0.85f), new(1, 0, 0.8f));
        model.Add(tub.ToShape(bevel: 0.04f, Dark.Shade(1.25f)).Move(0, -0.1f, 0));
        model.Add(Steelwork.Disc(0.24f, thickness: 0.08f, model.Sides(14), Steelwork.Copper).Move(0, -0.06f, 0.85f));
        // The core stays with the hull. Flattened to half its depth it reaches z = 0.87 + 0.09 =
        // 0.96, behind the nose's front at 1.04, so it shows only once the nose is gone.
        model.Add(Solid.Ball(0.18f, model.Sides(12), rings: 6, Ember).Scale(1, 1, 0.5f).Move(0, -0.06f, 0.87f));
        model.Add(model.Box(new(0.5f, 0.5f, 0.12f), bevel: 0.04f, new Paint("4A3A2E", Detail.Cloth)).Move(0, 0.45f, -0.42f));
        foreach (int side in Sides)
        {
            var flank = new Plate(new(0.09f, 0.54f, 1.24f))
                .Cut(new(0, 0.1f, 0.62f), new(0, 0.7f, 0.5f)).Cut(new(0, -0.08f, 0.62f), new(0, -1, 1))
                .Cut(new(0, -0.1f, -0.62f), new(0, -1, -1));
            // The tub is 0.62 wide to each side and the flank runs from 0.6 to 0.69, so it is sunk
            // 2 cm into the tub and no gap opens between them.
            model.Add(flank.ToShape(bevel: 0.02f, Coat).Move(side * 0.645f, 0.02f, 0));
            model.Add(Joint(model, radius: 0.17f, width: 0.3f).Move(side * 0.74f, 0.1f, -0.1f));
            model.Add(GuardSign(0.17f, width: 0.1f).Move(side * 0.648f, 0.02f, 0.36f));
            model.AddNear(Pipe(model, 0.018f, Dark, new(side * 0.18f, 0.26f, 0.4f), new(side * 0.18f, 0.44f, 0.32f)));
        }
        Engine(model);
    }

    void Engine(Model model)
    {
        var block = new Plate(new(1.04f, 0.86f, 0.62f))
            .CutBothSides(new(0.52f, 0.26f, 0), new(1, 1, 0)).Cut(new(0, 0.43f, -0.1f), new(0, 1, -1));
        model.Add(block.ToShape(bevel: 0.035f, Coat).Move(0, 0.14f, -0.88f));
        // The block's back is at z = -0.88 - 0.31 = -1.19, and the slats straddle it. They sit at
        // heights from -0.16 to 0.2, below 0.36, where the slope cut into the block's top begins.
        for (int slat = 0; slat < 5; slat++)
            model.Add(model.Box(new(0.66f, 0.04f, 0.05f), bevel: 0, Steelwork.Soot).Turn(20, 0, 0)
                .Move(0, slat * 0.09f - 0.16f, -1.2f));
        foreach (int side in Sides)
        {
            // Used for the end of the pipe and for its cap, so that they move together.
            Vector3 top = new(side * 0.4f, 0.92f, -1.08f);
            model.Add(Solid.Rod(new(side * 0.37f, 0.3f, -0.95f), top, 0.07f, 0.07f, model.Sides(10), Dark));
            model.Add(Solid.Cylinder(0.09f, 0.09f, height: 0.08f, model.Sides(10), Paints.Steel).Move(top));
        }
        model.AddNear(Pipe(model, 0.009f, Dark, new(-0.2f, 0.5f, -0.8f), new(-0.22f, 1.2f, -0.86f), new(-0.24f, 1.7f, -1)));
    }

    /// The armour over the core, which falls with the cabin.
    void Nose(Model model)
    {
        var beak = new Plate(new(1.02f, 0.6f, 0.36f))
            .Cut(new(0, 0.08f, 0.18f), new(0, 1, 1.1f)).Cut(new(0, -0.06f, 0.18f), new(0, -1, 1.5f))
            .CutBothSides(new(0.33f, 0, 0.18f), new(1, 0, 0.8f));
        model.Add(beak.ToShape(bevel: 0.03f, Coat).Move(0, -0.04f, 0.86f));
        model.Add(model.Box(new(0.6f, 0.1f, 0.05f), bevel: 0.015f, Steelwork.Soot).Move(0, -0.03f, 1.03f));
        // One centimetre further ahead than the dark frame around it, or the two front faces would
        // coincide and flicker.
        model.Add(model.Box(new(0.52f, 0.045f, 0.05f), bevel: 0, Ember).Move(0, -0.03f, 1.04f));
        // Lies on the slope of the beak's first cut. That faces (0, 1, 1.1), which is atan(1 /
        // 1.1), about 42 degrees, up from straight ahead; a change to the cut needs a new angle
        // and place here.
        model.Add(Steelwork.HazardBand(length: 0.6f, height: 0.11f, depth: 0.02f).Turn(-42, 0, 0).Move(0, 0.15f, 0.945f));
        foreach (int side in Sides) model.Add(RoundLamp(model, 0.07f, Headlight).Move(side * 0.25f, -0.21f, 0.98f));
    }

    void Cabin(Model model)
    {
        var roof = new Plate(new(0.92f, 0.12f, 0.98f))
            .CutBothSides(new(0.36f, 0.06f, 0), new(1, 1, 0)).Cut(new(0, 0.06f, 0.3f), new(0, 1, 0.5f))
            .CutBothSides(new(0.34f, 0, 0.49f), new(1, 0, 1));
        model.Add(roof.ToShape(bevel: 0.022f, Coat).Move(0, 1.02f, -0.1f));
        // The roof's top is at 1.02 + 0.06 = 1.08 and the stripe spans 1.076 to 1.09, so it is
        // rooted in the plate and stands 1 cm proud.
        model.Add(model.Box(new(0.2f, 0.014f, 0.76f), bevel: 0, Trim).Move(0, 1.083f, -0.19f));
        model.Add(model.Box(new(0.86f, 0.7f, 0.07f), bevel: 0.02f, Coat.Shade(0.7f)).Move(0, 0.62f, -0.55f));
        model.Add(model.Box(new(0.94f, 0.12f, 0.1f), bevel: 0.025f, Trim).Move(0, 0.32f, 0.6f));
        foreach (int side in Sides)
        {
            // The outline is given as (z, y) in the body's own coordinates, so only x is left to
            // move. It drops from 0.98 to about 0.5 ahead of z = -0.26, which leaves the side open
            // for a window.
            var cheek = Solid.Extrude(
                width: 0.07f, bevel: 0.02f, Coat, (0.62f, 0.27f), (0.52f, 0.46f), (-0.08f, 0.52f), (-0.26f, 0.98f),
                (-0.58f, 0.98f), (-0.58f, 0.27f));
            model.Add(cheek.Move(side * 0.44f, 0, 0));
            model.Add(Pipe(model, 0.035f, Dark, new(side * 0.42f, 0.34f, 0.6f), new(side * 0.35f, 0.98f, 0.32f)));
        }
    }

    /// <summary>
    /// The pane lies between the two posts that Cabin puts up. They run from (y 0.34, z 0.6) to
    /// (0.98, 0.32), so their middle is (0.66, 0.46) and their lean atan(0.28 / 0.64), about 23.6
    /// degrees. Move the posts and this has to follow.
    /// </summary>
    static void Glazing(Model model) =>
        model.Add(Solid.Box(0.76f, 0.68f, 0.015f, bevel: 0, Glass).Turn(-23.5f, 0, 0).Move(0, 0.66f, 0.46f));

    void Sensor(Model model)
    {
        model.Add(Solid.Cylinder(0.06f, 0.04f, height: 0.62f, model.Sides(8), Dark).Move(0, -0.66f, 0));
        model.Add(model.Box(new(0.2f, 0.15f, 0.26f), bevel: 0.03f, Coat));
        model.Add(RoundLamp(model, 0.055f, TailLight).Move(0, 0, 0.14f));
    }

    /// Two barrels, one over the other, and vents that glow.
    void Pod(Model model)
    {
        var housing = new Plate(new(0.42f, 0.56f, 0.92f))
            .Cut(new(0, -0.2f, 0.46f), new(0, -1, 0.8f)).Cut(new(0, 0.1f, -0.46f), new(0, 1, -0.8f));
        model.Add(housing.ToShape(bevel: 0.035f, Coat.Shade(0.85f)));
        model.Add(model.Box(new(0.36f, 0.44f, 0.04f), bevel: 0, Ember).Move(0, 0.03f, 0.455f));
        model.Add(Steelwork.Disc(0.2f, thickness: 0.34f, model.Sides(12), Dark).Turn(0, 90, 0).Move(0, -0.3f, -0.2f));
        // Each box is 0.43 wide in a housing of 0.42, so it pokes out 5 mm on both flanks and one
        // box makes a pair of vents.
        for (int vent = 0; vent < 3; vent++)
            model.Add(model.Box(new(0.43f, 0.22f, 0.045f), bevel: 0, Ember).Move(0, -0.02f, 0.1f + vent * 0.1f));
        foreach (int row in Sides)
            model.Add(RotaryBarrels(model, radius: 0.062f, length: 0.82f, count: 5).Move(0, 0.03f + row * 0.11f, 0.45f));
    }

    void Pauldron(Model model)
    {
        var shell = new Plate(new(0.54f, 0.16f, 0.96f))
            .CutBothSides(new(0.27f, -0.02f, 0), new(1, 1.2f, 0))
            .Cut(new(0, 0, 0.48f), new(0, 1, 0.7f)).Cut(new(0, 0, -0.48f), new(0, 1, -0.7f));
        model.Add(shell.ToShape(bevel: 0.025f, Coat));
        model.Add(model.Box(new(0.14f, 0.014f, 0.72f), bevel: 0, Trim).Move(0, 0.083f, 0));
        model.Add(model.Box(new(0.5f, 0.05f, 0.02f), bevel: 0, Trim).Move(0, -0.04f, 0.48f));
    }

    void ChinGun(Model model)
    {
        // The origin is the middle of the ball, so the gun can turn in any direction without
        // opening a gap behind it.
        model.Add(Solid.Ball(0.21f, model.Sides(12), rings: 7, Coat));
        model.Add(Steelwork.Disc(0.135f, thickness: 0.08f, model.Sides(10), Ember).Move(0, 0, 0.19f));
        model.Add(RotaryBarrels(model, radius: 0.05f, length: 0.62f, count: 4).Move(0, 0, 0.18f));
    }

    void Pelvis(Model model)
    {
        var block = new Plate(new(0.7f, 0.42f, 0.62f))
            .CutBothSides(new(0.35f, -0.02f, 0), new(0.5f, -0.6f, 0)).Cut(new(0, -0.05f, 0.31f), new(0, -0.6f, 0.5f));
        model.Add(block.ToShape(bevel: 0.035f, Coat).Move(0, -0.04f, 0));
        model.Add(Solid.Cylinder(0.32f, 0.38f, height: 0.2f, model.Sides(16), Dark, bevel: 0.03f).Move(0, 0.12f, -0.03f));
        // One axle through the origin serves both hips: it reaches 0.5 to each side, 0.15 beyond
        // the block.
        model.Add(Joint(model, radius: 0.14f, width: 1));
    }

    void Thigh(Model model)
    {
        var armour = new Plate(new(0.32f, 0.84f, 0.44f))
            .Cut(new(0, -0.2f, 0.22f), new(0, -0.3f, 0.7f)).Cut(new(0, -0.3f, -0.22f), new(0, -0.3f, -0.6f));
        // The armour spans exactly from the hip at 0 to the knee at -0.84. Its height, half of it
        // in this move and the lower joint's place have to change together, and so does the point
        // where the shin is hung.
        model.Add(armour.ToShape(bevel: 0.04f, Coat).Move(0, -0.42f, 0));
        model.Add(model.Box(new(0.33f, 0.32f, 0.09f), bevel: 0, Trim).Move(0, -0.45f, 0));
        model.Add(Joint(model, radius: 0.22f, width: 0.4f));
        model.Add(Joint(model, radius: 0.16f, width: 0.38f).Move(0, -0.84f, 0));
        model.Add(Piston(model, new(0, -0.1f, -0.27f), new(0, -0.76f, -0.2f)));
    }

    void Shin(Model model)
    {
        var bone = new Plate(new(0.26f, 0.92f, 0.32f))
            .Cut(new(0, -0.1f, 0.16f), new(0, -0.25f, 0.9f)).Cut(new(0, -0.25f, -0.16f), new(0, -0.3f, -0.8f));
        var greave = new Plate(new(0.32f, 0.56f, 0.08f)).CutBothSides(new(0.16f, -0.1f, 0), new(0.6f, -0.25f, 0));
        model.Add(bone.ToShape(bevel: 0.035f, Coat.Shade(0.8f)).Move(0, -0.48f, 0));
        model.Add(greave.ToShape(bevel: 0.02f, Coat).Turn(6, 0, 0).Move(0, -0.45f, 0.18f));
        // The ankle, 0.95 below the knee. There is no joint at the top, because the thigh brings
        // the knee with it.
        model.Add(Joint(model, radius: 0.13f, width: 0.32f).Move(0, -0.95f, 0));
        foreach (int side in Sides) model.Add(Piston(model, new(side * 0.08f, -0.3f, -0.21f), new(side * 0.08f, -0.95f, -0.17f)));
    }

    void Foot(Model model)
    {
        // Builds a new shape on each call, since the toes are turned and scaled differently.
        Shape Toe() => new Plate(new(0.29f, 0.18f, 0.66f))
            .Cut(new(0, -0.03f, 0.33f), new(0, 0.75f, 0.4f)).CutBothSides(new(0.08f, 0, 0.33f), new(0.8f, 0, 0.35f))
            .ToShape(bevel: 0.028f, Dark.Shade(1.4f));
        model.Add(model.Box(new(0.36f, 0.17f, 0.42f), bevel: 0.04f, Coat).Move(0, -0.12f, 0.02f));
        // The first move puts the pivot near the toe's rear end, 3 cm from it, so the turn splays
        // the toes like a fan; turning first would spin each about its middle. The soles end at
        // -0.21 - 0.09 = -0.3, the height of the ankle above the ground.
        foreach (int side in Sides) model.Add(Toe().Move(0, 0, 0.3f).Turn(0, side * 17, 0).Move(side * 0.12f, -0.21f, 0.05f));
        // The spur is shortened but keeps its full height, or its sole would no longer be level
        // with the front toes.
        model.Add(Toe().Scale(0.9f, 1, 0.7f).Move(0, 0, 0.25f).Turn(0, 180, 0).Move(0, -0.21f, -0.06f));
    }
}
