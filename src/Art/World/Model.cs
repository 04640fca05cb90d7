namespace Halvex.Art;

/// What a prop builds into: its parts, its dice, and the carpenter's few tools. Every prop is built twice, for near and far.
public sealed class Model(int seed, bool isFar)
{
    readonly Shape fillings = new();

    /// The same throws for the near and the far build, as long as both ask in the same order.
    public Dice Dice { get; } = new(seed);

    public int Seed { get; } = seed;

    public bool IsFar { get; } = isFar;

    /// Closed things. A prop that breaks comes apart along them.
    public List<Shape> Parts { get; } = [];

    /// Leaves, cloth and whatever else is seen from both sides.
    public Shape Sheets { get; } = new();

    public void Add(Shape part) => Parts.Add(part);

    /// Adds a core or a coat: seen while the prop is whole, and gone when it breaks.
    public void Fill(Shape filling) => fillings.Add(filling);

    /// Adds a part too small to be missed from afar.
    public void AddNear(Shape part)
    {
        if (!IsFar) Parts.Add(part);
    }

    /// Everything but the sheets, as one shape.
    public Shape Closed() => Parts.Aggregate(fillings.Copy(), (all, part) => all.Add(part));

    public int Sides(int near) => IsFar ? Math.Max(near / 2, 4) : near;

    public Shape Box(Vector3 size, float bevel, Paint paint) => Solid.Box(size, IsFar ? 0 : bevel, paint);

    /// A board in a shade of its own, with the grain along its length.
    public Shape Plank(float width, float height, float depth, Color wood, float bevel = 0)
    {
        var grain = height > MathF.Max(width, depth) ? Detail.GrainAlong : Detail.GrainAcross;
        return Box(new Vector3(width, height, depth), bevel, new Paint(wood.Shade(Dice.Range(0.82f, 1.14f)), grain, 0.03f));
    }

    public Shape Pole(Vector3 from, Vector3 to, float radius, Color wood)
    {
        var paint = new Paint(wood.Shade(Dice.Range(0.85f, 1.1f)), Detail.GrainAlong, 0.02f);
        float length = Vector3.Distance(from, to);
        int sides = Sides(radius > 0.07f ? 7 : 5);
        return Solid.Lathe([new(radius * 1.08f, 0), new(radius * 0.95f, length), new(0, length)], sides, paint).Aim(from, to);
    }

    /// Hangs from end to end, lower by `sag` in the middle.
    public Shape Rope(Vector3 from, Vector3 to, float sag, float radius = 0.018f)
    {
        int stretches = sag == 0 ? 1 : Sides(8);
        var path = new Vector3[stretches + 1];
        for (int i = 0; i <= stretches; i++) path[i] = Hanging(from, to, sag, i / (float)stretches);
        return Solid.Tube(path, _ => radius, IsFar ? 3 : 4, Paints.Rope);
    }

    public static Vector3 Hanging(Vector3 from, Vector3 to, float sag, float share) =>
        Vector3.Lerp(from, to, share) - Vector3.UnitY * (4 * sag * share * (1 - share));
}
