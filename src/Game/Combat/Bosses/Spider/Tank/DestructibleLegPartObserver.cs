namespace Halvex.Game;

/// A leg of the spider tank that can be shot off.
public class DestructibleLegPartObserver
{
    /// Its place among the gait's motor legs.
    public int LegIndex;

    /// The first part on that leg when empty.
    public SpiderDestructible DestructiblePart;

    /// Where the foot trails once the leg is broken; the leg's child "Trailing" when empty.
    public Transform DestructedPosition;
}
