/*
 * Carries a hit from the bullet to its result: nothing, a wound or a death. ApplyDamage drops hits
 * that may not count, lets bossEvent change the amount, and compares it with the health that is
 * left. A smaller amount goes to Wound, which adds to damage, makes him flinch and sends him into
 * the fight; otherwise Die runs and the body is pushed. KillEnemy and KillClone end him without a
 * shot, and accDamage keeps a running sum apart from damage.
 */
using Zone = Halvex.Game.EnemyBodyParameter.partesCuerpo;

namespace Halvex.Game;

// Being hit.
public partial class EnemyController
{
    static readonly string[] HitTriggers = ["HitTrigger1", "HitTrigger2", "HitTrigger3"];

    public DamageState accDamage = new();
    public Action? OnHitCallback;

    /// Hits that follow each other within this time never show the same reaction twice.
    public float frecuenciaDisparosSeguidos = 0.75f;

    float tiempolastimpacto;
    int idlasthit;

    public bool IsGuarded => bossEvent is { IsGuarded: true };

    /// A cup's rival is safe on his way from one place to the next.
    bool IsSafeOnTheWay => IsTournamentBoss && IsOnWalk;

    /// <summary>
    /// When the hit may not count, the sum comes back as it was, so the caller gets a state to read
    /// either way.
    /// </summary>
    public DamageState AccumulateDamage(float damage) =>
        isActivo && !isClone && !IsSafeOnTheWay
            ? accDamage.Accumulate(bossEvent?.Admit(damage) ?? damage, GetCurrentHealth())
            : accDamage;

    public void CleanAccumulatedDamage() => accDamage.Clean(!isDead);

    public DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void ApplyDamage(
        float damageShoot, float multiplier, Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto, Zone zonebody,
        bool applyRotationForces)
    {
        if (!IsAlive) return;
        if (IsSafeOnTheWay)
        {
            Mission?.PlayerDetected(this);
            return;
        }

        // Called before the clone test, so a hit on a clone is reported too although it does no
        // damage.
        OnHitCallback?.Invoke();
        if (isClone || isDead) return;

        float amount = bossEvent?.Admit(damageShoot * multiplier) ?? damageShoot * multiplier;
        // With a bossEvent, a hit that Admit brings down to zero ends here; without one, a hit of
        // zero still goes on to Wound and makes him flinch.
        if (amount <= 0 && bossEvent != null) return;

        if (zonebody == Zone.cabeza) person.Live?.LoseHat(fuerza);
        if (amount < GetCurrentHealth())
        {
            Wound(amount, zonebody);
            return;
        }
        Die(isHeadshot: zonebody == Zone.cabeza);
        // The forces come after Die, because Die switches the animator off and lets the ragdoll
        // fall.
        Push(fuerza, objetoToApplyForce, punto);
        if (applyRotationForces) Spin(punto, zonebody);
        if (ObjetoPadre != null) TipOverboard(punto);
    }

    public void KillEnemy()
    {
        // The blow below still goes through Admit, so the guard has to be down before it.
        bossEvent?.DropGuard();
        if (isActivo) ApplyDamage(damage_objetive, 1, Vector3.Up, Hips, Hips.Position, Zone.estomago, false);
        else KillWithoutBody();
    }

    public void KillClone()
    {
        if (isClone) KillWithoutBody();
    }

    void KillWithoutBody()
    {
        if (isDead) return;
        damage = damage_objetive;
        Vanish();
        Mission?.AvisoEnemyDead(this, isBoss, false);
    }

    void Wound(float amount, Zone zone)
    {
        damage += amount;
        // damage counts up, so the bar gets the rest: 30 of 120 shows 0.75.
        signs.ShowHealth(1 - damage / damage_objetive);
        activarCanvasGroup();
        if (!IsPlayerDetected && !isZombie) StartRoutine(AvisarOtherEnemiesWhenDamaged());
        Flinch(zone);
        if (isZombie) return;

        mytorreta.Live?.endrotating();
        if (isBoss && IsWalking && IsPlayerDetected) return;

        if (MovingToCoverOnShoot)
        {
            // Already in cover or on his way there, he neither starts again nor warns the others.
            if (isMovingToCover || isCover || waitToMovingToCover) return;
            ActiveAware();
            TakeCoverAndShoot();
        }
        else if (IsOnWalk)
        {
            FinishWalk(speed_onalarm, PathTimeFactor);
        }
        else
        {
            Invoke(nameof(ActiveDisparar), 0.5f);
        }
        Mission?.AvisarOtherEnemiesPlayerDetected(tr.Position);
    }

    /// A wounded man calls out in half the time.
    IEnumerator AvisarOtherEnemiesWhenDamaged()
    {
        StartRoutine(ActionDarAlarma(0));
        yield return MissionPause.Pass(AlarmTime * 0.5f);
        if (!isDead) Mission?.PlayerDetected(this);
    }

    void Flinch(Zone zone)
    {
        anim.SetInt("HitZone", zone switch { Zone.cabeza => 1, Zone.brazos => 2, Zone.piernas => 3, _ => 0 });
        // Read before the next line moves the deadline, or every hit would seem to continue a
        // series.
        bool continuesSeries = Time.Now <= tiempolastimpacto;
        tiempolastimpacto = Time.Now + frecuenciaDisparosSeguidos;
        if (anim.GetBool("IsCover") && !anim.GetBool("IsShoot"))
        {
            anim.SetTrigger("HitUp");
            return;
        }

        // In a series the step is 1 or 2, so after index 2 comes 0 or 1 but not 2 again. Outside a
        // series the step may be 0, which allows a repeat.
        idlasthit = (idlasthit + Random.Range(continuesSeries ? 1 : 0, HitTriggers.Length)) % HitTriggers.Length;
        anim.SetTrigger(HitTriggers[idlasthit]);
        // Clears a trigger that the animator has not used by then, so that it cannot play late.
        Invoke(nameof(HitToFalse), 0.2f);
        sounds.Wound(criesOut: !continuesSeries);
    }

    void HitToFalse()
    {
        foreach (string trigger in HitTriggers) anim.ResetTrigger(trigger);
    }
}
