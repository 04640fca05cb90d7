namespace Halvex.Game;

/// Starts and ends memberships, and keeps their boosts in force.
public static class SubscriptionsManager
{
    /// The id, and whether it has started or ended.
    public static event Action<string, bool>? OnSubscriptionChanged;

    public static SubscriptionRewardsNotification Notification { get; } = new();

    public static SubscriptionsList GetSubscriptions() =>
        Resources.Load<SubscriptionsList>("Data/products/subscriptions/Subscriptions") ?? new();

    public static ISubscription? GetSubscriptionById(string id) =>
        GetSubscriptions().subscriptions.Find(premium => premium.Id == id)
        ?? (ISubscription?)GetSubscriptions().local_subscriptions.Find(local => local.Id == id);

    public static Subscription? GetActiveSubscription() =>
        GetSubscriptions().subscriptions.Find(static premium => premium.IsSubscriptionActive());

    public static LocalSubscription? GetLocalActiveSubscription() =>
        GetSubscriptions().local_subscriptions.Find(static local => local.IsSubscriptionActive());

    public static DateTime ExpirationDate(ISubscription subscription, DateTime start) => subscription.Periodicity switch
    {
        SubscriptionType.WEEKLY => start.AddDays(7),
        SubscriptionType.MONTHLY => start.AddMonths(1),
        SubscriptionType.MONTH3 => start.AddMonths(3),
        SubscriptionType.YEARLY => start.AddYears(1),
        _ => start.AddDays(subscription.CustomDays),
    };

    public static bool HasActiveSubscriptionExpired(DateTime now) =>
        GetLocalActiveSubscription() is not { } local || now >= ExpirationDate(local, local.ObtainPurchaseDate());

    /// The welcome gift waits at the hub. The same membership again brings only its VIP points.
    public static void ActivateSubscription(Subscription premium)
    {
        if (premium.IsSubscriptionActive()) Korvane.addVIPPoints(PointsOwed(premium));
        RewardsHelper.Queue(Start(premium));
    }

    public static void ActivateSubscription(LocalSubscription local)
    {
        if (!local.IsSubscriptionActive()) SavedMoment.Write(local.Keys.Item2, Clock.UtcNow);
        RewardsHelper.Give(Start(local), "IAP_" + local.Id);
    }

    public static void ActivateSubscriptionBoosts()
    {
        if (GetActiveSubscription() is { } premium) TemporalBoostsManager.ActivateBoosts(premium.Boosts);
    }

    /// Ends a local membership whose time is over.
    public static void ActivateLocalSubscriptionBoosts()
    {
        if (GetLocalActiveSubscription() is not { } local) return;

        if (HasActiveSubscriptionExpired(Clock.UtcNow)) DeactivateSubscription(local);
        else TemporalBoostsManager.ActivateBoosts(local.Boosts);
    }

    public static void DeactivateSubscription(ISubscription subscription)
    {
        SavedData.RemoveData(subscription.Keys.Id);
        SavedData.RemoveData(subscription.Keys.Date);
        TemporalBoostsManager.DeactivateAndUpdateBoosts(subscription.Boosts);
        OnSubscriptionChanged?.Invoke(subscription.Id, false);
    }

    /// Answers the cards that it brings.
    static List<_SortedCards> Start(ISubscription subscription)
    {
        List<_SortedCards> gift = subscription.IsSubscriptionActive() ? [] : WelcomeGift(subscription);
        SavedData.SaveString(subscription.Keys.Id, subscription.Id);
        IAPManager.SetConsumer();
        TemporalBoostsManager.ActivateBoosts(subscription.Boosts);
        OnSubscriptionChanged?.Invoke(subscription.Id, true);
        return gift;
    }

    static List<_SortedCards> WelcomeGift(ISubscription subscription)
    {
        List<_SortedCards> cards = PurchaseableCard.ToRewards(subscription.DailyRewards);
        MyTransaction deal = new();
        Metricas.FillTransaction(cards.Select(card => (card.card_info, card.num_cards)), deal);
        if (cards.Count > 0) Metricas.AddTransaction("Subscription day 1", subscription.Id, "REWARD", deal);
        if (PointsOwed(subscription) > 0) cards.Add(Goods.Of(Goods.VipPoints, subscription.VipPoints));
        return cards;
    }

    static int PointsOwed(ISubscription subscription) =>
        VIPUtils.GetVIPPoints() < subscription.VipPoints ? subscription.VipPoints : 0;
}
