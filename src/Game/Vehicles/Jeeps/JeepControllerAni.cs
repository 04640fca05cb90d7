namespace Halvex.Game;

/// A jeep, boat or helicopter of the Guard that carries its riders along a path. This file starts it, keeps its time and stops
/// it; the others move its body and destroy it.
public partial class JeepControllerAni : WheeledVehicle
{
    const float LaunchDelay = 0.05f;
    const float BrakingTime = 1.5f;
    const float LookAheadTime = 0.5f;
    const float FollowRate = 5, SettleRate = 2, TurnRate = 1.5f;
    const float DeathWobble = 0.2f;

    /// For this many frames it is put on its path, not drawn towards it.
    const int FramesToPlace = 5;

    // Keeping close to the player: the places that are tried at the start, and the time lost while it is ahead of him.
    const int StartPlaces = 50;
    const float FallingBack = 0.85f;

    /// All that is seen of it, and what is moved along the path.
    public SceneObject? rootJeep;
    public Transform JeepRoot;
    public Transform? tr_redmark;
    public bool hasTargetMark;
    public bool isBoat, isHelicopter;

    /// The driver's seat first.
    public List<Transform> posiciones_jeep = [];
    public Transform? posicion_bajada_conductor;
    public EnemyController? conductor;
    public List<EnemyController> pasajeros = [];

    /// A child of the scene's "JeepPaths".
    public string jeepPath = "";
    public bool isWayLoop;

    // Seconds: what the whole path takes, the wait before it sets off, where on the path it starts, and how far it has come.
    public float TimeCarPath = 3;
    public float TimeCarLag;
    public float TimeOffsetStart;
    public float runningTimeCar;

    /// Notes for the level's author; nothing reads them.
    public bool hasDumper;
    public float multiplierDumper = 5;
    public Vector3 offsetDDTranslateBody, offsetDITranslateBody, offsetTDTranslateBody, offsetTITranslateBody;

    /// In step with the player's vehicle. A latecomer starts `boosterTime` ahead and falls back into step.
    public bool isSincronizedToPlayer;
    public float boosterTime = 4.5f;

    /// Close to the player, wherever he is, and so many seconds ahead of him.
    public bool isSincronizedToPlayerPos;
    public float isSincronizedToPlayerPos_offset;
    public bool isSincronizedToPlayerPos_instanciadesdeatras;

    /// The name of the vehicle ahead: when that stops, this one brakes.
    public string JeepPrevioConvoy = "";
    public bool JeepStopOnDieDriver;
    public float tiempoInerciaFrenada = BrakingTime;

    /// It is braking, or has stopped for good.
    public bool isStopParado;
    public bool isInMovimiento;

    JeepControllerAni? JeepPrevioConvoyController;
    bool wasActivated;
    bool isboosterTime;
    int counterUpdates;

    public bool IsMoving => isInMovimiento;

    float PathTime => runningTimeCar + (isSincronizedToPlayerPos ? isSincronizedToPlayerPos_offset : 0);

    static Transform? Player => SceneController.instance.Live?.myplayercontrol.Live?.Transform;

    public void Activar()
    {
        if (wasActivated) return;
        wasActivated = true;
        rootJeep?.IsOn = true;
        path = WaypointPath<JeepPosData>.In(Scene.FindObject("JeepPaths/" + jeepPath), isWayLoop);
        if (path == null || TimeCarPath <= 0) return;

        runningTimeCar = MathF.Max(TimeOffsetStart, 0);
        JeepRoot.SetPose(PlaceAt(runningTimeCar), path.Heading(runningTimeCar / TimeCarPath));
        StartRoutine(WaitAndLaunch());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JeepRoot ??= Transform;
        myaudiosource ??= Get<SoundSource>();
    }

    protected override void OnStarted()
    {
        rootJeep?.IsOn = wasActivated;
        if (isBoat) ocean = Scene.Find<Art.Water>();
    }

    protected override void OnFrame()
    {
        if (ishelicopterdestroyed) return;
        if ((isActivo || isStopParado) && HasLostItsCrew()) destruyeJeep();
        if (MissionPause.IsOn) return;

        if (isActivo) Brake();
        if (isActivo) Drive();
        else Bounce();
    }

    IEnumerator WaitAndLaunch()
    {
        yield return MissionPause.Countdown(TimeCarLag);
        yield return Wait.Seconds(LaunchDelay);
        if (destroyedOneTime) yield break;

        if (isSincronizedToPlayerPos && Player != null) StartBeside(Player.Position);
        if (isSincronizedToPlayer && Scene.Find<VehiclePlayerPathSystem>() is { } leader) StartInStepWith(leader);
        float t = Maths.Repeat(runningTimeCar / TimeCarPath, isWayLoop ? 1 : float.MaxValue);
        JeepRoot.SetPose(path!.At(t), path.GetRotationInternal(t, path.calculateIdFirst(t)));
        if (IsJeep) SetFrontWheels(t, path.calculateIdFirst(t));

        isActivo = true;
        ParticlesHumoRuedas.SwitchAll(true);
        if (hasTargetMark && tr_redmark != null) TargettingScreen.instance.Live?.CreateTargetting(tr_redmark.Object);
        if (JeepPrevioConvoy != "") JeepPrevioConvoyController = Scene.FindObject(JeepPrevioConvoy)?.Get<JeepControllerAni>();
    }

    void StartBeside(Vector3 player)
    {
        int nearest = Enumerable.Range(1, StartPlaces - 1).MinBy(k => Vector3.Distance(path!.At((float)k / StartPlaces), player));
        if (isSincronizedToPlayerPos_instanciadesdeatras) nearest -= isBoat ? 1 : 3;
        if (nearest < 0) nearest = isWayLoop ? nearest + StartPlaces : 0;
        runningTimeCar = MathF.Max(isSincronizedToPlayerPos_offset + TimeCarPath * nearest / StartPlaces, 0);
    }

    void StartInStepWith(VehiclePlayerPathSystem leader)
    {
        isboosterTime = conductor.Live is { OleadaAsignada: > 0 } or { TurnoEnOleada: > 0 };
        runningTimeCar = MathF.Max(leader.countertime + TimeOffsetStart + (isboosterTime ? boosterTime : 0), 0);
    }

    /// A lost driver and a stop ahead each use up the braking time.
    void Brake()
    {
        bool hasLostDriver = conductor.Live is { isDead: true } driver && (driver.HasLeft || JeepStopOnDieDriver);
        int reasons = (hasLostDriver ? 1 : 0)
            + (JeepPrevioConvoyController.Live is { isStopParado: true } ? 1 : 0);
        if (reasons == 0 || isDestroying) return;

        if (!isStopParado) myaudiosource?.PlayOnce(brakeSound);
        isStopParado = true;
        tiempoInerciaFrenada -= reasons * Time.Delta;
        if (tiempoInerciaFrenada < 0) Halt();
    }

    void Drive()
    {
        if (isBoat) RideWaves();
        else if (isHelicopter) Hover();
        else Spring(StiffSprings);
        AdvanceTime();

        Vector3 place = PlaceAt(PathTime), direction = (PlaceAt(PathTime + LookAheadTime) - place).Normalized;
        MoveTo(place);
        if (!isBoat) TurnTo(direction);
        if (IsJeep) RollOn(direction);

        if (PathTime < TimeCarPath) KeepGoing();
        else if (isWayLoop) runningTimeCar -= TimeCarPath;
        else Halt();
    }

    void AdvanceTime()
    {
        float pace = isStopParado ? tiempoInerciaFrenada / BrakingTime : 1;
        if (isHelicopter) pace *= helicopterSpeed;
        else if (IsParking) pace *= 0.5f;

        if (isboosterTime)
        {
            pace -= 0.5f;
            boosterTime -= 0.5f * Time.Delta;
            isboosterTime = boosterTime > 0;
        }
        if (isSincronizedToPlayerPos && !isStopParado && Player is { Position: var player })
        {
            bool isBehind =
                Vector3.Distance(PlaceAt(runningTimeCar + 1), player) < Vector3.Distance(PlaceAt(runningTimeCar), player);
            pace += isBehind ? 1 : -FallingBack;
        }
        runningTimeCar += MathF.Max(pace, 0) * Time.Delta;
    }

    bool IsParking => !isWayLoop && PathTime + LookAheadTime >= TimeCarPath;

    Vector3 PlaceAt(float seconds) => path!.At(seconds / TimeCarPath);

    void MoveTo(Vector3 place)
    {
        counterUpdates = Math.Min(counterUpdates + 1, FramesToPlace);
        JeepRoot.Position = Vector3.Mix(JeepRoot.Position, place, counterUpdates < FramesToPlace ? 1 : FollowRate * Time.Delta);
        if (isDestroying) JeepRoot.Translate(JeepRoot.Right * PerFrame.Step(MathF.Sin(Time.SinceSceneLoad) * DeathWobble));
        if (HasWheels)
            JeepRoot.Position = JeepRoot.Position.WithY(Maths.Lerp(JeepRoot.Position.Y, WheelHeight, SettleRate * Time.Delta));
    }

    void TurnTo(Vector3 direction)
    {
        Quaternion goal = IsParking ? path!.Nodes[^1].Transform.Rotation : Quaternion.LookRotation(direction);
        JeepRoot.Rotation = Quaternion.Mix(JeepRoot.Rotation, goal, (IsParking ? 2 : 1) * TurnRate * Time.Delta);
    }

    void KeepGoing()
    {
        if (!isInMovimiento) myaudiosource?.Play();
        isInMovimiento = true;
    }

    /// At the end of its path, or of its braking.
    void Halt()
    {
        myaudiosource?.Stop();
        if (!isStopParado) myaudiosource?.PlayOnce(brakeSound);
        myoncolliderdest?.Enabled = false;
        isActivo = isInMovimiento = false;
        isStopParado = true;
        bounceTime = BounceSeconds;
        conductor.Live?.bajarJeep();
        foreach (var rider in pasajeros) rider.Live?.JeepParado();
    }
}
