/*
 * Builds a glowing column held between two like ends, one on the floor and one hung from the
 * ceiling. Build makes each end in the same loop, with a plinth, a cone, rings and six cables, and
 * then fits the plasma into the space between. All of it follows from Height and Radius. OnCreated
 * adds the light, but not for a pattern.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A column of caught light between two cones, from floor to ceiling, with coils and cables.
public class ReactorCore : Prop
{
    public float Height = 6.4f;
    public float Radius = 1;
    public Color Light = Color.Hex("48C8FF");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        int sides = model.Sides(20);
        float cone = Height * 0.28f;
        // Both ends are built standing on the floor, and only the last step tells them apart.
        foreach (bool isTop in (bool[])[false, true])
        {
            var end = new Shape();
            end.Add(Solid.Cylinder(Radius * 1.5f, Radius * 1.4f, 0.3f, sides, Frame, bevel: 0.04f));
            end.Add(Solid.Cylinder(Radius * 1.25f, Radius * 0.55f, cone, sides, Coated(Color.Hex("6B777E"))).Move(0, 0.3f, 0));
            for (int ring = 0; ring < 4; ring++)
            {
                // The radius follows the cone's slope at the ring's height, plus 0.05 so that the
                // ring lies outside it. Its ends must match those of the cone above.
                float share = (ring + 0.5f) / 4, radius = float.Lerp(Radius * 1.25f, Radius * 0.55f, share) + 0.05f;
                end.Add(Ring(radius, 0.08f, sides, ring % 2 == 0 ? Steelwork.Copper : Lit(Light, 0.35f))
                    .Move(0, 0.26f + cone * share, 0));
            }
            // Six cables, 60 degrees apart, climb from the floor at 2.2 times the radius to the
            // plinth's side.
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                Vector3 outward = new(cos, 0, sin);
                Vector3[] leg =
                [
                    outward * Radius * 2.2f, outward * Radius * 1.9f + Vector3.Up * 0.3f,
                    outward * Radius * 1.2f + Vector3.Up * 0.45f,
                ];
                end.Add(Solid.Tube(leg, _ => 0.07f, 5, Dark));
            }
            // Half a turn about x makes the end hang down from its origin, which is then lifted to
            // the ceiling.
            model.Add(isTop ? end.Turn(180, 0, 0).Move(0, Height, 0) : end);
        }
        var plasma = new Paint(Light.Mix(Color.White, 0.5f), Glow: 0.6f);
        // The column is sunk 0.1 into both cones, so no gap shows. At a Height of 6.4 the cones
        // end at 2.09 and 4.31, and it runs from 1.99 to 4.41.
        model.Add(Solid.Cylinder(Radius * 0.34f, Radius * 0.34f, Height - 2 * cone - 0.4f, sides, plasma)
            .Move(0, cone + 0.2f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 2, Height, Radius * 2)];

    protected override void OnCreated()
    {
        base.OnCreated();
        // At 1.8 times the radius the light stands before the plinth, which reaches 1.5, and so is
        // not shut inside it.
        if (!IsPattern) this.Shine(new Vector3(0, Height / 2, -Radius * 1.8f), Light, brightness: 4.5f, reach: 12, halo: 3);
    }
}
