namespace Halvex.Game;

/// Labels a vehicle's path for whoever lays out the level.
public class JeepPathOnDraw : Component
{
    public string TagToShowOnScene = "";
}
