namespace Halvex.Game;

/// The currency of a timed event.
public class DataEventToken : Record
{
    public enum Type { Zombie, Sniper, Nightmare }

    public Type type;
    public Picture? sprite;
    /// The card that stands for the token in rewards.
    public int cardId;
    public Korvane.enumcolores color;

    /// The key under which the player's tokens of this kind are saved.
    public static string GetID(Type type) => "eventtoken_" + type;
}
