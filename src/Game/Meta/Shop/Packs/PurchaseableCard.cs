namespace Halvex.Game;

/// One line of a pack.
public class PurchaseableCard
{
    public DataCard Card;
    public int Quantity;
}
