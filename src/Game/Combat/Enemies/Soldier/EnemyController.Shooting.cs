/*
 * Runs a soldier's fight as a chain of timers. ActiveDisparar rouses him and schedules Shooting,
 * which waits, warns with the laser or starts a burst; Stop_Shooting ends the burst, reloads if
 * need be and schedules the next Shooting. Fire works beside this chain: it reads isShooting and
 * the animator to decide whether a bullet or a grenade is due. In the throwing clip, GetGrenade
 * puts the grenade into mygrenadecontroller and SoltarGrenade takes it out again.
 */
namespace Halvex.Game;

// The cycle of bursts and pauses, and the grenade.
public partial class EnemyController
{
    const float EngageDistance = 200;
    const float WalkingFireAngle = 25;
    const float AimSignTime = 0.8f;
    const float BadgeTime = 1.6f;

    /// <summary>
    /// The order counts, since WeaponType holds these numbers as a float: SUBMACHINE is 0 and so
    /// automatic, SNIPER with 1 and SHOTGUN with 2 are not.
    /// </summary>
    public enum EnemyWeaponType { SUBMACHINE, SNIPER, SHOTGUN }

    public bool IsSniper;
    public bool IsBazooka;
    public bool IsShotgun;
    public bool IsSlowMissil;

    /// Below 1 he fires bursts on his own clock; from 1 on, one shot a phase when his clip says so.
    public float WeaponType;

    /// <summary>
    /// Seconds of pause between bursts, despite the name; the Duration pair is the length of a
    /// burst.
    /// </summary>
    public float frecuencyShootMin = 1.5f;
    public float frecuencyShootMax = 3.5f;
    public float frecuencyShootDurationMin = 1;
    public float frecuencyShootDurationMax = 3;
    public float MachinegunShootFrequency = 0.125f;
    public float SniperShootFrequency = 2;
    public float frecuenciaDisparo = 0.125f;
    public float AimIKThreshold = 0.5f;
    public bool canShootOnWalking;
    public float WalkingShootingThreshold = 0.6f;

    /// How long a marksman's laser warns before he fires.
    public float laser_line_delay = 4;
    public SceneObject? laser_line_obj;
    public SmartObject? smartObject;

    /// The mission's and its scripts' permission to fire.
    public bool isActivoToShooting;
    public bool isShooting;
    public bool isLaunchGrenade;
    public float lastTimeLaunchGrenade;
    public GrenadeController? mygrenadecontroller;

    float timenextbullet;
    int bulletsSinceReload;
    /// <summary>
    /// Keeps setAlarmCoroutine to one start in a life; Revive clears it.
    /// </summary>
    bool hasCalledAlarm;

    bool IsAutomatic => WeaponType < 1;
    public bool IsLaserOn => laser_line_obj != null && laser_line_obj.IsOn;

    /// He stops where he is and begins to fight.
    public void ActiveDisparar()
    {
        if (!IsAlive || isZombie) return;
        if (isWaitToDoAlarm) StartRoutine(ActivarAlerta());
        if (!hasCalledAlarm) StartRoutine(setAlarmCoroutine());
        hasCalledAlarm = true;

        DesactiveAware();
        CancelInvoke(nameof(IdleToZero));
        anim.SetFloat("idleID", idleID);
        Targetspeed = 0;
        // As isAware is set too, IsWalking turns false, unless ForceToMoveFinalPoint still takes
        // him to the end of his route.
        isMovingToCover = false;
        isAware = true;
        isAimingPlayer = true;
        buscaTorretaCercana();

        // One cycle only, however often he is roused: a second one would cut his pauses and his laser's warning short.
        if (isShooting || IsInvoking(nameof(Shooting))) return;
        // Snipers and bazookas begin at any distance. Others, at 200 or more or with no player,
        // are roused again after a second.
        bool isInReach = Player != null && Vector3.Distance(Player.Transform.Position, tr.Position) < EngageDistance;
        if (isInReach || IsSniper || IsBazooka) Invoke(nameof(Shooting), Random.Range(frecuencyShootMin, frecuencyShootMax));
        else if (!IsInvoking(nameof(ActiveDisparar))) Invoke(nameof(ActiveDisparar), 1);
    }

    /// <summary>
    /// One step of the cycle. While he may not fire it schedules itself again, so that the cycle is
    /// not lost. With a laser it runs twice for a burst: the first time lights the laser, the
    /// second finds it lit and fires.
    /// </summary>
    public void Shooting()
    {
        if (isShooting || !IsAlive) return;
        // He may survive the last shot's film.
        if (Mission is { isPaused: true } || IsMissionEnding || isCowering) Invoke(nameof(Shooting), 0.25f);
        else if (!isActivoToShooting) Invoke(nameof(Shooting), 1);
        else if (IsDriving) Stop_Shooting();
        else if (laser_line_obj != null && !IsLaserOn) WarnWithLaser();
        else StartBurst();
    }

    void WarnWithLaser()
    {
        ShowLaser(true);
        sounds.Cock();
        activarCanvasGroup();
        isAimingPlayer = true;
        anim.SetBool("IsShoot", true);
        if (laser_line_delay > 0) Invoke(nameof(Shooting), laser_line_delay);
        else StartBurst();
    }

    /// <summary>
    /// A mounted gun stops after 3 to 5 seconds, an automatic weapon after 1 to 3 by default. For a
    /// smart object or a weapon of single shots no end is timed here.
    /// </summary>
    void StartBurst()
    {
        isShooting = true;
        isAimingPlayer = true;
        anim.SetBool("IsShoot", true);
        signs.HideBadge();
        signs.ShowFor(AimSignTime);

        if (mytorreta != null)
        {
            mytorreta.startRotating();
            Invoke(nameof(Stop_Shooting), Random.Range(3f, 5f));
        }
        else if (smartObject != null && smartObject.type == SmartObjectType.WEAPON)
        {
            smartObject.Use();
        }
        else if (IsAutomatic)
        {
            Invoke(nameof(Stop_Shooting), Random.Range(frecuencyShootDurationMin, frecuencyShootDurationMax));
        }

        bool changesSide = isCover && Random.Range(0, 5) == 0;
        // Swaps his side, but with isCoverUp set the result is false whatever it was before.
        if (changesSide) anim.SetBool("IsLoR", !anim.GetBool("IsLoR") && !isCoverUp);
    }

    public void Stop_Shooting()
    {
        EndShootingCycle();
        isAimingPlayer = false;
        if (!IsAlive || IsWalking) return;

        ReloadIfEmpty();
        Invoke(
            nameof(Shooting), mytorreta != null ? Random.Range(3.5f, 6.5f) : Random.Range(frecuencyShootMin, frecuencyShootMax));
    }

    void EndShootingCycle()
    {
        // Both timers go: a leftover Stop_Shooting would cut the next burst short, and a leftover
        // Shooting would run beside the one scheduled next.
        CancelInvoke(nameof(Shooting));
        CancelInvoke(nameof(Stop_Shooting));
        isShooting = false;
        anim.SetBool("isbulletfiring", false);
        anim.SetBool("IsShoot", false);
        anim.SetBool("LaunchGrenade", false);
        mytorreta.Live?.endrotating();
        ShowLaser(false);
    }

    void ReloadIfEmpty()
    {
        // A missing gun or a Magazine of 0 means no reloading. The count is checked after a burst
        // and may have passed the magazine: with 30, 29 shots are too few, 30 or 34 are enough.
        if (gun is not { Magazine: > 0 } || bulletsSinceReload < gun.Magazine || mytorreta != null) return;
        bulletsSinceReload = 0;
        anim.SetTrigger("Reload");
        sounds.Reload();
        signs.ShowReloading(BadgeTime);
        if (isFlying) SinkToReload();
    }

    /// <summary>
    /// Leaves isAimingPlayer as it is, which lets EnableShooting take up the fight again for one
    /// who stands outside a cover.
    /// </summary>
    public void DisableShooting()
    {
        isActivoToShooting = false;
        EndShootingCycle();
    }

    public void EnableShooting()
    {
        isActivoToShooting = true;
        if (isCover || isAimingPlayer) ActiveDisparar();
    }

    /// <summary>
    /// Snipers and bazookas share laser_line_obj, so this and the next three methods check which of
    /// the two he is.
    /// </summary>
    public void ShowSniperLine()
    {
        if (IsSniper) ShowLaser(true);
    }

    public void ShowBazookaLine()
    {
        if (IsBazooka) ShowLaser(true);
    }

    public void HideSniperLine()
    {
        if (IsSniper) ShowLaser(false);
    }

    public void HideBazookaLine()
    {
        if (IsBazooka) ShowLaser(false);
    }

    public void ShowLaser(bool isShown)
    {
        if (laser_line_obj != null) laser_line_obj.IsOn = isShown;
    }

    void Fire()
    {
        AdvanceBullets();
        if (mygrenadecontroller != null && !isLaunchGrenade) SoltarGrenade();
        if (IsClimbing || IsSunk) return;

        if (isShooting && IsInAimPose())
        {
            if (WantsToThrow()) anim.SetBool("LaunchGrenade", true);
            else if (IsGunUp() && (myjeep == null || IsRiderBursting())) bulletshooting();
        }
        else if (canShootOnWalking && !isShooting && !IsLaserOn)
        {
            bool fires = CanFireWhileWalking();
            // Also drops the pose when he may not fire. WarnWithLaser holds that same pose while
            // isShooting is still false, so this branch must stay closed while the laser is on.
            anim.SetBool("IsShoot", fires);
            if (fires && IsGunUp()) bulletshooting();
        }
    }

    /// A mounted gun stops when he is hit, and turns again with his next burst.
    bool IsGunUp() => mytorreta != null ? mytorreta.isRotatingCanon : anim.GetFloat("IsAimIK") > AimIKThreshold;

    /// <summary>
    /// The player must lie within 25 degrees of straight ahead to either side, and a hit that still
    /// shows in the animator holds his fire.
    /// </summary>
    bool CanFireWhileWalking() =>
        IsWalking && IsPlayerDetected && actualspeed >= WalkingShootingThreshold && anim.GetFloat("isHitting") == 0
        && Vector3.Angle(tr.Forward, objetivoPlayer.Position - tr.Position) < WalkingFireAngle;

    bool WantsToThrow()
    {
        if (cover_Actual == null || cover_Actual.FrecuencyLaunchGrenades <= 0 || mytorreta != null || !IsAutomatic) return false;
        if (Player!.isMovingBetweenSpawns || Time.Now <= lastTimeLaunchGrenade + cover_Actual.FrecuencyLaunchGrenades)
            return false;
        // With a limit of 2, one grenade in the air and one comrade reaching for his are enough to
        // refuse.
        if (GrenadesUnderWay() >= Korvane.granadas_enemigos_alavez_permitidos) return false;

        // Stamped before the roll, so a failed roll costs the whole wait too: with a frequency of
        // 10, a roll at 50 allows the next only after 60. Otherwise he would roll at each call and
        // soon throw.
        lastTimeLaunchGrenade = Time.Now;
        return Random.Value <= cover_Actual.ProbabilityLaunchGrenades;
    }

    /// A comrade who is still reaching for his grenade counts too. The end of his burst clears the order, but not the throw.
    int GrenadesUnderWay()
    {
        int count = Mission!.grenadesActivas.Count;
        foreach (var soldier in Mission.map_enemies_OleadaActual)
        {
            if (soldier.Live is { isDead: false } && (soldier.isLaunchGrenade || soldier.anim.GetBool("LaunchGrenade"))) count++;
        }
        return count;
    }

    // The three moments of the throwing clip.

    public void GetGrenade()
    {
        anim.SetBool("LaunchGrenade", false);
        if (isDead || mygrenadecontroller != null) return;
        mygrenadecontroller = Resources.Spawn<GrenadeController>("Prefabs/Grenade", tr.FindDeep("LeftGrip"));
        if (mygrenadecontroller == null) return;

        if (cover_Actual != null)
        {
            mygrenadecontroller.offset_alturaParabola = cover_Actual.OffsetAlturaParabola;
            mygrenadecontroller.offset_targetposZ = cover_Actual.OffsetPositionTargetZ;
            mygrenadecontroller.offset_targetposX = cover_Actual.OffsetPositionTargetX;
        }
        mygrenadecontroller.Activation();
        sounds.Strain();
        signs.ShowGrenade(BadgeTime);
    }

    public void SoltarGrenade()
    {
        if (mygrenadecontroller.Live is not { } grenade) return;
        // Emptied before the launch, so that a second call, from Fire or from the clip, finds
        // nothing to throw.
        mygrenadecontroller = null;
        grenade.Transform.Parent = null;
        if (isDead) grenade.LetFall();
        else if (ObjetoPadre != null) grenade.Launching(ObjetoPadre);
        else grenade.Launching();
    }

    public void FinishLaunchGrenade() => anim.SetBool("LaunchGrenade", false);
}
