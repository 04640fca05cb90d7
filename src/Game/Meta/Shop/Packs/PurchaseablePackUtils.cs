namespace Halvex.Game;

/// When packs and offers can be had, and what buying one does. Every time here is UTC.
public static class PurchaseablePackUtils
{
    public const int NoMessage = -1;
    const string Folder = "Data/products/packs/";
    const string PURCHASER_LEVEL_KEY = "p_level";

    /// An offer can still be had in the second in which its countdown shows zero.
    public static readonly TimeSpan Grace = TimeSpan.FromSeconds(1);

    static readonly TimeSpan reminderLead = TimeSpan.FromSeconds(30);

    /// Purchases raise it and declined last chances lower it. It decides how far up a chain of offers the player gets.
    public static int PurchaserLevel
    {
        get => SavedData.LoadInt(PURCHASER_LEVEL_KEY);
        private set => SavedData.SaveInt(PURCHASER_LEVEL_KEY, Math.Max(value, 0));
    }

    public static List<PurchaseablePack> LoadPacks() => LoadList("PacksList");

    public static List<PurchaseablePack> LoadPacksAfterGold() => LoadList("PacksListAfterGold");

    public static List<OfferPack> LoadOffers() => Resources.Load<OffersPackList>(Folder + "OffersPackList")?.offers ?? [];

    public static bool IsEarned(IPurchaseablePack pack) => IsMissionUnlocked(pack) && IsOtherPackThatUnlockPurchased(pack);

    public static bool IsMissionUnlocked(IPurchaseablePack pack) => Korvane.IsMissionCleared(pack.MissionThatUnlocksIt);

    public static bool IsOtherPackThatUnlockPurchased(IPurchaseablePack pack) =>
        pack.OtherPackThatUnlocksIt == "" || SavedData.LoadBool(PurchasedKey(pack.OtherPackThatUnlocksIt));

    public static bool IsPackUnlocked(IPurchaseablePack pack) => SavedData.LoadBool(UnlockedKey(pack));

    public static bool IsPackPurchased(IPurchaseablePack pack) => SavedData.LoadBool(PurchasedKey(pack.Name));

    public static bool CanBeBought(IPurchaseablePack pack) =>
        (!pack.OnlyOnePurchase || !IsPackPurchased(pack)) && !SavedData.LoadBool(DeclinedKey(pack));

    public static void UnlockAvailablePacks(List<PurchaseablePack> packs)
    {
        foreach (PurchaseablePack pack in packs.Where(pack => !IsPackUnlocked(pack) && pack.IsAvailable()))
            SavedData.SaveBool(UnlockedKey(pack), true);
    }

    /// Unlocks what has been earned by now, and answers the packs that can be bought.
    public static List<PurchaseablePack> OnSale(List<PurchaseablePack> packs)
    {
        UnlockAvailablePacks(packs);
        return packs.FindAll(pack => IsPackUnlocked(pack) && CanBeBought(pack));
    }

    /// Starts the offers whose time has come. A yearly one that is over is cleared, to come again with fresh reminders.
    public static void UnlockAvailableOffers(List<OfferPack> offers, DateTime now)
    {
        foreach (OfferPack offer in offers)
        {
            bool isYearly = offer.OfferType == OfferPack.EOfferType.EVENT;
            if (!(isYearly ? IsMissionUnlocked(offer) : offer.IsAvailable())) continue;

            // A game that was not started between two seasons still holds the last one's data.
            bool isStale = SavedMoment.Read(UnlockDateKey(offer)) < offer.GetAvailableDate(now);
            if (isYearly && IsPackUnlocked(offer) && (isStale || !IsInWindow(offer, now))) ClearOfferData(offer);
            if (!IsPackUnlocked(offer) && (!isYearly || IsInWindow(offer, now))) UnlockOffer(offer, now);
        }
    }

    /// For each offer that has begun and has not stepped aside, the level that the player reaches. Its time may be over.
    public static List<OfferPack> ReachedOffers(DateTime now)
    {
        UnlockAvailableOffers(LoadOffers(), now);
        return [.. LoadOffers().Where(IsCurrent).Select(offer => offer.ObtainPack(now))];
    }

    public static List<OfferPack> RunningOffers(DateTime now) =>
        ReachedOffers(now).FindAll(offer => IsOfferAvailable(offer, now));

    public static bool IsCurrent(OfferPack offer) => IsPackUnlocked(offer) && !offer.IsNextPackAvailable();

    public static bool IsOfferAvailable(OfferPack offer, DateTime now) => IsInWindow(offer, now) && CanBeBought(offer);

    public static DateTime GetExpirationDate(OfferPack offer) => StartOf(offer, Clock.UtcNow) + offer.Length;

    public static TimeSpan TimeLeft(OfferPack offer) => GetExpirationDate(offer) - Clock.UtcNow;

    /// The last reminder that is due and has not been shown. Those before it count as shown from now on.
    public static int IsMessageAvailable(OfferPack offer, DateTime now)
    {
        TimeSpan passed = now + reminderLead - StartOf(offer, now);
        int due = Enumerable.Range(0, offer.TimesToShow.Count)
            .LastOrDefault(i => !IsSetMessageShowed(offer, i) && offer.TimesToShow[i].Delay < passed, NoMessage);
        SetMessageShowed(offer, due - 1);
        return due;
    }

    public static bool IsSetMessageShowed(OfferPack offer, int message) => SavedData.LoadBool(ShownKey(offer, message));

    /// Marks that reminder and all before it.
    public static void SetMessageShowed(OfferPack offer, int message)
    {
        for (int i = 0; i <= message; i++)
            SavedData.SaveBool(ShownKey(offer, i), true);
    }

    /// Whoever declines a last chance doesn't find the offer elsewhere either.
    public static void PackOnDeclined(IPurchaseablePack pack)
    {
        PurchaserLevel -= pack.PurchaserExperienceOnDecline;
        SavedData.SaveBool(DeclinedKey(pack), true);
    }

    public static void PurchasePack(IPurchaseablePack pack)
    {
        PurchaserLevel += pack.PurchaserExperienceOnPurchase;
        SavedData.SaveBool(PurchasedKey(pack.Name), true);
        pack.GetVipRewards.ForEach(VIPUtils.activatePermanentReward);
        TemporalBoostsManager.RestoreBoosts();
        IAPManager.SetConsumer();
        RewardsHelper.Give(PurchaseableCard.ToRewards(pack.GetCards), "IAP_" + pack.Name);
    }

    /// The key of how many are left of it.
    public static string UnitsKey(OfferPack offer) => offer.Name + "saved";

    static List<PurchaseablePack> LoadList(string name) => Resources.Load<PurchaseablePacksList>(Folder + name)?.packs ?? [];

    /// The further levels of a chain are never unlocked themselves, so their time is always just beginning.
    static DateTime StartOf(OfferPack offer, DateTime now) => offer.OfferType == OfferPack.EOfferType.EVENT
        ? offer.GetAvailableDate(now)
        : SavedMoment.Read(UnlockDateKey(offer)) ?? now;

    static bool IsInWindow(OfferPack offer, DateTime now)
    {
        DateTime start = StartOf(offer, now);
        return now < start + offer.Length + Grace && (now >= start || offer.OfferType == OfferPack.EOfferType.INGAME);
    }

    static void UnlockOffer(OfferPack offer, DateTime now)
    {
        SavedData.SaveBool(UnlockedKey(offer), true);
        SavedMoment.Write(UnlockDateKey(offer), now);
    }

    /// Also of the further levels of its chain, which have reminders and units of their own.
    static void ClearOfferData(OfferPack offer)
    {
        SavedData.RemoveData(UnlockedKey(offer));
        SavedData.RemoveData(UnlockDateKey(offer));
        SavedData.RemoveData(UnitsKey(offer));
        SavedData.RemoveData(DeclinedKey(offer));
        for (int i = 0; i < offer.TimesToShow.Count; i++)
            SavedData.RemoveData(ShownKey(offer, i));
        if (offer.NextLevelPack is { } next) ClearOfferData(next);
    }

    static string UnlockedKey(IPurchaseablePack pack) => $"{pack.Name}_unlocked";

    static string UnlockDateKey(OfferPack offer) => $"{offer.Name}_unlocked_date";

    static string ShownKey(OfferPack offer, int message) => $"{offer.Name}_{message}_showed";

    static string DeclinedKey(IPurchaseablePack pack) => $"{pack.Name}_declined";

    static string PurchasedKey(string name) => $"{name}_purchased";
}
