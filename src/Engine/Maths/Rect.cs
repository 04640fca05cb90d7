using System.Globalization;

namespace Halvex.Engine;

/// A rectangle by its lower left corner and its size.
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => Min + Size;
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => Min + Size / 2;

    public readonly bool Contains(Vector2 point) => point.X >= X && point.X < X + Width && point.Y >= Y && point.Y < Y + Height;

    public readonly Rect Scaled(Vector2 factor) => new(X * factor.X, Y * factor.Y, Width * factor.X, Height * factor.Y);

    /// The same in every country, since art in the cache is named after it.
    public override readonly string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"Rect {{ X = {X}, Y = {Y}, Width = {Width}, Height = {Height} }}");

    public static Rect Parse(string text)
    {
        float[] numbers = Values.Numbers(text, 4);
        return new(numbers[0], numbers[1], numbers[2], numbers[3]);
    }
}
