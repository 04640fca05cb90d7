/*
 * Deals a struck piece damage equal to its whole initialDamage; subclasses choose in their trigger
 * what reaches Smash.
 */
namespace Halvex.Game;

/// Breaks what a vehicle drives into, each piece once.
public abstract class ScenerySmasher : Component
{
    const float Push = 5;

    readonly HashSet<DestructionSimple> objsDestruidos = [];

    protected void Smash(SceneObject struck, Vector3 point, Vector3 direction)
    {
        // Add comes last, so only undamaged pieces are remembered, and it returns false for a
        // repeat.
        if (struck.Get<DestructionSimple>() is not { isDamaged: false } piece || !objsDestruidos.Add(piece)) return;
        piece.ApplyDamage(piece.initialDamage, point, direction * Push, Quaternion.LookRotation(Transform.Forward));
    }
}
