/*
 * Stacks a tower upwards from a brick base: a dark core wrapped in copper turns, four clamps, an
 * iron cap, three plates and a glowing ball. The winding's height is what Size.Y leaves after the
 * base and the cap, so a change of height only lengthens the coil. OnCreated adds the light just
 * above the ball.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// What turns the river's power into the Crown's: a fat copper winding on a brick base, under a glowing cap.
public class CoilTower : Prop
{
    const float Base = 1.3f;

    static readonly Color Charge = Color.Hex("FFB648");

    public Vector3 Size = new(5.4f, 6.4f, 5.4f);

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // With the default height of 6.4 the winding gets 3.8, and the 1.3 kept back is for the
        // cap, plates and ball.
        float radius = Size.X * 0.42f, wound = Size.Y - Base - 1.3f;
        int sides = model.Sides(24);
        model.Add(Shaft(new(Size.X, Base, Size.Z), 1.6f, Brick).Stained(smoky: 9));
        model.Add(model.Box(new(Size.X + 0.2f, 0.2f, Size.Z + 0.2f), 0.04f, Coping).Move(0, Base, 0));
        model.Add(Solid.Cylinder(radius * 0.93f, radius * 0.93f, wound, sides, Steelwork.Soot).Move(0, Base, 0));
        int turns = (int)(wound / 0.3f);
        for (int turn = 0; turn < turns; turn++)
        {
            float shade = 0.75f + 0.25f * (turn % 2) + model.Dice.Spread(0.06f);
            // Twelve turns fit into 3.8, spaced about 0.317 apart; each profile is 0.27 tall, so
            // the dark core shows as a groove between them.
            model.Add(Solid.Lathe([new(radius * 0.93f, 0), new(radius, 0.07f), new(radius, 0.2f), new(radius * 0.93f, 0.27f)],
                sides, Steelwork.Copper.Shade(shade)).Move(0, Base + 0.12f + turn * wound / turns, 0));
        }
        for (int side = 0; side < 4; side++)
        {
            var clamp = model.Box(new(0.36f, wound + 0.3f, 0.3f), 0.04f, Paints.Iron).Move(0, Base + wound / 2, -radius - 0.08f);
            // The extra 45 degrees puts the clamps at the corners of the square base.
            model.Add(clamp.Turn(0, side * 90 + 45, 0));
        }
        float top = Base + wound;
        model.Add(Solid.Cylinder(radius * 1.04f, radius * 0.7f, 0.45f, sides, Paints.Iron, bevel: 0.05f).Move(0, top, 0));
        var plate = Solid.Cylinder(0.62f, 0.4f, 0.16f, model.Sides(12), new Paint(Paints.Cream, Gloss: 0.6f));
        // Each plate is moved as its own copy of the one shape.
        for (int i = 0; i < 3; i++) model.Add(plate.Copy().Move(0, top + 0.45f + i * 0.18f, 0));
        model.Add(Solid.Ball(0.42f, model.Sides(14), rings: 8, Lit(Charge, glow: 0.3f)).Move(0, top + 1.25f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(Vector3.Up * (Size.Y + 0.6f), Charge, brightness: 2.2f, reach: 8, halo: 1.8f);
    }
}
