/*
 * Spreads nine leaves over a disc in golden-angle steps and puts a five-petalled flower on some of
 * them. Leaves and petals both go into the model's sheets; the far model leaves out only the
 * petals.
 */
namespace Halvex.Art;

/// A raft of floating leaves with a flower or two. Its place is on the water.
public class LilyPads : Prop
{
    public float Radius = 1.2f;

    public override Sight Sight => Sight.Undergrowth;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        var petals = new Foliage(model.Sheets, model.Seed, Color.White, Color.White) { Sway = 0 };
        for (int pad = 0; pad < 9; pad++)
        {
            // The square root spreads the pads evenly over the area: pad 0 is in the middle, pad 4
            // at two thirds of Radius.
            var middle = Foliage.Sprout(pad * Foliage.GoldenAngle, 0) * Radius * MathF.Sqrt(pad / 9f) + Vector3.UnitY * 0.03f;
            float size = dice.Range(0.16f, 0.3f);
            float notch = dice.Angle;
            // Seven corners span 6 * 0.97 = 5.82 of the 6.28 radians, and the gap left over is the
            // notch.
            var rim = Enumerable.Range(0, 7).Select(corner => middle + Foliage.Sprout(notch + corner * 0.97f, 0) * size);
            var green = new Paint("5F8A3A", Detail.Leaf, gloss: 0.2f).Shade(dice.Range(0.8f, 1.15f));
            model.Sheets.Face(Vector3.UnitY, green, [middle, .. rim]);
            if (pad % 4 != 1 || model.IsFar) continue;
            for (int petal = 0; petal < 5; petal++)
            {
                petals.Diamond(middle + Vector3.UnitY * 0.08f, Foliage.Sprout(petal * 1.26f, 1), 0.15f, Color.Hex("F0B8C4"));
            }
        }
    }
}
