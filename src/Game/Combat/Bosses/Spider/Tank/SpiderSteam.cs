namespace Halvex.Game;

/// Keeps a jet of steam pointing at something, however the joint that it comes from turns.
public class SpiderSteam : Component
{
    public Transform AlignTo;

    /// The jet leaves along +x instead of -x.
    public bool IsMirrored;

    protected override void OnAfterFrame() => Transform.LocalRotation *=
        Quaternion.FromTo(IsMirrored ? Vector3.Right : Vector3.Left, Transform.InverseTransformPoint(AlignTo.Position));
}
