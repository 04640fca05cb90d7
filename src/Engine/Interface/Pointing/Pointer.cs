namespace Halvex.Engine;

/// The mouse as a handler sees it: `Position` in pixels from the bottom left, `Delta` in units since the last frame.
public readonly record struct Pointer(Vector2 Position, Vector2 Delta);
