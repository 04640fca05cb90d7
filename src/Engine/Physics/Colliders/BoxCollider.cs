namespace Halvex.Engine;

/// A box along its object's axes.
public sealed class BoxCollider : ConvexCollider
{
    public Vector3 Size { get; set { field = value; Reshape(); } } = Vector3.One;

    private protected override (Vector3, float) Measure(Vector3 scale) => (Vector3.Abs(Size) * scale / 2, 0);
}
