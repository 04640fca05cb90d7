namespace Halvex.Game;

/// Marks a point that a move between covers bends towards.
public class interpoints : Component
{
    public string TagToShowOnScene = "";
    public bool showname = true;
    public bool showDirection;
    public bool isyellow;
    public bool isblue = true;
    public bool isgreen;
}
