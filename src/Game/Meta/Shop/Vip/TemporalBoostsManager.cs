namespace Halvex.Game;

/// The rewards in force now, at most one of each kind. Whoever put one here decides when it ends.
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

    public static void ActivateBoosts(List<VipReward> boosts) => boosts.ForEach(ActivateBoost);

    /// Of two rewards of one kind the larger holds.
    public static void ActivateBoost(VipReward boost)
    {
        VipReward? rival = activeBoosts.Find(active => active.Reward == boost.Reward);
        if (rival?.Quantity >= boost.Quantity) return;

        activeBoosts.Remove(rival);
        activeBoosts.Add(boost);
        VIPUtils.ActivateReward(boost);
    }

    public static void DeactivateBoosts(List<VipReward> boosts) => boosts.ForEach(DeactivateBoost);

    /// The value is reset whoever set it, so every entry of the kind goes with it.
    public static void DeactivateBoost(VipReward boost)
    {
        activeBoosts.RemoveAll(active => active.Reward == boost.Reward);
        VIPUtils.deactivateReward(boost);
    }

    public static void ClearAllActiveBoosts() => DeactivateBoosts([.. activeBoosts]);
}
