/*
 * Checks the services around the game: remote test groups, analytics events, purchases,
 * achievements, sign-in and ads. StartServices brings them up and gives them a second; events are
 * then read back from the analytics file, one JSON object per line. For sign-in and ads, the tests
 * set how the service answers (well, badly, late or never) and move time on with Skip, to see that
 * each wait ends and what it yields.
 */
using System.Text.Json.Nodes;

namespace Halvex.Tests;

public class ServiceTests : SaveTest
{
    /// <summary>
    /// A missing file counts as no events, so a test can also ask before anything was written.
    /// </summary>
    static List<JsonNode> Events(string name) => File.Exists(Analytics.FilePath)
        ? [.. File.ReadLines(Analytics.FilePath).Select(line => JsonNode.Parse(line)).Where(it => (string)it["event"] == name)]
        : [];

    static void StartServices()
    {
        Startup.StartServices();
        Seconds(1);
    }

    [Theory]
    [InlineData(null, "B", "B", 0, 0)]
    [InlineData("abtest = C", null, "C", 1, 0)]
    [InlineData("abtest = C", "B", "B", 0, 0)]
    [InlineData("other = 1", "B", "A", 1, 1)]
    public void The_first_group_stays_and_only_empty_answers_bring_the_default(
        string? server, string? stored, string group, int reports, int bonus)
    {
        // Without an answer the stored B stays, and it also wins over a C from the server. An
        // answer that lacks abtest replaces B with A, reports it and switches the bonus on.
        if (server != null) Write("remote-config.ini", server);
        if (stored != null) Prefs.SetString("abtest", stored);
        Prefs.SetInt("install_date_zs", Korvane.datetime_now());
        StartServices();
        Assert.Equal((group, reports, bonus), (Prefs.GetString("abtest"), Events("settestab").Count, Prefs.GetInt("show_bonus")));
    }

    [Fact]
    public void A_waves_end_is_a_landmark_with_the_state_of_the_fight()
    {
        Startup.Enter("intro", null);
        Seconds(1);
        (MissionTempData.PlayerHealth, MissionTempData.CoverHealth, MissionTempData.Attempts) = (310, 45, 2);
        FTUEMetrics.AddMissionWaveEnd(mission: 3, step: 40, wave: 2, grenadehit: 1);
        // Quotes are removed to keep the expected text legible. The -1 values belong to fields
        // that a wave's end does not supply.
        Assert.Contains(
            "{step:40,name:mission3Wave2End,skip_video:-1,stars:-1,attempts:2,health:310,cover:45,grenade_hit:1}",
            Events("FTUELandmark").Single().ToJsonString().Replace("\"", ""));
    }

    [Fact]
    public void Retention_days_are_reported_once_each_and_in_order()
    {
        // 200,000 seconds are about 2.3 days, so the reports for day 2 and day 3 are both due at
        // the first start.
        Prefs.SetInt("install_date_zs", Korvane.datetime_now() - 200_000);
        List<(int, int)> reported = [];
        for (int start = 0; start < 3; start++)
        {
            StartServices();
            // The counts add up over the starts, as the file outlives a relaunch: day 2 goes out
            // at the first, day 3 at the second, nothing at the third.
            reported.Add((Events("retentionday2").Count, Events("retentionday3").Count));
            // Without this save the relaunch could lose the note of what was already reported, and
            // day 2 would go out again.
            Prefs.Save();
            Relaunch();
        }
        Assert.Equal([(1, 0), (1, 1), (1, 1)], reported);
    }

    [Fact]
    public void Events_wait_for_the_service_and_some_for_a_listed_country()
    {
        // Sent before the services run, this event is dropped rather than queued: the file ends up
        // with mission 2 alone.
        FirebaseMetrics.mission_end(1, true);
        StartServices();
        FirebaseMetrics.mission_end(2, true);
        // No country is stored yet, so this event is left out; the one with value 2, sent after
        // the build number and country are set, is written.
        FirebaseMetrics.earn_virtual_currency("gold", 1, "test");
        SavedData.SaveInt("idbuild", 266);
        SavedData.SaveString("countrycode", "ES");
        FirebaseMetrics.earn_virtual_currency("gold", 2, "test");

        Assert.Equal(2, (int)Events("mission_end").Single()["mission"]);
        Assert.Equal("2", (string)Events("earn_virtual_currency").Single()["value"]);
    }

    [Fact]
    public void Reports_reach_the_file_and_a_failing_receiver_stays_out_of_the_game()
    {
        // The null entry takes part in each report below, and the reports must reach the file all
        // the same.
        Metricas.AddMetricsSystem(null);
        StartServices();
        Korvane.METRICAS_SAVELOCALTXT = true;
        Korvane.Navigate(Korvane.SCREENS.menu);
        var reward = new MyTransaction();
        Metricas.FillTransaction([(LoadCartas.FindCard(992), 3)], reward);
        Metricas.AddReward("mission", "first", reward);

        // Navigation goes to the local text file, which the flag above switches on, and not to the
        // analytics file.
        Assert.Empty(Events("NavigationEvent"));
        Assert.Equal("PREMIUM", (string)Events("Reward").Single()["details"]["t"]["currencies"][0]["type"]);
        Assert.Equal("CHANGE SCENE: background\n", TextOf("metricas.txt"));
    }

    /// <summary>
    /// The least a purchase report needs: an id and a type, from which the event's name is chosen.
    /// </summary>
    record Product(string GetId, ProductType Type) : IPurchaseableProduct
    {
        public ProductType GetProductType() => Type;

        public bool IsAvailable() => true;

        public void OnPurchase() { }
    }

    [Theory]
    [InlineData(ProductType.GOLD, "Gold")]
    [InlineData(ProductType.PACK, "Pack")]
    [InlineData(ProductType.SUBSCRIPTION, "Subscription")]
    [InlineData(ProductType.AU, "AU")]
    public void A_purchase_is_reported_by_its_kind(ProductType type, string kind)
    {
        StartServices();
        Metricas.AddPurchaseTransaction(new Receipt("thing", "7", Clock.UtcNow), new Product("thing", type));
        Assert.Equal("thing", (string)Events(kind + "PurchaseTransactionEvent").Single()["details"]["Id"]);
    }

    [Fact]
    public void The_test_group_gets_its_values_only_where_nothing_was_set_or_earned()
    {
        SavedData.SaveInt("mct", 9);
        // Group 1 leaves the maximum of 5 tickets as it is; group 2 below lowers it to 3.
        ABTestingUtils.apply_abtestfortickets(1);
        Assert.Equal(5, Korvane.player_MAXtickets);

        ABTestingUtils.apply_abtestforDoubleSpeedCrates(2);
        ABTestingUtils.apply_abtestfortickets(2);
        // The 9 set beforehand survives, while ctsm had no value and receives the group's 1.
        Assert.Equal((9, 1), (SavedData.LoadInt("mct"), SavedData.LoadInt("ctsm")));
        Assert.Equal((3, 3, 9999), (Korvane.player_tickets, Korvane.player_MAXtickets, Korvane.player_MAXeventtickets));
    }

    [Fact]
    public void An_achievement_is_complete_at_its_quantity_and_stays_unlocked_until_a_reset()
    {
        var all = AchievementUtils.LoadAchievements();
        var firstWin = all.Achs[0];
        Assert.False(AchievementUtils.CheckCompletion(firstWin));
        // Takes the number of wins from 0 to 1, the quantity this achievement asks for.
        Statistics.Missions_Win++;
        Assert.True(AchievementUtils.CheckCompletion(firstWin));

        AchievementUtils.Unlock(firstWin);
        Assert.True(SavedData.LoadBool("ACH_first_delivery_unlocked"));
        AchievementUtils.ResetData(all);
        Assert.False(AchievementUtils.IsUnlocked(firstWin));
    }

    [Fact]
    public void The_late_answer_of_one_sign_in_does_not_end_the_next()
    {
        var manager = AchievementsManager.instance;
        Account.Service.Answers = Answers.Late;
        manager.StartRoutine(manager.AuthCoroutine());
        // Long enough for the first sign-in to give up, but its answer is still on the way.
        Skip(30);
        Assert.False(manager.mAuthenticating);

        Account.Service.Answers = Answers.Never;
        manager.StartRoutine(manager.AuthCoroutine(15));
        // Ten seconds stay within the second attempt's limit of 15, and its own answer never
        // comes, so only the first one's late answer could end it early.
        Skip(10);
        Assert.True(manager.mAuthenticating);
    }

    [Theory]
    [InlineData(Answers.Well, 2, 1)]
    [InlineData(Answers.Badly, 0, 0)]
    [InlineData(Answers.Never, 0, 0)]
    public void A_video_always_ends_and_pays_only_when_shown(Answers answers, int result, int counted)
    {
        StartServices();
        var ads = ApplovinAdsHandler.instance;
        Ads.Service.Answers = answers;
        var video = new CoroutineWrapper<int>(ads.ShowAdCoroutine("Android_Rewarded", "test", "test"), ads);
        // The flag must be up as soon as the routine starts, before the service has answered at
        // all.
        Assert.True(ads.IsShowingVideo());
        // Even when no answer ever comes, the routine has to give up within these 11 seconds.
        Skip(11);
        Assert.True(video.Finished && !ads.IsShowingVideo());
        Assert.Equal((result, counted), (video.Result, Korvane.video_rewards_seen));
    }

    [Fact]
    public void An_interstitial_that_does_not_come_up_holds_nobody_up_for_long()
    {
        StartServices();
        var ads = ApplovinAdsHandler.instance;
        Ads.Service.Answers = Answers.Late;
        var interstitial = new CoroutineWrapper<int>(ads.ShowAdInterstitialCoroutine("post_level"), ads);
        Assert.True(ads.IsShowingVideo());
        // The limit for an interstitial is much tighter than for a rewarded video: about one
        // second, then NotShown.
        Skip(1.1f);
        Assert.True(interstitial.Finished && !ads.IsShowingVideo());
        Assert.Equal(ApplovinAdsHandler.NotShown, interstitial.Result);
    }

    [Fact]
    public void Failed_loads_are_retried_ever_more_slowly()
    {
        List<float> failures = [];
        // Subscribed before the services start, so that the first failure is caught too.
        Ads.Happened += (kind, _) => failures.AddRange(kind == AdKind.Rewarded ? [Time.Now] : []);
        Ads.Service.Answers = Answers.Badly;
        Startup.StartServices();
        // The expected gaps add up to 190 seconds; the next failure would follow another 64 later,
        // well after 195.
        Skip(195);
        Assert.Equal([2, 4, 8, 16, 32, 64, 64], failures.Zip(failures.Skip(1), (first, next) => (int)(next - first)));
    }
}
