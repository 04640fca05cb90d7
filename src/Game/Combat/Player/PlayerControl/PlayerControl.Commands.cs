namespace Halvex.Game;

// What keys, mouse buttons and on-screen controls ask of him.
public partial class PlayerControl
{
    /// A click is over before he has risen; it still fires one shot if he can within this time.
    const float ClickPatience = 0.7f;

    public IWeaponControl? weaponControl;

    bool isTriggerHeld;
    bool isAimHeld;
    float clickOwedUntil;
    bool wantedToFire;

    public IWeaponControl WeaponControl => weaponControl;

    bool TakesCommands => isActivo && !isDead && myscenecontroller.Live is { isplayingmision: true, isPaused: false };

    /// The fight is his to steer: no struggle, no last shot in the air, no run along the route.
    bool IsFreeToAct => !isQuickAction && !isQuickActionResult && !lanzarbalafinal && !isOnRoute;

    public void ChangeWeaponControl(IWeaponControl control)
    {
        weaponControl = control;
        control.ClearState();
    }

    public void Press(Control control)
    {
        if (control == Control.SkipIntro && !isFinishPlayingIntro) myscenecontroller.playfastintro();
        if (!TakesCommands) return;

        switch (control)
        {
            case Control.Fire:
                isTriggerHeld = true;
                clickOwedUntil = Time.Real + ClickPatience;
                break;
            case Control.Aim when weaponControl.SecondaryActionAvailable():
                weaponControl.ActionSecondary();
                break;
            case Control.Reload when IsFreeToAct && !isMovingBetweenSpawns && !IsClipFull:
                weaponControl.ActionReload();
                break;
            case Control.Left when IsFreeToAct:
                nextSpawnLeft();
                break;
            case Control.Right when IsFreeToAct:
                nextSpawnRight();
                break;
            case Control.Forward when IsFreeToAct:
                nextSpawnForward();
                break;
            case Control.Back when IsFreeToAct:
                nextSpawnBack();
                break;
            case Control.Zoom when scope_activated:
                CycleZoom();
                break;
            case Control.QuickAction:
                Press_QuickAction();
                break;
            case Control.Pause:
                Scene.Find<PauseMenu>(includeOff: true)?.PauseGame();
                break;
        }
    }

    public void ReleaseTrigger() => isTriggerHeld = false;

    /// The aim button is down this frame: he stays up for as long as it is, and fires only when told to.
    public void HoldAim()
    {
        isAimHeld = true;
        if (!TakesCommands || !IsFreeToAct || IsRunningToCover || !weaponControl.SecondaryActionAvailable()) return;

        LevantadoForzado = true;
        if (istercerapersona && !is_reloading) levantarse();
    }

    public void ReleaseAim()
    {
        isAimHeld = false;
        if (!isActivo || isDead) return;

        LevantadoForzado = myspawnplayer.forceStandUp;
        if (!LevantadoForzado && !(wantedToFire && HasRifle) && !lanzarbalafinal) end_levantarse();
    }

    void WorkTrigger()
    {
        bool wantsToFire = TakesCommands && (automatic_shooting || isTriggerHeld || Time.Real < clickOwedUntil);
        if (wantsToFire && weaponControl.ShootCommandAvailable()) weaponControl.SendShootCommand();
        else if (wantedToFire || isfiring) weaponControl.SendStopShootCommand();
        wantedToFire = wantsToFire;
    }
}
