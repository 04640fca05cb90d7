namespace Halvex.Game;

/// An enemy drone.
public class dronController : HeavyEnemy
{
    public List<Transform> RandomDetectedPositions = [];
    public Vector3 offsetPos;
    public float Speed = 4;
    public bool ForceLookWaypoints;
    public bool isFiring;

    public override bool IsAware => isPlayerDetected;

    public override bool DrawsGrenades(bool isThrownFromRide) => isThrownFromRide;

    public override void HearAlarm(Vector3 position, float delay) => checkAvisoPlayerDetectedOtherEnemy(position, delay);

    public void ApplyDamage(float cantidadDamage, Vector3 pointImpacto, Vector3 direccionFuerza) => TakeDamage(cantidadDamage);

    protected override void ReportDeath(SceneController mission) => mission.AvisoEnemyDead(this, isBoss);
}
