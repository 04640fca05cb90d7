namespace Halvex.Art;

/// Mixing colours the way a painter does.
public static class Colors
{
    /// Darker below 1, lighter above, never past white.
    public static Color Shade(this Color color, float factor) => new(
        Maths.Clamp01(color.R * factor),
        Maths.Clamp01(color.G * factor),
        Maths.Clamp01(color.B * factor),
        color.A);

    /// The given share (held to 0..1) of the way to the other colour.
    public static Color Mix(this Color color, Color other, float share) => Color.Lerp(color, other, share);
}
