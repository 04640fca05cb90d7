namespace Halvex.Game;

/// Scales an object once, there and back, or over and over.
public class ScaleAnim : Component
{
    /// This object when empty.
    public Transform? target;

    public float AnimTime = 1;
    public float Delay;
    public Vector3 initial_scale = Vector3.One, target_scale = Vector3.One;
    public EaseFunction.tipoEase EaseType;
    public Curve? customCurveScale;
    public bool Loop, PingPong, PlayOnEnable;

    /// From `Play` until it is disabled, also when the animation has ended: it plays once for each enabling.
    public bool IsPlaying { get; private set; }

    public void Play()
    {
        if (IsPlaying || !Object.IsActive) return;
        IsPlaying = true;
        StartRoutine(Animate());
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisabled()
    {
        StopAllRoutines();
        IsPlaying = false;
    }

    IEnumerator Animate()
    {
        if (Delay > 0) yield return Wait.Seconds(Delay);
        var scaled = target.Live ?? Transform;
        for (int pass = 0; Loop || pass < (PingPong ? 2 : 1); pass++)
        {
            var (from, to) = PingPong && pass % 2 == 1 ? (target_scale, initial_scale) : (initial_scale, target_scale);
            for (float time = 0; time < AnimTime; time += Time.Delta)
            {
                scaled.LocalScale = Vector3.Lerp(from, to, EaseFunction.EaseValue(EaseType, time / AnimTime, customCurveScale));
                yield return null;
            }
            scaled.LocalScale = to;
            if (AnimTime <= 0) yield return null;
        }
    }
}
