namespace Halvex.Game;

/// Grants gold products and counts how often each was bought.
public static class GoldPurchasesUtils
{
    public static List<GoldPurchase> LoadProducts() =>
        Resources.Load<GoldPurchasesList>("Data/products/GoldPurchasesList")?.Purchases ?? [];

    /// Mind that the saved flag is true while the product has not been bought.
    public static bool IsFirstPurchase(GoldPurchase product) => SavedData.LoadBool(FirstPurchaseKey(product), true);

    public static int TimesPurchased(GoldPurchase product) => Math.Max(SavedData.LoadInt(TimesKey(product)), 0);

    public static void ApplyPurchasedProduct(GoldPurchase product)
    {
        List<_SortedCards> cards =
        [
            Goods.Of(Goods.Gold, product.Quantity), Goods.Of(Goods.Gold, product.FirstTimeBonus),
            Goods.Of(Goods.Gold, product.VipExtra), Goods.Of(Goods.VipPoints, product.VIPPoints),
        ];
        SavedData.SaveBool(FirstPurchaseKey(product), false);
        SavedData.SaveInt(TimesKey(product), TimesPurchased(product) + 1);
        IAPManager.SetConsumer();
        RewardsHelper.Give(cards, "IAP_" + product.Id);
    }

    static string FirstPurchaseKey(GoldPurchase product) => $"{product.Id}_PURCHASED";

    static string TimesKey(GoldPurchase product) => $"{product.Id}_PURCHASED_TIMES";
}
