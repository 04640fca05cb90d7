namespace Halvex.Game;

/// Owns the time scale in a mission: slow motion that holds until it is stopped, and short changes that end by themselves.
public class TIMESCALING : Component
{
    const float UsualPhysicsStep = 0.02f;
    // Physics counts game time, so slowed bodies would stutter at the usual step.
    const float FinePhysicsStep = 0.005f;

    public static TIMESCALING? instance;

    public float TargetScale = 1;
    public bool isSlowMotion;
    /// Whatever must keep its speed in slow motion divides by this.
    public float factorSlowMotion = 1;
    public float InvFactorSlowMotion = 1;
    public bool TimeProgramado;

    // Real seconds, counted from the scheduling, without those spent in a pause.
    float elapsed;
    float TimeToStart;
    float durationTime;
    float lastTime;
    // Resuming puts back the scale from before the pause, which is wrong if the effect has ended meanwhile.
    bool hasEndedInPause;

    static bool IsPaused => Time.Scale == 0;

    protected override void OnCreated() => instance = this;

    protected override void OnFrame()
    {
        float passed = Time.Real - lastTime;
        lastTime = Time.Real;
        if (IsPaused) return;
        if (hasEndedInPause) Time.Scale = Korvane.TIMESCALE_GLOBAL;
        hasEndedInPause = false;
        if (!TimeProgramado) return;

        elapsed += passed;
        if (elapsed >= TimeToStart) (Time.Scale, Time.PhysicsStep) = (TargetScale, FinePhysicsStep);
        if (elapsed >= durationTime) RestoreTime();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(instance, this)) instance = null;
        Korvane.TIMESCALE_GLOBAL = 1;
        Time.Scale = 1;
        Time.PhysicsStep = UsualPhysicsStep;
    }

    /// Slows the game after the delay, until `StopSlowMotion`, however short the duration.
    public void ActivateSlowMotion(float target, float delay, float duration)
    {
        if (isSlowMotion) return;
        isSlowMotion = true;
        factorSlowMotion = target;
        InvFactorSlowMotion = 1 / target;
        Schedule(target, delay, duration);
    }

    public void StopSlowMotion()
    {
        if (!isSlowMotion) return;
        isSlowMotion = false;
        RestoreTime();
    }

    public void ChangeTimeOn(float target, float duration) => ChangeTimeOn(target, 0, duration);

    public void ChangeTimeOn(float target, float delay, float duration)
    {
        if (!TimeProgramado) Schedule(target, delay, duration);
    }

    public void RestoreTime()
    {
        if (isSlowMotion) return;
        TargetScale = factorSlowMotion = InvFactorSlowMotion = 1;
        TimeProgramado = false;
        Time.PhysicsStep = UsualPhysicsStep;
        hasEndedInPause = IsPaused;
        if (!IsPaused) Time.Scale = Korvane.TIMESCALE_GLOBAL;
    }

    public static IEnumerator WaitForRealSeconds(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
    }

    void Schedule(float target, float delay, float duration)
    {
        TargetScale = target;
        TimeProgramado = true;
        TimeToStart = delay;
        durationTime = delay + duration;
        elapsed = 0;
        lastTime = Time.Real;
    }
}
