/*
 * Follows the ways between the hub, the map, the equipment and a mission, by mouse and by keys,
 * and checks what the hub and map show of the campaign's progress. Most tests save stars or the
 * campaign index, enter a scene and then press keys or click. Where only the mission asked for
 * matters, PressAndHoldScene stops the scene change, so the map remains alive and
 * Korvane.mission_load can be read. The tests with waiting chapters move Clock.UtcNow forward and
 * compare the remaining time and price.
 */
namespace Halvex.Tests;

public class NavigationTests : MenuTest
{
    static CanvasUIMissions Map => Scene.Find<CanvasUIMissions>();

    /// The next scene is left unbuilt: it is enough to know which was asked for.
    static void PressAndHoldScene(Key key)
    {
        Input.Tap(key);
        Frames();
        // The frame before this lets the key press be handled and the load begin; only then is
        // there a PendingLoad to hold. If the key started nothing, this line throws and the test
        // fails.
        Scene.PendingLoad.MaySwitch = false;
        Frames(2);
    }

    /// <summary>
    /// Three layers are stacked on the map: a selected mission, the ranking and the gold panel.
    /// Each Escape may remove just the topmost one. The fourth returns to the hub, the fifth asks
    /// whether to quit, and the sixth dismisses that question without quitting.
    /// </summary>
    [Fact]
    public void Escape_leads_back_one_step_at_a_time_and_ends_at_a_question()
    {
        Win(1);
        Enter(MenuRoutes.Hub);
        Tap(Key.Enter);
        Click("mission_selva_2");
        Click("Card/Shortcuts/League");
        Click("Gold/Plus");

        Tap(Key.Escape);
        Assert.Equal((false, true), (Bar.GoldPanel.isOpened(), CanvasUIInicio.instance.panelRanking.isOpened()));
        Tap(Key.Escape);
        Assert.False(CanvasUIInicio.instance.panelRanking.isOpened());
        Assert.Equal("mission_selva_2", Map.currentMissionData?.MissionString);
        Tap(Key.Escape);
        Assert.Null(Map.currentMissionData);
        Tap(Key.Escape);
        Assert.Equal((MenuRoutes.Hub, false), (Scene.Name, AppExitManager.instance.ModalDialog.IsOpen));
        Tap(Key.Escape);
        Assert.True(AppExitManager.instance.ModalDialog.IsOpen);
        Tap(Key.Escape);
        Assert.Equal((false, false), (AppExitManager.instance.ModalDialog.IsOpen, App.WantsToQuit));
    }

    [Fact]
    public void A_mission_s_panel_on_the_map_leads_to_the_equipment_and_back()
    {
        _ = Singleton<SceneNameLogger>.Instance;
        Win(1);
        Enter(MenuRoutes.Hub);
        Tap(Key.Enter);
        Click("mission_selva_2");

        Click("Card/Shortcuts/Weapons");
        Assert.Equal("Characters", Scene.Name);
        Tap(Key.Escape);
        Assert.Equal(MenuRoutes.Map, Scene.Name);
    }

    /// <summary>
    /// Stars and the saved campaign index both open missions, and the one that reaches further
    /// counts. Index 4 opens missions 1 to 5 with a single win, while three wins open 1 to 4 at
    /// index 0. Continue ignores how far the map is open and takes the first gap: mission 2 in the
    /// third row.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 0, "1", 1)]
    [InlineData(new[] { 1, 2 }, 2, "123", 3)]
    [InlineData(new[] { 1 }, 4, "12345", 2)]
    [InlineData(new[] { 1, 2, 3 }, 0, "1234", 4)]
    public void Continue_leads_to_the_first_open_mission_without_a_star(int[] won, int campaignIndex, string open, int next)
    {
        Win(won);
        Prefs.SetInt("zs_nextmissionID", campaignIndex);
        Enter(MenuRoutes.Map);
        Assert.Equal(open, string.Concat(Map.MissionUIs.Where(node => node.isActivePlay).Select(node => node.number.Text)));

        PressAndHoldScene(Key.Enter);

        Assert.Equal($"mission_selva_{next}", Korvane.mission_load);
    }

    [Fact]
    public void A_mission_can_be_chosen_and_started_with_the_keys_alone()
    {
        Win(1, 2, 3);
        Enter(MenuRoutes.Map);

        foreach (Key key in new[] { Key.Up, Key.Up, Key.Enter, Key.Left, Key.Enter })
            Tap(key);
        PressAndHoldScene(Key.Enter);

        // Mission 4 is open too and is what Continue would start after three wins. Its absence
        // from this list proves that the arrow keys really moved the choice.
        Assert.Contains(Korvane.mission_load, (string[])["mission_selva_1", "mission_selva_2", "mission_selva_3"]);
    }

    [Fact]
    public void A_second_start_changes_nothing()
    {
        Win(1, 2);
        Enter(MenuRoutes.Map);
        Click("mission_selva_2");

        // The held load keeps the map alive, so a second start can be tried while the first is
        // pending. It may neither replace the mission nor count a second time towards the daily
        // reward.
        PressAndHoldScene(Key.Enter);
        Map.Continue(Map.MissionUIs.First());

        Assert.Equal(("mission_selva_2", 1), (Korvane.mission_load, DailyRewardUtils.GetDailyValue("DAILY_REWARDS_MISSIONS")));
    }

    [Theory]
    [InlineData(MenuRoutes.Hub)]
    [InlineData(MenuRoutes.Map)]
    public void With_everything_earned_no_door_leads_to_a_scene_that_is_missing(string scene)
    {
        foreach (MissionData row in MissionsData.Load().MissionsList)
            SavedData.SaveInt(row.MissionString + "_obj_0", 1);
        Prefs.SetInt("zs_nextmissionID", 20);
        Enter(scene);

        // Closed doors are pressed as well as the chapters' detail buttons; the frames that follow
        // give a wrongly requested scene time to load, which the scene name would reveal.
        foreach (MenuDoor door in Scene.FindAll<MenuDoor>().Where(door => !door.IsOpen))
            door.Press();
        foreach (EpisodioUI chapter in Scene.FindAll<EpisodioUI>())
            chapter.DetailsOnClick();
        Frames(2);

        Assert.Equal(scene, Scene.Name);
        Assert.DoesNotContain(Scene.FindAll<MissionUI>(true), node => node.isActivePlay && !node.missionData.IsPlayable);
    }

    /// <summary>
    /// Chapter 2 takes 3600 seconds or 100 gold to open. After 1790 seconds some 1810 remain, so
    /// the price has fallen to 51, rounded up, and 60 gold leaves 9. In the other row the clock
    /// moves on by 1809.5 seconds and the last half second runs out during Seconds(1.5), with the
    /// gold untouched.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_chapter_that_waits_opens_for_the_gold_shown_or_when_its_time_is_over(bool pays)
    {
        Resources.AddText("missions/mission_1", Resources.Load<TextFile>("missions/mission_selva_1").Text);
        Resources.AddText("Scenes/scene01", "<scene/>");
        (Campaign.Chapters[1].TimeToUnlockSeconds, Campaign.Chapters[1].GoldToUnlock) = (3600, 100);
        DataChaptersUtils.UnlockingType(DataChaptersUtils.UnlockType.GOLD);
        WinFirstChapter();
        Campaign.NoteFirstWin(Campaign.LastMissionOf(Campaign.Chapters[0]), hard: false);
        Clock.UtcNow += TimeSpan.FromSeconds(1790);
        Enter(MenuRoutes.Map);
        Assert.InRange((CanvasUIMissions.PendingChapter.UnlockTime - Clock.Now).TotalSeconds, 1805, 1811);
        // The first press comes without gold and must lead to the shop instead of opening the
        // chapter. Escape closes that panel before the button is used again.
        Click("Countdown/Unlock");
        Assert.True(Bar.GoldPanel.isOpened());
        Tap(Key.Escape);
        Korvane.addgold(60);

        if (pays) Click("Countdown/Unlock");
        else Clock.UtcNow += TimeSpan.FromSeconds(1809.5);
        Seconds(1.5f);

        Assert.Equal((true, pays ? 9 : 60), (Scene.FindObject("Chapter2").Get<EpisodioUI>().detailed_view, Korvane.gold()));
    }

    [Fact]
    public void A_first_win_is_celebrated_on_the_map_once()
    {
        Win(1);
        // Counting the win is what leaves the news for the map; the star itself is already saved.
        // The second count of the same mission leaves none.
        MissionResults.CountWin("mission_selva_1", isHard: false);
        Assert.True(FirstStarIsAwaited());

        MissionResults.CountWin("mission_selva_1", isHard: false);
        Assert.False(FirstStarIsAwaited());

        static bool FirstStarIsAwaited()
        {
            // Loads the scene directly, because the 0.6 seconds in Enter could hide the start of
            // the animation. A star still disabled after five frames is being awaited. In either
            // case it must be shown at full size 1.5 seconds later.
            Scene.Load(MenuRoutes.Map);
            Frames(5);
            Image star = Map.MissionUIs.First().stars_images[0];
            bool isAway = !star.Enabled;
            Seconds(1.5f);
            Assert.Equal((true, Vector3.One), (star.Enabled, star.Transform.LocalScale));
            return isAway;
        }
    }

    [Fact]
    public void A_change_of_language_reaches_the_map_and_its_open_panel_at_once()
    {
        Enter(MenuRoutes.Map);
        Click("mission_selva_1");

        // The map and panel are already open, and a single frame passes without a reload, so the
        // texts must be replaced in place. The second node is locked and therefore names its
        // condition, to win mission 1.
        LoadLanguage.change_language_to("de");
        Frames();

        Assert.Equal("Gewinne Mission 1", Map.MissionUIs.ElementAt(1).title.Text);
        Assert.StartsWith("KAPITEL 1", CanvasUIInicio.instance.briefing.number.Text);
    }

    [Fact]
    public void The_hub_shows_the_chapter_s_progress()
    {
        Win(1, 2, 3);
        SavedData.SaveInt("mission_selva_1_obj_2", 1);

        Enter(MenuRoutes.Hub);
        Seconds(0.6f);

        var hub = Scene.Find<MainMenuController>();
        int missions = Campaign.Chapters[0].num_missions;
        // Three missions are won, with four stars in all. The percentages use integer division, so
        // fractions are dropped: 400 / 30 would show as 13%.
        Assert.Equal(
            ($"{300 / missions}%", $"{400 / (missions * Campaign.StarsPerMission)}%"),
            (hub.campaign_missions.percentage.Text, hub.campaign_stars.percentage.Text));
        Assert.Equal($"4/{Campaign.PossibleStars()}", hub.stars_text.Text);
    }

    /// <summary>
    /// Win saves normal stars only. The finished first chapter therefore moves the hub to chapter 2
    /// in normal mode, while hard mode still stands at chapter 1. The mode must be set before the
    /// hub loads.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void The_hub_shows_the_chapter_that_is_in_progress_in_the_chosen_mode(bool isHard, int chapter)
    {
        WinFirstChapter();
        MissionTempData.isModeHard = isHard;
        Enter(MenuRoutes.Hub);
        Assert.Equal(LoadLanguage.Upper(Campaign.Chapters[chapter - 1].Title), Scene.Find<MainMenuController>().chapter_title.Text);
    }
}
