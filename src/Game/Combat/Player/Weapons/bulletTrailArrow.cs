namespace Halvex.Game;

/// A crossbow's bolt. It carries its own damage: a blast the size of its tip, settled at launch and dealt on arrival.
public class bulletTrailArrow : StraightTrail
{
    const float TipRadius = 0.1f;

    public float DamageToApply = 80;
    public float multiplierForce = 1.5f;

    List<HitData> myhitscollector = [];

    public override void UpdateFlechaTarget(Hit myraycast)
    {
        base.UpdateFlechaTarget(myraycast);
        if (myraycast.Collider == null) return;
        myhitscollector = ExplosionLogic.CalculateExplosionDamage(myraycast.Point, TipRadius, DamageToApply, LayerHit);
    }

    protected override void OnArrival()
    {
        if (parentarrow == null) return;

        MissionTempData.BookArrival(myhitscollector);
        StartRoutine(ExplosionLogic.ApplyExplosionDamage(myhitscollector, Transform.Forward * multiplierForce + Vector3.Up));
        SceneController.instance.Live?.AvisarOtherEnemiesPlayerDetected(parentarrow.Transform.Position);
    }
}
