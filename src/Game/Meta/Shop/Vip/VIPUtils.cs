using static Halvex.Game.VIPRewardData;

namespace Halvex.Game;

/// Turns VIP points into a level and keeps that level's rewards in force while its time runs.
public static class VIPUtils
{
    public const int LEVEL_MAX_ALLOWED = 5;
    const string PointsKey = "VIP_POINTS";
    const string LevelKey = "VIP_LEVEL";
    const string ActiveKey = "VIP_ACTIVE";
    const string ElapsedKey = "VIP_SECONDS_ELAPSED_KEY";

    static readonly GuardedWindow window = new("VIP_ACTIVATE_DATE", "VIP_ACTIVATE_LAST_DATE_KEY");

    public static int GetVIPLevel() => Math.Clamp(SavedData.LoadInt(LevelKey, 0), 0, LEVEL_MAX_ALLOWED);

    public static int GetVIPPoints() => SavedData.LoadInt(PointsKey, 0);

    /// Nothing counts it up, since the window measures the time. It has its place in the progress file.
    public static long GetVIPElapsedSeconds() => SavedData.LoadLong(ElapsedKey);

    public static List<VIPLevel> LoadVipLevels() => Resources.Load<VIPLevelList>("Data/vips/VIPLevels")?.VipLevels ?? [];

    public static VIPLevel? GetVipLevelData(int level) => LoadVipLevels().Find(vip => vip.Level == level);

    /// Every gain starts the time of the level reached anew.
    public static void UpdateVIPPoints(int points)
    {
        SavedData.SaveInt(PointsKey, Math.Max(points, 0));
        VIPLevel? reached = LoadVipLevels().FindLast(vip => vip.VipPoints <= points);
        if (GetVipLevelData(GetVIPLevel()) is { } current && current.Level > (reached?.Level ?? 0)) DeactivateVIP(current);
        if (reached != null) ActivateVIPLevel(reached);
    }

    public static void ActivateVIPLevel(VIPLevel vip)
    {
        SavedData.SaveInt(LevelKey, vip.Level);
        SavedData.SaveBool(ActiveKey, true);
        SavedData.SaveLong(ElapsedKey, 0);
        window.Start();
        TemporalBoostsManager.ActivateBoosts(vip.AllRewards);
    }

    /// Marked as over first: the withdrawal asks every source again.
    public static void DeactivateVIP(VIPLevel vip)
    {
        SavedData.SaveBool(ActiveKey, false);
        TemporalBoostsManager.DeactivateAndUpdateBoosts(vip.AllRewards);
    }

    public static void CheckVip()
    {
        if (GetVipLevelData(GetVIPLevel()) is { } vip && IsVipActive(vip)) TemporalBoostsManager.ActivateBoosts(vip.AllRewards);
    }

    /// Ends the level's time when it is over.
    public static bool IsVipActive(VIPLevel vip)
    {
        if (GetVIPLevel() != vip.Level) return false;
        if (vip.IsUnlimited) return true;
        if (!SavedData.LoadBool(ActiveKey, false)) return false;

        window.Advance();
        if (TimeLeft(vip) > TimeSpan.Zero) return true;

        DeactivateVIP(vip);
        return false;
    }

    /// For developers: as if no point had ever been earned.
    public static void ResetVipData()
    {
        VIPLevel? vip = GetVipLevelData(GetVIPLevel());
        SavedData.SaveInt(LevelKey, 0);
        SavedData.SaveInt(PointsKey, 0);
        window.Start();
        if (vip != null) DeactivateVIP(vip);
    }

    public static TimeSpan TimeLeft(VIPLevel vip) => vip.Length - window.Elapsed;

    public static void ActivateReward(VipReward boost)
    {
        if (boost.Temporal) activateTemporalReward(boost);
        else activatePermanentReward(boost);
    }

    /// Changes what the player has for good; the value in force follows it.
    public static void activatePermanentReward(VipReward reward)
    {
        int Raised(int maximum) => (int)reward.Quantity + (reward.isAbsoluteValue ? 0 : maximum);

        VipRewardType kind = reward.Reward.RewardType;
        if (kind == VipRewardType.EXTRA_GOLDEN) Korvane.player_MAXExtraGold = Raised(Korvane.player_MAXExtraGold);
        if (kind == VipRewardType.MAX_ENERGY) Korvane.player_MAXenergy = Raised(Korvane.player_MAXenergy);
        if (kind == VipRewardType.MAX_TICKETS) Korvane.player_MAXtickets = Raised(Korvane.player_MAXtickets);
        if (kind == VipRewardType.MAX_REPLAYS) Korvane.player_MAXreplays = Raised(Korvane.player_MAXreplays);
        if (kind == VipRewardType.MAX_EVENTTICKETS) Korvane.player_MAXeventtickets = Raised(Korvane.player_MAXeventtickets);
        bool isMultiplier = kind is VipRewardType.BONUS_EXP_MULTIPLIER or VipRewardType.BONUS_DAILYREWARDS_MULTIPLIER;
        Change(kind, (_, own, _) => isMultiplier ? reward.Quantity : own);
    }

    /// What the player has gained for good comes on top of a boost, so that he sees it at once.
    public static void activateTemporalReward(VipReward reward) => Change(
        reward.Reward.RewardType, (now, own, usual) => reward.Quantity + (reward.isAbsoluteValue ? own - usual : now));

    public static void deactivateReward(VipRewardType kind) => Change(kind, static (_, own, _) => own);

    /// Sets the value in force from itself, from what the player has for good, and from what everybody has. The other kinds
    /// act by being listed.
    static void Change(VipRewardType kind, Func<float, float, float, float> value)
    {
        switch (kind)
        {
            case VipRewardType.EXTRA_GOLDEN:
                Korvane.player_CurrentExtraGold = (int)value(Korvane.player_CurrentExtraGold, Korvane.player_MAXExtraGold, 0);
                break;
            case VipRewardType.MAX_ENERGY:
                Korvane.player_CurrentMAXenergy =
                    (int)value(Korvane.player_CurrentMAXenergy, Korvane.player_MAXenergy, Korvane.DEFAULT_ENERGY);
                break;
            case VipRewardType.MAX_TICKETS:
                Korvane.player_CurrentMAXtickets =
                    (int)value(Korvane.player_CurrentMAXtickets, Korvane.player_MAXtickets, Korvane.DEFAULT_TICKETS);
                break;
            case VipRewardType.MAX_REPLAYS:
                Korvane.player_CurrentMaxReplays =
                    (int)value(Korvane.player_CurrentMaxReplays, Korvane.player_MAXreplays, Korvane.DEFAULT_REPLAYS);
                break;
            case VipRewardType.MAX_EVENTTICKETS:
                Korvane.player_CurrentMAXeventtickets = (int)value(
                    Korvane.player_CurrentMAXeventtickets, Korvane.player_MAXeventtickets, Korvane.DEFAULT_EVENTTICKETS);
                break;
            case VipRewardType.BONUS_EXP_MULTIPLIER:
                Korvane.XPMultiplier = value(Korvane.XPMultiplier, 1, 1);
                break;
            case VipRewardType.BONUS_DAILYREWARDS_MULTIPLIER:
                Korvane.DRMultiplier = value(Korvane.DRMultiplier, 1, 1);
                break;
        }
    }
}
