namespace Halvex.Game;

/// Spins about its own axes.
public class RotateTransform : Component
{
    /// In degrees a second.
    public Vector3 Speed;

    protected override void OnFrame() => Transform.Rotate(Speed * Time.Delta);
}
