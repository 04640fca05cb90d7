namespace Halvex.Game;

/// The ways from one screen to another: cover, save, load. A scene that is not in this build is never asked for.
public static class MenuRoutes
{
    public const string Hub = "main";
    public const string Map = "missions";
    public const string Team = "equipo";
    public const string Market = "market";

    /// How long a toast stays, so that a slow reader gets to its end.
    const float ShortestToast = 2, SecondsPerLetter = 0.07f;

    /// Once a way has been taken, every other is closed.
    public static bool IsLeaving => Scene.PendingLoad != null;

    public static bool IsTeamOpen => Campaign.IsWon("mission_4", hard: false);

    public static bool IsMarketOpen => Campaign.IsWon("mission_5", hard: false);

    /// Whoever has been in a cup may always come back.
    public static bool IsCupOpen => PlayerDataHelper.HasEverEntered || Campaign.IsWon(CupGate, hard: false);

    /// The mission that opens the cups differs by the player's test group.
    public static string CupGate =>
        Korvane.isUserWithABTest_MissionsC ? "mission_desert_12"
        : Korvane.isUserWithABTest_BigBalance01 ? "mission_trendesierto_5"
        : "mission_8";

    public static Korvane.SCREENS BattleScreen => MLoadMission.missionconfigData switch
    {
        { IsEventMission: true } => Korvane.SCREENS.battleEvent,
        { IsMissionTournament: true } => Korvane.SCREENS.battleTournament,
        _ => Korvane.SCREENS.battleCampaign,
    };

    public static void ToHub() => Go(Korvane.SCREENS.menu, Hub, saveToCloud: true);

    /// From an end screen, by its own button or the top bar's, the map opens on the mission that was fought.
    public static void ToMap()
    {
        if (!Go(Korvane.SCREENS.battleMap, Map)) return;
        bool isAfterFight = SceneController.instance.Live is { IsMissionFinished: true };
        if (isAfterFight && Campaign.Find(SceneController.instance.mission_name) != null) CanvasUIMissions.AskForLastFought();
    }

    public static void ToEvents() => Go(Korvane.SCREENS.events, Korvane.isUserWithABTest_EventsB ? "eventsB" : "events");

    /// Where the mission at hand was chosen.
    public static void ToChooser()
    {
        if (MLoadMission.missionconfigData is { IsEventMission: true }) ToEvents();
        else ToMap();
    }

    public static void ToTeam() => Go(Korvane.SCREENS.teamCards, Team);

    public static void ToMarket() => Go(Korvane.SCREENS.blackMarket, Market);

    /// To the map or the team if the player came from there, else to the hub.
    public static void Back()
    {
        string? last = SceneNameLogger.instance?.getlastscene();
        if (last == Map) ToMap();
        else if (last == Team && Scene.Name != Team) ToTeam();
        else Go(Korvane.SCREENS.menu, Hub);
    }

    public static void RestartMission()
    {
        Korvane.mission_load = MLoadMission.missionconfigData.missionstring;
        Go(BattleScreen, MLoadMission.missionconfigData.scene);
    }

    /// Whether the mission is now on its way. `imposed` is who must play it, with what.
    public static bool ToMission(MissionData mission, (DataCharacter?, DataWeapon?) imposed = default, bool saveToCloud = false)
    {
        if (!Go(Korvane.SCREENS.battleCampaign, mission.Scene, saveToCloud)) return false;

        Korvane.mission_load = mission.MissionString;
        (MLoadMission.SelectedCharacter, MLoadMission.SelectedWeapon) = imposed;
        TextureSpriteManager.CleanList();
        return true;
    }

    public static bool Go(Korvane.SCREENS screen, string scene, bool saveToCloud = false)
    {
        if (IsLeaving) return false;
        if (!Scene.Exists(scene))
        {
            ShowNotAvailable();
            return false;
        }
        bool isFight = screen is Korvane.SCREENS.battleCampaign or Korvane.SCREENS.battleTournament or Korvane.SCREENS.battleEvent;
        Scene.Find<ScreenFadeInOut>()?.ShowScreen(isshowtips: isFight);
        Korvane.Navigate(screen);
        Korvane.LoadSceneAsync(scene, saveToCloud);
        return true;
    }

    public static void ShowNotAvailable() => Toast("OPTION NOT AVAILABLE IN THIS BUILD");

    public static void Toast(string key) => ToastText(LoadLanguage.gettext(key));

    /// One at a time: the newer takes the place of the older.
    public static void ToastText(string text)
    {
        Scene.Find<CanvasUISMS>()?.Destroy();
        CanvasUISMS.Show(text, Math.Max(ShortestToast, text.Length * SecondsPerLetter));
    }
}
