namespace Halvex.Engine;

/// The one source of chance in play; a seed makes a run repeatable.
public static class Random
{
    static System.Random source = new();

    public static void Seed(int seed) => source = new(seed);

    /// From 0 to 1, both included.
    public static float Value => source.Next((1 << 24) + 1) / (float)(1 << 24);

    /// Without the upper bound; an empty range gives the lower one.
    public static int Range(int from, int to) => to >= from ? source.Next(from, to) : source.Next(to, from) + 1;

    /// With both bounds.
    public static float Range(float from, float to) => from + (to - from) * Value;

    public static T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    public static Vector3 OnUnitSphere
    {
        get
        {
            float height = Range(-1f, 1f);
            return new(OnUnitCircle * MathF.Sqrt(1 - height * height), height);
        }
    }

    public static Vector3 InUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static Vector2 InUnitCircle => OnUnitCircle * MathF.Sqrt(Value);

    static Vector2 OnUnitCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
            return new(cos, sin);
        }
    }
}
