namespace Halvex.Game;

/// Turns its object for as long as the player has to wait, also over a paused game.
public class Spinner : Component
{
    public float DegreesPerSecond = -300;

    protected override void OnFrame() =>
        Transform.LocalEulerAngles = new Vector3(0, 0, Time.UnscaledNow * DegreesPerSecond % 360);
}
