namespace Halvex.Game;

/// One line of a pack or a prize.
public class PurchaseableCard
{
    public DataCard Card;
    public int Quantity;

    /// The key of a saved number that takes the quantity's place while it is above 0.
    public string variableQuantity = "";

    public int Amount => variableQuantity != "" && SavedData.LoadInt(variableQuantity) is > 0 and var saved ? saved : Quantity;

    /// What the line gives to this player: gold in place of a hero or a weapon that he has.
    public _SortedCards Reward => LoadCartas.isCharacterOrWeaponUnlocked(Card)
        ? Goods.Of(Goods.Gold, CanvasUIRecompensa.GoldForSpares(Amount))
        : new(Card, Amount);

    public static List<_SortedCards> ToRewards(List<PurchaseableCard> lines) => lines.ConvertAll(line => line.Reward);
}
