namespace Halvex.Game;

/// A point that is authored with its kind and hung on something that moves when the mission is built.
public class FollowPArent : Component
{
    public Transform? _parent;

    public void EnparentarNow() => Transform.Parent = _parent;
}
