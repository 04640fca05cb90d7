namespace Halvex.Game;

/// Jitters about its parent's origin, and after a while is gone or lies still.
public class PerlinOffset : PerlinRandOffset
{
    /// Destroys the object after `TimeToHide`.
    public bool isHideOnTime = true;

    /// Stops the jitter after `TimeToHide`, whatever the name says.
    public bool isEnableOnTime;

    public float TimeToHide = 2;

    protected override void OnStarted()
    {
        if (isHideOnTime) Object.Destroy(TimeToHide);
        if (isEnableOnTime) Invoke(nameof(Deactivate), TimeToHide);
    }

    void Deactivate() => Enabled = false;
}
