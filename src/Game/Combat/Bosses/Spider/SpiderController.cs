/*
 * Leads the robot through its life. Initialize restores health and pose, Activate waits for the
 * mission and its delay, and Wake starts movement, aim and the watch for the player. Hits lower
 * `damage_global`, which is the health left; at 0 Die stops the routines, throws the body and
 * starts SpiderBoom, which hurts what is near and switches the object off. `isDamaged` marks the
 * dead and makes the next Initialize call Repair, so Initialize has to come before Wake in a new
 * life.
 */
namespace Halvex.Game;

/// A spider robot: when it shows itself, what it knows of the player, and how it is hurt and dies.
/// Its ready-made object is stored switched off, so that the record's health is there when it is first created.
public partial class SpiderController : HeavyEnemy
{
    const float SenseInterval = 0.5f;
    const float BlastDelay = 2;
    const float BlastStep = 0.05f;
    const float DeathSpin = 40;

    /// The cosine of 20 degrees.
    const float Upright = 0.9396926f;

    public Transform? SpawnPoint;
    public SpiderMovementController Movement;
    public SpiderAim Aim;
    public SpiderKamikazeAttack? JumpAttack;
    public SpiderTankForceField? ForceField;

    /// It does not stir until the mission is being played.
    public bool PausedOnIntro = true;

    /// Without this it never attacks.
    public bool alertEnabled;

    public CanvasEnemy? mycanvasEnemy;

    /// Shown from the first hit on its body.
    public SceneObject[] ParticlesDamaged = [];

    public float Mass = 1;
    /// <summary>
    /// Without the blast the wreck stays where it falls, since SpiderBoom is what switches the
    /// object off.
    /// </summary>
    public bool ApplyForceOnDestroy = true, ExplodeOnDestroy = true;
    public float DamageExplosion = 200, radioExpansion = 2;
    public LayerMask LayerHit = Layers.Shootable;
    public SceneObject? preloadExplosion;

    public SoundSource? myaudiosource;
    public Clip? audio_escudo, audio_cargalaser, audio_disparolaser, audio_disparometralla, audio_explosion;

    public bool isavisoscenetodie;

    Routine? senseCoroutine;
    float damageExplosion;
    /// <summary>
    /// The layer to go back to after Fling has moved the whole body to the wreckage layer.
    /// </summary>
    int livingLayer;

    public bool IsActivo
    {
        get => isActivo;
        set => isActivo = value;
    }

    public bool Exploded { get; private set; }

    public float Initialdamage => initialdamage;

    PlayerControl? Player => myplayercontroller.Live;

    /// <summary>
    /// Runs from 1 for a whole robot down to 0: 50 left of 200 gives 0.25. Without initial health
    /// it is 0, which avoids a division by zero.
    /// </summary>
    float HealthShare => initialdamage > 0 ? damage_global / initialdamage : 0;

    protected override void OnCreated()
    {
        (initialdamage, damageExplosion, livingLayer) = (damage_global, DamageExplosion, Object.Layer);
        myscenecontroller ??= SceneController.instance.Live!;
        Movement.OnPatch_Change += Movement_OnPatch_Change;
    }

    protected override void OnStarted()
    {
        Initialize();
        if (IsActivo) Invoke(nameof(Wake), 0);
    }

    protected override void OnDisabled() => ReleaseMarks();

    /// Makes it as good as new, at its spawn point.
    public void Initialize()
    {
        BulletPrefab ??= Resources.Load<SceneObject>("Prefabs/bulletline_mech");
        preloadExplosion ??= Resources.Load<SceneObject>(GrenadeExplosion.DefaultEffect);
        myaudiosource ??= Get<SoundSource>();
        myplayercontroller ??= Scene.Find<PlayerControl>();
        if (isDamaged) Repair();
        (damage_global, DamageExplosion) = (initialdamage, damageExplosion);
        CleanAccumulatedDamage();

        if (SpawnPoint != null)
        {
            Transform.SetPose(SpawnPoint.Position, Quaternion.Identity);
            Aim.AimTransformInitialLook = SpawnPoint.Rotation;
        }
        // After SetPose, as the ray to the ground starts from the robot's new place.
        if (Movement.AttachToGround) Movement.SnapToGround();
        foreach (var effect in ParticlesDamaged) effect.IsOn = false;
    }

    /// Takes it out of the mission's pool of waiting actors.
    public void Show()
    {
        Transform.Parent = null;
        Object.IsOn = true;
    }

    public IEnumerator Activate(float delay)
    {
        if (IsActivo) yield break;
        Show();
        while (PausedOnIntro && Mission is { isplayingmision: false }) yield return null;
        yield return Wait.Seconds(delay);
        // It may have been destroyed or shot during the waits. Without a mission there is no intro
        // to wait for and no final to hold it back.
        if (this != null && !isDamaged && Mission is not { isfinalmision: true }) Wake();
    }

    /// <summary>
    /// Switching off stops the watch and the attack and forgets the player. Switching on starts
    /// nothing: the next Sense does.
    /// </summary>
    public void EnableAlert(bool enable)
    {
        if (enable == alertEnabled) return;
        alertEnabled = enable;
        if (enable) return;

        StopRoutine(senseCoroutine);
        StopAttack();
        isPlayerDetected = false;
    }

    public void Sense()
    {
        isActivoToShooting = true;
        // One watch at a time, and none during an attack, or two attacks could run at once and
        // share the cannons.
        if (alertEnabled && senseCoroutine is not { IsDone: false } && !IsAttacking) senseCoroutine = StartRoutine(Watch());
    }

    /// <summary>
    /// Can only set the flag. A player once seen stays known until EnableAlert(false) or Repair
    /// clears it.
    /// </summary>
    public void CheckPlayer() => isPlayerDetected |= IsAlive && Mission?.estadoescena == SceneController.EstadosEscena.detectado;

    /// What guards the body leaves out the parts that can be shot off.
    public override bool IsHurtAt(SceneObject struck) => struck.GetInParent<SpiderPart>() switch
    {
        SpiderDestructible part => !part.IsDamaged,
        SpiderTankForceField => false,
        _ => base.IsHurtAt(struck),
    };

    /// Answers with the body's record even for a part: only the body's end is a kill.
    public DamageState AccumulateDamage(float damage, SpiderPart? part)
    {
        // A sleeping robot, or one whose record already counts it as dead, takes no more.
        if (!IsActivo || !accDamage.IsAlive) return accDamage;
        if (part != null) part.AccumulateDamage(damage);
        else AccumulateDamage(damage);
        return accDamage;
    }

    public DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void ApplyDamage(float cantidadDamage, SpiderPart? part, Vector3 pointImpacto, Vector3 direccionFuerza)
    {
        if (part != null) part.ApplyDamage(cantidadDamage, pointImpacto, direccionFuerza);
        else ApplyDamage(cantidadDamage, pointImpacto, direccionFuerza);
    }

    public void ApplyDamage(float cantidadDamage, Vector3 pointImpacto, Vector3 direccionFuerza)
    {
        damage_global -= Admit(cantidadDamage);
        UpdateLabel();
        NoticeHit();
        // Die sets `isDamaged` through Destroy, so further hits on the wreck do not kill it again.
        if (damage_global <= 0 && !isDamaged) Die();
        foreach (var effect in ParticlesDamaged) effect.IsOn = true;
    }

    /// Only marks it as destroyed.
    public new void Destroy() => (damage_global, isDamaged) = (0, true);

    public void ResetExplosion() => Exploded = false;

    /// The player is hurt within `expansionRadius`, everything but other spiders within the robot's own radius.
    public IEnumerator SpiderBoom(float delay, float expansionRadius, LayerMask mask)
    {
        if (Exploded) yield break;
        // Set before the wait, so a second call during the delay does nothing.
        Exploded = true;
        yield return Wait.Seconds(delay);

        // Read after the delay, as Fling may have carried the wreck elsewhere by now.
        Vector3 place = Transform.Position;
        bool isNear = BlastPlayer(place, expansionRadius, mask);
        Mission?.mymegafilter.Live?.StartShockWave(place, MaxRadius: 1.2f, toTimeWave: 2.5f, Amplitude: 0.02f, isNear);
        yield return Wait.Seconds(BlastStep);

        Mission?.ReportBlast(place);
        var hits = DamageExplosion > 0
            ? ExplosionLogic.CalculateExplosionDamage(place, radioExpansion, DamageExplosion, LayerHit)
            : [];
        // Hits on spiders are dropped, so one robot's blast does not set off the next.
        hits.RemoveAll(hit => hit.spiderhit != null);
        preloadExplosion?.Copy(place, Quaternion.Identity);
        yield return Wait.Seconds(BlastStep);
        yield return ExplosionLogic.ApplyExplosionDamage(hits);

        Mission?.AvisarOtherEnemiesPlayerDetected(place);
        // Die has already reported; a leaping robot comes here without Die and is reported now.
        ReportOnce();
        // Has to be last: switching the object off ends this routine too.
        IsActivo = Object.IsOn = false;
    }

    public void AudioStop() => myaudiosource?.Stop();

    public void AudioStartDestroyed()
    {
        myaudiosource?.Volume = 0.6f;
        Interrupt(audio_explosion, volume: 0.9f);
    }

    public void AudioStartEscudo() => myaudiosource?.PlayOnce(audio_escudo);

    public void AudioStartCargaLaser() => Interrupt(audio_cargalaser);

    public void AudioStartDisparoLaser() => Interrupt(audio_disparolaser);

    public void AudioStartDisparoNormal() => Interrupt(audio_disparometralla);

    public void AudioStartExplosion() => Interrupt(audio_explosion);

    void Wake()
    {
        IsActivo = true;
        Movement.Initialize();
        Aim.Initialize();
        JumpAttack?.Initialize();
        StartRoutine(ShowSigns());
        // Comes last because an attack needs movement and aim to be set up.
        Sense();
    }

    /// Before it has set out and dug itself out, they would hang over empty snow or shine through the hut behind which it waits.
    IEnumerator ShowSigns()
    {
        // An `IdleTime` of 0 or less does not hold the signs back, even if the robot waits to be
        // told.
        while (Movement is { CurrentState: SpiderMovementController.SpiderFSMState.Idle, IdleTime: > 0 }
            || Get<SpiderBurrow>() is { IsUnderGround: true }) yield return null;
        UpdateLabel();
        if (hasTargetMark) TargettingScreen.instance.Live?.CreateTargetting(Movement.upperBody);
    }

    IEnumerator Watch()
    {
        // StopAttack leaves the flag as it was, so a new watch clears it.
        isFiring = false;
        while (!isPlayerDetected)
        {
            if (isDamaged) yield break;
            CheckPlayer();
            yield return Wait.Seconds(SenseInterval);
        }
        attackCoroutine = StartRoutine(Attack());
    }

    void Die()
    {
        Destroy();
        ReportOnce();
        // Has to precede the StartRoutine below, or the blast would be stopped as well.
        StopAllRoutines();
        // A component with routines of its own, which StopAllRoutines here does not reach.
        JumpAttack?.CancelAttack();
        // The routine is already stopped; what remains is the charge's sound, its target and the
        // lit muzzle.
        CancelRailGun();
        CeaseFire();
        Aim.StopAim(false);
        Aim.EnableLeds(false);
        Movement.SetDeadState();
        ReleaseMarks();
        IsActivo = false;

        var body = Get<RigidBody>() ?? Object.Attach(new RigidBody { Mass = Mass });
        body.IsKinematic = false;
        if (ApplyForceOnDestroy) Fling(body);
        if (!ExplodeOnDestroy) return;

        AudioStartDestroyed();
        StartRoutine(SpiderBoom(BlastDelay, radioExpansion, LayerHit));
    }

    void Fling(RigidBody body)
    {
        Transform.Parent = null;
        Object.SetLayerDeep(Layers.Wreckage);
        // The upper bound is left out, so this gives -1 or 1: the wreck falls to a random side.
        int side = Random.Range(0, 2) * 2 - 1;
        Vector3 push = Transform.Up + Transform.Right * (side / 2f);
        // Within 20 degrees of upright or of upside down it is thrown 2 m/s harder upwards; on a
        // steep wall it just comes off.
        if (MathF.Abs(Movement.upperBody.Up.Y) > Upright) push += 2 * Vector3.Up;
        // A change of velocity, so `Mass` makes no difference to the throw.
        body.AddForceAt(push, Transform.Position, ForceMode.VelocityChange);
        body.AddRelativeTorque(Transform.Right * (side * DeathSpin), ForceMode.VelocityChange);
    }

    /// Undoes what an earlier life has left on a robot from a pool.
    void Repair()
    {
        isDamaged = Exploded = isavisoscenetodie = isPlayerDetected = false;
        // Left on, physics would go on moving a robot that walks by its route.
        Get<RigidBody>()?.Destroy();
        Object.SetLayerDeep(livingLayer);
        mycanvasEnemy?.Revive();
        foreach (var part in GetAllInChildren<SpiderDestructible>()) part.Initialize();
    }

    /// True when nothing stood between them.
    bool BlastPlayer(Vector3 place, float radius, LayerMask mask)
    {
        const PlayerControl.origenDamage origin = PlayerControl.origenDamage.spider;
        if (Player == null || DamageExplosion <= 0) return false;
        Vector3 way = Player.Transform.Position - place;
        if (way.Length() > radius) return false;

        // Its own legs are no cover.
        Vector3 push = ExplosionLogic.PushFrom(place, Player);
        // `Object.Layer` is the present one: the wreckage layer after Fling, the living one in a
        // leap.
        int walls = mask & ~LayerMask.Of(Object.Layer);
        bool isCovered = Physics.Raycast(place + Vector3.Up * 0.05f, way.Normalized, out Hit wall, way.Length(), walls);
        if (isCovered) Player.ApplyDamage(DamageExplosion, push, wall.Point, wall.Normal, Object, origin, Object);
        else Player.ApplyDirectDamage(DamageExplosion, push, Vector3.Zero, origin);
        return !isCovered;
    }

    void ReportOnce()
    {
        if (isavisoscenetodie) return;
        isavisoscenetodie = true;
        Mission?.AvisoEnemyDead(this, isBoss);
    }

    void ReleaseMarks()
    {
        TargettingScreen.instance.Live?.DestroyTargetting(Movement.upperBody);
        foreach (var part in GetAllInChildren<SpiderDestructible>(includeOff: true)) part.ShowMark(false);
    }

    void UpdateLabel() => mycanvasEnemy?.updateText(1 - HealthShare, "Lv" + Korvane.levelenemy(initialdamage));

    /// <summary>
    /// For sounds that replace what is playing; AudioStartEscudo plays over it instead.
    /// </summary>
    void Interrupt(Clip? clip, float volume = 1)
    {
        AudioStop();
        myaudiosource?.PlayOnce(clip, volume);
    }
}
