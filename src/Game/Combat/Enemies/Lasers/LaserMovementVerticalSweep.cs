namespace Halvex.Game;

/// Comes up from the floor through the player: he has to step aside.
public class LaserMovementVerticalSweep : LaserMovementBehavior
{
    const float LowestPose = 35, HighestPose = 120;

    protected override bool SparesTheCrouching => false;

    protected override float? CoverOfferDelay => 0.5f;

    public void LookUp() => StartRoutine(Laser.lookup());

    protected override IEnumerator Align() => Laser.alignwithturret(0);

    protected override IEnumerator sweepAttack(Transform target)
    {
        yield return SweepUp(target, LowestPose, HighestPose);
        StartRoutine(Laser.alignwithturret(0));
    }
}
