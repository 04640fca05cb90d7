namespace Halvex.Game;

/// One leg of a spider robot: its pose, and the five movements that the gait strings into steps. A movement takes its first
/// step inside the call that starts it, and the others in `OnFrame`: so it has always ended before a routine looks at it.
public partial class SpiderLegAnimator : Component
{
    public enum AnimationStates { SCOOP, NEUTRAL, STEP, HALFSTEP, HOLDON }

    public enum AnimationStatesTransitions { NONE, SCOOPING, NEUTRAL, STEPPING, HALFSTEPPING, HOLDINGON }

    public delegate void OnTransition(SpiderLegAnimator leg, AnimationStatesTransitions transition);

    public bool UseRaycast = true;
    public LayerMask mask = LayerMask.Of(Layers.Scenery);

    /// The leg's object has a negative x scale.
    public bool isMirrored;
    public bool IsDamaged;

    /// The body, with which a lifted foot travels; the leg's parent when empty.
    public Transform Root;
    public Transform hip, pelvis, knee, ankle;

    /// Bones that copy the pose, for a model that does not hang on the solved ones.
    public Transform? modelHip, modelPelvis, modelKnee;
    public Transform NeutralPosition, ScoopPosition;

    public float ScoopTime = 1, NeutralTime = 1, StepTime = 0.5f, HalfStepTime = 0.1f;

    // Degrees from the rest pose: to either side, then down and up.
    public bool ApplyConstraints;
    public float YRotHipMaxAngle = 180;
    public float ZRotHipMaxAngle = 180, ZRotHipMinAngle = 180;
    public float ZRotKneeMaxAngle = 180, ZRotKneeMinAngle = 180;

    IK1SpiderAnalytic ik;
    Quaternion defaultRotHip, defaultRotPelvis, defaultRotKnee;
    Vector3 legOrientation;

    // The running movement. Its ends are in the body's frame.
    Vector3 from, to, upAtStart;
    float duration, timeLeft, upThreshold;

    /// Where in the world the foot stands, for as long as it does.
    Vector3? foothold;

    public event OnTransition? OnTransitionBegin, OnTransitionEnd;

    public AnimationStates CurrentState { get; private set; }

    public AnimationStatesTransitions CurrentTransition { get; private set; }

    public bool IsIdle => CurrentTransition == AnimationStatesTransitions.NONE;

    /// From the beginning of a scoop to the end of its step.
    public bool IsLifted { get; private set; }

    /// How far ahead of its rest point the foot lands, so that the body passes over it half-way through the push.
    public Vector3 Lead { get; set; }

    Vector3 Landing => NeutralPosition.Position + Lead;

    protected override void OnCreated()
    {
        static Vector3 Sideways(float degrees) => Quaternion.Euler(0, degrees, 0) * Vector3.Left;
        static Vector3 Downwards(float degrees) =>
            new(-MathF.Cos(degrees * Maths.Deg2Rad), -MathF.Sin(degrees * Maths.Deg2Rad), 0);

        Root ??= Transform.Parent!;
        (defaultRotHip, defaultRotPelvis, defaultRotKnee) = (hip.LocalRotation, pelvis.LocalRotation, knee.LocalRotation);
        ik = new IK1SpiderAnalytic
        {
            ApplyConstraints = ApplyConstraints,
            HipMinRotY = Sideways(YRotHipMaxAngle),
            HipMaxRotY = Sideways(-YRotHipMaxAngle),
            PelvisMinRotZ = Downwards(-ZRotHipMinAngle),
            PelvisMaxRotZ = Downwards(ZRotHipMaxAngle),
            KneeMinRotZ = Downwards(-ZRotKneeMinAngle),
            KneeMaxRotZ = Downwards(ZRotKneeMaxAngle),
        };
    }

    protected override void OnStarted()
    {
        if (modelHip != null) hip.Position = modelHip.Position;
        if (modelKnee != null) knee.Position = modelKnee.Position;
        if (IsIdle) Initialize();
    }

    protected override void OnFrame()
    {
        if (!IsIdle) Advance();
    }

    // The body has moved by now, whoever moved it.
    protected override void OnAfterFrame()
    {
        if (foothold is { } planted) SolveIK(planted);
    }

    public void Initialize()
    {
        SetNeutral();
        (CurrentState, Lead) = (AnimationStates.NEUTRAL, Vector3.Zero);
        legOrientation = -hip.Right;
    }

    public void SolveIK(Vector3 target)
    {
        (hip.LocalRotation, pelvis.LocalRotation, knee.LocalRotation) = (defaultRotHip, defaultRotPelvis, defaultRotKnee);
        if (isMirrored)
        {
            Vector3 local = Transform.InverseTransformPoint(target);
            Mirror();
            target = Transform.TransformPoint(local);
        }
        ik.Solve(Root, hip, pelvis, knee, ankle, target);
        ik.TurnKnee(knee, ankle);
        modelHip?.LocalRotation = hip.LocalRotation;
        modelPelvis?.LocalRotation = pelvis.LocalRotation;
        modelKnee?.LocalRotation = knee.LocalRotation;
        if (isMirrored) Mirror();
    }

    /// Drops whatever it was doing; the leg then goes wherever the body goes.
    public void SetNeutral()
    {
        (CurrentTransition, IsLifted, foothold) = (AnimationStatesTransitions.NONE, false, null);
        SolveIK(NeutralPosition.Position);
    }

    /// Stands the foot where the line of the shin meets the ground, or else where it is.
    public void PressOntoGround()
    {
        float reach = MathF.Max(Vector3.Distance(hip.Position, NeutralPosition.Position), ankle.LocalPosition.Length());
        bool isFound = Physics.Raycast(knee.Position, (ankle.Position - knee.Position).Normalized, out Hit ground, reach, mask);
        foothold = isFound ? ground.Point : foothold ?? ankle.Position;
    }

    /// A broken leg trails from the body, with its foot at `ScoopPosition`.
    public void Drag()
    {
        foothold = null;
        SolveIK(ScoopPosition.Position);
        PressOntoGround();
    }

    public void PlayScoopAnimation()
    {
        IsLifted = true;
        Swing(AnimationStatesTransitions.SCOOPING, ScoopTime, ScoopPosition.Position);
    }

    public void PlayNeutralAnimation() => Swing(AnimationStatesTransitions.NEUTRAL, NeutralTime, NeutralPosition.Position);

    /// The half step ends raised above the middle of the way; half as high for a leg that points backwards.
    public void PlayStep1Animation(Vector3 movementDirection)
    {
        float lift = Vector3.Distance(ankle.Position, Landing) / (Vector3.Dot(movementDirection, legOrientation) < 0 ? 2 : 1);
        Swing(AnimationStatesTransitions.HALFSTEPPING, HalfStepTime, (ankle.Position + Landing) / 2 + Root.Up * lift);
    }

    public void PlayStepAnimation() =>
        PlayStepAnimationToDestination(GroundTowards(Landing, lengths: 2) ?? Landing);

    public void PlayStepAnimationToDestination(Vector3 dest) => Swing(AnimationStatesTransitions.STEPPING, StepTime, dest);

    /// Keeps the foot where it is, until the time is up or the cosine of the body's tilt has fallen to the threshold.
    public void HoldOn(float time, float threshold)
    {
        (foothold, IsLifted, upAtStart, upThreshold) = (foothold ?? ankle.Position, false, Root.Up, threshold);
        Begin(AnimationStatesTransitions.HOLDINGON, time);
    }

    public void StopCurrentAnim()
    {
        IsLifted = false;
        End(CurrentState);
    }

    void Swing(AnimationStatesTransitions movement, float seconds, Vector3 goal)
    {
        (from, to, foothold) = (Root.InverseTransformPoint(ankle.Position), Root.InverseTransformPoint(goal), null);
        Begin(movement, seconds);
    }

    void Begin(AnimationStatesTransitions movement, float seconds)
    {
        (CurrentTransition, duration, timeLeft) = (movement, seconds, seconds);
        OnTransitionBegin?.Invoke(this, movement);
        Advance();
    }

    void Advance()
    {
        if (CurrentTransition == AnimationStatesTransitions.HOLDINGON)
        {
            if (timeLeft <= 0 || Vector3.Dot(upAtStart, Root.Up) <= upThreshold) End(AnimationStates.HOLDON);
            else timeLeft -= Time.Delta;
            return;
        }
        if (timeLeft <= 0)
        {
            Arrive();
            return;
        }

        Vector3 point = Root.TransformPoint(Vector3.Slerp(from, to, 1 - timeLeft / duration));
        timeLeft -= Time.Delta;
        if (CurrentTransition == AnimationStatesTransitions.STEPPING && GroundTowards(point, lengths: 1) is { } ground)
            (point, timeLeft) = (ground, 0);
        SolveIK(point);
    }

    void Arrive()
    {
        SolveIK(Root.TransformPoint(to));
        if (CurrentTransition == AnimationStatesTransitions.STEPPING)
        {
            // The body has moved on since the step was planned, and the ground is seldom level.
            if (UseRaycast) PressOntoGround();
            (foothold, IsLifted) = (foothold ?? ankle.Position, false);
        }
        End(CurrentTransition switch
        {
            AnimationStatesTransitions.SCOOPING => AnimationStates.SCOOP,
            AnimationStatesTransitions.HALFSTEPPING => AnimationStates.HALFSTEP,
            AnimationStatesTransitions.STEPPING => AnimationStates.STEP,
            _ => AnimationStates.NEUTRAL,
        });
    }

    void End(AnimationStates reached)
    {
        var movement = CurrentTransition;
        (CurrentState, CurrentTransition) = (reached, AnimationStatesTransitions.NONE);
        OnTransitionEnd?.Invoke(this, movement);
    }

    Vector3? GroundTowards(Vector3 point, float lengths)
    {
        Vector3 way = point - ankle.Position;
        if (!UseRaycast || way.Normalized == Vector3.Zero) return null;
        return Physics.Raycast(ankle.Position, way.Normalized, out Hit ground, way.Length() * lengths, mask)
            ? ground.Point : null;
    }

    void Mirror() => Transform.LocalScale = Transform.LocalScale.WithX(-Transform.LocalScale.X);
}
