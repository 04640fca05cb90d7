namespace Halvex.Game;

/// When packs and offers can be had, and what buying one does.
public static class PurchaseablePackUtils
{
    public static List<PurchaseablePack> LoadPacks() =>
        Resources.Load<PurchaseablePacksList>("Data/products/packs/PacksList").packs;

    public static List<OfferPack> LoadOffers() => Resources.Load<OffersPackList>("Data/products/packs/OffersPackList").offers;

    public static bool IsMissionUnlocked(IPurchaseablePack pack) => Korvane.IsMissionCleared(pack.MissionThatUnlocksIt);

    public static bool IsOtherPackThatUnlockPurchased(IPurchaseablePack pack) =>
        pack.OtherPackThatUnlocksIt == "" || SavedData.LoadBool(PurchasedKey(pack.OtherPackThatUnlocksIt), false);

    public static bool IsSoldOut(IPurchaseablePack pack) =>
        pack.OnlyOnePurchase && SavedData.LoadBool(PurchasedKey(pack.Name), false);

    public static bool CanBeBought(IPurchaseablePack pack) =>
        IsAvailable(pack) && !IsSoldOut(pack) && (pack is not OfferPack offer || TimeLeft(offer) > TimeSpan.Zero);

    /// Starts the time of every offer that the player has earned by now, and answers the first that runs.
    public static OfferPack? CurrentOffer()
    {
        foreach (OfferPack offer in LoadOffers().Where(offer => IsAvailable(offer) && !IsPackUnlocked(offer)))
            UnlockOffer(offer);
        return LoadOffers().Find(CanBeBought);
    }

    public static TimeSpan TimeLeft(OfferPack offer) =>
        (SaveFile.DateOf(SavedData.LoadString(UnlockDateKey(offer))) + offer.Length - Clock.UtcNow) ?? TimeSpan.Zero;

    /// A store may answer late. When the shop has been left by then, the cards wait for the next visit to the hub.
    public static void PurchasePack(IPurchaseablePack pack)
    {
        SavedData.SaveBool(PurchasedKey(pack.Name), true);
        IAPManager.SetConsumer();
        List<_SortedCards> cards = pack.GetCards.ConvertAll(line => new _SortedCards(line.Card, line.Quantity));
        if (CanvasUIUpper.instance is { GoldPanel.IsRunning: true } && !MenuRoutes.IsLeaving)
        {
            var screen = CanvasUIRecompensa.Create();
            screen.source_id = "IAP_" + pack.Name;
            screen.SetSortedCards(cards);
            return;
        }

        RewardsHelper.AddPendingRewards(cards);
        SavedData.saveAllDataRemote();
    }

    static bool IsAvailable(IPurchaseablePack pack) => IsMissionUnlocked(pack) && IsOtherPackThatUnlockPurchased(pack);

    static bool IsPackUnlocked(OfferPack offer) => SavedData.LoadBool($"{offer.Name}_unlocked", false);

    static void UnlockOffer(OfferPack offer)
    {
        SavedData.SaveBool($"{offer.Name}_unlocked", true);
        SavedData.SaveLong(UnlockDateKey(offer), Clock.UtcNow.ToFileTimeUtc());
    }

    static string UnlockDateKey(OfferPack offer) => $"{offer.Name}_unlocked_date";

    static string PurchasedKey(string name) => $"{name}_purchased";
}
