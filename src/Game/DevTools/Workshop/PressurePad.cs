namespace Halvex.Game;

/// Makes a mouse feel like a screen that measures pressure: the longer the button is held, the harder the press.
public class PressurePad : Component
{
    const float PressureASecond = 1.5f;
    const float Hardest = 3.4f;

    protected override void OnCreated() => Device.HasTouchPressure = true;

    protected override void OnStarted() => Korvane.ForceTouchActivated = true;

    protected override void OnFrame()
    {
        // It would take the mouse for a mouse.
        Scene.Find<DesktopControls>()?.Enabled = false;
        float pressure = Input.IsDown(Key.MouseLeft) ? Input.TouchPressure + PressureASecond * Time.Delta : 0;
        Input.TouchPressure = MathF.Min(pressure, Hardest);
    }

    protected override void OnDestroyed() => (Device.HasTouchPressure, Input.TouchPressure) = (false, 0);
}
