namespace Halvex.Game;

public abstract class IKSolver
{
    /// Poses the bones so that the last one reaches the target.
    public abstract void Solve(Transform[] bones, Vector3 target, bool firstIsSpine);
}
