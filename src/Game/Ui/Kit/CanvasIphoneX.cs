namespace Halvex.Game;

/// Holds the values for a screen with a notch, and does nothing with them.
public class CanvasIphoneX : Component
{
    public Canvas? canvasscaler;
    public float TargetScaler = 1;
    public Box? myrect;
    public Vector2 Offset;
}
