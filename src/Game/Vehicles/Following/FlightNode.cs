namespace Halvex.Game;

/// A node of a path that is flown lap after lap. The ride faces as the node does.
public abstract class FlightNode : PathNode
{
    /// Off for the way in, which is flown only once.
    public bool IncludeInLoop = true;
}
