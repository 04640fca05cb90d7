namespace Halvex.Game;

/// Holds the values of a star's turn, and does nothing with them.
public class RotateStar : Component
{
    public float timeToStart;
    public Vector3 rotationto = new(0, 360, 0);
    public float timerotate = 2;
    public float delay = 2.5f;
}
