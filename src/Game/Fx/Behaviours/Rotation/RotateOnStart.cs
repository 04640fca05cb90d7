namespace Halvex.Game;

/// Quivers when it starts, and is still again within a second.
public class RotateOnStart : Component
{
    const float Period = 0.3f, Halvings = 10;

    /// This object when empty.
    public Transform target;

    public Vector3 angulo;
    public float amplitud;
    public float tiempo;
    public float countertime;

    Vector3 angles;

    protected override void OnStarted()
    {
        target ??= Transform;
        angles = target.LocalEulerAngles;
    }

    protected override void OnFrame()
    {
        if (countertime >= tiempo) return;
        countertime += Time.Delta;
        float punch = MathF.Pow(2, -Halvings * countertime) * amplitud * MathF.Sin(countertime * MathF.Tau / Period);
        target.LocalEulerAngles = angles += angulo * (punch * Time.Delta);
    }
}
