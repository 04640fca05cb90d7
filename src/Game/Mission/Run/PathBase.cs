namespace Halvex.Game;

/// One route along which a tournament's base enemies come.
public class PathBase : Component
{
    public List<Transform> nodePaths = [];
}
