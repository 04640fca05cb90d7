namespace Halvex.Game;

/// Puts a part of the HUD on one of two places, for right-handed and for left-handed players.
public class customUIPosition : Component
{
    public Box position_default, position_invert;

    Vector2 placedFor;

    public void UpdatePositions()
    {
        Box.Of(this).Center = (Korvane.InvertControls ? position_invert : position_default).Center;
        placedFor = Ui.Size;
    }

    protected override void OnFrame()
    {
        if (placedFor != Ui.Size) UpdatePositions();
    }
}
