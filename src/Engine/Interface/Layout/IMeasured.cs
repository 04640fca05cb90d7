namespace Halvex.Engine;

/// Something that can tell an "auto" box how large it has to be.
interface IMeasured
{
    /// `known` is the box's size, with 0 for each side that is asked for.
    Vector2 Measure(Vector2 known);
}
