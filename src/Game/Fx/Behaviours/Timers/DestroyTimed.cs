namespace Halvex.Game;

/// Removes its object some seconds after it started.
public class DestroyTimed : Component
{
    public float time = 5;

    protected override void OnStarted() => Object.Destroy(time);
}
