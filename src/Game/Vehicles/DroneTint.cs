namespace Halvex.Game;

/// On a lap of the player's drone: the colour in which her camera shows the place.
public class DroneTint : Component
{
    public Color Color;
}
