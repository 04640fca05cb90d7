namespace Halvex.Game;

/// A post whose laser comes up from the floor through the player: he has to step aside.
public class LaserTurretSweep : LaserTurretEnemy
{
    const float LowestPose = 30, HighestPose = 120;

    protected override bool SparesTheCrouching => false;

    protected override float? CoverOfferDelay => 0.5f;

    protected override void OnBeforeActivate() => SetSpeed(EnemyBridge.speed_interpoints);

    protected override void SetSpeed(float speed) => Laser.RotatingSpeedAPS = speed;

    protected override IEnumerator sweepAttack(Transform target) => SweepUp(target, LowestPose, HighestPose);
}
