namespace Halvex.Game;

/// What a marker of a path tells the vehicle that passes it.
public abstract class PathNode : Component
{
    public int ID;
    public float offsetRotBody;

    /// A factor on the speed of whoever is heading for this node.
    public float ScaleSpeed = 1;

    // Worked out by the path: the share of it at which this node's section begins, and that section's length.
    public float tiempoSeccionNormalizada;
    public float length;

    public Vector3 pos => Transform.Position;

    /// How much a metre of its section counts.
    public virtual float Weight => 1;
}
