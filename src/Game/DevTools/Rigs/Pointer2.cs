namespace Halvex.Game;

/// A graphic that takes the place of the system's pointer.
public class Pointer2 : Component
{
    protected override void OnEnabled() => Input.IsPointerHidden = true;

    protected override void OnDisabled() => Input.IsPointerHidden = false;

    protected override void OnFrame() => Box.Of(this).ScreenCenter = Input.MousePosition;
}
