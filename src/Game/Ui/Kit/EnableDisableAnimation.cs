/*
 * Switches Target on and off from a routine that Play starts afresh.
 */
namespace Halvex.Game;

/// Makes another object blink.
public class EnableDisableAnimation : Component
{
    public SceneObject Target;
    public bool PlayOnEnable = true;

    /// Seconds on, and as many off.
    public float Interval = 1;

    public void Play()
    {
        // Otherwise a second Play would leave two routines switching the same object.
        StopAllRoutines();
        StartRoutine(Blink());
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable) Play();
    }

    IEnumerator Blink()
    {
        // Starts with on, and ends by itself once Target is gone.
        for (bool isOn = true; Target != null; isOn = !isOn)
        {
            Target.IsOn = isOn;
            yield return Wait.Seconds(Interval);
        }
    }
}
