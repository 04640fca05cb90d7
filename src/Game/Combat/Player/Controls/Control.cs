namespace Halvex.Game;

/// What a player can ask for in a mission, by key or on the screen.
public enum Control { Fire, Aim, Reload, Left, Right, Forward, Back, Zoom, Grenade, QuickAction, SkipIntro, Pause }
