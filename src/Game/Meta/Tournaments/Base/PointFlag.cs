namespace Halvex.Game;

/// Where the base's flag stands until its height has fallen below `value_view`.
public class PointFlag : Component
{
    public float value_view;
}
