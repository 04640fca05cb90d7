namespace Halvex.Game;

/// A tile of the hub that leads to another screen, once a mission has opened it. Until then it says which.
public class MenuDoor : Component
{
    public Korvane.SCREENS screen;
    public string scene = "";

    /// The mission that has to be won.
    public string gate = "";

    /// Called in place of the scene change, for a tile that finds its way by itself.
    public MethodCall? open;

    /// Key of the line under the title while it is open.
    public string description = "";
    public Label status;
    public SceneObject unlockedLook;
    public SceneObject lockedLook;

    public bool IsEarned => Campaign.IsWon(gate, hard: false);

    public bool IsOpen => IsEarned && (open != null || Scene.Exists(scene));

    public void Refresh()
    {
        unlockedLook.IsOn = IsOpen;
        lockedLook.IsOn = !IsOpen;
        status.Text = IsOpen ? LoadLanguage.gettext(description)
            : IsEarned ? LoadLanguage.gettext("Coming soon")
            : $"{LoadLanguage.gettext("unlock after mission")} {Campaign.NumberOf(gate)}";
    }

    public void Press()
    {
        if (!IsEarned) MenuRoutes.ToastText(status.Text);
        else if (open != null) open.Invoke();
        else MenuRoutes.Go(screen, scene);
    }
}
