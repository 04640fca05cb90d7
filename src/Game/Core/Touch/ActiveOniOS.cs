namespace Halvex.Game;

/// Marks an object that is meant for another platform: here it hides as soon as it starts.
public class ActiveOniOS : Component
{
    protected override void OnStarted() => Object.IsOn = false;
}
