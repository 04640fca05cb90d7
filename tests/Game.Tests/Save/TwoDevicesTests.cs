/*
 * Checks what happens when two devices share one cloud folder: when the player is asked which game
 * goes on, and that saves don't replace a game he has not decided about. The constructor leaves a
 * game with 50 gold in the folder and no files here, so a launch starts as a device without a
 * game. Tests then answer ReplaceDialog, which picks the game, and ModalDialog, which confirms it,
 * before they wait for arrival. Another device is played by writing its progress into the folder,
 * often through PlayElsewhere with 80 gold. Gold therefore tells whose game survived: 0 is a new
 * one, 50 the first device's, 80 the other's.
 */
namespace Halvex.Tests;

public class TwoDevicesTests : SaveTest
{
    /// <summary>
    /// xUnit builds a new instance for every test case, so each has a folder of its own, which
    /// Dispose deletes. Field initialisers run before constructor bodies, so the path is there when
    /// the constructor launches the game.
    /// </summary>
    readonly string cloud = Directory.CreateTempSubdirectory("halvex-cloud-").FullName;

    /// <summary>
    /// Looked up again at every use, so a test that launches a second time does not hold on to the
    /// manager of the run before.
    /// </summary>
    static AppExitManager Manager => AppExitManager.instance;

    /// Another machine has played up to the fourth mission and uploaded; this one has never run the game.
    public TwoDevicesTests()
    {
        Launch();
        RunUntil(() => HasArrived);
        Korvane.addgold(50);
        // The index counts from zero: 3 shows up later as mission_selva_4, while a new game stands
        // at mission_selva_1.
        Korvane.Set_zs_nextmissionID(3);
        SavedData.SaveBool("multidevice", true);
        Korvane.LoadSceneOperationData.MaySwitch = false;
        var upload = new CloudUpload();
        RunUntil(() => upload.HasSucceeded);
        // This must come after the upload has succeeded, because from here on the cloud holds the
        // only copy of the game. Only files directly in the folder go, not those in subfolders.
        Array.ForEach(Directory.GetFiles(App.DataFolder), File.Delete);
    }

    /// The title film is skipped.
    static bool HasArrived
    {
        // Reading this has a side effect: each poll by RunUntil presses skip if the film is there.
        // It is meant to be polled, not read once, since the film may turn up only after the first
        // look.
        get
        {
            Scene.Find<introskipvideo>()?.skipPress();
            return Korvane.LoadSceneOperationData != null;
        }
    }

    /// <summary>
    /// Only null falls back to the test's shared folder; other text is stored as it is, so a test
    /// can start with a different cloud. The method returns in the intro scene with questions still
    /// open, and the caller goes on with Answer, Arrive or RunUntil.
    /// </summary>
    void Launch(string? cloudFolder = null)
    {
        Relaunch();
        // Set after Relaunch and before Startup.Enter, so that the start already finds this
        // folder.
        Settings.Set("cloud_folder", cloudFolder ?? cloud);
        Prefs.SetInt("hx_privacy", 1);
        Startup.Enter(null, null);
        RunUntil(() => Scene.Name == "intro");
    }

    /// <summary>
    /// In ReplaceDialog button2 takes the cloud's game and button1 keeps the one here. In the
    /// ModalDialog that follows, button2 confirms and button1 goes back. ModalDialog also puts
    /// other questions, so what its buttons mean depends on the step the test has reached.
    /// </summary>
    static void Answer(DialogModal dialog, bool second)
    {
        RunUntil(() => dialog.IsOpen);
        (second ? dialog.button2 : dialog.button1).Press();
    }

    [Theory]
    [InlineData(true, 50, "mission_selva_4")]
    [InlineData(false, 0, "mission_selva_1")]
    public void A_new_device_asks_once_which_game_goes_on(bool takesCloud, int gold, string mission)
    {
        // The opposite answer is given first and withdrawn at the confirmation, so the question
        // has to come again. With takesCloud true the presses are button1, button1, button2,
        // button2, and 50 gold at mission_selva_4 must follow.
        Launch();
        Answer(Manager.ReplaceDialog, second: !takesCloud);
        Answer(Manager.ModalDialog, second: false);
        Answer(Manager.ReplaceDialog, second: takesCloud);
        Answer(Manager.ModalDialog, second: true);
        RunUntil(() => HasArrived);
        Assert.Equal((gold, mission), (Korvane.gold(), Korvane.mission_load));

        Korvane.LoadSceneOperationData.MaySwitch = false;
        Seconds(1);
        // No answer is given this time: the second start has to arrive without a question and with
        // the same gold and mission.
        Launch();
        RunUntil(() => HasArrived);
        Assert.Equal((gold, mission), (Korvane.gold(), Korvane.mission_load));
    }

    /// <summary>
    /// The starting point of most tests: this device takes the 50 gold game and then sets
    /// multidevice to isShared. That flag is saved here only, so the change does not depend on an
    /// upload.
    /// </summary>
    void TakeCloudGameAtLaunch(bool isShared = true)
    {
        Launch();
        Answer(Manager.ReplaceDialog, second: true);
        Answer(Manager.ModalDialog, second: true);
        Arrive();
        SavedData.SaveBool("multidevice", isShared);
        Korvane.savegame(saveToCloud: false);
    }

    static void Arrive()
    {
        // LoadSceneOperationData is null until HasArrived turns true, so MaySwitch can be set only
        // after this wait.
        RunUntil(() => HasArrived);
        Korvane.LoadSceneOperationData.MaySwitch = false;
        Seconds(1);
    }

    /// <summary>
    /// To be called when this device has a game other than the 50 gold one. It starts without
    /// answering anything and forces an upload; had the game here gone up, the cloud would no
    /// longer show 50 gold.
    /// </summary>
    void AssertCloudGameOutlivesTheNextRun()
    {
        Launch();
        Arrive();
        SavedGames.Upload();
        Seconds(1);
        Assert.Contains("""<data id="gold" type="int">50<""", CloudTest.InCloud(Progress));
    }

    [Fact]
    public void A_cloud_that_could_not_be_read_is_not_written_over()
    {
        Launch();
        // Set once the game is launched, so that the reads of this start fail. Answering with
        // button2 brings the question a second time, and button1 then lets the start go on without
        // the cloud's game.
        CloudSaves.Service.Answers = Answers.Badly;
        Answer(Manager.ModalDialog, second: true);
        Answer(Manager.ModalDialog, second: false);
        Arrive();
        AssertCloudGameOutlivesTheNextRun();
    }

    [Fact]
    public void Nor_is_one_that_the_player_only_sets_up_after_the_first_start()
    {
        // The first run makes a new game away from the shared folder. The second finds that game
        // here and the 50 gold one in the cloud, and has to ask.
        Launch(cloudFolder: "");
        Arrive();
        Launch();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
    }

    [Fact]
    public void Nor_is_the_old_game_when_the_player_begins_anew()
    {
        TakeCloudGameAtLaunch();
        // Two starts follow, one here and one inside the assertion, and after neither may the new
        // game have replaced the 50 gold.
        Assert.True(SavedGames.StartAnew());
        Launch();
        Arrive();
        AssertCloudGameOutlivesTheNextRun();
    }

    /// Earlier versions of the game don't put the cards into the progress.
    static void PlayElsewhere(string cards = "<cartas/>") => CloudTest.PutInCloud(Progress, $"""
        <datas><data id="gold" type="int">80</data><data id="DEVICEID_SESSION_KEY">other</data>
        <data id="TIMESTAMP_SESSION_KEY">1</data><data id="timestamp">{Clock.UtcNow.ToFileTimeUtc()}</data>{cards}</datas>
        """);

    /// <summary>
    /// The game here must not have 80 gold itself, or the check could not tell the two apart. After
    /// TakeCloudGameAtLaunch it has 50.
    /// </summary>
    static void AssertOtherGameOutlivesSaves()
    {
        SaveToCloudLater();
        Assert.Contains("""<data id="gold" type="int">80<""", CloudTest.InCloud(Progress));
    }

    [Fact]
    public void Nor_is_a_shared_game_when_the_player_signs_in_only_after_the_start()
    {
        TakeCloudGameAtLaunch();
        SavedData.SaveBool("use_gpg", false);
        Korvane.savegame(saveToCloud: false);
        PlayElsewhere();
        // The start arrives without a question although the other game already lies in the cloud,
        // because use_gpg was saved as off.
        Launch();
        Arrive();
        // The routine is started before the sign-in and has to live through it. Only when both are
        // finished does the test save, and that save meets a game nobody has been asked about.
        var optionsAsk = Manager.StartRoutine(Manager.InitRemoteStorage());
        Account.SignIn(_ => { });
        RunUntil(() => optionsAsk.IsDone && Account.IsSignedIn);
        AssertOtherGameOutlivesSaves();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_crash_a_cloud_that_was_switched_off_is_still_off_and_one_that_was_being_switched_on_asks(
        bool wasBeingSwitchedOn)
    {
        TakeCloudGameAtLaunch(isShared: false);
        PlayElsewhere();
        ToggleCloud();
        // The cloud is on after TakeCloudGameAtLaunch, so the toggle above switches it off and
        // this second one starts switching it on, which stops at the question.
        if (wasBeingSwitchedOn)
        {
            ToggleCloud();
            RunUntil(() => Manager.ReplaceDialog.IsOpen);
        }
        // Launching without App.ShutDown is the crash: the next start knows only what had been
        // written by then. Switched off, it arrives unasked; half switched on, it asks. In both
        // cases the 80 gold must survive a save.
        Launch();
        RunUntil(() => wasBeingSwitchedOn ? Manager.ReplaceDialog.IsOpen : HasArrived);
        AssertOtherGameOutlivesSaves();
    }

    /// <summary>
    /// The skip sets the save well apart from whatever was saved before, and the second afterwards
    /// lets the upload finish before the caller looks into the cloud.
    /// </summary>
    static void SaveToCloudLater()
    {
        Skip(150);
        Korvane.savegame(saveToCloud: true);
        Seconds(1);
    }

    /// The synchroniser brings the other machine's game.
    void Synchronise(string folder)
    {
        // GetFiles does not look into subfolders, so a target inside the shared folder is not
        // copied into itself. Overwriting matters where the target already holds an upload or half
        // a file.
        foreach (string file in Directory.GetFiles(cloud))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), overwrite: true);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void A_game_that_reaches_the_cloud_late_is_asked_about_at_the_next_start(bool hasUploaded, bool isMetBySaves)
    {
        // Only a path so far. The game creates the folder with its first upload, which is why its
        // existence must equal hasUploaded a few lines on.
        string late = Path.Combine(cloud, "late");
        Launch(late);
        Arrive();
        if (hasUploaded) SaveToCloudLater();
        Assert.Equal(hasUploaded, Directory.Exists(late));
        Directory.CreateDirectory(late);
        Synchronise(late);
        // Neither the first save that meets the arrived game nor a second one may replace it. In
        // the last row no save meets it, and the next start has to notice it alone.
        if (isMetBySaves)
        {
            SaveToCloudLater();
            SaveToCloudLater();
        }
        Assert.Contains("""<data id="gold" type="int">50<""", CloudTest.InCloud(Progress));

        Launch(late);
        // He keeps the game here, and then the 50 gold must be gone: the protection ends with his
        // answer.
        Answer(Manager.ReplaceDialog, second: false);
        Answer(Manager.ModalDialog, second: true);
        Arrive();
        Assert.DoesNotContain("""<data id="gold" type="int">50<""", CloudTest.InCloud(Progress));
    }

    [Fact]
    public void A_save_that_meets_another_devices_progress_leaves_the_cards_beside_it()
    {
        TakeCloudGameAtLaunch();
        PlayElsewhere();
        // Read after PlayElsewhere, which writes only the progress, so a difference later on can
        // come only from the save. Cards that went up alone would lie beside the progress of
        // another game.
        string cards = Path.Combine(cloud, Cards + ".save"), before = File.ReadAllText(cards);
        SaveToCloudLater();
        Assert.Equal(before, File.ReadAllText(cards));
    }

    [Theory]
    [InlineData("whole", true)]
    [InlineData("of an earlier version", true)]
    [InlineData("of an earlier version, cards to come", false)]
    [InlineData("half copied", false)]
    [InlineData("slow", false)]
    public void An_evening_on_another_device_is_asked_about_at_the_start_if_it_is_there(string state, bool isAsked)
    {
        TakeCloudGameAtLaunch(isShared: false);
        // The other device's time stamps thus lie an hour after what this device saved.
        Clock.UtcNow += TimeSpan.FromHours(1);
        PlayElsewhere(state.StartsWith("of an earlier version") ? "" : "<cartas/>");
        string cards = $"<cartas><timestamp>{Clock.UtcNow.ToFileTimeUtc()}</timestamp></cartas>";
        // A progress without cards counts only once cards with a fitting time stamp lie beside it.
        // In the row "cards to come" the cloud still has the first device's cards, so the start
        // does not ask yet.
        if (state == "of an earlier version") CloudTest.PutInCloud(Cards, cards);
        string progress = Path.Combine(cloud, Progress + ".save");
        if (state == "half copied") File.WriteAllBytes(progress, File.ReadAllBytes(progress)[..50]);

        Launch();
        if (state == "slow") CloudSaves.Service.Answers = Answers.Never;
        RunUntil(() => Manager.ReplaceDialog.IsOpen || HasArrived, seconds: 6);
        // Even where nothing is asked, the cloud must stay available: an incomplete or slow game
        // is no reason to switch it off.
        Assert.Equal((isAsked, true), (Manager.ReplaceDialog.IsOpen, StorageUtils.IsCloudStorageAvailable()));
    }

    [Fact]
    public void A_start_waits_longer_for_a_game_that_the_last_one_found_too_late()
    {
        TakeCloudGameAtLaunch(isShared: false);
        PlayElsewhere();
        // This start arrives before the late answers do. With good answers and some time the game
        // is then found during the run, and the next start has to remember that.
        Launch();
        CloudSaves.Service.Answers = Answers.Late;
        Arrive();
        CloudSaves.Service.Answers = Answers.Well;
        Skip(40);

        Launch();
        CloudSaves.Service.Answers = Answers.Never;
        // A start that gets no answer gives up within 6 seconds in the "slow" case above. Here it
        // must still be waiting after 8, yet arrive within 20 more.
        Seconds(8);
        Assert.False(HasArrived);
        RunUntil(() => HasArrived, seconds: 20);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_that_is_only_found_during_this_one_is_asked_about_before_the_next_mission(bool wasThereAtTheStart)
    {
        TakeCloudGameAtLaunch(isShared: false);
        SavedGames.NoteFight();
        Korvane.savegame(saveToCloud: false);
        // The hour makes the other device's game the newer one, which the dialog has to mark
        // through new_mostrecent_obj.
        Clock.UtcNow += TimeSpan.FromHours(1);
        if (wasThereAtTheStart) PlayElsewhere();
        Launch();
        if (wasThereAtTheStart) CloudSaves.Service.Answers = Answers.Late;
        Arrive();
        CloudSaves.Service.Answers = Answers.Well;
        Scene.Load(MenuRoutes.Hub);
        Seconds(1);
        if (!wasThereAtTheStart) PlayElsewhere();

        RunUntil(() => Manager.ReplaceDialog.IsOpen, seconds: 40);
        Assert.True(Manager.ReplaceDialog.new_mostrecent_obj.IsOn);
        Seconds(1);
        // He was about to go back, or to start.
        Tap(Key.Escape);
        Tap(Key.Enter);
        Assert.True(Manager.ReplaceDialog.IsOpen);
        Answer(Manager.ReplaceDialog, second: true);
        Answer(Manager.ModalDialog, second: true);
        // Escape during the connection must not open a dialog over it. Afterwards the taken game
        // has to be loaded, with 80 gold and back in the hub, and a later save must not ask again.
        RunUntil(() => Manager.IsConnecting);
        Tap(Key.Escape);
        Assert.False(Manager.ModalDialog.IsOpen);
        RunUntil(() => Korvane.gold() == 80 && Scene.Name == MenuRoutes.Hub);
        SaveToCloudLater();
        Assert.False(Manager.ReplaceDialog.IsOpen);
    }

    /// <summary>
    /// The two frames let the game handle the key before the caller looks at the result.
    /// </summary>
    static void Tap(Key key)
    {
        Input.Tap(key);
        Frames(2);
    }

    [Theory]
    [InlineData("he keeps his own game")]
    [InlineData("the cloud's can't be saved here")]
    public void Nothing_more_is_asked_until_yet_another_evening_comes_if(string outcome)
    {
        TakeCloudGameAtLaunch(isShared: false);
        Scene.Load(MenuRoutes.Hub);
        Seconds(1);
        PlayElsewhere();
        bool isKept = outcome == "he keeps his own game";
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        // Blocked before the answer, so that writing the taken game fails. The error has to leave
        // the 50 gold in place, and the same cloud game must not be offered again at once.
        if (!isKept) Block(Progress);
        Answer(Manager.ReplaceDialog, second: !isKept);
        Answer(Manager.ModalDialog, second: true);
        if (!isKept)
        {
            RunUntil(() => Manager.Error.IsOpen);
            Manager.Error.Close();
            Unblock(Progress);
        }
        Skip(30);
        Assert.False(Manager.ReplaceDialog.IsOpen || Manager.Error.IsOpen);
        Assert.Equal(50, Korvane.gold());

        // The second evening differs from the first only in its time stamp, and that has to be
        // enough for a new question.
        Clock.UtcNow += TimeSpan.FromHours(1);
        PlayElsewhere();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
    }

    [Theory]
    [InlineData("a cup match")]
    [InlineData("the store")]
    [InlineData("a crate")]
    [InlineData("a video")]
    public void It_waits_until_he_is_through_with(string business)
    {
        const string Match = "SK1_S_Mission_firingRange";
        TakeCloudGameAtLaunch(isShared: false);
        bool isInMatch = business == "a cup match";
        if (isInMatch) Startup.ChooseMission(Match, MLoadMission.FindPath(Match));
        Scene.Load(isInMatch ? "scene_firingRange" : MenuRoutes.Hub);
        Seconds(1);
        AppExitManager.IsNativePopupOnForeground = business == "a video";
        if (business == "the store") CanvasUIUpper.instance!.ShowGoldPanel();
        if (business == "a crate")
            CanvasUIRecompensa.Create().CreateSorterCardsFromCofre(Resources.Load<CratesData>("Data/crates"), CratesData.Classic);
        if (isInMatch) RunUntil(() => Startup.IsFighting, seconds: 60);
        // Noted before the other game arrives. In a match the value must stay the same, as the
        // cloud is left alone; in the other cases it must change, since there the game is noticed
        // and only the question waits.
        var seen = SavedGames.CloudVersion;
        PlayElsewhere();
        Skip(15);
        Assert.False(Manager.ReplaceDialog.IsOpen || Manager.IsConnecting);
        // Reading it would make the fight stutter.
        Assert.Equal(isInMatch, SavedGames.CloudVersion == seen);

        // Ends whichever business it was: the steps that do not apply change nothing or are
        // skipped by the null checks. Only then may the question come.
        AppExitManager.IsNativePopupOnForeground = false;
        CanvasUIUpper.instance?.CloseGoldPanel(disableUpperUI: false);
        Scene.Find<CanvasUIRecompensa>()?.Object.Destroy();
        if (isInMatch) Scene.Load(UITournamentController.BaseScene);
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
    }

    /// <summary>
    /// A proper quit, unlike a bare Launch, which tests use as a crash. Gold added just before
    /// needs no save of its own: the shutdown brings it to the cloud.
    /// </summary>
    static void EndEvening()
    {
        OpenMenu();
        App.ShutDown();
        World.Reset();
    }

    [Theory]
    [InlineData("has gone on with the game", false)]
    [InlineData("has gone on, but an older game was put back here", true)]
    [InlineData("has kept a game of its own", true)]
    public void Back_on_the_first_device_an_evening_on_the_second_is_taken_unasked_if_it(string second, bool isAsked)
    {
        TakeCloudGameAtLaunch(isShared: false);
        EndEvening();
        string first = App.DataFolder;
        // Copied before one more evening on this device, so that putting it back leaves a game
        // older than the one the cloud was last given.
        var older = Copy(Directory.GetFiles(first));
        Launch();
        Arrive();
        EndEvening();

        // A data folder of its own stands for the second device. It lies inside the first, but the
        // copies take only files, so putting them back does not touch it.
        App.DataFolder = Path.Combine(first, "second");
        Launch();
        Answer(Manager.ReplaceDialog, second: second.StartsWith("has gone on"));
        Answer(Manager.ModalDialog, second: true);
        Arrive();
        Korvane.addgold(20);
        EndEvening();

        App.DataFolder = first;
        if (second.EndsWith("put back here")) PutBack(older);
        Launch();
        RunUntil(() => HasArrived || Manager.ReplaceDialog.IsOpen);
        // The second device adds 20 to the 50 it took, so 70 here means its game was taken
        // unasked. While the question is open, this device still shows its own 50.
        Assert.Equal((isAsked ? 50 : 70, isAsked), (Korvane.gold(), Manager.ReplaceDialog.IsOpen));
        // A retired backup is set aside for good, and he may change computers every day.
        Assert.True(isAsked || !SavedData.File.IsBackupRetired);
    }

    [Fact]
    public void What_was_played_since_the_last_save_is_not_dropped_for_an_evening_elsewhere()
    {
        TakeCloudGameAtLaunch(isShared: false);
        SaveToCloudLater();
        AppExitManager.StopUsingCloud();
        // The same progress under another device's id looks like a plain continuation of what was
        // uploaded here. The 7 gold added after the last save must still bring the question, and
        // it has to show 50 + 7 = 57.
        CloudTest.PutInCloud(Progress, CloudTest.InCloud(Progress).Replace($">{Device.Id}<", ">other<"));
        Korvane.addgold(7);
        ToggleCloud();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        Assert.Equal("57", Manager.ReplaceDialog.current.GoldText.Text);
    }

    [Theory]
    [InlineData("its own", false)]
    [InlineData("its own, but an older progress was put back", true)]
    [InlineData("its own, but he has begun anew", true)]
    [InlineData("another", true)]
    public void The_first_start_after_an_earlier_version_asks_only_if_the_game_that_it_knew_in_the_cloud_is(
        string game, bool isAsked)
    {
        TakeCloudGameAtLaunch(isShared: false);
        SaveToCloudLater();
        // What this version notes about the cloud is removed and replaced by two Prefs entries:
        // the cloud file's date in UTC ticks and the tick count of the save. A date of 1 cannot
        // match the file, so it stands for another game.
        SavedData.RemoveData("cloud_saves");
        long version = game == "another" ? 1 : StorageUtils.GetRemoteFileDate(Progress).ToUniversalTime().Ticks;
        Prefs.SetString("cloud_version_misdatos.dat", $"{version}");
        // Ten ticks more than the progress here has make it look older than the one last seen with
        // the cloud.
        Prefs.SetInt("cloud_ticks", (int)Korvane.SaveGameTicks + (game.EndsWith("put back") ? 10 : 0));
        if (game.EndsWith("begun anew")) SavedData.SaveInt(introScript.InstallDateKey, 1);
        Korvane.savegame(saveToCloud: false);
        Launch();
        RunUntil(() => HasArrived || Manager.ReplaceDialog.IsOpen);
        Assert.Equal(isAsked, Manager.ReplaceDialog.IsOpen);
    }

    /// <summary>
    /// Keyed by full path, so one copy can hold files from several folders and PutBack returns each
    /// to its place. Files that have appeared since are left alone.
    /// </summary>
    static Dictionary<string, byte[]> Copy(string[] paths) => paths.ToDictionary(path => path, File.ReadAllBytes);

    static void PutBack(Dictionary<string, byte[]> copies)
    {
        foreach (var (path, content) in copies) File.WriteAllBytes(path, content);
    }

    /// <summary>
    /// Either the whole data folder goes back or only the files whose names begin with "mis", which
    /// leaves the rest newer than they are. The cloud has 50 + 20 = 70 gold by then and must be
    /// offered both times.
    /// </summary>
    [Theory]
    [InlineData("*")]
    [InlineData("mis*")]
    public void After_a_backup_was_put_back_the_better_game_in_the_cloud_is_asked_about(string files)
    {
        TakeCloudGameAtLaunch(isShared: false);
        SaveToCloudLater();
        var backup = Copy(Directory.GetFiles(App.DataFolder, files));
        Korvane.addgold(20);
        Korvane.Set_zs_nextmissionID(8);
        SaveToCloudLater();

        PutBack(backup);
        Launch();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        Assert.Equal("70", Manager.ReplaceDialog.newState.GoldText.Text);
    }

    [Fact]
    public void An_evening_on_a_copied_data_folder_that_comes_late_outlives_a_longer_one()
    {
        TakeCloudGameAtLaunch(isShared: false);
        SaveToCloudLater();
        var before = Copy([.. Directory.GetFiles(App.DataFolder), .. Directory.GetFiles(cloud)]);
        Korvane.addgold(20);
        SaveToCloudLater();
        var theirs = Copy(Directory.GetFiles(cloud));

        // Device and cloud both return to the state before the 20 gold, so the 70 gold game looks
        // like the work of a copied data folder. It reaches the cloud only after this start.
        PutBack(before);
        Launch();
        Arrive();
        PutBack(theirs);
        SaveToCloudLater();
        // Five more saves make the game here the longer one by count, and still the 70 gold must
        // be offered.
        for (int saves = 0; saves < 5; saves++) Korvane.savegame(saveToCloud: false);
        Launch();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        Assert.Equal("70", Manager.ReplaceDialog.newState.GoldText.Text);
    }

    [Fact]
    public void After_a_kill_at_any_moment_of_an_upload_nothing_is_asked_and_saves_go_on_at_once()
    {
        TakeCloudGameAtLaunch(isShared: false);
        string cards = Path.Combine(cloud, Cards + ".save");
        int gold = 50;
        // The moments lie a tenth of a second apart, so that the kill falls into different stages
        // of the upload. The last round also puts the old cards back, as if only the progress had
        // got through.
        foreach (var (seconds, hasSentCards) in new[] { (0.05f, true), (0.15f, true), (0.25f, true), (0.35f, true), (0.35f, false) })
        {
            byte[] before = File.ReadAllBytes(cards);
            Skip(150);
            Korvane.savegame(saveToCloud: true);
            Seconds(seconds);
            Launch();
            if (!hasSentCards) File.WriteAllBytes(cards, before);
            Arrive();
            Korvane.addgold(1);
            // No time is skipped before this save: it has to go up at once, without a question
            // from the start. The gold expected runs from 51 in the first round to 55 in the
            // fifth.
            Korvane.savegame(saveToCloud: true);
            Seconds(1);
            Assert.Contains($"""<data id="gold" type="int">{++gold}<""", CloudTest.InCloud(Progress));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_is_still_being_copied_is_no_empty_cloud(bool comesWholeDuringTheQuestion)
    {
        string copying = Directory.CreateDirectory(Path.Combine(cloud, "copying")).FullName;
        Synchronise(copying);
        string half = Path.Combine(copying, Progress + ".save");
        File.WriteAllBytes(half, File.ReadAllBytes(half)[..500]);
        Launch(copying);
        RunUntil(() => Manager.Error.IsOpen);
        Manager.Error.Close();
        Arrive();
        if (comesWholeDuringTheQuestion)
        {
            // The first toggle switches the cloud off, the second on again, which brings the
            // question about the damaged game. The whole file arrives while it is open, so his
            // consent must not reach that file.
            ToggleCloud();
            ToggleCloud();
            RunUntil(() => Manager.ModalDialog.IsOpen);
            Synchronise(copying);
            Skip(10);
            // The player lets a damaged game be replaced, not this one.
            Answer(Manager.ModalDialog, second: true);
            RunUntil(() => !Manager.isCheckingCoherence);
            SaveToCloudLater();
            Launch(copying);
        }
        else
        {
            Synchronise(copying);
            Launch(copying);
        }
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        Assert.Equal("50", Manager.ReplaceDialog.newState.GoldText.Text);
    }

    [Fact]
    public void Whoever_wants_neither_game_replaced_can_start_without_the_cloud()
    {
        TakeCloudGameAtLaunch();
        PlayElsewhere();
        Launch();
        // Going back at the confirmation leaves both games alone. In the first round button2 leads
        // to the choice again; in the second button1 starts without the cloud.
        foreach (bool retries in (bool[])[true, false])
        {
            Answer(Manager.ReplaceDialog, second: true);
            Answer(Manager.ModalDialog, second: false);
            RunUntil(() => Manager.ModalDialog.IsOpen);
            Assert.StartsWith("Both games stay", Manager.ModalDialog.Content.Text);
            Answer(Manager.ModalDialog, second: retries);
        }
        Arrive();
        Assert.Equal((50, false), (Korvane.gold(), StorageUtils.IsCloudStorageAvailable()));
        AssertOtherGameOutlivesSaves();
    }

    [Fact]
    public void A_double_click_answers_only_the_question_that_was_read()
    {
        TakeCloudGameAtLaunch();
        PlayElsewhere();
        Launch();
        Answer(Manager.ReplaceDialog, second: true);
        RunUntil(() => Manager.ModalDialog.IsOpen);
        Seconds(0.5f);
        // The first click goes back, which puts the next question into the same dialog, as in the
        // test above. Were the second click to count as its answer, the dialog would be closed.
        ClickFast(Box.Of(Manager.ModalDialog.button1), times: 2);
        Assert.True(Manager.ModalDialog.IsOpen);
    }

    [Fact]
    public void A_cloud_folder_that_is_named_later_is_looked_at_before_it_is_used()
    {
        Launch(cloudFolder: "");
        Arrive();
        ToggleCloud();
        // With no other game in sight the switch goes on without a question. That choice must not
        // carry over to the shared folder at the next start, where the 50 gold game lies.
        RunUntil(() => SavedData.LoadBool(AppExitManager.CloudChoiceKey));
        Korvane.savegame(saveToCloud: true);
        Launch();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        Assert.Equal("50", Manager.ReplaceDialog.newState.GoldText.Text);
    }

    static void OpenMenu()
    {
        Resources.AddText("Scenes/menu", """<scene index="3"/>""");
        Scene.Load("menu");
        Frames();
    }

    /// <summary>
    /// Flips the present state, so two calls in a row mean off and on again. It does not wait for
    /// the outcome: if a question comes up, the caller has to answer it.
    /// </summary>
    static void ToggleCloud()
    {
        OpenMenu();
        var menu = Resources.Spawn<CloudMenuUI>("KorvanePrefabs/CanvasCloudMenu");
        menu.Show();
        RunUntil(() => !Manager.IsConnecting);
        Ui.Click(menu.CloudToogle);
        Seconds(0.4f);
    }

    [Theory]
    [InlineData("keep", 7, 7)]
    [InlineData("take", 50, 50)]
    [InlineData("neither", 7, 50)]
    [InlineData("quit", 7, 50)]
    public void Switching_the_cloud_on_asks_first_if_it_holds_another_game(string answer, int goldHere, int goldInCloud)
    {
        Launch(cloudFolder: "");
        Arrive();
        Korvane.addgold(7);
        AppExitManager.StopUsingCloud();
        Korvane.savegame(saveToCloud: false);
        Launch();
        Arrive();
        ToggleCloud();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        // Saved while the question is open; this must not reach the cloud, or "take" could no
        // longer bring 50 gold.
        SaveToCloudLater();
        if (answer == "quit")
        {
            App.ShutDown();
            Launch();
            RunUntil(() => Manager.ReplaceDialog.IsOpen);
            return;
        }
        else
        {
            Answer(Manager.ReplaceDialog, second: answer == "take");
            Answer(Manager.ModalDialog, second: answer != "neither");
        }
        Korvane.savegame(saveToCloud: true);
        Seconds(1);

        Assert.Equal((goldHere, answer is "keep" or "take"), (Korvane.gold(), StorageUtils.IsCloudStorageAvailable()));
        Assert.Contains($"""<data id="gold" type="int">{goldInCloud}<""", CloudTest.InCloud(Progress));
        // Only a taken game is loaded anew, and that leads to the hub; the other answers leave him
        // in the menu.
        Assert.Equal(answer == "take", Scene.Name == MenuRoutes.Hub);
    }

    [Fact]
    public void After_a_new_game_the_cloud_asks_about_the_old_one_but_never_about_its_own_copy()
    {
        TakeCloudGameAtLaunch();
        SavedGames.StartAnew();
        Launch();
        Clock.UtcNow += TimeSpan.FromDays(1);
        Arrive();
        ToggleCloud();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        SaveToCloudLater();
        // The fetched copy is what he would take if the cloud failed now.
        Assert.Contains("""<data id="gold" type="int">50<""", StorageUtils.ReadAllTextRemote(Progress));
        Answer(Manager.ReplaceDialog, second: false);
        Answer(Manager.ModalDialog, second: true);
        RunUntil(() => !Manager.isCheckingCoherence && !Manager.IsConnecting);

        // The cloud now holds what this device uploaded after his answer. Switching off and on
        // must end with the choice stored and no question.
        AppExitManager.StopUsingCloud();
        ToggleCloud();
        RunUntil(() => SavedData.LoadBool(AppExitManager.CloudChoiceKey));
        Assert.False(Manager.ReplaceDialog.IsOpen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_cloud_game_is_replaced_only_with_the_players_consent(bool isReplaced)
    {
        CloudTest.PutInCloud(Progress, "damaged");
        Launch();
        RunUntil(() => Manager.Error.IsOpen);
        Manager.Error.Close();
        Arrive();
        // The start only reports the damage. The question whether to replace the game comes when
        // the cloud is switched off and on again.
        ToggleCloud();
        ToggleCloud();
        Answer(Manager.ModalDialog, second: isReplaced);
        Skip(150);
        Korvane.savegame(saveToCloud: true);
        Seconds(1);
        Assert.Equal(isReplaced, CloudTest.InCloud(Progress) != "damaged");
    }

    [Fact]
    public void A_slow_download_can_be_waited_for()
    {
        Launch();
        // The game is known to exist before the answers turn late, so it is the download that is
        // slow. An empty cloud would lead to no such question.
        RunUntil(SavedData.ExistRemoteSaveGame);
        CloudSaves.Service.Answers = Answers.Late;
        Skip(21);
        CloudSaves.Service.Answers = Answers.Well;
        Answer(Manager.ModalDialog, second: true);
        Skip(10);
        Answer(Manager.ModalDialog, second: true);
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
        Assert.Equal("50", Manager.ReplaceDialog.newState.GoldText.Text);
    }

    [Theory]
    [InlineData(Progress, "damaged")]
    [InlineData(Cards, "damaged")]
    [InlineData(Progress, "damaged, with a backup")]
    [InlineData(Progress, null)]
    public void A_device_that_has_lost_its_game_is_offered_its_own_cloud_copy(string file, string? content)
    {
        TakeCloudGameAtLaunch();
        SavedData.CreateBackup();
        // Removes the file along with its companions of the same name. In the row with a backup
        // those ending in .bk stay, and the cloud's copy must be offered all the same.
        foreach (string path in Directory.GetFiles(App.DataFolder, file + "*"))
            if (content != "damaged, with a backup" || !path.EndsWith(".bk")) File.Delete(path);
        if (content != null) Write(file, content);

        Launch();
        if (content != null)
        {
            RunUntil(() => Manager.Error.IsOpen);
            Manager.Error.Close();
        }
        Answer(Manager.ReplaceDialog, second: true);
        Answer(Manager.ModalDialog, second: true);
        Arrive();
        Assert.Equal((50, "mission_selva_4"), (Korvane.gold(), Korvane.mission_load));
    }

    [Fact]
    public void Nor_does_it_replace_that_copy_if_the_cloud_folder_was_away_when_it_found_out()
    {
        TakeCloudGameAtLaunch(isShared: false);
        // An unusual count that marks the cards, so that the cloud's copy can be recognised after
        // the ones here are damaged. EndEvening uploads it.
        LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(1)).count = 77;
        EndEvening();
        foreach (string path in Directory.GetFiles(App.DataFolder, Cards + "*")) File.WriteAllText(path, "damaged");
        Launch(cloudFolder: Path.Combine(cloud, "away"));
        RunUntil(() => Manager.Error.IsOpen);
        Manager.Error.Close();
        Arrive();

        // The folder comes back in the middle of the run. The next save must not put the game with
        // lost cards over the copy, and the next start has to ask.
        Settings.Set("cloud_folder", cloud);
        SaveToCloudLater();
        Assert.Contains("""count="77" """, CloudTest.InCloud(Progress));
        Launch();
        RunUntil(() => Manager.ReplaceDialog.IsOpen);
    }

    [Fact]
    public void Back_from_a_long_absence_the_game_waits_for_the_other_device_and_then_offers_its_game()
    {
        TakeCloudGameAtLaunch();
        Resources.AddText("Scenes/menu", """<scene index="3"/>""");
        Scene.Load("menu");
        Frames();
        App.SetFocused(false);
        // The other device's session is stamped with the moment of return, so it seems to be
        // playing still. It uploads nothing more in the 31 seconds after the message, and then its
        // game is offered.
        Clock.UtcNow += TimeSpan.FromMinutes(6);
        CloudTest.PutInCloud(Progress, $"""
            <datas><data id="gold">80</data><data id="DEVICEID_SESSION_KEY">other</data>
            <data id="TIMESTAMP_SESSION_KEY">{Clock.UtcNow.ToFileTimeUtc()}</data></datas>
            """);

        App.SetFocused(true);
        RunUntil(() => Manager.Error.IsOpen);
        Assert.Equal("SESSION INITIATED", Manager.Error.TitleText.Text);
        Clock.UtcNow += TimeSpan.FromSeconds(31);
        Manager.Error.Close();
        Answer(Manager.ReplaceDialog, second: true);
        Answer(Manager.ModalDialog, second: true);
        RunUntil(() => !Manager.isCheckingCoherence);
        Assert.Equal(80, Korvane.gold());
    }

    [Fact]
    public void It_does_not_wait_for_a_device_that_has_just_quit()
    {
        TakeCloudGameAtLaunch();
        var mine = Copy(Directory.GetFiles(App.DataFolder));
        var absence = TimeSpan.FromMinutes(6);
        Clock.UtcNow += absence;
        OpenMenu();
        App.ShutDown();
        // Taken from a real shutdown, so the text carries whatever a quitting device leaves
        // behind; only the id is changed. This is the difference from the test above, where the
        // session is still open.
        string theirs = CloudTest.InCloud(Progress).Replace($">{Device.Id}<", ">other<");

        PutBack(mine);
        // The clock goes back and later forward by the same six minutes, so the absence ends at
        // the time written in the other device's progress.
        Clock.UtcNow -= absence;
        Launch();
        Answer(Manager.ReplaceDialog, second: false);
        Answer(Manager.ModalDialog, second: true);
        Arrive();
        OpenMenu();
        App.SetFocused(false);
        Clock.UtcNow += absence;
        CloudTest.PutInCloud(Progress, theirs);
        App.SetFocused(true);
        RunUntil(() => Manager.ReplaceDialog.IsOpen || Manager.Error.IsOpen);
        Assert.False(Manager.Error.IsOpen);
    }

    /// <summary>
    /// Runs after each test case, also after one that failed.
    /// </summary>
    public override void Dispose()
    {
        Directory.Delete(cloud, recursive: true);
        base.Dispose();
    }
}
