namespace Halvex.Engine;

/// Where a figure points its weapon. The figure's rig reads it after the frame callbacks; disabled, the figure aims ahead.
public class AimIK : Component
{
    public Transform? Target;

    /// Added to the target's position, in the world.
    public Vector3 Offset;

    public float Weight = 1;
}
