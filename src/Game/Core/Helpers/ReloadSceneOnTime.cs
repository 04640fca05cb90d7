namespace Halvex.Game;

/// Returns to the main menu after a long stay on one menu screen, so that its timers and offers are fresh again.
public class ReloadSceneOnTime : Component
{
    // By the numbers of the scenes; variants of one screen share theirs.
    const int FirstMenuScene = 2, LastMenuScene = 7;

    public static ReloadSceneOnTime? instance;

    public float TimeMaxSeconds = 1800;

    int lastsceneindex;
    float TimeSinceLoad;

    protected override void OnCreated()
    {
        if (instance != null)
        {
            Object.Destroy();
            return;
        }
        instance = this;
        Object.SurviveSceneChanges();
    }

    protected override void OnEnabled() => Scene.Loaded += Restart;

    protected override void OnDisabled() => Scene.Loaded -= Restart;

    protected override void OnFrame()
    {
        // A question waits for its answer, however long the player is away.
        var dialogs = AppExitManager.instance;
        if (dialogs.ModalDialog is { IsOpen: true } || dialogs.ReplaceDialog is { IsOpen: true }) TimeSinceLoad = Time.Real;

        bool isInMenu = lastsceneindex is >= FirstMenuScene and <= LastMenuScene;
        if (isInMenu && Time.Real - TimeSinceLoad >= TimeMaxSeconds) ReloadScene();
    }

    public void ReloadScene()
    {
        TimeSinceLoad = Time.Real;
        MenuRoutes.Go(Korvane.SCREENS.menu, MenuRoutes.Hub);
    }

    void Restart(int index, string name)
    {
        if (index == lastsceneindex) return;
        lastsceneindex = index;
        TimeSinceLoad = Time.Real;
    }
}
