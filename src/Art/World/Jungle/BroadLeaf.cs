/*
 * Sprouts seven blades from one point at the height of Stem, each a golden angle round from the
 * last. Height sets their length, and a Stem above zero adds the stalk beneath.
 */
namespace Halvex.Art;

/// A rosette of big paddles; on a stem it is a banana plant.
public class BroadLeaf : Plant
{
    public float Height = 1.3f;
    public float Stem;

    public override Sight Sight => Sight.Undergrowth;

    public override void Build(Model model)
    {
        const int Blades = 7;
        var leaves = Leaves(model, sway: 0.5f);
        var heart = new Vector3(0, Stem, 0);
        var sheath = new Paint("7C8440", Detail.Leaf);
        // Starts 0.2 underground and ends 0.1 above the heart, which hides the roots of the
        // blades.
        if (Stem > 0) model.Add(Solid.Cylinder(
            bottomRadius: 0.13f, topRadius: 0.06f, height: Stem + 0.3f, model.Sides(6), sheath).Move(0, -0.2f, 0));
        for (int i = 0; i < Blades; i++)
        {
            var direction = Foliage.Sprout(i * Foliage.GoldenAngle + model.Dice.Spread(0.3f), 1.35f - 0.9f * i / Blades);
            float length = Height * model.Dice.Range(0.8f, 1.15f);
            leaves.Blade(heart, direction, length, length * 0.17f, droop: 1.35f, model.IsFar ? 2 : Height > 1.4f ? 5 : 4);
        }
    }
}
