/*
 * Builds rock from tilted slabs, bed upon bed and, where it is wide, several side by side. Build
 * sets number, size and place of the slabs; Slab cuts each from a plate, and sand is added once it
 * is tilted. A height below 0.3 gives a single thin slab that blocks nothing, a limit shared by
 * Build, Blocks and Sight.
 */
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
        // The root makes beds thicker as the rock grows: a height of 1.4 gives 3 beds, and the
        // count stops at 7.
        int beds = Size.Y < 0.3f ? 1 : Math.Clamp((int)(1.5f + MathF.Sqrt(Size.Y) * 1.5f), 2, 7);
        int columns = Math.Max((int)(Size.X / Math.Max(Size.Y, 1.4f) + 0.4f), 1);
        float thickness = Size.Y / beds;
        for (int bed = 0; bed < beds; bed++)
        {
            // The lowest bed is one thickness deeper, all of it below ground, so the rock looks
            // rooted.
            float share = 1 - Taper * bed / beds, sunk = bed == 0 ? thickness : 0;
            for (int column = 0; column < columns; column++)
            {
                // Slabs side by side are a quarter wider than their share, so that they overlap
                // and leave no gaps.
                float width = Size.X * share / columns * (columns > 1 ? 1.25f : 1);
                var size =
                    new Vector3(width, thickness * dice.Range(1.1f, 1.45f) + sunk, Size.Z * share * dice.Range(0.86f, 1.14f));
                var place =
                    new Vector3(Size.X * share * ((column + 0.5f) / columns - 0.5f), thickness * (bed + 0.45f) - sunk / 2, 0);
                var slab = Slab(model, size, DesertPaints.Stratum(Color, bed + model.Seed), isBed: beds > 1);
                model.Add(slab.Turn(dice.Spread(3), dice.Spread(12), dice.Spread(3))
                    .Move(place + dice.Spread(width * 0.08f, 0, 0)).Sanded());
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => Size.Y < 0.3f ? [] : [Standing(Size.X * 0.88f, Size.Y, Size.Z * 0.88f)];

    static Shape Slab(Model model, Vector3 size, Color color, bool isBed)
    {
        var (dice, slab) = (model.Dice, new Plate(size));
        foreach (var (x, z) in Corners)
        {
            // Seen from afar, a single slab loses only two opposite corners, which saves faces.
            if (!isBed && model.IsFar && x != z) continue;
            var corner = new Vector3(x * size.X, 0, z * size.Z) * dice.Range(0.33f, 0.43f);
            slab.Cut(corner, new Vector3(x * dice.Range(0.5f, 1.3f), dice.Spread(0.45f), z * dice.Range(0.5f, 1.3f)));
        }
        int side = dice.Sign;
        // One more cut slopes the top down to a random side.
        slab.Cut(new Vector3(side * 0.42f, 0.3f, 0) * size, new Vector3(side, 1.6f, dice.Spread(0.5f)));

        // The grain of rock would repeat too plainly on a large face.
        var paint = new Paint(color, size.Y > 0.7f ? Detail.Metal : Detail.Rock);
        // Bevels are kept for stacked slabs seen up close. The shade runs from about 0.85 at the
        // foot to 1.15 at the top.
        return slab.ToShape(isBed && !model.IsFar ? size.Y * 0.1f : 0, paint, wear: 1.04f)
            .Tint((position, _, shade) => shade.Shade(1 + 0.3f * position.Y / size.Y));
    }
}
