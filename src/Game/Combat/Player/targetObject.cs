namespace Halvex.Game;

/// Puts a target marker on its object for as long as it is enabled.
public class targetObject : Component
{
    public bool HasTargetMark;

    bool istargetting;

    protected override void OnEnabled()
    {
        if (istargetting || !HasTargetMark || TargettingScreen.instance == null) return;
        TargettingScreen.instance.CreateTargetting(Object);
        istargetting = true;
    }

    // At a scene's start the markers may be created after this object.
    protected override void OnStarted() => OnEnabled();

    protected override void OnDisabled()
    {
        if (istargetting) TargettingScreen.instance.Live?.DestroyTargetting(Object);
        istargetting = false;
    }
}
