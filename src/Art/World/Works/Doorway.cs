/*
 * Builds a wall with a doorway from three plain boxes, then dresses them with panels, jambs, a
 * hazard band, a coping and a lamp. `Build` takes those three boxes from `Blocks`, so a change
 * there alters both the look and the obstacle. The trimmings are deeper than `Depth` and so stand
 * out on both faces.
 */
namespace Halvex.Art;

/// A stretch of panelled wall along x with an opening, thick enough to swallow the leaves that slide aside.
public class Doorway : Prop
{
    const float Depth = 0.44f, Jamb = 0.14f, Lintel = 0.7f;

    public Vector2 Opening = new(2, 2.4f);

    /// The width of the wall on each side.
    public float Wings = 1.1f;

    public Color Color = Color.Hex("A9B3B5");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var wall = Steelwork.Enamel(Color);
        foreach (var block in Blocks()) model.Add(model.Box(block.Size, bevel: 0.03f, wall.Shade(0.85f)).Move(block.Center));
        foreach (int side in Sides)
        {
            // The middle of what the jamb leaves free of the wing. With the default sizes the wing
            // spans 1 to 2.1 and this is 1.62, not 1.55. The panel needs `Wings` above 2.5 times
            // `Jamb`, which is 0.35.
            float wing = side * (Opening.X + Wings + Jamb) / 2;
            var panel = model.Box(new(Wings - 2.5f * Jamb, Opening.Y - 0.7f, Depth + 0.05f), bevel: 0.025f, wall);
            model.Add(panel.Move(wing, Opening.Y / 2 + 0.15f, 0));
            model.Add(model.Box(new(Wings - Jamb, 0.34f, Depth + 0.08f), bevel: 0.02f, Steelwork.Frame).Move(wing, 0.17f, 0));
            var jamb = model.Box(new(Jamb, Opening.Y, Depth + 0.12f), bevel: 0.02f, Steelwork.Frame);
            // The 0.02 lets the jamb reach 0.01 into the opening, which covers the wall's edge.
            model.Add(jamb.Move(side * (Opening.X + Jamb - 0.02f) / 2, Opening.Y / 2, 0));
        }
        model.Add(Steelwork.HazardBand(Opening.X + 2 * Jamb, height: 0.2f, Depth + 0.12f).Move(0, Opening.Y + 0.09f, 0));
        var coping = model.Box(new(Opening.X + 2 * Wings + 0.06f, 0.1f, Depth + 0.14f), bevel: 0.02f, Steelwork.Frame);
        model.Add(coping.Move(0, Opening.Y + Lintel, 0));
        var lamp = model.Box(new(0.5f, 0.09f, Depth + 0.1f), bevel: 0.02f, new Paint("FFE6B0", glow: 0.2f));
        model.Add(lamp.Move(0, Opening.Y + Lintel * 0.6f, 0));
    }

    public override IEnumerable<Bounds> Blocks()
    {
        foreach (int side in Sides)
            yield return new(new(side * (Opening.X + Wings) / 2, Opening.Y / 2, 0), new(Wings, Opening.Y, Depth));
        yield return new(new(0, Opening.Y + Lintel / 2, 0), new(Opening.X + 2 * Wings, Lintel, Depth));
    }
}
