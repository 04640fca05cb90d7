/*
 * Plays through the event screen as a player would, with the Horizon event as its subject. Start
 * brings the game to a point where Horizon is running, WinDay saves a day's objectives as done,
 * and Pass moves the clock. States then sums up the day panels in one line of words, which the
 * tests compare. The screen is either entered again to show new data or left open for 1.5 seconds
 * to notice the change itself.
 */
namespace Halvex.Tests;

public class EventScreenTests : ShopTest
{
    static DataEvent Horizon => DataEventsList.Load().list_events[1];

    static EventMenuController Screen => Scene.Find<EventMenuController>();

    /// Copies of the card that is the great prize.
    static int Nevras => LoadCartas.GetCombinedDataCard(Horizon.eventRewards[0].card).count;

    /// <summary>
    /// The first event is closed by hand so that Horizon is the one whose turn it is. The tests
    /// that need the token shop pass "season" as the edition.
    /// </summary>
    static void Start(string edition = "first")
    {
        Reach("mission_8", edition);
        DataEventsList.Load().list_events[0].Status = DataEvent.Stage.Closed;
        Horizon.Start();
    }

    static void WinDay(int day) =>
        Horizon.list_chapters[day].list_missions.ForEach(mission => SavedData.SaveInt(mission.MissionFile + "_obj_0", 1));

    /// <summary>
    /// The first match wins, so the order of the checks matters: a panel counts as "done" only if
    /// none of the other marks or buttons is on.
    /// </summary>
    static string States() => string.Join(' ', Screen.GetAllInChildren<event_ui_controller>().Select(day =>
        day.locked_obj.IsOn ? "locked" : day.completeprevious_obj.IsOn ? "waits" : day.eventFinished.IsOn ? "over"
        : day.btn_getChapterReward.IsOn ? "pays" : day.button.Object.IsOn ? "open" : "done"));

    [Fact]
    public void A_mission_starts_from_the_hub_through_the_day_that_is_open()
    {
        Start();
        // Left by a side line that he looked at on the map.
        MLoadMission.SelectedCharacter = LoadCartas.FindCharacter(3);
        Enter(MenuRoutes.Hub);
        Click("Tiles/Events");
        Assert.Equal(("events", "open locked locked"), (Scene.Name, States()));

        Tap(Key.Enter);
        Assert.Equal((true, "RIKA"), (CanvasUIInicio.instance.showingcanvas, Scene.Find<MissionLoadout>().heroName.Text));
        Tap(Key.Escape);
        Assert.Equal((false, "events"), (CanvasUIInicio.instance.showingcanvas, Scene.Name));
        Tap(Key.Enter);

        // The mission's scene is left unbuilt.
        Input.Tap(Key.Enter);
        Frames();
        // Holds the load back before the switch, so that the name of the pending scene can still
        // be read.
        Scene.PendingLoad.MaySwitch = false;
        Assert.Equal(
            ("long_1", "ev_long", "scene01"),
            (Korvane.mission_load, EventMissionTempData.EventName, Scene.PendingLoad.Name));
    }

    [Fact]
    public void An_event_begins_and_ends_before_the_eyes_of_the_player()
    {
        Start();
        // Undoes what Start did to Horizon. The first event is then started and closed now, so the
        // wait for Horizon begins at this moment.
        Horizon.Forget();
        DataEventsList.Load().list_events[0].Start();
        DataEventsList.Load().list_events[0].Close();
        Enter("events");
        Assert.Equal((DataEvent.Stage.Unopened, "locked locked locked"), (Horizon.Status, States()));

        Pass(24 * 7);
        Seconds(1.5f);
        Assert.Equal((DataEvent.Stage.Started, "open locked locked"), (Horizon.Status, States()));

        WinDay(0);
        // Four days outlast the three chapters, and with one day won out of three the result is
        // the failed one, still with rewards to show.
        Pass(24 * 4);
        Seconds(1.5f);
        Assert.True(Screen.result_NOK.IsOn && Screen.finalRewardsObj.IsOn);
    }

    [Fact]
    public void A_day_waits_for_the_one_before_it_and_is_paid_once()
    {
        Start();
        // After 25 hours the second day has come but waits for the first to be won, while the
        // third is still locked by time.
        Pass(25);
        Enter("events");
        Assert.Equal("open waits locked", States());

        WinDay(0);
        Enter("events");
        Assert.Equal("pays open locked", States());
        int gold = Korvane.gold();
        Screen.GetAllInChildren<event_ui_controller>()[0].GetChapterReward();
        // The second call must add nothing: the gold rises by 10, not by 20.
        Screen.GetAllInChildren<event_ui_controller>()[0].GetChapterReward();
        Seconds(1);
        TakeReward();
        Assert.Equal((gold + 10, "done open locked"), (Korvane.gold(), States()));
    }

    [Fact]
    public void Tokens_of_a_day_that_was_won_can_be_fetched_while_the_shop_is_open()
    {
        Start("season");
        WinDay(0);
        Pass(24 * Horizon.list_chapters.Count + 1);
        Enter("eventsB");
        Assert.Equal("over over over", States());

        Click("Claim");
        TakeReward();

        Assert.Equal(
            Horizon.list_chapters[0].chapter_reward_tokens, Korvane.eventtokens(Horizon.tokenData.type));
    }

    /// <summary>
    /// The columns are days won, coins, gold and copies of the card. Two days of three pay 40000 *
    /// 2 / 3, rounded down to 26666, and no card.
    /// </summary>
    [Theory]
    [InlineData(3, 40000, 20, 5)]
    [InlineData(2, 26666, 20, 0)]
    public void An_event_that_is_over_pays_its_card_or_coins_for_a_part_and_the_days_not_collected(
        int days, int coins, int gold, int cards)
    {
        Start();
        for (int day = 0; day < days; day++) WinDay(day);
        Pass(24 * 4);
        Enter("events");
        var (coinsBefore, goldBefore) = (Korvane.monedas(), Korvane.gold());

        Tap(Key.Enter);
        TakeReward();

        Assert.Equal((coins, gold, cards), (Korvane.monedas() - coinsBefore, Korvane.gold() - goldBefore, Nevras));
        // Closing the event also wipes its missions, so "long_1" no longer counts as cleared.
        Assert.Equal((DataEvent.Stage.Closed, false), (Horizon.Status, MLoadMission.IsCleared("long_1")));
        Tap(Key.Enter);
        Assert.Equal(MenuRoutes.Hub, Scene.Name);
    }

    [Fact]
    public void Gold_makes_up_for_missing_tokens_and_an_offer_is_sold_once_each_time_the_event_comes()
    {
        Start("season");
        Korvane.addgold(20);
        // Read after the 20 gold are added, so the comparison below sees only the purchase. The
        // 140 tokens fall just short of the price, and one gold covers the rest.
        int gold = Korvane.gold();
        Korvane.addeventtokens(140, DataEventToken.Type.Sniper);
        Enter("eventsB");
        Screen.ShowTokenShop();
        Seconds(0.5f);
        var offer = Screen.tokenshop.GetAllInChildren<EventTokenShopItemDrawer>()[0];

        offer.Purchase();
        Seconds(0.5f);
        Tap(Key.Enter);
        TakeReward();

        Assert.Equal((gold - 1, 0), (Korvane.gold(), Korvane.eventtokens(DataEventToken.Type.Sniper)));
        Assert.False(offer.canvasggroup.Reacts);
        Assert.Equal(5, Nevras);

        // Forgetting the event also forgets the sale, and filling the same offer again makes it
        // react once more.
        Horizon.Forget();
        offer.Populate(Horizon, Horizon.eventShopTokenItems[0]);
        Assert.True(offer.canvasggroup.Reacts);
    }

    [Fact]
    public void The_token_shop_closes_with_its_event()
    {
        Start("season");
        Enter("eventsB");
        Screen.ShowTokenShop();
        Pass(24 * 20);
        Seconds(1.5f);
        Assert.Equal((DataEvent.Stage.Closed, false), (Horizon.Status, Screen.tokenshop.isOpened()));
    }
}
