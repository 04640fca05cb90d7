namespace Halvex.Art;

/// Old walls and terraces of great mossy blocks. Of each block only the sides that can be seen are built.
public class Masonry : Prop
{
    const float Bevel = 0.05f;

    public Vector3 Size = new(3, 1.1f, 0.7f);

    /// The length and the height of a block, roughly.
    public Vector2 Block = new(1.1f, 0.55f);

    /// The chance that a block of the top course has fallen.
    public float Ruin;

    /// How many tufts and creepers have taken hold, for each metre of the side that faces -z.
    public float Growth;

    /// Piled up without mortar, of whole blocks, which fall one by one when it breaks.
    public bool IsDry;

    public Color Color = Paints.Stone.Color;

    /// What is left of the paint on the course below the top, if any.
    public Color Frieze = Color.Clear;

    protected override string SurfaceTag => "ground";

    /// How many blocks make its width, its height and its depth.
    Vector3 Counts => Vector3.Max(Vector3.Round(Size / new Vector3(Block.X, Block.Y, Block.X)), Vector3.One);

    /// The height up to which no block is missing.
    float Ledge => Ruin > 0 ? Size.Y - Size.Y / Counts.Y : Size.Y;

    public override void Build(Model model)
    {
        foreach (var block in Bond())
        {
            bool hasFallen = block.Center.Y > Ledge && model.Dice.Chance(Ruin);
            if (!hasFallen) AddBlock(model, block);
        }
        if (!IsDry) model.Add(Mortar());
        Overgrow(model);
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    Shape Mortar()
    {
        var paint = new Paint(Paints.Moss).Shade(0.8f);
        return Solid.Box(Size.X - 2 * Bevel, Ledge - Bevel, Size.Z - 2 * Bevel, bevel: 0, paint).Move(0, Ledge / 2, 0);
    }

    /// Every other row starts with half a block, so that joints do not line up.
    IEnumerable<Bounds> Bond()
    {
        var counts = Counts;
        Vector3 Corner(float column, int course, int row) =>
            new Vector3(Math.Clamp(column, 0, counts.X), course, row) / counts * Size - Size.Flat / 2;

        for (int course = 0; course < counts.Y; course++)
        {
            for (int row = 0; row < counts.Z; row++)
            {
                for (float column = (course + row) % 2 * -0.5f; column < counts.X; column++)
                    yield return Bounds.Between(Corner(column, course, row), Corner(column + 1, course + 1, row + 1));
            }
        }
    }

    void AddBlock(Model model, Bounds block)
    {
        var solid = Standing(Size.X, Ledge, Size.Z);
        bool Shows(Vector3 side) =>
            IsDry || side.Y > -0.5f && !solid.Contains(block.Center + side * (block.Extents + new Vector3(0.1f)));

        var stone = Solid.Box(block.Size, model.IsFar ? 0 : Bevel, StoneFor(block, model.Dice), wear: 0.92f);
        // From afar there are no joints; a darker foot still tells one course from the next.
        stone.Tint((position, _, color) => color.Shade(position.Y < 0 ? (model.IsFar ? 0.72f : 0.9f) : 1.04f));
        var jostle = model.Dice.Spread(0.012f, 0, 0.015f);
        stone = stone.Where(corner => Shows(corner.Normal)).Move(block.Center + jostle);
        if (stone.TriangleCount > 0) model.Add(stone.Weathered(moss: 0.7f));
    }

    Paint StoneFor(Bounds block, Dice dice)
    {
        var color = Color.Shade(dice.Range(0.8f, 1.12f));
        float painted = dice.Range(0.45f, 0.85f) * Frieze.A;
        bool isFrieze = (int)(block.Center.Y / Size.Y * Counts.Y) == Counts.Y - 2;
        return new Paint(isFrieze ? color.Mix(Frieze.WithAlpha(1), painted) : color, Detail.Rock);
    }

    void Overgrow(Model model)
    {
        var dice = new Dice(model.Seed);
        var leaves = new Foliage(model.Sheets, model.Seed, Color.Hex("365F2B"), Color.Hex("8DAA3C")) { Sway = 0.3f };
        for (int i = 0; i < Growth * Size.X; i++)
        {
            var root = new Vector3(dice.Spread(Size.X / 2), Ledge, -Size.Z / 2);
            float size = dice.Range(0.3f, 0.55f);
            leaves.Clump(root, new Vector3(1.3f, 0.8f, 0.7f) * size, model.IsFar ? 10 : 18, size * 0.7f, coreSides: 4);
            foreach (int side in Sides)
                leaves.Vine(root + new Vector3(side * size / 2, 0, -0.1f), Ledge * dice.Range(0.3f, 0.9f));
        }
    }
}
