namespace Halvex.Game;

/// The place of a social network. The game uses none.
public class HX_Facebook : Component;
