/*
 * Builds the hull, glazing, rotor or rotor blur of a helicopter, as Part says. The hull is
 * assembled by Cabin, Cockpit, Engine, Tail and Skids, which don't depend on each other's order
 * but share one space, with the cabin floor at y 0, and the constants for half width, ceiling and
 * doorway. Canopy gives the glass as a piece of its own, and Cockpit adds the frame that it must
 * fit. The hull has a mast but no rotor, so that rotor or blur has to be placed on it separately.
 */
namespace Halvex.Art;

/// A transport helicopter along z, 12 m long, with both doors slid open. Hull and glazing have their origin in the middle of
/// the cabin's floor; a rotor has it at its hub, and turns about y.
public class Helicopter : Machine
{
    public enum Pieces { Hull, Glazing, Rotor, Blur }

    const float HalfWidth = 1.15f, Ceiling = 2.15f, Doorway = 1.4f;
    const float RotorRadius = 5.6f;

    public Pieces Part;
    public Color Color = Color.Hex("47767A");
    public Color Accent = Color.Hex("D8741E");

    /// It bears the Guard's sign instead of the kite.
    public bool IsTheGuards;

    Paint Coat => Steelwork.Enamel(Color);
    Paint Trim => Steelwork.Enamel(Accent);

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Rotor:
                Rotor(model);
                break;
            case Pieces.Blur:
                // A thin disc as wide as the sweep of the blades, since both use RotorRadius, so
                // that it can take the place of the blades without a change of size.
                model.Add(Solid.Cylinder(RotorRadius, RotorRadius, height: 0.01f, sides: 28, Dark));
                break;
            case Pieces.Glazing:
                model.Add(Canopy().ToShape(bevel: 0, Glass).Move(0, 1.5f, 2.5f));
                break;
            default:
                Cabin(model);
                Cockpit(model);
                Engine(model);
                Tail(model);
                Skids(model);
                break;
        }
    }

    /// <summary>
    /// In the hull's space the windscreen slopes from z 2.6 at the ceiling to 3.5 at the nose, and
    /// the second cut narrows it from a half width of 0.94 to 0.61. The pillars in Cockpit repeat
    /// these figures as plain numbers, so change both together.
    /// </summary>
    static Plate Canopy() => new Plate(new(2.16f, 1.3f, 2))
        .Cut(new(0, 0.65f, 0.1f), new(0, 0.9f, 1.3f)).CutBothSides(new(1.08f, 0, -0.3f), new(1, 0, 0.36f));

    void Cabin(Model model)
    {
        var belly = new Plate(new(2 * HalfWidth, 0.4f, 3.2f)).CutBothSides(new(HalfWidth, 0, 0), new(1, -1, 0));
        var roof = new Plate(new(2 * HalfWidth, 0.32f, 4.9f))
            .CutBothSides(new(HalfWidth, -0.06f, 0), new(1, 1.5f, 0)).Cut(new(0, -0.14f, 2.45f), new(0, 1, 0.35f))
            .CutBothSides(new(HalfWidth, 0, 1.9f), new(1, 0, 0.4f));
        var stern = new Plate(new(2 * HalfWidth, 2.6f, 2.2f))
            .CutBothSides(new(HalfWidth, 0, 0.2f), new(1, 0, -0.55f)).Cut(new(0, -1.3f, 0.6f), new(0, -1, -0.85f))
            .CutBothSides(new(HalfWidth, -1.1f, 0), new(1, -1, 0));
        // The belly's upper face is at -0.01, just where the undersides of the floor ribs lie.
        model.Add(belly.ToShape(bevel: 0.04f, Coat).Move(0, -0.21f, 0));
        model.Add(roof.ToShape(bevel: 0.04f, Coat).Move(0, Ceiling + 0.16f, 0.25f));
        // Half the block's length is 1.1, so its front face falls at -Doorway and closes the cabin
        // behind.
        model.Add(stern.ToShape(bevel: 0.05f, Coat).Move(0, 0.9f, -Doorway - 1.1f));
        model.Add(model.Box(new(2.1f, 2, 0.04f), bevel: 0, White).Move(0, 1.05f, -Doorway));
        // Five straps each way make a net 0.03 in front of the rear wall. The level ones are
        // slightly thicker, so the faces don't coincide where they cross.
        for (int strap = -2; strap <= 2; strap++)
        {
            model.Add(model.Box(new(0.05f, 1.9f, 0.02f), bevel: 0, Trim).Move(strap * 0.42f, 1.05f, 0.03f - Doorway));
            model.Add(model.Box(new(2, 0.05f, 0.025f), bevel: 0, Trim).Move(0, 1.05f + strap * 0.4f, 0.03f - Doorway));
        }
        // Nine ribs 0.27 deep at steps of 0.31 leave gaps of 0.04 and end at 1.375, just inside
        // the doorway's 1.4.
        for (int rib = -4; rib <= 4; rib++)
            model.Add(model.Box(new(2.2f, 0.02f, 0.27f), bevel: 0.006f, Steelwork.Frame).Move(0, 0, rib * 0.31f));

        foreach (int side in Sides)
        {
            float x = side * HalfWidth;
            // Moved inward by half its width, so that the post's outer face is flush with the
            // hull's side.
            model.Add(model.Box(new(0.14f, Ceiling, 0.2f), bevel: 0.04f, Coat)
                .Move(x - side * 0.07f, Ceiling / 2, Doorway + 0.08f));
            // The open door hangs outside the hull and behind the doorway, from z -1.43 to -2.48.
            // The rail below spans both the door and the opening.
            model.Add(model.Box(new(0.07f, 1.9f, 1.05f), bevel: 0.03f, Trim).Move(x + side * 0.05f, 1.1f, -Doorway - 0.55f));
            model.Add(Emblem(model).Move(x + side * 0.05f, 1.2f, -Doorway - 0.55f));
            model.Add(model.Box(new(0.06f, 0.07f, 4), bevel: 0, Dark).Move(x + side * 0.03f, Ceiling, -0.5f));
            model.Add(model.Box(new(1, 0.07f, 2.3f), bevel: 0.02f, Steelwork.Frame).Move(x + side * 0.5f, -0.035f, 0));
            model.Add(Steelwork.HazardBand(length: 2.3f, height: 0.1f, depth: 0.04f).Turn(0, 90, 0).Move(x + side, -0.03f, 0));
            model.AddNear(Pipe(model, 0.02f, Trim, new(x, 0.8f, Doorway), new(x, 0.9f, Doorway - 0.12f),
                new(x, 1.6f, Doorway - 0.12f), new(x, 1.7f, Doorway)));
        }
    }

    /// <summary>
    /// The kite is a square stood on its corner and then stretched, to about 0.48 up and 0.32 along
    /// from its middle. Scaling before the turn would give a tilted rectangle. Both emblems are
    /// wider than the door's 0.07, so they show on its faces.
    /// </summary>
    Shape Emblem(Model model) => IsTheGuards
        ? GuardSign(0.55f, width: 0.09f)
        : model.Box(new(0.09f, 0.5f, 0.5f), bevel: 0, White).Turn(45, 0, 0).Scale(1, 1.35f, 0.9f);

    void Cockpit(Model model)
    {
        var nose = new Plate(new(2 * HalfWidth, 1.26f, 2.9f))
            .CutBothSides(new(HalfWidth, 0, -0.7f), new(1, 0, 0.33f)).CutBothSides(new(HalfWidth, -0.43f, -1), new(1, -1, 0.2f))
            .Cut(new(0, -0.63f, 0.3f), new(0, -1, 0.55f)).Cut(new(0, 0.63f, 0.6f), new(0, 1, 0.5f));
        model.Add(nose.ToShape(bevel: 0.06f, Coat).Move(0, 0.22f, 2.95f));
        // Lies on the nose's upper slope: that cut falls by 0.5 for each unit forward, which is
        // 26.6 degrees, from y 0.85 at z 3.55. At z 3.97 the surface is at 0.64, and the stripe is
        // centred 0.01 above it.
        model.Add(model.Box(new(0.5f, 0.02f, 0.92f), bevel: 0, Trim).Turn(26.6f, 0, 0).Move(0, 0.65f, 3.97f));
        model.Add(model.Box(new(1.3f, 0.22f, 0.3f), bevel: 0.05f, Dark).Move(0, 0.95f, 3.1f));
        model.Add(RoundLamp(model, 0.14f, Headlight).Move(0, 0.22f, 4.4f));
        model.Add(Pipe(model, 0.04f, Coat, new(0, 0.85f, 3.52f), new(0, Ceiling, 2.62f)));
        foreach (int side in Sides)
        {
            // Runs up the edge where the windscreen meets the side glass, and hides it.
            model.Add(Pipe(model, 0.05f, Coat, new(side * 0.62f, 0.85f, 3.5f), new(side * 0.94f, Ceiling, 2.6f)));
            model.Add(model.Box(new(0.03f, 0.2f, 0.8f), bevel: 0, Trim).Move(side * HalfWidth, 0.55f, 1.88f));
            model.Add(model.Box(new(0.55f, 0.8f, 0.14f), bevel: 0.05f, Rubber).Move(side * 0.5f, 1.15f, 1.85f));
        }
    }

    void Engine(Model model)
    {
        // The cowl's underside, at 2.39, is sunk into the roof, whose top is at 2.47.
        var cowl = new Plate(new(1.3f, 0.66f, 3.6f))
            .CutBothSides(new(0.65f, 0.05f, 0), new(1, 1, 0)).Cut(new(0, -0.1f, 1.8f), new(0, 1, 0.5f));
        model.Add(cowl.ToShape(bevel: 0.05f, Trim).Move(0, 2.72f, -0.6f));
        // The mast ends at y 3.5.
        model.Add(Solid.Cylinder(0.2f, 0.09f, height: 0.5f, model.Sides(10), Dark).Move(0, 3, 0));
        foreach (int side in Sides)
        {
            // The outlet keeps the intake's x and y, so the housing is level; the narrower exhaust
            // starts inside its rear end and swings out and up.
            Vector3 intake = new(side * 0.66f, 2.66f, 0.5f), outlet = intake.WithZ(-1.55f);
            Vector3 exhaust = new(side * 0.85f, 2.76f, -2.3f);
            model.Add(Solid.Rod(intake, outlet, fromRadius: 0.24f, toRadius: 0.24f, model.Sides(12), Coat));
            model.Add(Steelwork.Disc(0.19f, thickness: 0.04f, model.Sides(12), Steelwork.Soot).Move(intake));
            model.Add(Solid.Rod(outlet, exhaust, fromRadius: 0.17f, toRadius: 0.2f, model.Sides(10), Dark));
        }
    }

    void Tail(Model model)
    {
        Vector3 root = new(0, 1.65f, -3), tip = new(0, 2.05f, -7.7f);
        model.Add(Solid.Rod(root, tip, 0.52f, 0.17f, model.Sides(10), Coat));
        // The boom tapers from 0.52 to 0.17, so at 0.4 and 0.55 of its length its radius is 0.38
        // and 0.33. The band is about 0.01 larger at both ends; other shares or radii need new
        // figures here.
        model.Add(Solid.Rod(Vector3.Lerp(root, tip, 0.4f), Vector3.Lerp(root, tip, 0.55f), 0.39f, 0.34f, model.Sides(10), Trim));
        model.Add(Solid.Extrude(
            width: 0.12f, bevel: 0.04f, Trim,
            (-6.9f, 2), (-7.7f, 3.5f), (-8.25f, 3.5f), (-7.8f, 2), (-8.05f, 1.2f), (-7.7f, 1.2f)));
        model.Add(model.Box(new(2.2f, 0.07f, 0.55f), bevel: 0.025f, Coat).Move(0, 1.95f, -6.1f));
        model.Add(Solid.Ball(0.08f, sides: 6, rings: 4, TailLight).Move(0, 3.55f, -8));
    }

    static void Skids(Model model)
    {
        foreach (int side in Sides)
        {
            float x = side * 1.35f;
            model.Add(Pipe(model, 0.06f, Dark, new(x, -0.95f, -2), new(x, -0.95f, 2.3f), new(x, -0.85f, 2.7f),
                new(x, -0.62f, 2.95f)));
            // The struts begin inside the belly and end on the runner's own axis, so neither joint
            // shows.
            foreach (float z in (ReadOnlySpan<float>)[-1.3f, 1.5f])
                model.Add(Pipe(model, 0.05f, Dark, new(side * 0.7f, -0.3f, z), new(side * 1.2f, -0.5f, z), new(x, -0.95f, z)));
        }
    }

    void Rotor(Model model)
    {
        const int Blades = 4;
        model.Add(Solid.Cylinder(0.34f, 0.2f, height: 0.2f, model.Sides(10), Paints.Steel).Move(0, -0.08f, 0));
        for (int i = 0; i < Blades; i++)
        {
            // The dark part reaches from 0.3, inside the hub, to 5.1, and the coloured tip from
            // there to RotorRadius.
            var blade = Solid.Box(0.32f, 0.035f, RotorRadius - 0.8f, bevel: 0, Dark).Move(0, 0, RotorRadius / 2 - 0.1f)
                .Add(Solid.Box(0.32f, 0.035f, 0.5f, bevel: 0, Trim).Move(0, 0, RotorRadius - 0.25f));
            // For the first blade, 1.5 degrees lift the tip by about 0.15, and 6 degrees pitch it
            // about its length.
            model.Add(blade.Turn(-1.5f, i * 360f / Blades, 6));
        }
    }
}
