/*
 * Lays courses of two blocks each, split at a joint that changes sides from course to course, and
 * puts a cap of snow on top. The blocks fill `Size` but for narrow gaps, so pieces set side by
 * side line up.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A piece of wall laid from sawn ice or from packed snow. Side by side they make one wall, which falls piece by piece.
public class IceBlocks : Prop
{
    const float Course = 0.25f;

    public Vector3 Size = new(0.9f, 1, 0.45f);
    public bool IsSnow;

    protected override string SurfaceTag => IsSnow ? "snow" : "glass";

    public override void Build(Model model)
    {
        var dice = model.Dice;
        int courses = (int)MathF.Round(Size.Y / Course);
        for (int course = 0; course < courses; course++)
        {
            // For a width of 0.9 this is 0.07 to 0.16 off the middle, to the left in even courses
            // and to the right in odd ones.
            float joint = (course % 2 - 0.5f) * Size.X * dice.Range(0.15f, 0.35f);
            foreach (int side in Sides)
            {
                var size = new Vector3(Size.X / 2 - side * joint - 0.012f, Size.Y / courses - 0.008f,
                    Size.Z * dice.Range(0.9f, 1.05f));
                var paint = IsSnow ? Snow.Shade(dice.Range(0.86f, 1)) : Ice.With(Ice.Color.Mix(DeepIce, dice.Range(0, 0.6f)));
                var block = Solid.Box(size, model.IsFar ? 0 : IsSnow ? 0.05f : 0.028f, paint, wear: IsSnow ? 1 : 1.5f);
                // Has to come before the move: `at.Y` is still measured from the block's own
                // middle, and frost grows towards its top.
                block.Tint((at, _, color) => color.Mix(Frost, 0.15f + at.Y * 1.6f + 0.3f * Noise.At(at * 5)));
                model.Add(block.Turn(0, dice.Spread(4), 0)
                    .Move(joint + side * size.X / 2, (course + 0.5f) * Size.Y / courses, 0));
            }
        }
        model.Add(model.Cap(Size.X * 0.9f, Size.Z * 0.9f, thickness: 0.06f).Move(0, Size.Y - 0.01f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
