namespace Halvex.Game;

/// Where the program enters the game, and what it asks of it from outside.
public static class Startup
{
    const string FirstScene = "intro_permissions";

    /// The mission at hand, or empty.
    public static string Mission => SceneController.instance.Live?.mission_name ?? "";

    /// "playing", "won" or "lost".
    public static string Outcome => SceneController.instance.Live?.Outcome.ToString() ?? "playing";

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

        if (mission != null)
        {
            Korvane.mission_load = mission;
            scene ??= MLoadMission.scenename_from_mission("missions/" + mission);
        }
        scene ??= FirstScene;
        if (scene is not (FirstScene or introScript.SceneName)) LoadGameAtOnce();
        Scene.Load(scene);
    }

    /// Creates what lives as long as the program and needs the player's consent and progress. Calling it again is harmless.
    public static void StartServices()
    {
        GameOptions.ApplyStored();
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
        SavedGames.ResumeCampaign();
        LoadCartas.initializeCards();
    }

    public static void AddBot(bool holdsFire)
    {
        var bot = new SceneObject("Autopilot");
        bot.SurviveSceneChanges();
        bot.Add<Autopilot>().HoldsFire = holdsFire;
    }
}
