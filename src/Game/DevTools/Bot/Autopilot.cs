namespace Halvex.Game;

/// Plays the whole game for `--bot`. It may look at the mission, but acts only through the keys and the mouse.
/// This file holds what it decides; the others, what it sees and what its hands do.
public partial class Autopilot : Component
{
    /// After this long without a clear shot it fires at the enemy's cover; after twice as long it changes its own.
    const float Patience = 7;
    const float SpinUpAngle = 8;
    const float Weak = 0.35f;
    static readonly Control[] Ways = [Control.Left, Control.Right, Control.Forward, Control.Back];

    public BotAim Aim = BotAim.Steady;

    /// It hurts nobody, and stands up to be shot at.
    public bool HoldsFire;

    /// It gives no thought to who is watching.
    public bool IsCareless;

    /// It plays its cards, and collects and buys between two fights. A trial of one mission keeps what it was given.
    public bool SpendsStock;

    SceneController mission;
    PlayerControl player;
    float lastClearShot;
    float lastKill;
    float lastRun;
    float lifeBefore;
    float triggerHeldUntil;
    bool isCoolingGun;
    int lastWay = Ways.Length - 1;
    float ducksAt = float.NegativeInfinity;
    float dodgesAt = float.PositiveInfinity;

    bool IsUnseen => mission.estadoescena < SceneController.EstadosEscena.detectado;

    Transform View => player.AimCamera.Transform;

    protected override void OnDisabled() => Input.ReleaseAll();

    protected override void OnFrame()
    {
        // Both are there whenever it fights. In the menus they are not.
        mission = SceneController.instance.Live!;
        player = mission?.myplayercontrol.Live!;
        if (Startup.IsFighting && player != null)
        {
            Fight();
            return;
        }

        Rest();
        bool isIntro = player is { isPlayingIntro: true, isFinishPlayingIntro: false };
        if (isIntro) Tap(Control.SkipIntro);
        else if (mission?.Lesson.Live?.AwaitedKey is { } asked) TapNowAndThen(asked);
        else if (Time.Real >= nextTap) UseMenus();
    }

    /// Enter is every screen's way on. Only the map asks for a choice: the open mission with the fewest stars.
    void UseMenus()
    {
        if (SpendsStock && RunErrand()) return;

        var map = CanvasUIRecompensa.IsOpen ? null : Scene.Find<CanvasUIMissions>();
        var nodes = map is { currentMissionData: null } ? map.MissionUIs : [];
        int Stars(MissionUI node) => Campaign.Stars(node.missionstring, MissionTempData.isModeHard);
        if (nodes.Where(node => node.isActivePlay).MinBy(Stars) is { } next)
        {
            nextTap = Time.Real + TapInterval;
            var chapter = next.GetInParent<EpisodioUI>()!;
            Ui.Click(chapter.detailed_view ? next : chapter.DetailsBt);
            return;
        }
        bool isOffered = Scene.Find<OfferPopUp>() != null || Scene.Find<RateUsPopUp>() != null
            || Scene.Find<PurchaseSpeedCrates>()?.infoOBJ.isOpened() == true;
        // Without bullets it stays at the panel that brings some.
        var popup = Scene.Find<MenuPopup>();
        bool isAwaitingBullets = popup is BulletLadder or NoAmmoWarning && Korvane.bulletsGamblit < 1;
        bool isPanelInTheWay = isOffered || (popup is not (null or DailyBonusUI) && !isAwaitingBullets)
            || (Scene.Name is MenuRoutes.Team or MenuRoutes.Market && !CanvasUIRecompensa.IsOpen);
        TapNowAndThen(isPanelInTheWay && Scene.Find<DialogModal>() == null ? Key.Escape : Key.Enter);
    }

    void Fight()
    {
        if (SpendsStock && mission.PlayerHealthShare < Weak) PlayCard();
        if (player.isQuickAction && !HoldsFire) TapNowAndThen(Controls.KeyOf(Control.QuickAction), 1 / Aim.StruggleTapsPerSecond);
        bool isRunning = player.isMovingBetweenSpawns && !player.canShootOnTransition;
        if (isRunning) lastRun = Time.Now;
        if (player.isDead || isRunning || player.lanzarbalafinal || player.isQuickAction || player.isQuickActionResult) Rest();
        else if (HoldsFire) Provoke();
        else Attack();
    }

    void Rest()
    {
        Hold(Control.Fire, false);
        Hold(Control.Aim, false);
        lastClearShot = lastKill = Time.Now;
        lifeBefore = 0;
        ForgetEnemies();
    }

    void Attack()
    {
        LookOver();
        var aimPoint = ChooseAimPoint();
        bool isDucking = IsDucking();
        bool isEngaged = aimPoint != null && Time.Now >= readyAt && !isDucking;
        bool isOnTarget = isEngaged && Track(aimPoint!.Value);
        bool isRisky = Bystanders.AreAtRisk(View.Position, View.Forward, mission);

        // Holding the aim key is what keeps automatic fire from pulling the trigger. Down in cover, only looking away does.
        bool wantsToBeUp = (isRisky && Controls.AutomaticFire) || (player.hasfrancotirador && aimPoint != null)
            || (Aim.IsOrdinary && isEngaged);
        // After a rocket he stays up until the aim key is let go.
        wantsToBeUp |= player.hasbazooka && isEngaged && !player.is_reloading;
        if (player.WeaponControl is PlayerTurrentSmartObject gun)
        {
            WorkMountedGun(gun, isEngaged && !isRisky && AngleTo(aimPoint!.Value) < SpinUpAngle, isOnTarget && !isRisky);
            if (aimPoint == null && Aim.IsOrdinary) Search();
            return;
        }
        Hold(Control.Aim, wantsToBeUp && !isDucking && !player.hasdrone);
        Hold(Control.Fire, isOnTarget && !isRisky);
        if (isDucking && player.hasTargetRed) LookDown();
        if (aimPoint == null && Aim.IsOrdinary) Search();
        else if (aimPoint == null && Time.Now - lastClearShot > Patience) StopLookingUp();

        var weapon = player.CurrentWeapon;
        // Between two ruined covers it would otherwise do nothing but run.
        bool leavesRuin = MissionTempData.CoverHealth <= 0 && Time.Now - lastRun > Patience;
        if (MustDodge() || leavesRuin || seeksOtherAngle || Time.Now - lastClearShot > 2 * Patience) ChangeCover();
        if ((aimPoint == null || isDucking) && weapon.CurrentClip < weapon.WeaponParams.clipSize / 2) Tap(Control.Reload);
    }

    /// It spins up on its way to a target, keeps the trigger down between two, and lets go before the gun overheats.
    void WorkMountedGun(PlayerTurrentSmartObject gun, bool isNear, bool isOnTarget)
    {
        const float TooHot = 0.9f, CoolEnough = 0.3f, HoldOver = 0.3f;
        if (isOnTarget || (isNear && !gun.turret.CanShoot())) triggerHeldUntil = Time.Now + HoldOver;
        isCoolingGun = gun.Heat > (isCoolingGun ? CoolEnough : TooHot);
        Hold(Control.Fire, Time.Now < triggerHeldUntil && !isCoolingGun);
    }

    /// Where there is nothing to duck behind, or no use in it, it fights on.
    bool IsDucking()
    {
        bool isHurt = player.actual_life < lifeBefore && player.lastOrigenDamage != PlayerControl.origenDamage.zombie;
        lifeBefore = player.actual_life;
        if (player.WeaponControl is PlayerTurrentSmartObject) return false;
        if (GantryRun.Running.Live is { IsImminent: true } || IsStruckAtHigh()) return true;
        if (MissionTempData.CoverHealth <= 0 || player.myspawnplayer.forceStandUp || player.isMovingBetweenSpawns) return false;

        if (isHurt && Time.Now >= ducksAt + Aim.DuckSeconds) ducksAt = Time.Now + Aim.ReactionTime;
        return Time.Now >= ducksAt && Time.Now < ducksAt + Aim.DuckSeconds;
    }

    bool IsStruckAtHigh()
    {
        foreach (var enemy in mission.enemies_OleadaActual)
            if (enemy.Live is { IsAlive: true, IsStrikingHigh: true } && Knows(enemy)) return true;
        return false;
    }

    /// Once for each warning: running back would lead into what it has just left.
    bool MustDodge()
    {
        bool isWarned = false;
        foreach (var enemy in mission.enemies_OleadaActual)
            isWarned |= enemy.Live is { IsAlive: true, IsAboutToStrike: true } && Knows(enemy);

        if (!isWarned) dodgesAt = float.PositiveInfinity;
        else if (float.IsPositiveInfinity(dodgesAt)) dodgesAt = Time.Now + Aim.ReactionTime;
        if (Time.Now < dodgesAt) return false;

        (dodgesAt, nextTap) = (float.MaxValue, 0);
        return true;
    }

    /// Looks at the ground, so that automatic fire finds nobody, and shoots beside an enemy until it has been noticed.
    void Provoke()
    {
        const int FramesBetweenShots = 60;
        var enemy = IsUnseen ? mission.enemies_OleadaActual.Find(IsTarget) : null;
        if (enemy == null) LookDown();

        // The first lesson gives the gun only to one who has found a guard.
        Vector3 aside = player.ControlsUI!.Allows(Control.Fire) ? View.Right : Vector3.Up * 1.3f;
        bool isBesideHim = enemy != null && TurnTowards(enemy.Transform.Position + aside);
        Hold(Control.Fire, isBesideHim && !player.hasTargetRed_enemy && Time.Frame % FramesBetweenShots < 2);
        Hold(Control.Aim, true);
    }

    /// Each time in another direction if it can, so that it comes to all covers of a stand.
    void ChangeCover()
    {
        if (Time.Real < nextTap) return;
        for (int next = 1; next <= Ways.Length; next++)
        {
            int way = (lastWay + next) % Ways.Length;
            if (player.Refusal(Ways[way]) != null) continue;
            Tap(Ways[way]);
            lastWay = way;
            return;
        }
    }
}
