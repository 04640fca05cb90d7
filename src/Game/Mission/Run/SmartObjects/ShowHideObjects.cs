namespace Halvex.Game;

/// Swaps one set of objects for another some time after an arrival.
public class ShowHideObjects : SmartObject
{
    /// Puts both lists the other way round when the scene starts.
    public bool check_on_Awake = true;

    public List<SceneObject?> objs_to_show = [];
    public List<SceneObject?> objs_to_hide = [];

    /// Seconds from the arrival; a pause does not count.
    public float Delay;

    public override void Arrive(SceneObject owner) => StartRoutine(SwapLater());

    protected override void OnCreated()
    {
        if (check_on_Awake) Show(isSwapped: false);
    }

    IEnumerator SwapLater()
    {
        if (Delay > 0) yield return MissionPause.Countdown(Delay);
        Show(isSwapped: true);
    }

    void Show(bool isSwapped)
    {
        objs_to_show.SwitchAll(isSwapped);
        objs_to_hide.SwitchAll(!isSwapped);
    }
}
