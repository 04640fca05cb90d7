namespace Halvex.Art;

/// Firewood in rows, its cut ends towards -z and +z. Piles placed side by side interlock.
public class Woodpile : Prop
{
    /// Of all logs the shortest, as a share of the depth, and how far one may stick out.
    protected const float Shortest = 0.88f, Reach = 0.04f;

    const float Radius = 0.135f;

    /// A pile of more is a wall, which nobody crouches behind, and its cut ends need not be as fine.
    const int MostFineLogs = 20, SidesInWall = 12;

    public int Columns = 3;
    public int Rows = 4;
    public float Depth = 0.7f;

    protected float TopRowShift => ShiftOf(Rows - 1);

    static float RowHeight => Radius * 1.8f;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        int sides = model.Sides(Rows * Columns > MostFineLogs ? SidesInWall : FallenTrunk.NearSides);
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                float length = Depth * dice.Range(Shortest, 1.1f);
                var log = FallenTrunk.Log(length, Radius * dice.Range(0.92f, 1.14f), sides, dice);
                float x = (column - (Columns - 1) / 2f) * Radius * 2 + ShiftOf(row);
                model.Add(log.Turn(0, 90 + dice.Spread(4), 0).Move(x, Radius + row * RowHeight, dice.Spread(Reach)));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Columns * Radius * 2, Rows * RowHeight + 0.04f, Depth)];

    /// Each row lies in the gaps of the one below.
    static float ShiftOf(int row) => (row % 2 - 0.5f) * Radius;
}
