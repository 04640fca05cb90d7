namespace Halvex.Game;

/// The mouse in the units that the developers' cameras are tuned to.
static class MouseAxes
{
    const float PerPixel = 0.1f, PerNotch = 0.1f;

    public static Vector2 Turn => Input.MouseDelta * PerPixel;

    public static float Wheel => Input.Wheel * PerNotch;
}
