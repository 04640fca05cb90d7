namespace Halvex.Game;

/// Marks the middle of a round area for the level's author. It does nothing in play.
public class DrawWireSphereGizmo : Component;
