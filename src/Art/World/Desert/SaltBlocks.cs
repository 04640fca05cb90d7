/*
 * Piles boxes of salt in rows and columns that divide `Size` evenly, so the pile agrees with the
 * one box that Blocks reports. Small gaps, turns and shades keep the blocks apart to the eye.
 */
namespace Halvex.Art;

/// Sawn blocks of salt, piled up dry along x.
public class SaltBlocks : Prop
{
    const float BlockLength = 0.5f, BlockHeight = 0.26f;

    public Vector3 Size = new(1, 1.04f, 0.5f);
    public Color Color = Color.Hex("A89C92");

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        // Piles above 1.5 use blocks twice as large, which keeps their number down. The 0.1 below
        // guards against rounding: 1.04 / 0.26 must give 4 rows, not 3.
        float scale = Size.Y > 1.5f ? 2 : 1;
        int columns = Math.Max((int)(Size.X / BlockLength / scale), 1),
            rows = Math.Max((int)(Size.Y / BlockHeight / scale + 0.1f), 1);
        var block = new Vector3(Size.X / columns, Size.Y / rows, Size.Z);
        for (int i = 0; i < columns * rows; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var salt = Color.Mix(Color.Hex("9C7468"), model.Dice.Range(0, 0.5f)).Shade(model.Dice.Range(0.88f, 1));
            var paint = new Paint(salt, Detail.Rock, Gloss: 0.2f);
            // Rows shift by a tenth of a block to either side in turn, so upright joints do not
            // line up.
            var place = new Vector3(column + 0.4f + row % 2 * 0.2f - columns / 2f, row + 0.5f, 0) * block;
            model.Add(model.Box(block * 0.96f, 0.03f, paint).Turn(0, model.Dice.Spread(4), 0)
                .Move(place + model.Dice.Spread(0, 0, 0.04f)));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
