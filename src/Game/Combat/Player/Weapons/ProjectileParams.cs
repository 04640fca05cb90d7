namespace Halvex.Game;

/// What a weapon's bullet can touch, and the object that shows its flight.
public class ProjectileParams
{
    /// The bullet's radius: a thicker one forgives more.
    public float actionRadius;

    /// How far behind its first contact the bullet still hurts.
    public float piercingDistance;
    public LayerMask hitMask = Layers.Shootable;
    public bool isExplosive;

    public string prefabName = "";
    public SceneObject? prefab;
}
