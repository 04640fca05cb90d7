namespace Halvex.Game;

/// Makes hits on the colliders at and below it count as hits on the robot's body.
public class SpiderDestructibleApplyController : SpiderPart
{
    public override Component Victim => Root;

    public override void ApplyDamage(float damage, Vector3 impactPoint, Vector3 ForceDirection) =>
        Root.ApplyDamage(damage, impactPoint, ForceDirection);

    public override DamageState AccumulateDamage(float damage) => Root.AccumulateDamage(damage, null);

    public override void CleanAccumulatedDamage() => Root.CleanAccumulatedDamage();

    public override DamageState GetCurrentAccumulatedDamage() => Root.accDamage;
}
