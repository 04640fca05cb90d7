using static Halvex.Game.LoadLanguage;

namespace Halvex.Game;

/// The loading screen: builds the game's state from the saved files and opens the mission that comes next.
public class introScript : Component
{
    public const string SceneName = "intro";

    /// When the game was begun, to the second.
    public const string InstallDateKey = "install_date";

    const string FirstMission = "mission_selva_1";
    const string FirstMissionScene = "scene_selva";
    const string MainMenu = "main";
    // Without a graphics card, drawing takes the same cores that the art needs.
    const int FrameRateWhileMakingArt = 20;

    enum Step { Begun, SigningIn, LoadingCards, CardsLoaded, CheckingClock, Done }

    /// Where the bar stands at least in each step. It creeps on from there, but never past the next step's mark.
    static readonly int[] MAX_PERCENTAGE = [5, 10, 30, 50, 90, 100];

    public Image barra_loading;
    public TextGraphic? percentage;
    /// Shown while art is made for the first time, which is the only long wait.
    public SceneObject? firstTimeNotice;
    public SceneObject? korean_notice;

    bool firstinstall;
    int rc;
    /// All or part of it is missing, damaged or older than it was. The cloud and the preferences may know more.
    bool isGameLost;
    Step loadingstep;
    int shown;

    protected override void OnCreated()
    {
        // Screens also come here in the middle of a run, to have the state rebuilt.
        rc = SavedData.Reload();
        Startup.StartServices();
    }

    protected override void OnStarted()
    {
        ChekCkorean();
        StartRoutine(updateLoadingPercentage());
        StartRoutine(LoadGame());
    }

    void ChekCkorean() => korean_notice?.IsOn = Device.Language == "ko";

    IEnumerator LoadGame()
    {
        // A change of scene would wait for the sounds that the catalogues name.
        yield return null;
        int cardsCode = LoadCartas.initializeCards();
        if (SavedGames.LockedFile is { } locked)
        {
            yield return WaitForFile(locked);
            yield break;
        }

        if (rc < 0) yield return AppExitManager.instance.ShowError("DATA_LOADING_ERROR", "PROGRESS_DATACORRUPTION_ERROR");

        Korvane.Navigate(Korvane.SCREENS.title);
        Enter(Step.SigningIn);
        bool wantsSignIn = SavedData.LoadBool("use_gpg", Korvane.isGoogleGamesInstalled);
        if (wantsSignIn) yield return AchievementsManager.instance.AuthCoroutine();
        StorageUtils.InitRemoteStorageIfAllowed();

        Enter(Step.LoadingCards);
        firstinstall = RecordInstall();
        if (cardsCode < 0) yield return AppExitManager.instance.ShowError("DATA_LOADING_ERROR", "CARDS_DATACORRUPTION_ERROR");
        bool isFromBackup = SavedGames.Files.Any(file => file.IsFromBackup);
        if (isFromBackup) yield return AppExitManager.instance.ShowError("DATA_LOADING_ERROR", "SAVE_FROM_BACKUP");
        isGameLost = firstinstall || rc < 0 || cardsCode < 0 || isFromBackup;
        if (isGameLost) Lineage.Forget();

        if (AppExitManager.IsGameShared) Enter(Step.CheckingClock);
        if (!firstinstall) yield return checkInternetFeaturesCoroutine();
        if (StorageUtils.IsCloudStorageAvailable()) yield return OfferCloudGame();
        // The place in the campaign is kept elsewhere, and without the wins behind it every door would be shut again.
        if (isGameLost) Campaign.CountPassedAsWon();

        firstinstall &= !Korvane.HasReached(1) && Startup.PendingMilestone == null;
        Startup.WritePending();
        var (scene, mission) = ChooseMission();
        if (firstinstall) Resources.Spawn("KorvanePrefabs/AudioClips/MenuMusic");
        yield return MakeArt(scene);

        Enter(Step.Done);
        // The full bar is on the screen while the scene is built.
        yield return Wait.EndOfFrame;
        if (firstinstall) yield return ShowTitleFilm();
        carga(scene, mission);
    }

    static IEnumerator ShowTitleFilm()
    {
        if (Resources.Spawn("KorvanePrefabs/CanvasTitleFilm") is not { } film) yield break;
        var player = film.Get<VideoPlayer>()!;
        yield return Wait.Until(() => player.IsPlaying || !film.IsOn);
        // The film has music of its own.
        musicmenu.instance.Live?.Object.Destroy();
        yield return Wait.Until(() => !film.IsOn);
    }

    // Going on would begin a new game beside the one that cannot be read.
    static IEnumerator WaitForFile(string name)
    {
        var dialog = AppExitManager.instance.ModalDialog;
        yield return dialog.ShowDialog(
            gettext("DATA_LOADING_ERROR"), Format("SAVE_LOCKED", name), gettext("SAVE_QUIT"), gettext("RETRY"));
        if (dialog.button1Pressed)
        {
            App.Quit();
            yield break;
        }
        Prefs.Reload();
        SavedData.CleanPlayersData();
        LoadCartas.CleanPlayerCards();
        Scene.Load(SceneName);
    }

    /// Gives a new player the starting values, and tells whether this is one.
    public static bool RecordInstall()
    {
        if (SavedData.HasData(InstallDateKey)) return false;
        bool isFirst = !SavedData.HasData("gold");
        if (isFirst) Korvane.resetgamevalues();
        SavedData.SaveInt(InstallDateKey, Korvane.datetime_now());
        CratesStack.LoadStackData();
        return isFirst;
    }

    (string Scene, string Mission) ChooseMission()
    {
        if (firstinstall) return (FirstMissionScene, FirstMission);
        if (MissionsData.Load() is not { MissionsList: [_, ..] missions })
        {
            Log.Error("orvath [introScript][Carga] MissionsCatalogue nulo!!!! ");
            return (FirstMissionScene, FirstMission);
        }

        Campaign.SettleHardWins();
        int index = Korvane.zs_nextmissionID;
        if (index < 0 || index >= missions.Count)
        {
            Log.Warning("orvath [introScript][Carga] indexmission mayor count: " + index);
            Korvane.Set_zs_nextmissionID(Math.Max(index, 0));
            return (FirstMissionScene, FirstMission);
        }
        return missions[index].IsPlayable ? (missions[index].Scene, missions[index].MissionString) : (MainMenu, "");
    }

    /// Begins the art of the title film and the first mission.
    public static void LookAheadForNewPlayer()
    {
        VideoPlayer.LookAhead("title.mp4");
        LookAhead(FirstMissionScene);
    }

    /// Begins the art of a mission's scene, and the music that goes with it.
    static void LookAhead(string scene) =>
        Scene.LookAhead(scene, AudioController.PathFor(AudioController.Assault, scene));

    IEnumerator MakeArt(string scene)
    {
        if (firstinstall) LookAheadForNewPlayer();
        else LookAhead(scene);
        // How long it takes shows only after a while.
        if (!firstinstall && !Warmup.IsLong) yield break;

        int frameRate = Time.TargetFrameRate;
        Time.TargetFrameRate = FrameRateWhileMakingArt;
        while (Warmup.Progress < 1)
        {
            firstTimeNotice?.IsOn |= Warmup.IsLong;
            ShowAtLeast((int)Maths.Lerp(Floor(Step.LoadingCards), Floor(Step.CheckingClock), Warmup.Progress));
            yield return null;
        }
        Time.TargetFrameRate = frameRate;
    }

    IEnumerator checkInternetFeaturesCoroutine()
    {
        Log.Info("[intro] getting the internet time");
        yield return AppExitManager.instance.CheckTime();
        TemporalBoostsManager.RestoreBoosts();
    }

    IEnumerator OfferCloudGame()
    {
        bool hasBegunAnew = firstinstall && SavedData.File.IsBackupRetired;
        if (hasBegunAnew)
        {
            // He finds the old game there when he switches the cloud on again.
            AppExitManager.StopUsingCloud();
            yield break;
        }
        if (!isGameLost)
        {
            var look = StartRoutine(AppExitManager.instance.LookForOtherGame());
            yield return look;
            if (look.Current is not true) yield break;
        }
        var check = StartRoutine(AppExitManager.instance.CheckCloudSynchronization(isGameLost));
        yield return check;
        if (check.Current is true) firstinstall = isGameLost = false;
    }

    void carga(string scene, string mission)
    {
        InitDailyRewardsDate();
        IAPManager.CheckConsumer();
        Prefs.SetInt("show_weapons", 1);
        MissionTempData.ForgetChoices();
        if (firstinstall)
        {
            SceneController.ForgetVideos();
            MLoadMission.carga_mission(FirstMission, 0);
        }
        Korvane.Navigate(firstinstall ? Korvane.SCREENS.intro : Korvane.SCREENS.menu);
        Korvane.LoadSceneAsync(scene, saveToCloud: false);
        Korvane.mission_load = mission;
    }

    static void InitDailyRewardsDate()
    {
        if (!SavedData.HasData(DailyRewardUtils.DAILY_REWARDS_LAST_DAY_KEY)) DailyRewardUtils.SaveDay();
    }

    static int Floor(Step step) => MAX_PERCENTAGE[(int)step];

    static int Ceiling(Step step) => Floor(step == Step.Done ? step : step + 1);

    void Enter(Step step)
    {
        loadingstep = step;
        ShowAtLeast(Floor(step));
    }

    IEnumerator updateLoadingPercentage()
    {
        while (true)
        {
            ShowAtLeast(Math.Clamp(shown + 1, Floor(loadingstep), Ceiling(loadingstep)));
            yield return Wait.Seconds(Random.Fx.Range(0.5f, 3f));
        }
    }

    void ShowAtLeast(int percent)
    {
        if (percent <= shown) return;
        shown = percent;
        barra_loading.Fill = shown / 100f;
        percentage?.Text = LoadLanguage.Percent(shown);
    }
}
