/*
 * Tests what a rewarded video pays, when it may be skipped and how many a day allows.
 * Ads.Service.Answers sets how the simulated service behaves, and changing it between steps
 * decides which stage fails. Most tests make a request or click Watch, play the video with
 * WatchVideo, and then check a payment counter or the player's stock. Saved values such as the
 * remaining tickets are written beforehand to set up each case.
 */
namespace Halvex.Tests;

public class VideoTests : ShopTest
{
    /// <summary>
    /// The attribute isToken sets the component's field in the placed markup, so the panel has its
    /// kind from the start. Callers cast the result to get at the methods that add coins or tokens.
    /// </summary>
    static VideoRewardPanel Doubler(bool isToken) => Place($"""
        <object><Canvas order="60"/><object prefab="Ui/Shop/DoubleReward" rect="center 0 0 260 56">
          <videoRewardafterRecompensa isToken="{isToken}"/>
        </object></object>
        """).GetInChildren<VideoRewardPanel>();

    [Theory]
    [InlineData(Answers.Badly)]
    [InlineData(Answers.Late)]
    [InlineData(Answers.Never)]
    public void A_video_button_that_got_no_video_pays_nothing_and_works_again(Answers service)
    {
        Ads.Service.Answers = service;
        Enter(MenuRoutes.Hub);
        var panel = (videoRewardafterRecompensa)Doubler(isToken: false);
        panel.AddCoins(300);
        panel.AddCoins(200);
        Click("Watch");
        Seconds(4);
        // The 300 and 200 coins are only on offer so far. Without a video none may be paid, but
        // the sum must be kept for the second try.
        Assert.Equal(0, Korvane.monedas());

        Ads.Service.Answers = Answers.Well;
        Click("Watch");
        WatchVideo();
        // These coins come after the video has been watched, so payment and label must both stay
        // at 300 + 200 = 500, and the button must be gone.
        panel.AddCoins(100);
        Seconds(3);
        Assert.Equal((500, "+500", null), (Korvane.monedas(), panel.cointtext.Text, ButtonAt("Watch")));
    }

    [Theory]
    [InlineData(Answers.Badly)]
    [InlineData(Answers.Late)]
    [InlineData(Answers.Never)]
    public void A_video_that_the_service_does_not_confirm_pays_nothing_and_the_player_is_told(Answers service)
    {
        Enter(MenuRoutes.Hub);
        int payments = 0;
        RewardedVideo.Request("test", () => payments++);
        Seconds(0.3f);
        // Changed only after the request has had time to get its video, so the failure hits the
        // confirmation and not the loading.
        Ads.Service.Answers = service;
        WatchVideo();
        // Waits up to twelve seconds for the message. Until it appears, the game must show without
        // a break that it is still connecting.
        for (int wait = 0; wait < 12 && Scene.Find<CanvasUISMS>() == null; wait++)
        {
            Assert.True(AppExitManager.instance.IsConnecting);
            Seconds(1);
        }
        Assert.Equal((0, false, false), (payments, AppExitManager.instance.IsConnecting, CanvasUIUpper.IsBackBlocked));

        Ads.Service.Answers = Answers.Well;
        RewardedVideo.Request("test", () => payments++);
        Seconds(0.3f);
        WatchVideo();
        // The counter covers both requests, so 1 also proves that the unconfirmed video was not
        // paid late.
        Assert.Equal(1, payments);
    }

    [Fact]
    public void The_token_button_shows_only_once_it_knows_what_to_pay()
    {
        Enter(MenuRoutes.Hub);
        var panel = (videoRewardafterRecompensa)Doubler(isToken: true);
        Frames(2);
        // A token panel has nothing to offer until AddEventTokens names amount and kind, so its
        // button must be out of reach before that.
        Assert.False(ButtonAt("Watch").IsReachable);

        panel.AddEventTokens(20, DataCard._tiposrareza.event_token_sniper);
        Click("Watch");
        WatchVideo();
        Assert.Equal(20, Korvane.eventtokens(DataEventToken.Type.Sniper));
    }

    /// <summary>
    /// Skip pays and uses up one of five tickets, Watch pays, keeps the ticket and counts one film,
    /// and Close pays nothing and changes nothing.
    /// </summary>
    [Theory]
    [InlineData("Skip", 1, 4, 0)]
    [InlineData("Watch", 1, 5, 1)]
    [InlineData("Close", 0, 5, 0)]
    public void A_buyer_of_the_quiet_route_may_skip_the_games_own_film(string choice, int paid, int tickets, int films)
    {
        SavedData.SaveBool("PremiumAdsOffer_purchased", true);
        SavedData.SaveBool("FirstPost_purchased", true);
        Enter(MenuRoutes.Hub);
        int payments = 0;

        RewardedVideo.Request("test", () => payments++, mayPromote: true);
        Seconds(0.4f);
        Click(Scene.Find<skipvideoreward_manager>().Name + "/Window/" + choice);
        Seconds(9);
        // The film needs a key press to be left once it has run; the other two choices have closed
        // their window by then.
        if (choice == "Watch") Tap(Key.Enter);

        // The default of 5 is read when no ticket count has been saved, so an untouched allowance
        // compares as 5.
        Assert.Equal((paid, tickets, films), (payments, SavedData.LoadInt("skvi_left", 5), SavedData.LoadInt("sxpc")));
        Assert.False(CanvasUIUpper.IsBackBlocked);
    }

    [Fact]
    public void The_quiet_route_skips_any_video_while_a_ticket_is_left_and_leaves_endless_bullets_on_sale()
    {
        Reach("mission_8");
        PurchaseablePackUtils.LoadPacks().Find(pack => pack.Name == "PremiumAdsOffer").OnPurchase();
        Enter(MenuRoutes.Hub);
        int payments = 0;
        // With one ticket the window for skipping appears, and Enter pays and uses the ticket up.
        // With none the island spot must appear in its place, and the loop ends there without
        // playing it.
        foreach (int left in (int[])[1, 0])
        {
            SavedData.SaveInt("skvi_left", left);
            RewardedVideo.Request("test", () => payments++);
            Seconds(0.4f);
            Assert.Equal((left > 0, left == 0), (Scene.Find<skipvideoreward_manager>() != null, Scene.Find<IslandSpot>() != null));
            if (left == 0) break;

            Tap(Key.Enter);
            Seconds(2);
            Assert.Equal((1, 0), (payments, SavedData.LoadInt("skvi_left")));
        }
        Assert.Equal(0, Prefs.GetInt("noads"));
    }

    [Fact]
    public void A_video_halves_the_wait_for_a_crate_until_the_days_videos_are_used_up()
    {
        Reach("mission_8", "plus");
        SavedData.SaveInt("sxpc", 6);
        SavedData.SaveInt("vprtl", 1);
        // A crate that is already waiting is claimed first, so that the wait measured below runs
        // towards the next one.
        if (CratesStack.NewCrateAvailable()) CratesStack.ClaimPendingCrate();
        Enter(MenuRoutes.Hub);
        TimeSpan wait = CratesStack.NextFreeCrateTimeLeft();

        Click("Unfold");
        Click("CrateVideo/Watch");
        WatchVideo();
        // The clock runs on during the clicks and the video, hence the tolerance of six seconds.
        Assert.Equal(wait.TotalSeconds / 2, CratesStack.NextFreeCrateTimeLeft().TotalSeconds, tolerance: 6.0);

        Click("Unfold");
        Assert.Null(ButtonAt("CrateVideo/Watch"));
        Assert.StartsWith("MORE VIDEOS IN", Scene.FindObject("UsedUp").Get<Label>().Text);
    }

    [Fact]
    public void A_days_videos_come_back_at_local_midnight()
    {
        // Five hours behind UTC, 23:00 is already 04:00 of the next UTC day. The steps lead to
        // 23:54 and 00:06 local time, both within one UTC day, so an allowance that went by UTC
        // would stay at 0.
        UseZone(-5);
        SetLocalTime("2030-12-31 23:00");
        DailyAllowance videos = new("day", "left", PerDay: 2);
        videos.Use();
        videos.Use();
        Pass(0.9);
        Assert.Equal(0, videos.Left);
        Pass(0.2);
        Assert.Equal(2, videos.Left);
    }
}
