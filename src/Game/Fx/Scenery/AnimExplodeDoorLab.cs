namespace Halvex.Game;

/// A door that is blown open some time after its object is switched on.
public class AnimExplodeDoorLab : Component
{
    const float StepSeconds = 0.1f, EffectSeconds = 0.05f;

    public SceneObject? puerta_original, puerta_destroyed, explosionfx;

    /// Shown one after the other when the door has gone.
    public List<SceneObject?> Posteffects = [];

    public float ExplosionOnTime = 0.5f;

    protected override void OnStarted() => StartRoutine(Blow());

    IEnumerator Blow()
    {
        ShowDoor(isWhole: true);
        yield return Wait.Seconds(ExplosionOnTime);
        explosionfx.Live?.IsOn = true;
        yield return Wait.Seconds(StepSeconds);
        ShowDoor(isWhole: false);
        yield return Wait.Seconds(StepSeconds);
        foreach (var effect in Posteffects)
        {
            effect.Live?.IsOn = true;
            yield return Wait.Seconds(EffectSeconds);
        }
    }

    void ShowDoor(bool isWhole)
    {
        puerta_original.Live?.IsOn = isWhole;
        puerta_destroyed.Live?.IsOn = !isWhole;
    }
}
