using static Halvex.Game.SpiderLegAnimator;

namespace Halvex.Game;

/// Dust, a sound and a shake of the camera for each footfall of a spider's leg.
public class FootStepParticles : Component
{
    const float StepVolume = 0.4f;

    public SpiderLegAnimator? leg;

    /// The dust with all that is below it; without it, a copy of `prefab` on the ankle.
    public Particles? particles, prefab;
    public float ShakeEffectForce = 1;
    public SoundSource? myaudiosource;
    public Clip? audio_steps;

    List<Particles> dust = [];

    protected override void OnStarted()
    {
        if (leg == null) return;
        leg.OnTransitionEnd += Leg_OnTransitionEnd;
        particles ??= prefab?.Copy(leg.ankle);
        dust = particles?.GetAllInChildren<Particles>() ?? [];
    }

    protected override void OnDestroyed() => leg?.OnTransitionEnd -= Leg_OnTransitionEnd;

    void Leg_OnTransitionEnd(SpiderLegAnimator _, AnimationStatesTransitions transition)
    {
        if (!Enabled || transition is not (AnimationStatesTransitions.HOLDINGON or AnimationStatesTransitions.STEPPING)) return;
        foreach (var puff in dust)
        {
            puff.Stop();
            puff.Play();
        }
        if (transition != AnimationStatesTransitions.STEPPING) return;

        SceneController.instance.Live?.myplayercontrol.Live?.Jolt(ShakeEffectForce);
        myaudiosource?.PlayOnce(audio_steps, StepVolume);
    }
}
