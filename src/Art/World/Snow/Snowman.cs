/*
 * Builds a snowman out of simple solids, all sized for a figure of height 1. The local Add in
 * Build scales each part, place included, to the real Height before it joins the model. Blocks
 * uses shares of Height as well, and its box leaves out the arms.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Three balls, a bucket, a carrot, and a scarf in the post's orange. He faces -z.
public class Snowman : Prop
{
    static readonly Paint Coal = new("1C1C22");
    static readonly Paint Orange = new("F08A2E", Detail.Cloth);

    public float Height = 1.6f;

    protected override string SurfaceTag => "snow";

    public override void Build(Model model)
    {
        // A part added to the model directly would miss this scaling: at Height 1.6 the lowest
        // ball's radius of 0.27 becomes 0.432.
        void Add(Shape part) => model.Add(part.Scale(Height));

        (float Radius, float Y)[] balls = [(0.27f, 0.21f), (0.2f, 0.54f), (0.14f, 0.8f)];
        // The balls overlap so that no gap shows: the lowest ends at 0.48, and the next begins at
        // 0.34.
        foreach (var (radius, y) in balls) Add(Solid.Ball(radius, model.Sides(14), model.Sides(9), Snow).Move(0, y, 0));
        Add(Solid.Cylinder(0.115f, 0.085f, 0.15f, model.Sides(10), Enamel(Color.Hex("4E6470"))).Turn(0, 0, 12).Move(0, 0.88f, 0));
        Add(Solid.Rod(new(0, 0.8f, -0.12f), new(0, 0.79f, -0.28f), fromRadius: 0.024f, toRadius: 0.002f, sides: 5, Orange));
        Add(Ring(0.16f, thickness: 0.06f, model.Sides(10), Orange).Move(0, 0.66f, 0)
            .Add(Block(new(0.07f, 0.2f, 0.02f), new(0.08f, 0.49f, -0.19f), Orange)));
        foreach (int side in Sides)
        {
            Add(Solid.Ball(0.018f, sides: 5, rings: 3, Coal).Move(side * 0.05f, 0.84f, -0.125f));
            // Here side shifts up and down, not across, which sets the buttons one above the
            // other.
            Add(Solid.Ball(0.02f, sides: 5, rings: 3, Coal).Move(0, 0.53f + side * 0.05f, -0.195f));
            // Adding side to the height as well makes one arm end higher than the other.
            Add(model.Pole(new(side * 0.16f, 0.58f, 0), new(side * 0.44f, 0.7f + side * 0.08f, 0), radius: 0.011f, Timber));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Height * 0.42f, Height * 0.92f, Height * 0.42f)];
}
