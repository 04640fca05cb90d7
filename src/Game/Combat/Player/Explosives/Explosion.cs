namespace Halvex.Game;

/// What happens when a thrown object or a trail goes off.
public interface Explosion
{
    LayerMask LayerHit { get; }
    ExplosionType Type { get; }
    float ExplosionRadius { get; }
    float ExplosionDamage { get; }
    GrenadeController? Controller { get; }

    /// Its owner has taken it as its explosion.
    void OnInit();

    /// Its owner was armed.
    void OnActive();

    void OnExplode(Vector3 position, bool explodedByPlayer);
}
