namespace Halvex.Game;

/// Forces the next wave from a point of the team-mate, when it arrives or when it leaves.
public class ForceChangeCoverFromSupport : ForceChangeCover
{
    public bool UseOnLeave;

    protected override void OnArrive()
    {
        if (!UseOnLeave) Use();
    }

    protected override void OnLeave()
    {
        if (UseOnLeave) Use();
    }
}
