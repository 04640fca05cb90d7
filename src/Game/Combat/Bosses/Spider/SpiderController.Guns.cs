/*
 * Runs the turret's two attacks as routines. Sense starts Watch, which starts Attack once the
 * player is detected; Attack repeats spin-up, burst and rest, and at its end drops its own handle
 * and calls Sense again. The rail gun runs in a routine of its own: it pauses the walk, aims,
 * charges at a fixed point and fires. Both raise `isFiring`, which keeps the route's patches from
 * turning the turret.
 */
namespace Halvex.Game;

// The twin cannons' bursts, and the rail gun that a boss's script fires.
public partial class SpiderController
{
    /// Taken off the hit chance of a robot at full health.
    const float HealthyMissChance = 0.25f;
    const float FlashSeconds = 0.04f;
    const float ShotScatter = 0.2f;

    /// A player farther than this from where the rail gun points has nothing to fear from it.
    const float RailGunDanger = 3;

    /// A cycle is spin-up and burst together, in seconds. The burst has `BurstTime / Cadency` shots.
    public float FiringTime = 3, BurstTime = 2;
    public float WaitBetweenFiring = 1;
    public float Cadency = 0.05f;
    public SceneObject? BulletPrefab;

    public SceneObject? RailGunPrefab;
    public float RailgunDamage = 200;

    /// Turned at the player as the rail gun begins to charge.
    public Transform? laserline;

    /// The turret is busy, and does not look where the route says.
    public bool isFiring;

    Routine? attackCoroutine, railgunCoroutine;
    Vector3? railGunTarget;

    /// <summary>
    /// True only during the charge: FireRailGun sets the target before it and clears it after, and
    /// so does CancelRailGun.
    /// </summary>
    public override bool IsAboutToStrike => railGunTarget is { } target && Player != null
        && Vector3.Distance(target, Player.Transform.Position) < RailGunDanger;

    bool IsAttacking => attackCoroutine is { IsDone: false };

    bool MayFire => IsAlive && Movement.CanShootFromHere();

    public void StopAttack()
    {
        if (IsAttacking) CeaseFire();
        StopRoutine(attackCoroutine);
    }

    public void ShootRailGun(float recoverTime) => railgunCoroutine = StartRoutine(FireRailGun(recoverTime));

    public void CancelRailGun()
    {
        StopRoutine(railgunCoroutine);
        // The sound source is shared, so it is silenced only when a charge was under way.
        if (railGunTarget != null) AudioStop();
        railGunTarget = null;
        Aim.RailgunSpawn?.Object.IsOn = false;
    }

    public void Movement_OnPatch_Change(LinePatch? p)
    {
        if (p == null || isFiring) return;
        if (p.Look == LinePatch.LookType.LOOK_AT_PLAYER && Player != null) Aim.AimTo(Player.Transform);
        // Walk raises the event with a path at hand, hence the `!`.
        if (p.Look == LinePatch.LookType.LOOK_AT_MOVEMENT_DIRECTION) Aim.LookAt(Movement.CurrentPath!.GetPoint01(p, 1));
        Aim.AimUp = Movement.CurrentPath!.GetRealNormal(p);
    }

    IEnumerator Attack()
    {
        while (isPlayerDetected && MayFire && Player != null)
        {
            isFiring = true;
            Transform target = Mission?.myPlayerApoyo.Live?.Transform ?? Player.Transform;
            Aim.AimTo(target);
            Aim.StartRotatingCanons();
            Aim.EnableLeds(true);
            Aim.PointLaser(Player.Hips ?? Player.Transform);
            // Spin-up: 3 - 2 = 1 second with the default values.
            yield return Wait.Seconds(FiringTime - BurstTime);

            // Counts shots, not seconds: 2 / 0.05 gives 40.
            for (int shots = Maths.RoundToInt(BurstTime / Cadency); shots > 0; shots--)
            {
                while (MissionPause.IsOn) yield return null;
                // Asked before each shot: a patch that forbids shooting ends the burst early, yet
                // CeaseFire still runs.
                if (!MayFire) break;
                Shoot(target);
                // Health sets the pace: 0.05 s between shots when whole, 0.025 s at half health,
                // so a damaged robot fires faster.
                yield return Wait.Seconds(HealthShare * Cadency);
            }
            CeaseFire();
            yield return Wait.Seconds(WaitBetweenFiring + Random.Range(0, HealthShare));
        }

        Aim.StopAim(false);
        Aim.EnableLeds(false);
        // When the player is known but shooting is not allowed, Watch and Attack hand over to each
        // other at once; this wait slows them to about one try each half second.
        yield return Wait.Seconds(SenseInterval);
        (isFiring, attackCoroutine) = (false, null);
        // Sense refuses while an attack is running, so the handle has to be null by now.
        Sense();
    }

    void Shoot(Transform target)
    {
        if (Aim.CurrentSpawn is not { } flash) return;
        flash.IsOn = true;
        Invoke(nameof(HideFlashes), FlashSeconds);
        Aim.CurrentSmoke?.Stop();
        Aim.UpdateShootingCanon();
        Aim.AudioStartFiring();

        Vector3 muzzle = flash.Transform.Position, toMuzzle = muzzle - target.Position;
        Vector3 point = target.Position + Vector3.Up * Random.Range(0.75f, 0.85f) + Random.InUnitSphere * ShotScatter;
        BulletPrefab?.Copy(muzzle, Quaternion.Identity).Get<bulletTrailMove>()?.StarMoving(point);
        // This roll decides, not the bullet's flight. With a chance of 0.5, a whole robot hits at
        // 0.25 and one at half health at 0.375.
        if (Random.Value <= probabilidad_damageToPlayer - HealthyMissChance * HealthShare)
            Player!.ApplyDamage(damageToApply, toMuzzle, point, toMuzzle, Object, PlayerControl.origenDamage.spider, Object);
    }

    void HideFlashes() => Aim.HideFiringEffects();

    void CeaseFire()
    {
        Aim.StopRotatingCanons();
        Aim.StopFire();
        Aim.PointLaser(null);
    }

    IEnumerator FireRailGun(float recoverTime)
    {
        isFiring = true;
        Movement.PauseMovement();
        Aim.AimTo(Player!.Transform);
        while (!Aim.IsInLOF(Player.Transform.Position)) yield return null;
        yield return null;

        Aim.StopAim(false);
        // Fixed before the charge: a player who moves on during it is shot at where he stood.
        Vector3 target = Player.Transform.Position;
        railGunTarget = target;
        Aim.RailGunSmoke?.Stop();
        Aim.RailgunSpawn!.Object.IsOn = true;
        laserline?.LookAt(target);
        AudioStartCargaLaser();
        yield return MissionPause.Pass(Aim.RailGunAnimTime);

        railGunTarget = null;
        Aim.RailgunSpawn.Object.IsOn = false;
        if (IsAlive) LaunchSlug(target);
        yield return Wait.Seconds(recoverTime);

        // Cleared before the walk resumes, or a patch change raised by it would be ignored.
        isFiring = false;
        Movement.ResumeMovement();
        yield return Wait.Seconds(1);
        Aim.RailGunSmoke?.Stop();
    }

    void LaunchSlug(Vector3 target)
    {
        var slug = RailGunPrefab?.Copy(Aim.RailgunSpawn!.Position, Quaternion.Identity).Get<bulletTrailMove>();
        slug?.Explosion?.explosionDamage = RailgunDamage;
        slug?.StarMoving(target);
        AudioStartDisparoLaser();
        Aim.RailGunSmoke?.Play();
    }
}
