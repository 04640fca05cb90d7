namespace Halvex.Engine;

/// A cylinder with round ends.
public sealed class CapsuleCollider : ConvexCollider
{
    public float Radius { get; set { field = value; Reshape(); } } = 0.5f;

    /// From tip to tip.
    public float Height { get; set { field = value; Reshape(); } } = 2;

    /// 0, 1 or 2 for x, y or z.
    public int Axis { get; set { field = value; Reshape(); } } = 1;

    private protected override (Vector3, float) Measure(Vector3 scale)
    {
        float radius = Radius * MathF.Max(scale[(Axis + 1) % 3], scale[(Axis + 2) % 3]);
        return (Vector3.Zero.WithElement(Axis, MathF.Max(Height * scale[Axis] / 2 - radius, 0)), radius);
    }
}
