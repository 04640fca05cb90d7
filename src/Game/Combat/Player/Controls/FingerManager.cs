namespace Halvex.Game;

/// Turns the view with a dragging finger, whenever the mouse is not captured for that.
public class FingerManager : Component
{
    /// A longer step sideways in one frame is another finger, not a drag.
    const float LongestStep = 90;
    const float ReferenceHeight = 720;

    public PlayerControl? myplayercontrol;

    /// The longest drag so far. Nothing measures it.
    public float maxValue;

    public void resetMax() => maxValue = 0;

    protected override void OnFrame()
    {
        if (myplayercontrol == null || Input.IsMouseCaptured || MissionPause.IsOn) return;

        for (int i = 0; i < Input.Touches.Count; i++)
            OnFingerMove(Input.Touches[i].Position, Input.Touches[i].Delta);
    }

    public void OnFingerMove(Vector2 position, Vector2 delta)
    {
        delta *= ReferenceHeight / Screen.Height;
        if (MathF.Abs(delta.X) >= LongestStep || IsInFireCorner(position)) return;

        myplayercontrol!.posX += delta.X;
        myplayercontrol.posY += delta.Y;
    }

    static bool IsInFireCorner(Vector2 position)
    {
        float x = position.X / Screen.Width;
        return position.Y / Screen.Height <= 0.38f && (Korvane.InvertControls ? x <= 0.3f : x >= 0.78f);
    }
}
