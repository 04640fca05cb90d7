/*
 * Piles up a rock face from rough blocks, in tiers and columns. For each cell Build rolls a size
 * and a ledge, hangs a block from that ledge and perhaps has Overgrow plant it. Block cuts and
 * tilts a single stone about its own middle, and Build then moves it into place. The rolls all
 * come from the model's dice in a fixed order, so one more or one fewer changes the stones after
 * it.
 */
namespace Halvex.Art;

/// A wall of rock that faces -z, in tiers that step back, with bushes and creepers on its ledges.
public class Cliff : Prop
{
    const float TierHeight = 2.6f;
    const float BlockWidth = 2.4f;

    public Vector3 Size = new(8, 9, 6);
    public Color Color = Color.Hex("6F6C5C");

    /// The share of its ledges that are overgrown.
    public float Growth = 0.6f;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        var dice = model.Dice;
        var leaves = new Foliage(model.Sheets, model.Seed, Color.Hex("2F5A2A"), Color.Hex("7FA03C")) { Sway = 0.4f };
        // At least one tier and one column, since the sizes below are divided by these. The
        // default of 8 by 9 gives three of each.
        int tiers = Math.Max(1, (int)MathF.Round(Size.Y / TierHeight));
        int columns = Math.Max(1, (int)MathF.Round(Size.X / BlockWidth));
        for (int tier = 0; tier < tiers; tier++)
        {
            for (int column = 0; column < columns; column++)
            {
                float depth = Size.Z * (1 - 0.09f * tier) * dice.Range(0.85f, 1.05f);
                // Blocks are larger than their cells so that they overlap. In tier heights, a
                // block's foot lies at most at tier - 0.2 and the top of the one below at least
                // there, and the lowest tier always starts under the ground. Tilts and cuts come
                // on top of this.
                var size = new Vector3(Size.X / columns * 1.3f, Size.Y / tiers * dice.Range(1.3f, 1.7f), depth);
                float top = Size.Y * (tier + dice.Range(0.8f, 1.1f)) / tiers;
                // The front edge of the block's top. The backs line up at Size.Z / 2, so a higher
                // tier, being shallower, steps back at the front.
                var ledge = new Vector3(Size.X * ((column + 0.5f) / columns - 0.5f) + dice.Spread(0.4f), top, Size.Z / 2 - depth);
                model.Add(Block(size, dice).Move(ledge + new Vector3(0, -size.Y, depth) / 2).Mossy());
                if (dice.Chance(Growth)) Overgrow(leaves, ledge + Vector3.UnitZ * 0.5f, dice.Range(0.7f, 1.2f), model.IsFar);
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z * 0.8f)];

    static void Overgrow(Foliage leaves, Vector3 ledge, float size, bool isFar)
    {
        leaves.Clump(ledge, new Vector3(1.2f, 0.7f, 0.9f) * size, isFar ? 18 : 30, size * 0.6f, coreSides: 5);
        // Build passes a place 0.5 behind the edge, so this starts the vine 0.3 in front of it,
        // where it can hang clear of the rock.
        leaves.Vine(ledge - Vector3.UnitZ * 0.8f, size * 2);
    }

    Shape Block(Vector3 size, Dice dice)
    {
        var block = new Plate(size);
        foreach (var (x, z) in Corners)
        {
            var upright = new Vector3(x * dice.Range(0.5f, 1.2f), dice.Spread(0.25f), z * dice.Range(0.5f, 1.2f));
            block.Cut(new Vector3(x * (size.X / 2 - 0.45f), 0, z * (size.Z / 2 - 0.45f)), upright);
        }
        // Slopes off the top edge at the front, the one that shows.
        block.Cut(new Vector3(0, size.Y / 2 - 0.3f, 0.3f - size.Z / 2), new Vector3(dice.Spread(0.4f), 1, -0.7f));
        var stone = new Paint(Color.Shade(dice.Range(0.8f, 1.15f)), Detail.Rock);
        return block.ToShape(bevel: 0, stone).Turn(dice.Spread(3), dice.Spread(9), dice.Spread(4));
    }
}
