namespace Halvex.Game;

/// Marks an object that once kept an on-screen keyboard closed; it does nothing in play.
public class GUIFix : Component;
