namespace Halvex.Game;

/// Plays the whole game for `--bot`. It may look at the mission, but acts only through the keys and the mouse.
public class Autopilot : Component
{
    const float TapInterval = 1;
    const float ReactionTime = 0.35f;

    /// The share of the aiming error that one thirtieth of a second corrects, and the fastest turn in degrees a second.
    const float AimGain = 0.55f;
    const float FastestTurn = 120;
    const float DegreesPerCount = 0.07f;
    const float OnTargetAngle = 0.6f;

    /// After this long without a clear shot it fires at the enemy's cover; after twice as long it changes its own.
    const float Patience = 7;

    /// While unseen it takes this long between two guards, as a person would, and waits so long at most for a quiet chance.
    const float StalkingPause = 3;
    const float StalkingPatience = 14;

    /// It hurts nobody, and stands up to be shot at.
    public bool HoldsFire;

    /// It gives no thought to who is watching.
    public bool IsCareless;

    EnemyController? target;
    float nextTap;
    float readyAt;
    float lastClearShot;
    float lastKill;

    protected override void OnDisabled() => Input.ReleaseAll();

    protected override void OnFrame()
    {
        var mission = SceneController.instance.Live;
        if (mission is { isplayingmision: true, isPaused: false, isShowCanvas: false }
            && mission.myplayercontrol.Live is { } player)
        {
            Fight(mission, player);
            return;
        }

        Hold(Control.Fire, false);
        Hold(Control.Aim, false);
        lastClearShot = lastKill = Time.Now;
        bool isIntro = mission?.myplayercontrol.Live is { isPlayingIntro: true, isFinishPlayingIntro: false };
        if (isIntro) Tap(Control.SkipIntro);
        else if (Time.Real >= nextTap) UseMenus();
    }

    /// Enter is every screen's way on. Only the map asks for a choice: the open mission with the fewest stars.
    void UseMenus()
    {
        var nodes = Scene.Find<CanvasUIMissions>() is { currentMissionData: null } map ? map.MissionUIs : [];
        if (nodes.Where(node => node.isActivePlay).MinBy(node => Campaign.Stars(node.missionstring, hard: false)) is { } next)
        {
            nextTap = Time.Real + TapInterval;
            Ui.Click(next);
            return;
        }
        bool isPanelInTheWay = Scene.Find<MenuPopup>() != null && Korvane.bulletsGamblit > 0;
        TapNowAndThen(isPanelInTheWay ? Key.Escape : Key.Enter);
    }

    void Fight(SceneController mission, PlayerControl player)
    {
        bool isFree = !player.isDead && !player.isMovingBetweenSpawns && !player.lanzarbalafinal;
        if (!isFree) lastClearShot = lastKill = Time.Now;
        if (target is { isDead: true }) (target, lastKill) = (null, Time.Now);
        if (HoldsFire && isFree) Provoke(mission, player);
        if (HoldsFire) return;

        var view = player.CamaraPlayerCam.Transform;
        var aimPoint = isFree ? IncomingGrenade(mission, player) ?? ChooseAimPoint(mission, player) : null;
        bool isOnTarget = aimPoint is { } point && Time.Now >= readyAt && TurnTowards(point, player);
        bool isRisky = isFree && Bystanders.AreAtRisk(view.Position, view.Forward, mission);

        // Holding the aim key is what keeps automatic fire from pulling the trigger.
        Hold(Control.Aim, (isRisky && Controls.AutomaticFire) || (player.hasfrancotirador && aimPoint != null));
        Hold(Control.Fire, isOnTarget && !isRisky);
        if (!isFree) return;

        if (aimPoint == null && player.CurrentWeapon.CurrentClip < player.CurrentWeapon.WeaponParams.clipSize / 2)
            Tap(Control.Reload);
        else if (MissionTempData.CoverHealth <= 0 || Time.Now - lastClearShot > 2 * Patience) ChangeCover(player);
    }

    /// Looks at the ground, so that automatic fire finds nobody, and shoots there until the guards have noticed.
    void Provoke(SceneController mission, PlayerControl player)
    {
        var view = player.CamaraPlayerCam.Transform;
        var guard = mission.map_enemies_OleadaActual.Find(IsTarget);
        bool mustWakeThem = guard != null && IsUnseen(mission);
        Input.Turn(mustWakeThem ? Vector2.Zero : new Vector2(0, -20));
        bool isBesideHim = mustWakeThem && TurnTowards(guard.tr.Position + view.Right, player);
        Hold(Control.Fire, isBesideHim && !player.hasTargetRed_enemy && Time.Frame % 60 < 2);
        Hold(Control.Aim, true);
    }

    static Vector3? IncomingGrenade(SceneController mission, PlayerControl player)
    {
        foreach (var grenade in mission.grenadesActivas)
        {
            if (grenade.Live is not { isActive: true, ScaresSoldiers: false, Transform.Parent: null }) continue;
            if (Vector3.Distance(grenade.Transform.Position, player.tr.Position) > grenade.radioExpansion * 2)
                return grenade.Transform.Position;
        }
        return null;
    }

    /// Stays with a soldier as long as some of him shows, else takes the visible one nearest the crosshair.
    Vector3? ChooseAimPoint(SceneController mission, PlayerControl player)
    {
        var view = player.CamaraPlayerCam.Transform;
        var point = IsTarget(target) && MayShoot(target, mission) ? VisiblePoint(target, player) : null;
        if (point == null && Nearest(mission, player, mustBeVisible: true) is { } next)
        {
            if (next != target) readyAt = Time.Now + ReactionTime;
            target = next;
            point = VisiblePoint(target, player);
        }

        bool isStalking = IsUnseen(mission) && Time.Now - lastKill < StalkingPatience;
        if (point != null || isStalking) lastClearShot = Time.Now;
        else if (Time.Now - lastClearShot > Patience && Nearest(mission, player, mustBeVisible: false) is { } hidden)
        {
            var behind = hidden.Spine2.Position;
            bool isBreakable = Physics.Linecast(view.Position, behind, out var hit, player.HitLayers)
                && hit.Collider.GetInParent<DestructionSimple>() != null && Vector3.Distance(hit.Point, behind) < 2;

            // Against a guard who has noticed nothing, the noise alone will do.
            if (isBreakable || IsUnseen(mission)) point = behind;
        }
        return point;
    }

    static bool IsUnseen(SceneController mission) => mission.estadoescena < SceneController.EstadosEscena.detectado;

    bool MayShoot(EnemyController soldier, SceneController mission)
    {
        if (!IsUnseen(mission) || soldier.damage > 0) return true;
        float waited = Time.Now - lastKill;
        if (IsCareless) return waited > StalkingPause;
        return soldier.isactiondaralarma || waited > StalkingPatience
            || (waited > StalkingPause && !Witnesses.WouldNotice(soldier, mission.map_enemies_OleadaActual));
    }

    EnemyController? Nearest(SceneController mission, PlayerControl player, bool mustBeVisible)
    {
        var view = player.CamaraPlayerCam.Transform;
        EnemyController? nearest = null;
        float least = float.MaxValue;
        foreach (var soldier in mission.map_enemies_OleadaActual)
        {
            if (!IsTarget(soldier) || !MayShoot(soldier, mission)) continue;
            float angle = Vector3.Angle(view.Forward, soldier.Head.Position - view.Position);
            if (angle < least && (!mustBeVisible || VisiblePoint(soldier, player) != null)) (nearest, least) = (soldier, angle);
        }
        return nearest;
    }

    /// A soldier whom the bullets in the air will finish is none.
    static bool IsTarget(EnemyController? soldier) => soldier.Live is { isActivo: true, isDead: false, accDamage.IsAlive: true };

    static Vector3? VisiblePoint(EnemyController soldier, PlayerControl player)
    {
        var eye = player.CamaraPlayerCam.Transform.Position;
        foreach (var bone in (ReadOnlySpan<Transform>)[soldier.Head, soldier.Spine2, soldier.Hips])
        {
            var point = bone.Get<Collider>().Bounds.Center;
            if (Bystanders.AreAtRisk(eye, point - eye, SceneController.instance)) continue;
            if (Physics.Linecast(eye, point, out var hit, player.HitLayers) && hit.Collider.Transform.IsChildOf(soldier.tr))
                return point;
        }
        return null;
    }

    /// Moves the mouse; true once the crosshair is there.
    static bool TurnTowards(Vector3 point, PlayerControl player)
    {
        var camera = player.CamaraPlayerCam;
        var way = camera.Transform.InverseTransformDirection(point - camera.Transform.Position);
        var error = new Vector2(MathF.Atan2(way.X, way.Z), MathF.Atan2(way.Y, way.Flat.Length())) * Maths.Rad2Deg;

        float share = 1 - MathF.Pow(1 - AimGain, 30 * Time.UnscaledDelta);
        var turn = error * MathF.Min(share, FastestTurn * Time.UnscaledDelta / MathF.Max(error.Length(), 0.001f));
        float zoom = MathF.Min(camera.FieldOfView / player.ZoomCam, 1);
        Input.Turn(turn / (DegreesPerCount * zoom * Controls.MouseSensitivity) * new Vector2(1, Korvane.InvertYAxis ? -1 : 1));
        return error.Length() < OnTargetAngle * zoom;
    }

    void ChangeCover(PlayerControl player)
    {
        if (player.CanMovingToLeftSpawn) Tap(Control.Left);
        else if (player.CanMovingToRightSpawn) Tap(Control.Right);
        else if (player.CanMovingToFwdSpawn) Tap(Control.Forward);
    }

    void Tap(Control control) => TapNowAndThen(Controls.KeyOf(control));

    void TapNowAndThen(Key key)
    {
        if (Time.Real < nextTap) return;
        nextTap = Time.Real + TapInterval;
        Input.Tap(key);
    }

    static void Hold(Control control, bool isHeld)
    {
        var key = Controls.KeyOf(control);
        if (isHeld && !Input.IsDown(key)) Input.Press(key);
        else if (!isHeld && Input.IsDown(key)) Input.Release(key);
    }
}
