namespace Halvex.Engine;

/// A sphere; a stretched object scales it by its longest side.
public sealed class SphereCollider : ConvexCollider
{
    public float Radius { get; set { field = value; Reshape(); } } = 0.5f;

    private protected override (Vector3, float) Measure(Vector3 scale) =>
        (Vector3.Zero, Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}
