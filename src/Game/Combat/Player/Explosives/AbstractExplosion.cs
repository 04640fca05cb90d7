/*
 * Keeps the layers, radius, damage and owning grenade in public fields and hands them out through
 * the read-only properties of Explosion, while subclasses supply the type and the reactions to
 * being taken, armed and set off.
 */
namespace Halvex.Game;

/// An explosion whose settings come from the scene.
public abstract class AbstractExplosion : Component, Explosion
{
    public LayerMask layerHit;
    public float explosionRadius;
    public float explosionDamage;
    public GrenadeController? controller;

    public LayerMask LayerHit => layerHit;
    public float ExplosionRadius => explosionRadius;
    public float ExplosionDamage => explosionDamage;
    public GrenadeController? Controller => controller;

    public abstract ExplosionType Type { get; }

    public abstract void OnInit();

    public abstract void OnActive();

    public abstract void OnExplode(Vector3 position, bool explodedByPlayer);
}
