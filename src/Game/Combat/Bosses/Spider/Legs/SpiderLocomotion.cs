/*
 * Walks a spider robot with one routine for each motor leg; `requests` decides whose turn it is,
 * and `LegsOnGround` whether it may be taken. The first `Move` starts these routines and a sync
 * routine, and later calls only refresh where the feet land. After `SynchronizationTime` the sync
 * routine lets the legs finish and clears `isMoving`, so that the next `Move` starts a fresh
 * round. `Stop` winds the legs down in the same way, but starts nothing afterwards. The legs'
 * transition events bring about the recounts on which waiting legs and `CanMove` depend.
 */
using static Halvex.Game.SpiderLegAnimator;

namespace Halvex.Game;

/// The gait of a spider robot. Legs lift in the order of a shared queue, and only while enough others stand; every so often
/// all are wound down, so that they start again in step. The body may move while a leg pushes.
public class SpiderLocomotion : Component
{
    /// A push gives way once the cosine of the body's tilt has fallen to this.
    const float PushTilt = 0.6f;

    public int MinimumLegsOnGround = 2;
    public SpiderLegAnimator[] MotorLegs = [], NonMotorLegs = [];
    /// <summary>
    /// Entry i belongs to leg i of `MotorLegs`, so there must be at least one entry for each leg.
    /// </summary>
    public SpiderLegAnimState[] MotorLegsParams = [];
    public float SynchronizationTime = 1;
    public bool shuffleOrder;

    /// Tells front legs from back legs; its own transform when empty.
    public Transform? Pivot;

    public bool isMoving, stopRequested;

    Queue<int> requests;
    Routine?[] motorLegsCoroutines;
    Routine? stopMovementCoroutine, syncMovementCoroutine;
    int[] motorLegsOrder;

    public event OnTransition? OnAnimationTransitionBegin, OnAnimationTransitionEnd;

    public int SteppingLegs { get; private set; }

    public int LegsOnGround { get; private set; }

    /// <summary>
    /// A leg counts as stepping while it holds its foothold, so the body may move only while at
    /// least one unbroken leg pushes.
    /// </summary>
    public bool CanMove => SteppingLegs > 0;

    public bool IsStopping => stopRequested;

    /// About how far the body travels during one push.
    public float Stride { get; set; }

    protected override void OnCreated()
    {
        Pivot ??= Transform;
        requests = [];
        motorLegsCoroutines = new Routine?[MotorLegs.Length];
        motorLegsOrder = Array.ConvertAll(MotorLegsParams, leg => leg.index);
        LegsOnGround = MotorLegs.Length;
        foreach (var leg in MotorLegs)
        {
            leg.OnTransitionBegin += notifyTransitionBegin;
            leg.OnTransitionEnd += notifyTransitionEnd;
        }
    }

    public void Initialize()
    {
        Destroy();
        foreach (var leg in MotorLegs) leg.Initialize();
    }

    /// Called every frame with the body's next place.
    public void Move(Vector3 destination)
    {
        Vector3 heading = (destination - Transform.Position).Flat.Normalized;
        // With a `Stride` of 2 the feet land 1 ahead of their rest points. A destination straight
        // above, below or at the body gives no heading, and the last lead stays.
        if (heading != Vector3.Zero)
            foreach (var leg in MotorLegs) leg.Lead = heading * (Stride / 2);
        if (isMoving) return;

        (isMoving, stopRequested) = (true, false);
        StopRoutine(stopMovementCoroutine);
        if (shuffleOrder) MiscUtils.Shuffle(motorLegsOrder);
        // The places may have been dealt out anew, so old requests could name the wrong legs. A
        // leg that still waits asks again on its next pass.
        requests.Clear();
        for (int i = 0; i < MotorLegs.Length; i++)
        {
            var (leg, state) = (MotorLegs[i], MotorLegsParams[i]);
            state.index = motorLegsOrder[i];
            state.Reset();
            if (state.IsDamaged) EndCycle(i);
            // A leg still in its cycle keeps its routine: with the stop requests cleared it goes
            // on stepping, and a second routine would fight over the same foot.
            if (motorLegsCoroutines[i] is { IsDone: false }) continue;
            motorLegsCoroutines[i] = StartRoutine(state.IsDamaged
                ? brokenMotorLegUpdate(leg, state) : motorLegUpdate(leg, state));
        }
        syncMovementCoroutine = StartRoutine(syncLegs());
    }

    /// The legs finish the steps that they have begun.
    public void Stop()
    {
        if (!isMoving) return;
        (isMoving, stopRequested) = (false, true);
        StopRoutine(syncMovementCoroutine);
        stopMovementCoroutine = StartRoutine(stopMovement());
    }

    public void HoldOnPosition(float time, float upThreshold)
    {
        if (isMoving) return;
        foreach (var leg in MotorLegs) leg.HoldOn(time, upThreshold);
    }

    public void StopAllLegs()
    {
        for (int i = 0; i < MotorLegs.Length; i++) StopLeg(i);
    }

    public void StopLeg(int index)
    {
        // The routine goes first, as it would take the idle leg for one that has finished and
        // start the next movement.
        EndCycle(index);
        MotorLegs[index].StopCurrentAnim();
    }

    public void PlayMotorLegsScoopAnim()
    {
        StopAllLegs();
        foreach (var leg in MotorLegs) leg.PlayScoopAnimation();
    }

    public void PlayMotorLegsNeutralAnim()
    {
        StopAllLegs();
        foreach (var leg in MotorLegs) leg.PlayNeutralAnimation();
    }

    /// Ends the walk on the spot, with every leg in its rest pose.
    public new void Destroy()
    {
        StopAllRoutines();
        foreach (var leg in MotorLegs.Concat(NonMotorLegs)) leg.SetNeutral();
        foreach (var state in MotorLegsParams) state.moving = false;
        isMoving = stopRequested = false;
        // `SetNeutral` raises no transition event, so the recount has to be made here.
        UpdateLegsOnGroundCounter();
    }

    public int CountMotorLegsOnState(AnimationStates state) => MotorLegs.Count(leg => leg.CurrentState == state);

    public int CountNonMotorLegsOnState(AnimationStates state) => NonMotorLegs.Count(leg => leg.CurrentState == state);

    /// Counts afresh, so that a movement that is cut short cannot leave the counts wrong.
    public void UpdateLegsOnGroundCounter()
    {
        SteppingLegs = LegsOnGround = 0;
        foreach (var leg in MotorLegs)
        {
            // This goes by the leg's own flag, whereas `Move` chooses the routine by the flag in
            // the leg's state.
            if (leg.IsDamaged) continue;
            if (!leg.IsLifted) LegsOnGround++;
            if (leg.CurrentTransition == AnimationStatesTransitions.HOLDINGON) SteppingLegs++;
        }
    }

    void notifyTransitionBegin(SpiderLegAnimator leg, AnimationStatesTransitions transition)
    {
        UpdateLegsOnGroundCounter();
        OnAnimationTransitionBegin?.Invoke(leg, transition);
    }

    void notifyTransitionEnd(SpiderLegAnimator leg, AnimationStatesTransitions transition)
    {
        UpdateLegsOnGroundCounter();
        OnAnimationTransitionEnd?.Invoke(leg, transition);
    }

    IEnumerator motorLegUpdate(SpiderLegAnimator leg, SpiderLegAnimState state)
    {
        state.moving = true;
        if (state.CorrectPosition) leg.PressOntoGround();
        // Staggers the first requests: with a delay of 0.05, the leg at place 3 asks after 0.15
        // seconds.
        if (state.delay > 0) yield return Wait.Seconds(state.delay * state.index);
        // Stop requests are looked at only between cycles, so a foot that has been lifted is
        // always put down and pushes before the routine ends by itself.
        while (!stopRequested && !state.stopRequested)
        {
            if (!requests.Contains(state.index)) requests.Enqueue(state.index);
            // With four legs standing and a minimum of 2, the first two in the queue may lift; the
            // third finds 2 on the ground and waits. A scoop recounts as it begins, so the next
            // leg to look already sees the lower number.
            if (requests.Peek() != state.index || LegsOnGround <= MinimumLegsOnGround)
            {
                if (state.CorrectPosition) leg.PressOntoGround();
                yield return null;
                continue;
            }
            requests.Dequeue();

            leg.PlayScoopAnimation();
            while (!leg.IsIdle) yield return null;
            if (state.ScoopWait > 0) yield return Wait.Seconds(state.ScoopWait);
            leg.PlayStep1Animation(Pivot!.Forward);
            while (!leg.IsIdle) yield return null;
            if (state.HalfStepWait > 0) yield return Wait.Seconds(state.HalfStepWait);
            leg.PlayStepAnimation();
            while (!leg.IsIdle) yield return null;
            leg.HoldOn(state.StepWait, PushTilt);
            // The tilt may end the hold early (a cosine of 0.6 is about 53 degrees), but the leg
            // still waits out the whole push before it asks again.
            yield return Wait.Seconds(state.StepWait);
            while (!leg.IsIdle) yield return null;
        }
        state.moving = false;
    }

    /// <summary>
    /// Runs until `EndCycle` or `Destroy` stops it. It leaves `moving` false, so `WindDown` does
    /// not wait for a leg that would never finish.
    /// </summary>
    static IEnumerator brokenMotorLegUpdate(SpiderLegAnimator leg, SpiderLegAnimState state)
    {
        while (true)
        {
            if (state.CorrectPosition) leg.Drag();
            yield return state.CorrectPosition ? null : Wait.Seconds(state.NeutralWait);
        }
    }

    IEnumerator syncLegs()
    {
        yield return Wait.Seconds(SynchronizationTime);
        while (!WindDown()) yield return null;
        isMoving = false;
    }

    IEnumerator stopMovement()
    {
        while (!WindDown()) yield return null;
        foreach (var leg in MotorLegs) leg.Lead = Vector3.Zero;
        // `IsStopping` stays true for one more frame after the last leg has finished.
        yield return null;
        stopRequested = false;
    }

    /// Asks every leg to finish its step; true once all have.
    bool WindDown()
    {
        bool areAllIdle = true;
        foreach (var state in MotorLegsParams)
        {
            if (state.moving) state.RequestStop();
            areAllIdle &= !state.moving;
        }
        if (!areAllIdle) return false;

        // The walking routines are over by now, but those of broken legs still run and are ended
        // here.
        for (int i = 0; i < MotorLegs.Length; i++) EndCycle(i);
        return true;
    }

    void EndCycle(int index)
    {
        StopRoutine(motorLegsCoroutines[index]);
        MotorLegsParams[index].moving = false;
    }
}
