namespace Halvex.Game;

/// Marks an object whose baked light is to be looked at for the level's author. It does nothing in play.
public class lightmapVisualizar : Component;
