namespace Halvex.Game;

/// The cards that stand for currencies and crates.
public static class Goods
{
    public const int Money = 991, Gold = 992, VipPoints = 9912;
    const int FirstCrate = 10001, LastCrate = 10003;

    public static _SortedCards Of(int cardId, int amount) => new(LoadCartas.FindCard(cardId)!, amount);

    /// Classic, rare or epic, counted from 0; none for a card that is no crate.
    public static int? CrateType(DataCard card) => card.id is >= FirstCrate and <= LastCrate ? card.id - FirstCrate : null;

    public static DataCard Crate(int type) => LoadCartas.FindCard(FirstCrate + type)!;
}
