/*
 * Makes a flat pane out of loose triangles, so that each can fall as a piece of its own. `Build`
 * adds them to the model one by one, and `Blocks` gives the whole pane a single thin box. The
 * cracks follow from size and seed alone.
 */
namespace Halvex.Art;

/// An upright sheet of clear glass along x that comes down in shards.
public class GlassPane : Prop
{
    public Vector2 Size = new(1.9f, 2.4f);

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        foreach (var shard in Shards(Size, Seed, new Paint(Color.White, Gloss: 1))) model.Add(shard);
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, 0.06f)];

    /// Uneven pieces that fit together, standing on the origin.
    internal static IEnumerable<Shape> Shards(Vector2 size, int seed, Paint paint)
    {
        const int Across = 4, Up = 5;
        Vector3 Knot(int column, int row)
        {
            // Knots on the rim don't leave it, though they may slide along it. Doubling the seed
            // keeps the two axes and neighbouring seeds on different keys: seed 3 uses 6 and 7,
            // seed 4 uses 8 and 9.
            float Off(int axis, bool isEdge) => isEdge ? 0 : (Maths.Hash(column, row, 2 * seed + axis) - 0.5f) * 0.8f;
            float x = (column + Off(0, column is 0 or Across)) / Across - 0.5f;
            float y = (row + Off(1, row is 0 or Up)) / Up;
            return new(x * size.X, y * size.Y, 0);
        }

        for (int row = 0; row < Up; row++)
        {
            for (int column = 0; column < Across; column++)
            {
                // Neighbouring cells work out their shared knots from the same column and row, so
                // the edges meet without gaps.
                Vector3 a = Knot(column, row), b = Knot(column + 1, row);
                Vector3 c = Knot(column + 1, row + 1), d = Knot(column, row + 1);
                yield return new Shape().Face(Vector3.Back, paint, a, b, c).WithBack();
                yield return new Shape().Face(Vector3.Back, paint, a, c, d).WithBack();
            }
        }
    }
}
