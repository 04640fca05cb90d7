namespace Halvex.Game;

/// A kind of token that timed events pay, with the colour and the icon that it lends to its event.
public class DataEventToken : Record
{
    public enum Type { Zombie, Sniper, Nightmare }

    public Type type;
    public Asset<Picture>? sprite;

    /// The card that stands for the token among rewards.
    public int cardId;
    public Color color = Color.White;

    /// The key under which the player's tokens of this kind are saved.
    public static string GetID(Type type) => $"eventtoken_{type}";
}
