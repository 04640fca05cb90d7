/*
 * Builds a drill at fixed measures: Build adds the carriage, tank, body and drilling arm to the
 * model, and Blocks gives the box that stands for it. The two share no values, so a change of size
 * in Build has to be repeated in Blocks.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A pneumatic drill on its carriage, which points along x, with the red tank that drives it.
public class RockDrill : Prop
{
    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var (yellow, steel) = (Enamel(Color.Hex("C89434")), Paints.Steel);
        model.Add(model.Box(new(2.2f, 0.22f, 1.1f), 0.03f, Steelwork.Frame).Move(0, 0.5f, 0));
        foreach (var (x, z) in Corners) model.Add(model.Wheel(0.34f, 0.18f).Move(x * 0.75f, 0.34f, z * 0.6f));
        var red = Enamel(Color.Hex("B83426"));
        model.Add(Solid.Rod(new(-1, 0.95f, 0), new(0.15f, 0.95f, 0), 0.36f, 0.36f, model.Sides(12), red, bevel: 0.08f));
        // The cream band has a radius of 0.375 against the tank's 0.36, so it stands proud of the
        // red and their surfaces do not coincide.
        model.Add(Solid.Rod(new(-0.55f, 0.95f, 0), new(-0.4f, 0.95f, 0), 0.375f, 0.375f, model.Sides(12), Enamel(Paints.Cream)));
        model.Add(model.Box(new(0.5f, 0.7f, 0.5f), 0.05f, yellow).Move(0.5f, 0.95f, 0));
        // All three parts of the arm lie on one line from root to tip, and each starts a little
        // before the last one ends so that no gap shows: 0 to 0.55, 0.5 to 0.86, 0.84 to 1.
        var (root, tip) = (new Vector3(0.3f, 1.25f, 0), new Vector3(2.3f, 1.75f, 0));
        model.Add(Solid.Rod(root, Vector3.Lerp(root, tip, 0.55f), 0.17f, 0.14f, model.Sides(10), yellow, bevel: 0.03f));
        model.Add(Solid.Rod(Vector3.Lerp(root, tip, 0.5f), Vector3.Lerp(root, tip, 0.86f), 0.07f, 0.07f, model.Sides(8), steel));
        model.Add(Solid.Rod(Vector3.Lerp(root, tip, 0.84f), tip, 0.15f, 0.01f, model.Sides(8), steel, bevel: 0.02f));
        model.Add(model.Rope(new(-0.2f, 1.3f, 0.2f), new(0.7f, 1.55f, 0.1f), 0.3f, 0.035f).Shade(0.25f));
        model.AddNear(Solid.Ball(0.07f, sides: 6, rings: 4, Lit(Color.Hex("FF5030"), 0.25f)).Move(0.5f, 1.36f, -0.2f));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(2.1f, 1.3f, 1.2f)];
}
