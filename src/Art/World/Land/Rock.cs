namespace Halvex.Art;

/// A boulder: a block cut by chance planes, mossy on top. Small ones are pebbles, huge ones cliffs.
public class Rock : Prop
{
    const int Cuts = 17;

    public Vector3 Size = new(2.2f, 1.5f, 2);
    public Color Color = Color.Hex("84816F");

    public override bool IsRooted => true;

    public override Sight Sight => IsPebble ? Sight.Litter : Size.Y < 1 ? Sight.Undergrowth : Sight.Full;

    bool IsPebble => Size.Y < 0.25f;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        var stone = Hewn(model.Seed).ToShape(model.IsFar || IsPebble ? 0 : 0.07f, new Paint(Color, Detail.Rock), wear: 1.06f);
        // Part of the way to a ball's normals: facets stay readable, yet the stone looks worn round.
        stone.Change((ref vertex) => vertex.Normal = Vector3.Lerp(vertex.Normal, vertex.Position.Normalized, 0.35f).Normalized);
        model.Add(IsPebble ? Placed(stone) : Placed(stone).Mossy());
    }

    public override Shape? Hull() => IsPebble ? null : Placed(Hewn(Seed).ToShape(0, Paints.Stone));

    Plate Hewn(int seed)
    {
        var dice = new Dice(seed);
        var block = new Plate(new Vector3(1.9f));
        int cuts = IsPebble ? 3 : Cuts;
        for (int i = 0; i < cuts; i++)
        {
            var normal = Foliage.Sprout(i * Foliage.GoldenAngle + dice.Spread(0.4f), MathF.Asin(1 - 1.6f * (i + 0.5f) / cuts));
            block.Cut(normal * dice.Range(0.74f, 1), normal);
        }
        return block;
    }

    /// A third of the stone lies under the ground.
    Shape Placed(Shape stone) => stone.Move(0, 0.35f, 0).Scale(Size.X / 1.9f, Size.Y / 1.25f, Size.Z / 1.9f);
}
