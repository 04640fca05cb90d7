namespace Halvex.Game;

/// A node of the player's camera path.
public class WaypointCamara : Component
{
    public bool showname = true;
    public bool showDirection;

    /// Stretches the time that the camera takes to the next node.
    public float ScaleSpeed = 1;

    /// The share of the path that lies before this node, and the stretched way to the next; the camera path fills both in.
    public float tiempoSeccionNormalizada;
    public float length;
}
