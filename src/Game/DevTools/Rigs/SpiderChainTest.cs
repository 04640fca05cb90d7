namespace Halvex.Game;

/// The spiders' solver on a bare chain of hip, knee and ankle, with a spine before them if there are four.
public class SpiderChainTest : Component
{
    public Transform[] bones = [];
    public Transform target;

    readonly IK1SpiderAnalytic ik = new();
    Quaternion hipAtRest, kneeAtRest;

    protected override void OnStarted() => (hipAtRest, kneeAtRest) = (bones[^3].LocalRotation, bones[^2].LocalRotation);

    protected override void OnFrame()
    {
        (bones[^3].LocalRotation, bones[^2].LocalRotation) = (hipAtRest, kneeAtRest);
        ik.Solve(bones, target.Position, firstIsSpine: bones.Length == 4);
        ik.TurnKnee(bones[^2], bones[^1]);
    }
}
