namespace Halvex.Game;

/// An authored place on a curve.
public class BezierPos : Component
{
    public int ID;
    public Vector3 pos;
    public float tiempoSeccionNormalizada;
}
