/*
 * Lays flat prints at even steps, left and right in turn, along a line that noise bends slowly.
 */
namespace Halvex.Art;

/// Somebody's way over level snow, from the origin along z.
public class Footprints : Prop
{
    const float Stride = 0.42f;

    static readonly Paint Pressed = new("A2B2CE");

    public float Length = 7;

    public override Sight Sight => Sight.Litter;

    public override void Build(Model model)
    {
        for (int step = 0; step * Stride < Length; step++)
        {
            var print = Solid.Lathe([new(1, 0), new(0, 0.001f)], sides: 6, Pressed).Scale(0.07f, 1, 0.15f);
            // `side` is -0.5 or 0.5, so prints turn 9° and stand 0.12 off the line.
            float wander = 1.2f * Noise.At(step * 0.09f, Seed, 0), side = step % 2 - 0.5f;
            model.Add(print.Turn(0, side * 18, 0).Move(wander + side * 0.24f, 0.025f, step * Stride));
        }
    }
}
