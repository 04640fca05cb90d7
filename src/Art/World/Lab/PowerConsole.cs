/*
 * Builds a console from a foot, a cabinet, a tilted desk with two levers and a head with a round
 * eye. IsShut picks the paint of the eye, the slant of desk and head, the way the levers point and
 * an extra light. Desk and head are each put together about their own origin and only then turned
 * and moved, so their fittings tilt with them.
 */
namespace Halvex.Art;

/// The desk that feeds a laser, with a red eye over its levers. Its front faces -z.
public class PowerConsole : Prop
{
    static readonly Paint Enamel = new("DDE2E2", Detail.Metal, gloss: 0.5f);
    static readonly Paint Dark = new("262D31", Detail.Metal, gloss: 0.4f);
    static readonly Paint Chrome = new("AEB8BC", Detail.Metal, gloss: 0.7f);

    /// Bent and dark, with one calm light.
    public bool IsShut;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // The small lamps on the head share this paint, so they go dark together with the eye.
        var eye = IsShut ? new Paint("3A1512", gloss: 0.6f) : new Paint("F02C1C", gloss: 0.95f, glow: 0.5f);
        model.Add(model.Box(new(0.84f, 0.08f, 0.56f), bevel: 0.02f, Dark).Move(0, 0.04f, 0));
        model.Add(model.Box(new(0.7f, 0.78f, 0.4f), bevel: 0.05f, Enamel).Move(0, 0.46f, 0.03f));
        model.Add(model.Box(new(0.5f, 0.5f, 0.02f), bevel: 0, Dark).Move(0, 0.44f, -0.175f));
        for (int i = 0; i < 5; i++)
            model.AddNear(model.Box(new(0.42f, 0.025f, 0.03f), bevel: 0, Chrome).Move(0, 0.26f + i * 0.09f, -0.18f));

        // Only a share of this reaches each part: when shut, the desk rolls by 8 degrees and the
        // head by 12.
        float lean = IsShut ? 24 : 0;
        var desk = model.Box(new(0.86f, 0.07f, 0.5f), bevel: 0.02f, Enamel);
        foreach (int side in Sides)
        {
            // A lever's foot stays put while its tip swings from -0.16 to 0.06, away from the
            // front. The knob below must follow the same two places.
            desk.Add(Solid.Rod(new(side * 0.3f, 0.02f, -0.08f), new(side * 0.3f, 0.17f, IsShut ? 0.06f : -0.16f),
                0.016f, 0.016f, sides: 6, Chrome));
            desk.Add(Solid.Ball(0.035f, sides: 8, rings: 5, Dark).Move(side * 0.3f, 0.18f, IsShut ? 0.065f : -0.165f));
        }
        model.Add(desk.Turn(-18, 0, lean / 3).Move(0, 0.9f, -0.06f));

        // The head's front lies at -0.06, and each layer is set a little further towards -z so
        // that it shows before the last.
        var head = model.Box(new(0.78f, 0.56f, 0.12f), bevel: 0.04f, Enamel)
            .Add(model.Box(new(0.66f, 0.44f, 0.02f), bevel: 0, Dark).Move(0, 0, -0.06f))
            .Add(Steelwork.Disc(0.17f, 0.05f, model.Sides(18), Chrome).Move(0, 0, -0.07f))
            .Add(Steelwork.Disc(0.14f, 0.08f, model.Sides(18), eye).Move(0, 0, -0.075f));
        foreach (int side in Sides)
            for (int i = 0; i < 3; i++)
                head.Add(model.Box(new(0.08f, 0.04f, 0.02f), bevel: 0, eye).Move(side * 0.25f, (i - 1) * 0.12f, -0.068f));
        if (IsShut)
            head.Add(model.Box(new(0.5f, 0.03f, 0.02f), bevel: 0, new Paint("50E8C8", glow: 0.4f)).Move(0, -0.19f, -0.07f));
        model.Add(head.Turn(IsShut ? -14 : 0, 0, lean / 2).Move(0, 1.26f, 0.1f));
        // The neck is not turned, but it runs from 0.8 to 1.1, deep enough into cabinet and head
        // to join them in either pose.
        model.Add(Solid.Rod(new(0, 0.8f, 0.12f), new(0, 1.1f, 0.12f), 0.05f, 0.05f, model.Sides(8), Dark));
    }

    /// <summary>
    /// One box serves both states. It reaches from the floor to 1.54, the top of the upright head.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [new(new(0, 0.77f, 0.03f), new(0.8f, 1.54f, 0.5f))];
}
