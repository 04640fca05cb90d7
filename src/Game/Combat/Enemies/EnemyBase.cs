namespace Halvex.Game;

/// Wakes the animator of a soldier's figure that stands in a scene as decoration.
public class EnemyBase : Component
{
    protected override void OnStarted() => Get<Animator>()!.SetBool("preStartOk", true);
}
