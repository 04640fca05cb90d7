/*
 * Build sets up two poles and a sagging rope, then hangs one thing from each knot along it. Load
 * chooses between lamps, which are added as solids, and pennants or washing, which go through
 * Fluttering into the sheets. Every piece is made with its knot at the origin and moved into place
 * last.
 */
namespace Halvex.Art;

/// A line between two poles, from the origin along x, and what hangs from it.
public class Garland : Prop
{
    public enum Loads { Pennants, Lamps, Washing }

    static readonly string[] Colors = ["C9532F", "D8AA3C", "3F8C86", "D9CFB4"];

    /// The right halves of a guard's scarf, long johns and a shirt: patches of corners, each so far across and so far down.
    static readonly (string Color, float[][] Patches)[] Laundry =
    [
        ("A8352A", [[0, 0, 0.32f, 0, 0, 0.42f]]),
        ("C4BCA4", [[0, 0, 0.2f, 0, 0, 0.3f], [0.2f, 0, 0.26f, 0.9f, 0.12f, 0.9f, 0, 0.3f]]),
        ("7F96A8", [[0, 0, 0.22f, 0, 0.22f, 0.62f, 0, 0.62f], [0.22f, 0, 0.38f, 0.4f, 0.28f, 0.44f, 0.22f, 0.22f]]),
    ];

    public float Length = 8;
    public float Height = 3.6f;
    public Loads Load;

    /// <summary>
    /// The rope and the knots must use the same sag, or the load would float off the line; a length
    /// of 8 sags 0.36.
    /// </summary>
    float Sag => Length * 0.045f;

    public override void Build(Model model)
    {
        var start = new Vector3(0, Height, 0);
        var end = new Vector3(Length, Height, 0);
        model.Add(model.Pole(start with { Y = -1 }, start + Vector3.UnitY * 0.2f, 0.055f, Paints.DarkWood));
        model.Add(model.Pole(end with { Y = -1 }, end + Vector3.UnitY * 0.2f, 0.055f, Paints.DarkWood));
        model.Add(model.Rope(start, end, Sag, 0.012f));
        // The loop starts at 1 and stops short of count, which keeps the poles bare: a length of 8
        // holds 16 pennants, or 7 lamps or garments.
        int count = (int)(Length / (Load == Loads.Pennants ? 0.45f : 0.9f));
        for (int i = 1; i < count; i++)
        {
            var knot = Model.Hanging(start, end, Sag, i / (float)count);
            if (Load == Loads.Lamps) model.Add(Lamp(model, i).Move(knot));
            else model.Sheets.Add(Fluttering(Load == Loads.Pennants ? Pennant(i) : Garment(i)).Move(knot));
        }
    }

    /// <summary>
    /// The ball's middle hangs 0.17 down and its radius is 0.15, so its top ends just under the
    /// rope.
    /// </summary>
    static Shape Lamp(Model model, int number) =>
        Solid.Ball(0.15f, model.Sides(7), rings: 4, new Paint(Colors[number % Colors.Length], glow: 0.14f)).Move(0, -0.17f, 0);

    static Shape Pennant(int number) => new Shape().Face(
        -Vector3.UnitZ, new Paint(Colors[number % Colors.Length], Detail.Cloth, leaf: 0.5f),
        new(-0.15f, 0, 0), new(0.15f, 0, 0), new(0, -0.38f, 0));

    static Shape Garment(int number)
    {
        // The garments repeat in turn; knot 1 takes entry 1, the long johns, and knot 3 the scarf.
        var (color, patches) = Laundry[number % Laundry.Length];
        var cloth = new Paint(color, Detail.Cloth, leaf: 0.4f);
        var half = new Shape();
        foreach (float[] patch in patches)
            half.Face(-Vector3.UnitZ, cloth, [.. patch.Chunk(2).Select(corner => new Vector3(corner[0], -corner[1], 0))]);
        // Inner edges lie at x = 0, so the half and its mirror image meet there without a gap.
        return half.Copy().Add(half.Scale(-1, 1, 1));
    }

    /// <summary>
    /// Sway is 0 at the rope and full from 0.4 down. It reads Y as the depth below the knot, so it
    /// has to be set before the piece is moved there.
    /// </summary>
    static Shape Fluttering(Shape cloth) => cloth.Change((ref vertex) => vertex.Sway = Maths.Clamp01(-vertex.Position.Y * 2.5f));
}
