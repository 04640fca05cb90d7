namespace Halvex.Game;

/// The key that works a control. Beside a button, it shows only while the button does.
public class ControlKey : KeyCap
{
    public Control Of;
    public Button? Beside;

    protected override void OnCreated() => Key = Controls.KeyOf(Of);

    protected override void OnAfterFrame() => Alpha = Beside == null || Beside.Enabled ? 1 : 0;
}
