namespace Halvex.Game;

/// Jitters about the place where it started, now more and now less.
public class PerlinRandOffset : Component
{
    const float Stiffness = 5;

    public float Frecuency = 1;
    public Vector3 RandomMargin = Vector3.One;

    protected Vector3 Localpos;

    protected override void OnStarted() => Localpos = Transform.LocalPosition;

    protected override void OnFrame()
    {
        var goal = Localpos + Jitter.Within(RandomMargin) * Maths.Perlin(Time.Now * Frecuency, 0);
        Transform.LocalPosition = Vector3.Mix(Transform.LocalPosition, goal, Time.Delta * Stiffness);
    }
}
