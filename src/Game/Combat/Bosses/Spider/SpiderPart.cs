namespace Halvex.Game;

/// A part of a spider robot that takes the hits on its colliders and on those below it.
public abstract class SpiderPart : Component
{
    /// The robot above it when empty.
    public SpiderController Root;

    /// What a hit here hurts in the end; a blast hurts each such thing once.
    public virtual Component Victim => this;

    protected override void OnCreated() => Root ??= GetInParent<SpiderController>()!;

    public abstract void ApplyDamage(float damage, Vector3 impactPoint, Vector3 ForceDirection);

    public abstract DamageState AccumulateDamage(float damage);

    public abstract void CleanAccumulatedDamage();

    public abstract DamageState GetCurrentAccumulatedDamage();
}
