namespace Halvex.Game;

/// Marks an object for the interface's author; it does nothing in play.
public class HandleGUI : Component;
