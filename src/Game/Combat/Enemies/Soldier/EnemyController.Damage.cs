using Zone = Halvex.Game.EnemyBodyParameter.partesCuerpo;

namespace Halvex.Game;

// Being hit, and falling.
public partial class EnemyController
{
    public const int DeadLayer = 28;

    /// The impulse that a hit's unit of force gives to the body.
    public const float HitImpulse = 35;
    const float BodyTime = 10;
    const float ZombieBodyTime = 2;

    static readonly string[] HitTriggers = ["HitTrigger1", "HitTrigger2", "HitTrigger3"];

    public DamageState accDamage = new();
    public Action? OnHitCallback;
    public bool isRigidbodyActivated;

    /// Hits that follow each other within this time never show the same reaction twice.
    public float frecuenciaDisparosSeguidos = 0.75f;

    float tiempolastimpacto;
    int idlasthit;

    public DamageState AccumulateDamage(float damage) => isActivo ? accDamage.Accumulate(damage, GetCurrentHealth()) : accDamage;

    public void CleanAccumulatedDamage() => accDamage.Clean(!isDead);

    public DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void ApplyDamage(
        float damageShoot, float multiplier, Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto, Zone zonebody,
        bool applyRotationForces)
    {
        if (!IsAlive) return;
        if (IsTournamentBoss && IsOnWalk)
        {
            Mission?.PlayerDetected();
            return;
        }

        OnHitCallback?.Invoke();
        if (isClone || isDead) return;

        float amount = damageShoot * multiplier;
        if (zonebody == Zone.cabeza) person.Live?.LoseHat(fuerza);
        if (amount < GetCurrentHealth())
        {
            Wound(amount, zonebody);
            return;
        }
        Die(isHeadshot: zonebody == Zone.cabeza);
        Push(fuerza, objetoToApplyForce, punto);
        if (applyRotationForces) Spin(punto, zonebody);
    }

    public void KillEnemy()
    {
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
        signs.ShowHealth(1 - damage / damage_objetive);
        activarCanvasGroup();
        if (!IsPlayerDetected) StartRoutine(AvisarOtherEnemiesWhenDamaged());
        Flinch(zone);
        mytorreta.Live?.endrotating();
        if (isBoss && IsWalking && IsPlayerDetected) return;

        if (MovingToCoverOnShoot)
        {
            if (isMovingToCover || isCover || waitToMovingToCover) return;
            ActiveAware();
            TakeCoverAndShoot();
        }
        else if (IsOnWalk)
        {
            accelerateCurrentPath();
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
        yield return Wait.Seconds(tiempoToAlarm * 0.5f);
        if (!isDead) Mission?.PlayerDetected();
    }

    void Flinch(Zone zone)
    {
        anim.SetInt("HitZone", zone switch { Zone.cabeza => 1, Zone.brazos => 2, Zone.piernas => 3, _ => 0 });
        bool continuesSeries = Time.Now <= tiempolastimpacto;
        tiempolastimpacto = Time.Now + frecuenciaDisparosSeguidos;
        if (anim.GetBool("IsCover") && !anim.GetBool("IsShoot"))
        {
            anim.SetTrigger("HitUp");
            return;
        }

        idlasthit = (idlasthit + Random.Range(continuesSeries ? 1 : 0, HitTriggers.Length)) % HitTriggers.Length;
        anim.SetTrigger(HitTriggers[idlasthit]);
        Invoke(nameof(HitToFalse), 0.2f);
        sounds.Wound(criesOut: !continuesSeries);
    }

    void HitToFalse()
    {
        foreach (string trigger in HitTriggers) anim.ResetTrigger(trigger);
    }

    void Die(bool isHeadshot)
    {
        isDead = true;
        damage = damage_objetive;
        CleanAccumulatedDamage();
        EndShootingCycle();
        CancelInvoke();
        hide_muzzleFlash();
        bullets.Clear();
        FreeTurret();
        SoltarGrenade();

        Celebrate(isHeadshot);
        if (!isAware) Mission?.AvisarOtherEnemiesPlayerDetected(tr.Position);
        AddbulletsbyDead();
        EndContourHint();
        RemoveTargetMark();
        signs.desactivarCanvasGroupNow();
        Mission?.AvisoEnemyDead(this, isBoss, isHeadshot);
        LeaveCover();
        Collapse();
    }

    /// The flash, the sound and the heartbeat of slow motion that tell the player of his kill.
    void Celebrate(bool isHeadshot)
    {
        sounds.Die(isHeadshot);
        if (isHeadshot) MissionTempData.AddHeadshot();
        if (Mission is not { } mission) return;

        if (isHeadshot) mission.UpdateKillStreak(true, false, false);
        mission.mymegafilter.Live?.FogonazoBloom(0.5f, 1.5f);
        mission.mymegafilter.Live?.Fogonazo(0.35f, 0.15f);
        if (Player is not { lanzarbalafinal: true }) mission.mytimescaling.Live?.ChangeTimeOn(0.2f, 0.1f, 0.3f);
    }

    void AddbulletsbyDead()
    {
        int reward = Korvane.bulletsByEnemy;
        Prefs.SetInt("scoreplayer", Prefs.GetInt("scoreplayer") + 1);
        Korvane.AddBulletsGamblit(reward);
        Mission?.Hud.Live?.UpdateBulletFX(Head.Object, reward);
    }

    void Collapse()
    {
        if (ObjetoPadre != null && myjeep != null && myjeep.JeepDesparentarEnemyOnDie) tr.Parent = null;
        else if (ObjetoPadre != null && parentnullondie) StartRoutine(DesparentarConVelocity());

        anim.Enabled = false;
        isRigidbodyActivated = true;
        ragdoll.Fall(velocity);
        WeaponFall();
        if (HasShield) Shield.Live?.UnattachShield();
        MoveChildrenToLayer(DeadLayer);

        if (corpseSensor != null) corpseSensor.Enabled = false;
        if (LeaveCorpse) corpse.Live?.EnableCorpse();
        Invoke(nameof(DisableBody), isZombie ? ZombieBodyTime : BodyTime);
        Enabled = false;
    }

    /// The corpse's markers keep their layer, or no comrade would ever find him.
    void MoveChildrenToLayer(int layer)
    {
        foreach (var collider in colliders) collider.Object.Layer = layer;
        foreach (var child in tr.Children)
        {
            if (!KeepLayerChildren.Contains(child)) child.Object.Layer = layer;
        }
    }

    static void Push(Vector3 fuerza, Transform? target, Vector3 punto) =>
        target.Live?.Get<RigidBody>()?.AddForceAt(fuerza * HitImpulse, punto, ForceMode.Impulse);

    /// Lifts the body and twists it round the side on which it was hit.
    void Spin(Vector3 punto, Zone zone)
    {
        if (ragdoll.Hips is not { } hips) return;
        hips.AddImpulse(Vector3.Up * 20);
        float roll = zone switch { Zone.cabeza => 60, Zone.piernas => -50, Zone.brazos => 20, _ => 50 };
        float side = Math.Clamp(tr.InverseTransformPoint(punto).X * 3.333f, -1, 1);
        float twist = zone is Zone.cabeza or Zone.piernas ? 0 : 40 * side;
        hips.AddRelativeTorque(new Vector3(0, twist, roll), ForceMode.Impulse);
    }

    /// A rider who falls off keeps the speed of his vehicle.
    IEnumerator DesparentarConVelocity()
    {
        const float Delay = 0.1f;
        var before = tr.Position;
        yield return Wait.Seconds(Delay);
        tr.Parent = null;
        foreach (var body in GetAllInChildren<RigidBody>()) body.Velocity += (tr.Position - before) / Delay;
    }

    void WeaponFall()
    {
        if (weapon_object == null) return;
        HideWeaponOnDie.Drop(weapon_object, ObjetoPadre);
        weapon_object.Add<HideWeaponOnDie>();
        weapon_object = null;
    }

    void DisableBody()
    {
        Object.IsOn = false;
        ragdoll.Stiffen();
    }
}
