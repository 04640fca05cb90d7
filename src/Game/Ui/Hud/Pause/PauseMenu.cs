namespace Halvex.Game;

/// Holds the mission, shows the settings, and leads back into the fight or out to the menu.
public class PauseMenu : Component
{
    public Group mastercanvasgroup;
    public Label missionTitle;

    public bool IsOpen => mastercanvasgroup.Object.IsOn;

    /// Does nothing while something else holds the mission, such as the start panel, or once it is ending.
    public void PauseGame()
    {
        if (IsOpen || SceneController.instance.Live is not { IsEnding: false } mission) return;
        if (mission.isPaused && !mission.IsHeldByLesson) return;
        mission.Pause();
        missionTitle.Say = MLoadMission.missionconfigData.mission_title;
        Show(true);
        Metricas.AddUIInteraction("pause_menu", Korvane.currentScreen.ToString(), "show");
    }

    public void GotoResume()
    {
        if (!IsOpen) return;
        SceneController.instance.Live?.Resume();
        Show(false);
        Metricas.AddUIInteraction("pause_menu", Korvane.currentScreen.ToString(), "cancel");
    }

    public void GotoMenu()
    {
        mastercanvasgroup.Reacts = false;
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        MenuRoutes.ToHub();
    }

    protected override void OnCreated() => Show(false);

    /// Nobody should be shot while he is in another window.
    protected override void OnAppFocus(bool hasFocus)
    {
        if (!hasFocus && Input.IsMouseCaptured) PauseGame();
    }

    void Show(bool isShown)
    {
        mastercanvasgroup.Show(isShown);
        mastercanvasgroup.Object.IsOn = isShown;
    }
}
