/*
 * Derives completion from the saved counter at each call, while unlocking is a separate saved flag
 * that `Unlock` sets without checking completion.
 */
using static Halvex.Game.AchievementData.ComparisonTypeEnum;

namespace Halvex.Game;

/// Tells which achievements are complete, and keeps which ones have been unlocked.
public static class AchievementUtils
{
    public static AchievementList LoadAchievements() => Resources.Load<AchievementList>("Data/achievements/achievements")!;

    public static bool CheckCompletion(AchievementData achievement)
    {
        // The saved value stands on the left: a counter of 10 with a quantity of 10 gives 0,
        // enough for `GE` but not for `GT`.
        int order = SavedData.LoadInt(achievement.VariableToCheck).CompareTo(achievement.Quantity);
        return achievement.Comparison switch
        {
            LT => order < 0,
            LE => order <= 0,
            EQ => order == 0,
            GT => order > 0,
            GE => order >= 0,
            _ => false,
        };
    }

    public static bool IsUnlocked(AchievementData achievement) => SavedData.LoadBool(KeyOf(achievement));

    public static void Unlock(AchievementData achievement) => SavedData.SaveBool(KeyOf(achievement), true);

    /// <summary>
    /// Clears only the flags; the counters stay, so a completed achievement still passes
    /// `CheckCompletion`.
    /// </summary>
    public static void ResetData(AchievementList list) =>
        list.Achs.ForEach(achievement => SavedData.SaveBool(KeyOf(achievement), false));

    static string KeyOf(AchievementData achievement) => $"ACH_{achievement.ID}_unlocked";
}
