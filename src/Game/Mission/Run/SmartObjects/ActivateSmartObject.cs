namespace Halvex.Game;

/// Makes another smart object available or unavailable, for good.
public class ActivateSmartObject : OccupiedSmartObject
{
    public SmartObject SOToActive;
    public bool Activate = true;

    protected override void OnArrive() => SOToActive.IsAvailable = Activate;
}
