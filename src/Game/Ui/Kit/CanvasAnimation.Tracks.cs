/*
 * Holds the settings and the work of the four tracks that CanvasAnimation drives. Starting calls
 * the Start methods, which put the element into its first pose at once, so that it holds this pose
 * through a delay. OnFrame then passes each running track its progress from 0 to 1 through the
 * matching Step method. A track that ends clears its running flag, and the finish actions wait
 * until all four flags are down, so a track that loops holds them back.
 */
using static Halvex.Game.EaseFunction;

namespace Halvex.Game;

// A track runs when its time is above 0. A custom curve that is not set is a straight line; one for X, Y or Z is flat.
public partial class CanvasAnimation
{
    public float TimeAniPosition, DelayTimeAniPosition;
    public bool isLoopPosition;

    /// Positions count from where the element stood.
    public bool isOffsetPosition = true;
    public tipoEase _tipoEasePosition;
    public Curve? customCurvePosition, customCurvePositionX, customCurvePositionY, customCurvePositionZ;
    /// <summary>
    /// FindElement overwrites starting_position with the place where the element stood before its
    /// first start, so a value set beforehand is lost.
    /// </summary>
    public Vector3 starting_position, initial_Position, target_Position;

    public float TimeAniScale, DelayTimeAniScale;
    public bool isLoopScale;
    public tipoEase _tipoEase;
    public Curve? customCurveScale;
    public Vector3 initial_scale = Vector3.One, target_scale = Vector3.One;

    public float TimeAniRotating, DelayTimeAniRotating;
    public bool isLoopRotation;

    /// Turns the shortest way instead of angle by angle.
    public bool isSlerp = true;
    public tipoEase _tipoEaseRotating;
    public Curve? customCurveRotation;
    public Vector3 initial_rotation = Vector3.One, target_rotation = Vector3.One;

    /// A card that is told "Card_EndAnimation" when it has turned.
    public SceneObject? cartavinculada_onEndRotation;

    public float TimeAniAlpha, DelayTimeAniAlpha;

    /// Each start varies both the time and the delay by up to this much.
    public float DelayTimeAniAlpha_AmplitudDesviacion;

    /// Fades the element's group instead of its picture.
    public bool AffectCanvasGroup;
    public bool isLoopAlpha;
    public bool interactable_activateOnEnd;
    /// <summary>
    /// Measured in progress through the fade, not in alpha. At 1 the early switch in StepAlpha
    /// never happens, and finishedAnimation does it instead.
    /// </summary>
    public float interactable_activateOnEnd_percentage = 1;
    public tipoEase _tipoEaseAlpha;
    public Curve? customCurveAlpha;
    public float initial_Alpha, target_Alpha = 1;

    /// <summary>
    /// Seconds since the start or the last loop, delay included: with a delay of 1 and a time of 2,
    /// a counter of 2 gives a progress of 0.5.
    /// </summary>
    float countertimePosition, countertimeScale, countertimeRotation, countertimeAlpha;
    bool isPositioning, isScaling, isRotating, isAlphing;

    /// <summary>
    /// The time that OnFrame uses for the current fade. If the variation brings it to 0 or below,
    /// Advance reports 1 as soon as the delay is over.
    /// </summary>
    public float TimeAniAlphaFinal { get; private set; }

    public float DelayTimeAniAlphaFinal { get; private set; }

    void StartPosition()
    {
        if (TimeAniPosition <= 0) return;
        (isPositioning, countertimePosition) = (true, 0);
        MoveTo(_tipoEasePosition == tipoEase.customValues ? OnCurves(0) : initial_Position);
    }

    void StepPosition(float progress)
    {
        if (_tipoEasePosition == tipoEase.customValues)
        {
            MoveTo(OnCurves(progress));
            // The curves' last values remain as the final place; target_Position and
            // isLoopPosition have no effect in this mode.
            isPositioning = progress < 1;
        }
        else if (progress < 1)
        {
            MoveTo(Vector3.Lerp(initial_Position, target_Position, EaseValue(_tipoEasePosition, progress, customCurvePosition)));
        }
        else if (isLoopPosition)
        {
            // Counting from 0 repeats the delay as well, and the element waits it out at its
            // starting place, not at initial_Position.
            countertimePosition = 0;
            myrect.LocalPosition = starting_position;
        }
        else
        {
            isPositioning = false;
            MoveTo(target_Position);
        }
    }

    void MoveTo(Vector3 position) => myrect.LocalPosition = isOffsetPosition ? starting_position + position : position;

    Vector3 OnCurves(float progress) => new(
        customCurvePositionX?.Evaluate(progress) ?? 0,
        customCurvePositionY?.Evaluate(progress) ?? 0,
        customCurvePositionZ?.Evaluate(progress) ?? 0);

    void StartScale()
    {
        if (TimeAniScale <= 0) return;
        (isScaling, countertimeScale) = (true, 0);
        myrect.LocalScale = initial_scale;
    }

    void StepScale(float progress)
    {
        if (progress < 1)
            myrect.LocalScale = Vector3.Lerp(initial_scale, target_scale, EaseValue(_tipoEase, progress, customCurveScale));
        else if (isLoopScale) countertimeScale = 0;
        else (isScaling, myrect.LocalScale) = (false, target_scale);
    }

    void StartRotation()
    {
        if (TimeAniRotating <= 0) return;
        (isRotating, countertimeRotation) = (true, 0);
        // A custom curve may begin at a value other than 0 or 1, and it scales the first angles:
        // 90 degrees with a curve that starts at 0.5 gives 45.
        float factor = _tipoEaseRotating == tipoEase.custom ? EaseValue(tipoEase.custom, 0, customCurveRotation) : 1;
        myrect.LocalEulerAngles = initial_rotation * factor;
    }

    void StepRotation(float progress)
    {
        if (progress < 1)
        {
            float share = EaseValue(_tipoEaseRotating, progress, customCurveRotation);
            myrect.Rotation = isSlerp
                ? Quaternion.Slerp(Quaternion.Euler(initial_rotation), Quaternion.Euler(target_rotation), share)
                : Quaternion.Euler(Vector3.Lerp(initial_rotation, target_rotation, share));
        }
        else if (isLoopRotation)
        {
            countertimeRotation = 0;
        }
        else
        {
            isRotating = false;
            myrect.LocalEulerAngles = target_rotation;
            // Sent after the final angles are set, and not by a rotation that loops.
            cartavinculada_onEndRotation.Live?.Send("Card_EndAnimation");
        }
    }

    void StartAlpha()
    {
        (TimeAniAlphaFinal, DelayTimeAniAlphaFinal) = (TimeAniAlpha, DelayTimeAniAlpha);
        if (TimeAniAlpha <= 0) return;

        float spread = DelayTimeAniAlpha_AmplitudDesviacion;
        if (spread != 0)
        {
            // The settings themselves stay unchanged, so variations do not add up over several
            // starts. A time of 1 with a spread of 0.2 gives 0.8 to 1.2 seconds, while a delay of
            // 0 stays 0.
            TimeAniAlphaFinal += Random.Fx.Range(-spread, spread);
            if (DelayTimeAniAlpha != 0) DelayTimeAniAlphaFinal += Random.Fx.Range(-spread, spread);
        }
        (isAlphing, countertimeAlpha) = (true, 0);
        SetAlpha(AlphaAtEnd(initial_Alpha, 0));
    }

    void StepAlpha(float progress)
    {
        if (progress < 1)
        {
            float share = EaseValue(_tipoEaseAlpha, progress, customCurveAlpha);
            // With customValues the curve gives the alpha itself, so initial_Alpha and
            // target_Alpha play no part.
            SetAlpha(_tipoEaseAlpha == tipoEase.customValues ? share : float.Lerp(initial_Alpha, target_Alpha, share));
            bool reactsEarly = interactable_activateOnEnd && progress >= interactable_activateOnEnd_percentage;
            if (AffectCanvasGroup && !isLoopAlpha && reactsEarly) mycanvasgroup?.Reacts = true;
        }
        else if (isLoopAlpha)
        {
            // Swapping the ends makes the next round fade back, after the delay again. The swap
            // stays in the settings, so a later start may begin from the other end.
            countertimeAlpha = 0;
            (initial_Alpha, target_Alpha) = (target_Alpha, initial_Alpha);
        }
        else
        {
            isAlphing = false;
            SetAlpha(AlphaAtEnd(target_Alpha, 1));
        }
    }

    /// <summary>
    /// The alpha to set at either end of the fade, where `end` is 0 or 1. A custom curve scales it:
    /// a target of 0.8 with a curve that ends at 0.5 gives 0.4.
    /// </summary>
    float AlphaAtEnd(float alpha, float end) => _tipoEaseAlpha switch
    {
        tipoEase.custom => alpha * EaseValue(tipoEase.custom, end, customCurveAlpha),
        tipoEase.customValues => EaseValue(tipoEase.customValues, end, customCurveAlpha),
        _ => alpha,
    };

    void SetAlpha(float alpha)
    {
        if (AffectCanvasGroup) mycanvasgroup?.Alpha = alpha;
        else myimage?.Alpha = alpha;
    }
}
