namespace Halvex.Engine;

/// Chance in play; a seed makes a run repeatable.
public static class Random
{
    const int FxSalt = 0x5F3759DF;

    static readonly RandomSource Play = new();

    /// For whatever is only seen or heard, so that a new spark does not change who wins a seeded mission.
    public static RandomSource Fx { get; } = new();

    public static void Seed(int seed)
    {
        Play.Seed(seed);
        Fx.Seed(seed ^ FxSalt);
    }

    /// From 0 to 1, both included.
    public static float Value => Play.Value;

    public static Vector3 OnUnitSphere => Play.OnUnitSphere;

    public static Vector3 InUnitSphere => Play.InUnitSphere;

    public static Vector2 InUnitCircle => Play.InUnitCircle;

    /// Without the upper bound; an empty range gives the lower one.
    public static int Range(int from, int to) => Play.Range(from, to);

    /// With both bounds.
    public static float Range(float from, float to) => Play.Range(from, to);

    public static T Pick<T>(IReadOnlyList<T> items) => Play.Pick(items);
}
