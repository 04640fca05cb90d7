namespace Halvex.Game;

/// Marks a point for the level's author. It does nothing in play.
public class drawgizmo : Component;
