namespace Halvex.Game;

/// One straight piece of a line path, and how a walker behaves on it.
public class LinePatch
{
    public enum LookType { LOOK_AT_MOVEMENT_DIRECTION, LOOK_AT_PLAYER, LOOK_AT_RANDOM, NONE }

    public Vector3 Normal = Vector3.Up;
    public Vector3[] points = new Vector3[2];
    public float JumpRadius;
    public float Time;
    public float Speed;
    public bool CanShoot;
    public bool Jump;
    public float Height;
    public bool ForceToAlign;
    public bool SnapToGround = true;
    public LookType Look;

    public float Length => Vector3.Distance(points[0], points[1]);

    public LinePatch Copy()
    {
        var copy = (LinePatch)MemberwiseClone();
        copy.points = [.. points];
        return copy;
    }
}
