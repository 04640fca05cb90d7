namespace Halvex.Game;

/// Marks an object for the level's author. It does nothing in play.
public class renderGizmo : Component;
