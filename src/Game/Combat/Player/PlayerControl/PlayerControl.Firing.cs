/*
 * Turns a press of the trigger into an armed shot, the shot into hits and tallies, and an empty
 * clip into a timed reload. SendShootCommand passes a press to disparar, which sets
 * waitingTofiring at once or after a charge. CanShoot then judges by the aim that
 * UpdateWeaponControl last read, so that update has to run first. Fire clicks dry, reloads or
 * shoots through weaponControl, while the player's own ActionShoot books the round and lets
 * ActionDispara send it off. The flags waitingTofiring, isfiring, isCharginWeapon and is_reloading
 * are shared by these steps, and end_disparar clears the first three together.
 */
namespace Halvex.Game;

// From the trigger to the shot, and the reload.
public partial class PlayerControl
{
    /// Blends of the animation may stop a hair short of 1.
    const float FullyAimed = 0.99f;
    const float DuckDelay = 0.3f;
    const float SniperBoltTime = 2;
    const float SniperFollowThrough = 0.5f;
    const float ReloadClipLength = 2.1f;
    const float DryClickInterval = 0.4f;

    /// A shot starts this far ahead of the camera, beside the player.
    const float ShootPointDistance = 2;
    const float RocketRadius = 0.1f;

    static readonly Color CriticalRed = new(1, 0, 0, 0.75f);

    public LayerMask HitLayers = Layers.Shootable;
    public float RatioDispersionWhenHit = 0.003f;
    public bool shootCommandAvailable = true;
    public bool alternateCommandAvaible = true;

    /// A shot is armed and leaves as soon as aim and cadency allow.
    public bool waitingTofiring;
    public bool isfiring;
    public bool is_reloading;
    public bool isCharginWeapon;
    public Vector3 LastHitPoint;

    /// Real seconds of the fight: slow motion does not stretch them, and pauses do not count.
    public float UnpausedTime { get; private set; }

    /// <summary>
    /// Negative infinity lets the first shot leave without waiting for cadency.
    /// </summary>
    float time_last_fire = float.NegativeInfinity;
    /// <summary>
    /// Despite its name, CanShoot compares this with the clock as it stands, with no cadency added:
    /// it is the moment from which the sniper rifle may fire again.
    /// </summary>
    float time_last_sniper;
    float lastDryClick = float.NegativeInfinity;

    /// Rockets, launched grenades and arrows carry their own damage.
    bool FiresItsOwnProjectile => hasbazooka || hasballesta;
    bool FiresSingleHeavyShots => FiresItsOwnProjectile || hasfrancotirador;
    bool IsShootingOnTheRun => isMovingBetweenSpawns && canShootOnTransition;
    bool AreControlsOpen => Hud == null || Hud.ControlsUICanvasGroup.Reacts;

    public bool ShootCommandAvailable() => shootCommandAvailable;

    public void EnableShootCommand(bool enabled) => shootCommandAvailable = enabled;

    public void EnableAlternateCommand(bool enabled) => alternateCommandAvaible = enabled;

    public bool IsReadyToShoot() => waitingTofiring;

    public void ClearState() => waitingTofiring = false;

    /// <summary>
    /// An empty clip does not ask for a reload while the scene is in its prefinal state. With no
    /// live scene it does.
    /// </summary>
    public bool NeedReloading() =>
        CurrentWeapon.CurrentClip < 1 && myscenecontroller.Live?.estadoescena != SceneController.EstadosEscena.prefinal;

    public void UpdateWeaponControl()
    {
        bool isAimForced = canShootOnTransition && activeShootOnTransition;
        // Forced aim and a reload cannot go together, so the reload is completed on the spot, clip
        // included. Later calls find is_reloading false and do nothing.
        if (isAimForced) end_accion_recarga();

        // The old position has to be saved before the new one is read, as the projectile is given
        // both.
        last_muzzle_pos = muzzle_pos;
        muzzle_pos = muzzle_spawn.Position;

        isAimIK = isAimForced ? 1 : anim.GetFloat("IsAimIK");
        isAiming = isAimIK >= FullyAimed && !istercerapersona;
        if (isAiming) is_changing_toAim = false;
        aimIK.Enabled = isAimIK > 0.1f;
        aimIK.Weight = isPlayingIntro ? 0 : isAimIK;
    }

    public void SendShootCommand()
    {
        // isCharginWeapon stays set after the charge is full, until end_disparar, so a second
        // press can't start another charge while the first shot still waits.
        if (isfiring || is_reloading || isPlayingIntro || isCharginWeapon || lanzarbalafinal || !AreControlsOpen) return;
        if (!IsRunningToCover || canShootOnTransition) disparar();
    }

    public void SendStopShootCommand() => end_disparar();

    public bool CanShoot()
    {
        if (is_reloading) return false;
        // The sniper rifle gets no exception for shooting on the run, and it needs the scope as
        // well as the aim.
        if (hasfrancotirador) return isAiming && scope_activated && UnpausedTime >= time_last_sniper;
        return (isAiming || IsShootingOnTheRun) && UnpausedTime >= TimeOfNextShot(time_last_fire);
    }

    /// Of the weapon that he fires with, be it his own or a mounted one.
    public float TimeOfNextShot(float lastShot) => lastShot + CurrentWeapon.WeaponParams.cadency;

    /// When a shot that leaves now counts as fired: when it was due, if it only had to wait for this frame.
    /// Otherwise he would fire more slowly at fewer frames a second.
    public float TimeOfThisShot(float lastShot)
    {
        float due = TimeOfNextShot(lastShot);
        // With a cadency of 0.1 and a last shot at 10.00, the next is due at 10.10. A frame at
        // 10.11 that lasted 0.016 counts it as 10.10, so the one after is due at 10.20, not 10.21.
        // A press at 10.50 is far later than one frame and counts as 10.50.
        return UnpausedTime - due <= Time.UnscaledDelta ? due : UnpausedTime;
    }

    /// Stands him up and arms a shot.
    void disparar()
    {
        // A duck still pending from the previous shot would otherwise pull him down in the middle
        // of this one.
        CancelInvoke(nameof(end_levantarse));
        Hud?.HideMovementHud();
        activeShootOnTransition = canShootOnTransition;
        if (istercerapersona)
        {
            levantarse();
            // With a heavy weapon the press that stands him up arms nothing; it takes another
            // press to fire.
            if (FiresSingleHeavyShots) return;
        }
        if (hasfrancotirador && !scope_activated) return;

        // A motor winds up while he still rises.
        if (CurrentWeapon.WeaponParams.Sounds.WeaponAudioSource != "") anim.SetBool("IsShoot", true);

        float chargeTime = CurrentWeapon.WeaponParams.chargeTime;
        if (chargeTime <= 0)
        {
            waitingTofiring = true;
            return;
        }

        isCharginWeapon = true;
        if (chargeSFX != null) myaudioSource.PlayOnce(chargeSFX, 1);
        weapon_helper?.Charge(chargeTime);
        After(chargeTime, FinishCharge);
    }

    void FinishCharge() => waitingTofiring = true;

    void end_disparar()
    {
        if (hasfrancotirador && scope_activated) AimUI?.OcultarMirilla();
        else AimUI?.DesactivarMirilla();
        CurrentWeapon.StopBurst();
        anim.SetBool("IsShoot", false);

        if (isCharginWeapon)
        {
            CancelAfter(FinishCharge);
            weapon_helper?.StopCharge();
        }
        // A charge sound is cut only if the charge was given up before its shot. Once isfiring is
        // set it may ring out, whereas a looping sound has to be stopped either way. Both flags
        // are read here, so they are cleared only afterwards.
        if (myaudioSource.Loop || (isCharginWeapon && !isfiring)) myaudioSource.Stop();
        waitingTofiring = isfiring = isCharginWeapon = false;

        bool staysUp = LevantadoForzado || hasbazooka || hasfrancotirador || lanzarbalafinal;
        // A duck already on its way keeps its time: repeated releases do not put it off.
        if (!staysUp && !IsInvoking(nameof(end_levantarse))) Invoke(nameof(end_levantarse), DuckDelay);
        if (!isMovingBetweenSpawns) Hud?.ShowMovementHUD();
    }

    /// One shot of whatever he is firing with, and all that the HUD makes of it.
    void Fire()
    {
        if (MissionTempData.Reserve < 1)
        {
            ClickDry();
            return;
        }

        // Bullets have come in since the clip ran empty.
        if (weaponControl.NeedReloading())
        {
            weaponControl.ActionReload();
            return;
        }

        clickOwedUntil = 0;
        if (hasfrancotirador) ApplyTimeFrancotirador(init: false);
        var result = weaponControl.ActionShoot();
        Kick(CurrentWeapon.WeaponParams.recoilRatio);
        // The shot that empties the clip starts the reload itself, without waiting for another
        // press.
        if (weaponControl.NeedReloading()) weaponControl.ActionReload();
        ShowClip();

        LastHitPoint = result.AllHits[0].Point;
        ShowShotOnCrosshair(hasHit: result.Enemies.Count > 0 || result.HitsCount > 0);
        if (IsOfLaterStage(result.AllHits[0])) Hud?.refusal.Say("REFUSAL_OUT_OF_RANGE");
        if (result.Enemies.Count == 0) myscenecontroller.Live?.StartRoutine(myscenecontroller.CheckWhenPlayerShoot(LastHitPoint));
    }

    /// The guards of the next stages stand in sight before their time, and nothing can hurt them yet.
    static bool IsOfLaterStage(Hit hit) =>
        hit.Object?.GetInParent<EnemyController>() is { isActivo: false, isDead: false };

    void ClickDry()
    {
        if (Time.Real - lastDryClick < DryClickInterval) return;
        lastDryClick = Time.Real;
        Sound.Play(Resources.Load<Clip>("Sounds/weapon/dry"), 1);
        Hud?.UpdateBulletsInfo(0, 0);
    }

    public WeaponShootResult ActionShoot()
    {
        // Cleared before ActionDispara, because a blast weapon arms its next shot in there.
        waitingTofiring = false;
        isfiring = true;
        // A tournament spends no rounds and leaves num_disparos alone, but hits and misses are
        // still tallied below.
        if (Mission is not { IsMissionTournament: true })
        {
            MissionTempData.num_disparos++;
            CurrentWeapon.CurrentClip--;
            Korvane.AddBulletsGamblit(-1);
        }

        var result = ActionDispara();
        if (FiresSingleHeavyShots)
        {
            ControlsUI?.TriggerHeavyFeedback();
            ControlsUI?.ShowCadency(CurrentWeapon.WeaponParams.cadency);
        }

        if (result.isDisparoCertero) MissionTempData.disparos_Certeros++;
        else MissionTempData.disparos_Fallidos++;
        myscenecontroller.Live?.CheckObjetives();
        return result;
    }

    WeaponShootResult ActionDispara()
    {
        time_last_fire = TimeOfThisShot(time_last_fire);
        anim.SetBool("IsShoot", true);

        Vector3 start = AimView.Position + AimView.Forward * ShootPointDistance;
        Vector3 direction = ScatteredAim();
        var result = FiresItsOwnProjectile ? FindImpact(start, direction) : CurrentWeapon.CalculateLineOfFire(start, direction);
        // When the final cutscene takes the shot over, no projectile is spawned and no hits are
        // applied here.
        if (PlayFinalCutscene(result)) return result;

        if (result.CriticalShoot && result.Enemies.Count > 0)
            myscenecontroller.Live?.UpdateMensajeCentral(LoadLanguage.gettext("CRITICAL HIT!"), 0.5f, CriticalRed, true);

        ShowShot(volume: 1);
        CurrentWeapon.SpawnProjectile(result.AllHits[0], null, start, direction, getMuzzlePosition(), last_muzzle_pos);
        CurrentWeapon.FakeProjectile.Live?.IsOn = false;
        if (CurrentWeapon.WeaponParams.blastWeapon)
        {
            // Armed again at once, so the burst goes on at the pace of cadency until end_disparar.
            // Other weapons end the shot here and need a new command.
            waitingTofiring = true;
            CurrentWeapon.AddShootToBurst();
        }
        else
        {
            end_disparar();
        }

        ApplyHits(result, 0);
        return result;
    }

    /// Flash, bang, recoil and case.
    public void ShowShot(float volume)
    {
        show_muzzleFlash();
        FireSound(volume);
        Get<Art.Person>()?.Recoil();
        if (hasfrancotirador) After(SniperFollowThrough, WorkBolt);
        else Casquillo();
    }

    void WorkBolt()
    {
        // Half a second has passed since the shot. After the last round of a clip ActionReload has
        // already set is_reloading, so the bolt is not worked.
        if (isDead || is_reloading || lanzarbalafinal) return;
        Sound.Play(Resources.Load<Clip>("Sounds/weapon/bolt"));
        Casquillo();
        Kick(0.6f);
    }

    Vector3 ScatteredAim()
    {
        Vector3 direction = CurrentWeapon.ApplyDispersion(AimView.Forward);
        // A flinch pushes the aim up and to the right by the same 0.006 to 0.015, which is 0.6 to
        // 1.5 units at a distance of 100. Heavy single shots are spared.
        if (isHitting && !FiresSingleHeavyShots)
            direction += (AimView.Right + AimView.Up) * (RatioDispersionWhenHit * Random.Range(2f, 5f));
        return direction.Normalized;
    }

    WeaponShootResult FindImpact(Vector3 start, Vector3 direction)
    {
        var result = new WeaponShootResult();
        if (Physics.SphereCast(start, RocketRadius, direction, out Hit hit, LineOfFire.Range, HitLayers)) result.AllHits.Add(hit);
        // The far end is added even after a hit, so AllHits[0] exists when the cast meets nothing.
        result.AllHits.Add(LineOfFire.FarEnd(start, direction));
        return result;
    }

    public void ActionReload()
    {
        if (is_reloading) return;

        // Set before the delay, so that no shot can slip in during the follow-through.
        is_reloading = true;
        float followThrough = FiresItsOwnProjectile ? CurrentWeapon.WeaponParams.cadency
            : hasfrancotirador ? SniperFollowThrough
            : 0;
        After(followThrough, accion_recarga);
    }

    void accion_recarga()
    {
        is_reloading = true;
        handIKSolver?.Enabled = false;
        end_disparar();
        end_levantarse();
        MissionTempData.num_clips_consumed++;

        float time = CurrentWeapon.CalculateReloadTime();
        // Fits the clip to the reload: 3 seconds play it at 0.7 speed, 1.05 seconds at double. The
        // floor of 0.1 keeps a tiny or zero time from dividing by nothing.
        anim.SetFloat("ReloadSpeed", ReloadClipLength / MathF.Max(time, 0.1f));
        CurrentWeapon.FakeProjectile.Live?.IsOn = true;
        anim.SetTrigger("ReloadTrigger");
        anim.SetBool("IsReload", true);
        Hud?.ShowReloadingAnimation(time / CombatClock.Haste + 0.5f);
        ControlsUI?.Reload(time / CombatClock.Haste);
        After(time - 0.1f, end_accion_recarga);
    }

    public void end_accion_recarga()
    {
        // The timer and a forced aim can both end a reload; whichever comes second finds nothing
        // to do. Dying midway leaves the clip unfilled.
        if (!is_reloading || isDead) return;

        is_reloading = false;
        // A reload cut short may still have its start or its end pending. Left alone, the old end
        // would finish the next reload too early.
        CancelAfter(accion_recarga);
        CancelAfter(end_accion_recarga);
        handIKSolver?.Enabled = !isMovingBetweenSpawns;
        anim.SetBool("IsReload", false);

        CurrentWeapon.Reload();
        UpdateDeathsByClips();
        ShowClip();
        if (LevantadoForzado && !IsRunningToCover) levantarse();
    }
}
