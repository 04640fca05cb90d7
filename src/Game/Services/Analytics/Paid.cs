namespace Halvex.Game;

/// The three things that a player pays with, as the analytics name them.
public static class Paid
{
    public static TradeCurrency Gold(int quantity) => new() { name = "Gold", type = "PREMIUM", quantity = quantity };

    public static TradeCurrency Money(int quantity) => new() { name = "Money", type = "GRIND", quantity = quantity };

    public static TradeCurrency Video() => new() { name = "Video", type = "GRIND", quantity = 1 };
}
