/*
 * Pitches the emitter to the player's height and cuts the beam to the distance of the place aimed
 * at. Starting and aiming share one tilt routine, and firing is wrapped in the turret's charge
 * effect.
 */
namespace Halvex.Game;

/// Sweeps along the ground at the player's distance, so that no cover helps.
public class LaserMovementHorizontalDownSweep : LaserMovementBehavior
{
    public float MinAngleOnSweep_Degs = 80, MaxAngleOnSweep_Degs = 160;

    protected override bool SparesTheCrouching => false;

    protected override (float Least, float Most) WindUp => (MinAngleOnSweep_Degs, MaxAngleOnSweep_Degs);

    protected override float? CoverOfferDelay => 2;

    public void LookUp() => StartRoutine(Laser.lookup());

    protected override IEnumerator Align() => lookAtPlayer(0);

    protected override IEnumerator sweepAttack(Transform target) => SweepAcross(target);

    protected override void AimAt(Vector3 place)
    {
        StartRoutine(lookAtPlayer(0));
        // ShowLaserLine copies this, so a later change waits for the next shot or burn ray. Hits
        // go by direction alone.
        Laser.LaserDistance = Vector3.Distance(Laser.Transform.Position, place);
    }

    protected override IEnumerator Warn()
    {
        if (Laser.HeatHint != null) return base.Warn();
        Laser.ChargeLaser();
        return MissionPause.Pass(0);
    }

    protected override void Fire(LaserTurret laser, float time, Transform target)
    {
        laser.ChargeLaser();
        base.Fire(laser, time, target);
    }

    protected override void CeaseFire(LaserTurret laser)
    {
        base.CeaseFire(laser);
        // Also ends a charge that Warn switched on.
        laser.StopChargeLaser();
    }

    /// Pitches to his height.
    IEnumerator lookAtPlayer(float delay)
    {
        yield return MissionPause.Pass(delay);
        // Read once, after the delay, so the tilt does not follow him. Sideways offset is dropped:
        // 3 below and 4 away gives (0, -3, 4), about 37 degrees down.
        var way = player.tr.Position - Laser.Transform.Position;
        yield return Laser.Tilt(Quaternion.LookRotation(new(0, way.Y, way.Flat.Length())), seconds: 1);
    }
}
