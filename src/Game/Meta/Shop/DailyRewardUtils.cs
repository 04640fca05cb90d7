/*
 * Keeps the daily counters as saved integers, each under its variable's name, and the current date
 * under a key of its own. AddDailyValue reads a counter through GetDailyValue and writes the sum
 * back. Counting and the day are independent here: AddDailyValue neither reads nor writes the
 * stored date.
 */
namespace Halvex.Game;

/// The counters that the daily tasks are measured by, and the day that they belong to.
public static class DailyRewardUtils
{
    public const string DAILY_REWARDS_LAST_DAY_KEY = "dailyrewards_lastday";
    /// <summary>
    /// The strings from here on are keys of the saved data, so changing one would leave the stored
    /// count behind and start from 0.
    /// </summary>
    public const string DAILY_REWARDS_DAILYTASKS_COMPLETED_VARIABLE = "DAILY_REWARDS_COMPLETED";
    public const string DAILY_REWARDS_ENERGY_VARIABLE = "DAILY_REWARDS_ENERGY";
    public const string DAILY_REWARDS_MISSIONS_VARIABLE = "DAILY_REWARDS_MISSIONS";
    public const string DAILY_REWARDS_TOURNAMENT_VARIABLE = "DAILY_REWARDS_TOURNAMENT";
    public const string DAILY_REWARDS_HEADSHOTS_VARIABLE = "DAILY_REWARDS_HEADSHOTS";
    public const string DAILY_REWARDS_KILLS_VARIABLE = "DAILY_REWARDS_KILLS";
    public const string DAILY_REWARDS_CRATES_VARIABLE = "DAILY_REWARDS_CRATES";
    /// <summary>
    /// The key ends without the S that the constant's name has; whoever spells it out must use the
    /// key.
    /// </summary>
    public const string DAILY_REWARDS_UPGRADES_VARIABLE = "DAILY_REWARDS_UPGRADE";
    public const string DAILY_REWARDS_PERKS_VARIABLE = "DAILY_REWARDS_PERKS";
    public const string DAILY_REWARDS_ASSAULT_VARIABLE = "DAILY_REWARDS_ASSAULT";
    public const string DAILY_REWARDS_SNIPER_VARIABLE = "DAILY_REWARDS_SNIPER";
    public const string DAILY_REWARDS_DEMOLITION_VARIABLE = "DAILY_REWARDS_DEMOLITION";
    public const string DAILY_REWARDS_VIDEOADS = "DAILY_REWARDS_VIDEOADS";

    /// <summary>
    /// A counter that was not yet saved counts as 0, so adding 2 stores 2; with 3 stored, it
    /// becomes 5.
    /// </summary>
    public static void AddDailyValue(string variable, int valuetoadd) =>
        SavedData.SaveInt(variable, GetDailyValue(variable) + valuetoadd);

    public static int GetDailyValue(string variable) => SavedData.LoadInt(variable, 0);

    /// The local date is stored as it stands, so that travelling does not shift the day.
    public static void SaveDay() =>
        SavedData.SaveLong(DAILY_REWARDS_LAST_DAY_KEY, DateTime.SpecifyKind(Clock.Now.Date, DateTimeKind.Utc).ToFileTimeUtc());
}
