namespace Halvex.Game;

/// The packs in the order of the shop.
public class PurchaseablePacksList : Record
{
    public List<PurchaseablePack> packs = [];
}
