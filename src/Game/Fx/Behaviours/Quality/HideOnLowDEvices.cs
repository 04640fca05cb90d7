namespace Halvex.Game;

/// Leaves a component or its whole object out from a graphics level on: 1 is medium, 2 low.
public class HideOnLowDEvices : Component
{
    public int levelmin = GameOptions.MediumGraphics;
    public Component? scriptToHide;
    public bool HideThis;

    protected override void OnCreated()
    {
        if (GameOptions.Graphics < levelmin) return;
        scriptToHide.Live?.Enabled = false;
        if (HideThis) Object.IsOn = false;
    }
}
