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

    /// Progress from before the mark existed tells a buyer by what he owns.
    public static void CheckConsumer()
    {
        if (SavedData.HasData(CONSUMER_KEY)) return;
        if (VIPUtils.GetVIPPoints() > 0 || Korvane.isPremiumAdsOffer_purchased) SetConsumer();
    }

    public static void SetConsumer() => SavedData.SaveInt(CONSUMER_KEY, 1);

    public static int PurchasesCounter() => GoldPurchasesList.Load().Sum(product => product.TimesPurchased);
}
