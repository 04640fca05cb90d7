/*
 * Stacks a tapering shaft, a flared gallery, a lit lantern and a cap, each placed on the top of
 * the one before. Widths above the shaft derive from neck, so Radius scales them all. HasClock
 * adds four dials below the gallery and also changes Sight. The blocking box ends at Height,
 * beneath the lantern.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A round tower in bands with a lantern on top: a lighthouse or, with dials, the town's clock.
public class Beacon : Prop
{
    const int Bands = 6;

    public float Height = 14;
    public float Radius = 2;
    public Color Color = Color.Hex("35605E");
    public bool HasClock;

    protected override string SurfaceTag => "stone";

    public override Sight Sight => HasClock ? Sight.Full : Sight.Backdrop;

    public override void Build(Model model)
    {
        const int Facets = 12;
        float neck = Radius * 0.72f;
        // Seven points make six bands of equal height, cream first. For Radius 2 the wall narrows
        // to 1.44.
        Vector2[] shaft =
            [.. Enumerable.Range(0, Bands + 1).Select(i => Vector2.Lerp(new(Radius, 0), new(neck, Height), i / (float)Bands))];
        model.Add(Solid.Lathe(shaft, Facets, Trim, band => band % 2 == 0 ? Paints.Cream : Color));
        model.Add(Solid.Cylinder(neck, neck * 1.4f, 0.5f, Facets, Ironwork).Move(0, Height, 0));
        model.Add(Solid.Cylinder(neck * 0.7f, neck * 0.7f, neck, sides: 8, Lit(Warm, glow: 0.4f)).Move(0, Height + 0.5f, 0));
        Vector2[] cap = [new(0, 0), new(neck, 0), new(neck * 0.5f, neck * 0.6f), new(0.06f, neck * 0.9f), new(0, neck * 1.8f)];
        model.Add(Solid.Lathe(cap, Facets, Enamel(Steelwork.Teal)).Move(0, Height + 0.5f + neck, 0));
        if (!HasClock) return;

        for (int side = 0; side < 4; side++)
            model.Add(Dial(neck * 0.8f).Move(0, Height - neck, -neck * 1.05f).Turn(0, side * 90, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.5f, Height, Radius * 1.5f)];

    static Shape Dial(float radius)
    {
        // Drawn upright from its distance to the centre, then turned 30 degrees an hour. The same
        // function makes the marks and both hands.
        Shape Hand(float from, float to, float hour) =>
            Panel(0.08f * radius, (to - from) * radius, new(0, from * radius, -0.3f), Ironwork).Turn(0, 0, -30 * hour);

        var dial = Steelwork.Disc(radius * 1.12f, thickness: 0.45f, sides: 16, Ironwork)
            .Add(Steelwork.Disc(radius, thickness: 0.55f, sides: 16, Lit(Paints.Cream)));
        for (int hour = 0; hour < 12; hour++) dial.Add(Hand(from: 0.72f, to: 0.88f, hour));
        // The short hand at 8.2 and the long one at 2, which is ten minutes, read a little past
        // eight.
        return dial.Add(Hand(from: 0, to: 0.5f, hour: 8.2f)).Add(Hand(from: 0, to: 0.7f, hour: 2));
    }
}
