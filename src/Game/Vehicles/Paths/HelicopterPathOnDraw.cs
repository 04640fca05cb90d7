namespace Halvex.Game;

/// Marks a helicopter's path with the missions that it is for, as a note to the level's author.
public class HelicopterPathOnDraw : Component
{
    public string TagToShowOnScene = "";
}
