namespace Halvex.Art;

/// An upright sheet of clear glass along x that comes down in shards.
public class GlassPane : Prop
{
    public Vector2 Size = new(1.9f, 2.4f);

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        const int Across = 4, Up = 5;
        Vector3 Knot(int column, int row)
        {
            bool isEdge = column is 0 or Across || row is 0 or Up;
            var off = isEdge ? Vector2.Zero : new Vector2(Noise.Hash(column, row, Seed) - 0.5f, Noise.Hash(row, column, Seed + 9) - 0.5f) * 0.7f;
            return new(((column + off.X) / Across - 0.5f) * Size.X, (row + off.Y) / Up * Size.Y, 0);
        }

        var glass = new Paint(Color.White, Gloss: 1);
        for (int row = 0; row < Up; row++)
        {
            for (int column = 0; column < Across; column++)
            {
                Vector3 a = Knot(column, row), b = Knot(column + 1, row), c = Knot(column + 1, row + 1), d = Knot(column, row + 1);
                model.Add(new Shape().Face(Vector3.Back, glass, a, b, c).WithBack());
                model.Add(new Shape().Face(Vector3.Back, glass, a, c, d).WithBack());
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, 0.06f)];
}
