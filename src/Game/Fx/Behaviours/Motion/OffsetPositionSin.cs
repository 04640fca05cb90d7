namespace Halvex.Game;

/// Swings to and fro along a line, with a tremor.
public class OffsetPositionSin : Component
{
    const float Tremor = 0.025f;

    public Vector3 offset;

    /// In radians a second.
    public float frecuency;

    Vector3 start;

    protected override void OnStarted() => start = Transform.LocalPosition;

    protected override void OnFrame()
    {
        if (Time.Delta <= 0) return;
        Transform.LocalPosition = start + offset * MathF.Sin(Time.Now * frecuency) + Random.Fx.InUnitSphere * Tremor;
    }
}
