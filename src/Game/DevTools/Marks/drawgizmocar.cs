namespace Halvex.Game;

/// Marks a point of a vehicle's way for the level's author. It does nothing in play.
public class drawgizmocar : Component;
