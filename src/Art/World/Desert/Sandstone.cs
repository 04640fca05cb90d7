namespace Halvex.Art;

/// An outcrop of slabs, one bed of rock on the other. Flat ones are ledges, small ones boulders, and it can break into its beds.
public class Sandstone : Prop
{
    public Vector3 Size = new(2, 1.4f, 1.6f);
    public Color Color = DesertPaints.RedRock;

    /// How much narrower its top is than its foot; below 0 it overhangs.
    public float Taper = 0.22f;

    public override Sight Sight => Size.Y < 0.3f ? Sight.Litter : Size.Y < 0.9f ? Sight.Undergrowth : Sight.Full;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        var dice = model.Dice;
        int beds = Size.Y < 0.3f ? 1 : Math.Clamp((int)(1.5f + MathF.Sqrt(Size.Y) * 1.8f), 2, 7);
        float thickness = Size.Y / beds;
        for (int bed = 0; bed < beds; bed++)
        {
            float share = (1 - Taper * bed / beds) * dice.Range(0.92f, 1.08f), sunk = bed == 0 ? thickness : 0;
            var size = new Vector3(Size.X * share, thickness * 1.15f + sunk, Size.Z * share);
            var slab = new Plate(size);
            foreach (var (x, z) in Corners)
            {
                var corner = new Vector3(x * size.X, 0, z * size.Z) * dice.Range(0.36f, 0.44f);
                slab.Cut(corner, new Vector3(x * dice.Range(0.6f, 1.3f), dice.Spread(0.35f), z * dice.Range(0.6f, 1.3f)));
            }
            slab.Cut(new Vector3(0, size.Y * 0.42f, 0), new Vector3(dice.Spread(0.3f / Size.X), 1, dice.Spread(0.2f / Size.Z)));
            float bevel = model.IsFar || beds == 1 ? 0 : thickness * 0.16f;
            var stone = slab.ToShape(bevel, new Paint(DesertPaints.Stratum(Color, bed + model.Seed), Detail.Rock), wear: 1.04f);
            var shift = dice.Spread(Size.X * 0.05f, 0, Size.Z * 0.05f);
            model.Add(stone.Turn(0, dice.Spread(7), 0).Move(shift + Vector3.Up * (thickness * (bed + 0.5f) - sunk / 2)).Sanded());
        }
    }

    public override IEnumerable<Bounds> Blocks() => Size.Y < 0.3f ? [] : [Standing(Size.X * 0.88f, Size.Y, Size.Z * 0.88f)];
}
