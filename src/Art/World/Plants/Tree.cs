/*
 * Raises a trunk, clothes it in ivy on near trees of even seed, and sets five leaf clumps on top,
 * with branches and creepers only in the near build. Trunk, ivy, branches and crown all take their
 * places from TrunkAt, so they lean together. The near and far builds must throw the model's dice
 * alike, or the crown would shift when one replaces the other.
 */
namespace Halvex.Art;

/// A jungle tree: a foot of four buttresses, a bare trunk, and a wide crown with creepers hanging from it.
public class Tree : Plant
{
    const int Clumps = 5;

    static readonly Paint Bark = new("6B5642", Detail.Bark);

    public float Height = 11;

    /// The radius of the crown, as a share of the height.
    public float Spread = 0.38f;

    public Tree() => Dark = Color.Hex("2F5A2A");

    float Girth => Height * 0.04f;

    public override void Build(Model model)
    {
        var leaves = Leaves(model, sway: 0.7f);
        var lean = model.Dice.Spread(0.06f, 0, 0.06f) * Height;
        // Goes from the foot at 0 to the top at 1. The foot is sunk 0.5 into the ground, so a
        // height of 11 ends at 9.18.
        Vector3 TrunkAt(float up) => new(lean.X * MathF.Sin(up * 2.2f), up * Height * 0.88f - 0.5f, lean.Z * up);
        AddTrunk(model, TrunkAt);
        if (!model.IsFar && model.Seed % 2 == 0) AddIvy(model, TrunkAt);

        float crown = Height * Spread;
        for (int i = 0; i < Clumps; i++)
        {
            // The root spaces the clumps evenly over the crown's disc, from 0 for the first to
            // 0.76 for the last.
            float outward = MathF.Sqrt(i / (float)Clumps) * 0.85f;
            var center = TrunkAt(1) + Foliage.Sprout(i * Foliage.GoldenAngle, 0) * outward * crown;
            center.Y = Height + crown * (model.Dice.Range(-0.15f, 0.2f) - 0.6f * outward);
            float size = crown * model.Dice.Range(0.44f, 0.58f);
            var radii = new Vector3(size, size * 0.6f, size);
            if (model.IsFar)
            {
                // Fewer but longer leaves cover about as much: 17 * 0.66² is 7.4, and 44 * 0.42²
                // is 7.8.
                leaves.Clump(center, radii, leaves: 17, size * 0.66f, coreSides: 4);
                continue;
            }
            leaves.Clump(center, radii, leaves: 44, size * 0.42f, coreSides: 5);
            // The first clump sits right over the trunk and needs no branch.
            if (i == 0) continue;
            var fork = TrunkAt(0.55f + 0.04f * i);
            Vector3[] branch = [fork, Vector3.Lerp(fork, center, 0.55f) - Vector3.UnitY * crown * 0.1f, center];
            model.Add(Solid.Tube(branch, joint => Girth * (0.42f - 0.12f * joint), 4, Bark.Shade(0.9f)));
            if (i % 2 == 1) leaves.Vine(center - Vector3.UnitY * radii.Y * 0.7f, Height * (0.15f + 0.04f * i));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Girth * 1.7f, Height * 0.7f, Girth * 1.7f)];

    void AddIvy(Model model, Func<float, Vector3> trunkAt)
    {
        const int Count = 36;
        // Has its own dice, so leaving the ivy out of the far build does not upset the model's
        // throws.
        var ivy = new Foliage(model.Sheets, model.Seed, Dark, Light) { Sway = 0.2f };
        for (int i = 0; i < Count; i++)
        {
            float up = 0.12f + 0.5f * i / Count;
            var outward = Foliage.Sprout(i * 0.45f + i % 3 * 0.7f, 0);
            // Shrinks with the trunk's taper, from 1.23 girths at the lowest leaf to 0.74 at the
            // highest, to keep the ivy close to the bark.
            ivy.Diamond(trunkAt(up) + outward * Girth * (1.35f - up), outward, Girth * 0.8f, Dark.Mix(Light, i % 4 * 0.18f));
        }
    }

    void AddTrunk(Model model, Func<float, Vector3> trunkAt)
    {
        float[] heights = model.IsFar ? [0, 0.2f, 1] : [0, 0.1f, 0.22f, 0.45f, 0.72f, 1];
        // Flares to 2.2 girths at the foot and narrows to 0.45 at the top.
        float Radius(int i) => Girth * (1 - 0.55f * heights[i] + 1.2f * MathF.Exp(-heights[i] * 11));
        // The cosine peaks four times round the trunk, once for each buttress, and fades with
        // height.
        float Buttress(int i, float angle) => 1 + 0.42f * MathF.Exp(-heights[i] * 8) * MathF.Cos(angle * 4);
        var trunk = Solid.Tube([.. heights.Select(trunkAt)], Radius, model.IsFar ? 5 : 8, Bark, Buttress);
        trunk.Tint((position, _, color) => color.Mix(Paints.Moss, 0.75f - position.Y * 0.3f + Noise.At(position) * 0.3f));
        model.Add(trunk);
    }
}
