/*
 * Turns a turret towards a target, pitches its mounts and laser sight, and runs its barrels,
 * lamps, smoke and firing sound. Aiming, the return to rest and the laser are routines; a new aim
 * stops both the old aim and a return, so that only one of them turns the turret at a time.
 * Spinning, blinking and the reaction to a pause run in `OnFrame`, from flags that the public
 * methods set. No shot is fired here: the caller shows the flashes, starts the sound and switches
 * barrels. `OnCreated` must have stored the rest rotations before `Initialize` restores them.
 */
namespace Halvex.Game;

/// A spider robot's turret: a body that turns, two mounts that pitch, barrels that spin and fire in turn, and their lamps.
public class SpiderAim : Component
{
    /// The length of the laser sight's line at scale 1.
    public const float LASER_MAX_DISTANCE = 122;

    const string DefaultFireLoop = "KorvanePrefabs/AudioClips/Drone/sfx_res_drone_fireloop";
    const float UprightWithin = 0.1f;
    const float ReturnSeconds = 2, ReturnAngle = 3;
    const float SpinRate = 3, SpinReached = 0.01f;

    /// What turns; its own transform when empty.
    public Transform AimTransform;
    public Transform? AimCanon1, AimCanon2, canon1, canon2;
    public SceneObject? spawnFire_canon1, spawnFire_canon2;
    public Particles? smoke_canon1, smoke_canon2;
    public SoundSource? Canon1AudioSource;
    public Clip? fireAudioClip;

    // Degrees a frame.
    public float AngularSpeed = 60;
    public float AimMaxAngle = 5;

    /// The cosine of the angle to either side that counts as in the line of fire.
    public float InLineThreshold = 0.75f;

    /// Keeps the turret's up on `AimUp`.
    public bool correctAim;
    public Vector3 AimUp = Vector3.Up;

    public SpriteRenderer[] leds = [];
    public Color LedColor1, LedColor2;
    public float ledsAnimTime = 1;

    /// Seen while the robot takes aim.
    public Transform? LaserLine;
    public float LaserMaxDistance = 100;
    public LayerMask LaserMask = Layers.Solid;

    /// The rail gun's muzzle; its object is the glow of the charge.
    public Transform? RailgunSpawn;
    public Transform? RailGunLine;
    public Particles? RailGunSmoke;
    public float RailGunAnimTime = 5;

    public bool isRotating;

    Quaternion aimTransformInitialRotation, canon1InitialRotation, canon2InitialRotation;
    Routine? aimCoroutine, returnToNeutralCoroutine, laserCoroutine;
    float actualSpeedRotating;
    bool isSecondCanon, isBlinking, isPaused;

    /// Runs to 1 at the blink colour and on to 2 at the rest colour again.
    float ledPhase;

    public Quaternion AimTransformInitialLook { get; set; }

    public SceneObject? CurrentSpawn => isSecondCanon ? spawnFire_canon2 : spawnFire_canon1;

    public Transform? CurrentCanon => isSecondCanon ? canon2 : canon1;

    public Particles? CurrentSmoke => isSecondCanon ? smoke_canon2 : smoke_canon1;

    protected override void OnCreated()
    {
        AimTransform ??= Transform;
        aimTransformInitialRotation = AimTransformInitialLook = AimTransform.LocalRotation;
        canon1InitialRotation = AimCanon1?.LocalRotation ?? Quaternion.Identity;
        canon2InitialRotation = AimCanon2?.LocalRotation ?? Quaternion.Identity;
    }

    protected override void OnStarted() => Initialize();

    protected override void OnFrame()
    {
        // True only in the frame in which the pause begins or ends, so the effects are held or
        // released once.
        if (isPaused != MissionPause.IsOn) HoldEffects(isPaused = !isPaused);
        Spin();
        Blink();
    }

    public void Initialize()
    {
        AimTransform.LocalRotation = AimTransformInitialLook;
        AimCanon1?.LocalRotation = canon1InitialRotation;
        AimCanon2?.LocalRotation = canon2InitialRotation;
        HideFiringEffects();
        PointLaser(null);
        fireAudioClip ??= Resources.Load<Clip>(DefaultFireLoop);
        // Firing begins with the first barrel, unless the turret has only the second.
        isSecondCanon = canon1 == null;
    }

    /// The mounts follow a moving target's height at once.
    public void AimTo(Transform target) => StartAiming(target, target.Position, mountAngle: float.MaxValue);

    public void AimTo(Vector3 aimTarget) => StartAiming(null, aimTarget, mountAngle: AimMaxAngle);

    /// <summary>
    /// Turns the turret alone: the mounts are given a limit of 0 degrees.
    /// </summary>
    public void LookAt(Vector3 target) => StartAiming(null, target, mountAngle: 0);

    public void StopAim(bool backToNeutral)
    {
        // The field stays set after the return has ended, until the next aim clears it, so that
        // repeated calls do not start the return again.
        if (returnToNeutralCoroutine != null) return;
        StopRoutine(aimCoroutine);
        if (backToNeutral) returnToNeutralCoroutine = StartRoutine(ReturnToNeutral());
    }

    /// <summary>
    /// The flat direction's Z is the cosine of the sideways angle, so 0.75 allows about 41 degrees
    /// to either side. Height plays no part.
    /// </summary>
    public bool IsInLOF(Vector3 target) => AimTransform.InverseTransformPoint(target).Flat.Normalized.Z >= InLineThreshold;

    public void StartRotatingCanons() => isRotating = true;

    public void StopRotatingCanons() => isRotating = false;

    public void UpdateShootingCanon()
    {
        // Changes over only if the other barrel exists; a turret with one barrel keeps firing from
        // it.
        if ((isSecondCanon ? canon1 : canon2) != null) isSecondCanon = !isSecondCanon;
    }

    public void HideFiringEffects() => SwitchFlashes(false);

    public void ShowFiringEffect() => SwitchFlashes(true);

    public void StopFire()
    {
        AudioStop();
        if (smoke_canon1 is { IsPlaying: false }) smoke_canon1.Play();
        if (smoke_canon2 is { IsPlaying: false }) smoke_canon2.Play();
    }

    public void EnableLeds(bool enable)
    {
        // The phase restarts only when blinking begins, so enabling the lamps again and again does
        // not hold them at the rest colour.
        if (enable && !isBlinking) ledPhase = 0;
        isBlinking = enable;
    }

    public void AudioStartFiring()
    {
        // Does nothing without a source or while the loop is playing, so a call for each shot does
        // not restart the sound.
        if (Canon1AudioSource is not { IsPlaying: false } source) return;
        source.Clip = fireAudioClip ?? source.Clip;
        source.Play();
    }

    public void AudioStop() => Canon1AudioSource?.Stop();

    /// Follows the target with the laser sight, or puts it out.
    public void PointLaser(Transform? target)
    {
        // The old routine is endless and would go on pulling the line towards its own target.
        StopRoutine(laserCoroutine);
        LaserLine?.Object.IsOn = target != null;
        if (LaserLine != null && target != null) laserCoroutine = StartRoutine(aimLaser(target, LaserLine));
    }

    public IEnumerator aimLaser(Transform target, Transform laser) => TrackWithLaser(() => target.Position, laser);

    public IEnumerator aimLaser(Vector3 target, Transform laser) => TrackWithLaser(() => target, laser);

    IEnumerator TrackWithLaser(Func<Vector3> target, Transform laser)
    {
        while (true)
        {
            laser.LocalScale = Vector3.One;
            Pitch(laser, target(), AimMaxAngle);
            bool isStopped = Physics.Raycast(laser.Position, laser.Forward, out Hit hit, LaserMaxDistance, LaserMask);
            // The line is 122 long at scale 1, so a hit at 61 scales it to 0.5, and a miss at the
            // default range of 100 to about 0.82.
            laser.LocalScale = new Vector3(1, 1, (isStopped ? hit.Distance : LaserMaxDistance) / LASER_MAX_DISTANCE);
            yield return null;
        }
    }

    void StartAiming(Transform? target, Vector3 point, float mountAngle)
    {
        StopRoutine(aimCoroutine);
        StopRoutine(returnToNeutralCoroutine);
        returnToNeutralCoroutine = null;
        aimCoroutine = StartRoutine(Track(target, point, mountAngle));
    }

    IEnumerator Track(Transform? target, Vector3 point, float mountAngle)
    {
        RailGunLine?.LookAt(point);
        while (true)
        {
            Vector3 up = AimTransform.InverseTransformDirection(AimUp);
            if (correctAim && Vector3.Angle(Vector3.Up, up) > UprightWithin)
            {
                // `up` is the wanted up as the turret sees it, so the turn from its own up to that
                // one is applied on the right, in the turret's own frame. Aiming goes on in the
                // next frame.
                AimTransform.LocalRotation *= Quaternion.FromTo(Vector3.Up, up);
                yield return null;
            }

            // A fixed point comes without a target, and a target that is gone leaves its last
            // position behind; either way the turret goes on aiming at `point`.
            point = target.Live?.Position ?? point;
            Vector3 seen = AimTransform.InverseTransformPoint(point);
            // A point straight above or below gives no direction to turn in, so the turret keeps
            // its heading.
            if (seen.Flat.Normalized != Vector3.Zero) AimTransform.Rotate(new Vector3(0, Step(seen.X, seen.Z, AimMaxAngle), 0));
            Pitch(AimCanon1, point, mountAngle);
            Pitch(AimCanon2, point, mountAngle);
            yield return null;
        }
    }

    static void Pitch(Transform? mount, Vector3 point, float mostDegrees)
    {
        if (mount == null) return;
        // While the turret still faces away, the mounts must not swing over backwards.
        Vector3 seen = mount.Parent!.InverseTransformPoint(point) - mount.LocalPosition;
        // The point is laid straight ahead at its flat distance, then seen from the mount's
        // present rotation, so that only the pitch still missing is left. For a level mount and a
        // point 3 up and 4 ahead that is about -37 degrees, where minus raises the mount.
        seen = Quaternion.Conjugate(mount.LocalRotation) * new Vector3(0, seen.Y, seen.Flat.Length());
        mount.Rotate(new Vector3(Step(-seen.Y, seen.Z, mostDegrees), 0, 0));
    }

    /// <summary>
    /// Gives the signed angle from straight ahead to the point, cut to the step allowed: 1 aside
    /// and 1 ahead is 45 degrees, of which a small limit lets through only a part. `Atan2` stays
    /// within 180 degrees, so the cap of 360 still leaves room for a full turn when the limit is
    /// `float.MaxValue`.
    /// </summary>
    static float Step(float aside, float ahead, float mostDegrees) =>
        Maths.MoveTowards(0, MathF.Atan2(aside, ahead) * Maths.Rad2Deg, PerFrame.Step(MathF.Min(mostDegrees, 360)));

    IEnumerator ReturnToNeutral()
    {
        static void Return(Transform? part, Quaternion neutral) =>
            part?.LocalRotation = Quaternion.RotateTowards(part.LocalRotation, neutral, PerFrame.Step(ReturnAngle));

        for (float left = ReturnSeconds; left > 0; left -= Time.Delta)
        {
            Return(AimCanon1, canon1InitialRotation);
            Return(AimCanon2, canon2InitialRotation);
            Return(AimTransform, aimTransformInitialRotation);
            yield return null;
        }
        foreach (var part in (Transform?[])[AimCanon1, AimCanon2, AimTransform]) part?.LocalRotation = Quaternion.Identity;
    }

    void Spin()
    {
        float wanted = isRotating ? 1 : 0;
        // The easing covers a share of the gap each frame and would never quite arrive, so the
        // last hundredth is skipped. Only then can the speed be exactly 0 and the turning end.
        bool isReached = MathF.Abs(wanted - actualSpeedRotating) <= SpinReached;
        actualSpeedRotating = isReached ? wanted : Maths.Lerp(actualSpeedRotating, wanted, SpinRate * Time.Delta);
        if (actualSpeedRotating == 0) return;

        var turn = new Vector3(0, 0, PerFrame.Step(actualSpeedRotating * AngularSpeed));
        canon1?.Rotate(turn);
        canon2?.Rotate(turn);
    }

    void Blink()
    {
        float step = Time.Delta / ledsAnimTime;
        // A full blink takes twice `ledsAnimTime`. Once switched off, a phase of 1.6 is folded to
        // 0.4, which has the same colour, and runs down to 0, so the lamps fade to `LedColor1`
        // without a jump.
        ledPhase = isBlinking ? Maths.Repeat(ledPhase + step, 2) : MathF.Max(Maths.PingPong(ledPhase, 1) - step, 0);
        foreach (var led in leds) led.Color = Color.Lerp(LedColor1, LedColor2, Maths.PingPong(ledPhase, 1));
    }

    void HoldEffects(bool isHeld)
    {
        if (isHeld) AudioStop();
        foreach (var smoke in (Particles?[])[smoke_canon1, smoke_canon2, RailGunSmoke])
        {
            // Smoke that is neither playing nor stopped is paused, and only that is resumed; smoke
            // that had ended before the pause stays off. The sound is stopped outright and waits
            // for the next `AudioStartFiring`.
            if (isHeld && smoke is { IsPlaying: true }) smoke.Pause();
            else if (!isHeld && smoke is { IsPlaying: false, IsStopped: false }) smoke.Play();
        }
    }

    void SwitchFlashes(bool isOn)
    {
        spawnFire_canon1?.IsOn = isOn;
        spawnFire_canon2?.IsOn = isOn;
    }
}
