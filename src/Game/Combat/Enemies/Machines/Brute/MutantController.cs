namespace Halvex.Game;

/// The brute: he walks his round, roars, throws bottles of gas and, once he is half beaten, leaps ahead after every throw.
/// This file wakes and moves him; the other holds what he does to the player, and the player to him.
public partial class MutantController : HeavyEnemy
{
    const string Sounds = "KorvanePrefabs/AudioClips/mutant/sfx_res_monster_";
    const float FollowRate = 2, PaceRate = 2, WalkTurnRate = 2.5f, TurnRate = 5.5f;

    /// He turns along his way only from this share of it on.
    const float LooksAlongFrom = 0.01f;

    /// In a leap he looks ahead until this share of it, and then at the player.
    const float LooksAheadUntil = 0.95f;

    static readonly Interval LookRound = new(1, 4);

    /// Blasts and steps nearer than this shake the camera.
    const float FeltDistance = 22;

    public PlayerControl? myplayercontrol;
    public Transform objetivoPlayer;
    public List<Transform> RandomDetectedPositions = [];
    public float ForceHideOnTime;
    public float Speed = 3;

    /// Seconds from his activation to a first roar; 0 for none.
    public float RoaringOnTime;

    public bool isWalking, isJumping, isRoaring, isHitting, isLaunching;
    public Particles? humo_pisadaLeft, humo_pisadaRight, roarParticles;

    /// How hard his steps shake the camera when he stands before it.
    public float StepShake = 0.45f;

    readonly MissionPause pause = new();
    Animator anim;
    SoldierSigns? signs;
    SoundSource? myaudiosource;
    Clip? walkingAudioClipLeft, walkingAudioClipRight, DiedAudioClip, RoarAudioClip, LaunchingAudioClip, JumpAudioClip;

    RidePath? curve;
    Vector3 finalTarget, actualTarget;
    Quaternion targetRotation;
    float actualtime;
    float actualspeed;
    Vector3 Jump_startpoint, Jump_finalpoint;
    float JumpTargetActualTime;

    public bool isDead => isDamaged;

    public override bool IsAware => isPlayerDetected;

    float TotalTime => curve!.distanceBezier / Speed;
    bool IsStanding => !isWalking || isLaunching || isRoaring || isJumping;

    public override void HearAlarm(Vector3 position, float delay) => checkAvisoPlayerDetectedOtherEnemy(position, delay);

    /// Looks once whether the fight has begun.
    public void CheckPlayer() => isPlayerDetected |= Mission?.estadoescena == SceneController.EstadosEscena.detectado;

    /// A foot has come down: 1 is the left, 2 the right, 3 both after a leap.
    public void pisada(int lado)
    {
        if (lado is 1 or 3) humo_pisadaLeft?.Play();
        if (lado is 2 or 3) humo_pisadaRight?.Play();
        if (lado is < 1 or > 3) return;

        PlayOnce(lado == 2 ? walkingAudioClipRight : walkingAudioClipLeft, 0.5f);
        if (myplayercontrol.Live is not { affectpisadas: true } player) return;
        float nearness = 1 - Vector3.Distance(player.Transform.Position, Transform.Position) / FeltDistance;
        player.Jolt(nearness * StepShake * (lado == 3 ? 2 : 1));
    }

    protected override void OnCreated()
    {
        anim = Get<Animator>() ?? Object.Add<Animator>();
        (actualTarget, targetRotation) = (Transform.Position, Transform.Rotation);
        (signs, myaudiosource) = (GetInChildren<SoldierSigns>(), Get<SoundSource>());

        // On the layer of scenery his own head would hide his health, and stop his comrades' bullets.
        foreach (var part in GetAllInChildren<Collider>()) part.Object.Layer = Object.Layer;
        Clip? Load(string name) => Resources.Load<Clip>(Sounds + name);
        (walkingAudioClipLeft, walkingAudioClipRight) = (Load("pisada01"), Load("pisada02"));
        (DiedAudioClip, RoarAudioClip, LaunchingAudioClip, JumpAudioClip) =
            (Load("died"), Load("roar"), Load("throw"), Load("jump"));
    }

    protected override void Starting()
    {
        myscenecontroller ??= SceneController.instance;
        myplayercontrol ??= Mission?.myplayercontrol;
        objetivoPlayer = Mission?.myPlayerApoyo.Live?.Transform ?? myplayercontrol.Live?.Transform!;
        signs?.ShowDanger(Korvane._color(Korvane.enumcolores.rojo));
        signs?.activarCanvasGroup(stays: false);
        PlayOnce(RoarAudioClip, 1);

        if (RoaringOnTime > 0) Invoke(nameof(StartRoaring), RoaringOnTime);
        if (ForceHideOnTime > 0) StartRoutine(ForceHideOnTime_Action());
        if (CanLaunchObjects) Invoke(nameof(LaunchObject), FirstThrowDelay);
        LayFirstWay();
    }

    protected override void OnFrame()
    {
        if (!IsAlive || pause.Holds(Mission, anim)) return;

        FollowReaction();
        if (isJumping) Leap();
        else if (!IsStanding && curve != null) Walk();
        if ((isLaunching || isRoaring || curve == null) && !isJumping) TurnTo(TowardsPlayer, TurnRate);
        Transform.SetPose(actualTarget, targetRotation);

        anim.SetBool("isJump", isJumping);
        float wanted = IsStanding || curve == null ? 0 : 1;
        actualspeed = Maths.Lerp(actualspeed, wanted, Maths.Clamp01(PaceRate * Time.Delta));
        anim.SetFloat("speed", actualspeed);
    }

    Vector3 TowardsPlayer => objetivoPlayer == null ? Vector3.Zero : objetivoPlayer.Position - Transform.Position;

    /// With a way in he first walks to the point at which his round begins.
    void LayFirstWay()
    {
        finalTarget = actualTarget = (StartPoint ?? Transform).Position;
        if (InitialPath.Count < 2)
        {
            Log.Warning("NO HAY PUNTOS PARA VOLAR" + Name);
            return;
        }
        if (isloopingwayfirstPath >= InitialPath.Count) isloopingwayfirstPath = 0;
        bool hasWayIn = isloopingwayfirstPath > 0;
        curve = hasWayIn ? new(InitialPath[..(isloopingwayfirstPath + 1)], isLoop: false) : new(InitialPath, isloopingway);
        isWalking = true;
        TurnTo(InitialPath[1].Position - InitialPath[0].Position, float.PositiveInfinity);
        Transform.SetPose(actualTarget, targetRotation);
    }

    void Walk()
    {
        actualtime += Time.Delta * actualspeed;
        float walked = actualtime / TotalTime;
        Vector3 lastPosition = finalTarget;
        finalTarget = curve!.At(walked);
        actualTarget = Vector3.Mix(actualTarget, finalTarget, Maths.Clamp01(FollowRate * Time.Delta));
        if (walked > LooksAlongFrom) TurnTo(finalTarget - lastPosition, WalkTurnRate);
        if (walked >= 1) EndWay();
    }

    void EndWay()
    {
        actualtime = 0;
        if (isloopingwayfirstPath > 0)
        {
            Invoke(nameof(CheckPlayer), Random.Range(LookRound.Min, LookRound.Max));
            InitialPath.RemoveRange(0, isloopingwayfirstPath);
            isloopingwayfirstPath = 0;
            curve = InitialPath.Count > 1 ? new(InitialPath, isLoop: true) : null;
        }
        else if (!isloopingway)
        {
            curve = null;
        }
    }

    /// Ahead along his round, by a quarter of it and more; on his way in, no further than to where the round begins.
    void ActivarJumping()
    {
        if (isJumping || curve == null) return;

        isJumping = true;
        float landing = actualtime + Random.Range(0.25f, 0.6f) * TotalTime;
        JumpTargetActualTime = curve.IsLoop ? landing % TotalTime : MathF.Min(landing, TotalTime);
        (Jump_startpoint, Jump_finalpoint) = (Transform.Position, curve.At(JumpTargetActualTime / TotalTime));
        PlayOnce(JumpAudioClip, 0.5f);
    }

    void Leap()
    {
        float done = anim.GetFloat("JumpFactor");
        finalTarget = actualTarget = Vector3.Lerp(Jump_startpoint, Jump_finalpoint, done);
        TurnTo(done < LooksAheadUntil ? Jump_finalpoint - Jump_startpoint : TowardsPlayer, TurnRate);
        if (done < 1) return;

        isJumping = false;
        actualtime = JumpTargetActualTime;
        if (actualtime >= TotalTime) EndWay();
        CancelInvoke(nameof(LaunchObject));
        LaunchObject();
    }

    void TurnTo(Vector3 direction, float rate)
    {
        if (direction.Flat.Normalized == Vector3.Zero) return;
        var wanted = Quaternion.LookRotation(direction.Flat);
        targetRotation = float.IsInfinity(rate) ? wanted : Quaternion.Mix(targetRotation, wanted, rate * Time.Delta);
    }

    void PlayOnce(Clip? clip, float volume) => myaudiosource?.PlayOnce(clip, volume);
}
