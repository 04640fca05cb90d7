/*
 * Works out prices, waiting times and level requirements from the player's gates, stored overrides
 * and subscription at each read. The chained conditions run from top to bottom, so their order
 * matters for a player who is in several tests at once. A stored override mostly stands last in a
 * chain and then counts only when no gate above it applies. The epic and rare crate prices go
 * through `WithSubscriptionDiscount` after the choice, while the classic price has the
 * subscription as one of its own cases.
 */
namespace Halvex.Game;

// Prices and intervals that depend on the gates. In each of them the first condition that holds decides.
public static partial class Korvane
{
    const int UsualEnergySeconds = 1200;
    const int FirstRaisedCombatLevel = 511;
    const int FirstTwiceRaisedCombatLevel = 530;

    public static int seconds_newenergy
    {
        get
        {
            // A player in both tests waits 360 seconds, because the balance test is asked first.
            int seconds = isUserWithABTest_BigBalance01 ? 360
                : isUserWithABTest_CratesDataC ? 1800
                : SavedData.LoadInt("ert", UsualEnergySeconds);
            if (!IsPremiumSubscriptionActive) return seconds;
            // A subscriber gets the fixed short time if the wait is 1200 seconds or more. A
            // shorter wait is quartered and rounded up instead: 360 becomes 90.
            return seconds >= UsualEnergySeconds ? subscription_fasterenergy : (int)Math.Ceiling(seconds / 4.0);
        }
    }

    /// <summary>
    /// Either test outranks the subscription: a subscriber in the crates test pays 45, not 15.
    /// </summary>
    public static int coste_5_cofre_classic_money =>
        isUserWithABTest_CratesDataC ? 45
        : isUserWithABTest_Gambling ? 35
        : IsPremiumSubscriptionActive ? 15
        : 20;

    public static int coste_5_cofre_epic_gold => WithSubscriptionDiscount(
        isUserWithABTest_CratesDataC ? 150
        : isUserWithABTest_Gambling ? 100
        : isUserWithABTest_BigBalance01 ? 75
        : SavedData.LoadInt("cceg", 100));

    public static int coste_5_cofre_rare_gold => WithSubscriptionDiscount(
        isUserWithABTest_CratesDataC ? 80
        : isUserWithABTest_Gambling ? 70
        : isUserWithABTest_BigBalance01 ? 35
        : SavedData.LoadInt("ccrg", 50));

    // In decimals, so that a price that comes out whole is not rounded up by a binary fraction.
    static int WithSubscriptionDiscount(int price) =>
        IsPremiumSubscriptionActive ? (int)Math.Ceiling(price * (1 - (decimal)subscription_cratesoff)) : price;

    public static int num_gold_RankUp => 5;

    /// <summary>
    /// The higher amount needs the build 226 test and neither the battle pass permission nor the
    /// missions test.
    /// </summary>
    public static int num_energy_RankUp =>
        isUserWithABTest_build226 && !isUserBattlePassAllowed && !isUserWithABTest_MissionsC ? 15 : 5;

    public static int DEFAULT_OPEN_CARD_BYGOLD => SavedData.LoadInt("docbg", 1);

    /// <summary>
    /// Here the stored value beats the gate, which only picks the default.
    /// </summary>
    public static int DEFAULT_REFILL_ENERGY_BYGOLD => SavedData.LoadInt("drebg", isUserWithABTest_BigBalance01 ? 10 : 30);

    public static int NUM_CARDS_TOUPGRADE_ATTIME => SavedData.LoadInt("nctuat", 11);

    public static int CrownsPerChest =>
        isUserWithABTest_MissionsC ? 3
        : isUserNewMatchMaking ? 5
        : isUserWithABTest_BigBalance01 ? 9
        : 10;

    public static int bp_points_add => isUserWithABTest_CratesDataC ? 50 : 20;

    public static int intervalo_normal => Interval(lowLevels: 1, bigBalance: 1, usual: 0);
    public static int intervalo_medium => Interval(lowLevels: 10, bigBalance: 5, usual: 0);
    public static int intervalo_hard => Interval(lowLevels: 20, bigBalance: 10, usual: 5);
    public static int intervalo_veryhard => Interval(lowLevels: 30, bigBalance: 15, usual: 5);
    public static int intervalo_extreme => Interval(lowLevels: 40, bigBalance: 25, usual: 10);
    public static int intervalo_nightmare => Interval(lowLevels: 50, bigBalance: 30, usual: 20);

    /// <summary>
    /// The combat level test outranks the balance test, so a player in both gets the first number.
    /// </summary>
    static int Interval(int lowLevels, int bigBalance, int usual) =>
        isUserWithABTest_CombatLevelLow ? lowLevels
        : isUserWithABTest_BigBalance01 ? bigBalance
        : usual;

    public static int aditionalCombatLevelRequired
    {
        // A negative stored value reads as 0, so the extra can never lower a requirement.
        get => Math.Max(0, SavedData.LoadInt("aclr", 0));
        set => SaveAtLeast("aclr", value, 0);
    }

    public static int aditionalCombatLevelRequiredPartTwo
    {
        get => Math.Max(0, SavedData.LoadInt("aclrpt", 0));
        set => SaveAtLeast("aclrpt", value, 0);
    }

    /// <summary>
    /// The raises add up by band. With extras of 10 and 5, a recommended 510 stays 510, 520 becomes
    /// 530, and 530 becomes 545.
    /// </summary>
    public static int finalCombatLevelRequired(int recommended) => recommended switch
    {
        < FirstRaisedCombatLevel => recommended,
        < FirstTwiceRaisedCombatLevel => recommended + aditionalCombatLevelRequired,
        _ => recommended + aditionalCombatLevelRequired + aditionalCombatLevelRequiredPartTwo,
    };
}
