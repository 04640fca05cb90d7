/*
 * Drives the panel that stands before a mission, from entering the scene to starting the fight,
 * buying, or leaving. Saved wins, preferences and the clock are mostly set first, because the
 * scene takes them up as it is built; EnterFirstMission then loads it and WaitForPanel lets
 * simulated time run until the panel shows. From there the tests act by key and click, and read
 * the outcome from the scene name, the panel's widgets and Mission.isplayingmision, which tells
 * whether the fight has begun.
 */
namespace Halvex.Tests;

public class StartPanelTests : MenuTest
{
    /// <summary>
    /// Read anew at each use, so after a scene is entered again the tests see the controller that
    /// instance holds then.
    /// </summary>
    static SceneController Mission => SceneController.instance;

    /// <summary>
    /// Polls for at most 20 simulated seconds and does not fail by itself when the panel stays
    /// away; the caller's next check does. The pattern also covers a Live that is null. Another 0.6
    /// seconds pass after the flag is set, before a test presses anything.
    /// </summary>
    static void WaitForPanel()
    {
        for (int second = 0; second < 20 && Mission.Live is not { isShowCanvas: true }; second++)
            Seconds(1);
        Seconds(0.6f);
    }

    static void EnterFirstMission()
    {
        // The scene name does not say which mission to play, so this has to be set before Enter.
        Korvane.mission_load = "mission_selva_1";
        Enter("scene_selva");
        WaitForPanel();
    }

    [Fact]
    public void The_chosen_mission_is_built_and_its_panel_needs_bullets_and_leads_back_to_the_map()
    {
        Win(1, 2, 3);
        Prefs.SetInt("zs_nextmissionID", 3);
        Prefs.SetInt("bulletsGamblit", 0);
        Prefs.SetInt("allow_freebullets", 1);
        Enter(MenuRoutes.Map);
        Click("mission_selva_2");
        Click("Card/Start");
        WaitForPanel();
        Assert.Equal("mission_selva_2", Mission.mission_name);
        Assert.True(Scene.Find<PurchaseSpeedCrates>().infoOBJ.isOpened());

        // This Enter falls while the crate information is open and must not bring up the store.
        // After Escape the next Enter meets 0 bullets, so the fight stays off, and the claim on
        // the first rung brings the count from 0 to 75.
        Tap(Key.Enter);
        Assert.Null(Scene.Find<StoreSheet>());
        Tap(Key.Escape);
        Tap(Key.Enter);
        Assert.False(Mission.isplayingmision);
        Click("Rung1/Claim");
        Assert.Equal(75, Korvane.bulletsGamblit);

        Tap(Key.Escape);
        Tap(Key.Escape);
        Assert.Equal(MenuRoutes.Map, Scene.Name);
    }

    /// <summary>
    /// The first skill's day is over before the scene loads, so it counts as level 1. The late one
    /// runs out after Enter but before the panel, and still reads 0. The combat level must then be
    /// the same in the mission, on the panel and on the bar.
    /// </summary>
    [Fact]
    public void A_level_up_that_ran_out_meanwhile_counts_on_the_panel_on_the_bar_and_in_the_fight()
    {
        DataCard skill = LoadCartas.FindCard(4), late = LoadCartas.FindCard(10);
        UpgradeForADay(skill);
        Korvane.mission_load = "mission_selva_1";
        Enter("scene_selva");
        // One that ends during the opening shot counts from the next screen on.
        UpgradeForADay(late);
        WaitForPanel();
        Seconds(1);

        int level = LoadCartas.ActualLevelCombat;
        Assert.Equal((1, 0, level), (LoadCartas.LevelCard(skill), LoadCartas.LevelCard(late), Mission.tuCombatLevel));
        Assert.Equal(($"YOU {level}", $"{level}"), (CanvasUIInicio.instance.briefing.yourLevel.Text, Bar.levelcombat_text.Text));

        // The upgrade has to begin before the clock moves, or no time would have passed for it.
        // The 100 copies are there to pay for it.
        static void UpgradeForADay(DataCard card)
        {
            LoadCartas.AddSpecificCard(card, 100);
            LoadCartas.SetInitialUpgrade(card, 0, 0);
            Clock.UtcNow += TimeSpan.FromDays(1);
        }
    }

    [Fact]
    public void A_boost_goes_into_the_fight_the_bar_does_not_and_the_pause_leads_to_the_hub()
    {
        // With no win and no bullet spent the panel has no boost to accept, as the newcomer test
        // below shows.
        SavedData.SaveInt("mission_selva_1_obj_0", 1);
        EnterFirstMission();
        // Taken before the boost is accepted, as the measure for the ratio below: a plain life of
        // 100 must become 190 to 200 in the fight.
        float plainLife = Mission.myplayercontrol.initial_life;
        Prefs.SetInt("id_event", (int)TimedBoost.Kind.Capacity);
        Click("Boost/Accept");
        Seconds(5);

        Tap(Key.Enter);

        Assert.True(Mission.isplayingmision);
        Assert.InRange(Mission.myplayercontrol.initial_life / plainLife, 1.9f, 2);
        Assert.False(CanvasUIUpper.instance.IsRunning);

        Tap(Key.Escape);
        // The button is found by its icon; Single fails the test if the menu has none or more than
        // one. Afterwards the time scale must be 1 and the mouse free, so that neither pause nor
        // fight lingers in the hub.
        Scene.Find<PauseMenu>().GetAllInChildren<Button>().Single(button => button.Icon?.Name == "home").Press();
        Seconds(1);
        Assert.Equal((MenuRoutes.Hub, 1f, false), (Scene.Name, Time.Scale, Input.IsMouseCaptured));
    }

    [Fact]
    public void A_weapon_that_is_unlocked_and_chosen_on_the_panel_goes_into_the_fight()
    {
        EnterFirstMission();
        var zirra = Resources.Load<DataWeapon>("Data/weapons_list/Zirra");
        // Gives exactly as many copies as the unlock asks for. Enter is then pressed up to 20
        // times until the screen of the new weapon is found, since the number of screens before it
        // is not fixed here.
        RewardsHelper.Give([new(zirra.CardLinkedToUnlock, zirra.numCardsToUnlock)], "test");
        for (int presses = 0; presses < 20 && Scene.Find<CanvasUINuevoPersonaje>() == null; presses++) Tap(Key.Enter);

        Scene.Find<CanvasUINuevoPersonaje>().SelectThis();
        TakeReward();
        // The panel comes up a second time once the reward is taken; the weapon is read only then.
        WaitForPanel();

        Assert.Equal("Zirra", Mission.myplayercontrol.mydataweapon.Name);
    }

    /// <summary>
    /// The entry is written before the tournament data is reset, so having played there must
    /// survive the reset. The mission panel and the hub are both checked because they have to agree
    /// on the lock.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void The_base_has_the_cups_lock_which_is_open_to_whoever_has_played_there(bool hasPlayed, bool isOpen)
    {
        Win(1);
        Prefs.SetInt("zs_nextmissionID", 1);
        if (hasPlayed) PlayerDataHelper.SetPlayerEntry(1, Clock.UtcNow);
        PlayerDataHelper.ResetTournamentData();

        EnterFirstMission();
        Assert.Equal(isOpen, !CanvasUIInicio.instance.buttonBase.icon_lock.IsOn);

        Enter(MenuRoutes.Hub);
        Assert.Equal(isOpen, Scene.Find<MainMenuController>().obj_tournament.IsOpen);
    }

    [Fact]
    public void The_base_opens_with_the_next_cup_and_not_before()
    {
        SavedData.SaveInt("mission_8_obj_0", 1);
        // The schedule is built for the time handed to it, so it is made anew on each call. The
        // loop steps one minute past each change until no cup is open, which also copes with cups
        // that follow one another directly.
        static TournamentSchedule Cups() => new(DataTournaments.Load(), Clock.UtcNow);
        while (Cups().IsOpen) Clock.UtcNow = Cups().NextChange.Value.AddMinutes(1);
        Win(1);
        Prefs.SetInt("zs_nextmissionID", 1);
        EnterFirstMission();

        Click("Shortcuts/Base");
        Seconds(1);
        Assert.Equal("scene_selva", Scene.Name);

        // The next change after a closed spell is an opening. The extra minute keeps the clock off
        // the exact boundary, and the same click that did nothing before now leads to the base.
        Clock.UtcNow = Cups().NextChange.Value.AddMinutes(1);
        Click("Shortcuts/Base");
        Seconds(1);
        Assert.Equal("base_selva", Scene.Name);
    }

    /// <summary>
    /// While banners are allowed, the link to the other games is missing. The video removes the
    /// NoBanners button at once, and the second entry shows that this was saved and that the link
    /// is back. A missing link would give null instead of true and fail the comparison.
    /// </summary>
    [Fact]
    public void A_video_keeps_banners_away_for_good_and_gives_the_other_games_their_place_back()
    {
        SavedData.SaveInt("mission_selva_1_obj_0", 1);
        Settings.Set("promoted_games", "Tin Boats https://example.org/boats");
        Prefs.SetInt("AdForBanner", 1);
        EnterFirstMission();
        Assert.Null(ButtonAt("ToMoreGames"));
        Click("NoBanners");
        Seconds(5);
        Assert.Null(ButtonAt("NoBanners"));

        EnterFirstMission();
        Assert.Equal((null, true), (ButtonAt("NoBanners"), ButtonAt("ToMoreGames")?.IsReachable));
    }

    [Fact]
    public void After_a_loss_the_bar_is_back_its_panels_close_first_and_the_map_is_in_reach()
    {
        EnterFirstMission();
        Tap(Key.Enter);
        Mission.myplayercontrol.Kill(PlayerControl.origenDamage.enemigo, Vector3.Back, Vector3.Zero);
        // Waits up to 20 seconds for the Map button to exist and be reachable; until then the
        // null-conditional yields null, which also counts as not ready.
        for (int second = 0; second < 20 && ButtonAt("Map")?.IsReachable != true; second++)
            Seconds(1);

        // With the energy panel open, Escape must close that panel and leave the scene alone.
        Click("Energy/Plus");
        Tap(Key.Escape);
        Assert.Equal((false, "scene_selva"), (Bar.FillEnergyPanel.isOpened(), Scene.Name));

        Click("Map");
        Assert.Equal(MenuRoutes.Map, Scene.Name);
    }

    [Fact]
    public void A_new_round_of_the_campaign_is_explained_once_and_locks_nothing_again()
    {
        const string Unwon = "mission_selva_5";
        Prefs.SetInt("show_bonus", 1);
        SavedData.SaveInt("mission_selva_1_obj_0", 1);
        Assert.False(Campaign.IsOpen(Unwon, hard: false));
        // Moves the next mission to the end of the list, which begins a new round. The check
        // above, that mission 5 is closed, shows that it is this step which opens it, although it
        // was never won.
        Korvane.Set_zs_nextmissionID(MissionsData.Load().MissionsList.Count);
        EnterFirstMission();
        var notice = Scene.Find<LeanYearNotice>();
        Assert.Contains("75%", notice.explanation.Text);
        Assert.True(Scene.Find<BonusShooting>().Object.IsActive);
        Assert.True(Campaign.IsOpen(Unwon, hard: false));

        // The first Enter is used up by the notice, and only the second starts the fight.
        Tap(Key.Enter);
        Assert.Equal((false, false), (notice.isOpened(), Mission.isplayingmision));
        Tap(Key.Enter);
        Assert.True(Mission.isplayingmision);

        EnterFirstMission();
        Assert.Null(Scene.Find<LeanYearNotice>());
    }

    [Fact]
    public void Nothing_is_sold_to_a_newcomer_before_his_first_shot()
    {
        EnterFirstMission();
        Assert.Null(Scene.Find<BoostOffer>());

        // One bullet less is enough to end newcomer status; the scene is entered again because the
        // offer is looked for on a fresh panel.
        Korvane.AddBulletsGamblit(-1);
        EnterFirstMission();
        Assert.NotNull(Scene.Find<BoostOffer>());
    }

    [Fact]
    public void A_mission_far_above_the_player_s_level_cannot_be_started_but_can_be_left()
    {
        LoadCartas.myequipo.NivelCombate = 479;
        EnterFirstMission();

        Tap(Key.Enter);
        Assert.False(Mission.isplayingmision);

        // The refused start must not shut the player in: Home still works.
        Click("Screens/Home");
        Assert.Equal(MenuRoutes.Hub, Scene.Name);
    }

    [Fact]
    public void An_immediate_start_without_bullets_shows_the_warning()
    {
        // Asks for the start without waiting at the panel. The request must be gone afterwards
        // even though the lack of bullets stopped it.
        Prefs.SetInt("base", 1);
        Prefs.SetInt("bulletsGamblit", 0);

        EnterFirstMission();

        Assert.True(ButtonAt("NoAmmo/Window/Video").IsReachable);
        Assert.False(Mission.isplayingmision || Prefs.Has("base"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void The_shooting_range_is_free_once_and_then_costs_a_video(int visits, int videos)
    {
        // Registers an empty scene under this name, so that the change of scene has something to
        // load.
        Resources.AddText("Scenes/scene_DailyShooting", "<scene/>");
        Prefs.SetInt("zs_nextmissionID", 1);
        Prefs.SetInt("show_bonus", 1);
        Prefs.SetInt("numGamblings", visits);
        EnterFirstMission();

        Click("Offers/Bonus");
        Seconds(5);

        Assert.Equal(("scene_DailyShooting", videos), (Scene.Name, Korvane.video_rewards_seen));
    }
}
