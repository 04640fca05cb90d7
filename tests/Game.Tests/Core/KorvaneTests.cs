/*
 * Checks the rules that Korvane keeps for balances, energy, ranks, prices, random rewards and the
 * frame rate. Nearly all of them depend on saved values such as the build number, flags or stock,
 * so a test saves those first and then reads the result. Random results are judged over thousands
 * of draws, by their mean or by the set of values that occur.
 */
namespace Halvex.Tests;

public class KorvaneTests : WorldTest
{
    [Fact]
    public void Balances_stop_at_the_limit_and_totals_only_grow()
    {
        Korvane.addcoins(int.MaxValue - 1);
        // This would overflow an int, so the balance stops at int.MaxValue. Spending 30 then
        // lowers the balance but not the total in monedas_acum.
        Korvane.addcoins(50);
        Korvane.quitacoins(30);
        Assert.Equal((int.MaxValue - 30, int.MaxValue), (Korvane.monedas(), SavedData.LoadInt("monedas_acum")));
    }

    [Fact]
    public void A_new_maximum_is_told_once_and_after_it_is_in_force()
    {
        List<int> seen = [];
        void Note() => seen.Add(Korvane.player_CurrentMAXenergy);
        Korvane.MaxEnergy_OnChange += Note;
        Korvane.player_MAXenergy = 5;
        // The handler reads the property while it is being told, so 20 in the list shows that the
        // new value already holds. The 5 before it was raised to 10.
        Korvane.player_MAXenergy = 20;
        // The event is static and would otherwise keep this handler beyond the test.
        Korvane.MaxEnergy_OnChange -= Note;
        Assert.Equal([10, 20], seen);
        Assert.Equal(20, Korvane.player_energy);
    }

    [Theory]
    [InlineData(1, -5, 0)]
    [InlineData(1, 99, 0.99f)]
    [InlineData(1, 2_000, 2)]
    [InlineData(1, 956_000, 50)]
    [InlineData(1, 3_071_000, 90)]
    [InlineData(1, 90_000_000, 94)]
    [InlineData(55, 2_050, 1.5f)]
    [InlineData(55, 58_250, 11)]
    public void Points_give_a_rank_by_the_builds_table(int build, int points, float rank)
    {
        // The build selects the table: 2,000 points are rank 2 in build 1, while 2,050 are only
        // 1.5 in build 55. The fraction is the way made to the next rank, and points below zero
        // give 0.
        SavedData.SaveInt("idbuild", build);
        Assert.Equal(rank, Korvane.CalculateRangoByPoints(points), 0.0001f);
    }

    [Theory]
    [InlineData(1, "abtest_cratesDataC", false, 1200, 100, 50, 20)]
    [InlineData(1, "", true, 300, 90, 45, 15)]
    [InlineData(204, "abtest_bigbalance01", true, 90, 68, 32, 15)]
    [InlineData(276, "abtest_cratesDataC", false, 1800, 150, 80, 45)]
    [InlineData(276, "abtest_cratesDataC abtest_bigbalance01", false, 360, 150, 80, 45)]
    public void Prices_follow_build_flags_and_subscription(
        int build, string flags, bool subscribes, int energy, int epic, int rare, int classic)
    {
        // The last two rows differ in one flag, which cuts the energy wait from 1800 to 360
        // seconds and leaves the crate prices alone.
        SavedData.SaveInt("idbuild", build);
        foreach (string flag in flags.Split(' ')) SavedData.SaveBool(flag, true);
        SavedData.SaveString("CURRENT_SUBSCRIPTION_KEY", subscribes ? "premium" : "");
        Assert.Equal((energy, classic), (Korvane.seconds_newenergy, Korvane.coste_5_cofre_classic_money));
        Assert.Equal((epic, rare), (Korvane.coste_5_cofre_epic_gold, Korvane.coste_5_cofre_rare_gold));
    }

    [Theory]
    [InlineData(30, 0, 4.7)]
    [InlineData(60, 0, 3.75)]
    [InlineData(20, 9, 9.7)]
    [InlineData(21, 9, 3.75)]
    public void A_kill_pays_more_bullets_while_the_stock_is_low(int stock, int extra, double mean)
    {
        Prefs.SetInt("bulletsGamblit", stock);
        Prefs.SetInt("extra_bullet", extra);
        // A single kill is random, so the mean of 4000 is compared within 0.08. With 9 extra, one
        // more bullet in stock, 21 instead of 20, drops it from 9.7 to 3.75.
        Assert.Equal(mean, Enumerable.Range(0, 4000).Average(_ => Korvane.bulletsByEnemy), 0.08);
    }

    [Theory]
    [InlineData(4, 2, false, 5, 13)]
    [InlineData(4, 0, false, 1, 3)]
    [InlineData(9910, 1, true, 1, 6)]
    [InlineData(991, 1, true, 1, 3)]
    public void Copies_from_a_crate_cover_their_range(int card, int crate, bool isFree, int least, int most)
    {
        var drawn = Enumerable.Range(0, 2000).Select(_ => Korvane.randomDistNumCards(crate, LoadCartas.FindCard(card), isFree));
        // Enough draws are made for each count to turn up, and no gap or outlier is allowed. The
        // second argument of Range is a length: 5 to 13 makes 13 - 5 + 1 = 9 values.
        Assert.Equal(Enumerable.Range(least, most - least + 1), drawn.Distinct().Order());
    }

    [Theory]
    [InlineData(30, 30)]
    [InlineData(120, 120)]
    [InlineData(45, 60)]
    public void The_chosen_frame_rate_holds(int chosen, int rate)
    {
        Prefs.SetInt("Levelfps", chosen);
        // The saved choice takes effect through this call; 45 is not accepted and becomes 60.
        Korvane.ApplyFPS();
        Assert.Equal(rate, Time.TargetFrameRate);
    }
}
