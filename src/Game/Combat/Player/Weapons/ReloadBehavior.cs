namespace Halvex.Game;

/// Marks a reload state of an animator; it does nothing in play.
public class ReloadBehavior : StateBehaviour;
