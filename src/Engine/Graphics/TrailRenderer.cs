namespace Halvex.Engine;

/// A line that its object leaves behind. Its start is at the object.
public sealed class TrailRenderer : LineRenderer
{
    /// Seconds that a point stays.
    public float Life = 0.3f;

    public float Spacing = 0.1f;

    readonly List<float> births = [];

    public void Clear()
    {
        Points.Clear();
        births.Clear();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Clear();
    }

    protected internal override void OnAfterFrame()
    {
        if (Points.Count < 2 || Vector3.Distance(Points[0], Points[1]) >= Spacing)
        {
            Points.Insert(0, default);
            births.Insert(0, 0);
        }
        Points[0] = Transform.Position;
        births[0] = Time.Now;

        while (births[^1] < Time.Now - Life)
        {
            Points.RemoveAt(Points.Count - 1);
            births.RemoveAt(births.Count - 1);
        }
    }
}
