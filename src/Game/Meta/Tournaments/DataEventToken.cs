namespace Halvex.Game;

/// The tokens that timed events pay.
public static class DataEventToken
{
    public enum Type { Zombie, Sniper, Nightmare }

    /// The key under which the player's tokens of this kind are saved.
    public static string GetID(Type type) => $"eventtoken_{type}";
}
