namespace Halvex.Game;

/// Whether the player has ever bought anything, and how often.
public static class IAPManager
{
    public const string CONSUMER_KEY = "_i_c";

    public static bool IsConsumer
    {
        get
        {
            CheckConsumer();
            return SavedData.LoadInt(CONSUMER_KEY, 0) == 1;
        }
    }

    static int PacksBought => PurchaseablePackUtils.LoadPacks().Count(PurchaseablePackUtils.IsPackPurchased)
        + PurchaseablePackUtils.LoadOffers().Count(PurchaseablePackUtils.IsPackPurchased);

    /// Progress from before the mark existed tells a buyer by what he owns.
    public static void CheckConsumer()
    {
        if (SavedData.HasData(CONSUMER_KEY)) return;
        if (VIPUtils.GetVIPPoints() > 0 || PacksBought > 0 || AdvancedUserUtils.GetAULevel() > 0) SetConsumer();
    }

    public static void SetConsumer() => SavedData.SaveInt(CONSUMER_KEY, 1);

    /// A pack counts once, however often it was bought.
    public static int PurchasesCounter() =>
        GoldPurchasesUtils.LoadProducts().Sum(GoldPurchasesUtils.TimesPurchased) + PacksBought;
}
