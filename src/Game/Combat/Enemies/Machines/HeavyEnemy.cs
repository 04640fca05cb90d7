/*
 * Holds the state that heavy enemies share and answers the mission's questions about it. Activar
 * waits out the delay, records the starting health, calls Starting and only then sets isActivo,
 * without which IsAlive is false. AccumulateDamage only books hits in accDamage as a forecast,
 * while damage_global is the real health that subclasses lower. NoticeHit and the alarm methods
 * spread word of the player, partly through delayed Invokes.
 */
namespace Halvex.Game;

/// What mechs, drones, mutants and spider robots share: a turn, one health, hits and the alarm.
public abstract class HeavyEnemy : Component, Enemy
{
    public SceneController myscenecontroller;
    public PlayerControl? myplayercontroller;

    public int OleadaAsignada;
    public int TurnoEnOleada;
    public int GrupoCobertura;
    public bool isBoss;
    public bool hasTargetMark;
    public bool IsInitialActivo;
    public float retardoStart;

    public List<Transform> InitialPath = [];
    public bool isloopingway;
    public int isloopingwayfirstPath;
    public float radioFrontAlerta = 10;
    public float radioBackAlerta = 3;
    public float radioAlertaOtherEnemies = 20;

    public float damageToApply = 20;
    public float probabilidad_damageToPlayer = 0.5f;

    /// The health that is left, and what it was at the activation.
    public float damage_global = 100;
    public float initialdamage;
    public DamageState accDamage = new();

    public bool isActivo;
    public bool isActivoToShooting;
    public bool isPlayerDetected;

    /// Destroyed.
    public bool isDamaged;

    public bool IsAlive => isActivo && !isDamaged;
    /// <summary>
    /// Reads the forecast, so it can be true while damage_global is still above zero.
    /// </summary>
    public bool IsDoomed => !accDamage.IsAlive;
    public virtual bool IsAware => false;
    public virtual bool IsAboutToStrike => false;

    protected SceneController? Mission => myscenecontroller.Live;

    protected Transform? StartPoint => InitialPath.FirstOrDefault();

    /// The event of a boss protects it now.
    protected bool IsGuarded => Get<BossEvent>() is { IsGuarded: true };

    public virtual void GetAimPoints(List<Vector3> points)
    {
        if (!IsGuarded) AimPoint.OfBody(Transform, points);
    }

    /// <summary>
    /// Probes with a hit of 1: if Admit leaves nothing of it, shooting is useless now.
    /// </summary>
    public virtual bool IsHurtAt(SceneObject struck) => Admit(1) > 0;

    public virtual bool DrawsGrenades(bool isThrownFromRide) => true;

    public virtual void HearAlarm(Vector3 position, float delay) { }

    public virtual IEnumerator Activar(float delay)
    {
        yield return MissionPause.Countdown(delay + retardoStart);
        // During the countdown the object may have been removed, activated by another call or
        // destroyed.
        if (this == null || isActivo || isDamaged) yield break;
        // Copied only now, so that difficulty factors applied to damage_global beforehand are
        // included.
        initialdamage = damage_global;
        Transform.Parent = null;
        Starting();
        isActivo = true;
    }

    /// Its turn has come.
    protected virtual void Starting() { }

    public void checkAvisoPlayerDetectedOtherEnemy(Vector3 posOtherEnemy, float tiempoaviso)
    {
        float distance = Vector3.Distance(posOtherEnemy, Transform.Position);
        // The lower bound drops an alarm from its own position. With the default radius one from
        // 20 away is heard, one from 20.5 is not.
        if (!IsAlive || !isActivoToShooting || distance <= 0.1f || distance > radioAlertaOtherEnemies) return;
        Mission?.PlayerDetected();
        Invoke(nameof(checkAvisoPlayerDetectedOtherEnemy_step2), tiempoaviso);
    }

    /// <summary>
    /// One destroyed during the delay learns nothing, and an earlier true is kept.
    /// </summary>
    public void checkAvisoPlayerDetectedOtherEnemy_step2() => isPlayerDetected |= !isDamaged;

    public void ActivarAlerta()
    {
        if (IsAlive) Mission?.PlayerDetected();
    }

    /// The hit tells it and those around where the player is. The alarm follows.
    protected void NoticeHit()
    {
        const float AlarmDelay = 2;

        // Must precede the next line: with the flag already set the alarm would not be booked.
        // Later hits book no second one.
        if (!isPlayerDetected) Invoke(nameof(ActivarAlerta), MissionTempData.EnemiesDelayAlarm + AlarmDelay);
        isPlayerDetected = true;
        Mission?.AvisarOtherEnemiesPlayerDetected(Transform.Position);
    }

    /// <summary>
    /// Before activation nothing is booked and the forecast comes back unchanged.
    /// </summary>
    public virtual DamageState AccumulateDamage(float damage) =>
        isActivo ? accDamage.Accumulate(Admit(damage), damage_global) : accDamage;

    public virtual void CleanAccumulatedDamage() => accDamage.Clean(!isDamaged);

    /// The part of a hit that counts.
    protected float Admit(float damage) => Get<BossEvent>()?.Admit(damage) ?? damage;

    /// <summary>
    /// Activar overwrites this value with damage_global, so a factor given before activation lasts
    /// only through the method below.
    /// </summary>
    public void ApplyDifficultyFactorToInitialHealth(float factor) => initialdamage *= factor;
    public virtual void ApplyDifficultyFactorToHealth(float factor) => damage_global *= factor;
    public void ApplyDifficultyFactorToDamage(float factor) => damageToApply *= factor;
    public void ApplyDifficultyFactorToDamageProbability(float factor) => probabilidad_damageToPlayer *= factor;

    /// <summary>
    /// Before activation initialdamage is not yet recorded, so the current health stands in for it.
    /// </summary>
    public virtual float GetInitialHealth() => isActivo || isDamaged ? initialdamage : damage_global;
    public virtual float GetCurrentHealth() => damage_global;
    public float GetDamage() => damageToApply;
    public float GetDamageProbability() => probabilidad_damageToPlayer;

    public virtual void SetInitialHealth(float health) => initialdamage = health;
    public virtual void SetCurrentHealth(float health) => damage_global = health;
    public void SetDamage(float damage) => damageToApply = damage;
    public void SetDamageProbability(float prob) => probabilidad_damageToPlayer = prob;

    public int GetWave() => OleadaAsignada;
    public int GetTurn() => TurnoEnOleada;
    public bool IsBoss() => isBoss;
    public bool IsActive() => isActivo;
    public bool OnlyActiveOnSceneDetected() => false;
}
