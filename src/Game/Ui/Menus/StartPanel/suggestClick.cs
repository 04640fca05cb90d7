namespace Halvex.Game;

/// Marks a suggested card on the start panel. A click on it does nothing.
public class suggestClick : Component
{
    public CanvasUIInicio? mycanvasinicio;
}
