namespace Halvex.Game;

/// The gold products in the order of the shop.
public class GoldPurchasesList : Record
{
    public List<GoldPurchase> Purchases = [];
}
