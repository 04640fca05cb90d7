/*
 * Shakes a closed chest each frame until startAnimation stops it, then shows the effects of its
 * opening. CanvasUIRecompensa copies the chest, sets itself as uirecompensa and triggers the
 * animator. CofreOpen reports back to that screen, which then shows what it had hidden, and
 * endAnimation switches the chest off after a short wait.
 */
namespace Halvex.Game;

/// The chest of the reward screen. It trembles while it is shut; the marks of its clip do the rest.
public class cofreopenEvent : Component
{
    const float JitterReach = 7, JitterPerSecond = 3;
    const float LingerSeconds = 0.5f;

    /// Key of its name.
    public string title = "";
    public CanvasUIRecompensa? uirecompensa;
    public SceneObject? effectflashobj;
    public List<SceneObject> iniitalparticles = [];
    public List<SceneObject> particles_openparts = [];
    public SceneObject? animationStart;
    public SceneObject? animationOut;

    bool tembleque = true;
    Vector3 initialpos;

    public void startAnimation()
    {
        tembleque = false;
        animationStart?.IsOn = true;
        iniitalparticles.ForEach(particles => particles.IsOn = false);
    }

    public void EffectParticles() => effectflashobj?.IsOn = true;

    /// <summary>
    /// A partid outside the list does nothing.
    /// </summary>
    public void openparts(int partid) => particles_openparts.ElementAtOrDefault(partid)?.IsOn = true;

    public void CofreOpen() => uirecompensa?.CofreOpen();

    public void endAnimation()
    {
        animationOut?.IsOn = true;
        StartRoutine(endAnimation2());
    }

    protected override void OnCreated() => initialpos = Transform.LocalPosition;

    protected override void OnFrame()
    {
        if (!tembleque) return;

        // The target lies around the starting place and not the current one, so the chest cannot
        // drift away. At 60 frames a second it moves 3 / 60 = 5% of the way; the clamp stops long
        // frames from overshooting.
        Vector3 target = initialpos + Random.Fx.InUnitSphere * JitterReach;
        float share = Maths.Clamp01(JitterPerSecond * Time.UnscaledDelta);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, target, share);
    }

    IEnumerator endAnimation2()
    {
        yield return Wait.RealSeconds(LingerSeconds);
        Object.IsOn = false;
    }
}
