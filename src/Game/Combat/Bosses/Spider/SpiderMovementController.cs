/*
 * Runs two routines side by side. The state's own routine calls Walk each frame, which moves the
 * robot along the current path by `actualspeed` and announces each new patch; OnMove turns the
 * legs' pushes into that speed and the body's bob through Pulse. States lead from Idle over
 * GoingToPatrolPoint to Patrolling, and changeState swaps the routine. PauseMovement and
 * ResumeMovement stop and restart only the state's routine, so the place on the route is kept.
 * Initialize has to run first, as it starts OnMove and enters the first state.
 */
namespace Halvex.Game;

/// Carries a spider robot along the way to its patrol route and then along that. The body advances only while legs push:
/// each push is one pulse of speed and one bob.
public class SpiderMovementController : Component, IHasSketch
{
    public enum SpiderFSMState { Idle, GoingToPatrolPoint, Patrolling, Dead }

    public delegate void PatchChangeDelegate(LinePatch p);

    /// The pulses leave about this share of the full speed.
    const float MeanSpeed = 0.72f;

    public SpiderFSMState initialState;

    /// Seconds before it sets out; below 0 it waits to be told.
    public float IdleTime;

    /// How often it walks an open route, forth or back.
    public int PatrolLoops;
    public BezierCurveParams InitialPath = new(), PatrolRoute = new();
    public float Targetspeed;
    public SpiderLocomotion locomotion;

    /// Its own transform when empty, like the helper and the centre of gravity.
    public Transform? ObjectToMove;
    public Transform MovementLookHelper, GravityCenter;
    public bool AttachToGround;
    public LayerMask WalkableAreasMask = LayerMask.Of(Layers.Scenery);
    public float raycastLength = 1;

    public Transform upperBody, lowerBody;

    /// How far each rises at the top of a push.
    public float UpperBodyFactor = 0.05f, LowerBodyFactor = 0.05f;

    Transform tr;
    BezierCurveParams? currentPath;
    LinePatch? currentPatch;
    Routine? currentStateCoroutine;
    /// <summary>
    /// Metres along the path, metres per second as Pulse last set them, and the time at which a leg
    /// last began to hold.
    /// </summary>
    float actualDistance, actualspeed, lastStepTime;
    int pingpong = 1;
    Vector3 upperBodyOffset, lowerBodyOffset;
    Quaternion upperBodyRotation, lowerBodyRotation, movementHelperRotation;

    public event PatchChangeDelegate? OnPatch_Change;

    public SpiderFSMState CurrentState { get; private set; }

    /// Ends of the patrol route that it has reached.
    public int Loops { get; private set; }

    /// <summary>
    /// While it is false, OnMove starts no push and Walk moves no legs.
    /// </summary>
    public bool IsMoving { get; private set; }

    public LinePatchNavigationData PatchData => field ??= new();

    public LinePath? CurrentPath => currentPath?.Curve.Live;

    /// Holds the legs still for so many seconds. Nothing in play does.
    public IEnumerator pauseMovementChecker(float time)
    {
        for (; time > 0; time -= Time.Delta)
        {
            locomotion.Stop();
            yield return null;
        }
    }

    /// <summary>
    /// Keeps the rest pose from which each later bob and crouch is measured, so it has to run
    /// before the body is moved.
    /// </summary>
    protected override void OnCreated()
    {
        tr = ObjectToMove ?? Transform;
        MovementLookHelper ??= tr;
        GravityCenter ??= tr;
        (upperBodyOffset, upperBodyRotation) = (upperBody.LocalPosition, upperBody.LocalRotation);
        (lowerBodyOffset, lowerBodyRotation) = (lowerBody.LocalPosition, lowerBody.LocalRotation);
        movementHelperRotation = MovementLookHelper.LocalRotation;
        locomotion.OnAnimationTransitionBegin += OnStep;
    }

    public void Initialize()
    {
        StopAllRoutines();
        upperBody.SetLocal(upperBodyOffset, upperBodyRotation);
        lowerBody.SetLocal(lowerBodyOffset, lowerBodyRotation);
        MovementLookHelper.LocalRotation = movementHelperRotation;
        (currentPatch, actualspeed) = (null, 0);
        locomotion.Initialize();
        StartRoutine(OnMove());
        // Not changeState, which ignores a state that is already the current one.
        EnterState(initialState);
    }

    public void changeState(SpiderFSMState newState)
    {
        if (newState == CurrentState) return;
        // Idle and GoToPatrol get here as their last step, because this stops the routine they run
        // in.
        StopRoutine(currentStateCoroutine);
        EnterState(newState);
    }

    public void SetIdleState() => changeState(SpiderFSMState.Idle);

    public void SetGoingToPatrolState() => changeState(SpiderFSMState.GoingToPatrolPoint);

    public void SetPatrollingState() => changeState(SpiderFSMState.Patrolling);

    public void SetDeadState() => changeState(SpiderFSMState.Dead);

    public void SetPatrolRoute(LinePath path)
    {
        PatrolRoute.Curve = PatchData.path = path;
        PatchData.Reset();
    }

    public void PauseMovement()
    {
        if (!IsMoving) return;
        StopRoutine(currentStateCoroutine);
        IsMoving = false;
        locomotion.Stop();
    }

    public void ResumeMovement()
    {
        if (IsMoving) return;
        (IsMoving, actualspeed) = (true, 0);
        if (CurrentState is not (SpiderFSMState.Patrolling or SpiderFSMState.GoingToPatrolPoint)) return;
        StopRoutine(currentStateCoroutine);
        // Not through EnterState, which would put the distance and the loops back to 0.
        currentStateCoroutine = StartRoutine(CurrentState == SpiderFSMState.Patrolling ? Patrol() : GoToPatrol());
    }

    /// <summary>
    /// True in both walking states unless the patch forbids it; before the first patch is known it
    /// is true as well.
    /// </summary>
    public bool CanShootFromHere() =>
        CurrentState is SpiderFSMState.GoingToPatrolPoint or SpiderFSMState.Patrolling && currentPatch?.CanShoot != false;

    public bool IsJumpPatch() => currentPatch is { Jump: true };

    public void AlignUp() => AlignBodyUp(MovementLookHelper.Up);

    public void AlignBodyUp(Vector3 normal)
    {
        upperBody.Rotation = Quaternion.FromTo(upperBody.Up, normal) * upperBody.Rotation;
        lowerBody.Rotation = Quaternion.FromTo(lowerBody.Up, normal) * lowerBody.Rotation;
    }

    public void MoveBody(Vector3 upperBodyOffset, Vector3 lowerBodyOffset) =>
        (upperBody.LocalPosition, lowerBody.LocalPosition) = (upperBodyOffset, lowerBodyOffset);

    /// Metres from the rest pose, along each part's own up.
    public void MoveBody(float upperBodyFactor, float lowerBodyFactor) =>
        MoveBody(upperBodyOffset + upperBody.Up * upperBodyFactor, lowerBodyOffset + lowerBody.Up * lowerBodyFactor);

    public void SnapToGround()
    {
        // Without ground within `raycastLength` the robot stays where it is.
        if (FindGround(out Hit ground)) tr.Position = ground.Point;
    }

    public void Draw(Sketch lines)
    {
        const float HitSize = 0.15f;
        lines.Line(GravityCenter.Position, GravityCenter.Position + Vector3.Down * raycastLength, Palette.Gold);
        if (FindGround(out Hit ground)) lines.Cube(ground.Point, HitSize, Palette.Gold);
    }

    /// <summary>
    /// Looks along the helper's own down, not the world's, so it finds walls and slopes too.
    /// </summary>
    bool FindGround(out Hit ground) =>
        Physics.Raycast(GravityCenter.Position, -MovementLookHelper.Up, out ground, raycastLength, WalkableAreasMask);

    void EnterState(SpiderFSMState state)
    {
        CurrentState = state;
        IsMoving = false;
        switch (state)
        {
            case SpiderFSMState.Idle:
                locomotion.Stop();
                actualspeed = 0;
                // Below 0 no routine starts, and the robot waits for a call of changeState.
                if (IdleTime >= 0) currentStateCoroutine = StartRoutine(Idle());
                break;
            case SpiderFSMState.Dead:
                // Ends OnMove too, which only Initialize starts again.
                StopAllRoutines();
                locomotion.Destroy();
                break;
            default:
                if (state == SpiderFSMState.Patrolling) Loops = 0;
                currentPath = state == SpiderFSMState.Patrolling ? PatrolRoute : InitialPath;
                (actualDistance, pingpong, IsMoving) = (0, 1, true);
                PatchData.Reset();
                currentStateCoroutine = StartRoutine(state == SpiderFSMState.Patrolling ? Patrol() : GoToPatrol());
                break;
        }
    }

    IEnumerator Idle()
    {
        yield return Wait.Seconds(IdleTime);
        SetGoingToPatrolState();
    }

    IEnumerator GoToPatrol()
    {
        while (Walk()) yield return null;
        yield return null;
        SetPatrollingState();
    }

    IEnumerator Patrol()
    {
        while (Walk() || TurnBack()) yield return null;
        IsMoving = false;
        locomotion.Stop();
    }

    bool TurnBack()
    {
        // With `PatrolLoops` 2 it walks forth and back: the first end makes `Loops` 1 and turns
        // it, the second makes it 2 and stops it. With 0 or 1 it stops at the first end; below 0
        // as well, but without counting. A closed route does not get here.
        if (CurrentPath == null || PatrolLoops < 0 || ++Loops >= PatrolLoops) return false;
        pingpong = -pingpong;
        // Starts from the very end, dropping what the last frame overshot.
        actualDistance = pingpong < 0 ? CurrentPath.TotalDistance : 0;
        return true;
    }

    /// Advances by one frame; false at an end of the path.
    bool Walk()
    {
        if (CurrentPath is not { } path) return false;
        actualDistance += actualspeed * Time.Delta * pingpong;
        // On a closed path of 10 m, 10.5 becomes 0.5.
        if (path.loop && path.TotalDistance > 0) actualDistance = Maths.Repeat(actualDistance, path.TotalDistance);

        var patch = path.GetPatchFromDistance(actualDistance, out float along, out PatchData.index);
        // An overshoot is clamped, so the robot stops exactly at the end of the path.
        PatchData.t = Maths.Clamp01(along);
        if (patch != currentPatch)
        {
            (currentPatch, PatchData.p, PatchData.path) = (patch, patch, path);
            OnPatch_Change?.Invoke(patch);
        }

        // Uses the distance before clamping, or the end would not be noticed.
        bool isOnPath = path.loop || (actualDistance >= 0 && actualDistance <= path.TotalDistance);
        Vector3 point = path.GetPoint01(patch, PatchData.t);
        if (isOnPath && IsMoving) locomotion.Move(point);
        MovementLookHelper.LocalRotation = Quaternion.LookRotation(path.GetDirection(patch), path.GetRealNormal(patch));
        // AlignUp reads the helper's up, so the helper is turned first.
        if (patch.ForceToAlign) AlignUp();
        tr.LocalPosition = point;
        // After the move, because the ray has to start from the new place.
        if (AttachToGround && patch.SnapToGround) SnapToGround();
        return isOnPath;
    }

    void OnStep(SpiderLegAnimator leg, SpiderLegAnimator.AnimationStatesTransitions transition)
    {
        if (transition == SpiderLegAnimator.AnimationStatesTransitions.HOLDINGON) lastStepTime = Time.Now;
    }

    // Between pushes it leaves the body's pose alone: a crouch or a recoil may be moving it.
    IEnumerator OnMove()
    {
        float push = locomotion.MotorLegsParams[0].StepWait;
        while (true)
        {
            // 2 m/s with pushes of 0.5 s give 2 * 0.72 * 0.5 = 0.72 m. Taken anew before each
            // push, so a changed `Targetspeed` reaches the legs.
            locomotion.Stride = Targetspeed * MeanSpeed * push;
            yield return null;
            if (!locomotion.CanMove || !IsMoving) continue;

            float stepAt = lastStepTime, height = 0;
            for (float left = push / 2; left > 0 && locomotion.CanMove;)
            {
                left -= Time.Delta;
                // `left` starts at half of `push`, so speed climbs from a half to the full and
                // height from 0.125 to 1.
                float progress = 1 - Maths.Clamp01(left / push);
                Pulse(progress, height = progress * progress * progress);
                yield return null;
            }
            // Holds the top for as long as passed between the last step before the push and the
            // newest one: 0.2 s for steps at 10.0 and 10.2, nothing if no new step came.
            for (float left = lastStepTime - stepAt; left > 0 && locomotion.CanMove; left -= Time.Delta) yield return null;
            for (float left = push / 2; left > 0 && locomotion.CanMove;)
            {
                left -= Time.Delta;
                // Speed falls from 0.875 to 0, slowly at first and then faster.
                float spent = MathF.Pow(1 - Maths.Clamp01(left / push), 3);
                Pulse(1 - spent, height * (1 - spent));
                yield return null;
            }
            // Also ends a push that was cut short, so the body goes back to rest and the speed to
            // 0.
            Pulse(speed: 0, height: 0);
        }
    }

    void Pulse(float speed, float height)
    {
        actualspeed = Targetspeed * speed;
        MoveBody(upperBodyOffset + tr.Up * (UpperBodyFactor * height), lowerBodyOffset + tr.Up * (LowerBodyFactor * height));
    }
}
