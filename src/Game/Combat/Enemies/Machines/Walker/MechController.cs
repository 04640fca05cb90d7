/*
 * Drives the machine through waking, walking a curve, searching and fighting. Activar raises the
 * animator's flag, and OnFrame holds everything back until the animator has reached its locomotion
 * state. From then on OnFrame picks Walk or Stand each frame from curve, isSearching and
 * isPlayerDetected. A finished path drops curve and sets isPlayerDetected, which lets Stand call
 * Fight; updateNewPath later clears that flag and lays a new curve, so walking and fighting
 * alternate.
 */
namespace Halvex.Game;

/// The walker: it strides along a path, turns on the player where that ends, and is taken apart piece by piece.
/// This file wakes it and walks it; the others hold its guns and its damage.
public partial class MechController : HeavyEnemy
{
    const string LocomotionState = "Base Layer.Locomotion";
    const string Sounds = "KorvanePrefabs/AudioClips/Mech/sfx_res_mech_";
    const string Pilot = "KorvanePrefabs/enemies/Enemy_02_blanco";
    const float FollowRate = 5, TurnRate = 2.5f, SearchTurnRate = 0.5f, PaceRate = 4;
    const float SearchDelay = 5;
    const float StepShake = 0.7f, SlowestStamp = 0.3f;

    /// It turns along its path only from this share of it on.
    const float LooksAlongFrom = 0.07f;

    /// After `InitialPath` it walks these two by turns, each time from where it stands.
    public List<Transform> SecondPath = [], ThirdPath = [];
    public float Speed = 4;
    public float multiplier_Shake = 1;

    /// The upper body, which turns and shakes.
    public Transform body;
    public Transform? enemy_inside_spawn;
    public Particles? humo_pisadaLeft, humo_pisadaRight;

    public SceneObject? enemy_insideobj;
    public Transform objetivoPlayer;
    public bool isWalking, isSearching;
    public int idpath;

    readonly MissionPause pause = new();
    Animator anim;
    Animator? enemy_insideani;
    SoundSource? myaudiosource;
    Clip? footstepAudioClip, fireAudioClip;

    RidePath? curve;
    /// <summary>
    /// actualTarget is the smoothed position that trails the point on the curve; searchTarget is a
    /// world position, made relative again in Stand.
    /// </summary>
    Vector3 actualTarget, searchTarget;
    bool isMarked;
    Vector3 initialBodyPosition;
    Quaternion initialBodyRotation;
    float actualtime;
    float Targetspeed, actualspeed;

    public MechController() => (accDamage, hasTargetMark, damageToApply) = (new MechDamageState(), true, 30);

    /// Until then it gets no marks, since they would show through the house that it comes round.
    bool IsInSight => HudView.Camera is { } camera
        && !Physics.Linecast(camera.Transform.Position, body.Position, out _, Layers.Surroundings);

    public override IEnumerator Activar(float timeToActivate)
    {
        yield return MissionPause.Countdown(timeToActivate + retardoStart);
        // Checked after the wait, since the object may have been destroyed, wrecked or woken
        // meanwhile; a second waking would also start a second chain of updateNewPath calls.
        if (this == null || isDamaged || anim.GetBool("isActivo")) yield break;

        anim.SetBool("isActivo", true);
        myplayercontroller ??= Mission?.myplayercontrol;
        objetivoPlayer = Mission?.myPlayerApoyo.Live?.Transform ?? myplayercontroller.Live?.Transform!;
        Invoke(nameof(updateNewPath), Random.Range(12, 15));
        isActivoToShooting = true;
    }

    public void Searching()
    {
        if (!IsAlive) return;

        isSearching = true;
        // Between 0.5 and 1 ahead and up to 0.5 to either side, so the body is asked to turn 45
        // degrees at most.
        searchTarget = Transform.Position + Transform.Forward * Random.Range(0.5f, 1) + Transform.Right * (Random.Value - 0.5f);
        Invoke(nameof(EndSearching), Random.Range(1f, 3f));
        if (!IsCoreOpen) mycanvasEnemy?.updateDamage(0);
    }

    /// A foot has come down: 1 is the left.
    public void pisada(int lado)
    {
        // Tests the eased speed, so steps still count briefly after a halt is ordered, until it
        // has sunk to 0.3.
        if (actualspeed <= SlowestStamp) return;

        (lado == 1 ? humo_pisadaLeft : humo_pisadaRight)?.Play();
        if (myplayercontroller.Live is { affectpisadas: true } player)
            player.Jolt(multiplier_Shake * StepShake);
    }

    protected override void OnCreated()
    {
        (anim, myaudiosource) = (Get<Animator>()!, Get<SoundSource>());
        (initialBodyPosition, initialBodyRotation) = (body.LocalPosition, body.LocalRotation);
        // Comes before any frame runs, because each Cannon takes its mount's current pose as the
        // rest pose that Settle and RestCannons return to.
        MountCannons();
    }

    protected override void OnStarted()
    {
        myscenecontroller ??= SceneController.instance;
        myaudiosource?.Spatial = Korvane.is3DAudio ? 0.9f : 0;
        (footstepAudioClip, fireAudioClip) =
            (Resources.Load<Clip>(Sounds + "footsteps"), Resources.Load<Clip>(Sounds + "fireloop"));

        if (StartPoint is { } start) Transform.SetPose(start.Position, Quaternion.Inverse(start.Rotation));
        else Log.Warning("NO HAY PUNTOS PARA ANDAR" + Name);
        // Set after the move to the start point; Walk eases on from this value and would otherwise
        // drag the machine in from elsewhere.
        actualTarget = Transform.Position;
        if (InitialPath.Count >= 2) curve = new RidePath(InitialPath, isLoop: false);

        Invoke(nameof(Searching), SearchDelay);
        SeatPilot();
        MeasureSections();
    }

    protected override void OnFrame()
    {
        if (isDamaged) return;

        FadeGlows();
        if (pause.Holds(Mission, anim))
        {
            myaudiosource?.Pause();
            return;
        }
        // Latches: once the locomotion state has been seen, a later change of animator state does
        // not put the machine back to sleep.
        isActivo |= anim.GetBool("isActivo") && anim.CurrentState(0).Is(LocomotionState);
        if (!isActivo) return;

        if (!isMarked && IsInSight)
        {
            isMarked = true;
            ShowMarks();
        }

        Settle();
        // A search only interrupts the walk: curve and actualtime stay as they are, and Walk
        // resumes from there.
        isWalking = curve != null && !isSearching && !isPlayerDetected;
        if (isWalking) Walk();
        else Stand();

        actualspeed = Maths.Lerp(actualspeed, Targetspeed, PaceRate * Time.Delta);
        anim.SetFloat("speed", actualspeed);
        warning?.IsOn = IsTakingAim;
        // Footsteps win over gunfire, and null silences the source.
        PlaySound(isWalking ? footstepAudioClip : isFiringforSound ? fireAudioClip : null);
    }

    void SeatPilot()
    {
        if (enemy_inside_spawn == null || Resources.Spawn(Pilot, enemy_inside_spawn) is not { } pilot) return;

        // He is only a puppet: a bullet that finds him has hit the cabin.
        pilot.Get<EnemyController>()?.Destroy();
        pilot.GetInChildren<SoldierSigns>(includeOff: true)?.Object.Destroy();
        pilot.SetLayerDeep(Layers.Enemies);
        foreach (var limb in pilot.GetAllInChildren<Collider>()) limb.IsTrigger = true;

        (enemy_insideobj, enemy_insideani) = (pilot, pilot.Get<Animator>());
        enemy_insideani?.SetBool("isDriving", true);
        enemy_insideani?.SetLayerWeight("Driving", 1);
    }

    void updateNewPath()
    {
        if (isDamaged) return;

        // Booked before the path is checked, so a path too short to use skips one turn without
        // ending the chain.
        Invoke(nameof(updateNewPath), Random.Range(15, 21));
        // Runs 0, 1, 2, 1, 2, so SecondPath comes first.
        idpath = idpath % 2 + 1;
        var path = idpath == 1 ? SecondPath : ThirdPath;
        if (path.Count < 2) return;

        // The machine's own transform is the first point, so the new curve begins where it stands.
        curve = new RidePath([Transform, .. path], isLoop: false);
        actualtime = 0;
        isSearching = isPlayerDetected = isFiring = false;
    }

    void EndSearching() => isSearching = false;

    void Walk()
    {
        enemy_insideani?.SetFloat("idleID", 0);
        actualtime += Time.Delta;
        // The share of the path covered: at Speed 4, 5 seconds along a length of 40 give 0.5. A
        // path without length counts as finished, which avoids dividing by zero.
        float walked = curve!.distanceBezier > 0 ? actualtime * Speed / curve.distanceBezier : 1;
        Vector3 finalTarget = curve.At(walked);
        Transform.Position = actualTarget = Vector3.Mix(actualTarget, finalTarget, FollowRate * Time.Delta);
        // The position lags behind the curve point, and that gap gives the heading.
        if (walked > LooksAlongFrom) Turn(Transform, (finalTarget - actualTarget).Flat);

        // A looping path restarts at zero and never leads to a fight; any other hands over to
        // Stand from the next frame.
        Targetspeed = walked < 1 || isloopingway ? 1 : 0;
        if (walked >= 1 && isloopingway) actualtime = 0;
        else if (walked >= 1) (curve, isPlayerDetected) = (null, true);

        body.LocalRotation = Quaternion.Mix(body.LocalRotation, initialBodyRotation, TurnRate * Time.Delta);
        RestCannons();
    }

    void Stand()
    {
        Targetspeed = 0;
        if (randomRotation) body.Rotate(Random.Fx.InUnitSphere * new Vector3(0.1f, 1, 0.1f) * PerFrame.Step(1));
        else if (isPlayerDetected && objetivoPlayer != null) Fight();
        else if (isSearching) Turn(body, searchTarget - Transform.Position, SearchTurnRate);
    }

    static void Turn(Transform part, Vector3 direction, float rate = TurnRate)
    {
        // A zero direction gives LookRotation no heading, so the part keeps its rotation.
        if (direction.Normalized == Vector3.Zero) return;
        part.Rotation = Quaternion.Mix(part.Rotation, Quaternion.LookRotation(direction), rate * Time.Delta);
    }

    void PlaySound(Clip? loop)
    {
        // Called every frame, so a loop already playing is left alone; the same clip is started
        // again if it has stopped.
        if (myaudiosource == null || (myaudiosource.Clip == loop && (loop == null || myaudiosource.IsPlaying))) return;
        myaudiosource.Stop();
        myaudiosource.Clip = loop;
        if (loop != null) myaudiosource.Play();
    }
}
