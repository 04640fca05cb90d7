/*
 * Each frame the target is set to its starting local pose plus a fresh chance offset, so the
 * shaking never adds up to a drift.
 */
namespace Halvex.Game;

/// Shakes a thing as a running engine does.
public class vibrateObject : Component
{
    const float Metres = 0.02f, Degrees = 0.1f;

    /// This object when empty.
    public Transform target;

    Vector3 restPosition;
    Quaternion restRotation;

    protected override void OnStarted()
    {
        target ??= Transform;
        (restPosition, restRotation) = (target.LocalPosition, target.LocalRotation);
    }

    protected override void OnAfterFrame()
    {
        // While time stands still, the last offset stays.
        if (Time.Delta <= 0) return;
        target.LocalPosition = restPosition + Random.Fx.InUnitSphere * Metres;
        target.LocalRotation = restRotation * Quaternion.Euler(Random.Fx.InUnitSphere * Degrees);
    }
}
