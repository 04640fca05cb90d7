namespace Halvex.Art;

/// A patch of desert about its origin, as one piece that can slide past a train. It has no ground of its own.
public class Badlands : Prop
{
    const int Variants = 4;

    /// From here on nobody can make out what lies low.
    const float LowlandsEnd = 80;

    /// Along x and z.
    public Vector2 Size = new(60, 40);
    public int Pebbles, Thorns, Cacti, Outcrops, Dunes, Buttes;

    /// The height of the tallest butte.
    public float Height = 24;

    /// Beyond this it is not drawn.
    public float Reach = 500;

    protected override float LooseMaxDistance => Reach;

    public override void Build(Model model)
    {
        int cactusSides = model.IsFar ? 3 : 5;
        Strew(model, Pebbles, seed => Far(new Sandstone { Seed = seed, Size = new(0.55f, 0.24f, 0.4f) }),
            (Count: 7, Reach: 1.3f), isLow: true);
        Strew(model, Thorns, seed =>
            Far(seed % 2 == 0 ? new Deadwood { Seed = seed } : new Cactus { Seed = seed, Height = 0.7f, FarSides = 4 }),
            (Count: 4, Reach: 1.3f), isLow: true);
        Strew(model, Cacti, seed => Far(new Cactus { Seed = seed, Height = 4.6f, FarSides = cactusSides }), (Count: 3, Reach: 5));
        Strew(model, Outcrops, seed =>
            Far(new Sandstone { Seed = seed, Size = new(4.6f, 1.2f + seed % Variants * 1.3f, 3.6f) }));
        Strew(model, Dunes, Dune);
        Strew(model, Buttes, seed =>
            Far(new Mesa { Seed = seed, Size = new Vector3(0.5f + seed % Variants * 0.4f, 0.8f, 1.1f) * Height }));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Get<MeshRenderer>() is { } renderer) renderer.FarFrom = LowlandsEnd;
    }

    /// Without what lies in the ground.
    static Shape Far(Prop prop)
    {
        var made = prop.Make(isFar: true);
        return made.Closed().Where(vertex => vertex.Position.Y > 0).Add(made.Sheets.WithBack());
    }

    /// A crescent with a sharp crest.
    static Shape Dune(int seed)
    {
        const float Length = 26, Width = 16, Crest = 0.6f;
        float height = 1.8f + seed % Variants * 0.6f;
        Vector3 Slope(float u, float v)
        {
            float hump = MathF.Sin(u * MathF.PI);
            float rise = v < Crest ? Maths.SmoothStep(0, Crest * 1.3f, v) : (1 - v) / (1 - Crest) * 0.87f;
            return new((u - 0.5f) * Length, height * hump * rise - 0.1f, (0.5f - v) * Width * (0.4f + 0.6f * hump) + hump * 4);
        }

        return Solid.Sheet(columns: 8, rows: 5, Slope, new Paint(Flats.Sand.Shade(1.06f), Detail.Ground));
    }

    void Strew(Model model, int count, Func<int, Shape> make, (int Count, float Reach) group = default, bool isLow = false)
    {
        var shapes = new Shape?[Variants];
        var place = Vector3.Zero;
        for (int i = 0; i < count; i++)
        {
            int variant = model.Dice.Below(Variants);
            var shape = (shapes[variant] ??= make(Seed * Variants + variant)).Copy();
            place = group.Count > 0 && i % group.Count > 0
                ? place + model.Dice.Spread(group.Reach, 0, group.Reach)
                : model.Dice.Spread(Size.X / 2, 0, Size.Y / 2);
            // Most of what lies low is small.
            float scale = isLow ? Maths.Lerp(0.35f, 1.5f, MathF.Pow(model.Dice.Range(0, 1), 3)) : model.Dice.Range(0.6f, 1.25f);
            shape.Scale(scale).Turn(0, model.Dice.Spread(180), 0).Move(place);
            if (isLow) model.AddNear(shape);
            else model.Add(shape);
        }
    }
}
