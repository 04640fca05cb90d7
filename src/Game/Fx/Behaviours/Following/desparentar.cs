namespace Halvex.Game;

/// Leaves its parent when it starts, and stays where it is.
public class desparentar : Component
{
    protected override void OnStarted() => Transform.Parent = null;
}
