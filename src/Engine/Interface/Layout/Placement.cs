namespace Halvex.Engine;

/// Where a box lies: its size, and the matrix from its own units to pixels, both counted down from the top left.
readonly record struct Placement(Matrix3x2 Matrix, Vector2 Size)
{
    /// The point of the box under a pixel of the screen; far outside when the box is scaled to nothing.
    public Vector2 Under(Vector2 pixel)
    {
        if (!Matrix3x2.Invert(Matrix, out Matrix3x2 inverse)) return new Vector2(float.MinValue);
        return Vector2.Transform(new Vector2(pixel.X, Screen.Height - pixel.Y), inverse);
    }

    public Vector2 PixelOf(Vector2 point)
    {
        Vector2 pixel = Vector2.Transform(point, Matrix);
        return new Vector2(pixel.X, Screen.Height - pixel.Y);
    }

    public bool Covers(Vector2 pixel)
    {
        Vector2 point = Under(pixel);
        return point.X >= 0 && point.Y >= 0 && point.X <= Size.X && point.Y <= Size.Y;
    }
}
