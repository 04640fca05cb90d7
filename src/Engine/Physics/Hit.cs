namespace Halvex.Engine;

/// Where a ray or a moving sphere met a collider.
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    /// The collider's own object.
    public SceneObject Object => Collider?.Object!;

    public RigidBody? Body => Collider?.Body;

    /// The object of the collider's rigid body, or its own when it has none.
    public SceneObject BodyObject => Body?.Object ?? Object;
}
