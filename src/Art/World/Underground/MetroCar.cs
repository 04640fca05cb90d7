/*
 * Builds a railway carriage from z = 0 to z = Length, with a plain side towards -x and door gaps
 * in the side towards +x. Walls cuts that side into the pieces between the doors, and both Build
 * and Blocks go by it, so the gaps seen are the gaps one can pass. Build sets the chassis, wheels
 * and curved roof, then sides and ends, and the door frames last. HasGlass chooses between lit
 * panes and the seats that AddSeats puts behind the empty windows.
 */
using static Halvex.Art.Tunnelwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A carriage of the last train, from the origin on its track bed along z. The doors towards +x stand open.
public class MetroCar : Prop
{
    public const float Width = 2.9f, Floor = 1.2f, Height = 2.5f, DoorWidth = 1.6f, DoorHeight = 2.05f;

    /// <summary>
    /// Sill and Head are heights above Floor, not above the track: the windows lie between them.
    /// </summary>
    const float Wall = 0.12f, Sill = 0.85f, Head = 1.85f;

    /// <summary>
    /// Doors doesn't follow Length, so a change of one calls for a look at the other.
    /// </summary>
    public float Length = 18;

    /// Where along it the doors' middles are.
    public List<float> Doors = [3, 9, 15];

    public Color Color = Petrol;

    /// Without glass, panes of their own can be put in and shot out.
    public bool HasGlass = true;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var (livery, cream) = (Enamel(Color), Enamel(Cream));
        var middle = Vector3.Forward * (Length / 2);
        model.Add(model.Block(new(Width, 0.16f, Length), middle.WithY(Floor - 0.16f), Iron));
        model.Add(Block(new(Width - 0.7f, 0.5f, Length - 1), middle.WithY(0.45f), Iron.Shade(0.6f)));
        foreach (float z in (ReadOnlySpan<float>)[Length * 0.16f, Length * 0.84f])
        {
            foreach (var (x, end) in Corners)
                model.Add(model.Wheel(0.42f, width: 0.14f).Turn(0, 90, 0).Move(x * 0.72f, 0.42f, z + end * 0.95f));
        }
        // The roof as half an ellipse: across from 0 to 1 takes x from 1 to -1, and the height
        // rises by 0.42 in the middle. So across = 0 gives y = 3.7 and across = 0.5 gives 4.12.
        // Max keeps a rounding error at the edges from reaching the square root as a negative
        // number.
        Vector3 Shell(float along, float across)
        {
            float x = 1 - 2 * across;
            return new(x * Width / 2, Floor + Height + 0.42f * MathF.Sqrt(MathF.Max(1 - x * x, 0)), along * Length);
        }
        model.Add(Solid.Sheet((int)(Length / 2), 8, Shell, cream.Shade(0.8f)).Grimy().WithBack(0.7f));

        foreach (int side in Sides)
        {
            // The side without doors is one piece over the full length.
            foreach (var (from, to) in side > 0 ? Walls() : [(0, Length)])
            {
                float length = to - from;
                var foot = new Vector3(side * (Width - Wall) / 2, Floor, (from + to) / 2);
                model.Add(Block(new(Wall, Sill, length), foot, livery).Grimy());
                model.Add(Block(new(Wall + 0.03f, 0.07f, length), foot + Vector3.Up * Sill, Steelwork.Enamel(Steelwork.Amber)));
                model.Add(Block(new(Wall, Height - Head, length), foot + Vector3.Up * Head, cream).Grimy());
                // One post more than there are windows, so both ends are closed. A piece 4.4 long
                // has 3 windows and 4 posts; a short one still counts as 1, which also keeps the
                // division below from dividing by zero.
                int windows = Math.Max(1, (int)(length / 1.4f));
                for (int i = 0; i <= windows; i++)
                {
                    float z = float.Lerp(from + 0.1f, to - 0.1f, i / (float)windows);
                    model.Add(Block(new(Wall, Head - Sill, 0.2f), foot.WithZ(z) + Vector3.Up * Sill, cream));
                }
                if (HasGlass)
                    model.Add(Block(new(0.03f, Head - Sill, length), foot + Vector3.Up * Sill,
                        Lit(Amber.Shade(0.42f), glow: 0.1f)));
                else AddSeats(model, side, from, to);
            }
            // The same loop over the sides serves for the two ends: +1 builds the one at Length,
            // -1 the one at 0.
            float end = side > 0 ? Length : 0;
            model.Add(Block(new(Width, Height, Wall), new(0, Floor, end), livery).Grimy());
            model.Add(Block(new(Width - 0.7f, 0.8f, Wall + 0.05f), new(0, Floor + 1, end), DarkGlass));
            foreach (int lamp in Sides)
                model.Add(
                    Steelwork.Disc(0.13f, Wall + 0.1f, sides: 8, Lit(Amber, glow: 0.2f)).Move(lamp * 1, Floor + 0.45f, end));
        }
        foreach (float door in Doors)
        {
            // The lintel fills what is left between the door's top and the roof, 2.5 - 2.05 =
            // 0.45. The posts reuse its x and z but start at Floor.
            var head = new Vector3((Width - Wall) / 2, Floor + DoorHeight, door);
            model.Add(Block(new(Wall, Height - DoorHeight, DoorWidth), head, cream));
            foreach (int post in Sides)
                model.Add(Block(new(Wall + 0.06f, DoorHeight, 0.08f), head.WithY(Floor) + Vector3.Forward * post * DoorWidth / 2,
                    Iron));
        }
    }

    /// What is seen once the panes are gone: a bench of plush against the side, and the lit ceiling.
    void AddSeats(Model model, int side, float from, float to)
    {
        // Leaves 0.1 free at either end of the piece.
        float length = to - from - 0.2f, z = (from + to) / 2;
        model.Add(Block(new(0.5f, 0.45f, length), new(side * (Width / 2 - 0.4f), Floor, z), new("4A5E48", Detail.Cloth)));
        model.Add(Block(new(0.12f, 0.04f, length), new(side * 0.3f, Floor + Height, z), Lit(Amber, glow: 0.3f)));
    }

    public override IEnumerable<Bounds> Blocks()
    {
        // Solid from the track bed up to the floor, so nothing gets under the carriage. The roof
        // and the lintels have no box.
        yield return Room(new(Width, Floor, Length), new(0, 0, Length / 2));
        yield return Room(new(Wall, Height, Length), new((Wall - Width) / 2, Floor, Length / 2));
        foreach (var (from, to) in Walls())
            yield return Room(new(Wall, Height, to - from), new((Width - Wall) / 2, Floor, (from + to) / 2));
        yield return Room(new(Width, Height, Wall), new(0, Floor, 0));
        yield return Room(new(Width, Height, Wall), new(0, Floor, Length));
    }

    /// <summary>
    /// Bounds takes a middle, while the callers think in feet, hence half the height is added.
    /// </summary>
    static Bounds Room(Vector3 size, Vector3 foot) => new(foot + Vector3.Up * (size.Y / 2), size);

    /// <summary>
    /// The pieces of wall between the doors, as stretches of z. With doors at 3, 9 and 15 they are
    /// 0 to 2.2, 3.8 to 8.2, 9.8 to 14.2 and 15.8 to 18. Doors must be in rising order, further
    /// apart than DoorWidth and clear of the ends, or a piece gets a negative length. With no doors
    /// it is one piece.
    /// </summary>
    IEnumerable<(float From, float To)> Walls()
    {
        float from = 0;
        foreach (float door in Doors)
        {
            yield return (from, door - DoorWidth / 2);
            from = door + DoorWidth / 2;
        }
        yield return (from, Length);
    }
}
