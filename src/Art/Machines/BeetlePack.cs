/*
 * Builds one of the jet pack's five pieces, as Part says, each as a model of its own. BuildPart
 * makes the right case and wing through WingCase and Wing, and gets the left ones by mirroring
 * these in x. The pack has its origin on the bearer's back, while a case or wing has it at the
 * hinge, near its upper end.
 */
namespace Halvex.Art;

/// A jet pack in the shape of a beetle, about the point where it lies on the back; it faces +z like its bearer.
public class BeetlePack : Machine
{
    public enum Pieces { Pack, LeftCase, RightCase, LeftWing, RightWing }

    const float CaseLength = 0.56f, CaseWidth = 0.17f, WingLength = 0.82f;

    static readonly Paint Lacquer = new("C8401E", Detail.Metal, gloss: 0.75f);
    static readonly Paint Spot = new("201C1C", gloss: 0.5f);
    static readonly Paint Film = new("D8EEF0", gloss: 0.9f, glow: 0.12f);

    public Pieces Part;

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Pack: Pack(model); break;
            // The case lies off centre, its middle 0.068 out from the hinge, so the mirror brings
            // it to -0.068. Mirroring also reverses the winding of the triangles, hence Invert.
            case Pieces.LeftCase: model.Add(WingCase(model).Scale(-1, 1, 1).Invert()); break;
            case Pieces.RightCase: model.Add(WingCase(model)); break;
            case Pieces.LeftWing: model.Add(Wing().Scale(-1, 1, 1).Invert()); break;
            default: model.Add(Wing()); break;
        }
    }

    /// Two tanks with their nozzles, and a dark thorax that holds wings and straps.
    static void Pack(Model model)
    {
        model.Add(Solid.Ball(1, model.Sides(12), rings: 7, Dark).Scale(0.15f, 0.21f, 0.085f).Move(0, 0.06f, -0.07f));
        model.Add(Solid.Ball(1, model.Sides(10), rings: 6, Red).Scale(0.095f, 0.075f, 0.07f).Move(0, 0.27f, -0.07f));
        foreach (int side in Sides)
        {
            Vector2[] tank =
            [
                new(0, -0.3f), new(0.062f, -0.32f), new(0.03f, -0.2f), new(0.062f, -0.16f), new(0.062f, 0.14f),
                new(0.035f, 0.2f), new(0, 0.21f),
            ];
            // Bands 0 and 1 are the first stretches of the outline, which form the flared nozzle;
            // the others are the tank.
            model.Add(Solid.Lathe(tank, model.Sides(10), White, band => band is 0 or 1 ? Dark.Color : White.Color)
                .Move(side * 0.15f, -0.02f, -0.1f));
            // Starts at the tank's top, 0.21 - 0.02 = 0.19, and ends inside the red head.
            model.AddNear(Pipe(model, 0.011f, Dark, new(side * 0.15f, 0.19f, -0.1f), new(side * 0.1f, 0.25f, -0.1f),
                new(side * 0.05f, 0.22f, -0.07f)));
            model.AddNear(Pipe(model, 0.005f, Dark, new(side * 0.03f, 0.33f, -0.06f), new(side * 0.09f, 0.46f, -0.02f),
                new(side * 0.16f, 0.5f, 0.05f)));
        }
    }

    /// From its hinge downwards.
    static Shape WingCase(Model model)
    {
        // The shell's top ends 0.017 above the origin, so the hinge lies just inside it.
        var shell = Solid.Ball(1, model.Sides(12), rings: 8, Lacquer).Scale(CaseWidth / 2, CaseLength / 2, 0.035f)
            .Move(CaseWidth * 0.4f, -CaseLength * 0.47f, 0);
        if (model.IsFar) return shell;
        ReadOnlySpan<(float, float, float)> spots = [(0.06f, -0.12f, 0.03f), (0.085f, -0.27f, 0.036f), (0.055f, -0.42f, 0.028f)];
        // The outer side is -z: each spot reaches to -0.039, past the shell's 0.035.
        foreach (var (x, y, size) in spots)
            shell.Add(Solid.Ball(1, sides: 8, rings: 4, Spot).Scale(size, size, 0.012f).Move(x, y, -0.027f));
        return shell;
    }

    static Shape Wing() => Solid.Ball(1, sides: 8, rings: 10, Film).Scale(0.1f, WingLength / 2, 0.004f)
        .Move(0.04f, -WingLength * 0.46f, 0);
}
