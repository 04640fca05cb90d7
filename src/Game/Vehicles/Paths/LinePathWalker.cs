namespace Halvex.Game;

/// Marks an object as one that walks a line path.
public class LinePathWalker : Component;
