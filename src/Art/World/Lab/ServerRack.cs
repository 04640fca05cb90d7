/*
 * Builds a row of equal cabinets, each with a dark front, a strip of light at its right edge and
 * rows of lamps. Build throws model.Dice for each lamp, so racks differ with their dice. Blocks
 * makes one box for the whole row, which has no gaps to pass through.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Dark cabinets side by side, alive with small lamps. They face -z.
public class ServerRack : Prop
{
    const float Width = 0.8f, Height = 2.3f, Depth = 0.8f;

    public int Count = 3;
    public Color Light = TealLight;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        for (int cabinet = 0; cabinet < Count; cabinet++)
        {
            // Centres the row on the origin: three cabinets stand at -0.8, 0 and 0.8, two at -0.4
            // and 0.4.
            float x = (cabinet - (Count - 1) / 2f) * Width;
            model.Add(model.Block(new(Width - 0.02f, Height, Depth), Vector3.Right * x, Frame.Shade(0.8f)));
            // Front, strip and lamps lie 0.006, 0.01 and 0.012 before the cabinet, so that none is
            // hidden by the one behind.
            model.Add(Panel(Width - 0.14f, Height - 0.2f, new(x, 0.1f, -Depth / 2 - 0.006f), Dark));
            model.Add(model.Block(new(0.03f, Height - 0.2f, 0.02f),
                new(x + Width / 2 - 0.06f, 0.1f, -Depth / 2 - 0.01f), Lit(Light, 0.3f)));
            // Half the rows serve from afar. The spacing below divides by this number, so they
            // still fill the same height.
            int drawers = model.IsFar ? 7 : 14;
            for (int i = 0; i < drawers; i++)
            {
                float y = 0.16f + i * (Height - 0.34f) / drawers;
                for (int lamp = 0; lamp < 5; lamp++)
                {
                    // A throw under 0.45 leaves the lamp out, and one over 0.9 makes it amber. Lit
                    // lamps throw again for their glow.
                    float chance = model.Dice.Value;
                    if (chance < 0.45f) continue;
                    var paint = Lit(chance > 0.9f ? AmberLight : Light, 0.12f + 0.3f * model.Dice.Value);
                    // The first lamp in a row is a long bar, the other four are dots.
                    model.Add(Panel(lamp == 0 ? 0.12f : 0.03f, 0.025f,
                        new(x - 0.24f + lamp * 0.1f, y, -Depth / 2 - 0.012f), paint));
                }
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Width * Count, Height, Depth)];
}
