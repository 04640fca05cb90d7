namespace Halvex.Game;

/// Makes the label on its object jump a little whenever its text changes.
public class PopOnChange : Pop
{
    string? shown;

    public PopOnChange() => (isActive, isActiveOnEnable, From, TimeAniScale) = (false, false, 1.15f, 0.12f);

    protected override void OnAfterFrame()
    {
        string text = Get<Label>()!.Text;
        if (shown != null && shown != text) Starting();
        shown = text;
    }
}
