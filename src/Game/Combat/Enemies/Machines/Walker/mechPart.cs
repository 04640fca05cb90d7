namespace Halvex.Game;

/// Marks one of a mech's colliders.
public class mechPart : Component
{
    /// 0 body, 1 right cannon, 2 left cannon, 3 central cannon, 4 cabin, 5 sensor.
    public int tipoParteMech;
    public MechController? mymechParent;
}
