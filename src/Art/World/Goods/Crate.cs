/*
 * Builds a box of any Size round its own core, standing on the origin. Near models get a dark core
 * with separate boards over it, whose gaps show the core; far ones get a larger, lighter core in
 * place of the boards. Battens and the mark are added to both. The depths of core, boards and mark
 * are tuned to each other within a few hundredths, so they must be changed together.
 */
namespace Halvex.Art;

/// A crate of boards round a dark core, with corner battens and a stencilled mark.
public class Crate : Prop
{
    const float Board = 0.028f;
    const float Gap = 0.012f;

    /// The bars of the mark, as shares of the side: middle and size.
    static readonly Rect[] Stencil =
    [
        new(-0.16f, 0.7f, 0.14f, 0.05f), new(0.04f, 0.7f, 0.2f, 0.05f),
        new(-0.06f, 0.6f, 0.34f, 0.035f), new(0.25f, 0.66f, 0.07f, 0.12f),
    ];

    public Vector3 Size = new(0.9f);
    public Color Color = Color.Hex("94693F");
    public Color Mark = Color.Hex("E3B341");

    public override void Build(Model model)
    {
        var core = new Paint(Color.Shade(model.IsFar ? 0.95f : 0.55f), Detail.GrainAcross);
        // At size 0.9 the near core ends at 0.42 from the middle, behind the boards' outer face at
        // 0.436. The far core ends at 0.44, still behind the mark at 0.442.
        model.Fill(Solid.Box(Size - new Vector3(model.IsFar ? 0.02f : 0.06f), bevel: 0, core).Move(0, Size.Y / 2, 0));
        if (!model.IsFar) AddBoards(model);
        foreach (var (x, z) in Corners)
        {
            var batten = model.Plank(0.09f, Size.Y, 0.09f, Color.Shade(1.12f), bevel: 0.012f);
            model.Add(batten.Move(x * (Size.X / 2 - 0.035f), Size.Y / 2, z * (Size.Z / 2 - 0.035f)));
        }
        model.Fill(Marking(model));
        model.Fill(Marking(model).Turn(0, 180, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    void AddBoards(Model model)
    {
        // Rows are about 0.22 high and never fewer than two: a height of 0.9 gives 4 rows of
        // 0.2175, each board being Gap less than that.
        int rows = Math.Max(2, (int)(Size.Y / 0.22f));
        float height = (Size.Y - 0.03f) / rows;
        for (int row = 0; row < rows; row++)
        {
            float y = height * (row + 0.5f);
            foreach (int side in Sides)
            {
                model.Add(model.Plank(Size.X - 0.05f, height - Gap, Board, Color).Move(0, y, side * (Size.Z / 2 - Board)));
                model.Add(model.Plank(Board, height - Gap, Size.Z - 0.05f, Color).Move(side * (Size.X / 2 - Board), y, 0));
            }
        }
        int lids = Math.Max(2, (int)(Size.Z / 0.22f));
        float width = (Size.Z - 0.02f) / lids;
        for (int lid = 0; lid < lids; lid++)
        {
            var board = model.Plank(Size.X - 0.02f, Board, width - Gap, Color.Shade(1.06f));
            // Centres the lids on z: four of them lie at -1.5, -0.5, 0.5 and 1.5 widths.
            model.Add(board.Move(0, Size.Y - Board / 2 - 0.004f, width * (lid + 0.5f - lids / 2f)));
        }
    }

    Shape Marking(Model model)
    {
        var marking = new Shape();
        var ink = new Paint(Mark.Mix(Color, 0.25f));
        float front = Size.Z / 2 - 0.008f;
        foreach (var bar in Stencil)
        {
            // Takes x and y from -0.5 to 0.5 across a bar. A bar's X counts from the middle of the
            // crate but its Y from the floor, so the first bar spans 0.675 to 0.725 of the height.
            Vector3 Corner(float x, float y) => new((bar.X + x * bar.Width) * Size.X, (bar.Y + y * bar.Height) * Size.Y, front);
            marking.Face(Vector3.UnitZ, ink, Corner(-0.5f, -0.5f), Corner(0.5f, -0.5f), Corner(0.5f, 0.5f), Corner(-0.5f, 0.5f));
        }
        if (!model.IsFar)
            marking.Add(Solid.Box(Size.X * 0.2f, 0.035f, 0.05f, bevel: 0, Paints.Iron).Move(0, Size.Y * 0.34f, front));
        return marking;
    }
}
