namespace Halvex.Game;

// Rising from cover, the scope, and what the crosshair rests on.
public partial class PlayerControl
{
    const float AimRange = 10000;
    const float ScopeDelay = 0.15f;
    const float AimButtonRest = 0.75f;

    // His eyes and gun go to a point on the aim line between these distances, so near things do not swing them about.
    const float NearestLook = 8;
    const float FarthestLook = 50;

    // How long automatic fire goes on after the crosshair has slid off its target.
    const float FireAfterScenery = 0.01f;
    const float FireAfterSky = 1.2f;

    static readonly string[] AutomaticTargetNames = ["dron", "grenade", "bombona", "mixamo", "laserboss"];

    /// From wide to near, as factors on the scope's field of view.
    static readonly (float Factor, string Name)[] Zooms = [(2, "x2"), (1, "x4"), (0.5f, "x6")];
    static readonly (float Factor, string Name)[] TrailerZooms =
        [(2, "x0"), (1, "x0"), (0.5f, "x6"), (8, "x0"), (6, "x0"), (4, "x0")];

    /// He is down behind his cover, not up to aim.
    public bool istercerapersona = true;

    /// He stood up by command and stays up when the firing ends.
    public bool LevantadoForzado;
    public bool isAiming;
    public bool is_changing_toAim;

    /// How far the animation has shouldered the weapon, 0 to 1.
    public float isAimIK;
    public Transform targetLooking;

    public bool automatic_shooting;

    /// While he learns to fire, nothing does it for him.
    public bool MustFireByHand;
    public bool hasTargetRed, hasTargetRed_enemy;
    public Hit LookHitInfo;

    public bool scope_activated;

    /// 0 for the scope's plain view, 1 for its nearer one, 2 for one that follows `forceTouchZoom`.
    public int extension_zoom;
    public float forceTouchZoom;

    int zoomIndex = 1;
    float timeToStopAutomaticShoot;
    float aimButtonRestsUntil;

    public bool Scope_activated => scope_activated;
    public float ZoomToggleMultiplier => ZoomSteps[zoomIndex % ZoomSteps.Length].Factor;
    public string ZoomName => ZoomSteps[zoomIndex % ZoomSteps.Length].Name;
    public bool IsInAimPose => anim.GetBool("IsAim") || anim.GetBool("IsAimTop");

    /// Shots go where this looks.
    public Camera AimCamera => DroneCamera ?? CamaraPlayerCam;

    static (float Factor, string Name)[] ZoomSteps => Korvane.MODE_TRAILER ? TrailerZooms : Zooms;
    Camera? DroneCamera => hasdrone ? dronplayercontrol.Live?.CameraPlayer : null;
    Transform AimView => AimCamera.Transform;

    public void levantarse()
    {
        if (!istercerapersona) return;

        istercerapersona = false;
        is_changing_toAim = true;
        forceStandUpSniper();
        Sound.Play(Resources.Load<Clip>("Sounds/move/cloth"), 0.5f);
        if (hasfrancotirador) After(ScopeDelay, ActivarScope);
    }

    public void end_levantarse()
    {
        istercerapersona = true;
        isAiming = false;
        anim.SetBool("IsAim", false);
        anim.SetBool("IsAimTop", false);
        DesactivarScope();
    }

    /// Only the pose: round the side of a high cover, over the top of a low one.
    public void forceStandUpSniper() => anim.SetBool(myspawnplayer.isCoverUp ? "IsAim" : "IsAimTop", true);

    public bool SecondaryActionAvailable() => alternateCommandAvaible && !hasdrone;

    public void SendAlternateCommand() => ActionSecondary();

    public void ActionSecondary()
    {
        if (Time.Real < aimButtonRestsUntil || !AreControlsOpen || is_reloading) return;

        aimButtonRestsUntil = Time.Real + AimButtonRest;
        Action_AlternateLevantarse();
        Hud?.HideMovementHud();
    }

    public void Action_AlternateLevantarse()
    {
        bool isScopeOnItsWay = hasfrancotirador && !scope_activated;
        if (istercerapersona || isScopeOnItsWay) Action_Francotirador_Zoom_x2();
        else Action_Francotirador_No_Zoom();
    }

    public void Action_Francotirador_No_Zoom()
    {
        LevantadoForzado = false;
        extension_zoom = 0;
        end_levantarse();
    }

    public void Action_Francotirador_Zoom_x2() => StandUpByCommand(zoom: 0);

    public void Action_Francotirador_Zoom_x4() => StandUpByCommand(zoom: 1);

    public void Action_Francotirador_Zoom(float PorcentageZoom)
    {
        forceTouchZoom = PorcentageZoom;
        StandUpByCommand(zoom: 2);
    }

    void StandUpByCommand(int zoom)
    {
        extension_zoom = zoom;
        LevantadoForzado = true;
        levantarse();
    }

    public void CycleZoom() => TurnWheelTo((zoomIndex + 1) % ZoomSteps.Length);

    public void StepZoom(int nearer)
    {
        if (scope_activated) TurnWheelTo(Math.Clamp(zoomIndex + nearer, 0, Zooms.Length - 1));
    }

    void TurnWheelTo(int zoom)
    {
        if (zoom != zoomIndex) Sound.Play(Resources.Load<Clip>("Sounds/weapon/dry"), 0.35f, pitch: 1.6f);
        zoomIndex = zoom;
    }

    public void ActivarScope()
    {
        if (!scope_activated) ShowScope(true);
    }

    /// Nor does one come that is on its way up.
    public void DesactivarScope()
    {
        CancelAfter(ActivarScope);
        if (scope_activated) ShowScope(false);
    }

    /// The same whatever the scope is doing.
    public void RestoreScope()
    {
        CancelAfter(ActivarScope);
        ShowScope(false);
    }

    /// Only `init` forgets a bolt that is still being worked; lowering the scope does not.
    public void ApplyTimeFrancotirador(bool init) => time_last_sniper = UnpausedTime + (init ? 0 : SniperBoltTime);

    void ShowScope(bool isUp)
    {
        scope_activated = isUp;
        Rig.CamaraSniperObj?.IsOn = isUp && !Korvane.MODE_TRAILER;
        ControlsUI?.EnableZoomSlider(isUp && hasfrancotirador);
        if (isUp) AimUI?.OcultarMirilla();
        else AimUI?.DesactivarMirilla();
        if (TIMESCALING.instance.Live is { TimeProgramado: true } time) time.RestoreTime();
    }

    void CastAimRay()
    {
        Vector3 origin = AimView.Position, direction = AimView.Forward;
        bool hasHit = Physics.Raycast(origin, direction, out LookHitInfo, AimRange, HitLayers);
        bool isOnBody = hasHit && LookHitInfo.Object.Layer == Layers.Enemies;
        var enemy = isOnBody ? LookHitInfo.Object.GetInParent<Enemy>() : null;
        // One who is shown before his turn takes no damage, and neither does a wreck.
        hasTargetRed_enemy = isOnBody && enemy is not { IsAlive: false };
        hasTargetRed = hasTargetRed_enemy || (hasHit && IsSpecialTarget(LookHitInfo.Object));
        if (hasTargetRed) AimUI?.SelectTarget();
        else AimUI?.SetNoTarget();

        bool isFairGame = hasTargetRed_enemy
            ? NoticeEnemy(enemy, LookHitInfo.Object)
            : hasTargetRed && LookHitInfo.Object.Get<SpiderTankForceField>() == null;
        if (isFairGame) timeToStopAutomaticShoot = Time.Real + FireAfterScenery;
        // A burst may run on into the sky, but a rocket would be wasted there.
        bool mayRunOn = !hasHit && !FiresSingleHeavyShots;
        bool isStillOn = Time.Real < timeToStopAutomaticShoot + (mayRunOn ? FireAfterSky : 0);
        // Where an alarm costs a star or the mission, a guard who walks through the crosshair must not set the rifle off.
        bool isLeftToHim = isAimHeld || MustFireByHand || !Controls.AutomaticFire
            || myscenecontroller.Live is { MustStayUnseen: true };
        automatic_shooting = (isFairGame || (automatic_shooting && isStillOn)) && !isLeftToHim;

        if (lanzarbalafinal) return;
        float distance = hasHit ? Math.Clamp(LookHitInfo.Distance, NearestLook, FarthestLook) : FarthestLook;
        float share = ObjetoPadre != null ? 1 : 25 * CombatClock.Delta();
        targetLooking.Position = Vector3.Mix(targetLooking.Position, origin + direction * distance, share);
    }

    /// Bullets would be wasted on a piece that is broken or switched off, as a gun is that nobody has manned yet.
    static bool IsSpecialTarget(SceneObject struck) => struck.GetInParent<DestructionSimple>() is { } piece
        ? piece is { Enabled: true, isDamaged: false } && (piece.JeepLinked != null || piece.PaintInRed)
        : struck.GetInParent<SpiderPart>() is { Root.IsAlive: true };

    /// Shows a soldier's panel, and tells whether automatic fire may take him or whatever else this is: guards, machines, and
    /// things that are dangerous by name.
    bool NoticeEnemy(Enemy? enemy, SceneObject struck)
    {
        if (enemy is EnemyController { NotAutomaticShoot: false } soldier)
        {
            if (!soldier.isBossClone) soldier.activarCanvasGroup();
            if (hasfrancotirador && !istercerapersona) soldier.ActivarTargetMark();
            return soldier.IsHurtAt(struck);
        }

        if (enemy is HeavyEnemy or CustomEnemy) return enemy.IsHurtAt(struck);
        foreach (string name in AutomaticTargetNames)
        {
            if (struck.Name.Contains(name, StringComparison.OrdinalIgnoreCase)) return true;
        }
        return false;
    }
}
