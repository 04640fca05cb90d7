namespace Halvex.Game;

/// Makes an element give way while it is pressed.
public class ButtonScaleOnClick : Component, IPointerDown, IPointerUp
{
    /// This object when empty.
    public Transform? objToScale;

    /// While this is not usable, a press does nothing.
    public Button? refButton;

    public float ScaleOnDown = 0.95f;

    Vector3? restScale;

    Transform Scaled => objToScale.Live ?? Transform;

    public void OnPointerDown(Pointer pointer)
    {
        if (refButton.Live is { Usable: false } || !Scaled.Object.IsActive) return;
        restScale ??= Scaled.LocalScale;
        Scaled.LocalScale = restScale.Value * ScaleOnDown;
    }

    public void OnPointerUp(Pointer pointer) => Restore();

    protected override void OnDisabled() => Restore();

    void Restore()
    {
        if (restScale is { } scale) Scaled.LocalScale = scale;
        restScale = null;
    }
}
