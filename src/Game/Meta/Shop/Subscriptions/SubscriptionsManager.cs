/*
 * Keeps memberships as saved id and date keys, and turns them into boosts held by
 * TemporalBoostsManager. A purchase goes through one of the ActivateSubscription overloads to
 * Start, which saves the state, puts the boosts in force and tells the listeners; a premium gift
 * is then queued, a local one given at once. TemporalBoostsManager.CheckSources calls the two
 * boost methods, which renew a running membership or end an expired one. Withdrawing boosts calls
 * CheckSources again, so a membership's state must change before its boosts are withdrawn.
 */
namespace Halvex.Game;

/// Starts and ends memberships, and keeps their boosts in force.
public static class SubscriptionsManager
{
    /// The id, and whether it has started or ended.
    public static event Action<string, bool>? OnSubscriptionChanged;

    public static SubscriptionRewardsNotification Notification { get; } = new();

    /// The local membership gives nothing for now, since nobody could tell how long it still runs.
    public static bool IsLocalResting { get; set; }

    public static SubscriptionsList GetSubscriptions() =>
        Resources.Load<SubscriptionsList>("Data/products/subscriptions/Subscriptions") ?? new();

    /// <summary>
    /// Premium memberships are searched first, so one of them wins if a local one has the same id.
    /// Null when neither list has it.
    /// </summary>
    public static ISubscription? GetSubscriptionById(string id) =>
        GetSubscriptions().subscriptions.Find(premium => premium.Id == id)
        ?? (ISubscription?)GetSubscriptions().local_subscriptions.Find(local => local.Id == id);

    public static Subscription? GetActiveSubscription() =>
        GetSubscriptions().subscriptions.Find(static premium => premium.IsSubscriptionActive());

    public static LocalSubscription? GetLocalActiveSubscription() =>
        GetSubscriptions().local_subscriptions.Find(static local => local.IsSubscriptionActive());

    /// <summary>
    /// AddMonths cuts the day to the length of the month: a MONTHLY start on 31 January ends on the
    /// last day of February. A type without its own case runs for CustomDays.
    /// </summary>
    public static DateTime ExpirationDate(ISubscription subscription, DateTime start) => subscription.Periodicity switch
    {
        SubscriptionType.WEEKLY => start.AddDays(7),
        SubscriptionType.MONTHLY => start.AddMonths(1),
        SubscriptionType.MONTH3 => start.AddMonths(3),
        SubscriptionType.YEARLY => start.AddYears(1),
        _ => start.AddDays(subscription.CustomDays),
    };

    /// One without a start begins now.
    public static bool HasActiveSubscriptionExpired(ISubscription active, DateTime now) =>
        now >= ExpirationDate(active, SavedMoment.ReadOrStart(active.DateKeys[0]));

    /// The welcome gift waits at the hub. The same membership again brings only its VIP points.
    public static void ActivateSubscription(Subscription premium)
    {
        if (!premium.IsSubscriptionActive()) SavedData.SaveBool(premium.Id + "_bought", false);
        else if (PointsOwed(premium) is > 0 and var points) Korvane.addVIPPoints(points);
        RewardsHelper.Queue(Start(premium));
    }

    public static void ActivateSubscription(LocalSubscription local)
    {
        // While this is set, ActivateLocalSubscriptionBoosts skips the local membership, so a new
        // purchase would be neither renewed nor ended by the regular check.
        IsLocalResting = false;
        RewardsHelper.Give(Start(local), "IAP_" + local.Id);
    }

    public static void ActivateSubscriptionBoosts() => BoostOrEnd(GetActiveSubscription());

    public static void ActivateLocalSubscriptionBoosts()
    {
        if (!IsLocalResting) BoostOrEnd(GetLocalActiveSubscription());
    }

    public static void DeactivateSubscription(ISubscription subscription)
    {
        // The keys go before the boosts: the withdrawal checks all sources again, and a membership
        // still found active and expired there would be ended again and again.
        SavedData.RemoveData(subscription.IdKey);
        Array.ForEach(subscription.DateKeys, SavedData.RemoveData);
        TemporalBoostsManager.DeactivateAndUpdateBoosts(subscription.Boosts);
        OnSubscriptionChanged?.Invoke(subscription.Id, false);
    }

    /// For a game that has lost its connection. The days run on, and the next start gives the boosts back.
    public static void DeactivateCurrentCustomSubscriptionAndNotify(string error)
    {
        if (GetLocalActiveSubscription() is not { } local) return;

        // Set before the withdrawal, whose check of the sources would otherwise put the same
        // boosts straight back. The saved id and dates stay untouched.
        IsLocalResting = true;
        TemporalBoostsManager.DeactivateAndUpdateBoosts(local.Boosts);
        OnSubscriptionChanged?.Invoke(local.Id, false);
        AppExitManager.instance.Error?.Show(
            error, LoadLanguage.gettext("SUBSCRIPTIONS_INTERNET"), LoadLanguage.gettext("OK"), callback: null);
    }

    /// The gift once more. It waits at the hub.
    public static void grantDailyRewards(ISubscription subscription, int day) =>
        RewardsHelper.Queue(GiftOfDay(subscription, day));

    static void BoostOrEnd(ISubscription? active)
    {
        if (active == null) return;

        // The end itself counts as expired, since the comparison is now >= end.
        if (HasActiveSubscriptionExpired(active, Clock.UtcNow)) DeactivateSubscription(active);
        else TemporalBoostsManager.ActivateBoosts(active.Boosts);
    }

    /// Answers the cards that it brings.
    static List<_SortedCards> Start(ISubscription subscription)
    {
        List<_SortedCards> gift = [];
        // Only a membership that is not active yet gets a gift and new dates. For one that is, the
        // first start stays and the answer is an empty list.
        if (!subscription.IsSubscriptionActive())
        {
            gift = WelcomeGift(subscription);
            // Read once, so that all date keys hold the same moment; the first of them is the
            // start from which expiry is reckoned.
            DateTime now = Clock.UtcNow;
            Array.ForEach(subscription.DateKeys, key => SavedMoment.Write(key, now));
        }
        SavedData.SaveString(subscription.IdKey, subscription.Id);
        IAPManager.SetConsumer();
        TemporalBoostsManager.ActivateBoosts(subscription.Boosts);
        OnSubscriptionChanged?.Invoke(subscription.Id, true);
        return gift;
    }

    static List<_SortedCards> WelcomeGift(ISubscription subscription)
    {
        List<_SortedCards> cards = GiftOfDay(subscription, 1);
        // Added after GiftOfDay has recorded its transaction, so the VIP points are not part of
        // that record.
        if (PointsOwed(subscription) > 0) cards.Add(Goods.Of(Goods.VipPoints, subscription.VipPoints));
        return cards;
    }

    static List<_SortedCards> GiftOfDay(ISubscription subscription, int day)
    {
        List<_SortedCards> cards = PurchaseableCard.ToRewards(subscription.DailyRewards);
        MyTransaction deal = new();
        Metricas.FillTransaction(cards.Select(card => (card.card_info, card.num_cards)), deal);
        // Recorded when the gift is put together, not when the player collects it. A gift without
        // cards leaves no record.
        if (cards.Count > 0) Metricas.AddTransaction($"Subscription day {day}", subscription.Id, "REWARD", deal);
        return cards;
    }

    /// <summary>
    /// All or nothing, not the difference: for a membership worth 100 points, a player with 99 is
    /// owed 100, and one with 100 is owed 0.
    /// </summary>
    static int PointsOwed(ISubscription subscription) =>
        VIPUtils.GetVIPPoints() < subscription.VipPoints ? subscription.VipPoints : 0;
}
