using SkiaSharp;

namespace Halvex.Engine;

/// What a shape is painted with: a colour, or one of the painter's gradients.
public readonly record struct Ink(Color Color, SKShader? Gradient = null)
{
    public static implicit operator Ink(Color color) => new(color);
}
