namespace Halvex.Game;

/// Marks a camera that need not draw while a reward screen covers it.
public class HideOnCanvasRecompensa : Component
{
    public Camera? cam;
}
