/*
 * Exercises the bar at the top of the menus: the stack of layers that Escape closes, the wallet,
 * energy refills, VIP days, rewarded videos and changes of scene. Screens register through
 * show_backButton, and the bar calls them back through IBackButtonHandler, which Layered
 * implements by counting. Time has two sources: Seconds runs the simulation, for animations and
 * held keys, while Clock.UtcNow is moved by hand for waits of minutes or days.
 */
namespace Halvex.Tests;

public class TopBarTests : MenuTest
{
    /// <summary>
    /// A bare screen that records what the bar asks of it. OnBack takes one off BacksCounter, but
    /// nothing here raises it: that is left to show_backButton, and the refusal check below depends
    /// on it.
    /// </summary>
    class Layered : Component, IBackButtonHandler
    {
        public bool Refuses;
        public int Closed;

        public int BacksCounter { get; set; }

        public bool CanHandleBack() => !Refuses;

        public void OnBack() => (BacksCounter, Closed) = (BacksCounter - 1, Closed + 1);
    }

    /// <summary>
    /// Registers the same screen once per layer, so it needs that many backs before it is done.
    /// </summary>
    static Layered Open(int layers = 1)
    {
        var screen = new SceneObject("Screen").Add<Layered>();
        for (int i = 0; i < layers; i++)
            Bar.show_backButton(screen);
        return screen;
    }

    [Fact]
    public void Escape_closes_one_layer_at_a_time_and_passes_over_screens_that_are_gone()
    {
        // The stack from the bottom is below, twice, twice, destroyed, dismissed. The two on top
        // are gone before the first press, so both presses must reach twice.
        Layered below = Open(), twice = Open(layers: 2), destroyed = Open(), dismissed = Open();
        destroyed.Object.Destroy();
        Bar.Dismiss(dismissed);

        Tap(Key.Escape);
        Tap(Key.Escape);
        Assert.Equal((0, 2), (below.Closed, twice.Closed));

        // A screen that refuses keeps its layer: the counter stays at 1 and a later press can
        // still close it.
        below.Refuses = true;
        Tap(Key.Escape);
        Assert.Equal((0, 1), (below.Closed, below.BacksCounter));

        below.Refuses = false;
        Tap(Key.Escape);
        Assert.Equal((1, 0, false), (below.Closed, dismissed.Closed, Bar.btn_back.IsOn));
    }

    /// <summary>
    /// The first layer closes at the press, the next at about 0.5 seconds, so the counts are 1 at
    /// 0.4 and 2 at 0.8. The question appears before the next repeat is due. Even after it is gone
    /// the held key closes nothing more; that takes a new press.
    /// </summary>
    [Fact]
    public void A_held_Escape_closes_one_layer_each_half_second_until_it_meets_a_question()
    {
        Layered below = Open(), above = Open(layers: 2);
        Input.Press(Key.Escape);
        Seconds(0.4f);
        Assert.Equal(1, above.Closed);
        Seconds(0.4f);
        Assert.Equal((0, 2), (below.Closed, above.Closed));

        DialogModal question = AppExitManager.instance.ModalDialog;
        question.Show("", "", "", "", null, null);
        Seconds(1);
        question.Object.Destroy();
        Seconds(1);
        Assert.Equal(0, below.Closed);
    }

    [Fact]
    public void A_held_Escape_goes_on_after_a_layer_with_a_button_of_its_own_for_the_key()
    {
        Layered below = Open();
        OfferPopUp.Create().ShowPack(PurchaseablePackUtils.LoadPacks()[0]);
        // The press closes the pop-up and leaves the layer below alone; the same held key then
        // closes that layer at the half-second repeat.
        Input.Press(Key.Escape);
        Seconds(0.4f);
        Assert.Equal((false, 0), (Scene.Find<OfferPopUp>().Live != null, below.Closed));

        Seconds(0.4f);
        Assert.Equal(1, below.Closed);
    }

    [Fact]
    public void Escape_does_not_go_through_a_question()
    {
        Layered screen = Open();
        AppExitManager.instance.ModalDialog.Show("", "", "", "", null, null);

        Tap(Key.Escape);

        Assert.Equal(0, screen.Closed);
    }

    /// <summary>
    /// The amount is booked at once while the displayed number climbs towards it, so after 0.3
    /// seconds the text lies strictly between old and new. Spending 7 in the middle must move the
    /// goal to 1000 - 7 = 993, and a zero change to another currency must not stop the count.
    /// </summary>
    [Fact]
    public void The_wallet_changes_at_once_and_the_number_ends_on_it_whatever_happens_meanwhile()
    {
        int before = Korvane.monedas();
        Bar.AddMoney(1000);
        Seconds(0.3f);
        Assert.Equal(before + 1000, Korvane.monedas());
        Assert.InRange(int.Parse(Bar.obj_money.text.Text), before + 1, before + 999);

        Bar.QuitaMoney(7);
        Bar.QuitaCups(0);
        Seconds(1);

        Assert.Equal($"{before + 993}", Bar.obj_money.text.Text);
    }

    /// <summary>
    /// One point takes 1200 seconds. After 3000 seconds two points are back and 600 seconds are
    /// left over, so the next is 600 away. At 9 of 10 a long absence gives one point and no stored
    /// time, and 12 is not cut down. A stamp 3000 seconds in the future gives nothing and makes the
    /// wait 3000 + 1200 = 4200.
    /// </summary>
    [Theory]
    [InlineData(3, 3000, 5, 600)]
    [InlineData(9, 36000, 10, 1200)]
    [InlineData(12, 3000, 12, 1200)]
    [InlineData(3, -3000, 3, 4200)]
    public void Time_away_refills_energy_and_the_rest_of_the_wait_carries_over(
        int energy, int secondsAway, int expected, int secondsToNext)
    {
        Korvane.player_energy = energy;
        SavedData.SaveLong("energylastup", ConvertTime.convert_seconds_timenow() - secondsAway);

        Bar.CheckRefills();
        // The second call must add nothing, or time already paid out would count twice.
        Bar.CheckRefills();

        Assert.Equal(($"{expected}/10", secondsToNext), (Bar.obj_energy.text.Text, Refill.Energy.SecondsToNext));
    }

    [Fact]
    public void What_is_spent_of_full_energy_takes_a_whole_wait_to_come_back()
    {
        Korvane.player_energy = Refill.Energy.Maximum;
        Bar.CheckRefills();
        // An hour is worth three points, but at full energy it must not be saved up. The wait
        // begins when the point is spent, so the count stays at 9 with all 1200 seconds to go.
        Clock.UtcNow += TimeSpan.FromHours(1);

        Refill.Energy.Spend(1);
        Bar.CheckRefills();

        Assert.Equal(("9/10", 1200), (Bar.obj_energy.text.Text, Refill.Energy.SecondsToNext));
    }

    [Fact]
    public void Energy_is_refused_when_short_and_a_clamped_gift_never_takes_away()
    {
        Bar.CheckRefills();
        (Korvane.player_energy, Korvane.player_tickets) = (3, 7);

        Assert.False(Bar.QuitaEnergy(5));
        Bar.AddEnergy(100, isclamp: true);
        // The player holds 7 tickets, and the clamped gift leaves them at 7. Cutting the sum down
        // to a maximum below that would turn the gift into a loss.
        Bar.AddTickets(3, isclamp: true);

        Assert.Equal((10, 7), (Korvane.player_energy, Korvane.player_tickets));
    }

    [Fact]
    public void Filling_up_costs_gold_and_without_it_leads_to_the_shop()
    {
        Enter(MenuRoutes.Hub);
        // Empties the gold so that filling up fails: energy stays at 10 - 6 = 4 and the gold panel
        // opens. With 31 gold the same six points cost 30 and leave 1.
        Korvane.quitagold(Korvane.gold());
        Bar.QuitaEnergy(6);
        Click("Energy/Plus");
        Click("Fill");
        Assert.Equal((4, true), (Korvane.player_energy, Bar.GoldPanel.isOpened()));

        Tap(Key.Escape);
        Korvane.addgold(31);
        Click("Energy/Plus");
        Click("Fill");

        Assert.Equal((10, 1), (Korvane.player_energy, Korvane.gold()));
    }

    [Fact]
    public void A_VIP_level_holds_for_its_days_and_a_clock_set_back_does_not_stretch_them()
    {
        Bar.AddVIPPoints(160);
        Assert.Equal((2, 15), (Korvane.player_VIPLevel, Korvane.player_CurrentMAXenergy));

        // The clock is seen at day 6, set back to day 1, then moved to day 2.1. By the date alone
        // the bonus would still run, but 6 + 1.1 = 7.1 days have been used, so the maximum falls
        // to 10 while the level stays 2. CheckVip runs after each move so that the step back is
        // noticed.
        Clock.UtcNow += TimeSpan.FromDays(6);
        VIPUtils.CheckVip();
        Clock.UtcNow -= TimeSpan.FromDays(5);
        VIPUtils.CheckVip();
        Assert.Equal(15, Korvane.player_CurrentMAXenergy);

        Clock.UtcNow += TimeSpan.FromDays(1.1);
        VIPUtils.CheckVip();
        Assert.Equal((2, 10), (Korvane.player_VIPLevel, Korvane.player_CurrentMAXenergy));
    }

    [Theory]
    [InlineData(Answers.Well, false, true)]
    [InlineData(Answers.Well, true, false)]
    [InlineData(Answers.Badly, false, false)]
    [InlineData(Answers.Late, false, false)]
    [InlineData(Answers.Never, false, false)]
    public void A_video_pays_only_when_it_was_watched_and_always_lets_the_game_go_on(Answers service, bool skips, bool pays)
    {
        Ads.Service.Answers = service;
        int paid = 0;

        // Two requests in a row may pay only once. Whatever the service answers, the block on
        // going back must be lifted by the end.
        RewardedVideo.Request("test", () => paid++);
        RewardedVideo.Request("test", () => paid++);
        Seconds(1);
        if (skips) Tap(Key.Escape);
        Seconds(4);

        Assert.Equal((pays ? 1 : 0, false), (paid, CanvasUIUpper.IsBackBlocked));
    }

    [Fact]
    public void A_change_of_scene_is_announced_once_and_not_for_a_locked_door()
    {
        Enter(MenuRoutes.Map);
        int changes = 0;
        // Subscribed after the map is entered, so that this entry is not counted. The locked team
        // screen must not raise the event, and the second OpenHome comes while the first change is
        // already under way.
        Bar.OnPressChangeScene += () => changes++;

        Bar.OpenEquipo();
        Assert.Equal(0, changes);

        Bar.OpenHome();
        Bar.OpenHome();
        Assert.Equal(1, changes);
    }

    [Theory]
    [InlineData(MenuRoutes.Map)]
    [InlineData(MenuRoutes.Hub)]
    public void Back_leads_from_the_team_to_where_the_player_came_from(string origin)
    {
        Resources.AddText("Scenes/equipo", "<scene/>");
        // Read for its effect alone: the logger has to exist before the origin is entered, or it
        // could not record where the player came from.
        _ = Singleton<SceneNameLogger>.Instance;
        Enter(origin);
        Enter("equipo");

        MenuRoutes.Back();
        Seconds(0.6f);

        Assert.Equal(origin, Scene.Name);
    }

    [Fact]
    public void A_purchase_is_announced_after_its_gold_has_been_granted()
    {
        bool wasGranted = false;
        // Looks for the reward inside the handler, because a check after the purchase could not
        // tell which came first.
        Bar.OnPurchaseResult += () => wasGranted = RewardsHelper.ExistsPendingRewards();

        CanvasUIUpper.PurchaseProduct(GoldPurchasesUtils.LoadProducts()[0]);
        Tap(Key.Enter);

        Assert.True(wasGranted);
    }
}
