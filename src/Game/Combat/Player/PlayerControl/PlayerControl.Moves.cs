namespace Halvex.Game;

// Setting off for another point: along the route (front), or to a cover nearby.
public partial class PlayerControl
{
    const float ForwardCameraLag = 1.5f;

    /// A dash takes the guards by surprise only after he has stayed put for this long.
    const float RestBetweenDashes = 2;

    /// The point that he is at, or on his way to.
    public SpawnPlayerValues myspawnplayer;
    public SpawnPlayerValues? myfinalspawnfromNextMission;

    /// His point, while that rides on a vehicle or a platform.
    public Transform? ObjetoPadre;

    public bool isMovingBetweenSpawns;
    public bool canShootOnTransition;
    public bool activeShootOnTransition;

    /// He may fire on the run, and is hurt less meanwhile.
    public bool isFrontAssault;

    // Which move buttons the HUD offers. The moves themselves only need a neighbour.
    public bool canMovingToLeftSpawn, canMovingToRightSpawn, canMovingToFwdSpawn, canMovingToBackSpawn;
    public bool showChangeCoverMessage;

    /// A script keeps him at his point: only a move that is offered works.
    public bool IsPinned;

    bool isOnRoute;
    bool isAboutToMoveOn;
    bool isDashExpected;
    float restedAt;

    /// He is neither on his way nor about to set off for the next wave.
    public bool IsAtHisCover => !isMovingBetweenSpawns && !isAboutToMoveOn;

    public bool CanMovingToLeftSpawn
    {
        get => canMovingToLeftSpawn;
        set => canMovingToLeftSpawn = OfferCoverChange(value);
    }

    public bool CanMovingToRightSpawn
    {
        get => canMovingToRightSpawn;
        set => canMovingToRightSpawn = OfferCoverChange(value);
    }

    public bool CanMovingToFwdSpawn { get => canMovingToFwdSpawn; set => canMovingToFwdSpawn = value; }
    public bool CanMovingToBackSpawn { get => canMovingToBackSpawn; set => canMovingToBackSpawn = value; }

    /// The point's smart objects hear of him once he is set up, since some of them take his weapon.
    public void SetInitialSpawn(SpawnPlayerValues point) => myspawnplayer = point;

    public void AutomaticNextSpawnFront() => AutomaticNextSpawnFront(1);

    public void AutomaticNextSpawnFront(float delay)
    {
        isAboutToMoveOn = true;
        After(delay, nextSpawnFront);
    }

    public void nextSpawnFront()
    {
        // He would be torn out of the grip, and both would go on struggling with nobody.
        if (IsStruggling)
        {
            AutomaticNextSpawnFront(StruggleTick);
            return;
        }
        isAboutToMoveOn = false;
        var from = myspawnplayer;
        if (isDead || from.nextSpawnPlayerFront.Live is not { } to) return;

        foreach (var behaviour in from.functionToActivateOnSpawnFrontal) behaviour.Live?.Enabled = true;
        if (to.ForzarSiguienteOleadaEn != 0)
            myscenecontroller.StartRoutine(myscenecontroller.ForzarSiguienteOleada(to.ForzarSiguienteOleadaEn));

        var body = BodyMove.Front(from, bodyMove?.Place ?? Transform.Position, bodyMove);
        SetOff(body, CameraMove.Front(from, body.Duration, Rig.CamaraPlayerRoot));
        isOnRoute = true;
        canShootOnTransition = from.canShootOnTransition;
        franjas_activas = !canShootOnTransition;
        show_skipintro = from.ShowButtonSkipIntro;
        LevantadoForzado = to.forceStandUp;
        InitialSoftTransitionLocalOffsetCamera = from.DoInitialTransitionPlayerToCamera;
        if (canShootOnTransition) StartRoutine(ActivarFrontAssault());

        if (from.isHanging) anim.SetTrigger("HangingJump");
        anim.SetBool("isProne", from.isTumbado);
        anim.SetFloat("weaponID", from.isTumbado ? -1 : 0);
        Set_Flying(to.WalkFlying);

        SetWeightless(to.DisableGravity);
        if (Scene.Find<ShowHideOnMissionManager>() is { } scenery)
            StartRoutine(scenery.ActionHideObject(to, to.RetardoShowHideManager));
    }

    public void nextSpawnLeft()
    {
        var from = myspawnplayer;
        MissionTempData.ChangedCover |= MoveBeside(
            from.nextSpawnPlayerLeft, from.nextSpawnPlayerLeft_interpoints, from.LeftOffset,
            from.timeRunningMercenarioLeft, from.PorcentajePararMercenarioLeft);
    }

    public void nextSpawnRight()
    {
        var from = myspawnplayer;
        MissionTempData.ChangedCover |= MoveBeside(
            from.nextSpawnPlayerRight, from.nextSpawnPlayerRight_interpoints, from.RightOffset,
            from.timeRunningMercenarioRight, from.PorcentajePararMercenarioRight);
    }

    public void nextSpawnForward()
    {
        var from = myspawnplayer;
        MoveBeside(
            from.nextSpawnPlayerFwd, from.nextSpawnPlayerFwd_interpoints, from.ForwardOffset,
            from.timeRunningMercenarioFwd, from.PorcentajePararMercenarioFwd, ForwardCameraLag);
    }

    public void nextSpawnBack()
    {
        var from = myspawnplayer;
        MoveBeside(
            from.nextSpawnPlayerBack, from.nextSpawnPlayerBack_interpoints, from.BackOffset,
            from.timeRunningMercenarioBack, from.PorcentajePararMercenarioBack);
    }

    static void SetWeightless(bool isWeightless)
    {
        if (isWeightless) Physics.Gravity = Vector3.Zero;
        else if (Physics.Gravity == Vector3.Zero) Physics.Gravity = Physics.EarthGravity;
    }

    public void Set_Flying(bool isActivate) => anim.SetLayerWeight("Flying", isActivate ? 1 : 0);

    bool MoveBeside(
        SpawnPlayerValues? to, List<Transform> via, Vector3 cameraOffset, float time, float stopAt, float cameraLag = 1)
    {
        if (to == null || isDead) return false;

        var from = myspawnplayer;
        var body = BodyMove.Beside(from, bodyMove?.Place ?? Transform.Position, via, to, time, stopAt, bodyMove);
        float cameraTime = body.Duration * cameraLag;
        // When he changes his mind in mid-run, the camera stays with him.
        if (bodyMove != null) via = [];
        SetOff(body, CameraMove.Beside(from, via, to, cameraOffset, cameraTime, Rig.CamaraPlayerRoot));
        isDashExpected = Time.Now < restedAt;
        restedAt = Time.Now + cameraTime + RestBetweenDashes;
        Hud?.SetSpawnPointData(to);
        return true;
    }

    /// What all moves begin with. Nothing of an earlier move is left afterwards.
    void SetOff(BodyMove body, CameraMove view)
    {
        cameraMove?.End();
        myspawnplayer.Leave(Object);
        end_disparar();
        end_levantarse();

        bodyMove = body;
        cameraMove = view;
        myspawnplayer = body.To;
        isMovingBetweenSpawns = InitialSoftTransitionLocalOffsetCamera = true;
        isOnRoute = isRotatingToSpawn = LevantadoForzado = IsPinned = isDashExpected = false;
        canShootOnTransition = activeShootOnTransition = isFrontAssault = false;
        canMovingToLeftSpawn = canMovingToRightSpawn = false;
        TakeOverPoint();

        ResetCoverBooleans();
        anim.SetBool("IsHangingLeft", body.IsHanging);
        anim.SetTrigger("RunOutTrigger");
        if (!isPlayingIntro) Sound.Play(Resources.Load<Clip>("Sounds/move/cloth"));
        Hud?.HideMovementHud();
    }

    /// Takes from his point what it rides on, how it frames him, how far one sees there, and its cover's health.
    void TakeOverPoint()
    {
        ObjetoPadre = myspawnplayer.ObjetoPadre != null ? myspawnplayer.Transform : null;
        Transform.Parent = ObjetoPadre;

        Vector3 framing = myspawnplayer.defaultOffsetPlayer;
        if (framing.X != 0) defaultOffsetPlayerX = framing.X;
        if (framing.Y != 0) defaultOffsetPlayerY = framing.Y;
        if (framing.Z != 0) defaultOffsetPlayerZ = framing.Z;
        if (myspawnplayer.FoV != 0) ZoomCam = myspawnplayer.FoV;
        CameraPlayerLinks.ClipFor(Rig.CamaraPlayerLocal_cam, myspawnplayer);
        updateSliderCover();
    }

    void RunIn() => bodyMove = new BodyMove(myspawnplayer, Transform.Position, [], myspawnplayer) { Duration = 1.5f };

    public void ResetCoverBooleans()
    {
        foreach (string pose in (ReadOnlySpan<string>)["IsLoR", "IsLoL", "IsHiR", "IsHiL", "IsStopRU", "IsStopLU", "sliding"])
            anim.SetBool(pose, false);
    }

    void TakeCoverPose() => anim.SetBool(myspawnplayer.CoverPose, true);

    IEnumerator ActivarFrontAssault()
    {
        do yield return CombatClock.Wait(0.1f);
        while (is_reloading);
        isFrontAssault = canShootOnTransition;
    }

    bool OfferCoverChange(bool isOffered)
    {
        if (!isOffered) return false;
        MissionTempData.ChangeCoverAvailable = true;
        showChangeCoverMessage = false;
        return true;
    }
}
