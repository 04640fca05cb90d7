namespace Halvex.Game;

/// A group of routes in a tournament level, which each match uses or leaves out by chance.
public class ModBase : Component
{
    public List<PathBase> pathsBases = [];
}
