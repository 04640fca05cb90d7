/*
 * Checks which chapter and mission the campaign map opens, which missions can be chosen there, and
 * how a mission is started, paid for or left. The tests mostly write the saved progress first and
 * then call Enter, since the map takes its state from those values when it loads. After that they
 * click by object path and read the outcome from the scene, SavedData and the static state of
 * Korvane. Map and OpenChapter search the current scene at each use, so they still give the right
 * object after a scene change.
 */
namespace Halvex.Tests;

public class MapChoiceTests : MenuTest
{
    static CanvasUIMissions Map => Scene.Find<CanvasUIMissions>();

    /// <summary>
    /// Single also tests a rule: exactly one chapter may show its details. With none or two open it
    /// throws, and the calling test fails.
    /// </summary>
    static string OpenChapter() => Scene.FindAll<EpisodioUI>().Single(chapter => chapter.detailed_view).Name;

    /// <summary>
    /// The rows imply a price of 30: with one earlier use, 31 gold leaves 1 and the fight starts,
    /// while 29 stays untouched and the gold panel opens. With no earlier use even 0 gold is
    /// enough.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, 0)]
    [InlineData(1, 29, false, 29)]
    [InlineData(1, 31, true, 1)]
    public void The_first_try_in_god_mode_is_free_and_a_later_one_leads_to_the_shop_when_gold_is_short(
        int uses, int gold, bool starts, int goldLeft)
    {
        SavedData.SaveInt("mission_6_obj_0", 1);
        SavedData.SaveInt("GMC", uses);
        Korvane.addgold(gold);
        Enter(MenuRoutes.Map);
        Click("mission_selva_1");

        ButtonAt("Extras/GodMode").Press();

        Assert.Equal((starts, starts, goldLeft), (Korvane.MODE_DIOS, MenuRoutes.IsLeaving, Korvane.gold()));
        Assert.Equal(!starts, Bar.GoldPanel.isOpened());
    }

    /// <summary>
    /// God mode costs 30 of the 40 gold once it has been used before. Leaving before the fight
    /// restores both the gold and the use count (1 and 40), whereas fighting keeps the charge (2
    /// and 10).
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, 40)]
    [InlineData(1, false, 1, 40)]
    [InlineData(1, true, 2, 10)]
    public void Whoever_leaves_before_the_fight_gets_back_the_price_of_god_mode(int uses, bool fights, int usesLeft, int goldLeft)
    {
        SavedData.SaveInt("mission_6_obj_0", 1);
        SavedData.SaveInt("GMC", uses);
        Korvane.addgold(40);
        Enter(MenuRoutes.Map);
        Click("mission_selva_1");
        ButtonAt("Extras/GodMode").Press();
        // Waits up to 20 seconds for the mission to show its canvas. The pattern also matches a
        // null Live, so the wait covers the time before the mission exists. Enter, pressed
        // afterwards, is what begins the fight.
        for (int second = 0; second < 20 && SceneController.instance.Live is not { isShowCanvas: true }; second++) Seconds(1);
        if (fights) Tap(Key.Enter);
        Assert.Equal(fights, SceneController.instance.isplayingmision);

        // The refund has to survive the end of the program, so the state is saved, the game
        // relaunched and the map entered before gold and uses are read.
        AppExitManager.instance.Save();
        Relaunch();
        Enter(MenuRoutes.Map);

        Assert.Equal((usesLeft, goldLeft, false), (SavedData.LoadInt("GMC"), Korvane.gold(), Korvane.MODE_DIOS));
    }

    /// <summary>
    /// The flag is set by hand, without a mission, to show that loading the hub is enough to clear
    /// it.
    /// </summary>
    [Fact]
    public void God_mode_does_not_outlast_a_way_home_through_the_pause()
    {
        Korvane.MODE_DIOS = true;

        Enter(MenuRoutes.Hub);

        Assert.False(Korvane.MODE_DIOS);
    }

    /// <summary>
    /// The saved last mission opens Chapter1, so the button has to change the chapter as well as
    /// the mission. It goes to mission_7, the one after the starred mission_6, although missions 1
    /// to 5 of that chapter have no star here.
    /// </summary>
    [Fact]
    public void The_furthest_mission_is_found_in_a_closed_chapter()
    {
        WinFirstChapter();
        SavedData.SaveInt("mission_6_obj_0", 1);
        SavedData.SaveString("last_mission_selected", "mission_selva_2");
        SavedData.SaveBool("show_last_mission_selected", true);
        Enter(MenuRoutes.Map);
        Assert.Equal("Chapter1", OpenChapter());

        Click("Extras/Furthest");
        Assert.Equal(("Chapter2", "mission_7"), (OpenChapter(), Map.currentMissionData.MissionString));
    }

    /// `last` is the mission begun or clicked last, with so many stars; `marked` the one that the button starts.
    [Theory]
    [InlineData("", "mission_selva_1", "", 0, false, "Chapter1", "mission_selva_1")]
    [InlineData("mission_selva_6", "mission_1", "mission_selva_6", 1, true, "Chapter2", "mission_1")]
    [InlineData("mission_trendesierto_1", "mission_trendesierto_2", "mission_3", 1, false, "Chapter3", "mission_trendesierto_2")]
    [InlineData("mission_trendesierto_1", "mission_trendesierto_2", "mission_3", 1, true, "Chapter2", "mission_1")]
    [InlineData("mission_trendesierto_1", "mission_trendesierto_2", "mission_3", 3, true, "Chapter3", "mission_trendesierto_2")]
    [InlineData("mission_metro_6", "mission_selva_1", "mission_metro_6", 1, true, "Chapter1", "mission_selva_1")]
    [InlineData("mission_metro_6", "mission_4", "mission_lab_2", 1, false, "Chapter2", "mission_4")]
    [InlineData("mission_metro_6", "mission_4", "mission_lab_2", 1, true, "Chapter5", "mission_lab_1")]
    [InlineData("mission_metro_6", "mission_4", "mission_lab_4", 1, true, "Chapter2", "mission_4")]
    public void The_map_opens_where_the_campaign_stands_and_after_a_fight_where_stars_are_left(
        string won, string due, string last, int stars, bool isBackFromAFight, string opened, string marked)
    {
        if (won != "") Milestone.After(won)!.Reach();
        // An unclaimed crate can decide which chapter opens, as the test of the last crate shows.
        // Claiming them leaves the choice to progress and stars.
        ClaimCrates();
        // Only a mission that has just been won leaves news on the map.
        if (last != won) Campaign.TakeNews(due, Campaign.NewlyOpen, hard: false);
        // The saved progress is an index into the mission list, so the mission that is due must be
        // translated into its position there.
        Korvane.Set_zs_nextmissionID(MissionsData.Load().IndexOf(due));
        // Stars are saved from index 0 upwards. In the rows with mission_3, one star after a fight
        // leads back to Chapter2 and mission_1, while three stars lead on to the due
        // mission_trendesierto_2.
        for (int star = 0; star < stars; star++) SavedData.SaveInt($"{last}_obj_{star}", 1);
        SavedData.SaveString("last_mission_selected", last);
        SavedData.SaveBool("show_last_mission_selected", isBackFromAFight);

        Enter(MenuRoutes.Map);

        EpisodioUI chapter = Scene.FindObject(OpenChapter()).Get<EpisodioUI>();
        Assert.Equal((opened, marked), (chapter.Name, chapter.missions.Single(node => node.active_obj.IsOn).missionstring));
        // The caption tells the two cases apart: CONTINUE if the marked mission is the one that is
        // due, MORE_STARS if the map sends the player back to an earlier one.
        Assert.Equal(LoadLanguage.gettext(marked == due ? "CONTINUE" : "MORE_STARS"), chapter.ContinueBt.Text);
        // Opening the map uses the flag up, so a later visit is not taken for another return from
        // a fight.
        Assert.False(SavedData.LoadBool("show_last_mission_selected", true));
    }

    /// <summary>
    /// The same finished campaign is opened twice. While the crate of chapter 6 is unclaimed the
    /// map stays there, and once it is claimed the map starts over at Chapter1.
    /// </summary>
    [Fact]
    public void Whoever_has_just_won_the_campaign_finds_the_last_crate_before_it_begins_again()
    {
        Milestone.After("mission_metro_6")!.Reach();
        ClaimCrates(except: 6);
        Enter(MenuRoutes.Map);
        Assert.Equal("Chapter6", OpenChapter());

        ClaimCrates();
        Enter(MenuRoutes.Map);
        Assert.Equal("Chapter1", OpenChapter());
    }

    /// <summary>
    /// The progress and the unclaimed crate are those of the test above, but here chapters also
    /// need stars. Chapter 6 cannot be opened then, so the map has to fall back to Chapter1 instead
    /// of following the crate; OpenChapter would throw if no chapter were open.
    /// </summary>
    [Fact]
    public void A_crate_in_a_chapter_that_lacks_stars_does_not_leave_every_chapter_closed()
    {
        Milestone.After("mission_metro_6")!.Reach();
        ClaimCrates(except: 6);
        SavedData.SaveInt("idbuild", 270);
        SavedData.SaveBool("abtest_unlockbystars", true);

        Enter(MenuRoutes.Map);

        Assert.Equal("Chapter1", OpenChapter());
    }

    /// <summary>
    /// Marks the chapter crates as taken, apart from the chapter whose id is given. The default 0
    /// is meant to match no chapter, so a call without an argument claims them all.
    /// </summary>
    static void ClaimCrates(int except = 0)
    {
        foreach (var chapter in Campaign.Chapters)
            if (chapter.id != except) SavedData.SaveBool(chapter.preIndicesMission + "reward_chapter", true);
    }

    /// <summary>
    /// The map may scroll back to show the crate of Chapter1 only as far as the open chapter still
    /// fits on the screen. That works from mission_trendesierto_1 but not from the later
    /// mission_metro_1. The width check holds in both rows, so the open chapter takes precedence
    /// over the crate.
    /// </summary>
    [Theory]
    [InlineData("mission_trendesierto_1", true)]
    [InlineData("mission_metro_1", false)]
    public void A_crate_further_back_comes_into_view_if_the_open_chapter_stays_whole(string won, bool isInView)
    {
        Milestone.After(won)!.Reach();
        Enter(MenuRoutes.Map);
        Seconds(1);

        Assert.Equal(isInView, ButtonAt("Chapter1/Picture/Preview/Claim").IsReachable);
        Assert.True(Box.Of(Scene.FindObject(OpenChapter())).WorldCorners[2].X < Screen.Width);
    }

    /// <summary>
    /// The draw is random, so it is repeated 40 times. Each result must be playable and have its
    /// centre inside the scroll area after a second, and mission_1, just opened by winning the
    /// first chapter, must turn up at least once.
    /// </summary>
    [Fact]
    public void A_mission_chosen_at_random_can_be_played_and_comes_into_view()
    {
        WinFirstChapter();
        Enter(MenuRoutes.Map);
        HashSet<string> chosen = [];
        for (int draw = 0; draw < 40; draw++)
        {
            Map.SelectRandomMission();
            Seconds(1);
            MissionUI node = Map.MissionUIs.Single(each => each.missionstring == Map.currentMissionData.MissionString);
            Assert.True(node.isActivePlay && Box.Of(Map.myscroll).Contains(Box.Of(node).ScreenCenter));
            chosen.Add(node.missionstring);
        }
        Assert.Contains("mission_1", chosen);
    }

    /// <summary>
    /// Selecting a mission opens a panel that takes room from the map. After a second for the
    /// scroll to move, the centre of the clicked node must lie within the scroll area.
    /// </summary>
    [Fact]
    public void A_clicked_mission_does_not_stay_under_the_start_panel()
    {
        WinFirstChapter();
        for (int mission = 1; mission <= 6; mission++) SavedData.SaveInt($"mission_{mission}_obj_0", 1);
        Enter(MenuRoutes.Map);

        Click("mission_6");
        Seconds(1);

        MissionUI node = Map.MissionUIs.Single(each => each.missionstring == "mission_6");
        Assert.True(Box.Of(Map.myscroll).Contains(Box.Of(node).ScreenCenter));
    }

    [Fact]
    public void Whoever_arms_himself_for_a_mission_finds_it_selected_when_he_is_back()
    {
        // The property is read only for its effect: the logger must exist before the first scene
        // is entered, so that the way back from Characters is known.
        _ = Singleton<SceneNameLogger>.Instance;
        Win(1);
        Enter(MenuRoutes.Map);
        Click("mission_selva_2");
        Click("Weapons");
        Assert.Equal("Characters", Scene.Name);

        Click("Done");

        Assert.Equal((MenuRoutes.Map, "mission_selva_2"), (Scene.Name, Map.currentMissionData?.MissionString));
    }

    [Fact]
    public void A_forced_mission_cannot_be_changed_but_left()
    {
        WinFirstChapter();
        Enter(MenuRoutes.Map);
        // This call puts the map into the state in which a mission is forced on the player. A
        // click on another node, a change of chapter and a deselection are then tried in turn, and
        // none may change the selection; the back button still leaves.
        Map.MissionUIs.Single(node => node.missionstring == "mission_selva_2").newunlocked_step2();
        Seconds(1);

        Click("mission_selva_1");
        Map.ShowChapterDetails(1);
        Map.DeSelectMission();
        Assert.Equal("mission_selva_2", Map.currentMissionData.MissionString);

        CanvasUIUpper.instance.Press_backButton();
        Assert.True(MenuRoutes.IsLeaving);
    }

    /// <summary>
    /// Hard mode keeps its stars under a separate key, with `_obj_pro_`. One such star on
    /// mission_selva_1 opens two missions, that one and the next. Chapter2 is open in normal mode
    /// but locked in hard mode, so the switch has to move the map to Chapter1.
    /// </summary>
    [Fact]
    public void Hard_mode_has_its_own_locks_and_leaves_no_locked_chapter_open()
    {
        WinFirstChapter();
        SavedData.SaveInt("mission_trendesierto_8_obj_0", 1);
        SavedData.SaveInt("mission_nieve_1_obj_0", 1);
        SavedData.SaveInt("mission_selva_1_obj_pro_0", 1);
        SavedData.SaveString("last_mission_selected", "mission_1");
        Enter(MenuRoutes.Map);
        Assert.Equal("Chapter2", OpenChapter());

        Click("Hard");

        Assert.Equal(("Chapter1", 2), (OpenChapter(), Map.MissionUIs.Count(node => node.isActivePlay)));
        Assert.True(ButtonAt("Chapter1/Picture/Details/Claim").IsReachable);
    }

    /// <summary>
    /// Escape must be used up by the question: the popup goes and the counter drops from 5 to -10,
    /// but the mission behind it stays selected.
    /// </summary>
    [Fact]
    public void A_happy_player_is_asked_for_a_rating_and_escape_answers_only_that_question()
    {
        Win(1, 2, 3);
        Prefs.SetInt("zs_nextmissionID", 3);
        Korvane.rateus_happysituations = 5;
        Enter(MenuRoutes.Map);
        Click("mission_selva_4");
        Assert.NotNull(Scene.Find<RateUsPopUp>());

        Tap(Key.Escape);

        Assert.Equal((null, -10), (Scene.Find<RateUsPopUp>(), Korvane.rateus_happysituations));
        Assert.Equal("mission_selva_4", Map.currentMissionData?.MissionString);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_team_button_and_its_badges_wait_for_their_mission(bool isEarned)
    {
        if (isEarned) SavedData.SaveInt("mission_4_obj_0", 1);
        // Two copies of a card give the badges something to announce, so in the row without the
        // star they are off because of the lock and not for lack of news.
        LoadCartas.AddSpecificCard(LoadCartas.FindCard(1), 2);
        Enter(MenuRoutes.Hub);
        Assert.Equal((isEarned, isEarned), (Bar.bnt_equipo_notifs.IsOn, Scene.Find<MainMenuController>().notificationteam.IsOn));

        Click("Doors/Team");

        Assert.Equal(isEarned ? "equipo" : MenuRoutes.Hub, Scene.Name);
    }

    [Fact]
    public void The_options_hand_the_screen_back_to_the_map()
    {
        Enter(MenuRoutes.Map);
        // The current screen is kept apart from the scene name, so closing the options has to
        // restore both.
        Korvane.Navigate(Korvane.SCREENS.battleMap);
        Click("Screens/Options");

        Tap(Key.Escape);

        Assert.Equal((MenuRoutes.Map, Korvane.SCREENS.battleMap), (Scene.Name, Korvane.currentScreen));
    }

    [Fact]
    public void The_start_panel_changes_the_mode_only_for_a_mission_that_is_open_in_both_and_keeps_it_selected()
    {
        Win(1, 2);
        SavedData.SaveInt("mission_trendesierto_8_obj_0", 1);
        SavedData.SaveInt("mission_nieve_1_obj_0", 1);
        SavedData.SaveString("last_mission_selected", "mission_selva_3");
        Enter(MenuRoutes.Map);
        Click("mission_selva_2");
        // No hard star is saved, so mission_selva_2 is open in normal mode only and its panel
        // offers no switch. The first mission is open in both modes.
        Assert.False(CanvasUIInicio.instance.btn_modeHard.IsOn);
        Click("mission_selva_1");

        Click("ToHard");
        Assert.Equal((true, "mission_selva_1"), (MissionTempData.isModeHard, Map.currentMissionData?.MissionString));

        Click("ToNormal");
        Click("ToStore");
        Assert.Equal((false, true), (MissionTempData.isModeHard, Bar.GoldPanel.isOpened()));
    }

    [Fact]
    public void The_helicopter_shows_how_much_of_the_wait_is_over_and_can_be_hurried()
    {
        (Campaign.Chapters[1].TimeToUnlockSeconds, Campaign.Chapters[1].GoldToUnlock) = (3600, 100);
        DataChaptersUtils.UnlockingType(DataChaptersUtils.UnlockType.GOLD);
        WinFirstChapter();
        Campaign.NoteFirstWin(Campaign.LastMissionOf(Campaign.Chapters[0]), hard: false);
        // 910 of 3600 seconds are about 0.253 of the route, within the expected range. The rest
        // costs the same share of the 100 gold, rounded up: 2690 / 3600 gives 75, which leaves 5
        // of the 80.
        Clock.UtcNow += TimeSpan.FromSeconds(910);
        Korvane.addgold(80);
        Enter(MenuRoutes.Map);
        var trip = Scene.Find<ChapterTrip>();
        Assert.InRange(trip.helicopter.LocalPosition.X / trip.route.Box.Width, 0.25f, 0.26f);

        Click("Trip/Hurry");

        Assert.Equal(("Chapter2", 5, false), (OpenChapter(), Korvane.gold(), trip.Object.IsOn));
    }

    /// <summary>
    /// The controller of the running mission is remembered before the map is laid over it. Starting
    /// the same mission keeps that controller and begins the fight at once. Any other mission loads
    /// a scene, after which the old controller compares equal to null and the new fight has not
    /// begun. The map is gone in both cases.
    /// </summary>
    [Theory]
    [InlineData("mission_selva_1", true)]
    [InlineData("mission_selva_2", false)]
    public void Over_a_mission_the_map_starts_that_one_in_place_and_loads_any_other(string chosen, bool isInPlace)
    {
        Win(1);
        Korvane.mission_load = "mission_selva_1";
        Enter("scene_selva");
        for (int second = 0; second < 20 && CanvasUIInicio.instance is not { showingcanvas: true }; second++)
            Seconds(1);
        SceneController behind = SceneController.instance;
        Resources.Spawn("KorvanePrefabs/CanvasUIMissions");
        Seconds(0.6f);
        Click(chosen);

        Click("Card/Start");

        Assert.Equal((isInPlace, isInPlace), (behind != null, SceneController.instance.isplayingmision));
        Assert.Equal((chosen, null), (SceneController.instance.mission_name, Map));
    }
}
