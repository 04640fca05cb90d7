namespace Halvex.Game;

/// A small button of the start panel that may still be locked. Pressed then, it says why.
public class ShortcutButton : Component
{
    const string FirstMission = "mission_selva_1";
    const float LockedAlpha = 0.5f;

    public Group group;
    public SceneObject icon_lock;
    public MethodCall? open;

    bool isUnlocked;
    bool isInBuild;
    string gate = FirstMission;

    public void SetState(bool unlocked, bool exists, string gate = FirstMission)
    {
        (isUnlocked, isInBuild, this.gate) = (unlocked, exists, gate);
        icon_lock.IsOn = !(unlocked && exists);
        group.Alpha = icon_lock.IsOn ? LockedAlpha : 1;
    }

    public void Press()
    {
        if (!isInBuild) MenuRoutes.ShowNotAvailable();
        else if (!isUnlocked) MenuRoutes.ToastText(Campaign.Condition(gate));
        else open?.Invoke();
    }
}
