namespace Halvex.Game;

/// Between tests every static field of the game gets back its launch value, and arrays and empty collections what
/// they held. A class that keeps more than that marks the method that resets it: a static one, or one of an object that a
/// static field holds.
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResetsForLaunchAttribute : Attribute;
