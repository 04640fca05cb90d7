namespace Halvex.Engine;

/// One stream of random numbers. `Random` holds the two that there are.
public sealed class RandomSource
{
    System.Random source = new();

    public void Seed(int seed) => source = new(seed);

    /// From 0 to 1, both included.
    public float Value => source.Next((1 << 24) + 1) / (float)(1 << 24);

    /// Without the upper bound; an empty range gives the lower one.
    public int Range(int from, int to) => to >= from ? source.Next(from, to) : source.Next(to, from) + 1;

    /// With both bounds.
    public float Range(float from, float to) => from + (to - from) * Value;

    public T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    public Vector3 OnUnitSphere
    {
        get
        {
            float height = Range(-1f, 1f);
            return new(OnUnitCircle * MathF.Sqrt(1 - height * height), height);
        }
    }

    public Vector3 InUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public Vector2 InUnitCircle => OnUnitCircle * MathF.Sqrt(Value);

    Vector2 OnUnitCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
            return new(cos, sin);
        }
    }
}
