namespace Halvex.Game;

/// One soldier's breath, at a pace of its own, for as long as he lives.
public class vaho_control : Component
{
    const float ShortestBreath = 0.5f;

    public Particles particles;
    public EnemyController? myenemy;

    protected override void OnStarted() =>
        particles.Duration = MathF.Max(particles.Duration + Random.Fx.Range(-1f, 1f), ShortestBreath);

    protected override void OnFrame()
    {
        if (myenemy == null) return;
        if (myenemy.isDead) Object.IsOn = false;
        else if (myenemy.isActivo && !particles.IsPlaying) particles.Play();
    }
}
