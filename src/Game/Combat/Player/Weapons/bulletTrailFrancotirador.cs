namespace Halvex.Game;

/// The streak of a sniper's bullet: it flies to its point and stays there.
public class bulletTrailFrancotirador : Component
{
    public float speed = 200;
    public Particles? myparticles;

    /// Hidden on arrival, while the vapour behind it lingers.
    public SceneObject? bulletline;
    public bool IgnoreTimeScale;
    public bool stop;

    bool isActivo;
    float DistanceToTarget;

    public void ActivarBala(Vector3 target)
    {
        Transform.LookAt(target);
        DistanceToTarget = Vector3.Distance(Transform.Position, target);
        myparticles?.Play();
        bulletline?.IsOn = true;
        isActivo = true;
    }

    protected override void OnFrame()
    {
        if (!isActivo || stop || CombatClock.IsPaused) return;

        float step = MathF.Min(speed * CombatClock.Delta(IgnoreTimeScale), DistanceToTarget);
        Transform.Translate(Transform.Forward * step);
        DistanceToTarget -= step;
        if (DistanceToTarget > 0) return;

        isActivo = false;
        myparticles?.Stop();
        bulletline?.IsOn = false;
    }
}
