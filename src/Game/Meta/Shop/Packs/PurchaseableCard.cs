namespace Halvex.Game;

/// One line of a pack or a prize.
public class PurchaseableCard
{
    public DataCard Card;
    public int Quantity;

    /// The key of a saved number that takes the quantity's place. The pack is sold once it has grown to that quantity.
    public string variableQuantity = "";

    public bool IsReady => variableQuantity == "" || SavedData.LoadInt(variableQuantity) >= Quantity;

    public int Amount => variableQuantity != "" && SavedData.LoadInt(variableQuantity) is > 0 and var saved ? saved : Quantity;

    /// What the line gives to this player: gold in place of a hero or a weapon that he has.
    public _SortedCards Reward => LoadCartas.isCharacterOrWeaponUnlocked(Card)
        ? Goods.Of(Goods.Gold, CanvasUIRecompensa.GoldForSpares(Amount))
        : new(Card, Amount);

    /// One entry for each card, since several lines can come to gold.
    public static List<_SortedCards> ToRewards(List<PurchaseableCard> lines) =>
    [
        .. lines.Select(line => line.Reward).GroupBy(reward => reward.card_info)
            .Select(same => new _SortedCards(same.Key, same.Sum(reward => reward.num_cards))),
    ];
}
