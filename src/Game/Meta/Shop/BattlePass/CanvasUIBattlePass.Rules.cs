namespace Halvex.Game;

// Seasons, points and purchases. Seasons follow one another from the day of the install.
public partial class CanvasUIBattlePass
{
    public const string NewPointsKey = "bp_addpoints";
    const string SeasonKey = "bp_indice", CycleKey = "bp_cycle", BegunKey = "bp_begun";
    const string PointsKey = "bp_points", PremiumKey = "bp_premium", ResetsKey = "bpids";
    const int DearerPrice = 800;

    public List<BattePass_item> battlepass_list = [];
    public int TotalDays = 21;
    public int Battlepass_Prize = 500;
    public int Skip_Prize = 20;

    public static bool IsPremium => SavedData.LoadBool(PremiumKey);

    public static int Points => SavedData.LoadInt(PointsKey);

    /// None while the clock is before the install.
    public BattePass_item? Season { get; private set; }

    int PremiumPrice => Korvane.isUserWithABTest_CratesDataC ? DearerPrice : Battlepass_Prize;

    public static string GetClaimedKey(int index, bool isFree) => $"bp_claimed_{(isFree ? "" : "premium_")}{index}";

    public void PurchasePremiumPass()
    {
        if (IsPremium || !TryPay(PremiumPrice)) return;

        SavedData.SaveBool(PremiumKey, true);
        SavedData.saveAllDataLocal();
        ShowPremiumBought();
    }

    public void Press_SkipTier()
    {
        int before = Points, target = Season!.PointsOf(Season.TierAt(before) + 1);
        if (target <= before || !TryPay(Skip_Prize)) return;

        Add_NewPoints(before, target - before);
        ShowPoints(before, target, delay: 0);
    }

    /// Answers the time that the season has left.
    TimeSpan EnterSeason()
    {
        TimeSpan sinceInstall = Clock.Now - Korvane.from_seconds(SavedData.LoadInt("install_date", Korvane.datetime_now()));
        if (sinceInstall < TimeSpan.Zero || battlepass_list.Count == 0) return TimeSpan.Zero;

        // A clock that was set back by some days must not cost the player his points and his pass.
        int cycle = sinceInstall.Days / TotalDays, lastCycle = SavedData.LoadInt(CycleKey, cycle);
        // An earlier version of the game notes only the cycle, also for a season that it begins.
        int begun = Math.Max(SavedData.LoadInt(BegunKey), lastCycle);
        if (cycle == lastCycle - 1) cycle++;
        SavedData.SaveInt(CycleKey, cycle);

        int index = cycle % battlepass_list.Count;
        Season = battlepass_list[index];
        // After a long absence the same season has come round again, but not when a clock set far back is right again.
        bool isNew = SavedData.LoadInt(SeasonKey, -1) != index || cycle > begun;
        if (isNew) ResetBattlePass(index);
        SavedData.SaveInt(BegunKey, isNew ? cycle : begun);
        return TimeSpan.FromDays(TotalDays * (cycle + 1)) - sinceInstall;
    }

    /// Points that have not been counted in yet go to the new season.
    static void ResetBattlePass(int season)
    {
        SavedData.SaveInt(SeasonKey, season);
        SavedData.SaveInt(PointsKey, 0);
        SavedData.SaveBool(PremiumKey, false);
        var claims = Enumerable.Range(0, BattePass_item.MostTiers)
            .SelectMany(tier => new[] { GetClaimedKey(tier, isFree: true), GetClaimedKey(tier, isFree: false) });
        foreach (string claim in claims.Where(SavedData.HasData))
            SavedData.SaveBool(claim, false);
        SavedData.SaveInt(ResetsKey, SavedData.LoadInt(ResetsKey) + 1);
    }

    static void Add_NewPoints(int actual_points, int new_points)
    {
        SavedData.SaveInt(PointsKey, actual_points + new_points);
        SavedData.SaveInt(NewPointsKey, 0);
        SavedData.saveAllDataLocal();
    }

    bool TryPay(int price)
    {
        // What is bought for a season that has ended on the open screen would be lost: the new one takes its place first.
        if (Clock.Now >= end)
        {
            Refresh();
            return false;
        }
        bool canPay = Korvane.gold() >= price;
        if (canPay) CanvasUIUpper.Obtain().QuitaGold(price);
        else CanvasUIUpper.Obtain().OfferMissingGold(price - Korvane.gold());
        return canPay;
    }
}
