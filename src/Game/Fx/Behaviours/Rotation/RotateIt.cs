namespace Halvex.Game;

/// Spins about its own forward axis.
public class RotateIt : Component
{
    /// In degrees a second.
    public float Speed = 10;

    protected override void OnFrame() => Transform.Rotate(Vector3.Forward * (Speed * Time.Delta));
}
