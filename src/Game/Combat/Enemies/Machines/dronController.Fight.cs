/*
 * Once the player is found, OnFrame calls Fight in each frame in which the drone flies. Fight
 * plans rounds as moments in time, and Firing works them off with one shot per call at most. Shoot
 * shows the flash and sends the bullet or beam, while Firing itself rolls for the damage.
 * ApplyDamage lowers damage_global, the health left, and at zero calls Fall, which sets isDamaged,
 * so that OnFrame stops flying and fighting, and leaves the wreck to drone_boom. Arm has to run
 * before the first round, as it loads the prefabs and hides the flashes.
 */
namespace Halvex.Game;

// Its bursts, its wounds, its fall.
public partial class dronController
{
    const float CannonStep = 40;
    const float AimHeight = 0.75f;
    const float BulletFlashTime = 0.08f, BeamFlashTime = 0.15f;

    /// At full health it hits this much less often than when it is about to fall.
    const float HealthyMisses = 0.25f;
    const float FallSpin = 40;
    const float FuseTime = 4, QuietEndTime = 1;

    public Transform? canonLeft, canonRight;

    /// The flashes, where the shots start. With `nobullet` the left one holds the beam.
    public SceneObject? spawnFire_canonLeft1, spawnFire_canonRight1;
    public Particles? humo_canonLeft1, humo_canonRight1;
    public bool isDoubleSpawnAtSameTime;
    public bool AlwaysShooting;
    public SceneObject? BulletPrefab;
    public bool nobullet;

    /// Its target is a mark of its own, which is moved to where the drone aims.
    public ElectricBeam? electricbeam;

    /// Shown from the moment at which it makes up its mind to the first shot of the burst.
    public SceneObject? warning;

    // Seconds from the start of a round to its first shot, to its last, and to the next round; and between two shots.
    public float timeNextFire_offset = 1, timeEndRafaga_offset = 3, timeNextRafaga_offset = 4;
    public float timeNextRafaga_RandomRange;
    /// <summary>
    /// Counted from the frame that fired the last shot, and Firing shoots once per call at most: at
    /// 10 frames a second that makes 10 shots, not 20, and as many fewer damage rolls.
    /// </summary>
    public float ratioFiring = 0.05f;
    public bool isFiring;

    public CanvasEnemy? mycanvasEnemy;

    /// What shows that it runs, and what shows that it has been hit.
    public SceneObject? humo_distort;
    public List<SceneObject?> ParticlesDamaged = [];
    public bool HasShield;
    public DestructibleShield? Shield;

    public SceneObject? SplatterExplosionPrefab, preloadExplosion;
    public bool noexplosion;
    public float DamageExplosion = 200, radioExpansion = 2;
    public LayerMask LayerHit = Layers.Shootable;

    /// <summary>
    /// Moments on the clock of Time.Now, not durations. They begin at 0, so the first Fight on
    /// station plans a round at once.
    /// </summary>
    float timeNextFire, timeNextRafaga, timeEndRafaga;
    bool firedLeft;

    /// The gaps between the flashes of a burst count too, or the sound would start anew with each shot.
    bool IsFlashing => isFiring && Time.Now < timeNextFire + ratioFiring;

    public DamageState GetCurrentAccumulatedDamage() => accDamage;

    public void ApplyDamage(float cantidadDamage, Vector3 pointImpacto, Vector3 direccionFuerza)
    {
        if (!IsAlive) return;
        damage_global = MathF.Max(damage_global - Admit(cantidadDamage), 0);
        // The canvas gets the share that is lost: with 25 of 100 left, 1 - 0.25 = 0.75. The floor
        // at 0 above keeps it from passing 1.
        mycanvasEnemy?.updateText(1 - damage_global / initialdamage, "Lv" + Korvane.levelenemy(initialdamage));
        NoticeHit();
        ParticlesDamaged.SwitchAll(true);
        if (damage_global <= 0) Fall();
    }

    void Arm()
    {
        if (!nobullet) BulletPrefab ??= Resources.Load<SceneObject>("Prefabs/bulletline_mech");
        SplatterExplosionPrefab ??= Resources.Load<SceneObject>("Prefabs/splatters/explosionFX");
        preloadExplosion ??= Resources.Load<SceneObject>("Prefabs/splatters/GrenadeExplosion");
        hideFiring();
        if (hasTargetMark) TargettingScreen.instance.Live?.CreateTargetting(Object);
        Shield?.Show(HasShield);
        if (HasShield) Shield?.SetController(this);
    }

    void Fight()
    {
        bool isOnStation = (!isMovingToAnotherPosition || AlwaysShooting) && !isPlayerDetectedOnActivate;
        // With the default offsets a round planned at 10 s shoots from 11 s, ends at 13 s and lets
        // the next begin at 14 s. A burst still running holds the next round back, since new times
        // would stretch it.
        if (isOnStation && !isFiring && Time.Now >= timeNextRafaga)
        {
            float start = Time.Now + Random.Range(-timeNextRafaga_RandomRange, timeNextRafaga_RandomRange);
            (timeNextFire, timeEndRafaga) = (start + timeNextFire_offset, start + timeEndRafaga_offset);
            timeNextRafaga = start + timeNextRafaga_offset;
        }
        // Comes before the warning is set, so that the warning goes out in the frame of the first
        // shot.
        if (isOnStation && isActivoToShooting) Firing();
        else isFiring = false;
        warning?.IsOn = isOnStation && isActivoToShooting && !isFiring && Time.Now < timeEndRafaga;

        if (isOnStation)
        {
            canonLeft?.Rotate(Vector3.Forward * PerFrame.Step(CannonStep));
            canonRight?.Rotate(Vector3.Forward * PerFrame.Step(CannonStep));
        }
        if (isOnStation || AlwaysLookToPlayer) TurnTo(objetivoPlayer.Position - Transform.Position);
    }

    void Firing()
    {
        if (Time.Now >= timeEndRafaga)
        {
            // isFiring is still set only in the first call after the burst, so the smoke starts
            // once and not in every frame until the next round.
            if (isFiring) humo_canonLeft1?.Play();
            if (isFiring) humo_canonRight1?.Play();
            isFiring = false;
            return;
        }
        if (Time.Now <= timeNextFire) return;

        isFiring = true;
        timeNextFire = Time.Now + ratioFiring;
        // With both flashes there the cannons take turns; with only one, that one fires each time.
        firedLeft = spawnFire_canonRight1 == null || (spawnFire_canonLeft1 != null && !firedLeft);
        Vector3 aimPoint = objetivoPlayer.Position + objetivoPlayer.Up * AimHeight + Random.InUnitSphere * 0.1f;
        if (firedLeft || isDoubleSpawnAtSameTime) Shoot(spawnFire_canonLeft1, humo_canonLeft1, aimPoint);
        if (!firedLeft || isDoubleSpawnAtSameTime) Shoot(spawnFire_canonRight1, humo_canonRight1, aimPoint);
        Invoke(nameof(hideFiring), nobullet ? BeamFlashTime : BulletFlashTime);

        // One roll counts for the whole shot, even when both cannons fire. With
        // probabilidad_damageToPlayer at 0.6 the chance is 0.6 - 0.25 = 0.35 at full health and
        // nears 0.6 as the health runs out.
        if (Random.Value > probabilidad_damageToPlayer - HealthyMisses * damage_global / initialdamage) return;
        Vector3 toDrone = (Transform.Position - objetivoPlayer.Position).Normalized;
        myplayercontroller.Live?.ApplyDamage(
            damageToApply, toDrone, aimPoint, toDrone, Object, PlayerControl.origenDamage.dron, Object);
    }

    void Shoot(SceneObject? flash, Particles? smoke, Vector3 aimPoint)
    {
        if (flash == null) return;
        smoke?.Stop();
        // Turned first, because the bullet takes over the flash's rotation.
        flash.Transform.LookAt(aimPoint);
        flash.IsOn = true;
        if (nobullet) electricbeam?.Target?.Position = aimPoint;
        else BulletPrefab?.Copy(flash.Transform.Position, flash.Transform.Rotation);
    }

    void hideFiring()
    {
        spawnFire_canonLeft1?.IsOn = false;
        spawnFire_canonRight1?.IsOn = false;
    }

    void Fall()
    {
        isDamaged = true;
        isFiring = false;
        Mission?.AvisoEnemyDead(this, isBoss);
        if (!noexplosion) SplatterExplosionPrefab?.Copy(Transform.Position + Vector3.Up * 0.2f, Quaternion.Identity);
        humo_distort?.IsOn = false;
        warning?.IsOn = false;
        if (hasTargetMark) TargettingScreen.instance.Live?.DestroyTargetting(Object);
        if (HasShield) Shield?.UnattachShield();

        // On this layer CoverGrid counts the drone as a wreck, and soldiers' ways lead around it
        // where it reaches chest height.
        Object.Layer = Layers.Wreckage;
        Get<Collider>()?.IsTrigger = false;
        float side = Random.Value < 0.5f ? -1 : 1;
        var body = Get<RigidBody>() ?? Object.Add<RigidBody>();
        (body.IsKinematic, body.AngularDrag) = (false, 1.5f);
        body.AddForceAt(Vector3.Up + Vector3.Right * (0.5f * side), Transform.Position, ForceMode.VelocityChange);
        body.AddRelativeTorque(Transform.Right * (side * FallSpin), ForceMode.VelocityChange);

        PlaySound(null);
        myaudiosource?.Volume = 0.6f;
        myaudiosource?.PlayOnce(averiadoAudioClip, 0.9f);
        StartRoutine(drone_boom());
    }

    IEnumerator drone_boom()
    {
        yield return Wait.Seconds(noexplosion ? QuietEndTime : FuseTime);
        // Read after the wait, as the drone has been falling meanwhile. The object is switched off
        // last, when the blast has run its course.
        Vector3 place = Transform.Position;
        if (noexplosion) Mission?.AvisarOtherEnemiesPlayerDetected(place);
        else yield return new Blast(Object, place, radioExpansion, DamageExplosion, LayerHit).AsWreck(preloadExplosion);
        Object.IsOn = false;
    }
}
