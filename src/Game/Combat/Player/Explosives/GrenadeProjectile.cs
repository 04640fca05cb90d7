namespace Halvex.Game;

/// The grenade of a launcher: it arcs, bounces, and explodes when its time is up. It never hurts the player.
/// It works out its own flight, so that it keeps its pace in slow motion and hangs still in a pause.
public class GrenadeProjectile : Component
{
    const float Radius = 0.06f;
    const float SpeedKeptByBounce = 0.3f;

    public float ForceMagnitude = 1;

    /// The share of its speed that is left after a second.
    public float Drag = 0.98f;
    public float TimeBeforeExplosion = 3;
    public bool IgnoreTimeScale;
    public Particles? myparticles;

    public LayerMask LayerHit = Layers.Shootable;
    public float radioExpansion = 2;
    public float DamageExplosion = 100;
    public SceneObject? preloadExplosion;
    public ScorchMarks Marks = new();

    Vector3 vel;
    float tiempoActual;
    bool isActivo;

    public void Shoot(Vector3 direction)
    {
        vel = direction * (ForceMagnitude * 0.9f);
        tiempoActual = 0;
        isActivo = true;
        myparticles?.Play();
    }

    protected override void OnFrame()
    {
        if (!isActivo || MissionPause.IsOn) return;

        float delta = CombatClock.Delta(IgnoreTimeScale);
        vel = (vel + Physics.Gravity * delta) * MathF.Pow(Drag, delta);
        Move(vel * delta);
        tiempoActual += delta;
        if (tiempoActual > TimeBeforeExplosion) StartRoutine(Explode());
    }

    void Move(Vector3 step)
    {
        if (!Physics.Raycast(Transform.Position, step.Normalized, out Hit hit, step.Length() + Radius, LayerHit))
        {
            Transform.Translate(step);
            Transform.Rotation = Quaternion.LookRotation(vel);
            return;
        }

        if (vel.Length() > 3) Sound.PlayAt(Resources.Load<Clip>("Sounds/impact/metal"), hit.Point, 0.5f);
        Transform.Position = hit.Point + hit.Normal * Radius;
        vel = Vector3.Reflect(vel, hit.Normal) * SpeedKeptByBounce;
    }

    IEnumerator Explode()
    {
        isActivo = false;
        myparticles?.Stop();
        foreach (var body in GetAllInChildren<MeshRenderer>()) body.Enabled = false;
        Marks.Lay(Name, Transform.Position, default);
        var blast = new Blast(Object, Transform.Position, radioExpansion, DamageExplosion, LayerHit);
        yield return blast.AsRocket(preloadExplosion, hurtsPlayer: false);
    }
}
