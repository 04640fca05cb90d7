namespace Halvex.Engine;

/// The first touch with another collider. The normal points away from it; the velocity is its own as seen from here.
public readonly record struct Contact(Collider Collider, Vector3 Point, Vector3 Normal, Vector3 RelativeVelocity)
{
    public SceneObject Object => Collider.Object;
}
