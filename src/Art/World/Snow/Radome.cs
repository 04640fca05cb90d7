/*
 * Models a radar ball on a braced frame, with a lamp on top and icicles below. Build measures
 * everything from the head of the frame, so a change of Height lifts ball, lamp and ice together.
 * Blocks covers the frame only, not the wider ball.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The Guard's radar: a faceted ball on four braced legs.
public class Radome : Prop
{
    const float Radius = 2.1f;

    public float Height = 6;

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 80;

    public override void Build(Model model)
    {
        var steel = Enamel(Color.Hex("3C4C58"));
        var head = Vector3.Up * Height;
        model.Add(Girder(Vector3.Down, head, width: 1.8f, steel));
        model.Add(Solid.Cylinder(Radius, Radius, 0.25f, sides: 10, Enamel(Steelwork.Amber)).Move(head));
        // Faceted repaints each triangle, so the Snow paint given here is not seen. It runs before
        // the move, which keeps the pattern the same at any Height.
        model.Add(Solid.Ball(Radius, sides: 10, rings: 7, Snow)
            .Faceted((at, _) => Enamel(Color.Hex("C4CCD4").Shade(1 + 0.16f * Noise.At(at * 3))))
                .Move(0, Height + Radius * 0.85f, 0));
        model.Add(Solid.Ball(0.16f, sides: 6, rings: 4, Lit(Warm, glow: 0.4f)).Move(0, Height + Radius * 1.9f, 0));
        // The side serves as seed too, so the four fringes differ from each other.
        for (int side = 0; side < 4; side++)
            model.Add(model.Icicles(Radius * 1.2f, longest: 0.9f, side).Move(0, Height, Radius * 0.75f).Turn(0, side * 90, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(1.8f, Height, 1.8f)];
}
