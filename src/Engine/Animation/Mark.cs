namespace Halvex.Engine;

/// A named moment of a motion. One that carries a `Call` makes it wherever the motion is played.
public readonly record struct Mark(float Time, string Name, MarkCall? Call = null);
