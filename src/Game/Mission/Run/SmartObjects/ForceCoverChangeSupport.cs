namespace Halvex.Game;

/// Sends the team-mate on to his next cover, when somebody arrives here or when he leaves.
public class ForceCoverChangeSupport : OccupiedSmartObject
{
    public float delay = 1;
    public bool UseOnLeave;

    public override void Use()
    {
        if (!UseOnLeave) StartRoutine(SendOn());
    }

    protected override void OnArrive() => Use();

    protected override void OnLeave()
    {
        if (UseOnLeave) StartRoutine(SendOn());
    }

    IEnumerator SendOn()
    {
        yield return Wait.Seconds(delay);
        SceneController.instance.Live?.myPlayerApoyo.Live?.ChangeCover();
    }
}
