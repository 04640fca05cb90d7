/*
 * Plays program starts on simulated time and checks which mission is reached, what the player is
 * told and what is left on disk. A test prepares or damages the stored files and preferences and
 * then calls Launch or Startup.Enter. Arrive steps the simulation until a scene load is waiting
 * and reads the mission from static state. Tests that span two runs save, call Relaunch and start
 * again, so the order of those three steps matters. Where a start stops at a message, the test has
 * to answer it before Arrive can get through.
 */
namespace Halvex.Tests;

public class StartTests : SaveTest
{
    /// <summary>
    /// Looked up on each use, so it follows AppExitManager.instance across a Relaunch instead of
    /// holding on to an earlier dialog.
    /// </summary>
    static ErrorUI Error => AppExitManager.instance.Error;

    /// <summary>
    /// The pattern also takes null, so this is false before the film's player exists as well as
    /// while it stands still.
    /// </summary>
    static bool IsTitleFilmOn => Scene.Find<VideoPlayer>() is { IsPlaying: true };

    /// Runs until the loading screen has chosen a scene, without building that scene.
    static (string Scene, string Mission) Arrive()
    {
        RunUntil(() => Korvane.LoadSceneOperationData != null);
        return (Korvane.LoadSceneOperationData.Name, Korvane.mission_load);
    }

    /// <summary>
    /// Stores an answer under the consent key first, so the start goes straight on without a key
    /// press or the forty seconds' wait of the consent panel.
    /// </summary>
    static void Launch()
    {
        Prefs.SetInt("hx_privacy", 0);
        Startup.Enter(null, null);
    }

    /// <summary>
    /// The 45 seconds with the terms open are longer than the panel's own wait of forty, so that
    /// wait must not run out meanwhile. After Escape, consent is still missing at 39 seconds and
    /// there at 41. Escape must close the terms only, without raising an ErrorUI.
    /// </summary>
    [Fact]
    public void Nobody_consents_while_he_reads_the_terms_and_Escape_closes_them()
    {
        Startup.Enter(null, null);
        Seconds(1);
        Scene.Find<AndroidPermissions>()!.OpenTermsofService();
        Seconds(45);
        Assert.False(Prefs.Has("hx_privacy"));

        Input.Tap(Key.Escape);
        Seconds(39);
        Assert.Equal((null, false), (Scene.Find<ErrorUI>(), Prefs.Has("hx_privacy")));
        Seconds(2);
        Assert.True(Prefs.Has("hx_privacy"));
    }

    [Fact]
    public void A_first_start_asks_for_consent_shows_the_title_film_and_leads_into_the_first_mission()
    {
        Startup.Enter(null, null);
        Seconds(1);
        Assert.Equal("intro_permissions", Scene.Name);
        // Before the player has agreed, nothing may be written to the data folder.
        Assert.Empty(Directory.GetFiles(App.DataFolder));

        Input.Tap(Key.Enter);
        RunUntil(() => IsTitleFilmOn);
        // The film holds the start back: 25 seconds into it no scene load is waiting and no menu
        // music is live.
        Seconds(25);
        Assert.Equal((null, null), (Korvane.LoadSceneOperationData, musicmenu.instance.Live));
        Assert.Equal(("scene_selva", "mission_selva_1"), Arrive());
        Assert.Equal(Korvane.SCREENS.intro, Korvane.currentScreen);

        Relaunch();
        // Read after Relaunch, so these values show what was stored and not what was still in
        // memory.
        Assert.Equal((1, 60, 1), (Prefs.GetInt("hx_privacy"), Prefs.GetInt("Levelfps"), Prefs.GetInt("allow_freebullets")));
        // False means that the install is already on record, which the first start must have seen
        // to.
        Assert.False(introScript.RecordInstall());
    }

    /// <summary>
    /// The second run gets no keys and only 30 frames, so it reaches a mission only if it need not
    /// ask for consent again.
    /// </summary>
    [Fact]
    public void The_real_program_goes_from_consent_to_the_first_mission_and_next_time_to_the_stored_one()
    {
        var first = GameRun.Start("--speed", "0", "--frames", "300", "--keys", "5:Enter 200:Enter 230:Enter").AssertClean();
        Assert.Equal("mission_selva_1", first["mission"]);

        // The index counts from zero, so 1 stands for mission_selva_2. It has to be saved before
        // the second run starts, which reads it from the stored preferences.
        Korvane.Set_zs_nextmissionID(1);
        Prefs.Save();
        Assert.Equal("mission_selva_2", GameRun.Start("--speed", "0", "--frames", "30").AssertClean()["mission"]);
    }

    /// <summary>
    /// Korean has no word of its own here and gets the English one, together with the extra notice.
    /// The scene is still the panel's at 39 seconds and must be "intro" by 40.5.
    /// </summary>
    [Theory]
    [InlineData("es", "ACEPTO", false)]
    [InlineData("ko", "ACCEPT", true)]
    public void The_consent_panel_speaks_the_devices_language_and_waits_forty_seconds(
        string language, string word, bool hasNotice)
    {
        Settings.Set("language", language);
        Startup.Enter(null, null);
        Skip(39);
        var gate = Scene.Find<AndroidPermissions>();
        Assert.Equal((word, hasNotice), (gate.privacy_agree.Text, gate.korean_notice.IsOn));
        RunUntil(() => Scene.Name == "intro", seconds: 1.5f);
    }

    /// <summary>
    /// Index 3 opens the fourth mission and leaves the round alone. Index 999 lies past the end, so
    /// the campaign starts over at 0 and the round rises from 1 to 2. A negative index also becomes
    /// 0, but without a new round. The 7 gold show that the progress was read on the way.
    /// </summary>
    [Theory]
    [InlineData(3, "mission_selva_4", 3, 1)]
    [InlineData(999, "mission_selva_1", 0, 2)]
    [InlineData(-1, "mission_selva_1", 0, 1)]
    public void A_later_start_opens_the_next_mission(int next, string mission, int nextAfterwards, int round)
    {
        Write(Progress, ProgressWithGold(7));
        Prefs.SetInt("zs_nextmissionID", next);
        Launch();
        Assert.Equal(("scene_selva", mission), Arrive());
        Assert.Equal(7, Korvane.gold());
        Assert.Equal((nextAfterwards, round), (Korvane.zs_nextmissionID, Prefs.GetInt("gamblitDifficulty", 1)));
    }

    /// <summary>
    /// Hard mode and the selected weapon are static and outlive the mission they were chosen for,
    /// so the start has to clear them before it loads a campaign mission.
    /// </summary>
    [Fact]
    public void Coming_back_to_the_campaign_ends_what_was_chosen_for_another_mission()
    {
        Write(Progress, ProgressWithGold(7));
        (MissionTempData.isModeHard, MLoadMission.SelectedWeapon) = (true, new());
        Launch();
        Arrive();
        Assert.Equal((false, null), (MissionTempData.isModeHard, MLoadMission.SelectedWeapon));
    }

    /// <summary>
    /// With both copies of the preferences unreadable, the index and the bullets can only come from
    /// the progress that savegame wrote. A new player has 50 bullets, so 25 more make the expected
    /// 75.
    /// </summary>
    [Fact]
    public void Damaged_preferences_are_kept_aside_and_do_not_cost_the_campaign()
    {
        introScript.RecordInstall();
        Korvane.Set_zs_nextmissionID(3);
        Korvane.AddBulletsGamblit(25);
        Korvane.savegame(saveToCloud: false);
        Write("prefs.json", "damaged");
        Write("prefs.json.tmp", "damaged too");
        Relaunch();

        Launch();
        Assert.Equal(("scene_selva", "mission_selva_4"), Arrive());
        Assert.Equal((75, 1), (Korvane.bulletsGamblit, Prefs.GetInt("allow_refill")));
        Assert.Equal("damaged", TextOf("prefs.json.damaged"));
    }

    /// <summary>
    /// Here the preferences stay whole and only the progress is lost, so index 10 still leads to
    /// mission_5. The cleared missions and the open doors have to be worked out from that index.
    /// </summary>
    [Fact]
    public void A_progress_that_is_lost_does_not_shut_the_doors_that_the_campaign_has_passed()
    {
        introScript.RecordInstall();
        Korvane.Set_zs_nextmissionID(10);
        Korvane.savegame(saveToCloud: false);
        Write(Progress, "damaged");
        Write(Progress + ".tmp", "damaged too");
        Relaunch();

        Launch();
        // The start waits at this message, and Arrive would not end while it is open.
        RunUntil(() => Error.IsOpen);
        Error.Close();
        Assert.Equal("mission_5", Arrive().Mission);
        Assert.Equal((true, false, 10), (MenuRoutes.IsTeamOpen, MenuRoutes.IsMarketOpen, Korvane.CampaignClearedMissions));
    }

    /// <summary>
    /// The backup is made at index 8 and the campaign then goes on to 10. Whether that older backup
    /// or nothing at all is left, the start must trust the index and count the passed missions as
    /// won again.
    /// </summary>
    [Theory]
    [InlineData("older backup")]
    [InlineData("nothing")]
    public void A_campaign_that_has_outrun_the_progress_goes_on_from_its_place(string left)
    {
        introScript.RecordInstall();
        Korvane.Set_zs_nextmissionID(8);
        Campaign.CountPassedAsWon();
        SavedData.CreateBackup();
        Korvane.Set_zs_nextmissionID(10);
        Campaign.CountPassedAsWon();
        Korvane.savegame(saveToCloud: false);
        Relaunch();
        // The pattern also catches the progress file's neighbours with longer endings. In the
        // first case the .bk file alone survives.
        foreach (string path in Directory.GetFiles(App.DataFolder, Progress + "*"))
            if (left == "nothing" || !path.EndsWith(".bk")) File.Delete(path);

        Launch();
        // Falling back on a backup is told and has to be closed; with nothing left, the start goes
        // through without a message.
        if (left != "nothing")
        {
            Seconds(2);
            Error.Close();
        }
        Assert.Equal("mission_5", Arrive().Mission);
        Assert.True(Campaign.IsWon("mission_4", hard: false));
        Assert.Equal(10, Korvane.CampaignClearedMissions);
    }

    /// <summary>
    /// Wins are counted up to index 8 and the index is then set by hand, once ahead of them and
    /// once behind. The start keeps the index in both cases. A round of 3 comes back as 2, while 1
    /// stays 1, and mission_4 remains won.
    /// </summary>
    [Theory]
    [InlineData(10, 1, "mission_5", 1)]
    [InlineData(2, 3, "mission_selva_3", 2)]
    public void Where_hard_wins_have_moved_the_campaign_doors_are_open_and_weapons_unharmed(
        int next, int round, string mission, int roundAfterwards)
    {
        introScript.RecordInstall();
        Korvane.Set_zs_nextmissionID(8);
        Campaign.CountPassedAsWon();
        foreach (var row in MissionsData.Load().MissionsList) SavedData.SaveInt(row.MissionString + "_obj_pro_0", 1);
        for (int replay = 0; replay < 2; replay++) MissionResults.CountWin("mission_metro_6", isHard: false);
        Korvane.Set_zs_nextmissionID(next);
        Prefs.SetInt("gamblitDifficulty", round);
        Korvane.savegame(saveToCloud: false);
        Relaunch();

        Launch();

        // The tuple is evaluated from left to right, so Arrive runs the start before the round is
        // read. The other way round, it would show the value from before the start.
        Assert.Equal((mission, roundAfterwards), (Arrive().Mission, Korvane.CampaignRound));
        Assert.True(Campaign.IsWon("mission_4", hard: false));
    }

    /// <summary>
    /// Pausing the app while the message is open must not write over the damaged file. Only after
    /// the message is closed does its content turn up under the .damaged name.
    /// </summary>
    [Theory]
    [InlineData(Progress, "progress")]
    [InlineData(Cards, "card collection")]
    public void A_damaged_file_is_told_before_anything_is_written(string file, string word)
    {
        // Gives the Cards case a whole progress file; in the Progress case the next line replaces
        // it.
        Write(Progress, ProgressWithGold(7));
        Write(file, "damaged");
        Launch();
        Seconds(2);
        App.SetPaused(true);
        Assert.True(Error.IsOpen);
        Assert.Contains(word, Error.ContentText.Text);
        Assert.Equal("damaged", TextOf(file));

        Error.Close();
        Arrive();
        Assert.Equal("damaged", TextOf(file + ".damaged"));
    }

    /// <summary>
    /// While the file is locked, the start stays in the intro scene and names the file in a dialog.
    /// Button2 lets it try again, and then the stored mission and gold must be there.
    /// </summary>
    [Theory]
    [InlineData(Progress)]
    [InlineData(Cards)]
    [InlineData("prefs.json")]
    public void A_locked_file_is_named_and_waited_for(string file)
    {
        introScript.RecordInstall();
        LoadCartas.initializeCards();
        Korvane.addgold(7);
        Korvane.Set_zs_nextmissionID(3);
        Korvane.savegame(saveToCloud: false);
        string saved = TextOf(file);
        Relaunch();

        using (Lock(file))
        {
            Launch();
            RunUntil(() => Scene.Name == introScript.SceneName && AppExitManager.instance.ModalDialog.IsOpen);
            Assert.Contains(file, AppExitManager.instance.ModalDialog.Content.Text);
            Korvane.savegame(saveToCloud: false);
        }
        // The lock is gone, so this save could reach the disk, but the question is still
        // unanswered and the stored data not yet taken in. Writing now would replace it with an
        // empty state.
        Korvane.savegame(saveToCloud: false);
        Assert.Equal(saved, TextOf(file));

        AppExitManager.instance.ModalDialog.Button2_Click();
        Assert.Equal((("scene_selva", "mission_selva_4"), 7), (Arrive(), Korvane.gold()));
    }

    [Fact]
    public void Falling_back_on_a_backup_is_told()
    {
        Write(Progress, "damaged");
        Write(Progress + ".bk", ProgressWithGold(7));
        Launch();
        Seconds(2);
        Assert.True(Error.IsOpen);
        Assert.Contains("backup", Error.ContentText.Text);
    }

    /// <summary>
    /// Four minutes back are tolerated and six are counted as one travel, so the limit lies between
    /// them.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(6, 1)]
    public void A_clock_that_was_set_back_is_noticed(int minutesBack, int travels)
    {
        var saved = Clock.UtcNow = new DateTime(2030, 1, 1);
        introScript.RecordInstall();
        SavedData.saveAllDataLocal();
        Relaunch();

        Clock.UtcNow = saved.AddMinutes(-minutesBack);
        Launch();
        // The && binds tighter than the ||: the wait ends on arrival, or on a counted travel once
        // its message is open, because that message holds the arrival up.
        RunUntil(() => Korvane.LoadSceneOperationData != null || Korvane.TimeTravels > 0 && Error.IsOpen);
        Assert.Equal(travels, Korvane.TimeTravels);
    }

    [Fact]
    public void A_sign_in_without_an_answer_costs_five_seconds()
    {
        Settings.Set("cloud_folder", "shared");
        Account.Service.Answers = Answers.Never;
        Launch();
        RunUntil(() => IsTitleFilmOn);
        Assert.InRange(Time.Real, 5, 5.5f);
    }

    /// <summary>
    /// The file holds 7 gold and memory holds 8. When Progress cannot be written, the eighth exists
    /// in memory alone, so loading "intro" again must not read the file back over it.
    /// </summary>
    [Theory]
    [InlineData("another file")]
    [InlineData(Progress)]
    public void Coming_back_to_the_loading_screen_loses_nothing(string unwritable)
    {
        Write(Progress, ProgressWithGold(7));
        Block(unwritable);
        Korvane.addgold(1);
        Scene.Load("intro");
        Arrive();
        Assert.Equal(8, Korvane.gold());
    }

    /// <summary>
    /// Reminders are set when focus is lost and withdrawn when it returns, without leaving the
    /// current screen. The second half never calls savegame, so the coins, the bullets (50 + 5) and
    /// the cards survive only if ShutDown stores them.
    /// </summary>
    [Fact]
    public void Losing_focus_schedules_reminders_and_closing_the_window_saves()
    {
        Startup.StartServices();
        Korvane.Navigate(Korvane.SCREENS.market);
        App.SetFocused(false);
        Assert.Equal([60, 61, 62], Reminders.Scheduled.Select(reminder => reminder.Id));
        App.SetFocused(true);
        Assert.Empty(Reminders.Scheduled);
        Assert.Equal(Korvane.SCREENS.market, Korvane.currentScreen);

        Korvane.addcoins(30);
        Korvane.AddBulletsGamblit(5);
        LoadCartas.AddSpecificCard(LoadCartas.FindCard(1), 3);
        App.ShutDown();
        Relaunch();
        Assert.Equal((30, 55), (Korvane.monedas(), Korvane.bulletsGamblit));
        Assert.Equal(3, LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(1)).count);
    }

    [Fact]
    public void Only_a_save_that_fails_is_told()
    {
        var notice = AppExitManager.instance.GetAllInChildren<SyncingNotification>().Single(it => it.Local);
        Frames();
        Korvane.savegame(saveToCloud: false);
        Assert.False(notice.Visible);
        Block(Progress);
        Korvane.savegame(saveToCloud: false);
        RunUntil(() => notice.ErrorImg.Enabled && notice.Root.IsOn);
    }

    /// <summary>
    /// The steps lead to absolute times. Outside the experiment the first request is granted at 299
    /// and later ones are not. Inside it 299 is too early, 301 is granted, 779 comes 478 seconds
    /// later and is refused, and 782 comes after 481, past the eight minutes. Cancelling must not
    /// store "rated_us".
    /// </summary>
    [Theory]
    [InlineData(false, new[] { 299 })]
    [InlineData(true, new[] { 301, 782 })]
    public void A_rating_is_asked_for_once_a_run_or_every_eight_minutes(bool isInExperiment, int[] expected)
    {
        SavedData.SaveBool("abtest_newrateus", isInExperiment);
        List<int> asked = [];
        foreach (int second in (int[])[299, 301, 779, 782])
        {
            World.Step(second - Time.Real);
            AppExitManager.instance.ShowRateUs();
            if (Scene.Find<RateUsPopUp>() is not { } popUp) continue;
            asked.Add(second);
            popUp.OnResponse(RateUsPopUp.Response.CANCEL);
        }
        Assert.Equal(expected, asked);
        Assert.False(SavedData.HasData("rated_us"));
    }

    /// <summary>
    /// The first Hide has nothing to hide and must not take the count below zero. Two Shows and one
    /// Hide then leave 1 and the panel stays; a count of -1 would end at 0 and remove it.
    /// </summary>
    [Fact]
    public void The_connecting_panel_is_counted_and_ends_with_the_scene()
    {
        var manager = AppExitManager.instance;
        manager.HideConnectingPanel();
        manager.ShowConnectingPanel();
        manager.ShowConnectingPanel();
        manager.HideConnectingPanel();
        Assert.NotNull(Scene.FindObject("Band/Wheel"));

        // The new scene brings an AppExitManager of its own. The earlier one must stay and the
        // twin must go.
        Resources.AddText("Scenes/empty", """<scene index="9"><object name="Twin"><AppExitManager/></object></scene>""");
        Scene.Load("empty");
        Frames();
        Assert.Null(Scene.FindObject("Band/Wheel"));
        Assert.Same(manager, Assert.Single(Scene.FindAll<AppExitManager>()));
    }

    /// <summary>
    /// The limit is 1800 seconds: nothing is pending at 1799, and the load is there at 1801. Of
    /// these scene indices only 7 leads back to the hub.
    /// </summary>
    [Theory]
    [InlineData(1, null)]
    [InlineData(7, "main")]
    [InlineData(8, null)]
    public void A_long_stay_in_a_menu_leads_back_to_the_hub(int sceneIndex, string? next)
    {
        Resources.AddText("Scenes/empty", $"""<scene index="{sceneIndex}"/>""");
        Startup.StartServices();
        Scene.Load("empty");
        Frames();
        World.Step(1799);
        Assert.Null(Scene.PendingLoad);
        World.Step(2);
        Assert.Equal(next, Scene.PendingLoad?.Name);
    }

    /// <summary>
    /// The question stays open for 9000 seconds, five times the limit, without a load. The half
    /// hour then counts in full from the answer, for both kinds of dialog.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_return_to_the_hub_waits_half_an_hour_from_the_answer_to_a_question(bool isAboutGames)
    {
        Resources.AddText("Scenes/empty", """<scene index="7"/>""");
        Startup.StartServices();
        Scene.Load("empty");
        Frames();
        var question = isAboutGames ? AppExitManager.instance.ReplaceDialog : AppExitManager.instance.ModalDialog;
        question.Show("", "", "", "", null, null);
        World.Step(9000);
        question.Button2_Click();
        World.Step(1799);
        Assert.Null(Scene.PendingLoad);
        World.Step(2);
        Assert.Equal("main", Scene.PendingLoad?.Name);
    }
}
