namespace Halvex.Game;

// Save points, scene changes, and which screen the player is on.
public static partial class Korvane
{
    public enum SCREENS
    {
        title, intro, menu, tournamentsMenu, market, tournament, leaderboard, rankedRewards, showEnemies, events, perks,
        teamCards, skills, characters, weapons, options, battleMap, blackMarket, store, vip, battleCampaign,
        battleTournament, battleEvent, background, reward, customizeTeam, base_selva,
    }

    public static SCREENS currentScreen = SCREENS.background;
    public static SCREENS previousScreen = SCREENS.background;

    /// The load that `LoadSceneAsync` began last; the fade's loading bar shows its progress.
    public static SceneLoad? LoadSceneOperationData;

    public static SCREENS CurrentScreen => currentScreen;

    public static SCREENS PreviousScreen => previousScreen;

    public static void savegame(bool saveToCloud)
    {
        GameSessionUtils.RenewSession();
        SavePoint.Save(saveToCloud
            ? SavePoint.Asked.ProgressWithCloud | SavePoint.Asked.CardsWithCloud
            : SavePoint.Asked.Progress | SavePoint.Asked.Cards);
    }

    /// Saves, then changes the scene. An installed mission stays only if it plays in that scene.
    public static void LoadSceneAsync(string scene, bool saveToCloud)
    {
        Log.Info("Loading scene: " + scene);
        savegame(saveToCloud);
        if (MLoadMission.missionconfigData != null && MLoadMission.missionconfigData.scene != scene)
            MLoadMission.UnloadMissionConfig();
        LoadSceneOperationData = Scene.LoadAsync(scene);
    }

    public static void LoadSceneAditiveAsync(string scene, bool saveToCloud) => LoadSceneAsync(scene, saveToCloud);

    /// Saves, then changes the scene, and keeps the installed mission in any case.
    public static void LoadScene(string scene, bool saveToCloud)
    {
        savegame(saveToCloud);
        Scene.Load(scene);
    }

    public static void ReloadSceneAsync() => LoadSceneAsync(Scene.Name, saveToCloud: false);

    public static void ReloadScene() => LoadScene(Scene.Name, saveToCloud: false);

    public static string GetCurrentScene() => Scene.Name;

    public static IEnumerator checkLoading()
    {
        while (LoadSceneOperationData is { IsDone: false })
            yield return 0;
        LoadSceneOperationData = null;
    }

    public static void Navigate(SCREENS screenTo)
    {
        previousScreen = currentScreen;
        currentScreen = screenTo;
        if (currentScreen != previousScreen) Metricas.Add_LoadScene(previousScreen.ToString(), currentScreen.ToString());
    }
}
