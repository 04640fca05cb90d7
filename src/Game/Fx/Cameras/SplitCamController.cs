namespace Halvex.Game;

/// A panel that slides onto the screen and off again, and shows what a further camera sees.
public class SplitCamController : Component
{
    /// Offsets from the panel's own place: where it is out of sight, and where it is shown.
    public Vector3 AnimationPosInitial, AnimationPosTarget;
    public float TimeAnimationPosition = 0.5f;
    public EaseFunction.tipoEase _tipoEasePositionIn, _tipoEasePositionOut;
    public SceneObject? CameraObjLinked;

    Vector3? initialPosition;
    float CounterTimePosition;

    public bool isAnimationPosition_In { get; private set; }
    public bool isAnimationPosition_Out { get; private set; }

    public void Activar()
    {
        Object.IsOn = true;
        CameraObjLinked.Live?.IsOn = true;
        initialPosition ??= Transform.LocalPosition;
        (isAnimationPosition_In, isAnimationPosition_Out, CounterTimePosition) = (true, false, 0);
        Place(shown: 0);
    }

    /// A slide in that still runs starts over, and the panel then vanishes at its end.
    public void Desactivar() => (isAnimationPosition_Out, CounterTimePosition) = (Object.IsOn && initialPosition != null, 0);

    public void UpdateCam(Vector3 newpos) => CameraObjLinked.Live?.Transform.Position = newpos;

    public void UpdateLookCam(Vector3 newpos) => CameraObjLinked.Live?.Transform.LookAt(newpos);

    protected override void OnFrame()
    {
        if (!isAnimationPosition_In && !isAnimationPosition_Out) return;
        CounterTimePosition += Time.Delta;
        float share = CounterTimePosition < TimeAnimationPosition ? CounterTimePosition / TimeAnimationPosition : 1;
        if (isAnimationPosition_In) SlideIn(share);
        else SlideOut(share);
    }

    protected override void OnAfterFrame() => CameraObjLinked.Live?.Get<Camera>()?.Viewport = Box.Of(this).Viewport;

    void SlideIn(float share)
    {
        Place(EaseFunction.EaseValue(_tipoEasePositionIn, share));
        isAnimationPosition_In = share < 1;
    }

    void SlideOut(float share)
    {
        Place(1 - EaseFunction.EaseValue(_tipoEasePositionOut, share));
        if (share < 1) return;
        (isAnimationPosition_Out, CounterTimePosition, Object.IsOn) = (false, 0, false);
        CameraObjLinked.Live?.IsOn = false;
    }

    void Place(float shown) =>
        Transform.LocalPosition = initialPosition!.Value + Vector3.Lerp(AnimationPosInitial, AnimationPosTarget, shown);
}
