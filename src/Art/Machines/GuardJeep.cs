/*
 * Builds one piece of a jeep, chosen by Part: the body by default, or a bonnet, windscreen, wheel
 * or gun deck. The body is put together by Tub, Nose, Cabin and Load, which share one space with
 * the ground at y 0 and use the axle, floor and sill constants to line up. It has axles and
 * mudguards but no wheels, bonnet or windscreen; those are separate pieces, to be placed by
 * whoever uses them. Part, Color and IsTheGuards must be set before building, because the paints
 * and the signs depend on them.
 */
namespace Halvex.Art;

/// The Guard's open jeep along z, 4.1 m long. Body, bonnet and windscreen have their origin on the ground under its middle
/// or their own middle; a wheel has it at its hub.
public class GuardJeep : Machine
{
    public enum Pieces { Body, Bonnet, Windscreen, Wheel, GunDeck }

    /// <summary>
    /// WheelRadius sets only the height of the axles. The wheel itself is drawn with its own
    /// numbers, whose lugs also end at 0.42, so the two must be changed together for the tyres to
    /// meet the ground.
    /// </summary>
    const float WheelRadius = 0.42f, HalfWidth = 0.8f;
    const float FrontAxle = 1.3f, RearAxle = -1.2f;
    const float Floor = 0.55f, Sill = 1.08f;

    public Pieces Part;
    public Color Color = Color.Hex("8C7656");

    /// The stripes, and with them the Guard's sign.
    public bool IsTheGuards = true;

    Paint Coat => Steelwork.Enamel(Color);
    /// <summary>
    /// Also colours the flag, the bonnet's stripes and the gun deck's rim, so a jeep that isn't the
    /// Guard's has these in orange.
    /// </summary>
    Paint Stripe => IsTheGuards ? Red : Steelwork.Enamel(Color.Hex("F08A2E"));

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Wheel:
                Wheel(model);
                break;
            case Pieces.GunDeck:
                GunDeck(model);
                break;
            case Pieces.Bonnet:
                Bonnet(model);
                break;
            case Pieces.Windscreen:
                Windscreen(model);
                break;
            default:
                Tub(model);
                Nose(model);
                Cabin(model);
                Load(model);
                break;
        }
    }

    void Tub(Model model)
    {
        model.Add(model.Box(new(1.1f, 0.2f, 3.8f), bevel: 0.03f, Dark).Move(0, 0.42f, 0));
        // The slab is 0.06 thick and centred 0.03 below Floor, which puts its upper face exactly
        // at Floor.
        model.Add(model.Box(new(1.3f, 0.06f, 2.6f), bevel: 0, Steelwork.Frame).Move(0, Floor - 0.03f, -0.62f));
        model.Add(model.Box(new(1.6f, 0.55f, 0.07f), bevel: 0.02f, Coat).Move(0, 0.8f, -1.92f));
        // A disc's axis lies along z, so a quarter turn about y lays it across the jeep as an
        // axle.
        foreach (float axle in (ReadOnlySpan<float>)[FrontAxle, RearAxle])
            model.Add(Steelwork.Disc(0.07f, thickness: 1.6f, sides: 6, Dark).Turn(0, 90, 0).Move(0, WheelRadius, axle));

        foreach (int side in Sides)
        {
            // The middle of a flank 0.08 thick, so that its outer face comes to HalfWidth. The
            // outline below is in pairs of z and y. Its wheel arch, from -1.58 to -0.82 at the
            // top, is centred on RearAxle by plain numbers and must be edited if that axle moves.
            float x = side * (HalfWidth - 0.04f);
            // The flank dips for the door, and rises over the rear wheel.
            model.Add(Solid.Extrude(
                width: 0.08f, bevel: 0.02f, Coat,
                (0.72f, 0.48f), (0.72f, Sill + 0.06f), (0.5f, Sill + 0.06f), (0.36f, 0.86f), (-0.2f, 0.86f), (-0.38f, Sill),
                (-1.95f, Sill), (-1.95f, 0.55f), (-1.78f, 0.55f), (-1.58f, 0.9f), (-0.82f, 0.9f), (-0.62f, 0.48f)).Move(x, 0, 0));
            model.Add(Mudguard(RearAxle, width: 0.44f).Move(side * 0.82f, 0, 0));
            model.Add(Mudguard(FrontAxle, width: 0.5f).Move(side * 0.78f, 0, 0));
            model.Add(model.Box(new(0.26f, 0.04f, 1.3f), bevel: 0.01f, Dark).Move(side * 0.92f, 0.47f, 0.05f));
            // Wider than the flank by 0.01 on each face, so that it caps the level part of the
            // sill behind the door instead of sinking into it.
            model.Add(model.Box(new(0.1f, 0.08f, 1.5f), bevel: 0.01f, Stripe).Move(x, Sill - 0.02f, -1.17f));
            model.Add(model.Box(new(0.13f, 0.1f, 0.04f), bevel: 0, TailLight).Move(side * 0.66f, 0.9f, -1.97f));
            if (IsTheGuards) model.Add(GuardSign(0.21f, width: 0.095f).Move(x, 0.68f, 0.08f));
        }
        model.Add(model.Box(new(1.7f, 0.1f, 0.22f), bevel: 0.02f, Dark).Move(0, 0.46f, -2.02f));
    }

    /// <summary>
    /// The outline is drawn about an axle at z 0 and then moved to the real one: first the outer
    /// edge from back to front, then the inner edge back again. The inner top at 0.92 leaves 0.08
    /// above a wheel whose top is at 0.84.
    /// </summary>
    Shape Mudguard(float axle, float width) => Solid.Extrude(
        width, bevel: 0.015f, Coat.Shade(0.72f),
        (-0.66f, 0.48f), (-0.42f, 0.98f), (0.42f, 0.98f), (0.64f, 0.66f),
        (0.58f, 0.64f), (0.38f, 0.92f), (-0.38f, 0.92f), (-0.59f, 0.48f)).Move(0, 0, axle);

    void Nose(Model model)
    {
        model.Add(model.Box(new(1.1f, 0.5f, 1.2f), bevel: 0.03f, Coat).Move(0, 0.77f, 1.28f));
        // Rises to 1.12 out of the nose, whose top is at 1.02, so there is something to see when
        // no bonnet lies over it.
        model.Add(model.Box(new(0.6f, 0.14f, 0.75f), bevel: 0.03f, Dark).Move(0, 1.05f, 1.25f));
        model.Add(model.Box(new(1.24f, 0.56f, 0.08f), bevel: 0.025f, Coat).Move(0, 0.83f, 1.9f));
        // The slats are centred on the front face of the plate, z 1.94, so half their depth stands
        // out.
        for (int slat = 0; slat < 4; slat++)
            model.Add(model.Box(new(0.56f, 0.055f, 0.03f), bevel: 0, Steelwork.Soot).Move(0, 0.68f + slat * 0.1f, 1.94f));
        model.Add(Steelwork.HazardBand(length: 1.8f, height: 0.16f, depth: 0.14f).Move(0, 0.5f, 2.04f));
        model.Add(Pipe(model, 0.03f, Dark, new(-0.33f, 0.55f, 2.08f), new(-0.3f, 1.02f, 2.04f), new(0.3f, 1.02f, 2.04f),
            new(0.33f, 0.55f, 2.08f)));
        foreach (int side in Sides) model.Add(RoundLamp(model, 0.12f, Headlight).Move(side * 0.47f, 0.92f, 1.95f));
        model.Add(Pipe(model, 0.045f, Dark, new(0.66f, 0.95f, 0.8f), new(0.66f, 1.7f, 0.72f), new(0.66f, 1.76f, 0.84f)));
    }

    void Cabin(Model model)
    {
        var leather = new Paint("4A3A2E", Detail.Cloth);
        model.Add(model.Box(new(1.56f, 0.34f, 0.2f), bevel: 0.04f, Coat).Move(0, 1.02f, 0.68f));
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(0.5f, 0.32f, 0.48f), bevel: 0.05f, leather).Move(side * 0.38f, 0.72f, -0.08f));
            model.Add(model.Box(new(0.5f, 0.52f, 0.12f), bevel: 0.05f, leather).Turn(-10, 0, 0).Move(side * 0.38f, 1.1f, -0.32f));
            model.Add(Pipe(model, 0.03f, Dark, new(side * 0.74f, 1.5f, -0.52f), new(side * 0.74f, Sill, -1.1f)));
        }
        model.Add(Pipe(model, 0.04f, Dark, new(-0.74f, 0.9f, -0.5f), new(-0.74f, 1.5f, -0.5f), new(-0.6f, 1.62f, -0.5f),
            new(0.6f, 1.62f, -0.5f), new(0.74f, 1.5f, -0.5f), new(0.74f, 0.9f, -0.5f)));

        // Rim, spoke and column are joined while the wheel lies flat, so that one turn tilts them
        // together. After 55 degrees the column of 0.4 points forward and down and ends near y
        // 1.05, z 0.69, inside the dashboard. The x of -0.38 is that of the left seat.
        var wheel = Steelwork.Coil(radius: 0.18f, height: 0, turns: 1, wire: 0.02f, Rubber)
            .Add(Solid.Box(0.34f, 0.02f, 0.04f, bevel: 0, Dark))
            .Add(Solid.Cylinder(0.02f, 0.02f, height: 0.4f, sides: 5, Dark).Move(0, -0.4f, 0));
        model.AddNear(wheel.Turn(-55, 0, 0).Move(-0.38f, 1.28f, 0.36f));
    }

    void Load(Model model)
    {
        var can = Steelwork.Enamel(Color.Hex("4B5540"));
        model.Add(model.Box(new(0.32f, 0.44f, 0.16f), bevel: 0.03f, can).Move(-0.42f, 0.78f, -2.04f));
        model.AddNear(Pipe(model, 0.008f, Dark, new(-0.76f, Sill, -1.86f), new(-0.76f, 1.9f, -1.9f), new(-0.76f, 2.6f, -2.05f)));
        // A burnt jeep keeps its can and aerial but loses the flag. Anything added after this
        // return is missing from the wreck too.
        if (IsBurnt) return;
        // The two corners at -2.04 and -1.99 lie on the bent aerial at those heights, and x is the
        // aerial's, so the flag looks tied to it. Moving the aerial means moving these as well.
        model.AddNear(Solid.Extrude(width: 0.01f, bevel: 0, Stripe, (-2.04f, 2.58f), (-2.5f, 2.48f), (-1.99f, 2.34f))
            .Move(-0.76f, 0, 0));
    }

    /// A round floor for a gun and its gunner, about its own top.
    void GunDeck(Model model)
    {
        model.Add(Solid.Cylinder(1.05f, 1.1f, height: 0.08f, model.Sides(20), Steelwork.Frame, bevel: 0.02f).Move(0, -0.08f, 0));
        model.Add(Steelwork.Coil(radius: 1.1f, height: 0, turns: 1, wire: 0.035f, Stripe).Move(0, -0.02f, 0));
        // The foot's top is at -0.06, inside the floor plate, whose underside is at -0.08.
        model.Add(Solid.Cylinder(0.3f, 0.5f, height: 0.5f, model.Sides(10), Dark).Move(0, -0.56f, 0));
    }

    void Bonnet(Model model)
    {
        // The second cut starts at z 0.1 and falls by 0.1 for each unit forward, which is a slope
        // of 5.7 degrees.
        var lid = new Plate(new(1.2f, 0.16f, 1.18f))
            .CutBothSides(new(0.5f, 0.08f, 0), new(1, 1.4f, 0))
            .Cut(new(0, 0.08f, 0.1f), new(0, 1, 0.1f));
        model.Add(lid.ToShape(bevel: 0.02f, Coat));
        model.Add(model.Box(new(0.34f, 0.02f, 0.66f), bevel: 0, Stripe).Move(0, 0.078f, -0.23f));
        // Follows the sloping part of the lid, hence the 5.7 degrees: at z 0.34 the surface is at
        // 0.056 and the stripe is centred at 0.054, half sunk. The flat stripe ends at z 0.1,
        // where this one begins.
        model.Add(model.Box(new(0.34f, 0.02f, 0.48f), bevel: 0, Stripe).Turn(5.7f, 0, 0).Move(0, 0.054f, 0.34f));
    }

    /// Low, so that the driver shows above it.
    void Windscreen(Model model)
    {
        model.Add(Pipe(model, 0.028f, Coat, new(-0.72f, -0.16f, 0), new(-0.7f, 0.14f, -0.06f), new(-0.64f, 0.17f, -0.07f),
            new(0.64f, 0.17f, -0.07f), new(0.7f, 0.14f, -0.06f), new(0.72f, -0.16f, 0)));
        // Tilted by 12 degrees, the pane's lower edge comes to z 0 and its upper to about -0.06,
        // which is where the frame's pipe runs.
        model.Add(model.Box(new(1.38f, 0.3f, 0.012f), bevel: 0, Glass).Turn(-12, 0, 0).Move(0, 0, -0.03f));
        foreach (int side in Sides)
            model.AddNear(model.Box(new(0.16f, 0.11f, 0.03f), bevel: 0.01f, Dark).Move(side * 0.84f, 0.04f, 0));
    }

    void Wheel(Model model)
    {
        // Keep this even and a multiple of three: the lugs alternate from side to side, and one in
        // three angles gets a dark block, four at right angles to each other.
        const int Lugs = 12;
        Vector2[] tyre =
            [new(0.24f, -0.13f), new(0.35f, -0.15f), new(0.4f, -0.1f), new(0.4f, 0.1f), new(0.35f, 0.15f), new(0.24f, 0.13f)];
        // The lathe turns about y, so the tyre is laid over to have its axle along x, as the turns
        // of the lugs expect.
        model.Add(Solid.Lathe(tyre, model.Sides(16), Rubber).Turn(0, 0, 90));
        model.Add(Steelwork.Disc(0.25f, thickness: 0.2f, model.Sides(12), Coat.Shade(0.8f)).Turn(0, 90, 0));
        model.Add(Steelwork.Disc(0.08f, thickness: 0.3f, sides: 6, Paints.Steel).Turn(0, 90, 0));
        for (int i = 0; i < Lugs; i++)
        {
            // Its top is at 0.42, which is 0.02 above the tyre. It is set at the rim first and
            // turned afterwards, so that it travels round the hub.
            var lug = Solid.Box(0.17f, 0.06f, 0.11f, bevel: 0, Rubber.Shade(1.3f)).Move(i % 2 == 0 ? 0.06f : -0.06f, 0.39f, 0);
            model.AddNear(lug.Turn(i * 360f / Lugs, 0, 0));
            if (i % 3 == 0)
                model.Add(Solid.Box(0.21f, 0.07f, 0.07f, bevel: 0, Dark).Move(0, 0.16f, 0).Turn(i * 360f / Lugs, 0, 0));
        }
    }
}
