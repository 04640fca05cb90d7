namespace Halvex.Game;

/// Marks the lamps of a tunnel for the level's author. It does nothing in play.
public class Editor_LucesTunel : Component;
