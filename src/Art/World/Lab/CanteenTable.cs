/*
 * Builds the table top and its two legs, then goes along both sides setting down stools and, by
 * chance, a tray at each place. The dice move stools and trays a little, so that no two places
 * look alike.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A long table along x with stools on both sides, and what is left of lunch.
public class CanteenTable : Prop
{
    const float Height = 0.76f, Depth = 0.8f;

    public float Length = 2.6f;
    public Color Color = Color.Hex("E0A030");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(model.Block(new(Length, 0.05f, Depth), Vector3.Up * (Height - 0.05f), White));
        // The coloured band is thinner than the white top but stands out by 0.015 all round, so it
        // shows only as an edge.
        model.Add(model.Block(new(Length + 0.03f, 0.03f, Depth + 0.03f), Vector3.Up * (Height - 0.04f), Coated(Color)));
        foreach (int side in Sides)
            model.Add(model.Block(new(0.09f, Height - 0.05f, 0.5f), Vector3.Right * (side * Length * 0.36f), Frame));
        // Stools on each side: 2.6 / 0.8 gives 3, spread evenly over the length.
        int stools = (int)(Length / 0.8f);
        for (int i = 0; i < stools; i++)
        {
            foreach (int side in Sides)
            {
                float x = ((i + 0.5f) / stools - 0.5f) * Length + model.Dice.Spread(0.07f);
                var foot = new Vector3(x, 0, side * (Depth / 2 + 0.32f + model.Dice.Spread(0.05f)));
                model.Add(Solid.Cylinder(0.05f, 0.04f, 0.44f, sides: 6, Frame).Move(foot));
                model.Add(Solid.Cylinder(0.18f, 0.19f, 0.07f, model.Sides(10), Coated(Color)).Move(foot.WithY(0.42f)));
                if (model.Dice.Chance(0.5f)) continue;

                // The dishes are added while the tray lies at the origin, so that they turn and
                // move with it.
                var tray = model.Block(new(0.38f, 0.02f, 0.28f), Vector3.Zero, Coated(Steelwork.Teal));
                tray.Add(Solid.Cylinder(0.07f, 0.09f, 0.03f, sides: 8, White).Move(-0.06f, 0.02f, 0));
                tray.Add(Solid.Cylinder(0.03f, 0.035f, 0.1f, sides: 7, Coated(Color)).Move(0.12f, 0.02f, 0.05f));
                model.AddNear(tray.Turn(0, model.Dice.Spread(20), 0).Move(x, Height, side * 0.2f));
            }
        }
    }

    /// <summary>
    /// Only the table blocks; the stools stand outside this box.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Height, Depth)];
}
