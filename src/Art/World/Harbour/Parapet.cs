/*
 * Lays a row of equal stones along x, each a block topped by a coping that overhangs it, and
 * reports the whole wall as a single box.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A low wall along x with a coping, round a roof or beside steps.
public class Parapet : Prop
{
    const float Thickness = 0.36f, StoneLength = 1.5f;

    public float Length = 12;
    public float Height = 0.6f;
    public Color Color = Color.Hex("8C7470");

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        // Rounding down keeps stones from being shorter than StoneLength unless the wall is: 12
        // gives 8 of 1.5, 2 gives one of 2.
        int stones = Math.Max(1, (int)(Length / StoneLength));
        for (int i = 0; i < stones; i++)
        {
            var foot = Vector3.Right * (Length * ((i + 0.5f) / stones - 0.5f));
            var brick = Concrete.With(Color.Shade(model.Dice.Range(0.92f, 1.06f)));
            model.Add(Block(new(Length / stones, Height - 0.1f, Thickness), foot, brick));
            model.Add(Block(new(Length / stones - 0.03f, 0.1f, Thickness + 0.14f), foot.WithY(Height - 0.1f), Trim.Shade(0.85f)));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Height, Thickness)];
}
