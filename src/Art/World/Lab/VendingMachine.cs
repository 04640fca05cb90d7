/*
 * Builds a vending machine as a solid body with everything else laid on its front. The bottles
 * stand before the glowing pane rather than behind it, and small steps in depth keep the flat
 * pieces from sharing a plane. The prop's seed shifts the colours, and the model's dice leave gaps
 * on the shelves.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Bottles behind a lit pane. It faces -z.
public class VendingMachine : Prop
{
    static readonly Vector3 Size = new(1.1f, 2, 0.8f);

    public Color Color = Color.Hex("2C8C94");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(model.Block(Size, Vector3.Zero, Coated(Color)));
        // The block is centred in depth, so its front lies at -0.4. Smaller z is nearer to the
        // viewer.
        float front = -Size.Z / 2;
        model.Add(Panel(0.72f, 1.3f, new(-0.12f, 0.55f, front - 0.005f), Lit(Color.Hex("D8FFF4"), 0.1f)));
        string[] hues = ["E0A030", "58C8B8", "C8643C", "8FC850", "A868C8"];
        for (int row = 0; row < 4; row++)
        {
            model.Add(model.Block(new(0.72f, 0.025f, 0.05f), new(-0.12f, 0.56f + row * 0.32f, front - 0.02f), Frame));
            for (int i = 0; i < 5; i++)
            {
                if (model.Dice.Chance(0.15f)) continue;
                // Steps of 2 through five hues give the places of a row five different colours.
                // With seed 0, row 0 takes hues 0, 2, 4, 1, 3 and row 1 takes 1, 3, 0, 2, 4.
                var hue = Color.Hex(hues[(row + i * 2 + Seed) % hues.Length]);
                var bottle = Solid.Cylinder(0.045f, 0.025f, 0.22f, sides: 6, Lit(hue, 0.05f));
                // The 0.585 is the shelf's 0.56 plus its thickness of 0.025, so the bottles stand
                // on it.
                model.Add(bottle.Move(-0.4f + i * 0.14f, 0.585f + row * 0.32f, front - 0.02f));
            }
        }
        model.Add(Panel(0.16f, 0.22f, new(0.4f, 1.2f, front - 0.006f), Dark));
        model.Add(Panel(0.12f, 0.05f, new(0.4f, 1.32f, front - 0.012f), Lit(AmberLight, 0.3f)));
        model.Add(Panel(0.5f, 0.2f, new(-0.12f, 0.2f, front - 0.006f), Dark));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    protected override void OnCreated()
    {
        base.OnCreated();
        // The light hangs 0.6 in front of the machine, where it can fall on the front and the
        // ground before it.
        if (!IsPattern) this.Shine(new Vector3(0, 1.2f, -1), Color.Hex("A8FFF0"), brightness: 0.8f, reach: 3.5f);
    }
}
