namespace Halvex.Art;

/// How far a prop is drawn.
public enum Sight : byte
{
    /// Pebbles and grass: only nearby, and without a shadow.
    Litter,

    /// Not missed beyond the next clearing.
    Undergrowth,

    Full,

    /// Always drawn, and too far away to take part in the light.
    Backdrop,

    /// A ceiling that lets the light of the atmosphere through, so that the room under it has shade and shadows of its own.
    Roof,
}
