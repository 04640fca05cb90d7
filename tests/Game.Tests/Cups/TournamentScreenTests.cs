/*
 * Plays through the cup screen as a player would, from the hub over matches, results, rewards, the
 * store and the base and back again. The tests press keys or buttons, let game time pass with
 * Seconds, and read the scene and the saved values. Cup changes are brought about by moving
 * Clock.UtcNow: the first cup closes on 2 May 2030 at 22:00 and the next opens at midnight. The
 * shared helpers look up the current scene's components at each use, because a change of scene
 * replaces them.
 */
namespace Halvex.Tests;

/// The clock starts on a Wednesday evening, 28 hours before the Kite Cup closes.
public class TournamentScreenTests : ShopTest
{
    const string Base = UITournamentController.BaseScene;

    /// <summary>
    /// xUnit creates a new instance for each test, so each one starts from the hub with mission_8
    /// reached.
    /// </summary>
    public TournamentScreenTests()
    {
        Reach("mission_8");
        Enter(MenuRoutes.Hub);
    }

    static UITournamentController Cups => Scene.Find<UITournamentController>();

    /// What the hub's ticker says about tournaments.
    static string? Notice => Scene.Find<CarruselNews>().News.Find(entry => entry.sceneToLoad == "tournament")?.text;

    static HubTournamentPanel Tile => Scene.Find<HubTournamentPanel>();

    /// <summary>
    /// Reachability is checked first, so a button hidden under another window fails here with its
    /// name instead of being clicked all the same. The wait gives the screen time to change.
    /// </summary>
    static void Press(Component button)
    {
        Assert.True(button.Get<Button>().IsReachable, $"{button.Name} cannot be reached");
        Ui.Click(button);
        Seconds(0.6f);
    }

    /// As if matches had brought these crowns since the player entered.
    static void Earn(int crowns)
    {
        // Entering comes first because a new cup starts its player at zero; points added before
        // that would not count for it.
        Enter(Base);
        PlayerDataHelper.EarnedPoints += crowns;
    }

    static void TypeName(string name)
    {
        var field = Cups.NickNameControl.mainInputField;
        // The check for names in use needs the population, so it is loaded before anything is
        // typed.
        Cups.Simulator.LoadUsers();
        field.Edit();
        field.Text = name;
        Tap(Key.Enter);
    }

    [Fact]
    public void From_the_hub_to_a_match_and_back_to_a_crate_by_the_keyboard()
    {
        SavedData.SaveInt("crowns", 9);
        // Slightly less than 28 hours are left by now, and the text rounds down to 1 day and 3
        // hours.
        Assert.Equal(("NEW_SKIRMISH", "Closes in 1d 3h"), (Notice, Tile.tournament_time_text.Text));
        Press(Tile);
        Assert.True(Cups.InTournament() && !Bar.obj_tickets.Object.IsOn);

        Tap(Key.Enter);
        Tap(Key.Enter);
        Seconds(5);
        var match = SceneController.instance;
        Assert.Equal(
            ("SK3_base_1", true, 1), (match.mission_name, match.isplayingmision, TournamentMissionTempData.OpponentType));

        match.map_enemies.ForEach(soldier => soldier.damage = soldier.damage_objetive * 0.99f);
        // The match is brought to its end by letting its time run out instead of being played in
        // full.
        match.TimeAttack_time = 0.1f;
        Seconds(4);
        Tap(Key.Enter);
        Seconds(1);
        // The win is recorded, but the start button stays unusable until the waiting crate has
        // been opened.
        Assert.Equal((Base, 1, false), (Scene.Name, PlayerDataHelper.RecordedPoints, Cups.StartBt.Usable));

        Tap(Key.Enter);
        TakeReward();
        Assert.Equal((Base, 0, true), (Scene.Name, TournamentCrates.Pending, Cups.StartBt.Usable));
    }

    /// <summary>
    /// Two days later the second cup is running, and after seven days the first one runs again, so
    /// a new run has to be recognised even when the id is the same.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(7, 1)]
    public void A_finished_cup_pays_the_rank_of_all_its_crowns_once_and_the_next_starts_at_zero(int daysLater, int nextCup)
    {
        Earn(10);
        var (coins, gold) = (Korvane.monedas(), Korvane.gold());
        Clock.UtcNow = Clock.UtcNow.AddDays(daysLater);
        Enter(Base);
        Assert.Equal(("10", "Carrier"), (Cups.TournamentResults.ScoreLabel.Text, Cups.TournamentResults.RankLabel.Text));

        Tap(Key.Enter);
        TakeReward();
        Assert.Equal((coins + 1000, gold + 5, 10), (Korvane.monedas(), Korvane.gold(), Korvane.cups()));
        Assert.Equal(
            (nextCup, 0, true), (PlayerDataHelper.LastTournamentPlayed(), PlayerDataHelper.EarnedPoints, Cups.InTournament()));
    }

    [Fact]
    public void The_base_is_drawn_for_as_long_as_the_reward_does_not_cover_it()
    {
        Earn(10);
        Clock.UtcNow = Clock.UtcNow.AddDays(2);
        Enter(Base);
        // The camera is held in a variable so that it can still be examined once it is switched
        // off.
        var eye = Camera.Main!;
        Tap(Key.Enter);
        Seconds(0.3f);
        Assert.True(eye.Enabled && CanvasUIRecompensa.IsOpen);
        Seconds(2);
        Assert.False(eye.Enabled);
        TakeReward();
        Assert.True(eye.Enabled);
    }

    /// <summary>
    /// Ten crowns earn prizes to claim, while two earn none, so the hub then simply announces the
    /// new cup. Both ways must end inside the new cup with nothing pending.
    /// </summary>
    [Theory]
    [InlineData(10, "SKIRMISH_FINISHED_NOTIF", "CLAIM")]
    [InlineData(2, "NEW_SKIRMISH", "CONTINUE")]
    public void A_finished_cup_promises_prizes_only_where_there_are_some(int crowns, string news, string button)
    {
        Earn(crowns);
        Clock.UtcNow = Clock.UtcNow.AddDays(2);
        SkipDailyBonus();
        Enter(MenuRoutes.Hub);
        Seconds(1);
        Assert.Equal(news, Notice);

        Enter(Base);
        Assert.Equal(button, Cups.TournamentResults.claim.Say);
        Tap(Key.Enter);
        // With two crowns no reward window opens, so there is only the change of screen to wait
        // for.
        if (crowns == 10) TakeReward();
        else Seconds(2);
        Assert.True(Cups.InTournament() && !PlayerDataHelper.HasTournamentPendingRewards());
    }

    [Fact]
    public void The_countdown_ends_the_cup_under_the_players_eyes_and_between_cups_he_is_sent_home()
    {
        // Three seconds before the close, the six seconds that follow carry the open screen over
        // the end of the cup.
        Clock.UtcNow = new(2030, 5, 2, 21, 59, 57);
        SkipDailyBonus();
        Earn(1);
        Seconds(6);
        Assert.True(Cups.TournamentResults.Object.IsOn);

        Tap(Key.Enter);
        Seconds(4);
        Assert.Equal(MenuRoutes.Hub, Scene.Name);
        // The next cup opens at midnight, a little under two hours away. Until then pressing the
        // tile must leave the player in the hub.
        Assert.StartsWith("Opens in 01h 59m", Tile.tournament_time_text.Text);
        Press(Tile);
        Assert.Equal(MenuRoutes.Hub, Scene.Name);
    }

    /// The same cup runs again a week later.
    [Fact]
    public void A_player_who_comes_back_to_the_open_screen_after_a_week_gets_his_prizes()
    {
        Earn(10);
        Enter(Base);
        Assert.True(Cups.InTournament());

        App.SetFocused(false);
        // After exactly a week the running cup has the same id as before the absence, so comparing
        // ids alone would miss that the old run is over.
        Clock.UtcNow = Clock.UtcNow.AddDays(7);
        App.SetFocused(true);
        Seconds(6);

        Assert.True(Cups.TournamentResults.Object.IsOn);
        Assert.Equal("10", Cups.TournamentResults.ScoreLabel.Text);
    }

    [Fact]
    public void The_hub_keeps_its_countdown_right_over_an_absence()
    {
        App.SetFocused(false);
        Clock.UtcNow = Clock.UtcNow.AddHours(20);
        App.SetFocused(true);
        Seconds(2);
        // Of the 28 hours 20 have passed unseen; a countdown that merely resumed would still show
        // more than a day.
        Assert.StartsWith("Closes in 07h", Tile.tournament_time_text.Text);
    }

    [Fact]
    public void The_hub_shows_the_rank_and_calls_for_the_prizes_as_the_cup_closes()
    {
        Clock.UtcNow = new(2030, 5, 2, 21, 59, 55);
        Earn(4);
        Enter(MenuRoutes.Hub);
        // A player who has already entered isn't told of a new cup, so the ticker is silent until
        // the close, when it calls for the prizes.
        Assert.Equal(
            (null, true, "Runner"), (Notice, Tile.SkirmishSniperSeriesObj.IsOn, Tile.SkirmishSniperSeriesText.Text));

        Seconds(6);
        Assert.Equal(("SKIRMISH_FINISHED_NOTIF", "GET REWARDS"), (Notice, Tile.tournament_time_text.Text));
    }

    /// <summary>
    /// The amounts rise in steps and not in proportion: 49 points bring 50 gold, and one more
    /// brings 80.
    /// </summary>
    [Theory]
    [InlineData(3, 10)]
    [InlineData(12, 24)]
    [InlineData(49, 50)]
    [InlineData(50, 80)]
    public void Points_of_the_old_cups_are_paid_in_gold_once(int points, int gold)
    {
        SavedData.SaveBool("rwolsk", false);
        (PlayerDataHelper.EarnedPoints, int before) = (points, Korvane.gold());
        Enter(MenuRoutes.Hub);
        Tap(Key.Enter);
        TakeReward();
        // The second visit shows that the payment is remembered: neither the gold nor the window
        // comes again.
        Enter(MenuRoutes.Hub);

        Assert.Equal((before + gold, false), (Korvane.gold(), Tile.objRewardForChangingSkirmish.isOpened()));
    }

    [Fact]
    public void Prizes_that_wait_for_no_cup_do_not_block_the_screen()
    {
        // Rewards are marked as pending although the player has entered no cup that could pay
        // them; waiting for them would lock him out for good.
        PlayerDataHelper.SetPendingRewards(true);
        Enter(Base);

        Assert.True(Cups.InTournament() && Cups.StartBt.IsReachable);
    }

    [Fact]
    public void A_match_whose_file_is_broken_does_not_start()
    {
        // The mission that the first cup starts is replaced by XML that is never closed. The
        // failure must leave the player in the base with a message and no active tournament match.
        Resources.AddText("missions/SK3_base_1", "<mission>");
        Enter(Base);
        Tap(Key.Enter);
        Tap(Key.Enter);
        Seconds(1);

        Assert.Equal((Base, false), (Scene.Name, TournamentMissionTempData.isactive));
        Assert.NotNull(Scene.Find<CanvasUISMS>());
    }

    [Fact]
    public void Only_an_accepted_nickname_is_stored_and_it_outlasts_the_way_to_the_campaign_like_the_face()
    {
        Enter(Base);
        TypeName("Paper\U0001F600orvath Kite");
        TypeName("");
        Assert.Equal("EMPTY NICKNAME", Cups.ErrorMessage.Text);
        TypeName(Cups.Simulator.Users.users[7].name);
        // A name taken from the population is refused, and the field stays open so that another
        // can be typed at once.
        Assert.Equal(("NICKNAME IN USE", true), (Cups.ErrorMessage.Text, Cups.NickNameControl.mainInputField.IsEditing));

        Cups.ChooseAvatar(3);
        Cups.BackToMenu();
        Restart();
        Enter(Base);
        // The two refused entries came after the accepted one, so finding the first name again
        // shows that they were not stored.
        Assert.Equal(("Paper Kite", Cups.avatar_list[3]), (Cups.NickNameControl.mainInputField.Text, Cups.your_avatar));
    }

    [Fact]
    public void Metal_builds_the_base_pays_each_reward_once_and_draws_raiders()
    {
        (MetalBase.Metal, int bullets) = (505, Korvane.bulletsGamblit);
        Enter(Base);
        Assert.NotNull(Scene.FindObject("Post/Lookout/Built"));
        Assert.Null(Scene.FindObject("Post/Workshop/Built"));
        // Three presses collect what 505 metal has earned, 450 bullets in total, after which the
        // lock shows that nothing is left.
        for (int presses = 0; presses < 3; presses++) Cups.Rewards();
        Assert.Equal((bullets + 450, true), (Korvane.bulletsGamblit, Cups.lock_rewards.IsOn));

        MetalBase.Metal = 3;
        // Twenty-six hours later it is still two hours before the close, so no result screen gets
        // in the way of the raiders.
        Clock.UtcNow = Clock.UtcNow.AddHours(26);
        Enter(Base);
        var raiders = Scene.FindAll<AttackUser>();
        Assert.InRange(raiders.Count, 4, 9);
        // What the raiders show as their metal is added to the stock, so the labels and the stored
        // amount must agree.
        Assert.Equal(3 + raiders.Sum(raider => int.Parse(raider.metal.Text)), MetalBase.Metal);

        Tap(Key.Escape);
        Assert.Equal((Base, true), (Scene.Name, Cups.StartBt.IsReachable));
    }

    [Fact]
    public void Back_leads_from_the_prizes_to_the_cup_and_from_there_to_the_hub()
    {
        Enter(Base);
        Assert.True(CanvasUIUpper.instance!.btn_back.IsOn);
        Cups.SeeRankedRewards();

        // Escape closes one layer at a time: from the ranked rewards to the cup, and only from
        // there to the hub.
        Tap(Key.Escape);
        Assert.Equal((Base, true, true), (Scene.Name, Cups.TournamentInfo.IsOn, CanvasUIUpper.instance.btn_back.IsOn));

        Tap(Key.Escape);
        Seconds(1);
        Assert.Equal(MenuRoutes.Hub, Scene.Name);
    }

    [Fact]
    public void Cups_that_are_changed_into_coins_do_not_cost_the_prizes_of_a_finished_cup()
    {
        Earn(3);
        Korvane.addcups(4);
        int coins = Korvane.monedas();
        Clock.UtcNow = Clock.UtcNow.AddDays(2);
        Enter(Base);
        // Four cups are exchanged for 100 coins, 25 each. This window comes before the results,
        // which must still be waiting behind the tournament door afterwards.
        Click("Cups/Root/CurrencyConversion/Window/Collect");
        TakeReward();
        Assert.Equal((Base, 0, coins + 100), (Scene.Name, Korvane.cups(), Korvane.monedas()));

        Click("Cups/Root/Doors/Tournament");
        Assert.Equal("Runner", Cups.TournamentResults.RankLabel.Text);
    }

    [Fact]
    public void The_store_sells_an_offer_once_remembers_that_and_changes_its_offers()
    {
        Korvane.addcups(45);
        Enter(Base);
        Tap(Key.Escape);
        Click("Cups/Root/Doors/ToStore");
        var (store, card) = (Scene.Find<CanvasTournamentMarket>(), LoadCartas.FindCard(8));
        int copies = LoadCartas.GetCombinedDataCard(card).count;
        // The second press on slot 0 meets an offer already sold. Two sales therefore take the 45
        // cups down to 25.
        foreach (int slot in (int[])[0, 0, 3]) store.PressThisItem(slot);

        Restart();
        Enter(Base);
        // The card is looked up again, since the restart has loaded the cards anew.
        Assert.Equal((25, copies + 5), (Korvane.cups(), LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(8)).count));

        // Cups that he kept are not offered for exchange again.
        Cups.EnterStore();
        Assert.True(SavedData.LoadBool("TournamentStoreItemId_0_sold"));
        Clock.UtcNow = Clock.UtcNow.AddHours(8);
        Seconds(1);
        Assert.False(SavedData.LoadBool("TournamentStoreItemId_0_sold"));
        // Distinct offers in the five slots show that the new draw doesn't repeat itself.
        Assert.Equal(5, Enumerable.Range(0, 5).DistinctBy(slot => SavedData.LoadInt($"TournamentStoreItemId_{slot}")).Count());

        // Adding the difference sets the gold to exactly 19. New offers cost 10, so the first try
        // leaves 9 and the second can't be paid.
        Korvane.addgold(19 - Korvane.gold());
        for (int tries = 0; tries < 2; tries++) Scene.Find<CanvasTournamentMarket>().ConfirmNewItems();
        Assert.Equal(9, Korvane.gold());
    }

    [Fact]
    public void The_store_sells_nothing_that_the_player_has_and_greets_a_weapon_that_it_completes()
    {
        var (ombrak, omar, steps) = (LoadCartas.FindCard(207), LoadCartas.FindCard(107), LoadCartas.FindCard(9));
        LoadCartas.AddSpecificCard(ombrak, 4);
        Unlockable.Of(omar).CountAsBought();
        LoadCartas.GetCombinedDataCard(steps).level = 10;
        LoadCartas.UpdateCombinedCard(steps);
        Korvane.addcups(100);
        Enter(Base);
        Cups.EnterStore();
        var store = Scene.Find<CanvasTournamentMarket>();

        // One card is already bought and another stands at level 10, so not each press may cost
        // something: the four together take 30 cups. The copies of ombrak rise from four to six.
        foreach (int slot in (int[])[1, 3, 2, 2]) store.PressThisItem(slot);
        Assert.Equal((70, 6), (Korvane.cups(), LoadCartas.GetCombinedDataCard(ombrak).count));
        Seconds(2);
        Assert.Equal(ombrak, Scene.Find<CanvasUINuevoPersonaje>()?.cartalinked);

        Korvane.addgold(10);
        store.ConfirmNewItems();
        // Offers 1 to 3 have nothing more to give this player, so a new draw has to leave them
        // out.
        Assert.DoesNotContain(Enumerable.Range(0, 5), slot => SavedData.LoadInt($"TournamentStoreItemId_{slot}") is 1 or 2 or 3);
    }

    [Fact]
    public void Matchmaking_takes_a_ticket_and_its_duel_leads_back_over_the_battle_pass()
    {
        Edition.Find("season").Install();
        Enter(Base);
        int tickets = Korvane.player_tickets;
        Tap(Key.Enter);
        Tap(Key.Enter);
        // The wait covers the search for an opponent and the loading of the duel.
        Seconds(16);

        Assert.StartsWith("scene_firing", Scene.Name);
        Assert.Equal(SceneController.instance.mission_name, TournamentMissionTempData.opponentData.match_enemydata.mission);
        Assert.Equal(tickets - 1, Korvane.player_tickets);

        (TournamentMissionTempData.your_matchpoints, SceneController.instance.TimeAttack_time) = (99, 0.1f);
        // With 99 points and a tenth of a second left, the match ends by itself and in the
        // player's favour.
        Seconds(6);
        Tap(Key.Enter);
        Assert.NotNull(Scene.Find<CanvasUIBattlePass>());
        Seconds(3);
        Tap(Key.Escape);
        Seconds(1);
        Assert.Equal((UITournamentController.TournamentScene, 1), (Scene.Name, PlayerDataHelper.RecordedPoints));
    }

    [Fact]
    public void The_rival_rank_lists_the_player_by_his_crowns_and_pays_his_place()
    {
        Edition.Find("rivals").Install();
        Earn(200);
        Enter(Base);
        Seconds(3);
        var you = Scene.FindAll<CanvasRivalRankUserItem>().Single(row => row.bg_selected.IsOn);
        // With 200 crowns he is ahead of the rivals, so his marked row shows place 1, which pays
        // 40 gold after the close.
        Assert.Equal(("1", "200", ""), (you.UserPos.Text, you.UserCrowns.Text, Cups.rivalrank.info.Text));

        int gold = Korvane.gold();
        Clock.UtcNow = Clock.UtcNow.AddDays(2);
        Enter(Base);
        Tap(Key.Enter);
        TakeReward();
        Assert.Equal((gold + 40, 1), (Korvane.gold(), SavedData.LoadInt("RRIS")));
    }

    [Fact]
    public void New_rivals_wait_for_the_next_cup_before_they_gather_crowns()
    {
        Edition.Find("rivals").Install();
        Earn(200);
        // Half past ten lies in the gap between two cups. Taking the reward creates new rivals,
        // who must stay at zero because no cup is running in which they could score.
        Clock.UtcNow = new(2030, 5, 2, 22, 30, 0);
        Enter(Base);
        Tap(Key.Enter);
        TakeReward();
        Seconds(1);

        Assert.All(Enumerable.Range(0, RivalRankUtils.numbots), k => Assert.EndsWith(":0", SavedData.LoadString($"RR_{k}")));
        Assert.Equal(0, SavedData.LoadFloat("RRlasttsp"));
    }

    [Fact]
    public void The_base_follows_a_drag_as_far_as_its_bounds_and_the_wheel_zooms()
    {
        Enter(Base);
        Seconds(1);
        var view = Scene.Find<CameraTouchActions>();
        var (start, width) = (view.CameraTransform.Position, Camera.Main.FieldOfView);
        Vector2 grip = Box.Of(view).Center;
        Input.MoveMouse(grip);
        Input.Scroll(3);
        Input.Press(Key.MouseLeft);
        for (int frame = 0; frame < 60; frame++)
        {
            // A frame runs before each move, so the press is first seen at the grip point and the
            // drag is measured from there.
            Frames();
            Input.MoveMouse(grip + Vector2.UnitX * 100 * frame);
        }
        Seconds(1);

        Vector3 end = view.CameraTransform.Position;
        // Dragging to the right pulls the ground along, so the camera itself moves left, against
        // its own right vector.
        Assert.True(Vector3.Dot(end - start, view.CameraTransform.Right) < -5);
        // A point inside the bounds is its own closest point, so a distance near zero proves that
        // the long drag stopped at the edge.
        Assert.Equal(0, Vector3.Distance(view.moveArea.Bounds.ClosestPoint(end), end), tolerance: 0.1);
        Assert.True(Camera.Main.FieldOfView < width - 5);
    }

    [Fact]
    public void A_country_code_names_a_flag_and_nothing_else()
    {
        Enter(Base);
        Cups.imagebg.ShowFlag("FER");
        Assert.NotNull(Cups.imagebg.Picture);
        // A picture really exists under this path, so the null shows that the code was refused and
        // not merely that nothing was found.
        Resources.AddText("KorvanePrefabs/countryFlags/../x", "<svg xmlns='http://www.w3.org/2000/svg'/>", ".svg");
        Cups.imagebg.ShowFlag("../x");
        Assert.Null(Cups.imagebg.Picture);
    }
}
