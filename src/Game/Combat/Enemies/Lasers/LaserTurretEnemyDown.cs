/*
 * Turns the base post into one that sweeps at ground level, overriding hooks that its base classes
 * call.
 */
namespace Halvex.Game;

/// A post whose laser sweeps along the ground, so that no cover helps.
public class LaserTurretEnemyDown : LaserTurretEnemy
{
    public float MinAngleOnSweep_Degs = 80, MaxAngleOnSweep_Degs = 160;

    protected override bool SparesTheCrouching => false;

    protected override (float Least, float Most) WindUp => (MinAngleOnSweep_Degs, MaxAngleOnSweep_Degs);

    protected override float? CoverOfferDelay => 2;

    /// <summary>
    /// The parent's SetSpeed is empty; this override and call give the laser its speed from the
    /// bridge.
    /// </summary>
    protected override void OnBeforeActivate() => SetSpeed(EnemyBridge.speed_interpoints);

    protected override void SetSpeed(float speed) => Laser.RotatingSpeedAPS = speed;

    protected override void AimAt(Vector3 place)
    {
        Laser.Transform.LookAt(place);
        Laser.LaserDistance = Vector3.Distance(Laser.Transform.Position, place);
    }
}
