namespace Halvex.Game;

/// Gives a flash a new roll whenever it comes into view, so that no two shots look alike.
public class MuzzleFlashAnimateCS : Component
{
    const float MostRoll = 90;

    protected override void OnBecameVisible() =>
        Transform.LocalEulerAngles = Transform.LocalEulerAngles.WithZ(Random.Fx.Range(0, MostRoll));
}
