/*
 * Builds the deck, lights, railing and braces of a walkway, then furnishes it by chance. One loop
 * walks the posts from end to end, and at each post but the last it may also fill the bay that
 * follows with a tank or a cabinet. The choices come from `model.Dice` in loop order, so a draw
 * added or dropped changes what the later bays are given.
 */
using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A walkway of grating high on a wall, along x, with its railing towards -z and a line of light under its edge.
public class Gallery : Prop
{
    const float Depth = 1.3f, Rail = 1;

    public float Length = 30;
    public Color Light = TealLight;

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float Bay = 2.4f;
        model.Add(model.Box(new(Length, 0.1f, Depth), 0, Frame.Shade(0.75f)).Move(0, 0, -Depth / 2));
        model.Add(model.Box(new(Length, 0.2f, 0.08f), 0, Coated(Steelwork.Amber).Shade(0.7f)).Move(0, 0, -Depth));
        model.Add(model.Box(new(Length, 0.04f, 0.06f), 0, Lit(Light, 0.35f)).Move(0, -0.11f, -Depth + 0.05f));
        foreach (float height in (float[])[Rail, Rail * 0.55f])
            model.Add(Solid.Tube([new(-Length / 2, height, -Depth), new(Length / 2, height, -Depth)],
                _ => 0.028f, model.Sides(6), Chrome));
        // The cast drops the part bay: 30 / 2.4 = 12.5 gives 12 bays and 13 posts, which the next
        // line spreads 2.49 apart. Length must hold at least one bay, as `bays` is the divisor.
        int bays = (int)(Length / Bay);
        for (int i = 0; i <= bays; i++)
        {
            float x = (i / (float)bays - 0.5f) * (Length - 0.1f);
            model.Add(Solid.Tube([new(x, 0, -Depth), new(x, Rail, -Depth)], _ => 0.03f, 4, Frame));
            model.Add(Bar(new(x, -0.06f, -Depth + 0.1f), new(x, -0.9f, -0.05f), 0.045f, Frame));
            // The last post has no bay after it, and the test for it comes first so that it costs
            // no draw.
            if (i == bays || model.Dice.Chance(0.45f)) continue;

            // What stands up there.
            var at = new Vector3(x + Bay / 2, 0.05f, -0.35f);
            if (model.Dice.Chance(0.5f))
            {
                var paint = Coated(Enamelled).Shade(model.Dice.Range(0.6f, 0.9f));
                var tank = Solid.Cylinder(0.32f, 0.32f, 1.5f, model.Sides(12), paint, bevel: 0.08f);
                tank.Add(Solid.Cylinder(0.335f, 0.335f, 0.06f, model.Sides(12), Lit(Light, 0.25f)).Move(0, 1.1f, 0));
                model.Add(tank.Move(at));
                model.Add(Solid.Tube([at + Vector3.Up * 1.5f, at + Vector3.Up * 2.6f], _ => 0.06f, 5, Steelwork.Copper));
            }
            else
            {
                // Lamps run four to a row, as `lamp / 4` is whole division: lamp 5 is second in
                // the upper row, at 0.95.
                var cabinet = model.Block(new(1.1f, 1.35f, 0.5f), at, Frame.Shade(0.9f));
                for (int lamp = 0; lamp < 8; lamp++)
                    cabinet.Add(Panel(0.07f, 0.05f, at + new Vector3((lamp % 4 - 1.5f) * 0.2f, 0.7f + lamp / 4 * 0.25f, -0.26f),
                        Lit(model.Dice.Chance(0.25f) ? AmberLight : Light, 0.3f)));
                model.Add(cabinet);
            }
        }
    }
}
