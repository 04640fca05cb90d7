/*
 * Answers two questions about a place on the floor: whether this field covers it, and which colour
 * it has there. Nothing is drawn here; the pattern is worked out from the place alone, so the same
 * place gets the same colour each time.
 */
namespace Halvex.Art;

/// A part of the laboratory's floor that is laid in one way.
public sealed class FloorField
{
    public enum Kinds { Tiles, Chequers, Grating, Lanes, Rings, Hazard, Line }

    const float Joint = 0.1f;

    public Rect Area;
    public Kinds Kind;
    public Color Color = Color.Hex("6C7A80");

    /// Of every other tile, of the lines, of the rings.
    public Color Second = Color.Hex("4E5C64");

    Vector2 Middle => Area.Min + Area.Size / 2;

    public override string ToString() => $"{Prop.Describe(Area)} {Kind} {Color.ToHex()} {Second.ToHex()}";

    /// <summary>
    /// Rings cover a circle as wide as Area, which leaves its corners uncovered.
    /// </summary>
    internal bool Covers(Vector2 place) => Kind == Kinds.Rings
        ? Vector2.Distance(place, Middle) < Area.Width / 2
        : Area.Contains(place);

    internal Color ColorAt(Vector2 place)
    {
        // Patterns start at the area's lower corner. Inside the area this is not negative, which
        // the remainders below rely on.
        var within = place - Area.Min;
        return Kind switch
        {
            Kinds.Tiles => Tiled(within, size: 1.5f, Color, Color),
            Kinds.Chequers => Tiled(within, size: 1, Color, Second),
            Kinds.Grating => within.X % 0.4f < 0.2f ^ within.Y % 0.4f < 0.2f ? Color : Second,
            Kinds.Lanes => within.X % 2.5f < 0.2f ? Second : Color,
            Kinds.Rings => Vector2.Distance(place, Middle) % 1.8f < 0.2f ? Second : Color,
            Kinds.Hazard => (within.X + within.Y) % 0.8f < 0.4f ? Color : Second,
            _ => Color,
        };
    }

    /// <summary>
    /// A joint runs along the two lower edges of each tile. With size 1.5, the place (1.55, 0.7) is
    /// in column 1, row 0, only 0.05 from the edge: an odd tile's joint.
    /// </summary>
    static Color Tiled(Vector2 within, float size, Color even, Color odd)
    {
        var (column, row) = (Maths.FloorToInt(within.X / size), Maths.FloorToInt(within.Y / size));
        bool isJoint = within.X - column * size < Joint || within.Y - row * size < Joint;
        var tile = (column + row) % 2 == 0 ? even : odd;
        return tile.Shade((isJoint ? 0.72f : 1) + 0.08f * (Maths.Hash(column, row, 0) - 0.5f));
    }
}
