namespace Halvex.Game;

/// Marks an object in a scene; it does nothing in play.
public class ActivarFXPro : Component;
