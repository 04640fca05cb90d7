/*
 * Nine stones ring a low glowing mound with six charred sticks leaning over it, and a tripod with
 * a rope if HasTripod is set.
 */
namespace Halvex.Art;

/// Embers in a ring of stones, under a tripod. "Props/Campfire" adds the flames.
public class Campfire : Prop
{
    public bool HasTripod = true;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        for (int i = 0; i < 9; i++)
        {
            var stone = model.Box(new(0.26f, 0.2f, 0.3f), 0.06f, Paints.Stone.Shade(dice.Range(0.55f, 0.8f)));
            // Each stone is tilted in place, moved out, then swung round the origin; nine turns of
            // 40 degrees close the ring.
            model.Add(stone.Turn(dice.Spread(15), dice.Spread(20), 0).Move(0.52f, 0.05f, 0).Turn(0, i * 40, 0));
        }
        model.Add(Solid.Cylinder(0.42f, 0.2f, 0.08f, sides: 7, new Paint("D9501E", glow: 0.15f)));
        for (int i = 0; i < 6; i++)
        {
            var outward = Foliage.Sprout(i * 1.05f, 0);
            model.Add(model.Pole(outward * 0.42f, outward * 0.05f + Vector3.UnitY * 0.26f, 0.04f, Color.Hex("33281F")));
            // Even sticks give three legs, whose tops pass the middle by 0.12 so that they cross.
            if (HasTripod && i % 2 == 0)
                model.Add(model.Pole(outward * 0.95f, Vector3.UnitY * 1.9f - outward * 0.12f, 0.03f, Paints.DarkWood));
        }
        if (HasTripod) model.Add(model.Rope(new(0, 1.7f, 0), new(0, 0.8f, 0), 0));
    }
}
