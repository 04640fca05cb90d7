namespace Halvex.Game;

/// Keeps an object hidden except while an actor is here.
public class ActivateObjectSmartObject : OccupiedSmartObject
{
    public SceneObject? obj_to_activate;

    /// Seconds from the arrival; a pause does not count.
    public float Delay;

    protected override void OnCreated() => obj_to_activate.Live?.IsOn = false;

    protected override void OnArrive() => StartRoutine(Show());

    protected override void OnLeave() => obj_to_activate.Live?.IsOn = false;

    IEnumerator Show()
    {
        if (Delay > 0) yield return MissionPause.Countdown(Delay);
        obj_to_activate.Live?.IsOn = true;
    }
}
