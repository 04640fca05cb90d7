/*
 * Two experiments run through this class, each with its own saved group. The numbered ApplyABTest
 * entries read the "abtest" group afresh on each call and hand it to an apply method, which does
 * nothing unless the group is 2. The other experiment keeps its group under "abcdtest" and has
 * four outcomes, made from two independent switches. Results land either in saved data or in
 * static members of `Korvane` and `DataChaptersUtils`.
 */
namespace Halvex.Game;

/// Turns the saved experiment groups into tuning values. Of "abtest", only group 2 differs from the plain game.
public static class ABTestingUtils
{
    const int TestGroup = 2;
    const string SecondTestKey = "abcdtest";

    static int Group => SavedData.LoadInt("abtest");

    public static void ApplyABTest_110_prizescrates() => apply_abtestforCratePrizes(Group);
    public static void ApplyABTest_111_CombatLevel() => apply_abtestforaditionalLevelCombat(Group);
    public static void ApplyABTest_114_FaturedHero() => apply_abtestforCratePrizes(Group);
    public static void ApplyABTest_116_DoubleCratesSpeed() => apply_abtestforDoubleSpeedCrates(Group);
    public static void ApplyABTest_120_TripeCratesSpeed() => apply_abtestforDoubleSpeedCrates(Group);
    public static void ApplyABTest_124() => apply_abtestforLowCostGold(Group);
    public static void ApplyABTest_127_CombatLevel() => apply_abtestforaditionalLevelCombat(Group);
    public static void ApplyABTest_130_CombatLevel() => apply_abtestforaditionalLevelCombat(Group);

    public static void apply_abtestforaditionalLevelCombat(int value)
    {
        if (value != TestGroup) return;
        Korvane.aditionalCombatLevelRequired = 10;
        Korvane.aditionalCombatLevelRequiredPartTwo = 5;
    }

    public static void apply_abtestforCratePrizes(int value)
    {
        if (value == TestGroup) SavedData.SaveInt("cceg", 200);
    }

    /// <summary>
    /// Values that are already saved win, so applying the test again, or after
    /// `fixABTest_doubleSpeed_build116` has stored 3 under "ctsm", leaves them alone.
    /// </summary>
    public static void apply_abtestforDoubleSpeedCrates(int value)
    {
        if (value != TestGroup) return;
        SaveUnlessSet("mct", 3);
        SaveUnlessSet("ctsm", 1);
    }

    /// <summary>
    /// Overwrites whatever is stored, for players of all groups, because it checks neither the
    /// group nor the key.
    /// </summary>
    public static void fixABTest_doubleSpeed_build116() => SavedData.SaveInt("ctsm", 3);

    public static void apply_abtestforLowCostGold(int value)
    {
        if (value != TestGroup) return;
        SaveUnlessSet("docbg", 1);
        SaveUnlessSet("drebg", 15);
    }

    /// New players who have the usual five tickets get three.
    public static void apply_abtestfortickets(int value)
    {
        // The limit is inclusive: 501 points still count as new, 502 do not.
        const int MostPointsOfANewPlayer = 501;
        if (value != TestGroup || SavedData.LoadInt("rankpoints") > MostPointsOfANewPlayer) return;
        LowerToThree("tickets", Korvane.DEFAULT_TICKETS);
        LowerToThree("eventtickets", Korvane.DEFAULT_EVENTTICKETS);
    }

    /// <summary>
    /// The group is saved first because the overload without arguments reads it back from saved
    /// data.
    /// </summary>
    public static void ApplyABCDTestResult(int valueto)
    {
        SavedData.SaveInt(SecondTestKey, valueto);
        ApplyABCDTestResult();
    }

    /// <summary>
    /// The two switches combine: group 1 gets only the videos, 2 only the gold unlocking, 3 both,
    /// and other numbers neither.
    /// </summary>
    public static void ApplyABCDTestResult()
    {
        int group = SavedData.LoadInt(SecondTestKey);
        apply_abcd_for_chapters(group);
        apply_abcd_for_videos(group);
    }

    public static void apply_abcd_for_chapters(int value)
    {
        DataChaptersUtils.Default = value is 2 or 3 ? DataChaptersUtils.UnlockType.GOLD : DataChaptersUtils.UnlockType.NONE;
        if (DataChaptersUtils.HasUnlockingType()) DataChaptersUtils.SaveDefault();
    }

    /// <summary>
    /// Only ever switches the videos on; a change to another group does not switch them off again.
    /// </summary>
    public static void apply_abcd_for_videos(int value)
    {
        if (value is 1 or 3) Korvane.ShowVideos = true;
    }

    static void LowerToThree(string resource, int defaultMaximum)
    {
        // A maximum that has been changed before is left alone. That also makes a repeated call
        // harmless: after the first one the stored maximum is 3, no longer five.
        if (SavedData.LoadInt("player_MAX" + resource, defaultMaximum) != Korvane.DEFAULT_TICKETS) return;
        foreach (string prefix in (string[])["player_", "player_MAX", "player_CurrentMAX"])
            SavedData.SaveInt(prefix + resource, 3);
    }

    static void SaveUnlessSet(string key, int value)
    {
        if (!SavedData.HasData(key)) SavedData.SaveInt(key, value);
    }
}
