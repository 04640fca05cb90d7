namespace Halvex.Game;

/// Two authored points.
public class Line : Component
{
    public Vector3 p0;
    public Vector3 p1;
}
