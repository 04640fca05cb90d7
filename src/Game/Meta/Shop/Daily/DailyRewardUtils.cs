namespace Halvex.Game;

/// The daily tasks and the counters that they are measured by. Both start again on each new day of the local calendar.
public static class DailyRewardUtils
{
    public const string DAILY_REWARDS_LAST_DAY_KEY = "dailyrewards_lastday";
    public const string DAILY_REWARDS_DAILYTASKS_COMPLETED_VARIABLE = "DAILY_REWARDS_COMPLETED";
    public const string DAILY_REWARDS_ENERGY_VARIABLE = "DAILY_REWARDS_ENERGY";
    public const string DAILY_REWARDS_MISSIONS_VARIABLE = "DAILY_REWARDS_MISSIONS";
    public const string DAILY_REWARDS_TOURNAMENT_VARIABLE = "DAILY_REWARDS_TOURNAMENT";
    public const string DAILY_REWARDS_HEADSHOTS_VARIABLE = "DAILY_REWARDS_HEADSHOTS";
    public const string DAILY_REWARDS_KILLS_VARIABLE = "DAILY_REWARDS_KILLS";
    public const string DAILY_REWARDS_CRATES_VARIABLE = "DAILY_REWARDS_CRATES";
    public const string DAILY_REWARDS_UPGRADES_VARIABLE = "DAILY_REWARDS_UPGRADE";
    public const string DAILY_REWARDS_PERKS_VARIABLE = "DAILY_REWARDS_PERKS";
    public const string DAILY_REWARDS_ASSAULT_VARIABLE = "DAILY_REWARDS_ASSAULT";
    public const string DAILY_REWARDS_SNIPER_VARIABLE = "DAILY_REWARDS_SNIPER";
    public const string DAILY_REWARDS_DEMOLITION_VARIABLE = "DAILY_REWARDS_DEMOLITION";
    public const string DAILY_REWARDS_VIDEOADS = "DAILY_REWARDS_VIDEOADS";
    const string Origin = "DAILY REWARD";

    /// The day that the counters belong to.
    public static DateTime Day => SavedMoment.Read(DAILY_REWARDS_LAST_DAY_KEY) ?? Clock.Now.Date;

    /// A boost of all experience and one of the daily tasks do not add up.
    public static float PointsMultiplier => Math.Max(Korvane.XPMultiplier, Korvane.DRMultiplier);

    public static List<DailyReward> LoadRewardsList() =>
        Resources.Load<DailyRewardsList>("Data/DailyRewards/DailyRewardsList")?.Rewards ?? [];

    /// The day turns first, so that what is done after midnight counts for the new one.
    public static void AddDailyValue(string variable, int valuetoadd)
    {
        TurnDay();
        SavedData.SaveInt(variable, GetDailyValue(variable) + valuetoadd);
    }

    public static int GetDailyValue(string variable) => SavedData.LoadInt(variable, 0);

    public static bool CheckCompletion(DailyReward task)
    {
        int count = GetDailyValue(task.VariableToCheckName);
        return task.Comparison switch
        {
            DailyReward.ComparisonTypeEnum.LT => count < task.Quantity,
            DailyReward.ComparisonTypeEnum.LE => count <= task.Quantity,
            DailyReward.ComparisonTypeEnum.EQ => count == task.Quantity,
            DailyReward.ComparisonTypeEnum.GT => count > task.Quantity,
            _ => count >= task.Quantity,
        };
    }

    public static bool IsCompleted(DailyReward task) => SavedData.LoadBool(CompletedKey(task));

    public static bool IsRewardClaimed(DailyReward task) => SavedData.LoadBool(ClaimedKey(task));

    public static bool CanClaim(DailyReward task) => !CheckDayPassed() && IsCompleted(task) && !IsRewardClaimed(task);

    /// Marks the tasks that have been completed by now, and tells whether a prize waits.
    public static bool CheckPendingRewards()
    {
        TurnDay();
        foreach (DailyReward task in LoadRewardsList().Where(task => !IsCompleted(task) && CheckCompletion(task)))
            SavedData.SaveBool(CompletedKey(task), true);
        return LoadRewardsList().Exists(CanClaim);
    }

    public static void Claim(DailyReward task)
    {
        SavedData.SaveBool(ClaimedKey(task), true);
        AddDailyValue(DAILY_REWARDS_DAILYTASKS_COMPLETED_VARIABLE, 1);
        Metricas.AddDailyRewardMetric(task);

        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        if (Boosted(task.MoneyPrize, Korvane.DRMultiplier) is > 0 and var money)
        {
            bar.AddMoney(money);
            Metricas.AddMoney(Origin, money);
        }
        if (Boosted(task.GoldPrize, Korvane.DRMultiplier) is > 0 and var gold)
        {
            bar.AddGold(gold);
            Metricas.AddGold(Origin, gold);
        }
        if (Boosted(task.ExperiencePrize, PointsMultiplier) is > 0 and var experience) bar.AddExperience(experience);
    }

    /// A clock that was set back turns no day.
    public static bool CheckDayPassed() => Clock.Now.Date > Day;

    public static bool IsDay(DateTime day) => day == Day && !CheckDayPassed();

    /// The local date is stored as it stands, so that travelling does not shift the day.
    public static void SaveDay() =>
        SavedMoment.Write(DAILY_REWARDS_LAST_DAY_KEY, DateTime.SpecifyKind(Clock.Now.Date, DateTimeKind.Utc));

    public static TimeSpan TimeLeft() => Day.AddDays(1) - Clock.Now;

    public static string TimeLeftToString(char separator = ' ') =>
        LoadLanguage.Format("{0}H{1}{2}MIN", (int)TimeLeft().TotalHours, separator, TimeLeft().Minutes);

    static void TurnDay()
    {
        if (!SavedData.HasData(DAILY_REWARDS_LAST_DAY_KEY)) SaveDay();
        if (!CheckDayPassed()) return;

        foreach (DailyReward task in LoadRewardsList())
        {
            SavedData.SaveInt(task.VariableToCheckName, 0);
            SavedData.SaveBool(CompletedKey(task), false);
            SavedData.SaveBool(ClaimedKey(task), false);
        }
        SaveDay();
    }

    static int Boosted(int prize, float multiplier) => (int)(prize * multiplier);

    static string CompletedKey(DailyReward task) => $"DR_{task.RewardID}_completed";

    static string ClaimedKey(DailyReward task) => $"DR_{task.RewardID}_claimed";
}
