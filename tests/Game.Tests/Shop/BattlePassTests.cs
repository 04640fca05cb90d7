/*
 * Checks the battle pass screen: counting points, claiming rewards, buying the pass or a tier, and
 * the change of seasons as the clock moves. OpenWith stores new points and enters through the
 * hub's door, and opening the screen is what adds them to the total. Seasons last 21 days here, so
 * the tests move the clock with Pass, close the screen with Escape and open it again to have the
 * season worked out anew.
 */
namespace Halvex.Tests;

public class BattlePassTests : ShopTest
{
    public BattlePassTests()
    {
        Reach("mission_5", "season");
        Enter(MenuRoutes.Hub);
    }

    static CanvasUIBattlePass Track => Scene.Find<CanvasUIBattlePass>();

    static void OpenWith(int newPoints)
    {
        SavedData.SaveInt(CanvasUIBattlePass.NewPointsKey, newPoints);
        Click("Doors/BattlePass");
    }

    [Fact]
    public void Points_count_even_when_the_screen_is_closed_before_they_are_shown()
    {
        OpenWith(90);
        Tap(Key.Escape);
        Assert.Null(Track);
        Restart();

        Click("Doors/BattlePass");

        // The second opening brings no new points, so 90 also shows that the first 90 were not
        // added twice.
        Assert.Equal((90, "90/120", "3"), (CanvasUIBattlePass.Points, Track.pointsText.Text, Track.nextTier.Text));
        Assert.Null(ButtonAt("Doors/Shop"));
    }

    [Fact]
    public void A_reward_is_claimed_once_and_a_premium_one_only_with_the_pass()
    {
        Korvane.addgold(500);
        // 40 points reach tier 1 but not tier 2. Neither button exists at first: one reward lacks
        // the pass, the other the points.
        OpenWith(40);
        Seconds(3.2f);
        Assert.Equal((null, null), (ButtonAt("Tier1/Premium/Content/Claim"), ButtonAt("Tier2/Free/Content/Claim")));

        Click("GoPremium");
        Tap(Key.Enter);
        Click("Tier1/Premium/Content/Claim");
        TakeReward();
        // Calls the handler directly, since the button may be gone after the claim; the coins must
        // stay at 1000 and no reward may open.
        Scene.FindObject("Tier1/Premium").Get<CanvasUIBattlePassItemDrawer>().Press_Claim();

        Assert.Equal((0, 1000, false), (Korvane.gold(), Korvane.monedas(), CanvasUIRecompensa.IsOpen));
    }

    /// <summary>
    /// From 0 points the skip leads to 40 and costs all 20 gold; at 5000 no tier is left, so points
    /// and gold stay.
    /// </summary>
    [Theory]
    [InlineData(0, 40, 0)]
    [InlineData(5000, 5000, 20)]
    public void A_skip_buys_the_next_tier_and_costs_nothing_when_there_is_none(int points, int after, int goldLeft)
    {
        Korvane.addgold(20);
        OpenWith(points);

        Track.Press_SkipTier();

        Assert.Equal((after, goldLeft), (CanvasUIBattlePass.Points, Korvane.gold()));
    }

    [Fact]
    public void A_season_that_is_over_takes_no_more_gold()
    {
        Korvane.addgold(500);
        OpenWith(40);
        Pass(24 * 21);
        // The season ran out while the screen was open: this press moves on to the new season and
        // takes no gold. The next press buys that season's pass for 500.
        Track.PurchasePremiumPass();
        Assert.Equal(("SEASON_DUNES", 500), (Track.Season.Title, Korvane.gold()));

        Track.PurchasePremiumPass();
        Tap(Key.Escape);
        Click("Doors/BattlePass");
        Assert.Equal((true, 0), (CanvasUIBattlePass.IsPremium, Korvane.gold()));
    }

    /// <summary>
    /// Just before day 21 the points add up to 130; from day 21 the new season has the fresh 30
    /// alone. Day 63 shows the first title again, yet its old 100 are not revived. Before the first
    /// season there is no title, and the 100 stay uncounted upon.
    /// </summary>
    [Theory]
    [InlineData(20.9, "SEASON_FERNS", 130)]
    [InlineData(21, "SEASON_DUNES", 30)]
    [InlineData(63, "SEASON_FERNS", 30)]
    [InlineData(-1, null, 100)]
    public void A_new_season_starts_from_the_points_not_yet_counted(double days, string? season, int points)
    {
        OpenWith(100);
        Tap(Key.Escape);

        Pass(days * 24);
        OpenWith(30);

        Assert.Equal((season, points), (Track.Season?.Title, CanvasUIBattlePass.Points));
    }

    [Theory]
    [InlineData(21, 2, "SEASON_DUNES")]
    [InlineData(63, 63, "SEASON_FERNS")]
    public void A_clock_set_back_and_then_right_takes_nothing_away(int day, int daysBack, string season)
    {
        Pass(day * 24);
        OpenWith(100);
        // With the clock back at day 19 the season stays and 30 points are added (130); when the
        // clock is right again, another 30 (160).
        foreach (var (days, points) in ((int, int)[])[(-daysBack, 130), (daysBack, 160)])
        {
            Tap(Key.Escape);
            Pass(days * 24);
            OpenWith(30);
            Assert.Equal((season, points), (Track.Season?.Title, CanvasUIBattlePass.Points));
        }
    }

    [Fact]
    public void A_clock_that_was_far_ahead_holds_no_season_back()
    {
        // The steps add up to days 0, 63, 0 and 42. Day 42 belongs to index 2, although index 3
        // was already reached on day 63.
        foreach (int days in (int[])[0, 63, -63, 42])
        {
            Pass(days * 24);
            OpenWith(30);
            Tap(Key.Escape);
        }
        Assert.Equal((2, 30), (SavedData.LoadInt("bp_indice"), CanvasUIBattlePass.Points));
    }

    [Fact]
    public void A_season_that_an_earlier_version_began_goes_on()
    {
        OpenWith(100);
        Tap(Key.Escape);
        Pass(21 * 24);
        // Overwrites what is stored about the season; the 100 points must still carry over to 130.
        foreach (string key in (string[])["bp_indice", "bp_cycle"]) SavedData.SaveInt(key, 1);

        OpenWith(30);

        Assert.Equal(("SEASON_DUNES", 130), (Track.Season?.Title, CanvasUIBattlePass.Points));
    }

    [Fact]
    public void Closing_runs_the_callback_and_then_the_last_action_asked_for()
    {
        string? sceneAtCallback = null;
        CanvasUIBattlePass.Create()
            .ChangeActionOnClose(CanvasUIBattlePass.ActionesOnClose.NONE, () => sceneAtCallback = Scene.Name);
        // This replaces the closing action but passes no callback, and the one given before must
        // survive: it sees the hub, and the map comes after it.
        Track.ChangeActionOnClose(CanvasUIBattlePass.ActionesOnClose.MENU_BATTLE);
        Seconds(0.4f);

        Tap(Key.Enter);

        Assert.Equal((MenuRoutes.Hub, MenuRoutes.Map), (sceneAtCallback, Scene.Name));
    }
}
