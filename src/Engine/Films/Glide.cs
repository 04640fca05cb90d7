namespace Halvex.Engine;

/// Takes an actor or a vehicle of a film along a few points, and turns it the way it goes.
public sealed class Glide : Component
{
    const float Acceleration = 3;

    /// In its parent's space.
    public List<Vector3> Points = [];

    /// Metres a second.
    public float Speed = 1.4f;
    public float DegreesPerSecond = 200;

    /// The heading that it takes at the end, in degrees.
    public float? Faces;

    public bool IsUnderWay;

    int next;
    float pace;

    public void Go() => IsUnderWay = true;

    protected internal override void OnFrame()
    {
        if (!IsUnderWay) return;
        var ahead = next < Points.Count ? Points[next] - Transform.LocalPosition : Vector3.Zero;
        float brakingFrom = next == Points.Count - 1 ? MathF.Sqrt(2 * Acceleration * ahead.Length()) : float.MaxValue;
        pace = MathF.Min(Maths.MoveTowards(pace, Speed, Acceleration * Time.Delta), brakingFrom);

        var heading = ahead.Flat != Vector3.Zero ? Quaternion.LookRotation(ahead.Flat)
            : Faces is { } degrees ? Quaternion.Euler(0, degrees, 0) : Transform.LocalRotation;
        Transform.LocalRotation = Quaternion.RotateTowards(Transform.LocalRotation, heading, DegreesPerSecond * Time.Delta);
        if (next == Points.Count) return;

        Transform.LocalPosition = Vector3.MoveTowards(Transform.LocalPosition, Points[next], pace * Time.Delta);
        if (Transform.LocalPosition == Points[next]) next++;
    }
}
