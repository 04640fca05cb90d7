/*
 * Activar puts the panel at its hidden end and switches it and the linked camera on; OnFrame then
 * eases it in and, once Desactivar has asked, eases it out and switches both off. Both slides
 * share one timer, so each zeroes it at its end for the other. After the frame's move the camera's
 * viewport is fitted to the panel, so that the picture travels with it. Activar has to come first,
 * as it records the place to which the offsets are added.
 */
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
    bool isAnimationPosition_Out;
    float CounterTimePosition;

    public bool isAnimationPosition_In { get; private set; }

    public void Activar()
    {
        Object.IsOn = true;
        CameraObjLinked.Live?.IsOn = true;
        // Kept from the first call only: later the panel may stand displaced by a slide, and the
        // offsets would add up.
        initialPosition ??= Transform.LocalPosition;
        (isAnimationPosition_In, CounterTimePosition) = (true, 0);
        Place(shown: 0);
    }

    /// A slide in that still runs is finished first.
    public void Desactivar() => isAnimationPosition_Out = Object.IsOn;

    public void UpdateCam(Vector3 newpos) => CameraObjLinked.Live?.Transform.Position = newpos;

    public void UpdateLookCam(Vector3 newpos) => CameraObjLinked.Live?.Transform.LookAt(newpos);

    protected override void OnFrame()
    {
        if (!isAnimationPosition_In && !isAnimationPosition_Out) return;
        CounterTimePosition += Time.Delta;
        float share = MathF.Min(CounterTimePosition / TimeAnimationPosition, 1);
        if (isAnimationPosition_In) SlideIn(share);
        else SlideOut(share);
    }

    protected override void OnAfterFrame()
    {
        if (CameraObjLinked.Live?.Get<Camera>() is not { } camera) return;
        Box panel = Box.Of(this);
        Vector2 size = panel.Size / Ui.Size;
        // In shares of the screen: a panel a quarter as wide as the UI, centred, gets 0.5 - 0.125
        // = 0.375 as its left edge.
        Vector2 corner = panel.ScreenCenter / Screen.Size - size / 2;
        camera.Viewport = new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    void SlideIn(float share)
    {
        Place(EaseFunction.EaseValue(_tipoEasePositionIn, share));
        if (share >= 1) (isAnimationPosition_In, CounterTimePosition) = (false, 0);
    }

    void SlideOut(float share)
    {
        Place(1 - EaseFunction.EaseValue(_tipoEasePositionOut, share));
        if (share < 1) return;
        (isAnimationPosition_Out, CounterTimePosition, Object.IsOn) = (false, 0, false);
        CameraObjLinked.Live?.IsOn = false;
    }

    void Place(float shown) =>
        Transform.LocalPosition = initialPosition.Value + Vector3.Lerp(AnimationPosInitial, AnimationPosTarget, shown);
}
