/*
 * Tests the offline league, whose rivals are simulated and whose seasons run from noon to noon.
 * The season lives in stored preferences and is brought up to date by UpdateTop or by reading it,
 * so the tests move the clock, call one of these and compare scores, ranks and payments. A
 * finished season first becomes a pending result, which is collected in the table or paid out
 * later.
 */
namespace Halvex.Tests;

public class LeagueTests : MenuTest
{
    /// <summary>
    /// Read anew at each use, because Relaunch leaves a different instance behind.
    /// </summary>
    static RankingDontDestroyData League => RankingDontDestroyData.instance;

    /// <summary>
    /// The win comes first, since the league stays locked without it.
    /// </summary>
    static void OpenTable()
    {
        Win(1);
        Enter(MenuRoutes.Map);
        Click("mission_selva_1");
        Click("Card/Shortcuts/League");
    }

    /// <summary>
    /// Noon itself already belongs to the new season, which then has the full 86400 seconds; at
    /// 18:00 there are 18 hours left, or 64800.
    /// </summary>
    [Theory]
    [InlineData(11, 59, 59, 1)]
    [InlineData(12, 0, 0, 86400)]
    [InlineData(18, 0, 0, 64800)]
    public void A_season_ends_at_the_next_noon(int hour, int minute, int second, int length)
    {
        Clock.UtcNow = new DateTime(2030, 5, 1, hour, minute, second);

        Assert.Equal(length, League.EndTSSeason - RankingDontDestroyData.GetUnixTimeSec());
    }

    [Fact]
    public void Rivals_keep_their_names_and_go_on_scoring_while_the_game_is_closed()
    {
        LeagueEntry leader = League.Season.items[0];
        // A rival's score follows from his target and the time, rounded up: with a target of 10 it
        // is 3 after a quarter of the season and 5 at midnight, half-way.
        Assert.Equal(Maths.CeilToInt(leader.scoremax / 4f), leader.score);

        Relaunch();
        Clock.UtcNow = new DateTime(2030, 5, 2, 0, 0, 0);

        // Searched by name, because the entries were loaded afresh and may stand in another order.
        LeagueEntry later = League.Season.items.Single(entry => entry.displayName == leader.displayName);
        Assert.Equal(Maths.CeilToInt(leader.scoremax / 2f), later.score);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("""{"top":{"items":[null]}}""")]
    public void An_unreadable_season_gives_way_to_a_new_one(string stored)
    {
        // Stored before the season is first read here: broken text, a list in place of an object
        // and an empty entry must all lead to a full table of 100.
        Prefs.SetString("obtainmytop", stored);

        Assert.Equal(100, League.Season.items.Count);
    }

    [Fact]
    public void The_winner_collects_his_prize_once_when_the_season_is_over()
    {
        Prefs.SetInt("scoreplayer", 1000);
        // Puts the 1000 points into the season before it ends, so that the result counts them.
        League.UpdateTop();
        Clock.UtcNow += TimeSpan.FromDays(3);
        int bullets = Korvane.bulletsGamblit;
        OpenTable();

        Click("Collect");

        Assert.Equal((bullets + 150, 0), (Korvane.bulletsGamblit, RankingDontDestroyData.GetScorePlayer()));
        Assert.False(ExampleRankingOffline.IsRewardsPending());
        // Changing scenes must not leave a second copy of the lasting object.
        Assert.Single(Scene.FindAll<RankingDontDestroyData>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_ended_season_calls_only_a_player_whose_league_is_open(bool hasWon)
    {
        League.UpdateTop();
        Clock.UtcNow += TimeSpan.FromDays(1);
        if (hasWon) Win(1);
        Enter(MenuRoutes.Map);

        Click("mission_selva_1");

        Assert.Equal((!hasWon, hasWon),
            (CanvasUIInicio.instance.buttonLeague.icon_lock.IsOn, CanvasUIInicio.instance.notificationRanking.IsOn));
    }

    [Fact]
    public void An_empty_name_keeps_the_old_one()
    {
        League.playername = "Bo";
        OpenTable();
        Scene.Find<InputField>().Edit();

        // Two presses, one for each letter of the name, so that Enter confirms an empty field.
        Tap(Key.Backspace);
        Tap(Key.Backspace);
        Tap(Key.Enter);

        Assert.Equal(("Bo", MenuRoutes.Map), (League.playername, Scene.Name));
    }

    [Fact]
    public void A_closed_season_is_remembered_and_a_rank_without_a_prize_pays_nothing()
    {
        Prefs.SetString("rankscore_server", """{"current":{"league":"bronze","position":"7","score":"3"}}""");
        // With every rival at 50 and the player at 4 he comes last, at 100. The stored position 7
        // must give way to that.
        League.Season.items.ForEach(rival => rival.score = 50);
        Prefs.SetInt("scoreplayer", 4);
        Clock.UtcNow += TimeSpan.FromDays(1);
        int bullets = Korvane.bulletsGamblit;

        OpenTable();
        Click("Leave");

        LeagueScore.Standing last = RankingDontDestroyData.GetRankScore().previous;
        Assert.Equal((100, 4, bullets), (last.position, last.score, Korvane.bulletsGamblit));
        Assert.False(Prefs.Has("requestop") || Prefs.Has("rewardprice"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_season_pays_the_rank_that_was_last_shown_also_after_a_sudden_end_and_if_nobody_fetches_it(bool isKilled)
    {
        // Equal points put the player behind the rival: level with the fourth entry he is fifth.
        Prefs.SetInt("scoreplayer", League.Season.items[3].score);
        League.UpdateTop();
        Assert.Equal(5, League.Season.FindPlayer().rank);
        // Written out before the sudden end, as a relaunch has only what was saved.
        Prefs.Save();
        if (isKilled) Relaunch();
        int bullets = Korvane.bulletsGamblit;

        Clock.UtcNow = new DateTime(2030, 5, 2, 18, 0, 0);
        League.UpdateTop();
        // The season is over but unclaimed: the result waits with its rank and nothing has been
        // paid yet.
        Assert.Equal((5, bullets), (RankingDontDestroyData.LoadPendingResult().FindPlayer().rank, Korvane.bulletsGamblit));

        Clock.UtcNow += TimeSpan.FromDays(1);
        League.UpdateTop();
        // The second update must not pay the 60 again.
        League.UpdateTop();
        Assert.Equal(bullets + 60, Korvane.bulletsGamblit);
    }

    [Fact]
    public void A_period_that_ends_within_the_season_lifts_the_rivals_to_their_targets_once()
    {
        // The targets are copied first, because lifting a rival may give him a new one.
        var targets = League.Season.items.Where(entry => !entry.isMe).ToDictionary(rival => rival, rival => rival.scoremax);
        League.Season.nextTS = RankingDontDestroyData.GetUnixTimeSec();

        League.UpdateTop();
        League.UpdateTop();

        Assert.All(targets, pair => Assert.True(pair.Key.score >= pair.Value && pair.Key.promotions == 1));
        // The next period then ends with the season, which is why the second update lifts nobody.
        Assert.Equal(League.EndTSSeason, League.Season.nextTS);
    }

    /// <summary>
    /// One attack for each full hour: 3599 seconds give none and 7200 give two. Without metal even
    /// 25 hours bring none.
    /// </summary>
    [Theory]
    [InlineData(0, 90000, 0)]
    [InlineData(5, 3599, 0)]
    [InlineData(5, 7200, 2)]
    public void Only_a_base_with_metal_that_was_left_alone_is_attacked(int metal, int secondsAlone, int attacks)
    {
        Prefs.SetInt("metalbase", metal);
        RankingDontDestroyData.RestartAttacks();
        Clock.UtcNow += TimeSpan.FromSeconds(secondsAlone);

        Enter(MenuRoutes.Map);

        Assert.Equal((attacks > 0, attacks), (CanvasUIInicio.instance.notificationBase.IsOn, Prefs.GetInt("attackbase")));
    }

    /// <summary>
    /// 40 + 25 gives 65, while 40 - 50 would be below zero and stops at 0.
    /// </summary>
    [Theory]
    [InlineData(25, 65)]
    [InlineData(-50, 0)]
    public void Added_points_last_and_the_stored_season_remembers_the_score_before(int points, int score)
    {
        Prefs.SetInt("scoreplayer", 40);

        League.AddScore(points);

        var player = System.Text.Json.Nodes.JsonNode.Parse(Prefs.GetString("obtainmytop", ""))["player"];
        // The score before the change is kept beside the new one, so 40 is expected in both cases.
        Assert.Equal((40, score), ((int)player["last"]["score"], (int)player["items"][0]["score"]));
        Assert.Equal(score, RankingDontDestroyData.GetRankScore().current.score);
    }

    [Fact]
    public void The_long_end_time_is_fixed_when_it_is_first_asked_for()
    {
        long end = League.GetEndCindermark();
        // This many seconds are 30.4375 days, a twelfth of a year of 365.25 days.
        Assert.Equal(2_629_800, end - RankingDontDestroyData.GetUnixTimeSec());

        Clock.UtcNow += TimeSpan.FromDays(1);

        Assert.Equal(end, League.GetEndCindermark());
    }
}
