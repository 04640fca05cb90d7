namespace Halvex.Game;

/// A pack that is on offer for some time after the player has first been able to see it.
public class OfferPack : Record, IPurchaseablePack
{
    public string Id = "";
    public PurchaseablePack pack;
    public int AvailableDays = 2;
    public int AvailableHours;
    public int AvailableMinutes;

    public bool OnlyOnePurchase { get; set; } = true;
    public TimeSpan Length => new(AvailableDays, AvailableHours, AvailableMinutes, 0);
    public string GetId => Id;
    public string DefaultDescription => pack.description;
    public string MissionThatUnlocksIt => pack.MissionUnlocksIt;
    public string OtherPackThatUnlocksIt => pack.OtherPackUnlocksIt;
    public List<PurchaseableCard> GetCards => pack.Cards;

    public ProductType GetProductType() => ProductType.PACK;

    public void OnPurchase() => PurchaseablePackUtils.PurchasePack(this);
}
