/*
 * Makes waist-high station props in seven forms, fitted to the inherited Size. Parts picks a
 * builder by Form, and the builder yields shapes as they are asked for, drawing its random values
 * on the way. Pieces take shares of Size, while panels, blocks and solids take real lengths. What
 * must show on both sides is either wrapped in OnBothFaces or, as with the map, copied and turned
 * by hand.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The things of a station that are waist high, and so are everybody's cover. They look the same from both sides.
public class StationFitting : Fitting
{
    public enum Forms { Gate, Bench, Papers, Board, Door, Trolley, Booth }

    static readonly Paint Oak = new("7A5030", Detail.GrainAcross, gloss: 0.25f);
    static readonly Paint Brass = new("C89A48", Detail.Metal, gloss: 0.6f);
    static readonly Paint Paper = new("CFC4A4", Detail.Cloth);

    public Forms Form;

    public StationFitting() => Color = Bottle;

    protected override string SurfaceTag => Form is Forms.Gate or Forms.Door or Forms.Trolley ? "metal" : "wood";

    /// <summary>
    /// The last arm takes every value without an arm of its own, so a form added without one
    /// appears as a booth.
    /// </summary>
    protected override IEnumerable<Shape> Parts(Model model) => Form switch
    {
        Forms.Gate => Gate(model),
        Forms.Bench => Bench(model),
        Forms.Papers => Papers(model),
        Forms.Board => Board(model),
        Forms.Door => Door(model),
        Forms.Trolley => Trolley(model),
        _ => Booth(model),
    };

    /// A ticket gate: a steel cabinet with a brass top, a lamp that says no, and the three arms that turn.
    IEnumerable<Shape> Gate(Model model)
    {
        // The cabinet is set off by 0.14 of the width and spans -0.45 to 0.17, which leaves room
        // at +x for the hub and its arms.
        yield return Piece(model, new(0.62f, 0.86f, 0.96f), new(-0.14f, 0.04f, 0), Enamel(Color));
        yield return Piece(model, new(0.7f, 0.05f, 1), new(-0.14f, 0, 0), Paints.Iron);
        yield return Piece(model, new(0.68f, 0.1f, 1), new(-0.14f, 0.9f, 0), Brass);
        yield return OnBothFaces(Panel(0.3f, 0.34f, new(-Size.X * 0.14f, Size.Y * 0.3f, 0), Enamel(Cream)));
        yield return OnBothFaces(Steelwork.Disc(0.06f, 0.03f, sides: 10, Lit(Color.Hex("FF8A3A"), glow: 0.25f))
            .Move(-Size.X * 0.14f, Size.Y * 0.78f, 0));
        var hub = new Vector3(Size.X * 0.2f, Size.Y * 0.82f, 0);
        yield return Steelwork.Disc(0.09f, 0.16f, model.Sides(10), Paints.Steel).Turn(0, 90, 0).Move(hub);
        for (int arm = 0; arm < 3; arm++)
        {
            // The arms stand a third of a turn apart; the extra 0.5 radians, about 29 degrees,
            // keeps the first from pointing straight up. Each also leans 0.2 along x, so together
            // they form a tripod, not a flat star.
            var (sin, cos) = MathF.SinCos(arm * MathF.Tau / 3 + 0.5f);
            yield return Solid.Rod(hub, hub + new Vector3(0.2f, cos * 0.26f, sin * 0.26f), 0.024f, 0.02f, sides: 6, Paints.Steel);
        }
    }

    /// Two backs and one seat, of varnished slats on iron feet.
    IEnumerable<Shape> Bench(Model model)
    {
        // One loop serves two directions: side picks the front or back for the slats, but the left
        // or right end for the irons.
        foreach (int side in Sides)
        {
            for (int slat = 0; slat < 4; slat++)
                yield return model.Plank(Size.X, 0.1f, 0.035f, Oak.Color).Move(0, Size.Y * (0.52f + slat * 0.14f), side * 0.06f);
            for (int slat = 0; slat < 2; slat++)
                yield return model.Plank(Size.X, 0.04f, 0.11f, Oak.Color).Move(0, Size.Y * 0.42f, side * (0.13f + slat * 0.13f));
            yield return Piece(model, new(0.07f, 0.98f, 0.24f), new(side * 0.42f, 0, 0), Paints.Iron);
            // This bar ends at 0.4 of the height, just under the seat slats at 0.42, and the two
            // legs of 0.36 reach up into it.
            yield return Piece(model, new(0.07f, 0.06f, 1), new(side * 0.42f, 0.34f, 0), Paints.Iron);
            yield return Piece(model, new(0.07f, 0.36f, 0.08f), new(side * 0.42f, 0, -0.42f), Paints.Iron);
            yield return Piece(model, new(0.07f, 0.36f, 0.08f), new(side * 0.42f, 0, 0.42f), Paints.Iron);
        }
    }

    /// Tied bundles that nobody has come to sell.
    IEnumerable<Shape> Papers(Model model)
    {
        const int Rows = 4, Columns = 2;
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                // Each row is 0.04 less deep than the one below, so the stack steps in by 0.02 on
                // each side. The small cuts from width and height keep bundles apart.
                var size = new Vector3(Size.X / Columns - 0.02f, Size.Y / Rows - 0.01f, Size.Z - 0.04f * row);
                var bundle = model.Block(size, Vector3.Zero, Paper.Shade(model.Dice.Range(0.75f, 1.08f)));
                // Four dark layers at fifths of the height stand 0.003 out of the sides and read
                // as edges of paper. The string is larger still, so it passes over them.
                for (int sheet = 1; sheet < 5; sheet++)
                    bundle.Add(Block(new(size.X + 0.006f, 0.008f, size.Z + 0.006f), Vector3.Up * (size.Y * sheet / 5),
                        Paper.Shade(0.55f)));
                bundle.Add(Block(new(0.03f, size.Y + 0.012f, size.Z + 0.012f), Vector3.Zero, Paints.Rope));
                bundle.Add(Panel(size.X * 0.8f, size.Y * 0.3f, new(0, size.Y * 0.55f, -size.Z / 2 - 0.006f), Paper.Shade(0.4f)));
                // Centre of the column: a quarter of the width to each side for two columns. The
                // bundle is turned before it moves there, so it twists in its own place.
                float x = (column + 0.5f) * Size.X / Columns - Size.X / 2;
                yield return bundle.Turn(0, model.Dice.Spread(5), 0).Move(x, row * Size.Y / Rows, 0);
            }
        }
    }

    /// A low stand with the map of the lines, as coloured strokes and stops.
    IEnumerable<Shape> Board(Model model)
    {
        yield return Piece(model, new(1, 0.8f, 0.3f), new(0, 0.14f, 0), Oak);
        yield return Piece(model, new(1.04f, 0.06f, 0.4f), new(0, 0.94f, 0), Brass);
        foreach (int side in Sides) yield return Piece(model, new(0.08f, 1, 0.9f), new(side * 0.46f, 0, 0), Paints.Iron);
        var map = Panel(Size.X * 0.82f, Size.Y * 0.66f, Vector3.Up * (Size.Y * 0.21f), Lit(Color.Hex("D8CFAE"), glow: 0.03f));
        Color[] lines = [.. new[] { "B05A34", "2F6A72", "C8922E", "55653A" }.Select(Color.Hex)];
        for (int line = 0; line < lines.Length; line++)
        {
            var paint = Enamel(lines[line]);
            // Lines start at 0.3, 0.44, 0.58 and 0.72 of the height. Each lies 0.004 before the
            // last, so crossing lines never share a plane. A fifth colour would start at 0.86,
            // above the limit of 0.82 that the stops keep.
            var at = new Vector3(-Size.X * 0.36f, Size.Y * (0.3f + 0.14f * line), -0.004f * (line + 1));
            for (int stop = 0; stop < 5; stop++)
            {
                // Each stop goes 0.145 of the width to the right and one step of 0.07 down, level
                // or up. Five steps lead from -0.36 to 0.365, inside the map's edge at 0.41.
                var next = at + new Vector3(Size.X * 0.145f, Size.Y * 0.07f * (model.Dice.Below(3) - 1), 0);
                // The map covers 0.21 to 0.87 of the height, so this keeps a margin of 0.05: a
                // line at 0.79 that steps up stops at 0.82, not 0.86.
                next.Y = Math.Clamp(next.Y, Size.Y * 0.26f, Size.Y * 0.82f);
                map.Add(new Shape().Face(Vector3.Back, paint, at + Vector3.Down * 0.014f, next + Vector3.Down * 0.014f,
                    next + Vector3.Up * 0.014f, at + Vector3.Up * 0.014f));
                // A stop lies 0.02 before its own line. Even those of the first line, at -0.024,
                // therefore cover the last line at -0.016.
                map.Add(Panel(0.035f, 0.035f, next + new Vector3(0, -0.017f, -0.02f), Paints.Gloom));
                at = next;
            }
        }
        // Order matters: Move shifts the map itself to just before the board, whose face is at
        // 0.15 of the depth, and only then is it copied and turned to the other side. Both sides
        // thus show the same random lines.
        yield return map.Move(0, 0, -Size.Z * 0.15f - 0.01f).Add(map.Copy().Turn(0, 180, 0));
    }

    /// A door of the train on its side, with its window and its rubber edge.
    IEnumerable<Shape> Door(Model model)
    {
        yield return Piece(model, new(1, 0.96f, 0.2f), new(0, 0.02f, 0), Enamel(Color));
        yield return Piece(model, new(1.02f, 0.06f, 0.26f), new(0, 0, 0), Rubber);
        yield return Piece(model, new(1.02f, 0.05f, 0.26f), new(0, 0.95f, 0), Steelwork.Enamel(Steelwork.Amber));
        // The leaf is only 0.2 of the depth, so its face lies 0.4 further in than the front of
        // Size. The window is moved in by that much less 0.01, which leaves it just proud of the
        // leaf.
        yield return OnBothFaces(Panel(Size.X * 0.52f, Size.Y * 0.56f, new(Size.X * 0.16f, Size.Y * 0.22f, 0), DarkGlass)
            .Move(0, 0, Size.Z * 0.4f - 0.01f));
        yield return OnBothFaces(Block(new(0.05f, Size.Y * 0.4f, 0.04f), new(-Size.X * 0.26f, Size.Y * 0.3f, Size.Z * 0.4f),
            Brass));
        foreach (int side in Sides) yield return Piece(model, new(0.1f, 0.4f, 1), new(side * 0.4f, 0, 0), Paints.Iron);
    }

    /// A porter's trolley with what it carried last.
    IEnumerable<Shape> Trolley(Model model)
    {
        yield return Piece(model, new(1, 0.07f, 1), new(0, 0.18f, 0), Brass.Shade(0.7f));
        foreach (var (x, z) in Corners)
            yield return model.Wheel(0.09f, 0.05f).Turn(0, 90, 0).Move(x * Size.X * 0.38f, 0.09f, z * Size.Z * 0.34f);
        foreach (int side in Sides) yield return Piece(model, new(0.05f, 0.78f, 0.08f), new(side * 0.47f, 0.2f, 0.44f), Brass);
        Color[] leathers = [Color.Hex("6A3C26"), Color.Hex("8C6A3C"), Color.Hex("3C4A48")];
        for (int i = 0; i < 3; i++)
        {
            // Suitcases are a quarter of the height each and start at 0.25, where the platform
            // ends, so three of them end at the full height. Each is narrower than the one below:
            // 0.9, 0.82, 0.74.
            var size = new Vector3(Size.X * (0.9f - 0.08f * i), Size.Y * 0.25f, Size.Z * 0.8f);
            // Seed only shifts where the row of colours begins, so the three suitcases always
            // differ: Seed 1 gives 1, 2, 0. It has to be 0 or more, as the remainder of a negative
            // number is no valid index.
            var paint = new Paint(leathers[(i + Seed) % 3], Detail.Cloth, Gloss: 0.2f);
            var suitcase = model.Block(size, Vector3.Zero, paint);
            foreach (int side in Sides)
                suitcase.Add(Block(new(0.045f, size.Y + 0.01f, size.Z + 0.016f), Vector3.Right * (side * size.X * 0.3f), Rubber));
            suitcase.Add(Block(new(0.15f, 0.035f, size.Z + 0.05f), Vector3.Up * (size.Y / 2), Brass));
            yield return suitcase.Turn(0, model.Dice.Spread(6), 0).Move(0, Size.Y * (0.25f + 0.25f * i), 0);
        }
    }

    /// The lower half of a counter: panelled wood with a brass rail.
    IEnumerable<Shape> Booth(Model model)
    {
        yield return Piece(model, new(0.98f, 0.92f, 0.9f), new(0, 0.02f, 0), Oak.Shade(0.85f));
        yield return Piece(model, new(1.04f, 0.06f, 1.04f), new(0, 0.94f, 0), Oak.Shade(1.2f));
        yield return Piece(model, new(1.02f, 0.1f, 1), new(0, 0, 0), Paints.Iron);
        // Each panel spans 0.04 to 0.42 of the width from the middle, which leaves a strip of wood
        // between the two; they end at 0.8 of the height, below the rail at 0.86.
        foreach (int side in Sides)
            yield return OnBothFaces(Panel(Size.X * 0.38f, Size.Y * 0.6f, new(side * Size.X * 0.23f, Size.Y * 0.2f, 0),
                Enamel(Color)));
        yield return OnBothFaces(Block(new(Size.X * 0.9f, 0.03f, 0.03f), new(0, Size.Y * 0.86f, 0), Brass));
    }
}
