namespace Halvex.Game;

/// Stays where the picture is taken from, and looks the same way: the lamp on a drone or on a miner's head.
public class FollowsEye : Component
{
    /// From the eye, as it sees.
    public Vector3 Offset;

    protected override void OnAfterFrame()
    {
        // The film of the last shot is lit from where that was fired: its camera comes so close that the lamp would bleach all.
        if (Camera.Main is not { } eye || eye.GetInParent<DisparoFinal>() != null) return;
        Transform.SetPose(eye.Transform.TransformPoint(Offset), eye.Transform.Rotation);
    }
}
