namespace Halvex.Game;

/// A pack that stays in the shop once its mission has been won.
public class PurchaseablePack : Record, IPurchaseablePack
{
    public string Id = "";
    public string description = "";
    public string MissionUnlocksIt = "";
    public string OtherPackUnlocksIt = "";
    public bool RemovesAds;
    public List<PurchaseableCard> Cards = [];

    public bool OnlyOnePurchase { get; set; }
    public string GetId => Id;
    public string DefaultDescription => description;
    public string MissionThatUnlocksIt => MissionUnlocksIt;
    public string OtherPackThatUnlocksIt => OtherPackUnlocksIt;
    public List<PurchaseableCard> GetCards => Cards;

    public ProductType GetProductType() => ProductType.PACK;

    public void OnPurchase()
    {
        PurchaseablePackUtils.PurchasePack(this);
        if (!RemovesAds) return;
        Prefs.SetInt("noads", 1);
        Prefs.Save();
    }
}
