namespace Halvex.Game;

/// Turns VIP points into a level and keeps that level's rewards in force while its time runs.
public static class VIPUtils
{
    public const int LEVEL_MAX_ALLOWED = 5;

    const string PointsKey = "VIP_POINTS";
    const string LevelKey = "VIP_LEVEL";
    const string ActiveKey = "VIP_ACTIVE";
    const string ActivatedKey = "VIP_ACTIVATE_DATE";
    const string LatestKey = "VIP_ACTIVATE_LAST_DATE_KEY";

    static DateTime? lastCheck;

    public static int GetVIPLevel() => Math.Clamp(SavedData.LoadInt(LevelKey, 0), 0, LEVEL_MAX_ALLOWED);

    public static int GetVIPPoints() => SavedData.LoadInt(PointsKey, 0);

    public static VIPLevelList? LoadVipLevels() => Resources.Load<VIPLevelList>("Data/vips/VIPLevels");

    public static VIPLevel? GetVipLevelData(int level) => LoadVipLevels()?.VipLevels.Find(vip => vip.Level == level);

    /// Every gain starts the time of the level reached anew.
    public static void UpdateVIPPoints(int points)
    {
        SavedData.SaveInt(PointsKey, Math.Max(points, 0));
        VIPLevel? reached = LoadVipLevels()?.VipLevels.FindLast(vip => vip.VipPoints <= points);
        if (GetVipLevelData(GetVIPLevel()) is { } current && current.Level > (reached?.Level ?? 0)) DeactivateVIP(current);
        if (reached != null) ActivateVIPLevel(reached);
    }

    public static void ActivateVIPLevel(VIPLevel vip)
    {
        SavedData.SaveInt(LevelKey, vip.Level);
        SavedData.SaveBool(ActiveKey, true);
        SaveDate(ActivatedKey, Clock.UtcNow);
        SaveDate(LatestKey, Clock.UtcNow);
        TemporalBoostsManager.ActivateBoosts(vip.AllRewards);
    }

    public static void DeactivateVIP(VIPLevel vip)
    {
        SavedData.SaveBool(ActiveKey, false);
        TemporalBoostsManager.DeactivateBoosts(vip.AllRewards);
    }

    /// Puts the rewards of a running level back in force, after a start or a long pause.
    public static void CheckVip()
    {
        if (GetVipLevelData(GetVIPLevel()) is { } vip && IsVipActive(vip)) TemporalBoostsManager.ActivateBoosts(vip.AllRewards);
    }

    /// Ends the level's time when it is over. Setting the clock back neither stops nor stretches it.
    public static bool IsVipActive(VIPLevel vip)
    {
        if (GetVIPLevel() != vip.Level) return false;
        if (vip.LenghtDays < 0) return true;
        if (!SavedData.LoadBool(ActiveKey, false)) return false;

        DateTime now = Clock.UtcNow, latest = LoadDate(LatestKey);
        if (now >= latest) SaveDate(LatestKey, now);
        else if (now > lastCheck) SaveDate(LatestKey, latest + (now - lastCheck.Value));
        lastCheck = now;

        if (TimeLeft(vip) > TimeSpan.Zero) return true;
        DeactivateVIP(vip);
        return false;
    }

    public static TimeSpan TimeLeft(VIPLevel vip) => LoadDate(ActivatedKey) + vip.Length - LoadDate(LatestKey);

    public static void ActivateReward(VipReward boost) => SetValue(boost.Reward.RewardType, boost.Quantity);

    public static void deactivateReward(VipReward boost) => SetValue(boost.Reward.RewardType, null);

    /// Without a quantity the value returns to what the player has for good. The other kinds act by being listed.
    static void SetValue(VIPRewardData.VipRewardType kind, float? quantity)
    {
        int? whole = (int?)quantity;
        switch (kind)
        {
            case VIPRewardData.VipRewardType.EXTRA_GOLDEN:
                Korvane.player_CurrentExtraGold = whole ?? Korvane.player_MAXExtraGold;
                break;
            case VIPRewardData.VipRewardType.MAX_ENERGY:
                Korvane.player_CurrentMAXenergy = whole ?? Korvane.player_MAXenergy;
                break;
            case VIPRewardData.VipRewardType.MAX_TICKETS:
                Korvane.player_CurrentMAXtickets = whole ?? Korvane.player_MAXtickets;
                break;
            case VIPRewardData.VipRewardType.MAX_REPLAYS:
                Korvane.player_CurrentMaxReplays = whole ?? Korvane.player_MAXreplays;
                break;
            case VIPRewardData.VipRewardType.MAX_EVENTTICKETS:
                Korvane.player_CurrentMAXeventtickets = whole ?? Korvane.player_MAXeventtickets;
                break;
            case VIPRewardData.VipRewardType.BONUS_EXP_MULTIPLIER:
                Korvane.XPMultiplier = quantity ?? 1;
                break;
            case VIPRewardData.VipRewardType.BONUS_DAILYREWARDS_MULTIPLIER:
                Korvane.DRMultiplier = quantity ?? 1;
                break;
        }
    }

    static DateTime LoadDate(string key) => DateTime.FromFileTimeUtc(SavedData.LoadLong(key, Clock.UtcNow.ToFileTimeUtc()));

    static void SaveDate(string key, DateTime utc) => SavedData.SaveLong(key, utc.ToFileTimeUtc());
}
