/*
 * OnFrame places the drone at actualTarget plus sway and offset, and actualTarget in turn makes
 * for finalTarget. While isFlyingLoop is set, FlyCurve moves finalTarget along the path; otherwise
 * FlyFreely hops or hovers. Starting finds the target, loads sounds and guns, lays the curve and
 * then starts two timers: CheckPlayer, which answers a found player with the first hop, and
 * Searching, which makes the drone look about until then. ChangeMovingToAnotherPosition renews its
 * own timer from there on.
 */
namespace Halvex.Game;

/// An enemy drone: it flies its path until the player is found, then hops between places in the air and fires from each.
/// This file holds its flight; the other its guns and its end.
public partial class dronController : HeavyEnemy
{
    const string Sounds = "KorvanePrefabs/AudioClips/Drone/sfx_res_drone_";
    const float FollowRate = 2, TurnRate = 2.5f;
    const float HopTime = 4;

    /// It looks where it hops to for this share of the way, and along its path only from this share of it on.
    const float LooksAheadUntil = 0.8f, LooksAlongFrom = 0.07f;
    const float FirstSearch = 7, SearchTime = 2, SearchPause = 4, SearchPace = 0.01f;

    /// Where it hops to; it returns to the first after each of the others.
    public List<Transform> RandomDetectedPositions = [];
    public float moveToAnotherPosMin = 5, moveToAnotherPosMax = 7;
    public float Speed = 4;
    public bool AlwaysLookToPlayer;
    public bool ForceLookWaypoints;

    /// Along its own axes, so that several can share a path.
    public Vector3 offsetPos;
    public Vector3 FlyingNoiseWeights = new(0.02f, 1, 0.02f);
    public float FlyingNoiseFrecuency = 1, FlyingNoiseFrecuencyRange;
    public Transform[] rotors = [];

    public SoundSource? myaudiosource;
    public bool LoadAudioClipsFromResources = true;
    public Clip? flyingAudioClip, averiadoAudioClip, fireAudioClip;

    public bool isFlyingLoop, isSearching, isMovingToAnotherPosition;
    public Transform objetivoPlayer;

    RidePath? curve;
    Vector3 finalTarget, actualTarget, initialRandomPosition, searchTarget;
    Vector3 noiseSeeds;
    float actualtime;
    float counterTimeInterPositions;
    int lastrandoposid;
    /// <summary>
    /// Lets CheckPlayer start the chain of hops only once, as that chain renews itself.
    /// </summary>
    bool activeMovingToAnotherPosition;
    bool isPaused;

    /// It came to a fight that had begun, and hurries to the end of its path before it fires.
    bool isPlayerDetectedOnActivate;

    public Vector3 ActualTarget => actualTarget;

    public override bool IsAware => isPlayerDetected;

    bool IsSceneAlarmed => Mission?.estadoescena == SceneController.EstadosEscena.detectado;

    public override bool DrawsGrenades(bool isThrownFromRide) => isThrownFromRide;

    public override void HearAlarm(Vector3 position, float delay) => checkAvisoPlayerDetectedOtherEnemy(position, delay);

    public void CheckPlayer()
    {
        if (!IsAlive) return;
        isPlayerDetected |= IsSceneAlarmed;
        if (!isPlayerDetected || activeMovingToAnotherPosition) return;
        activeMovingToAnotherPosition = true;
        ChangeMovingToAnotherPosition();
    }

    protected override void OnCreated() => finalTarget = actualTarget = Transform.Position;

    protected override void OnStarted()
    {
        noiseSeeds = new Vector3(Random.Value, Random.Value, Random.Value);
        FlyingNoiseFrecuency += Random.Range(-FlyingNoiseFrecuencyRange, FlyingNoiseFrecuencyRange);
    }

    protected override void Starting()
    {
        myscenecontroller ??= SceneController.instance;
        myplayercontroller ??= Mission?.myplayercontrol;
        objetivoPlayer = Mission?.myPlayerApoyo.Live?.Transform ?? myplayercontroller.Live?.Transform!;
        AlwaysLookToPlayer &= !ForceLookWaypoints;
        LoadSounds();
        Arm();

        if (InitialPath.Count == 0) Log.Warning("NO HAY PUNTOS PARA VOLAR" + Name);
        finalTarget = actualTarget = Transform.Position = (StartPoint ?? Transform).Position;
        // With a way in, the first pass goes through every point and on to where the loop begins.
        if (isloopingwayfirstPath >= InitialPath.Count) isloopingwayfirstPath = 0;
        // With points A, B, C, D and isloopingwayfirstPath at 2 the first pass is A B C D C;
        // EndLap then drops A and B and lays a loop over C and D.
        if (isloopingwayfirstPath > 0) LayCurve([.. InitialPath, InitialPath[isloopingwayfirstPath]], isLoop: false);
        else LayCurve(InitialPath, isloopingway);
        if (curve != null) Transform.Rotation = curve.Heading(0);
        // Needs LayCurve to have set isFlyingLoop. Without a curve no lap would end to clear this
        // flag, and it keeps the guns silent while it is set.
        isPlayerDetectedOnActivate = IsSceneAlarmed && isFlyingLoop;

        Invoke(nameof(Searching), FirstSearch);
        InvokeRepeating(nameof(CheckPlayer), 0.1f, 0.5f);
    }

    protected override void OnFrame()
    {
        if (isDamaged || HoldsStill()) return;

        if (isFlyingLoop) FlyCurve();
        else FlyFreely();
        float time = Time.Now * FlyingNoiseFrecuency;
        var noise =
            new Vector3(Maths.Perlin(noiseSeeds.X, time), Maths.Perlin(noiseSeeds.Y, time), Maths.Perlin(noiseSeeds.Z, time));
        // Sway and offset are added to actualTarget afresh and not written back, so they don't
        // pile up from frame to frame.
        Transform.Position = actualTarget + noise * FlyingNoiseWeights + Transform.Rotation * offsetPos;

        if (isPlayerDetected && objetivoPlayer != null) Fight();
        PlaySound(IsFlashing ? fireAudioClip : isFlyingLoop || isMovingToAnotherPosition ? flyingAudioClip : null);
        foreach (var rotor in rotors) rotor.Rotate(Vector3.Up * PerFrame.Step(Random.Fx.Range(-94, -79)));
    }

    bool HoldsStill()
    {
        bool isHeld = !isActivo || Mission is { isPaused: true } or { estadoescena: > SceneController.EstadosEscena.muerto };
        if (isHeld == isPaused) return isHeld;

        isPaused = isHeld;
        if (isHeld) PlaySound(null);
        foreach (var smoke in (ReadOnlySpan<Particles?>)[humo_canonLeft1, humo_canonRight1, humo_distort?.Get<Particles>()])
        {
            // Smoke that had stopped is passed over, or the Play on release would start it.
            if (smoke is not { IsStopped: false }) continue;
            if (isHeld) smoke.Pause();
            else smoke.Play();
        }
        return isHeld;
    }

    void LayCurve(List<Transform> points, bool isLoop)
    {
        // An empty list gives no curve either, as Exists is then false without reading points[0].
        // Points all in one place would give a path without length, and FlyCurve divides by the
        // length.
        curve = points.Exists(point => point.Position != points[0].Position) ? new RidePath(points, isLoop) : null;
        isFlyingLoop = curve != null;
    }

    void FlyCurve()
    {
        // The order counts: hurrying in goes before detection, which otherwise halts the drone on
        // its curve, and detection goes before searching. At Speed 4 a path of 40 takes 10 s, or 5
        // s at pace 2.
        float pace = isPlayerDetectedOnActivate ? 2 : isPlayerDetected ? 0 : isSearching ? SearchPace : 1;
        actualtime += pace * Time.UnscaledDelta;
        float flown = actualtime * Speed / curve!.distanceBezier;

        Vector3 lastPosition = finalTarget;
        finalTarget = curve.At(flown);
        // Closes a share of the gap in each frame, about 3 % at 60 frames a second, and so trails
        // the moving point by some Speed / FollowRate, 4 / 2 = 2 units by default.
        actualTarget = Vector3.Mix(actualTarget, finalTarget, FollowRate * Time.Delta);
        if (isSearching) TurnTo(searchTarget - Transform.Position);
        else if (flown > LooksAlongFrom) TurnTo(finalTarget - lastPosition);
        if (flown >= 1) EndLap();
    }

    void EndLap()
    {
        isloopingway &= !isPlayerDetected;
        // A hop that came due during the hurried flight set isMovingToAnotherPosition without
        // choosing a place; clearing it lets the next one truly begin.
        isPlayerDetectedOnActivate = isMovingToAnotherPosition = false;
        actualtime = 0;
        if (isloopingwayfirstPath > 0)
        {
            InitialPath.RemoveRange(0, isloopingwayfirstPath);
            isloopingwayfirstPath = 0;
            LayCurve(InitialPath, isLoop: true);
        }
        // Has to follow LayCurve, which sets isFlyingLoop anew. When the path does not loop,
        // FlyFreely takes over and holds the drone at its end.
        isFlyingLoop &= isloopingway;
    }

    void FlyFreely()
    {
        if (!isMovingToAnotherPosition)
        {
            actualTarget = Vector3.Mix(actualTarget, finalTarget, FollowRate * Time.Delta);
            if (isSearching) TurnTo(searchTarget - Transform.Position);
            return;
        }
        counterTimeInterPositions += Time.Delta;
        float way = EaseFunction.easeInOutBack(0, 1, counterTimeInterPositions / HopTime);
        actualTarget = Vector3.Mix(initialRandomPosition, finalTarget, way);
        // A back ease overshoots its end, so `way` reaches 1 before HopTime is up. The hop ends
        // there, and the branch above settles what is left.
        isMovingToAnotherPosition = way < 1;
        bool looksAhead = (way <= LooksAheadUntil && !AlwaysLookToPlayer) || objetivoPlayer == null;
        TurnTo((looksAhead ? finalTarget : objetivoPlayer!.Position) - Transform.Position);
    }

    void TurnTo(Vector3 direction)
    {
        // Happens when finalTarget stands still, as at pace 0; the drone then keeps its heading.
        if (direction.Normalized == Vector3.Zero) return;
        Transform.Rotation = Quaternion.Mix(Transform.Rotation, Quaternion.LookRotation(direction), TurnRate * Time.Delta);
    }

    void ChangeMovingToAnotherPosition()
    {
        int places = RandomDetectedPositions.Count;
        if (places == 0 || isDamaged) return;
        // Renewed before the check below, so that a hop still under way skips one turn without
        // ending the chain.
        Invoke(nameof(ChangeMovingToAnotherPosition), Random.Range(moveToAnotherPosMin, moveToAnotherPosMax));
        if (isMovingToAnotherPosition) return;

        isMovingToAnotherPosition = true;
        isFlyingLoop &= isPlayerDetectedOnActivate;
        lastrandoposid = lastrandoposid != 0 || places == 1 ? 0 : Random.Range(1, places);
        if (!isFlyingLoop) finalTarget = RandomDetectedPositions[lastrandoposid].Position;
        counterTimeInterPositions = 0;
        initialRandomPosition = actualTarget;
    }

    void Searching()
    {
        if (isPlayerDetected || isDamaged) return;
        // During the way in it does not stop to look, but asks again after SearchPause. Later 2 s
        // of looking and 4 s of flying alternate until the player is found.
        isSearching = isloopingwayfirstPath == 0;
        searchTarget = Transform.Position + Transform.Forward * Random.Range(3.5f, 5) + Transform.Right * Random.Range(-3f, 3f);
        Invoke(isSearching ? nameof(EndSearching) : nameof(Searching), isSearching ? SearchTime : SearchPause);
    }

    void EndSearching()
    {
        isSearching = false;
        Invoke(nameof(Searching), SearchPause);
    }

    void LoadSounds()
    {
        myaudiosource ??= Get<SoundSource>();
        if (!LoadAudioClipsFromResources) return;
        averiadoAudioClip = Resources.Load<Clip>(Sounds + "landing");
        fireAudioClip = Resources.Load<Clip>(Sounds + "fireloop");
        flyingAudioClip = Resources.Load<Clip>(Sounds + "engine");
    }

    void PlaySound(Clip? loop)
    {
        // OnFrame asks in each frame, so a clip already set must be left alone or it would start
        // over each time.
        if (myaudiosource == null || myaudiosource.Clip == loop) return;
        myaudiosource.Stop();
        myaudiosource.Clip = loop;
        if (loop != null) myaudiosource.Play();
    }
}
