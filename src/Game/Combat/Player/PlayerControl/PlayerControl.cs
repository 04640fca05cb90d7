namespace Halvex.Game;

/// The courier in a mission. This file sets him up and runs his frame; the others beside it hold one concern each:
/// weapon, firing, aiming, moves, camera, damage, grenade, struggle, HUD.
public partial class PlayerControl : Component, IWeaponControl
{
    const float SetUpDelay = 0.2f;
    const float RunInDistance = 5;

    /// He is seen from behind and mostly in the shade of his cover; without a light of his own he is a dark shape.
    const float FillLight = 0.85f;

    // Given by the mission, right after it has created him.
    public SceneController myscenecontroller;
    public DataCharacter? mydatacharacter;
    public int characterPlayerID;
    public bool hasfrancotirador, hasWeaponfrancotirador, hasbazooka, hasballesta, hasdrone;
    public dronPlayerController? dronplayercontrol;

    /// He starts some steps behind his point and runs in.
    public bool StartRunning;

    /// He has been placed and armed.
    public bool isActivo;
    public bool isLow;
    public bool isPlayingIntro;
    public bool isFinishPlayingIntro;

    public Animator anim;
    public AimIK aimIK;
    public HandIK? handIKSolver;
    public Transform Hips, Spine2, Head;

    readonly LinkedList<WaitAndInvokeRequest> invokeRequests = [];
    float lastanimspeed;

    public Transform tr => Transform;
    public bool IsFinishPlayingIntro => isFinishPlayingIntro;

    static MissionConfigData Mission => MLoadMission.missionconfigData;
    Orvath_LookupFilter? Filter => myscenecontroller.Live?.mymegafilter.Live;

    /// The ordinary case: none of the heavy or remote weapons.
    bool HasRifle => !hasfrancotirador && !hasbazooka && !hasdrone;

    protected override void OnCreated()
    {
        weaponControl = this;
        anim = Get<Animator>()!;
        aimIK = Get<AimIK>()!;
        handIKSolver = Get<HandIK>();
        myaudioSource = Get<SoundSource>() ?? Object.Add<SoundSource>();
        Hips = Transform.FindDeep("Hips")!;
        Spine2 = Transform.FindDeep("Spine2")!;
        Head = Transform.FindDeep("Head")!;
        weapon_spawn = Transform.FindDeep("Weapon")!;
        shell = Resources.Load<SceneObject>("Prefabs/casquillo");
        ActivateBoxColliders(false);
    }

    protected override void OnStarted()
    {
        FindHud();
        FillLife();
        isLow = GameOptions.Graphics == GameOptions.LowGraphics;
    }

    protected override void OnDestroyed()
    {
        targetLooking.Live?.Object.Destroy();
        SetWeightless(false);
    }

    public void StartCharacter() => StartRoutine(SetUp());

    IEnumerator SetUp()
    {
        yield return Wait.Seconds(SetUpDelay);

        myspawnplayer ??= Scene.FindObject("SpawnsPlayer/SpawnPlayer0")!.Get<SpawnPlayerValues>()!;
        Transform start = myspawnplayer.Transform;
        Transform.Position = start.Position - start.Forward * (StartRunning ? RunInDistance : 0);
        Transform.Rotation = start.Rotation;
        TakeOverPoint();

        targetLooking = new SceneObject("TargetLooking").Transform;
        targetLooking.Position = start.Position + start.Forward * FarthestLook;
        aimIK.Target = targetLooking;
        aimIK.Enabled = false;

        createweaponmodels();
        List<Material> paints = [.. GetAllInChildren<MeshRenderer>().Select(part => part.Material)];
        foreach (var paint in paints) paint.FillLight = FillLight;
        myscenecontroller.Live?.replaceMaterialsSpecular = paints;
        SetUpCamera();
        RestoreScope();
        if (hasfrancotirador) StartRoutine(PrepareScope());
        Scene.Find<FingerManager>()?.myplayercontrol = this;
        isActivo = true;
        myspawnplayer.Arrive(OwnerType.PLAYER, Object);
        MakeEntrance();
    }

    void MakeEntrance()
    {
        if (myspawnplayer.AutoNextSpawn && myspawnplayer.nextSpawnPlayerFront != null)
        {
            hide_CanvasUIPlayer();
            isPlayingIntro = true;
            isFinishPlayingIntro = false;
            nextSpawnFront();
            return;
        }

        if (StartRunning) RunIn();
        else TakeCoverPose();
        if (myscenecontroller.Live is { isplayingmision: false }) FinishIntro();
    }

    /// Opens the start panel.
    void FinishIntro()
    {
        if (isFinishPlayingIntro) return;
        isFinishPlayingIntro = true;
        myscenecontroller.StartRoutine(myscenecontroller.PreStartMission());
    }

    public void StartMission()
    {
        isPlayingIntro = false;
        SlowMotionSpeed = 1;
        show_CanvasUIPlayer();

        // On the start panel the player may still have changed what the team adds.
        FillLife();
        MissionTempData.PlayerInitialHealth = MissionTempData.PlayerHealth = actual_life;
        CurrentWeapon?.Reload();
        ShowClip();

        if (Korvane.MODE_DIOS) Hud?.GodModeObj?.IsOn = true;
    }

    // The order matters: the aim ray needs this frame's camera, and a shot needs this frame's aim.
    protected override void OnFrame()
    {
        if (!isActivo || MissionPause.IsOn)
        {
            // The intro's bars and its button still have to fade out behind the start panel.
            if (IsWaitingForStart) check_UI();
            // He may be on his way down when a lesson stops the fight, and the view goes down with him.
            if (isActivo && myscenecontroller.Live is { IsHeldByLesson: true }) Frame();
            automatic_shooting = false;
            if (myaudioSource.Loop) StopSound();
            return;
        }

        UnpausedTime += Time.UnscaledDelta;
        check_UI();
        KeepPaceInSlowMotion();
        moveCam();
        if (isDead) return;

        UpdateLocalPosRotWeapon();
        CastAimRay();
        WorkTrigger();
        FollowPath();
        weaponControl.UpdateWeaponControl();
        if (weaponControl.CanShoot() && weaponControl.IsReadyToShoot()) Fire();
        UpdateLife();
        EasePicture();
    }

    void KeepPaceInSlowMotion()
    {
        if (TIMESCALING.instance.Live is { isSlowMotion: true })
        {
            if (lastanimspeed == 0) lastanimspeed = anim.Speed;
            anim.Speed = CombatClock.Haste;
        }
        else if (lastanimspeed != 0)
        {
            anim.Speed = lastanimspeed;
            lastanimspeed = 0;
        }
    }

    /// Calls back after a time that slow motion does not stretch, unless `cancelInvoke` comes first.
    public IEnumerator waitAndInvoke(float time, Action action)
    {
        var request = invokeRequests.AddLast(new WaitAndInvokeRequest(action));
        yield return CombatClock.Wait(time);
        invokeRequests.Remove(request);
        if (request.Value.invoke) action();
    }

    public void cancelInvoke(Action action)
    {
        foreach (var request in invokeRequests)
        {
            if (request.action == action) request.invoke = false;
        }
    }

    void After(float time, Action action) => StartRoutine(waitAndInvoke(time, action));

    /// What `After` has planned; `CancelInvoke` knows nothing of it.
    void CancelAfter(Action action) => cancelInvoke(action);

    sealed class WaitAndInvokeRequest(Action action)
    {
        public readonly Action action = action;
        public bool invoke = true;
    }
}
