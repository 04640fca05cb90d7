namespace Halvex.Game;

/// Spins an element of the interface.
public class imageRotate : Component
{
    /// In degrees a second, against the clock.
    public float zvalue;

    protected override void OnFrame() => Transform.Rotate(Vector3.Forward * (zvalue * Time.Delta));
}
