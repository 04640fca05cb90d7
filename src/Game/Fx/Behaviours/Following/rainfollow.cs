namespace Halvex.Game;

/// Stays over an object at its own height, and faces the way that one does.
public class rainfollow : Component
{
    /// The main camera when empty.
    public Transform? objToFollow;

    protected override void OnFrame()
    {
        if ((objToFollow.Live ?? Camera.Main?.Transform) is not { } followed) return;
        Transform.SetPose(followed.Position.WithY(Transform.Position.Y), Quaternion.Euler(0, followed.EulerAngles.Y, 0));
    }
}
