namespace Halvex.Game;

/// A walking mech. Its parts have their health from the mission, but so far every hit goes to the hull.
public class MechController : HeavyEnemy
{
    const int Hull = 0;

    public List<Transform> SecondPath = [];
    public List<Transform> ThirdPath = [];
    public float multiplier_Shake = 1;

    public float damage_canonLeft, damage_canonRight, damage_canonCentral, damage_cabina, damage_sensor;
    public bool isInitialLeftDamaged, isInitialRightDamaged, isInitialCentralDamaged;
    public bool isInitialCabinaDamaged, isInitialSensorDamaged;

    public int ChooseNextPartDamage(Vector3 point) => Hull;

    public DamageState AccumulateDamage(float damage, int part) => AccumulateDamage(damage);

    public void ApplyDamage(float cantidadDamage, int parteAlcanzada, Vector3 pointImpacto, Vector3 direccionFuerza) =>
        TakeDamage(cantidadDamage);

    protected override void ReportDeath(SceneController mission) => mission.AvisoEnemyDead(this, isBoss);
}
