namespace Halvex.Engine;

/// How a material takes light and mixes with what lies behind it.
public enum Shading
{
    Lit,

    /// Lit, with the texture's colour and the sky's visibility in the texture's alpha.
    Ground,

    /// The vertex colour is the depth's colour, its alpha the opacity.
    Water,

    /// Lit and see-through.
    Glass,

    Additive,
    Blend,
    Multiply,

    /// Not seen itself, it hides whatever is behind it and comes later in the queue.
    Mask,
}
