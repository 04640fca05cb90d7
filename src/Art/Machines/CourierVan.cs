/*
 * Builds either the body without its wheels or a single wheel, as Part says. For the body, Shell
 * makes the bulk, AddFront the grille, both bumpers, the spare wheel and a plate on the right,
 * Flank one side that is mirrored for the other, and AddLoad the parcels on the roof. Outlines are
 * (Z, Y) pairs, extruded along x. The methods repeat Shell's heights and widths as numbers, so a
 * change there must be carried into the others.
 */
namespace Halvex.Art;

/// Kite Post's dented van, 4.3 m long and looking along z, with its origin on the ground. A wheel turns about x.
public class CourierVan : Machine
{
    public enum Parts { Body, Wheel }

    const float Width = 1.8f;
    const float Axle = 1.3f, WheelRadius = 0.38f;

    static readonly Paint Orange = Steelwork.Enamel(Color.Hex("E07A26"));
    static readonly Paint Cream = Steelwork.Enamel(Color.Hex("E4DCC4"));
    static readonly Paint Teal = Steelwork.Enamel(Color.Hex("2F8088"));
    static readonly Paint Window = new("27404C", gloss: 0.9f);

    public Parts Part;

    protected override void BuildPart(Model model)
    {
        if (Part == Parts.Wheel)
        {
            model.Add(Wheel(model));
            return;
        }
        model.Add(Dusty(Shell()));
        AddFront(model);
        foreach (int side in Sides) model.Add(Flank(model).Scale(side, 1, 1));
        AddLoad(model);
    }

    static Shape Wheel(Model model)
    {
        // The discs share a middle and get thicker as they get smaller, so each stands out from
        // the one round it on both faces.
        var wheel = Steelwork.Disc(WheelRadius, thickness: 0.27f, sides: 18, Rubber)
            .Add(Steelwork.Disc(0.22f, thickness: 0.29f, model.Sides(14), Cream))
            .Add(Steelwork.Disc(0.08f, thickness: 0.34f, model.Sides(8), Paints.Steel));
        for (int i = 0; i < 5; i++) wheel.Add(Steelwork.Disc(0.03f, 0.3f, sides: 5, Dark).Move(0, 0.15f, 0).Turn(0, 0, i * 72));
        return wheel.Turn(0, 90, 0);
    }

    /// <summary>
    /// The step runs downwards: no dust from 0.95 up, a quarter at 0.65, half at 0.35 and below.
    /// Only the shell passes through here, so glass, steel and kite keep their colours.
    /// </summary>
    static Shape Dusty(Shape shell) => shell.Tint((position, _, color) =>
        color.Mix(Color.Hex("B89870"), 0.5f * Maths.SmoothStep(0.95f, 0.35f, position.Y))
            .Shade(1 + 0.08f * Noise.At(position * 2)));

    static Shape Shell()
    {
        // The outline goes down the back and then forward along the underside, so the rear arch
        // must be added before the front one, or it would cross itself. An arch is 0.86 high, 0.1
        // above the top of a wheel that stands on the ground.
        List<(float Z, float Y)> lower = [(2.1f, 0.42f), (2.15f, 0.9f), (2, 1.22f), (-2.1f, 1.22f), (-2.12f, 0.42f)];
        foreach (float axle in (ReadOnlySpan<float>)[-Axle, Axle])
            lower.AddRange([(axle - 0.52f, 0.42f), (axle - 0.32f, 0.86f), (axle + 0.32f, 0.86f), (axle + 0.52f, 0.42f)]);

        // The teal belt, from 1.175 to 1.245, covers the joint between body and cab at 1.2. The
        // dark box fills the middle and leaves 0.25 m free on each side for the wheels.
        return Solid.Extrude(Width, bevel: 0.07f, Orange, [.. lower])
            .Add(Solid.Extrude(
                Width - 0.08f, bevel: 0.1f, Cream, (1.9f, 1.2f), (1.42f, 2), (1.15f, 2.1f), (-1.9f, 2.1f), (-2.06f, 1.9f),
                    (-2.08f, 1.2f)))
            .Add(Solid.Box(Width + 0.02f, height: 0.07f, depth: 4.1f, bevel: 0.02f, Teal).Move(0, 1.21f, -0.05f))
            .Add(Solid.Box(Width - 0.5f, height: 0.5f, depth: 3.9f, bevel: 0, Steelwork.Soot).Move(0, 0.6f, 0));
    }

    static void AddFront(Model model)
    {
        model.Add(Solid.Box(width: 0.9f, height: 0.26f, depth: 0.08f, bevel: 0.02f, Steelwork.Soot).Move(0, 0.8f, 2.12f));
        for (int bar = 0; bar < 3; bar++)
            model.AddNear(Solid.Box(0.86f, height: 0.025f, depth: 0.1f, bevel: 0, Paints.Steel)
                .Move(0, 0.72f + bar * 0.08f, 2.13f));
        // The front bumper has met something.
        model.Add(model.Box(new(Width + 0.06f, 0.14f, 0.16f), 0.04f, Paints.Steel).Turn(0, 3, -4).Move(0, 0.48f, 2.2f));
        model.Add(model.Box(new(Width + 0.06f, 0.14f, 0.16f), 0.04f, Paints.Steel).Move(0, 0.5f, -2.18f));
        // A wheel's axle lies along x; the quarter turn brings it along z, so the spare lies flat
        // against the rear.
        model.Add(Wheel(model).Scale(0.8f).Turn(0, 90, 0).Move(0.4f, 1.02f, -2.22f));
        model.Add(model.Box(new(0.04f, 0.42f, 0.55f), 0.01f, Paints.Steel).Turn(8, 0, 0).Move(Width / 2, 0.82f, -0.25f));
    }

    /// The right side; the left is its mirror.
    static Shape Flank(Model model)
    {
        // The cab's half width, (Width - 0.08) / 2 = 0.86. Panels are 0.03 thick and centred on
        // it, so half of that stands out; below the belt the wider body would hide them.
        const float Skin = Width / 2 - 0.04f;
        Shape Panel(Paint paint, params ReadOnlySpan<(float Z, float Y)> outline) =>
            Solid.Extrude(width: 0.03f, bevel: 0, paint, outline).Move(Skin, 0, 0);

        // The windscreen's 31 degrees follow the cab's front, which falls back 0.48 over a rise of
        // 0.8. It begins at x = 0.03, so with its mirror image it leaves a post 6 cm wide.
        var flank = Panel(Window, (1.6f, 1.38f), (1.28f, 1.9f), (0.6f, 1.9f), (0.6f, 1.38f))
            .Add(Solid.Box(width: 0.7f, height: 0.66f, depth: 0.03f, bevel: 0.01f, Window).Turn(-31, 0, 0)
                .Move(0.38f, 1.62f, 1.655f))
            .Add(Solid.Box(width: 0.6f, height: 0.38f, depth: 0.04f, bevel: 0.01f, Window).Move(0.38f, 1.63f, -2.07f))
            .Add(RoundLamp(model, 0.15f, Headlight).Move(0.66f, 0.88f, 2.12f))
            .Add(RoundLamp(model, 0.08f, TailLight).Turn(0, 180, 0).Move(0.76f, 0.8f, -2.12f))
            .Add(Solid.Box(width: 0.16f, height: 0.22f, depth: 0.05f, bevel: 0.015f, Dark).Move(Skin + 0.17f, 1.5f, 1.55f))
            .Add(Solid.Box(width: 0.04f, height: 0.04f, depth: 0.18f, bevel: 0, Paints.Steel).Move(Width / 2, 1.08f, 0.7f))
            .Add(Pipe(model, 0.022f, Dark, new(0.7f, 2.08f, 0.9f), new(0.72f, 2.3f, 0.8f), new(0.72f, 2.3f, -1.7f),
                new(0.7f, 2.08f, -1.8f)));

        // The kite, in four panels, and the bows on its tail.
        (float Z, float Y) nose = (0.25f, 1.85f), top = (-0.3f, 1.98f), tail = (-0.8f, 1.42f), low = (0.1f, 1.4f),
            cross = (-0.08f, 1.7f);
        flank.Add(Panel(Orange, nose, top, cross)).Add(Panel(Teal, top, tail, cross))
            .Add(Panel(Orange, tail, low, cross)).Add(Panel(Teal, low, nose, cross));
        for (int bow = 0; bow < 3; bow++)
        {
            // The square lifts the tail in a curve: the bows are at heights 1.44, 1.51 and 1.72.
            var (z, y) = (-1.05f - bow * 0.3f, 1.44f + bow * bow * 0.07f);
            flank.Add(Panel(bow == 1 ? Orange : Teal, (z - 0.09f, y + 0.09f), (z + 0.1f, y), (z - 0.09f, y - 0.09f)));
        }
        return flank;
    }

    static void AddLoad(Model model)
    {
        for (int i = 0; i < 5; i++)
        {
            var size = new Vector3(0.6f, 0.3f, 0.62f) + model.Dice.Spread(0.08f, 0.1f, 0.1f);
            var parcel =
                model.Box(size, 0.02f, new Paint(Color.Hex("B08A58").Shade(model.Dice.Range(0.8f, 1.15f)), Detail.Burlap))
                .Add(Solid.Box(size with { X = 0.04f } + new Vector3(0.012f), bevel: 0, Cream));
            // Two columns, at x = -0.34 and 0.34, with each parcel 0.4 behind the last: number 3
            // lies at x = 0.34, z = -0.85. Adding half its height sets its base on the roof at
            // 2.1.
            model.Add(parcel.Turn(0, model.Dice.Spread(9), 0).Move(i % 2 * 0.68f - 0.34f, 2.1f + size.Y / 2, 0.35f - i * 0.4f));
        }
    }
}
