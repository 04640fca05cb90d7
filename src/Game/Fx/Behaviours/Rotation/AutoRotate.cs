namespace Halvex.Game;

/// Winds trails into a corkscrew: it spins about its own forward axis and falls back along it, while they stray.
public class AutoRotate : Component
{
    static readonly Vector3 Stray = new(0.5f, 0.5f, 0);

    /// In degrees a second.
    public float zvalue;

    public List<TrailRenderer> Traile = [];

    protected override void OnFrame()
    {
        foreach (var trail in Traile)
            trail.Live?.Transform.Translate(trail.Transform.TransformDirection(Jitter.Within(Stray)) * Time.Delta);
        Transform.Rotate(Vector3.Forward * (zvalue * Time.Delta));
        Transform.Translate(-Transform.Forward * Time.Delta);
    }
}
