/*
 * Fires at the player and settles what each shot does. In bulletshooting an automatic weapon
 * shoots at once, while others start a clip whose event calls Shotgun_OnShoot. Shoot shows the
 * shot and then either damages a prop right before the muzzle or queues a Bullet. AdvanceBullets
 * takes bullets out when their time has come, and Land decides by chance and distance whether the
 * player is hurt. Missiles skip the queue and carry their own damage.
 */
namespace Halvex.Game;

// A bullet is one ray, one roll of the dice and one test of distance; the line that flies only shows it.
public partial class EnemyController
{
    /// A bullet between the trigger and the roll of the dice.
    readonly record struct Bullet(Hit Hit, Vector3 Direction, float LandsAt);

    /// <summary>
    /// The same for every distance, which keeps the queue sorted by LandsAt.
    /// </summary>
    const float BulletTime = 0.1f;
    /// <summary>
    /// A hit nearer to the muzzle than this strikes the prop there and can't hurt the player.
    /// </summary>
    const float BlockedDistance = 2;
    const float HeadRadius = 0.15f;
    /// <summary>
    /// Length of the beam at a Z scale of 1, also used when the ray meets nothing.
    /// </summary>
    const float LaserLineLength = 122;
    const float TurretCadence = 0.05f;
    const string BlockedShotText = "El punto de impacto de disparo del enemigo esta demasiado cerca de su spawn:";

    public float potencia_damageToPlayer = 10;
    /// <summary>
    /// Chance that a bullet landing near enough hurts. It also narrows the scatter in AimPoint.
    /// </summary>
    public float probabilidad_damageToPlayer = 0.15f;
    public Action? PlayerDamagedCallback;

    /// A bullet can hurt only when it lands this near the player.
    public float ErrorDistanceThreshold = 10;
    /// <summary>
    /// Reach of the ray; when it hits nothing within this distance, no shot is fired.
    /// </summary>
    public float DistanceMaxRaycastShoot = 200;
    public float SniperPrecissionError = 2;
    public float BazookaPrecissionError = 1;
    public float dispersionShootY = 1;
    public float dispersionShootCircle = 1;
    public LayerMask shootingMask = Layers.Surroundings;

    public Transform muzzle_spawn;
    public SceneObject? muzzle_flash;

    readonly Queue<Bullet> bullets = new(4);
    /// <summary>
    /// Lines are used again once their object is inactive.
    /// </summary>
    readonly List<bulletTrailMove> poolBalas = [];
    bulletTrailMove? bulletLineTemplate;

    /// <summary>
    /// At a mounted gun its muzzle counts, not that of his own weapon.
    /// </summary>
    Vector3 muzzle_pos => mytorreta.Live?.Muzzlepos ?? muzzle_spawn.Position;

    void bulletshooting()
    {
        // The clock is tested before the ray is cast. A ray that hits nothing leaves
        // timenextbullet alone, so the next call may try again at once.
        if (!isActivoToShooting || Time.Now < timenextbullet || !RaycastShootLine(AimPoint(), out var hit)) return;
        timenextbullet = Time.Now + (mytorreta != null ? TurretCadence : frecuenciaDisparo);

        // For a single shot this starts the clip, whose event pulls the trigger.
        anim.SetBool("isbulletfiring", true);
        if (!IsAutomatic) return;

        Shoot(hit);
        if (anim.GetBool("IsHiBack")) anim.SetInt("HiBacShootkSide", Random.Range(0, 2));
        ShowLaser(false);
    }

    public void Pistol_OnShoot() => Shotgun_OnShoot();

    /// <summary>
    /// Time has passed since the clip began, so his state is tested again and a new ray is cast.
    /// Shooting stops even when no shot came of it.
    /// </summary>
    public void Shotgun_OnShoot()
    {
        if (!IsAlive) return;
        if (isActivoToShooting && objetivoPlayer != null && RaycastShootLine(AimPoint(), out var hit)) Shoot(hit);
        Stop_Shooting();
    }

    Vector3 AimPoint()
    {
        var feet = objetivoPlayer.Position;
        if (laser_line_obj == null)
        {
            // With a circle of 1 and a probability of 0.15 the radius is 1 * 0.85 * 0.5 = 0.425; a
            // probability of 1 leaves no jitter.
            var jitter = Random.InUnitSphere * (dispersionShootCircle * (1 - probabilidad_damageToPlayer) * 0.5f);
            return feet + Vector3.Up * (Random.Range(0.25f, 1.75f) * dispersionShootY) + jitter;
        }
        // Aimed at the ground just in front of the player, without any error.
        if (IsSlowMissil) return feet + objetivoPlayer.Forward * 0.25f;

        // Laser and bullet wander up and down together.
        float error = IsBazooka ? BazookaPrecissionError : SniperPrecissionError;
        return feet + Vector3.Up * (error * Maths.Perlin(Time.Now * 0.1f, 0));
    }

    /// <summary>
    /// The aim point only gives the direction. The ray runs on past it, so the hit is usually on
    /// something behind the player.
    /// </summary>
    bool RaycastShootLine(Vector3 aimPoint, out Hit hit) =>
        Physics.Raycast(muzzle_pos, aimPoint - muzzle_pos, out hit, DistanceMaxRaycastShoot, shootingMask);

    void AimLaser()
    {
        var aimPoint = AimPoint();
        float length = RaycastShootLine(aimPoint, out var hit) ? hit.Distance : LaserLineLength;
        // No ray is stopped by the player, but the light must not shine out of his back.
        bool isOnBody = Player?.Head is { } head && aimPoint.Y < head.Position.Y + HeadRadius;
        if (isOnBody) length = MathF.Min(length, Vector3.Distance(muzzle_pos, aimPoint));
        laser_line_obj!.Transform.LookAt(aimPoint);
        // A length of 61 gives 0.5 at a muzzle scale of 1 and 0.25 at 2, so the muzzle's own scale
        // cancels out.
        laser_line_obj.Transform.LocalScale = new Vector3(1, 1, length / LaserLineLength / muzzle_spawn.Scale.Z);
    }

    void Shoot(Hit hit)
    {
        if (mytorreta != null)
        {
            mytorreta.ActivarTorreta();
            mytorreta.ShootAndSpawnBulletLine(hit.Point);
            // The line has already been spawned; this only decides whether the shot can do harm.
            if (!mytorreta.CanShoot()) return;
        }
        else
        {
            spawn_bulletline(hit);
            ShowShot();
        }

        if (hit.Distance < BlockedDistance)
        {
            if (!IsAutomatic && Log.IsVerbose) Log.Info($"{BlockedShotText}{Name}  impacto con:{hit.Object.Name}");
            var prop = hit.Collider.GetInParent<DestructionSimple>();
            // Without the first test, a soldier on foot would spare every prop that has no
            // vehicle, since null equals null.
            bool isOwnRide = myjeep != null && prop?.JeepLinked == myjeep;
            if (!isOwnRide)
                prop?.ApplyDamage(potencia_damageToPlayer, hit.Point, -hit.Normal, Quaternion.LookRotation(hit.Normal));
        }
        else if (!IsBazooka)
        {
            // The ray's result is kept, so where the bullet lands is fixed now; the player can
            // still move away from it before Land measures.
            bullets.Enqueue(new Bullet(hit, hit.Point - muzzle_pos, Time.Now + BulletTime));
        }
    }

    void ShowShot()
    {
        bulletsSinceReload++;
        person.Live?.Recoil();
        sounds.Shoot(Vector3.Distance(tr.Position, objetivoPlayer.Position));
        if (muzzle_flash == null) return;
        muzzle_flash.IsOn = true;
        // 0.15 with a laser, 0.05 for automatic fire and 0.1 for other single shots.
        Invoke(nameof(hide_muzzleFlash), laser_line_obj != null ? 0.15f : IsAutomatic ? 0.05f : 0.1f);
    }

    void hide_muzzleFlash()
    {
        if (muzzle_flash != null) muzzle_flash.IsOn = false;
    }

    void spawn_bulletline(Hit hit)
    {
        if (IsBazooka)
        {
            LaunchMissile(hit.Point);
            return;
        }
        // Without a template nothing is drawn, but Shoot still queues the bullet.
        if (bulletLineTemplate == null) return;

        var line = FreeBulletLine();
        line.Transform.Parent = ObjetoPadre;
        line.Transform.Position = muzzle_pos;
        // Being active also marks the line as taken for FreeBulletLine.
        line.Object.IsOn = true;
        // Set before the start, since a reused line still holds the values of its last shot.
        line.targetNormal = hit.Normal;
        line.objimpact = hit.Object;
        line.StarMoving(hit.Point);
    }

    /// <summary>
    /// Grows the pool only when no line is idle, and passes over those that were destroyed.
    /// </summary>
    bulletTrailMove FreeBulletLine()
    {
        foreach (var line in poolBalas)
        {
            if (line != null && !line.Object.IsActive) return line;
        }
        return AddBulletLine();
    }

    void LaunchMissile(Vector3 target)
    {
        var template =
            Resources.Load<bulletTrailMisil>(IsSlowMissil ? "Prefabs/bulletlineMisilEnemySlow" : "Prefabs/bulletlineMisilEnemy");
        if (template == null) return;
        var missile = template.Copy(muzzle_pos, Quaternion.LookRotation(target - muzzle_pos));
        missile.DamageExplosion = potencia_damageToPlayer;
        missile.StartMissile(target);
        if (Player?.ObjetoPadre.Live is { } ride) missile.Pursue(ride);
    }

    /// <summary>
    /// Stops at the first bullet still in flight, as those behind it land no earlier. Several may
    /// land in one call.
    /// </summary>
    void AdvanceBullets()
    {
        while (bullets.TryPeek(out var bullet) && bullet.LandsAt <= Time.Now) Land(bullets.Dequeue());
    }

    void Land(Bullet bullet)
    {
        // Without a player the bullet is simply dropped.
        if (Player is not { } player) return;

        // In a support mission the player pays for what lands near his team-mate.
        bool isSupport = IsAutomatic && !player.hasfrancotirador && MLoadMission.missionconfigData is { IsMissionApoyo: true };
        // Only the distance is measured from the team-mate; the damage goes to the player. Without
        // a team-mate the player's own position counts.
        var victim = (isSupport ? TeamMate : null) ?? player.Transform;
        bool isWide = Vector3.Distance(victim.Position, bullet.Hit.Point) > ErrorDistanceThreshold;
        // At a probability of 0.15 a roll of 0.1 hurts and one of 0.4 misses. A bullet that lands
        // too far off misses whatever the roll.
        if (Random.Value > probabilidad_damageToPlayer || isWide)
        {
            if (IsAutomatic) Mission!.myaudiocontroller.Live?.PlayRafagaAudio();
        }
        else if (mytorreta == null)
        {
            PlayerDamagedCallback?.Invoke();
            Hurt(player, bullet, potencia_damageToPlayer, PlayerControl.origenDamage.enemigo);
        }
        else
        {
            // A mounted gun hurts by its own weapon's damage, and PlayerDamagedCallback is not
            // called.
            Hurt(player, bullet, mytorreta.weapon.WeaponParams.damage, PlayerControl.origenDamage.torreta);
        }
    }

    void Hurt(PlayerControl player, Bullet bullet, float amount, PlayerControl.origenDamage origin)
    {
        activarCanvasGroup();
        player.ApplyDamage(amount, bullet.Direction, bullet.Hit.Point, bullet.Hit.Normal, Object, origin, Object);
    }
}
