namespace Halvex.Game;

/// The brute. He has no weak zones: a hit's multiplier does not count.
public class MutantController : HeavyEnemy
{
    public PlayerControl? myplayercontrol;
    public List<Transform> RandomDetectedPositions = [];
    public float ForceHideOnTime;

    public bool isDead => isDamaged;

    public override void HearAlarm(Vector3 position, float delay) => checkAvisoPlayerDetectedOtherEnemy(position, delay);

    public void ApplyDamage(float damageShoot, float multiplier, Vector3 fuerza, Transform? objetoToApplyForce, Vector3 punto) =>
        TakeDamage(damageShoot);

    protected override void ReportDeath(SceneController mission) => mission.AvisoEnemyDead(this, isBoss);
}
