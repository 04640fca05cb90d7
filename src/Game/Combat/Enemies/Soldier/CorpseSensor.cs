namespace Halvex.Game;

/// Sits on a soldier's head and raises his alarm when a fallen comrade lies in plain view.
/// It asks for the corpses around it instead of owning a trigger, which would block the other sensors' rays.
public class CorpseSensor : Component
{
    static readonly Scratch<Collider> nearby = [];

    public EnemyController Enemy;
    public float AngleThresholdDegXZ = 60;
    public LayerMask RaycastLayer;

    protected override void OnPhysicsStep()
    {
        if (Enemy == null || MissionPause.IsOn || !Enemy.CanSetAlarm()) return;
        Physics.OverlapSphere(Transform.Position, Enemy.radioFrontAlerta, 1 << Object.Layer, nearby);
        foreach (var part in nearby)
        {
            if (part.Object.Tag == Corpse.PartTag) CheckCorpse(part);
        }
    }

    public void CheckCorpse(Collider part)
    {
        var toPart = part.Bounds.Center - Transform.Position;
        if (Vector3.Angle(toPart.Flat, Transform.Forward) >= AngleThresholdDegXZ || !Enemy.CanSetAlarm()) return;
        if (!Physics.Raycast(Transform.Position, toPart, out var hit, toPart.Length(), RaycastLayer) || hit.Collider != part)
            return;
        Enemy.LookFirstAt(hit.Point);
        Enemy.SetAlarm();
    }
}
