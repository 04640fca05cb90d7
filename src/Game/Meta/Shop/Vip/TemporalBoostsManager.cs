namespace Halvex.Game;

/// The rewards in force now, at most one of each kind. Four sources put them here, and each decides when its own end.
public static class TemporalBoostsManager
{
    static readonly List<VipReward> activeBoosts = [];

    public static bool IsBoostActive(VIPRewardData.VipRewardType type)
    {
        foreach (VipReward boost in activeBoosts)
        {
            if (boost.Reward.RewardType == type) return true;
        }
        return false;
    }

    public static bool IsInForce(VipReward boost) => activeBoosts.Contains(boost);

    public static void ActivateBoosts(List<VipReward> boosts) => boosts.ForEach(ActivateBoost);

    /// Of two rewards of one kind the larger holds.
    public static void ActivateBoost(VipReward boost)
    {
        VipReward? rival = activeBoosts.Find(active => active.Reward == boost.Reward);
        if (rival?.Quantity >= boost.Quantity) return;

        activeBoosts.Remove(rival!);
        activeBoosts.Add(boost);
        VIPUtils.ActivateReward(boost);
    }

    /// A value is reset whoever set it, so every entry of its kind goes; what another source still gives comes back.
    public static void DeactivateAndUpdateBoosts(List<VipReward> boosts)
    {
        foreach (VipReward boost in boosts)
        {
            activeBoosts.RemoveAll(active => active.Reward == boost.Reward);
            VIPUtils.deactivateReward(boost.Reward.RewardType);
        }
        CheckSources();
    }

    /// Resets every kind, since the maxima of an earlier run's boosts are saved and the list is not.
    public static void ClearAllActiveBoosts()
    {
        activeBoosts.Clear();
        foreach (VIPRewardData.VipRewardType kind in Enum.GetValues<VIPRewardData.VipRewardType>())
            VIPUtils.deactivateReward(kind);
    }

    /// After a start or a long pause.
    public static void RestoreBoosts()
    {
        ClearAllActiveBoosts();
        SubscriptionsManager.IsLocalResting = false;
        CheckSources();
    }

    /// Ends what has run out and puts in force what still runs.
    public static void CheckSources()
    {
        AdvancedUserUtils.CheckAdvancedUsers();
        VIPUtils.CheckVip();
        SubscriptionsManager.ActivateSubscriptionBoosts();
        SubscriptionsManager.ActivateLocalSubscriptionBoosts();
        DailyBonusCollection.CheckDailyBonusBoost();
    }
}
