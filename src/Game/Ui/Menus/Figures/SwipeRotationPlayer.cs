namespace Halvex.Game;

/// Dragging over its box turns an object round both axes.
public class SwipeRotationPlayer : Component, IDrag
{
    const float SteepestPitch = 80;

    /// The speed is given for a frame of this length; a drag turns equally far at every frame rate.
    const float FrameSeconds = 1 / 60f;

    public Transform player;
    public float rotateSpeed = 100;
    public int invertPitch = 1;

    public void OnDrag(Pointer pointer)
    {
        Vector2 turn = pointer.Delta * FrameSeconds * rotateSpeed * invertPitch;
        Vector3 angles = player.LocalEulerAngles;
        float pitch = Math.Clamp(Maths.DeltaAngle(0, angles.X) - turn.Y / 2, -SteepestPitch, SteepestPitch);
        player.LocalEulerAngles = new(pitch, angles.Y + turn.X, 0);
    }
}
