namespace Halvex.Game;

// What keys, mouse buttons and on-screen controls ask of him.
public partial class PlayerControl
{
    /// A click is over before he has risen; it still fires one shot if he can within this time.
    const float ClickPatience = 0.7f;
    public const string NotNow = "REFUSAL_NOT_NOW";

    public IWeaponControl weaponControl;

    bool isTriggerHeld;
    bool isAimHeld;
    float clickOwedUntil;
    bool wantedToFire;

    public IWeaponControl WeaponControl => weaponControl;

    bool TakesCommands => isActivo && !isDead && myscenecontroller.Live is { isplayingmision: true, isPaused: false };

    /// The fight is his to steer: no struggle, no last shot in the air, no run along the route.
    public bool IsFreeToAct => !IsStruggling && !lanzarbalafinal && !isOnRoute;

    /// Along the route, to the next stage.
    public bool IsRunningOn => isOnRoute;

    public void ChangeWeaponControl(IWeaponControl control)
    {
        weaponControl = control;
        control.ClearState();
    }

    public void Press(Control control)
    {
        if (control == Control.SkipIntro && !isFinishPlayingIntro) myscenecontroller.playfastintro();
        bool isLesson = Time.Scale > 0 && myscenecontroller.Live?.Lesson.Live?.AwaitedKey == Controls.KeyOf(control);
        if (!(TakesCommands || isLesson) || Refusal(control) != null) return;

        switch (control)
        {
            case Control.Fire:
                // The click that raises a sniper only raises him.
                bool onlyRaises = hasfrancotirador && istercerapersona;
                if (onlyRaises && IsFreeToAct) SendShootCommand();
                isTriggerHeld = true;
                clickOwedUntil = onlyRaises ? 0 : Time.Real + ClickPatience;
                break;
            case Control.Aim:
                weaponControl.ActionSecondary();
                break;
            case Control.Reload:
                weaponControl.ActionReload();
                break;
            case Control.Left:
                nextSpawnLeft();
                break;
            case Control.Right:
                nextSpawnRight();
                break;
            case Control.Forward:
                nextSpawnForward();
                break;
            case Control.Back:
                nextSpawnBack();
                break;
            case Control.Zoom:
                CycleZoom();
                break;
            case Control.QuickAction:
                Press_QuickAction();
                break;
            // One in his hand is thrown by the card's own button, which has the same key.
            case Control.Grenade when mygrenadecontroller == null:
                GrenadeCard?.ActivateCard();
                break;
            case Control.Pause:
                Scene.Find<PauseMenu>(includeOff: true)?.PauseGame();
                break;
        }
    }

    /// Why a control can do nothing just now, as a key of the text table; none when it works.
    public string? Refusal(Control control) => control switch
    {
        Control.Pause or Control.SkipIntro => null,
        // He may still be tapping when the struggle is over.
        Control.QuickAction => IsStruggling ? null : NotNow,
        _ when ControlsUI?.Allows(control) == false => NotNow,
        Control.Fire => weaponControl.ShootCommandAvailable() ? null : NotNow,
        _ when !IsFreeToAct || IsInCutscene => NotNow,
        Control.Aim => weaponControl.SecondaryActionAvailable() ? null : NotNow,
        Control.Grenade => GrenadeCard != null ? null : NotNow,
        Control.Reload when MissionTempData.Reserve < 1 => "OUT OF AMMO",
        Control.Reload => IsClipFull ? "REFUSAL_CLIP_FULL" : isMovingBetweenSpawns ? NotNow : null,
        Control.Zoom => scope_activated ? null : "REFUSAL_NO_SCOPE",
        Control.Left => MoveRefusal(myspawnplayer.nextSpawnPlayerLeft, canMovingToLeftSpawn),
        Control.Right => MoveRefusal(myspawnplayer.nextSpawnPlayerRight, canMovingToRightSpawn),
        Control.Forward => MoveRefusal(myspawnplayer.nextSpawnPlayerFwd, canMovingToFwdSpawn),
        Control.Back => MoveRefusal(myspawnplayer.nextSpawnPlayerBack, canMovingToBackSpawn),
        _ => NotNow,
    };

    PerkCardGameUI? GrenadeCard => myscenecontroller.Live?.perkcardUIlist.Find(card => card.mydataperkcardinfo.isPerkGrenade);

    string? MoveRefusal(SpawnPlayerValues? neighbour, bool isOffered) =>
        neighbour == null ? "REFUSAL_NO_COVER" : IsPinned && !isOffered ? NotNow : null;

    public void ReleaseTrigger() => isTriggerHeld = false;

    /// The aim button is down this frame: he stays up for as long as it is, and fires only when told to.
    public void HoldAim()
    {
        isAimHeld = true;
        if (!TakesCommands || IsRunningToCover || Refusal(Control.Aim) != null) return;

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
        bool isPulled = (isTriggerHeld || Time.Real < clickOwedUntil) && Refusal(Control.Fire) == null;
        bool firesByItself = automatic_shooting && ControlsUI?.Allows(Control.Fire) != false;
        bool wantsToFire = TakesCommands && !IsInCutscene && (firesByItself || isPulled);
        if (wantsToFire && weaponControl.ShootCommandAvailable()) weaponControl.SendShootCommand();
        else if (wantedToFire || isfiring) weaponControl.SendStopShootCommand();
        wantedToFire = wantsToFire;
    }
}
