/*
 * Builds a foot plate, a coloured sleeve over the lowest 30% of the height and a pole that runs
 * through it from the ground, while Blocks covers a narrow column and leaves the foot plate out.
 */
namespace Halvex.Art;

/// A post on a bolted foot, to carry a lamp, a fan or a boom.
public class SteelPost : Prop
{
    const float Foot = 0.5f;

    public float Height = 2;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(model.Box(new(Foot, 0.08f, Foot), bevel: 0.02f, Steelwork.Frame).Move(0, 0.04f, 0));
        model.Add(Solid.Cylinder(0.11f, 0.1f, Height * 0.3f, model.Sides(10), Steelwork.Enamel(Steelwork.Amber), bevel: 0.02f));
        model.Add(Solid.Cylinder(0.07f, 0.055f, Height, model.Sides(10), Steelwork.Frame));
        // The bolts end at 0.12, 0.04 above the plate.
        foreach (var (x, z) in Corners)
            model.AddNear(Solid.Cylinder(0.03f, 0.03f, height: 0.12f, sides: 6, Paints.Steel).Move(x * 0.18f, 0, z * 0.18f));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(0.16f, Height, 0.16f)];
}
