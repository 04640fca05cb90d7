namespace Halvex.Game;

/// A prize for each day of the local calendar on which the game is played: a list of them, a crate, and then the next list.
public class DailyBonusCollection : Record
{
    public const int Days = 6;
    public const int FinalCrate = 2;
    const int FirstBuildWithout = 47;
    const string DB_DAY_KEY = "dbd";
    const string DB_GRANTED_KEY = "dbg";
    const string DB_LAST_DAY_DATE = "dbate";
    const string DB_CURRENT = "dbc";

    public List<DailyBonusList> DailyBonus = [];

    /// From 0; -1 before the first.
    public static int Day => SavedData.LoadInt(DB_DAY_KEY, -1);

    static List<DailyBonusList> Lists => Resources.Load<DailyBonusCollection>("Data/DailyBonus/DailyBonusCollection")!.DailyBonus;

    public static bool IsUserWithDailyBonus() =>
        SavedData.LoadInt("idbuild", Korvane.CONTROL_VERSION) < FirstBuildWithout || SavedData.LoadBool("db_active");

    public static DailyBonusList LoadCurrentDailyBonus() => Lists[Math.Abs(SavedData.LoadInt(DB_CURRENT) % Lists.Count)];

    public static bool IsDailyBonusPrizeGranted() => SavedData.LoadBool(DB_GRANTED_KEY);

    public static bool IsDailyBonusAvailable() => Day < Days;

    /// In UTC.
    public static DateTime ObtainLastDayPlayed() => SavedMoment.Read(DB_LAST_DAY_DATE) ?? Clock.UtcNow.AddDays(-2);

    public static bool WillAppear()
    {
        if (!Campaign.IsWon("mission_7", hard: false)) return false;

        UpdateDailyBonus();
        return IsDailyBonusAvailable() && !IsDailyBonusPrizeGranted();
    }

    /// A new day moves on by one prize, however many days were left out. A clock that was set back gives up the day's prize.
    /// Older games stopped for good behind the last prize; they go on as well.
    public static void UpdateDailyBonus()
    {
        DateTime last = ObtainLastDayPlayed();
        if (last > Clock.UtcNow)
        {
            MarkGranted();
        }
        else if (!SavedMoment.IsToday(last) && (SavedData.LoadBool(DB_GRANTED_KEY, true) || !IsDailyBonusAvailable()))
        {
            SavedData.SaveInt(DB_DAY_KEY, Day + 1 < Days ? Day + 1 : 0);
            SavedData.SaveBool(DB_GRANTED_KEY, false);
        }
    }

    public static void GrantPrize(int day, DailyBonusList list, CratesData crates)
    {
        MarkGranted();
        if (list.Prizes.ElementAtOrDefault(day) is not { } prize)
        {
            TurnToNextList();
            RewardsHelper.Give([new(Goods.Crate(FinalCrate), 1)], "daily_bonus", crates: crates);
            return;
        }
        if (prize.AssociatedBoost is { } boost) TemporalBoostsManager.ActivateBoost(boost);
        RewardsHelper.Give(PurchaseableCard.ToRewards(prize.cards), "daily_bonus");
    }

    /// The boost of the last prize taken holds until midnight.
    public static void CheckDailyBonusBoost()
    {
        int taken = IsDailyBonusPrizeGranted() ? Day : Day - 1;
        if (LoadCurrentDailyBonus().Prizes.ElementAtOrDefault(taken)?.AssociatedBoost is not { } boost) return;

        if (SavedMoment.IsToday(ObtainLastDayPlayed())) TemporalBoostsManager.ActivateBoost(boost);
        else if (TemporalBoostsManager.IsInForce(boost)) TemporalBoostsManager.DeactivateAndUpdateBoosts([boost]);
    }

    static void MarkGranted()
    {
        SavedData.SaveBool(DB_GRANTED_KEY, true);
        SavedMoment.Write(DB_LAST_DAY_DATE, Clock.UtcNow);
    }

    static void TurnToNextList()
    {
        int next = SavedData.LoadInt(DB_CURRENT) + 1;
        if (next >= Lists.Count)
            next = Enumerable.Range(next, Lists.Count).FirstOrDefault(turn => Lists[turn % Lists.Count].CanBeRepeated, next);
        SavedData.SaveInt(DB_CURRENT, next);
    }
}
