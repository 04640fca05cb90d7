namespace Halvex.Art;

/// The colours of Kite Post.
static class PostColors
{
    public static readonly Color Orange = Color.Hex("CE5416");
    public static readonly Color White = Color.Hex("D6D0BE");
    public static readonly Color Teal = Color.Hex("2F7F7A");

    /// The firm's sign: a kite in two colours, facing +z, `size` from its middle to its tip.
    public static Shape Sign(float size, Color first, Color second)
    {
        Vector3 tip = new(0, 0.75f, 0), tail = new(0, -1, 0), cross = new(0, 0.2f, 0);
        Vector3 left = cross with { X = -0.6f }, right = cross with { X = 0.6f };
        Paint one = new(first, Detail.Cloth), other = new(second, Detail.Cloth);
        return new Shape()
            .Face(Vector3.UnitZ, one, tip, right, cross).Face(Vector3.UnitZ, one, tail, left, cross)
            .Face(Vector3.UnitZ, other, tip, cross, left).Face(Vector3.UnitZ, other, tail, cross, right)
            .Scale(size);
    }
}
