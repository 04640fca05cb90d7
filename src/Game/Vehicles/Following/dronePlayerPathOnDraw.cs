namespace Halvex.Game;

/// Labels a drone's lap for whoever lays out the level.
public class dronePlayerPathOnDraw : Component
{
    public string TagToShowOnScene = "";
}
