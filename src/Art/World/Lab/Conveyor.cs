/*
 * Builds two side rails on legs and fills the space between them with rollers across the belt's
 * direction.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The frame and the rollers of a belt along x.
public class Conveyor : Prop
{
    const float Height = 0.7f, Depth = 0.9f;

    public float Length = 6;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        foreach (int side in Sides)
        {
            model.Add(model.Block(new(Length, 0.16f, 0.07f), new(0, Height - 0.16f, side * Depth / 2),
                Coated(Steelwork.Amber).Shade(0.8f)));
            // Legs start 0.3 from one end and follow every 1.8, so a length of 6 gets four on each
            // side.
            for (float x = -Length / 2 + 0.3f; x < Length / 2; x += 1.8f)
                model.Add(model.Block(new(0.09f, Height - 0.14f, 0.07f), new(x, 0, side * Depth / 2), Frame));
        }
        // The far model gets fewer, wider spaced rollers.
        int rollers = (int)(Length / (model.IsFar ? 0.6f : 0.24f));
        for (int i = 0; i < rollers; i++)
        {
            float x = ((i + 0.5f) / rollers - 0.5f) * Length;
            // The axis lies one radius below Height, so that the rollers' tops are level with the
            // rails.
            model.Add(Solid.Tube([new(x, Height - 0.07f, -Depth / 2), new(x, Height - 0.07f, Depth / 2)],
                _ => 0.07f, model.Sides(7), Chrome));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Height, Depth)];
}
