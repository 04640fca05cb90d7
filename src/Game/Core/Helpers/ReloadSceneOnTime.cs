namespace Halvex.Game;

/// Returns to the main menu after a long stay on one menu screen, so that its timers and offers are fresh again.
public class ReloadSceneOnTime : Component
{
    const int LastMenuSceneIndex = 7;
    const string MainMenu = "main";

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
        if (lastsceneindex <= LastMenuSceneIndex && Time.Real - TimeSinceLoad >= TimeMaxSeconds) ReloadScene();
    }

    public void ReloadScene()
    {
        TimeSinceLoad = Time.Real;
        if (!Scene.Exists(MainMenu)) return;
        ScreenFadeInOut.instance.Live?.ShowScreen();
        Korvane.LoadSceneAsync(MainMenu, saveToCloud: false);
    }

    void Restart(int index, string name)
    {
        if (index == lastsceneindex) return;
        lastsceneindex = index;
        TimeSinceLoad = Time.Real;
    }
}
