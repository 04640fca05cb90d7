namespace Halvex.Game;

/// Sweeps from side to side over the heads of those who stay down.
public class LaserMovementHorizontalSweep : LaserMovementBehavior
{
    protected override bool SparesTheCrouching => true;

    protected override IEnumerator Align() => Laser.align_to_pos(0, player.tr.Position);

    protected override IEnumerator sweepAttack(Transform target) => SweepAcross(target);

    protected override void AimAt(Vector3 place) => StartRoutine(Laser.align_to_pos(0, place));
}
