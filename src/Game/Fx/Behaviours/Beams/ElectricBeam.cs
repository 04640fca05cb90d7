namespace Halvex.Game;

/// A line that writhes between its object and a target.
public class ElectricBeam : Component
{
    public LineRenderer Line;

    /// The number of its points.
    public int Segments;

    /// Without one it ends `Distance` straight ahead.
    public Transform? Target;

    public float Distance = 8;

    /// Without it the end stays where it first was.
    public bool UpdatePosition;

    // The height and the number of the waves up and down, and from side to side.
    public float Amplitude = 1, Period = 1;
    public float AmplitudeX = 1, PeriodX = 1;

    public float speed = 1;
    public float Noise;

    /// The size of the waves along the beam.
    public Curve AmplitudeFactor = Curve.Parse("0 0, 0.5 1 0, 1 0");

    Vector3 _target;

    Vector3 End => Target.Live?.Position ?? Transform.Position + Transform.Forward * Distance;

    protected override void OnStarted() => Draw(End);

    protected override void OnFrame() => Draw(UpdatePosition ? End : _target);

    void Draw(Vector3 end)
    {
        _target = end;
        Transform.LookAt(end);
        var (origin, axes) = Line.InWorldSpace ? (Transform.Position, Transform.Rotation) : (Vector3.Zero, Quaternion.Identity);
        float length = Vector3.Distance(Transform.Position, end);
        float phase = Time.Now * speed;

        Line.Points.Clear();
        Line.Points.Add(origin);
        for (int i = 1; i < Segments - 1; i++)
        {
            float along = (float)i / Segments;
            float size = AmplitudeFactor.Evaluate(along);
            float aside = size * AmplitudeX * MathF.Cos(along * MathF.Tau * PeriodX + phase);
            float above = size * Amplitude * MathF.Sin(along * MathF.Tau * Period + phase);
            var point = origin + axes * new Vector3(aside, above, length * along);
            float jitter = (Maths.Perlin(point.Y + phase, point.Z) - 0.5f) * Noise * (Line.InWorldSpace ? 1 : size);
            Line.Points.Add(point + axes * Vector3.Up * jitter);
        }
        Line.Points.Add(Line.InWorldSpace ? end : Transform.InverseTransformPoint(end));
    }
}
