/*
 * Builds a crane in two halves: a fixed portal on four legs, and all that turns above it, which
 * Upper draws round its own axis. Build repeats one quarter of the portal four times, then turns
 * the upper half by Slew and lifts it to 6.1. Blocks gives bounds to the legs alone, so Slew and
 * Reach change the look but not what stands in the way.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A quay crane on a portal, with its jib towards +x.
public class Crane : Prop
{
    const float Half = 2.2f, Portal = 5.5f, Leg = 0.55f;

    public float Reach = 14;
    public Color Color = Color.Hex("B88430");

    /// Degrees by which all above the portal is turned.
    public float Slew;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var paint = Enamel(Color);
        for (int side = 0; side < 4; side++)
        {
            // One quarter has a single leg at its corner and the beam along one edge, so four
            // quarter turns close the square without doubling a leg.
            var frame = model.Block(new(Leg, Portal, Leg), new(Half, 0, Half), paint)
                .Add(Block(new(2 * Half, 0.6f, Leg * 0.8f), new(0, Portal - 0.6f, Half), paint))
                .Add(model.Block(new(0.9f, 0.5f, 0.9f), new(Half, 0, Half), Ironwork))
                .Add(Steelwork.HazardBand(Leg + 0.04f, height: 0.3f, depth: Leg + 0.04f).Move(Half, 1.2f, Half));
            foreach (int end in Sides)
                frame.Add(Bar(new(end * Half, Portal * 0.55f, Half), new(0, Portal - 0.4f, Half), radius: 0.13f, paint));
            model.Add(frame.Turn(0, side * 90, 0));
        }
        model.Add(Block(new(2 * Half, 0.2f, 2 * Half), Vector3.Up * (Portal - 0.2f), Ironwork));
        model.Add(Solid.Cylinder(1.4f, 1.4f, 0.6f, model.Sides(12), Ironwork).Move(0, Portal, 0));
        // The turn is about the y axis, so whatever Upper draws has to keep its pivot at x = 0, z
        // = 0.
        model.Add(Upper(model, paint).Turn(0, Slew, 0).Move(0, Portal + 0.6f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => Corners.Select(corner =>
        new Bounds(new Vector3(corner.X * Half, Portal / 2, corner.Z * Half), new Vector3(Leg, Portal, Leg)));

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(Vector3.Up * (Portal - 0.6f), Color.Hex("D0E8FF"), brightness: 1.6f, reach: 10, halo: 1.6f);
    }

    Shape Upper(Model model, Paint paint)
    {
        // Heights here count from the foot of the upper half. With a Reach of 14 the tip is at
        // (14, 7.7), and the hook, at 1, hangs 7.1 above the quay. The tip rises with Reach, so a
        // longer jib is also a higher one.
        Vector3 peak = new(-0.8f, 7, 0), tip = new(Reach, Reach * 0.55f, 0), hook = tip.WithY(1);
        var upper = model.Block(new(4.4f, 2.3f, 2.8f), Vector3.Left * 0.8f, Enamel(Steelwork.Teal))
            .Add(Block(new(4.7f, 0.14f, 3.1f), new(-0.8f, 2.3f, 0), Ironwork))
            .Add(Block(new(1.3f, 0.9f, 2.86f), new(0.8f, 1.1f, 0), Lit(Warm)))
            .Add(model.Block(new(1.2f, 1.5f, 2.4f), new(-3.5f, 0.2f, 0), Concrete))
            .Add(Girder(new(1.2f, 0.5f, 0), tip, width: 0.9f, paint))
            .Add(Bar(peak, tip, 0.05f, Ironwork)).Add(Bar(tip, hook, 0.04f, Ironwork))
            .Add(Solid.Ball(0.28f, sides: 6, rings: 4, paint).Move(hook))
            .Add(Solid.Ball(0.18f, sides: 5, rings: 3, Lit(Warm, 0.5f)).Move(tip + Vector3.Up * 0.6f));
        foreach (var (x, z) in Corners) upper.Add(Bar(new(peak.X + x * 1.8f, 2.3f, z * 1.1f), peak, radius: 0.11f, paint));
        return upper;
    }
}
