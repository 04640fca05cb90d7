namespace Halvex.Game;

/// A spider robot.
public class SpiderController : HeavyEnemy
{
    public Transform? SpawnPoint;
    public SpiderMovement Movement = new();
    public bool PausedOnIntro = true;
    public float RailgunDamage = 200;
    public float RailGunAnimTime = 7;
    public float DamageExplosion;

    public bool IsActivo
    {
        get => isActivo;
        set => isActivo = value;
    }

    protected override Transform? StartPoint => SpawnPoint;

    /// Makes a robot from a pool as good as new.
    public void Initialize()
    {
        isDamaged = isPlayerDetected = false;
        CleanAccumulatedDamage();
    }

    public IEnumerator Activate(float delay) => Activar(delay);

    public void Sense() => isActivoToShooting = true;

    public DamageState AccumulateDamage(float damage, SpiderPart? part) => part == null ? AccumulateDamage(damage) : accDamage;

    public void ApplyDamage(float damage, Vector3 point, Vector3 force) => TakeDamage(damage);

    public void ApplyDamage(float cantidadDamage, SpiderPart? part, Vector3 pointImpacto, Vector3 direccionFuerza)
    {
        if (part != null) part.ApplyDamage(cantidadDamage);
        else TakeDamage(cantidadDamage);
    }

    protected override void ReportDeath(SceneController mission) => mission.AvisoEnemyDead(this, isBoss);
}
