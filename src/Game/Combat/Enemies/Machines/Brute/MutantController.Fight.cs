/*
 * Runs the brute's throws, roars, wounds and death as Invoke timers that share a few flags.
 * LaunchObject starts the throwing clip and books itself again; GetLaunchedObject and
 * SoltarLaunchedObject put the bottle in his hand and release it, and EndLaunchObject closes the
 * throw. ApplyDamage leads to Wound or to Die. OnFrame calls FollowReaction, which reads from the
 * animator whether a hit reaction is playing and clears what it interrupted. A timer restarted by
 * hand must first be cancelled, or two chains would run side by side.
 */
namespace Halvex.Game;

// His bottles, his roars, his wounds and his fall.
public partial class MutantController
{
    const float FirstThrowDelay = 5, ThrowAfterHit = 3.2f, RestAfterThrow = 2;
    const float RoarSeconds = 2.5f, RoarAfterHit = 0.5f, RoarSoundDelay = 0.8f, BusyRetry = 0.25f, PausedRetry = 0.1f;
    const float LeapsBelow = 0.5f, FastBelow = 0.25f;
    const float GruntPause = 0.6f;
    const float BodyTime = 19;

    const string HitState = "Base Layer.impact", Hit2State = "Base Layer.zombie_agonizing";

    static readonly string[] BodyBones = ["Spine2", "Head", "Hips"];

    public bool CanLaunchObjects = true;

    /// What a bottle that is shot in his hand costs him, of the health that he came with.
    public float HandBlastShare = 0.16f;

    /// Once hits have stopped him, more of them only hurt until he has thrown: else whoever keeps firing never sees a bottle.
    /// One who comes enraged walks through fire until his first throw.
    public bool isEnraged;

    GrenadeController? mygrenadecontroller;
    bool waittolaunch;
    float gruntsAgainAt;
    bool flinchesLeft;

    float HealthShare => damage_global / initialdamage;

    public DamageState GetCurrentAccumulatedDamage() => accDamage;

    /// The bottle in his hand is a target of its own.
    public override void GetAimPoints(List<Vector3> points)
    {
        if (IsGuarded) return;
        foreach (string bone in BodyBones)
            if (Transform.FindDeep(bone)?.Get<Collider>() is { } part) points.Add(part.Bounds.Center);
        // The count covers the whole list, so the fallback runs only if it came in empty and no
        // bone with a collider was found.
        if (points.Count == 0) base.GetAimPoints(points);
    }

    /// He has no weak zones: a hit's multiplier does not count.
    public void ApplyDamage(float damageShoot, float multiplier, Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto)
    {
        // Hits before his activation cost nothing either, as IsAlive also asks for isActivo.
        if (!IsAlive) return;
        damage_global = MathF.Max(damage_global - Admit(damageShoot), 0);
        if (damage_global > 0)
        {
            Wound();
            return;
        }
        Die();
        // The push has to follow Die, which builds the ragdoll. A burst bottle passes no struck
        // part, hence the null checks.
        objetoToApplyForce.Live?.Get<RigidBody>()?.AddForceAt(fuerza * EnemyController.HitImpulse, punto, ForceMode.Impulse);
    }

    /// <summary>
    /// Removes him without ragdoll, sound or CelebrateKill, but still through Report, so that the
    /// mission learns of it.
    /// </summary>
    public void KillClone()
    {
        if (isDead) return;
        isDamaged = true;
        damage_global = 0;
        Report();
        Object.IsOn = false;
        Enabled = false;
    }

    // The two moments of the throwing clip.

    public void GetLaunchedObject()
    {
        // A repeated clip event must not put a second bottle in his hand.
        if (isDead || mygrenadecontroller.Live != null) return;
        mygrenadecontroller = Resources.Spawn<GrenadeController>("Prefabs/Bombona", Transform.FindDeep("LeftGrip"));
        if (mygrenadecontroller == null) return;

        mygrenadecontroller.Get<GrenadeExplosion>()?.DamageExplosion = damageToApply;
        mygrenadecontroller.OnExplode_Callback = OnBottleBurst;
        mygrenadecontroller.Activation();
    }

    /// <summary>
    /// The end of the throw is booked before the bottle is looked for. With an empty hand
    /// isLaunching would otherwise stay set and block later throws.
    /// </summary>
    public void SoltarLaunchedObject()
    {
        Invoke(nameof(EndLaunchObject), RestAfterThrow);
        if (LetGoOfBottle() is not { } bottle) return;
        bottle.Launching();
        PlayOnce(LaunchingAudioClip, 0.5f);
    }

    /// <summary>
    /// Gives up the bottle and unhooks its callback, so that a later burst no longer hurts him.
    /// Null means that there is none or that it has already exploded.
    /// </summary>
    GrenadeController? LetGoOfBottle()
    {
        if (mygrenadecontroller.Live is not { IsExploded: false } bottle) return null;
        mygrenadecontroller = null;
        bottle.OnExplode_Callback = null;
        bottle.Transform.Parent = null;
        bottle.GetInChildren<AimPoint>()?.Enabled = false;
        return bottle;
    }

    void OnBottleBurst()
    {
        // The field is cleared before the damage, because that may kill him and Die would look for
        // a bottle to drop.
        mygrenadecontroller!.Transform.Parent = null;
        mygrenadecontroller = null;
        if (!IsAlive) return;
        // If he came with 500 health this asks for 80, which Admit may still change.
        ApplyDamage(HandBlastShare * initialdamage, 1, Vector3.Up, null, Transform.Position);
        if (!isDead) Stagger("isHitting2");
    }

    void LaunchObject()
    {
        if (!CanLaunchObjects || isDead) return;

        // Remembers that a roar held up this throw: StartRoaring then refuses a new roar, and
        // StopRoaring throws at once.
        waittolaunch = isRoaring;
        if (MissionPause.IsOn || isRoaring || isHitting)
        {
            Invoke(nameof(LaunchObject), MissionPause.IsOn ? PausedRetry : BusyRetry);
            return;
        }
        if (isPlayerDetected && !isLaunching && !isJumping)
        {
            isLaunching = true;
            anim.SetTrigger("HitLaunch");
        }
        // At 0.6 of his health the next try comes after 4 to 6 seconds, at exactly 0.5 after 1 to
        // 3, at 0.25 after 1 to 2. It is booked even if no throw began above, which keeps the
        // chain alive.
        var pause = HealthShare switch
        {
            > LeapsBelow => new Interval(4, 6),
            > FastBelow => new Interval(1, 3),
            _ => new Interval(1, 2),
        };
        Invoke(nameof(LaunchObject), Random.Range(pause.Min, pause.Max));
    }

    void EndLaunchObject()
    {
        // From here on a hit can stagger him again.
        isLaunching = isEnraged = false;
        isWalking = true;
        anim.SetBool("HitTrigger", false);
        anim.SetBool("HitTrigger2", false);
        StopRoaring();
        if (HealthShare < LeapsBelow) ActivarJumping();
    }

    void StartRoaring()
    {
        // A throw in progress or waiting drops the roar altogether; a hit reaction only postpones
        // it.
        if (isLaunching || waittolaunch || isDead) return;
        if (isHitting)
        {
            Invoke(nameof(StartRoaring), BusyRetry);
            return;
        }
        isRoaring = true;
        anim.SetBool("isRoaring", true);
        CancelInvoke(nameof(StartRoaring));
        Invoke(nameof(StopRoaring), RoarSeconds);
        Invoke(nameof(RoarAudio), RoarSoundDelay);
    }

    void RoarAudio()
    {
        roarParticles?.Play();
        PlayOnce(RoarAudioClip, 0.95f);
    }

    void StopRoaring()
    {
        // In a pause the roar is held open by asking again every 0.1 seconds.
        if (MissionPause.IsOn)
        {
            Invoke(nameof(StopRoaring), PausedRetry);
            return;
        }
        isRoaring = false;
        anim.SetBool("isRoaring", false);
        CancelInvoke(nameof(StartRoaring));
        CancelInvoke(nameof(StopRoaring));
        roarParticles?.Stop();
        if (!waittolaunch) return;
        // The held-up throw has a retry booked, which must go before the direct call.
        CancelInvoke(nameof(LaunchObject));
        LaunchObject();
    }

    void Wound()
    {
        signs?.ShowHealth(HealthShare);
        signs?.activarCanvasGroup(stays: false);
        isPlayerDetected = true;
        if (Time.Now >= gruntsAgainAt)
        {
            gruntsAgainAt = Time.Now + GruntPause;
            PlayOnce(LaunchingAudioClip, 0.5f);
        }

        // A hit during a reaction asks for the second one. While enraged, throwing or leaping he
        // only flinches and his timers run on; otherwise Stagger stops him and books them anew.
        if (isHitting) anim.SetBool("isHitting2", true);
        else if (isEnraged || isLaunching || isJumping) Flinch();
        else Stagger("isHitting");
    }

    void Flinch()
    {
        flinchesLeft = !flinchesLeft;
        anim.SetTrigger(flinchesLeft ? "HitTrigger" : "HitTrigger2");
    }

    void Stagger(string reaction)
    {
        anim.SetBool(reaction, true);
        isWalking = false;
        CancelInvoke(nameof(LaunchObject));
        // The reaction ends the throw itself in FollowReaction, so the booked end must not fire in
        // the middle of it.
        CancelInvoke(nameof(EndLaunchObject));
        if (CanLaunchObjects) Invoke(nameof(LaunchObject), ThrowAfterHit);
        if (!isRoaring) Invoke(nameof(StartRoaring), RoarAfterHit);
    }

    /// Whatever a reaction has cut short ends with it.
    void FollowReaction()
    {
        var state = anim.CurrentState(0);
        bool wasHitting = isHitting;
        isHitting = state.Is(HitState) || state.Is(Hit2State);
        // Stagger's request is withdrawn once the state plays, or the animator could enter it
        // again. The second request also lapses if the reaction ends without it.
        if (isHitting || wasHitting) anim.SetBool("isHitting", false);
        if (state.Is(Hit2State) || (wasHitting && !isHitting)) anim.SetBool("isHitting2", false);
        if (isHitting)
        {
            isLaunching = false;
            LetGoOfBottle()?.LetFall();
        }
        else if (wasHitting)
        {
            isWalking = true;
            // Set on the frame in which the reaction ends, and held until EndLaunchObject.
            isEnraged = CanLaunchObjects;
        }
    }

    void Die()
    {
        isDamaged = true;
        // Timers and routines are stopped before RemoveBody starts, as it would be stopped with
        // them.
        CancelInvoke();
        StopAllRoutines();
        roarParticles?.Stop();
        myaudiosource?.Stop();
        PlayOnce(DiedAudioClip, 0.5f);
        LetGoOfBottle()?.LetFall();

        Mission?.CelebrateKill();
        Report();
        signs?.desactivarCanvasGroupNow();

        // The animator must let go of the bones before the ragdoll takes them.
        anim.Enabled = false;
        var body = Ragdoll.Build(Transform);
        Object.SetLayerDeep(Layers.Wreckage);
        StartRoutine(RemoveBody(body));
    }

    void Report()
    {
        Mission?.AvisarOtherEnemiesPlayerDetected(Transform.Position);
        Mission?.AvisoEnemyDead(this, isBoss);
    }

    /// He sinks away, rather than wink out.
    IEnumerator RemoveBody(Ragdoll body)
    {
        const float SinkTime = 1.5f, SinkSpeed = 0.7f;
        yield return Wait.Seconds(BodyTime);
        body.Stiffen();
        // He sinks about 1.05 units, 1.5 seconds at 0.7, before he is switched off.
        for (float left = SinkTime; left > 0; left -= Time.Delta)
        {
            Transform.Translate(Vector3.Down * (SinkSpeed * Time.Delta));
            yield return null;
        }
        Object.IsOn = false;
    }

    IEnumerator ForceHideOnTime_Action()
    {
        yield return MissionPause.CountPlay(ForceHideOnTime);
        if (IsAlive) KillClone();
    }
}
