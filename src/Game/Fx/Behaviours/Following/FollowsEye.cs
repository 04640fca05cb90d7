namespace Halvex.Game;

/// Stays where the picture is taken from, and looks the same way: the lamp on a drone or on a miner's head.
public class FollowsEye : Component
{
    /// From the eye, as it sees.
    public Vector3 Offset;

    protected override void OnAfterFrame()
    {
        if (Camera.Main?.Transform is { } eye) Transform.SetPose(eye.TransformPoint(Offset), eye.Rotation);
    }
}
