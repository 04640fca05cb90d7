/*
 * Builds a stained brick shaft and dresses it from the ground up with a foot, straps and a capital
 * that all take their measures from Size, which Blocks also uses.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// One of the great piers that carry the vault: a stone foot, iron straps and a stepped capital.
public class BrickPier : Prop
{
    const float Foot = 0.55f, CapitalStep = 0.32f;

    public Vector3 Size = new(6.6f, 8, 7.6f);

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        model.Add(Shaft(Size, model.IsFar ? 4 : 1.6f, Brick).Stained(smoky: 7));
        // The foot starts 0.5 below the origin and is that much taller, so its top stays at Foot.
        model.Add(model.Block(new(Size.X + 0.36f, Foot + 0.5f, Size.Z + 0.36f), Vector3.Down * 0.5f, Coping).Stained(smoky: 7));
        // Straps stop 2 short of the top, clear of the capital: at a height of 8 they sit at 2.3
        // and 5.
        for (float height = 2.3f; height < Size.Y - 2; height += 2.7f) model.Add(Strap(model, Size, height));
        for (int course = 0; course < 3; course++)
        {
            float reach = 0.18f * (course + 1);
            var top = Vector3.Up * (Size.Y - CapitalStep * (3 - course));
            var paint = course == 2 ? Coping : Brick.Shade(0.8f);
            model.Add(model.Block(new(Size.X + reach, CapitalStep, Size.Z + reach), top, paint));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
