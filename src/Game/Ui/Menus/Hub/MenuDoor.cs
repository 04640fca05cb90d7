namespace Halvex.Game;

/// A tile or a button that leads to another screen, once a mission has opened it. Until then it says which.
public class MenuDoor : Component
{
    public Korvane.SCREENS screen;
    public string scene = "";

    /// The mission that has to be won.
    public string gate = "";

    /// Then he may come back, whether that mission is won or not.
    public bool hasBeenInside;

    /// Called in place of the scene change, for a door that finds its way by itself.
    public MethodCall? open;

    /// Key of the line under the title while it is open.
    public string description = "";

    /// A small button has none, and says why it is locked only when it is pressed.
    public Label? status;
    public SceneObject lockedLook;

    public bool IsEarned => hasBeenInside || Campaign.IsWon(gate, hard: false);
    public bool IsHere => Scene.Name == scene;

    public bool IsOpen => IsEarned && (open != null || Scene.Exists(scene));

    string Status => IsEarned ? LoadLanguage.gettext(IsOpen ? description : "Coming soon") : Campaign.Condition(gate);

    public void Refresh()
    {
        lockedLook.IsOn = !IsOpen;
        status?.Text = Status;
    }

    public void Press()
    {
        if (!IsOpen) MenuRoutes.ToastText(Status);
        else if (open != null) open.Invoke();
        else if (!IsHere) MenuRoutes.Go(screen, scene);
    }
}
