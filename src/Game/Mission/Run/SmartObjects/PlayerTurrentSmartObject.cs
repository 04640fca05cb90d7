namespace Halvex.Game;

/// Puts the player behind a mounted gun, and is his weapon control for as long as he stands there.
public class PlayerTurrentSmartObject : OccupiedSmartObject, IWeaponControl
{
    const float AimShare = 0.7f;
    const float AimDistance = 50;

    /// A shot starts this far ahead of the camera, beyond the gun.
    const float ShootPointDistance = 5;
    const float LeastHeatShown = 0.05f;

    public TorretaController turret;
    public TurretHUD? hud;

    // Seconds: of fire until it overheats, of waiting after that, and of cooling from full heat.
    public float OverheatTime = 5;
    public float OverheatWait = 3;
    public float CooldownTime = 3;

    public bool KillOnDestroy;

    /// A shot shows as a tracer from each muzzle.
    public bool doubleshoot;

    /// The framing that goes with the gun, and is given up with it.
    public CameraSmartObject? TurretCam;

    PlayerWeapon _previousWeapon;
    bool overheat;
    bool firing;
    bool readyToFire;
    float time_firing;
    float time_last_fire = float.NegativeInfinity;

    /// From 0 to 1.
    public float Heat => Maths.Clamp01(time_firing / OverheatTime);

    static Transform View => CameraPlayerLinks.instance.CamaraPlayerLocal;

    protected override void OnStarted() => hud ??= turret.CanvasTorreta?.Get<TurretHUD>();

    protected override void OnArrive()
    {
        _previousWeapon = player.CurrentWeapon;
        Equip(turret.Weapon, this);
        player.ControlsUI?.EnableAimBtn(false);
        turret.currentSmartObject = this;
        turret.ActivarTorreta();
        hud?.UpdateBar(LeastHeatShown);
        hud?.Show();
    }

    protected override void OnLeave()
    {
        SendStopShootCommand();
        player.ControlsUI?.UpdateControls();
        Equip(_previousWeapon, player);
        hud?.Hide();
        if (!turret.isDamaged)
        {
            turret.DisableTurret();
            return;
        }

        isAvailable = false;
        TurretCam?.Leave();
        TurretCam?.isAvailable = false;
        if (KillOnDestroy) player.Kill(PlayerControl.origenDamage.enemigo, Vector3.Zero, Vector3.Zero);
    }

    /// A player who is paused or has fallen sends no commands, and so would never let go.
    protected override void OnFrame()
    {
        if (readyToFire && (player.isDead || MissionPause.IsOn)) SendStopShootCommand();
    }

    public void UpdateWeaponControl()
    {
        if (!player.isPlayingIntro)
        {
            // The mount's forward axis points back at the gunner.
            Vector3 behind = View.Position - View.Forward * AimDistance;
            var wanted = Quaternion.LookRotation(behind - turret.soporte.Position);
            turret.Swivel(Quaternion.Mix(turret.soporte.Rotation, wanted, PerFrame.Share(AimShare)));
            UpdateHeat();
        }
        player.Transform.SetPose(turret.AnchorPosition.Position, turret.AnchorPosition.Rotation);
        FeedBelt();
    }

    public WeaponShootResult ActionShoot()
    {
        firing = player.isfiring = true;
        time_last_fire = player.TimeOfThisShot(time_last_fire);
        var weapon = turret.Weapon;
        Vector3 start = View.Position + View.Forward * ShootPointDistance;
        Vector3 direction = weapon.ApplyDispersion(View.Forward).Normalized;
        var result = weapon.CalculateLineOfFire(start, direction);

        void Trace(Vector3 muzzle, Vector3 other) =>
            weapon.SpawnProjectile(result.AllHits[0], null, start, direction, muzzle, other);
        if (doubleshoot && turret.muzzleflash2 != null)
        {
            Trace(turret.muzzleflash.Position, turret.muzzleflash2.Position);
            Trace(turret.muzzleflash2.Position, turret.muzzleflash.Position);
        }
        else
        {
            Trace(turret.Muzzlepos, turret.Muzzlepos);
        }
        player.ApplyHits(result, 0);
        turret.Shoot();
        weapon.AddShootToBurst();

        MissionTempData.num_disparos++;
        Korvane.AddBulletsGamblit(-1);
        FeedBelt();
        if (result.isDisparoCertero) MissionTempData.disparos_Certeros++;
        else MissionTempData.disparos_Fallidos++;
        return result;
    }

    public void SendShootCommand()
    {
        readyToFire = true;
        if (overheat) return;
        turret.startRotating();
        // Too slow to fire, it whines.
        if (!turret.CanShoot()) turret.Shoot();
        // Without bullets the barrels turn empty: no roar, and no heat.
        else if (Korvane.bulletsGamblit < 1) CeaseFire();
    }

    public void SendStopShootCommand()
    {
        readyToFire = false;
        CeaseFire();
    }

    public bool CanShoot() => !overheat;

    public bool IsReadyToShoot() =>
        readyToFire && turret.CanShoot() && player.UnpausedTime >= player.TimeOfNextShot(time_last_fire);

    public bool ShootCommandAvailable() => true;
    public bool NeedReloading() => false;
    public bool SecondaryActionAvailable() => false;

    public void ActionReload() { }
    public void ActionSecondary() { }
    public void ClearState() { }
    public void SendAlternateCommand() { }
    public void EnableShootCommand(bool enabled) { }
    public void EnableAlternateCommand(bool enabled) { }

    void Equip(PlayerWeapon weapon, IWeaponControl control)
    {
        bool isMounted = control is PlayerTurrentSmartObject;
        player.anim.SetBool("isTorreta", isMounted);
        player.ChangeWeapon(weapon);
        player.ChangeWeaponControl(control);
        player.weapon_object_primaria.IsOn = player.aimIK.Enabled = !isMounted;
    }

    /// It has no clip: all that the player owns is in its belt.
    void FeedBelt()
    {
        int bullets = turret.Weapon.CalculateClipSize();
        if (bullets == turret.Weapon.CurrentClip) return;
        turret.Weapon.CurrentClip = bullets;
        player.ChangeWeapon(turret.Weapon);
    }

    void CeaseFire()
    {
        turret.endrotating();
        firing = player.isfiring = false;
        turret.Weapon.StopBurst();
        player.AimUI?.DesactivarMirilla();
    }

    void UpdateHeat()
    {
        if (overheat) return;
        time_firing = firing ? time_firing + Time.Delta : MathF.Max(time_firing - Time.Delta * OverheatTime / CooldownTime, 0);
        ShowHeat(firing ? MathF.Max(Heat, LeastHeatShown) : Heat);
        if (time_firing <= OverheatTime) return;

        overheat = turret.sobrecalentamiento = true;
        CeaseFire();
        turret.Hiss();
        hud?.PlayOverheatAnimText(OverheatWait);
        StartRoutine(CoolDown());
    }

    IEnumerator CoolDown()
    {
        yield return Wait.Seconds(OverheatWait);
        for (float left = CooldownTime; left > 0;)
        {
            left -= Time.Delta;
            ShowHeat(Maths.Clamp01(left / CooldownTime));
            yield return null;
        }
        overheat = turret.sobrecalentamiento = false;
        time_firing = 0;
    }

    void ShowHeat(float share)
    {
        hud?.UpdateBar(share);
        turret.Glow(share);
    }
}
