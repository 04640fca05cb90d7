namespace Halvex.Game;

/// Turns once by an angle: a tower that topples, a ramp that drops.
public class RotateTo : Component
{
    public Vector3 angulo;
    public float tiempo;

    /// It starts slowly and arrives at full speed, whatever the name says.
    public bool isEaseInOut;

    public float countertime;

    Vector3 initialRotation;

    protected override void OnStarted() => initialRotation = Transform.LocalEulerAngles;

    protected override void OnFrame()
    {
        if (countertime >= tiempo) return;
        countertime += Time.Delta;
        float way = MathF.Min(countertime / tiempo, 1);
        Transform.LocalEulerAngles = initialRotation + angulo * (isEaseInOut ? 1 - MathF.Cos(way * MathF.PI / 2) : way);
    }
}
