namespace Halvex.Game;

/// Makes a soldier a psychic boss: he glides instead of walking, and juggles grenades that he throws when his motions say so.
/// This file holds what he is given and how he is hurt; the others, how he glides and what he does with his grenades.
public partial class PsychoSoldier : Component
{
    const float HitTime = 0.03f;
    const float ShowOfStrength = 3;

    public EnemyController AssociatedEnemy;
    public Animator Anim;
    public AnimatorController PsychoController;

    /// Where the grenades' beams begin; himself when empty.
    public Transform? Root;

    /// Lights up where his shield is hit.
    public SpiderTankForceField? ForceField;

    /// The one note that he hums for as long as his power lasts.
    public SoundSource? Hum;

    /// Seconds of gliding before he attacks and calls up grenades.
    public float Delay = 5;

    public bool isAttacking, isRecovering, isBeingHit;

    /// A note for the level's author; nothing reads it.
    public float AnimatorScaleFactor = 1;

    Transform tr;
    SceneController myscenecontroller;
    float hit_time;

    public DestructibleShield? Shield { get; private set; }

    /// The soldier has been taken over, and from now on answers to whoever sets his callbacks.
    public bool IsReady { get; private set; }

    Transform? Player => myscenecontroller.Live?.myplayercontrol.Live?.Transform;

    bool IsOver => AssociatedEnemy == null || AssociatedEnemy.isDead;

    public bool canMove() => !isAttacking && !isRecovering && !isBeingHit;

    public bool canSpawn() => canMove() && spawn;

    public bool canAttack() => !isRecovering && !isBeingHit;

    public IEnumerator Activate()
    {
        StartRoutine(movement_update());
        StartRoutine(animator_params_update());
        yield return Wait.Seconds(Delay);
        StartRoutine(attack_update());
        StartRoutine(spawnGrenade_update());
    }

    /// Stops him and lets his grenades fall.
    public void Deactivate()
    {
        StopAllRoutines();
        Hum?.Stop();

        // The routine that would have cleared these is gone too.
        isAttacking = isBeingHit = false;
        Anim.SetBool("hit", false);
        Anim.SetBool("recovering", false);
        grenadesPositions.Clear();
        DropGrenades();
    }

    /// He raises his fallen shield piece by piece.
    public IEnumerator ActivateShield()
    {
        if (IsOver) yield break;
        Anim.SetBool("recovering", true);
        Hum?.Play();
        Shield?.RestoreShield(1);
        yield return Recover();
    }

    public void ActivateMovement() => StartRoutine(movement_update());

    public void OnHit()
    {
        isBeingHit = true;
        Anim.SetBool("hit", true);
        hit_time = HitTime;
    }

    public void OnShieldHit(float damage, Vector3 point, Vector3 direction) => ForceField?.ApplyDamage(damage, point, direction);

    public void OnShieldDestroyed()
    {
        DropGrenades();
        spawn = false;
        StartRoutine(waitAndRecover(0.9f * Shield!.AutoRestoreTime));
    }

    protected override void OnStarted()
    {
        tr = Transform;
        StartRoutine(TakeOver());
    }

    IEnumerator TakeOver()
    {
        while (!AssociatedEnemy.isActivo) yield return null;
        myscenecontroller = AssociatedEnemy.myscenecontroller;
        CoversToMove = AssociatedEnemy.coversPreferentes;
        foreach (var cover in AssociatedEnemy.covers)
        {
            bool isFree = cover.isEmpty && !cover.isDamaged && cover.grupoCobertura == AssociatedEnemy.GrupoCobertura;
            if (isFree && !CoversToMove.Contains(cover)) CoversToSpawn.Add(cover);
        }

        AssociatedEnemy.speed_interpoints = AssociatedEnemy.speed_onalarm = Speed;
        AssociatedEnemy.RecalculateInitialPath();
        waypoints_bezier = AssociatedEnemy.waypoints_bezier;
        normalizedtime = AssociatedEnemy.normalizedtime;
        (distance, actualtime, totaltime) =
            (AssociatedEnemy.distanceBezier, AssociatedEnemy.actualtime, AssociatedEnemy.totaltime);

        Anim.Controller = PsychoController;
        AssociatedEnemy.weapon_object.Live?.IsOn = false;
        AssociatedEnemy.Enabled = false;
        AssociatedEnemy.OnHitCallback = OnHit;
        if (AssociatedEnemy.HasShield && AssociatedEnemy.Shield is { } shield)
        {
            Shield = shield;
            shield.OnDestroyCallback = OnShieldDestroyed;
            if (ForceField != null) shield.OnDamageCallback = OnShieldHit;
        }

        IsReady = true;
        yield return Activate();
    }

    IEnumerator animator_params_update()
    {
        for (; !IsOver; hit_time -= Time.Delta)
        {
            Lean(0, 0.03f);
            if (isBeingHit && hit_time <= 0)
            {
                isBeingHit = false;
                Anim.SetBool("hit", false);
            }
            yield return null;
        }
        // What he held up falls with him.
        Deactivate();
    }

    IEnumerator waitAndRecover(float waitTime)
    {
        yield return Wait.Seconds(waitTime);
        Anim.SetBool("recovering", true);
        yield return Recover();
    }

    IEnumerator Recover()
    {
        yield return Wait.Seconds(ShowOfStrength);
        Anim.SetBool("recovering", false);
        generate_movement_pattern();
        StartRoutine(waitAndRaiseUpSpawn(ShowOfStrength));
    }

    IEnumerator waitAndRaiseUpSpawn(float time)
    {
        yield return Wait.Seconds(time);
        spawn = true;
    }
}
