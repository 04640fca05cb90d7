namespace Halvex.Game;

/// A landmark that a new player has passed. -1 stands for a value that is not set.
public class FTUEData
{
    public int step = -1;
    public string? name;
    public int skip_video = -1;
    public int stars = -1;
    public int attempts = -1;
    public float health = -1;
    public float cover = -1;
    public int grenade_hit = -1;
}
