namespace Halvex.Game;

/// The four ways to play; every character and weapon belongs to one.
public static class modeplayer
{
    public enum mode_player { submachinegun, sniper, bazooka, hacker }
}
