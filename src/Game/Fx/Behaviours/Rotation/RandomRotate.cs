namespace Halvex.Game;

/// Starts at a chance roll, so that copies of one mark do not look alike.
public class RandomRotate : Component
{
    protected override void OnStarted() => Transform.Rotate(Vector3.Forward * Random.Fx.Range(-180, 180));
}
