/*
 * Builds a bush from leaf clumps: one coarse clump for the far shape, three overlapping ones, with
 * flowers if wanted, for the near. Leaves throws the dice before the two ways part, so both get
 * the same greens.
 */
namespace Halvex.Art;

/// A round bush, in flower if it has a blossom colour. Large ones make the wall of the jungle.
public class Bush : Plant
{
    public float Radius = 0.9f;
    public Color Blossom = Color.Clear;

    public override Sight Sight => Radius < 1.5f ? Sight.Undergrowth : Sight.Full;

    public override void Build(Model model)
    {
        var leaves = Leaves(model, sway: 0.35f);
        float leaf = 0.34f * MathF.Pow(Radius, 0.75f);
        if (model.IsFar)
        {
            leaves.Clump(new Vector3(0, Radius * 0.42f, 0), new Vector3(1.05f, 0.72f, 1.05f) * Radius, leaves: 16,
                leafLength: leaf * 1.9f, coreSides: 6);
            return;
        }
        for (int i = 0; i < 3; i++)
        {
            var center = Foliage.Sprout(i * 2.1f + model.Dice.Value, 0) * Radius * 0.45f;
            center.Y = Radius * model.Dice.Range(0.3f, 0.58f);
            var radii = new Vector3(0.68f, 0.58f, 0.68f) * Radius;
            leaves.Clump(center, radii, (int)(14 + 12 * Radius), leaf, coreSides: 6);
            if (Blossom.A > 0) AddFlowers(leaves, model.Dice, center, radii);
        }
    }

    void AddFlowers(Foliage leaves, Dice dice, Vector3 center, Vector3 radii)
    {
        for (int flower = 0; flower < 4; flower++)
        {
            var outward = Foliage.Sprout(dice.Angle, dice.Range(0.1f, 1.2f));
            // The petals share a middle and an outward direction, and differ because Diamond
            // throws dice of its own for each. At 1.14 radii they stand clear of the leaves, whose
            // middles reach about 1.02.
            for (int petal = 0; petal < 3; petal++) leaves.Diamond(center + outward * radii * 1.14f, outward, 0.17f, Blossom);
        }
    }
}
