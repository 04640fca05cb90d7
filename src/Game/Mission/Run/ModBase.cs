namespace Halvex.Game;

/// A group of routes in a tournament level, which each match uses or leaves out by chance.
public class ModBase : Component
{
    /// Those under it, unless the scene lists others.
    public List<PathBase> pathsBases = [];

    /// In a level with several arenas, the `SpawnPlayer` of the matches that it serves. With none it serves all.
    public string entrance = "";

    public List<PathBase> Routes => pathsBases.Count > 0 ? pathsBases : GetAllInChildren<PathBase>(includeOff: true);
}
