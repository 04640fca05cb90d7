/*
 * Assembles a wrecked bus as one shape along z, then turns it onto x and dusts it before it enters
 * the model. Hull and cabin are extruded from side outlines, and the smaller parts are boxes and
 * discs set into them. Blocks is written for the finished bus along x, so a change to the outlines
 * must be carried over to it by hand.
 */
namespace Halvex.Art;

/// A country bus, 7.5 m along x with its bonnet to the right, that has stood on its rims for years.
public class Bus : Prop
{
    const float Width = 2.3f;

    public Color Color = Color.Hex("C8A040");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // Built along z, as outlines are.
        var paint = Steelwork.Enamel(Color);
        // The outline points are pairs of z and y. Only what is chained before Rusted gets rust;
        // the parts added after it keep their own paint.
        var bus = Solid.Extrude(
                Width, bevel: 0.1f, paint,
                (-3.7f, 0.3f), (-1, 0.3f), (1.5f, 0.3f), (3.7f, 0.3f), (3.75f, 1.2f), (2.5f, 1.45f), (0, 1.45f), (-3.75f, 1.45f))
            .Add(Solid.Extrude(
                Width - 0.06f, bevel: 0.16f, Steelwork.Enamel(Paints.Cream),
                (-3.72f, 1.4f), (2.5f, 1.4f), (2.3f, 2.45f), (1.9f, 2.7f), (-0.8f, 2.72f), (-3.3f, 2.7f), (-3.68f, 2.4f)))
            .Rusted()
            .Add(Solid.Box(Width + 0.03f, height: 0.12f, depth: 6.1f, bevel: 0, Steelwork.Enamel(Steelwork.Teal))
                .Move(0, 1.2f, -0.6f))
            .Add(Solid.Box(Width - 0.45f, height: 0.7f, depth: 0.1f, bevel: 0, Paints.Gloom).Turn(-11, 0, 0)
                .Move(0, 1.95f, 2.38f))
            .Add(Solid.Box(Width - 0.6f, height: 0.6f, depth: 0.1f, bevel: 0, Paints.Gloom).Move(0, 1.95f, -3.68f))
            .Add(Solid.Box(width: 1.1f, height: 0.6f, depth: 0.1f, bevel: 0.02f, Steelwork.Soot).Move(0, 0.8f, 3.72f))
            .Add(Solid.Box(Width + 0.1f, height: 0.16f, depth: 0.18f, bevel: 0.03f, Paints.Steel).Turn(0, 0, 7)
                .Move(0, 0.35f, 3.85f));
        // One box makes the windows of both sides: it is 0.03 wider than the cabin, so each pane
        // stands out by 0.015.
        for (int window = 0; window < 6; window++)
            bus.Add(Solid.Box(Width - 0.03f, height: 0.66f, depth: 0.74f, bevel: 0, Paints.Gloom)
                .Move(0, 1.95f, window * 0.94f - 2.95f));
        foreach (var (side, end) in Corners)
        {
            // A disc faces z, hence the quarter turn. With radius 0.5 and centre at 0.3 the tyres
            // sink 0.2 into the ground.
            var wheel = Steelwork.Disc(0.5f, thickness: 0.3f, model.Sides(14), Steelwork.Soot)
                .Add(Steelwork.Disc(0.27f, thickness: 0.34f, model.Sides(10), new Paint(DesertPaints.Rust, Detail.Metal)));
            bus.Add(wheel.Turn(0, 90, 0).Move(side * (Width / 2 - 0.08f), 0.3f, end * 2.4f + 0.2f));
            bus.Add(Steelwork.Disc(0.15f, 0.14f, model.Sides(10), new Paint(Paints.Cream))
                .Move(side * 0.85f, 0.95f, end * 3.74f));
        }
        Color[] luggage = [Color.Hex("6E4A34"), Steelwork.Teal, Color.Hex("A89468")];
        for (int i = 0; i < 5; i++)
        {
            var trunk = model.Box(new Vector3(1.2f, 0.4f, 0.7f) + model.Dice.Spread(0.3f, 0.12f, 0.1f), 0.05f,
                new Paint(luggage[i % 3], Detail.Cloth));
            bus.Add(trunk.Turn(0, model.Dice.Spread(18), 0).Move(model.Dice.Spread(0.3f), 2.88f, i * 0.9f - 2.7f));
        }
        // Sand comes last, so that it settles on luggage and bodywork alike.
        model.Add(bus.Turn(0, 90, 0).Sanded());
    }

    /// <summary>
    /// The upper box ends at x = 2.5, which leaves the space above the bonnet open.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() =>
        [Standing(7.4f, 1.4f, Width), new(new Vector3(-0.6f, 2, 0), new Vector3(6.2f, 1.4f, Width))];
}
