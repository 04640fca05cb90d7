/*
 * Answers yes-or-no questions about the player by combining the stored build number, stored flags,
 * the test group and the country. The gates are properties worked out anew at each read, so a
 * change in `SavedData` shows at once, and prices and rules elsewhere in `Korvane` follow it. Some
 * gates build on others, so tightening one also narrows those that call it.
 * `ShowCrossPromobyCountry` differs from the gates: it draws a random number and flips shared
 * state, so calling it twice can give two answers.
 */
namespace Halvex.Game;

// Which variant of the game this player has: by the build first installed, experiment flags, group and country.
public static partial class Korvane
{
    /// <summary>
    /// With no stored build the running version counts, which puts such a player on the newest side
    /// of the comparisons below.
    /// </summary>
    static int Build => SavedData.LoadInt("idbuild", CONTROL_VERSION);

    public static string Country => SavedData.LoadString("countrycode", "XX");

    /// <summary>
    /// A flag that was never stored counts as off.
    /// </summary>
    static bool Flag(string key) => SavedData.LoadBool(key, false);

    public static bool isUserWithNewRank => Build > 54;
    public static bool isUserWithChapterRewards => Build > 69;
    public static bool isUserWithOldPerkSystem => Build < 84;
    public static bool isUser_build90orgreater => Build > 89;
    public static bool isUserWithFreeVideosToReduceTimeCrates => Build > 124;
    public static bool isUserWithBuild131_NC5 => Build > 130;
    public static bool isUserWithRivalRank_build147ornewer => Build == 147;
    public static bool isUserWithbuild156_Subscriptions => Build > 155;
    public static bool isUserAvailableToABTestOnFirebase => Build > 188;

    public static bool isUserWithABTest_BigBalance01 => Build > 203 && Flag("abtest_bigbalance01");
    /// <summary>
    /// The three balance tests form a chain: the second needs the first, and the third needs both.
    /// A player on build 210 with only the third flag set gets none of them.
    /// </summary>
    public static bool isUserWithABTest_BigBalance02 =>
        Build > 205 && isUserWithABTest_BigBalance01 && Flag("abtest_bigbalance02");
    public static bool isUserWithABTest_BigBalance03 =>
        Build > 208 && isUserWithABTest_BigBalance02 && Flag("abtest_bigbalance03");
    public static bool isUserNewMatchMaking => Build > 210 && Flag("newOnlineMatch");
    /// <summary>
    /// The flag alone is not enough: the stored country must also be in the list. The default "XX"
    /// counts only if the list holds it.
    /// </summary>
    public static bool LowTierCountry => Build > 221 && Flag("LowTierCountry") && low_tier_countries.Contains(Country);
    public static bool isUserWithABTest_build226 => Build > 225 && Flag("abtest_226");
    public static bool isUserWithABTest_Gambling => Build > 233 && Flag("abtest_Gambling01");
    public static bool isUserWithABTest_MissionsC => Build > 233 && Flag("abtest_MissionsC");
    public static bool isUserWithABTest_CombatLevelLow => Build > 242 && Flag("abtest_CombatLevelLow");
    public static bool isUserWithABTest_TenCards => Build > 249 && Flag("abtest_tencards");
    public static bool isUserWithABTest_InterstitialOnEndMission => Build > 265 && Flag("abtest_interstitial");
    public static bool FireBase_AvailableCountriesSendEvents => Build > 265 && firebase_include_countries.Contains(Country);
    public static bool isUserWithABTest_UnlockedByStars => Build > 269 && Flag("abtest_unlockbystars");
    public static bool isUserWithABTest_CratesDataC => Build > 275 && Flag("abtest_cratesDataC");
    public static bool isUserBattlePassAllowed => Build > 275 && Flag("allowBattlePass");
    /// <summary>
    /// Being allowed is the base for both this and the next gate; each then waits for its own
    /// stored mission objective to rise above 0.
    /// </summary>
    public static bool isUserBattlePassEnabled => isUserBattlePassAllowed && SavedData.LoadInt("mission_4_obj_0", 0) > 0;
    public static bool isUserBattlePassVisible => isUserBattlePassAllowed && SavedData.LoadInt("mission_5_obj_0", 0) > 0;
    public static bool isUserWithABTest_EventsB => Build > 277 && Flag("allow_events_B");

    public static bool isUserhasReceivedRewardforChangingSkirmish
    {
        // From build 152 on this reads false, whatever the setter has stored.
        get => Build < 152 && Flag("rwolsk");
        set => SavedData.SaveBool("rwolsk", value);
    }

    /// <summary>
    /// Only the stored value 2 puts a player in this group. No stored value reads as 0 and so stays
    /// outside.
    /// </summary>
    public static bool isUserWithABTest_GroupB => SavedData.LoadInt("abtest", 0) == 2;
    public static bool isUserWithABTest_build89 => isUserWithABTest_GroupB && Build == 89;
    /// <summary>
    /// The `or` belongs to the pattern after `is`, so the group and build conditions apply to both
    /// countries. The same holds for the other country lists below.
    /// </summary>
    public static bool isUserWithABTest_FeaturedHero => isUserWithABTest_GroupB && Build > 113 && Country is "US" or "ES";
    public static bool isUserWithABTest_DoubleSpeedCrates => IsGroupBInTestCountry && Build > 115;
    public static bool isUserWithABTest_TripeSpeedCrates => IsGroupBInTestCountry && Build == 120;
    public static bool isUserWithABTest_FreeVideosToReduceTimeCrates => IsGroupBInTestCountry && Build > 123;
    public static bool isUserWithABTest_build125 => IsGroupBInTestCountry && Build == 125;
    public static bool isUserWithABTest_CombatLevel => IsGroupBInTestCountry && Build == 127;
    public static bool isUserWithABTest_CombatLevel_MoreCountries =>
        isUserWithABTest_GroupB && Build == 130 && Country is "DE" or "FR" or "AU" or "ES";
    public static bool isUserWithABTest_OneUpgradeAtTime => isUserWithABTest_GroupB && Build == 160 && Country is "US" or "ES";
    /// <summary>
    /// Both bounds are exclusive: builds 187 to 191.
    /// </summary>
    public static bool isUserWithABTest_NewSkirmishRivalRank => isUserWithABTest_GroupB && Build is > 186 and < 192;
    public static bool isUserWithABTest_prizescrates => Build > 111 && Country == "US";
    public static bool isUserWithLevelCombatInflated => Build == 128 && Country == "US";

    static bool IsGroupBInTestCountry => isUserWithABTest_GroupB && Country is "US" or "ES" or "GB";

    /// <summary>
    /// True as soon as any group is stored, not just group 2.
    /// </summary>
    public static bool isUserAssignedABTest => SavedData.HasData("abtest");
    public static bool abtest_newrateus => Flag("abtest_newrateus");

    public static bool isCountryAllowedforDeltaDNA() => included_countries.Contains(Country);

    public static bool isUserFreeVideoGold() => false;

    public static bool can_show_rateus
    {
        get
        {
            // Without the flag, one success in mission 11 is enough. With it, one success in
            // mission 9 is needed and five happy situations, which are counted in memory and start
            // at 0 in each run.
            if (!abtest_newrateus) return SavedData.LoadInt("mission_11_nplayed_OK", 0) > 0;
            Log.Info("[can_show_rateus] rateus_happysituations: " + rateus_happysituations);
            return SavedData.LoadInt("mission_9_nplayed_OK", 0) >= 1 && rateus_happysituations >= 5;
        }
    }

    /// Whether a promotion takes the place of a rewarded video: at every other chance, and six times in all.
    public static bool ShowCrossPromobyCountry()
    {
        const int MostShowings = 6;
        const int PercentWithoutChance = 75;

        // About one draw in four is lucky.
        bool isLucky = Random.Range(0, 100) >= PercentWithoutChance;
        int purchases = IAPManager.PurchasesCounter();
        // Two or more purchases make a player eligible without luck or a listed country, except in
        // "ES", where buyers go the same way as the rest.
        bool isBuyer = purchases > 1 && Country != "ES";
        // The count of showings is only read here; this method does not raise it.
        bool isEligible = SavedData.LoadInt("sxpc", 0) < MostShowings
            && (isBuyer || (isLucky && crosspromo_countries.Contains(Country)));
        // Only eligible calls flip the switch. Starting from false, the first eligible call
        // returns true, the second false and the third true; ineligible calls in between return
        // false and leave the turn as it was.
        if (isEligible) alter_show = !alter_show;
        Log.Info($"[ShowCrossPromo] p:{purchases}   alter_show{alter_show}");
        return isEligible && alter_show;
    }
}
