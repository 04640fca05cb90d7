namespace Halvex.Game;

/// One line of a pack or a prize.
public class PurchaseableCard
{
    public DataCard Card;
    public int Quantity;

    /// The key of a saved number that takes the quantity's place while it is above 0.
    public string variableQuantity = "";

    public int Amount => variableQuantity != "" && SavedData.LoadInt(variableQuantity) is > 0 and var saved ? saved : Quantity;

    public static List<_SortedCards> ToRewards(List<PurchaseableCard> lines) =>
        lines.ConvertAll(line => new _SortedCards(line.Card, line.Amount));
}
