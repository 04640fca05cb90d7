namespace Halvex.Art;

/// Old walls and terraces of great mossy blocks. Only the blocks that can be seen are built.
public class Masonry : Prop
{
    public Vector3 Size = new(3, 1.1f, 0.7f);

    /// The length and the height of a block, roughly.
    public Vector2 Block = new(1.1f, 0.55f);

    /// The chance that a block of the top course has fallen.
    public float Ruin;

    /// How many tufts and creepers have taken hold, for each metre of the side that faces -z.
    public float Growth;

    public Color Color = Paints.Stone.Color;

    /// What is left of the paint on the course below the top, if any.
    public Color Frieze = Color.Clear;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        int courses = Math.Max(1, (int)MathF.Round(Size.Y / Block.Y));
        int rows = Math.Max(1, (int)MathF.Round(Size.Z / Block.X));
        int columns = Math.Max(1, (int)MathF.Round(Size.X / Block.X));
        var block = Size / new Vector3(columns, courses, rows);
        for (int course = 0; course < courses; course++)
        {
            bool isTop = course == courses - 1;
            for (int row = 0; row < rows; row++)
            {
                bool isFace = row == 0 || row == rows - 1;
                // Every other course starts with half a block, so that joints do not line up.
                float shift = (course + row) % 2 * 0.5f;
                for (float column = -shift; column < columns; column++)
                {
                    float from = MathF.Max(column, 0);
                    float to = MathF.Min(column + 1, columns);
                    bool isOutside = isFace || from == 0 || to == columns;
                    var corner = new Vector3(from, course, row) * block - Size.Flat / 2;
                    var size = block with { X = (to - from) * block.X };
                    if (isOutside && !(isTop && model.Dice.Chance(Ruin))) AddBlock(model, corner, size, course == courses - 2);
                    else if (isTop && !isOutside) AddFlagstone(model, corner, size);
                }
            }
        }
        if (rows > 2) model.Add(Solid.Box(Size - new Vector3(0.2f, 0.06f, 0.2f), 0, new Paint(Paints.Moss).Shade(0.6f)).Move(0, Size.Y / 2, 0));
        Overgrow(model, Ruin > 0 ? Size.Y - block.Y : Size.Y);
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    Paint Stone(Dice dice) => new(Color.Shade(dice.Range(0.84f, 1.12f)), Detail.Rock);

    void AddBlock(Model model, Vector3 corner, Vector3 size, bool isFrieze)
    {
        var stone = Stone(model.Dice);
        if (isFrieze) stone = stone.With(stone.Color.Mix(Frieze.WithAlpha(1), Frieze.A * model.Dice.Range(0.45f, 0.85f)));
        var block = Solid.Box(size - new Vector3(model.IsFar ? 0.02f : 0.005f), model.IsFar ? 0 : 0.045f, stone, wear: 0.95f);
        block.Turn(0, model.Dice.Spread(1), 0).Move(corner + size / 2 + model.Dice.Spread(0.02f, 0, 0.025f));
        model.Add(block.Weathered(moss: 0.8f));
    }

    void Overgrow(Model model, float ledge)
    {
        var dice = new Dice(model.Seed);
        var leaves = new Foliage(model.Sheets, model.Seed, Color.Hex("365F2B"), Color.Hex("8DAA3C")) { Sway = 0.3f };
        for (int i = 0; i < Growth * Size.X; i++)
        {
            var root = new Vector3(dice.Spread(Size.X / 2), ledge, -Size.Z / 2);
            float size = dice.Range(0.3f, 0.55f);
            leaves.Clump(root, new Vector3(1.3f, 0.8f, 0.7f) * size, model.IsFar ? 10 : 18, size * 0.7f, coreSides: 4);
            foreach (int side in Sides) leaves.Vine(root + new Vector3(side * size / 2, 0, -0.1f), ledge * dice.Range(0.3f, 0.9f));
        }
    }

    void AddFlagstone(Model model, Vector3 corner, Vector3 size)
    {
        const float Joint = 0.025f;
        var near = corner + new Vector3(Joint, size.Y, Joint);
        var far = corner + size - new Vector3(Joint, 0, Joint);
        var flag = new Shape().Face(Vector3.UnitY, Stone(model.Dice), near, near with { X = far.X }, far, far with { X = near.X });
        model.Add(flag.Weathered(moss: 0.45f));
    }
}
