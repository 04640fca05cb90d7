namespace Halvex.Game;

/// An amount of gold that the store sells.
public class GoldPurchase : IPurchaseableProduct
{
    public string Id = "";

    /// Key of its title.
    public string DefaultName = "";
    public int Quantity;
    public int VIPPoints;
    public float FirstTimeBonusPerc = 0.5f;

    public string GetId => Id;
    public bool IsFirstPurchase => SavedData.LoadBool($"{Id}_PURCHASED", true);

    public int TimesPurchased => Math.Max(SavedData.LoadInt($"{Id}_PURCHASED_TIMES", 0), 0);

    /// What buying it now would pay, with the first-time bonus and the VIP's share.
    public int GoldOnOffer => Quantity + FirstTimeBonus + Quantity * Korvane.player_CurrentExtraGold / 100;

    int FirstTimeBonus => IsFirstPurchase ? (int)(FirstTimeBonusPerc * Quantity) : 0;

    public ProductType GetProductType() => ProductType.GOLD;

    /// The store may answer in the middle of a fight, so the bar is not called up for it.
    public void OnPurchase()
    {
        if (CanvasUIUpper.instance is { } bar) bar.AddGold(GoldOnOffer);
        else Korvane.addgold(GoldOnOffer);
        Korvane.addVIPPoints(VIPPoints);
        CanvasUIUpper.instance?.UpdateVip();
        SavedData.SaveInt($"{Id}_PURCHASED_TIMES", TimesPurchased + 1);
        SavedData.SaveBool($"{Id}_PURCHASED", false);
        IAPManager.SetConsumer();
        SavedData.saveAllDataRemote();
    }
}
