namespace Halvex.Game;

/// Where the program enters the game, and what it asks of it from outside.
public static class Startup
{
    /// What the command line has asked to be written into the progress, as soon as that is loaded.
    public static Edition? PendingEdition;
    public static Milestone? PendingMilestone;
    public static int? PendingGraphics;

    /// The mission at hand, or empty.
    public static string Mission => SceneController.instance.Live?.mission_name ?? "";

    /// "playing", "won" or "lost".
    public static string Outcome => SceneController.instance.Live?.Outcome ?? "playing";

    /// From the start button to the verdict, without pauses.
    public static bool IsFighting =>
        SceneController.instance.Live is { isplayingmision: true, isPaused: false, isShowCanvas: false };

    /// The mission at hand is won, and is the campaign's last.
    public static bool IsCampaignWon =>
        Outcome == "won" && Mission == MissionsData.Load().MissionsList.FindLast(row => row.IsPlayable)?.MissionString;

    /// Makes the game's classes and its art known to content files.
    public static void Register()
    {
        TypeIndex.Add(typeof(Startup).Assembly);
        Art.Makers.Register();
        ClipPaths.Register();
    }

    /// A mission or a scene that is named here skips the consent panel and the loading screen.
    public static void Enter(string? scene, string? mission)
    {
        if (!Prefs.Has("Levelfps")) Prefs.SetInt("Levelfps", Korvane.DefaultFrameRate);
        Korvane.ApplyFPS();
        LoadLanguage.check_language();

        string? path = mission == null ? null : MLoadMission.FindPath(mission);
        scene ??= mission == null ? AndroidPermissions.SceneName : MLoadMission.scenename_from_mission(path!);
        if (scene is not (AndroidPermissions.SceneName or introScript.SceneName)) LoadGameAtOnce();
        if (mission != null) ChooseMission(mission, path);
        if (Workshop.Owns(scene)) Resources.Spawn("Workshop/Sign");
        Scene.Load(scene);
    }

    /// Whoever has loaded the progress and the cards calls this.
    public static void WritePending()
    {
        if (PendingEdition == null && PendingMilestone == null && PendingGraphics == null) return;
        if (PendingGraphics is { } level) GameOptions.Graphics = level;
        PendingEdition?.Install();
        PendingMilestone?.Reach();
        bool hasProgressed = PendingEdition != null || PendingMilestone != null;
        (PendingEdition, PendingMilestone, PendingGraphics) = (null, null, null);
        if (hasProgressed) Korvane.savegame(saveToCloud: false);
    }

    /// Creates what lives as long as the program and needs the player's consent and progress. Calling it again is harmless.
    public static void StartServices()
    {
        GameOptions.ApplyStored();
        Purchases.PayAllowance();
        _ = AppExitManager.instance;
        _ = ApplovinAdsHandler.instance;
        _ = Singleton<FireBaseController>.Instance;
        _ = Singleton<SceneNameLogger>.Instance;
        _ = Singleton<ReloadSceneOnTime>.Instance;
    }

    // What the loading screen does, without its waits and dialogs.
    static void LoadGameAtOnce()
    {
        Korvane.isGoogleGamesInstalled = Account.IsSupported;
        SavedData.LoadAllData();
        StartServices();
        introScript.RecordInstall();
        LoadCartas.initializeCards();
        if (SavedGames.LockedFile is { } locked) Log.Error($"{locked} cannot be read, so nothing will be saved.");
        WritePending();
        TemporalBoostsManager.RestoreBoosts();
    }

    /// Does what the screen would have done that leads to this mission.
    public static void ChooseMission(string mission, string? path)
    {
        Korvane.mission_load = mission;
        if (path == null || MLoadMission.Exists(mission)) return;

        // A scene finds a mission by its name only in the usual folders.
        MLoadMission.carga_mission(path);
        var side = Resources.In(path[..^mission.Length])
            .SelectMany(file => Resources.Load<SecondaryMissions>(file.Path)?.missions ?? [])
            .FirstOrDefault(each => each.MissionFile == mission);
        (MLoadMission.SelectedCharacter, MLoadMission.SelectedWeapon) = (side?.Character, side?.Weapon);
    }

    public static void AddBot(bool holdsFire, BotAim? aim = null, bool spendsStock = false)
    {
        var bot = new SceneObject("Autopilot");
        bot.SurviveSceneChanges();
        bot.Attach(new Autopilot { HoldsFire = holdsFire, Aim = aim ?? BotAim.Steady, SpendsStock = spendsStock });
    }
}
