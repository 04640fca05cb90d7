/*
 * Builds a framed picture out of flat coloured shapes. Seed picks one of the prints, and with it
 * both the five colours and the figure. Build lays sky, sun, far and near land and then the pieces
 * from Figure over each other in a unit square, with x from -0.5 to 0.5 and y from 0 to 1, and
 * stretches the result to Size at the end. Flat turns an outline into a shape, and its layer
 * number decides what covers what.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A framed picture of somewhere sunny, without a word. Its origin is the middle of its foot on the wall, and it faces -z.
public class Poster : Prop
{
    /// <summary>
    /// The order has to match Prints, as the same index is used for both: a new land needs a new
    /// row at the same place.
    /// </summary>
    enum Lands { Palm, Peaks, Beacon, Train, Sail, Kite }

    static readonly (string Sky, string Sun, string Far, string Near, string Figure)[] Prints =
    [
        ("E0A850", "F4E0A8", "5E8A78", "24504A", "1C3A34"), ("7FA8B0", "F2D8A0", "C8D4CC", "4A6A78", "2A4250"),
        ("C87848", "F6DC9C", "3E6A78", "284858", "E8DCC0"), ("D8B878", "E88A48", "A86A40", "6A3C2C", "2F5A58"),
        ("8CB4A8", "F4E4B4", "3A7A80", "285A68", "E4D4B0"), ("E4C488", "C8643C", "88A070", "4C6A48", "8A3A2C"),
    ];

    public Vector2 Size = new(1.3f, 1.9f);
    public Color Frame = Color.Hex("5A4630");

    public override void Build(Model model)
    {
        // Seed must not be negative, or the remainder would be no valid index.
        var print = Prints[Seed % Prints.Length];
        // The frame is 0.16 larger than the picture and starts 0.08 lower, which leaves a border
        // of 0.08 all round.
        model.Add(model.Block(new(Size.X + 0.16f, Size.Y + 0.16f, 0.07f), Vector3.Down * 0.08f,
            new(Frame, Detail.GrainAcross, 0.3f)));
        var picture = Panel(1, 1, Vector3.Zero, Ink(print.Sky));
        picture.Add(Disc(new(0.18f, 0.7f), 0.15f, print.Sun, layer: 1));
        picture.Add(Flat(2, print.Far, (-0.5f, 0.1f), (-0.5f, 0.42f), (-0.2f, 0.56f), (0.08f, 0.4f), (0.3f, 0.5f), (0.5f, 0.38f),
            (0.5f, 0.1f)));
        picture.Add(Flat(3, print.Near, (-0.5f, 0), (-0.5f, 0.24f), (0, 0.32f), (0.5f, 0.2f), (0.5f, 0)));
        foreach (var shape in Figure((Lands)(Seed % Prints.Length), print.Figure)) picture.Add(shape);
        // Depth isn't scaled, so the layers keep their distances whatever Size is.
        model.Add(picture.Scale(Size.X, Size.Y, 1).Move(0, 0, -0.042f));
    }

    static Paint Ink(string color) => new(Color.Hex(color), Detail.Plain, Glow: 0.012f);

    /// A convex outline in shares of the picture, from left to right and from below.
    static Shape Flat(int layer, string color, params (float X, float Y)[] outline)
    {
        // The mean of the points is the hub of a fan of triangles, one for each edge, and the
        // remainder below closes the outline. Each edge must be in plain view of the hub. The far
        // hills dip at (0.08, 0.4), yet their hub at about (0.03, 0.35) still sees every edge.
        var middle = outline.Aggregate(Vector3.Zero, (sum, point) => sum + new Vector3(point.X, point.Y, 0) / outline.Length);
        var shape = new Shape();
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            shape.Face(Vector3.Back, Ink(color), middle, new(from.X, from.Y, 0), new(to.X, to.Y, 0));
        }
        // A higher layer lies nearer to the viewer, by 0.004 each, so that the flat shapes don't
        // flicker through one another.
        return shape.Move(0, 0, -0.004f * layer);
    }

    /// <summary>
    /// Flattened to 0.7 because the picture is stretched more in height than in width: at the
    /// default Size a radius of 0.15 becomes 0.195 across and 0.2 up, nearly round.
    /// </summary>
    static Shape Disc(Vector2 middle, float radius, string color, int layer) =>
        Flat(layer, color, [.. Enumerable.Range(0, 14).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
            return (middle.X + cos * radius, middle.Y + sin * radius * 0.7f);
        })]);

    static IEnumerable<Shape> Figure(Lands land, string color)
    {
        switch (land)
        {
            case Lands.Palm:
                yield return Flat(4, color, (-0.26f, 0.1f), (-0.2f, 0.1f), (-0.12f, 0.62f), (-0.15f, 0.62f));
                for (int leaf = 0; leaf < 6; leaf++)
                {
                    // The leaves fan out over the upper half, from 0.2 to 3 radians. Each is a
                    // triangle whose tip is lower than its middle point, so it droops.
                    var (sin, cos) = MathF.SinCos(0.2f + leaf * 0.56f);
                    yield return Flat(5, color, (-0.135f, 0.6f), (-0.135f + cos * 0.16f, 0.66f + sin * 0.12f),
                        (-0.135f + cos * 0.3f, 0.56f + sin * 0.1f));
                }
                break;
            case Lands.Peaks:
                yield return Flat(4, color, (-0.46f, 0.16f), (-0.14f, 0.7f), (0.16f, 0.16f));
                // The snow's outer corners lie on the peak's slopes: at y = 0.565 the left slope
                // is at x = -0.22.
                yield return Flat(5, "F0ECE0", (-0.22f, 0.565f), (-0.14f, 0.7f), (-0.07f, 0.565f), (-0.14f, 0.52f));
                break;
            case Lands.Beacon:
                yield return Flat(4, color, (-0.24f, 0.2f), (-0.06f, 0.2f), (-0.1f, 0.68f), (-0.2f, 0.68f));
                yield return Flat(5, "A04A30", (-0.225f, 0.36f), (-0.075f, 0.36f), (-0.085f, 0.48f), (-0.215f, 0.48f));
                yield return Flat(5, "F8D070", (-0.19f, 0.68f), (-0.11f, 0.68f), (-0.11f, 0.75f), (-0.19f, 0.75f));
                // The beam is on a lower layer than the tower, so it seems to come from behind the
                // lantern.
                yield return Flat(3, "F0D890", (-0.11f, 0.71f), (0.5f, 0.62f), (0.5f, 0.82f));
                break;
            case Lands.Train:
                yield return Flat(4, color, (-0.44f, 0.2f), (0.3f, 0.2f), (0.42f, 0.28f), (0.34f, 0.42f), (-0.44f, 0.42f));
                for (int window = 0; window < 5; window++)
                    yield return Flat(5, "F4D890", (-0.4f + window * 0.14f, 0.31f), (-0.31f + window * 0.14f, 0.31f),
                        (-0.31f + window * 0.14f, 0.38f), (-0.4f + window * 0.14f, 0.38f));
                break;
            case Lands.Sail:
                yield return Flat(4, color, (-0.2f, 0.26f), (-0.18f, 0.72f), (0.14f, 0.3f));
                yield return Flat(4, "8A4A2C", (-0.3f, 0.24f), (0.2f, 0.24f), (0.1f, 0.17f), (-0.22f, 0.17f));
                break;
            case Lands.Kite:
                yield return Flat(4, color, (-0.28f, 0.62f), (-0.16f, 0.82f), (-0.04f, 0.66f), (-0.14f, 0.44f));
                yield return Flat(4, color, (-0.145f, 0.45f), (-0.13f, 0.45f), (0.06f, 0.2f), (0.04f, 0.2f));
                break;
        }
    }
}
