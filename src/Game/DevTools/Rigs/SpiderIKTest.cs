namespace Halvex.Game;

/// Keeps a spider's foot on a target.
public class SpiderIKTest : Component
{
    public SpiderLegAnimator? leg;
    public Transform? target;

    protected override void OnFrame()
    {
        if (target != null) leg?.SolveIK(target.Position);
    }
}
