/*
 * Builds a lift cage whose floor is at the origin, with a back panel, barred sides and a roof with
 * a lit panel under it. Build adds the cable as well, which goes up far beyond the cage. Only the
 * floor is given as solid by Blocks, so walls and roof are there to be seen and don't stop
 * anything through it.
 */
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The cage of a lift, lit from within and open towards -z.
public class LiftCage : Prop
{
    const float Height = 2.7f;

    public Vector2 Size = new(3, 3);

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 90;

    public override void Build(Model model)
    {
        var amber = Enamel(Steelwork.Amber);
        model.Add(model.Block(new(Size.X, 0.16f, Size.Y), Vector3.Down * 0.14f, Iron));
        model.Add(Steelwork.HazardBand(Size.X, 0.14f, Size.Y + 0.02f).Move(0, -0.07f, 0));
        model.Add(model.Block(new(Size.X, 0.16f, Size.Y), Vector3.Up * Height, amber));
        // Its top is at Height - 0.01, just clear of the roof's underside, so the two faces don't
        // coincide.
        model.Add(Block(new(Size.X - 0.6f, 0.05f, Size.Y - 0.6f), Vector3.Up * (Height - 0.06f),
            Lit(Color.Hex("FFE0A0"), 0.35f)));
        foreach (var (x, z) in Corners)
            model.Add(model.Block(new(0.12f, Height, 0.12f), new(x * (Size.X / 2 - 0.06f), 0, z * (Size.Y / 2 - 0.06f)), amber));
        model.Add(Block(new(Size.X - 0.1f, Height, 0.05f), new(0, 0, Size.Y / 2 - 0.06f), Enamel(Bottle)));
        foreach (int side in Sides)
        {
            for (float z = -Size.Y / 2 + 0.2f; z < Size.Y / 2; z += 0.2f)
                model.Add(Block(new(0.03f, Height, 0.03f), new(side * (Size.X / 2 - 0.06f), 0, z), Paints.Steel));
            // The two slanting bars meet at Height + 0.9, and the cable starts 0.1 below that, so
            // the joint has no gap.
            model.Add(Bar(new(side * 0.5f, Height, 0), new(0, Height + 0.9f, 0), 0.05f, Iron));
        }
        model.Add(Bar(Vector3.Up * (Height + 0.8f), Vector3.Up * (Height + 14), 0.045f, Rubber));
    }

    public override IEnumerable<Bounds> Blocks() => [new(new(0, -0.07f, 0), new(Size.X, 0.16f, Size.Y))];
}
