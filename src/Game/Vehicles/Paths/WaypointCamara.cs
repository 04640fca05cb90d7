namespace Halvex.Game;

/// A node of the player's camera path.
public class WaypointCamara : Component, IHasSketch
{
    public bool showname = true;
    public bool showDirection;

    /// Stretches the time that the camera takes to the next node.
    public float ScaleSpeed = 1;

    /// The share of the path that lies before this node, and the stretched way to the next.
    public float tiempoSeccionNormalizada;
    public float length;

    public void Draw(Sketch lines)
    {
        const float Size = 0.3f, Way = 1;
        lines.Cube(Transform.Position, Size, Palette.Green);
        if (showDirection) lines.Line(Transform.Position, Transform.Position + Transform.Forward * Way, Palette.Green);
    }
}
