using System.Diagnostics.CodeAnalysis;
using static Halvex.Game.EaseFunction;

namespace Halvex.Game;

/// Moves, turns and scales an object side by side, each with its own delay and curve, and may break it after a while.
/// A part whose time is 0 is left out. It stands still in a pause and stops for good when the mission ends.
public class ObjectAnimation : Component
{
    const float BreakDelay = 0.1f;

    /// This object when empty.
    public SceneObject? manualTarget;

    /// It runs; set in the scene, it starts by itself.
    public bool isActive = true;

    /// It starts over whenever it is enabled later.
    public bool isActiveOnEnable = true;

    public bool ignoreScenecontroller;

    /// When not empty, it starts in this mission only.
    public string mission_toActivate = "";

    /// A note for the level's author.
    public string Commentary = "";

    public SceneObject? obj_show_on_start, obj_show_on_finish;

    public float TimeAniPosition, DelayTimeAniPosition;
    public bool isLoopPosition;

    /// Positions count from where the object was created.
    public bool isOffsetPosition = true;

    /// `customValues` takes the position from the three curves for x, y and z.
    public tipoEase _tipoEasePosition;

    public Curve? customCurvePosition, customCurvePositionX, customCurvePositionY, customCurvePositionZ;
    public Vector3 initial_Position, target_Position;

    public float TimeAniRotating, DelayTimeAniRotating;

    /// It spins for ever by `rotation_add` degrees a second.
    public bool isRotatingAdditive;

    public Vector3 rotation_add;
    public bool isLoopRotation;

    /// Blends the three angles one by one, and so may take more than the shortest way.
    public bool isMore360;

    public tipoEase _tipoEaseRotating;
    public Curve? customCurveRotation;
    public Vector3 initial_rotation = Vector3.One, target_rotation = Vector3.One;

    public float TimeAniScale, DelayTimeAniScale;
    public tipoEase _tipoEase;
    public Curve? customCurveScale;
    public Vector3 initial_scale = Vector3.One, target_scale = Vector3.One;

    /// Seconds until the `DestructionSimple` of this object breaks; 0 for never.
    public float DelayTimeApplyForce;

    /// From the object to the point that it is thrown away from.
    public Vector3 forceToApply;

    Transform myrect;
    Vector3 starting_position;
    float countertimePosition, countertimeRotation, countertimeScale, counterTimeDestroying;
    bool isPositioning, isRotating, isScaling, isDestroying;
    bool isBeingCreated;

    Vector3 Origin => isOffsetPosition ? starting_position : Vector3.Zero;

    bool HasAxisCurves => _tipoEasePosition == tipoEase.customValues;

    public void Starting() => Starting(0);

    public void StartingAndShow()
    {
        Object.IsOn = true;
        Starting();
    }

    public void Pause() => isActive = false;

    /// Position and scale begin at that share of their time.
    public void Starting(float PorcentageToStart)
    {
        // On an object that was never on, nothing is known yet of where it rests.
        if (myrect == null) TakeRest();
        isActive = mission_toActivate == "" || mission_toActivate == Startup.Mission;
        if (!isActive) return;

        (isPositioning, isRotating, isScaling) = (TimeAniPosition > 0, TimeAniRotating > 0, TimeAniScale > 0);
        isDestroying = DelayTimeApplyForce > 0 && Get<DestructionSimple>() != null;
        (countertimePosition, countertimeScale) = (TimeAniPosition * PorcentageToStart, TimeAniScale * PorcentageToStart);
        countertimeRotation = counterTimeDestroying = 0;

        if (isPositioning) myrect.LocalPosition = Origin + (HasAxisCurves ? OnAxisCurves(PorcentageToStart) : initial_Position);
        if (isRotating && !isRotatingAdditive)
            myrect.LocalEulerAngles = initial_rotation * StartFactor(_tipoEaseRotating, customCurveRotation, 0);
        if (isScaling) myrect.LocalScale = initial_scale * StartFactor(_tipoEase, customCurveScale, PorcentageToStart);
        obj_show_on_start.Live?.IsOn = true;
    }

    protected override void OnCreated()
    {
        if (myrect == null) TakeRest();
        isBeingCreated = Enabled;
        if (!isActive) return;
        Starting();

        // Which mission runs is known only once the scene has started.
        if (!isActive) Invoke(nameof(Starting), 0);
    }

    protected override void OnEnabled()
    {
        if (isActiveOnEnable && !isBeingCreated) Starting();
        isBeingCreated = false;
    }

    protected override void OnFrame()
    {
        if (!ignoreScenecontroller && SceneController.instance.Live?.IsEnding == true) isActive = false;
        if (!isActive || (!ignoreScenecontroller && MissionPause.IsOn)) return;

        if (isDestroying) CountToBreak();
        if (isPositioning) Move();
        if (isRotating) Turn();
        if (isScaling) Scale();
        if (isDestroying || isPositioning || isRotating || isScaling) return;
        isActive = false;
        obj_show_on_finish.Live?.IsOn = true;
    }

    [MemberNotNull(nameof(myrect))]
    void TakeRest()
    {
        myrect = manualTarget.Live?.Transform ?? Transform;
        starting_position = myrect.LocalPosition;
    }

    void CountToBreak()
    {
        counterTimeDestroying += Time.Delta;
        isDestroying = counterTimeDestroying <= DelayTimeApplyForce;
        if (!isDestroying) Get<DestructionSimple>()?.AutoDestruction(Transform.Position + forceToApply, BreakDelay);
    }

    void Move()
    {
        float progress = Advance(ref countertimePosition, DelayTimeAniPosition, TimeAniPosition);
        if (progress < 0) return;
        if (progress >= 1 && isLoopPosition)
        {
            (countertimePosition, myrect.LocalPosition) = (0, starting_position);
            return;
        }

        isPositioning = progress < 1;
        float way = Way(_tipoEasePosition, progress, customCurvePosition);
        myrect.LocalPosition =
            Origin + (HasAxisCurves ? OnAxisCurves(progress) : Vector3.Lerp(initial_Position, target_Position, way));
    }

    void Turn()
    {
        if (isRotatingAdditive)
        {
            myrect.Rotate(rotation_add * Time.Delta);
            return;
        }

        float progress = Advance(ref countertimeRotation, DelayTimeAniRotating, TimeAniRotating);
        if (progress < 0) return;
        if (progress >= 1 && isLoopRotation)
        {
            countertimeRotation = 0;
            return;
        }

        isRotating = progress < 1;
        float way = Way(_tipoEaseRotating, progress, customCurveRotation);
        myrect.LocalRotation = isMore360
            ? Quaternion.Euler(Vector3.Lerp(initial_rotation, target_rotation, way))
            : Quaternion.Slerp(Quaternion.Euler(initial_rotation), Quaternion.Euler(target_rotation), way);
    }

    void Scale()
    {
        float progress = Advance(ref countertimeScale, DelayTimeAniScale, TimeAniScale);
        if (progress < 0) return;
        isScaling = progress < 1;
        myrect.LocalScale = Vector3.Lerp(initial_scale, target_scale, Way(_tipoEase, progress, customCurveScale));
    }

    Vector3 OnAxisCurves(float progress) => new(
        customCurvePositionX?.Evaluate(progress) ?? 0, customCurvePositionY?.Evaluate(progress) ?? 0,
        customCurvePositionZ?.Evaluate(progress) ?? 0);

    /// Below 0 during the delay.
    static float Advance(ref float clock, float delay, float duration) => ((clock += Time.Delta) - delay) / duration;

    static float Way(tipoEase ease, float progress, Curve? curve) => progress < 1 ? EaseValue(ease, progress, curve) : 1;

    static float StartFactor(tipoEase ease, Curve? curve, float progress) =>
        ease == tipoEase.custom ? EaseValue(ease, progress, curve) : 1;
}
