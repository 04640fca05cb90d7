/*
 * Lays the stones ring by ring about the y axis, darkens the inside with a cylinder, and hangs the
 * bucket by a rope from a bar across two posts.
 */
namespace Halvex.Art;

/// A ring of stones under a windlass, with its bucket.
public class Well : Prop
{
    const float Radius = 0.8f, Height = 0.9f;
    const int Stones = 11, Courses = 3;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        // One loop covers all courses: i / Stones is a whole-number division that gives the
        // course, from 0 to 2.
        for (int i = 0; i < Stones * Courses; i++)
        {
            var paint = new Paint(Color.Hex("BCA684").Shade(model.Dice.Range(0.8f, 1.1f)), Detail.Rock);
            var stone = model.Box(new(0.47f, Height / Courses, 0.26f), 0.04f, paint)
                .Move(0, (i / Stones + 0.5f) * Height / Courses, Radius - 0.1f);
            // The stone has been moved out already, so this turn carries it round the axis. Each
            // course starts half a stone further on, about 16 degrees, to keep the joints from
            // lining up.
            model.Add(stone.Turn(0, (i + i / Stones * 0.5f) * 360 / Stones, 0));
        }
        model.Add(Solid.Cylinder(Radius - 0.15f, Radius - 0.15f, Height * 0.7f, model.Sides(12), Paints.Gloom));
        foreach (int side in Sides)
            model.Add(model.Pole(new(side * Radius, 0, 0), new(side * Radius, 2, 0), 0.07f, DesertPaints.Driftwood));
        model.Add(model.Pole(new(-Radius - 0.25f, 1.8f, 0), new(Radius + 0.25f, 1.8f, 0), 0.08f, DesertPaints.Driftwood));
        model.Add(model.Rope(new(0, 1.8f, 0), new(0, 1.35f, 0), sag: 0));
        model.Add(Solid.Cylinder(0.12f, 0.16f, height: 0.26f, model.Sides(10), Paints.Steel).Move(0, 1.1f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.8f, Height, Radius * 1.8f)];
}
