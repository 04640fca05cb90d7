namespace Halvex.Game;

// The camera rig's root, in one of three states: on a move, settling at the point that was reached, or following the aim.
public partial class PlayerControl
{
    // Shares of a move's camera time.
    const float SoftFramingFrom = 0.25f;
    const float ControlsReturnAt = 0.8f;
    const float CameraArrivesAt = 0.98f;

    const float FollowRate = 10;

    /// Seconds after which it follows a runner closely: it may come from a path of its own, away from him.
    const float CatchUpTime = 0.3f;

    const float SettledAngle = 0.25f;

    /// While he runs down from a roof: how far the camera stays above it, how high the root may hang above him for that, and
    /// how fast it sinks afterwards, in metres a second.
    const float RoofClearance = 0.45f, MostAbove = 1.6f, SinkingSpeed = 5;

    /// About how far away his enemies stand.
    const float FightDistance = 14;
    static readonly Vector2 WidestGlance = new(45, 15);

    /// A drag of this many pixels in one frame takes the view over while it still settles.
    const float DeliberateDrag = 1;

    public Camera CamaraPlayerCam;
    public bool MoveScreenByPlayer = true;

    /// Where he aims, in degrees: the world's angles, or his point's while it rides on something. Positive pitch is down.
    public float pitch, yaw;

    /// This frame's drag in pixels, gathered by the controls.
    public float posX, posY;
    public float move_sensibilidad = 2;
    public float multiplierDesplzamientoMission = 1;

    /// Above 0 the root trails him on a vehicle, and catches up at this rate.
    public float FollowCamMultiplier;
    public bool isRotatingToSpawn;

    CameraMove? cameraMove;

    Vector2 glance;
    Vector2 breathGoal, breath;
    float breathTime;

    static CameraPlayerLinks Rig => CameraPlayerLinks.instance.Live!;

    /// The route's own runs are only watched, but for a front assault.
    bool CanFight => !isOnRoute || canShootOnTransition;

    /// He is on the straight way to a cover beside his own.
    bool IsDashing => cameraMove is { FollowsRunner: true } && !isOnRoute;

    /// Where the root belongs: at his feet, but not following his lean.
    Vector3 RootHome => Transform.Position - Transform.Right * Lean + Transform.Rotation * myspawnplayer.defaultOffsetCameraRoot;

    Quaternion ViewFromPoint => myspawnplayer.Transform.Rotation * Quaternion.Euler(-myspawnplayer.OffsetLookDirection, 0, 0);

    void SetUpCamera()
    {
        CamaraPlayerCam = Rig.CamaraPlayerLocal_cam;
        SetUpFraming();

        Transform root = Rig.CamaraPlayerRoot;
        root.Position = RootHome;
        root.Rotation = ViewFromPoint;
        if (myscenecontroller.Live is { previousMissionCamera_bool: true })
        {
            root.Position = myscenecontroller.previousMissionCamera_pos;
            root.Rotation = myscenecontroller.previousMissionCamera_rot;
        }
        else if (!myspawnplayer.DoInitialTransitionPlayerToCamera
            && myspawnplayer.nextSpawnPlayerFront_CameraPoints is [var first, ..])
        {
            root.Position = first.Position;
            if (myspawnplayer.nextSpawnPlayerFront_CameraTargetPoints is [var target, ..]) root.LookAt(target.Position);
        }
        AdoptRootAngles();
    }

    public void moveCam()
    {
        if (!MoveScreenByPlayer) return;

        Transform root = Rig.CamaraPlayerRoot;
        Vector2 turn = isDead || lanzarbalafinal || IsInCutaway ? Vector2.Zero : ReadDrag();
        if (isRotatingToSpawn && MathF.Abs(posX) + MathF.Abs(posY) > DeliberateDrag) isRotatingToSpawn = false;

        if (cameraMove != null) FlyCameraMove(root, turn);
        else if (isRotatingToSpawn) Settle(root);
        else if (!isDead) FollowAim(root, turn);
        if (cameraMove == null && !isDead) PlaceRoot(root, RootHome);

        Frame();
        posX = posY = 0;
    }

    /// The turn that this frame's drag asks for: x is yaw, y is pitch.
    Vector2 ReadDrag()
    {
        var drag = new Vector2(posX, Korvane.InvertYAxis ? posY : -posY) * multiplierDesplzamientoMission;
        Vector2 turn = drag * DegreesPerPixel();
        if (DroneCamera != null)
        {
            dronplayercontrol!.yaw += turn.X;
            dronplayercontrol.pitch += turn.Y;
        }
        return turn;
    }

    /// How far a drag turns the view. The narrower the view, the finer the aim: the picture moves equally far at any zoom.
    public Vector2 DegreesPerPixel()
    {
        float zoom = MathF.Min(CamaraPlayerCam.FieldOfView / ZoomCam, 1);
        float degrees = Korvane.factor_desptouchsinzoom * move_sensibilidad * 0.01f * Korvane.factor_sensibilidad_touch;
        return new Vector2(1, 0.5f) * (degrees * zoom);
    }

    void FollowAim(Transform root, Vector2 turn)
    {
        var point = myspawnplayer;
        float facing = ObjetoPadre != null ? 0 : point.Transform.EulerAngles.Y;
        yaw = facing + TurnWithin(Maths.DeltaAngle(facing, yaw), turn.X, point.yaw_min, point.yaw_max);

        // The limits may be written either way round, and upwards as -10 or as 350.
        float one = Maths.DeltaAngle(0, point.pitch_min), other = Maths.DeltaAngle(0, point.pitch_max);
        pitch = TurnWithin(Maths.DeltaAngle(0, pitch), turn.Y, MathF.Min(one, other), MathF.Max(one, other));

        if (ObjetoPadre != null)
        {
            Quaternion view = point.Transform.Rotation * Quaternion.Euler(pitch, yaw, 0);
            root.Rotation = Quaternion.Mix(root.Rotation, view, FollowCamMultiplier > 0 ? FollowCamMultiplier * Time.Delta : 1);
            return;
        }

        Breathe();
        root.Rotation = Quaternion.Euler(pitch + breath.X, yaw + breath.Y, 0);
    }

    /// The limits stop a turn at once, but draw a view that is outside them in softly.
    static float TurnWithin(float angle, float turn, float least, float most)
    {
        angle = Ease(angle, Maths.Clamp(angle, least, most), FollowRate);
        return Maths.Clamp(angle + turn, MathF.Min(least, angle), MathF.Max(most, angle));
    }

    /// While he is up, the aim wanders slowly round the point that he holds.
    void Breathe()
    {
        breathTime += 0.5f * Time.Delta;
        if (breathTime >= 1)
        {
            breathTime = 0;
            breathGoal = Random.InUnitCircle * CurrentWeapon.WeaponParams.pulsoRatio;
        }

        float share = Maths.Clamp01((istercerapersona ? 6 : 0.2f) * Time.Delta);
        breath = Vector2.Lerp(breath, istercerapersona ? Vector2.Zero : breathGoal, share);
    }

    void Settle(Transform root)
    {
        root.Rotation = Quaternion.Mix(root.Rotation, ViewFromPoint, 6 * Time.Delta);
        isRotatingToSpawn = Quaternion.Angle(root.Rotation, ViewFromPoint) > SettledAngle;
        AdoptRootAngles();
    }

    void FlyCameraMove(Transform root, Vector2 turn)
    {
        var move = cameraMove!;
        move.Advance(MoveDelta);
        Vector3 before = root.Position;
        Vector3 home = Vector3.Lerp(root.Position, RootHome, Maths.SmoothStep(0, CatchUpTime, move.Elapsed));
        if (move.HasCut) root.Position = move.Position;
        PlaceRoot(root, move.FollowsRunner ? ClearOfEdge(root, home) : move.Position);

        if (IsDashing) DashWithAim(root, turn, root.Position - before);
        else SteerView(root, turn, move);

        InitialSoftTransitionLocalOffsetCamera |= move.Progress >= SoftFramingFrom;
        bool hasControls = canShootOnTransition || move.Progress >= ControlsReturnAt;
        isShowingCanvasPlayer = (hasControls || !isOnRoute) && !isPlayingIntro && !ForceNotShownUIPlayer;
        if (move.Progress < CameraArrivesAt) return;

        // An intro lasts until the start panel is closed.
        if (!isPlayingIntro) EndCameraMove();
        else if (bodyMove == null) FinishIntro();
    }

    /// The camera sinks after him only where nothing lies beneath it: else it would plunge into the roof behind him.
    Vector3 ClearOfEdge(Transform root, Vector3 home)
    {
        const float Sinking = SinkingSpeed / FollowRate;
        Vector3 eye = Rig.CamaraPlayerLocal.Position;
        bool isOverRoof = Physics.Raycast(
            eye, Vector3.Down, out Hit roof, RoofClearance + Sinking, LayerCamaraCollider, hitsTriggers: false);
        float room = isOverRoof ? roof.Distance - RoofClearance : Sinking;
        return home.WithY(Math.Clamp(root.Position.Y - room, home.Y, home.Y + MostAbove));
    }

    /// The aim stays his, and stays on what he was looking at although he shifts sideways.
    void DashWithAim(Transform root, Vector2 turn, Vector3 step)
    {
        float parallax = -Vector3.Dot(step, root.Right) / FightDistance * Maths.Rad2Deg;
        FollowAim(root, turn + new Vector2(parallax, 0));
    }

    /// The move leads the view; he may glance about, and in a front assault he aims freely.
    void SteerView(Transform root, Vector2 turn, CameraMove move)
    {
        if (canShootOnTransition)
        {
            Vector3 eased = Quaternion.Mix(root.Rotation, ViewFromPoint, Time.Delta).EulerAngles;
            root.Rotation = Quaternion.Euler(eased.X + turn.Y, eased.Y + turn.X, 0);
        }
        else
        {
            glance = Vector2.Clamp(glance * MathF.Exp(-2 * Time.Delta) + turn, -WidestGlance, WidestGlance);
            Quaternion view = Quaternion.Euler(0, glance.X, 0) * ViewOnMove(root, move) * Quaternion.Euler(glance.Y, 0, 0);
            root.Rotation = Quaternion.Mix(root.Rotation, view, move.HasCut ? 1 : 5 * Time.Delta);
        }
        AdoptRootAngles();
    }

    Quaternion ViewOnMove(Transform root, CameraMove move)
    {
        if (move.LookTarget is not { } target)
        {
            // Look where he runs, a little beyond the cover, and swing into its view as he nears it.
            Vector3 beyond = myspawnplayer.Transform.Position + myspawnplayer.Transform.Forward * 4;
            Quaternion ahead = Quaternion.LookRotation(beyond - root.Position) * Quaternion.Euler(4, 0, 0);
            return Quaternion.Mix(ahead, ViewFromPoint, Maths.SmoothStep(0.5f, 0.9f, move.Progress));
        }

        float calm = Maths.InverseLerp(1, 0.8f, move.LookProgress);
        float sway = 3 * (Maths.Perlin(3 * Time.Now, 1.2f * Time.Now) - 0.5f) * calm;
        return Quaternion.LookRotation(target - root.Position) * Quaternion.Euler(sway, sway, sway);
    }

    void EndCameraMove()
    {
        isRotatingToSpawn = !IsDashing;
        if (cameraMove!.EndsElsewhere)
            (Rig.CamaraPlayerRoot.Position, Rig.CamaraPlayerRoot.Rotation) = (RootHome, ViewFromPoint);
        cameraMove.End();
        cameraMove = null;
        glance = Vector2.Zero;
        isMovingBetweenSpawns = isOnRoute = franjas_activas = show_skipintro = false;
        Hud?.ShowMovementHUD();
    }

    void PlaceRoot(Transform root, Vector3 goal)
    {
        bool isDriving = ObjetoPadre != null && myscenecontroller.Live?.helicopterController == null;
        float rate = isDriving ? FollowCamMultiplier : FollowRate;
        root.Position = Vector3.Mix(root.Position, goal, rate > 0 ? rate * MoveDelta : 1);
    }

    void AdoptRootAngles()
    {
        Quaternion view = Rig.CamaraPlayerRoot.Rotation;
        if (ObjetoPadre != null) view = Quaternion.Inverse(ObjetoPadre.Rotation) * view;
        pitch = view.EulerAngles.X;
        yaw = view.EulerAngles.Y;
    }
}
