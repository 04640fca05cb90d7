namespace Halvex.Game;

/// Marks a card's slot on the start panel. A click on it does nothing.
public class slotClick : Component
{
    public CanvasUIInicio? mycanvasinicio;
}
