namespace Halvex.Game;

/// The streak of a sniper's bullet: it flies to its point, where the vapour behind it lingers.
public class bulletTrailFrancotirador : StraightTrail
{
    public void ActivarBala(Vector3 target)
    {
        Transform.LookAt(target);
        Launch(target, isVisible: true);
    }
}
