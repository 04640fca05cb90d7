namespace Halvex.Game;

/// A spider's gait, on the spot.
public class SpiderLocomotionTest : Component
{
    public SpiderLocomotion? locomotion;
    public bool Move = true;

    protected override void OnFrame()
    {
        if (Move) locomotion?.Move(Vector3.Zero);
        else locomotion?.Stop();
    }
}
