/*
 * Builds a tuft straight into the sheets, one triangle to a blade, from Dark at the foot to a
 * varied Light at the tip. Height also sets how wide the tuft spreads, how far its tips sway and
 * from how far Landscape draws it.
 */
namespace Halvex.Art;

/// A tuft of grass, or of reeds when it is tall.
public class Grass : Plant
{
    public float Height = 0.28f;

    public Grass()
    {
        Dark = Color.Hex("56722F");
        Light = Color.Hex("9AA64A");
    }

    public override Sight Sight => Height < 0.6f ? Sight.Litter : Sight.Undergrowth;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        var shape = model.Sheets;
        var root = new Paint(Dark, Leaf: 0.5f);
        // Each blade makes the same throws in the same order, so the five far blades are the first
        // five of the near ones.
        for (int blade = 0; blade < (model.IsFar ? 5 : 9); blade++)
        {
            var outward = Foliage.Sprout(dice.Angle, 0);
            var foot = outward * dice.Range(0, 0.16f + Height * 0.12f) - Vector3.UnitY * 0.03f;
            var half = Foliage.Sprout(dice.Angle, 0) * (0.016f + Height * 0.02f);
            var tip = foot + (outward * dice.Range(0.1f, 0.45f) + Vector3.UnitY) * Height * dice.Range(0.6f, 1.1f);
            var normal = Vector3.Normalize(outward * 0.3f + Vector3.UnitY);
            shape.Triangle(
                shape.Point(foot - half, normal, root),
                shape.Point(foot + half, normal, root),
                shape.Point(tip, normal, root.With(Light.Shade(dice.Range(0.85f, 1.15f))), sway: 0.25f + Height / 3));
        }
    }
}
