/*
 * Fills each tier with a row of houses of random width, from left to right, and sets every tier
 * further back and higher than the last. Each house is a block with a four-sided roof and a
 * scatter of lit windows. All chance comes from the model's dice, so adding or moving a draw
 * changes every house after it.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The rest of the town on its hill: tiers of roofs and lit windows that climb towards +z, seen only from afar.
public class Skyline : Prop
{
    const float TierDepth = 11, TierRise = 4.2f, LitShare = 0.3f;
    const int HousesToASpire = 23;

    public float Length = 80;
    public int Tiers = 3;

    public override Sight Sight => Sight.Backdrop;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        int houses = 0;
        for (int tier = 0; tier < Tiers; tier++)
        {
            for (float left = -Length / 2, width; left < Length / 2; left += width)
            {
                width = dice.Range(6, 11);
                // The count runs on from tier to tier, so spires do not line up at the same place
                // in each row.
                bool isSpire = ++houses % HousesToASpire == 0;
                float height = dice.Range(6, 11) + tier * TierRise + (isSpire ? 7 : 0), half = width * (isSpire ? 0.3f : 0.5f);
                var walls = new Paint(Color.Hex("5E5870").Shade(dice.Range(0.7f, 1.1f)));
                // The block reaches 3 below the ground and is made 3 taller, which leaves its top
                // at height.
                var house = Block(new(2 * half, height + 3, 2 * half), Vector3.Down * 3, walls);
                house.Add(Solid.Lathe([new(half * 1.5f, 0), new(0, isSpire ? 7 : 2.4f)], 4, walls.Shade(0.65f))
                    .Turn(0, 45, 0).Move(0, height, 0));
                // The windows are made for the -z face and turned; the +z face gets none.
                foreach (int yaw in (ReadOnlySpan<int>)[-90, 0, 90]) house.Add(Windows(dice, half, height).Turn(0, yaw, 0));
                model.Add(house.Move(left + width / 2, 0, (tier + 0.5f) * TierDepth + dice.Spread(1)));
            }
        }
    }

    static Shape Windows(Dice dice, float half, float height)
    {
        var windows = new Shape();
        for (float y = height - 2.2f; y > MathF.Max(height - 9, 1); y -= Housefront.Storey)
        {
            // Columns stand 2 apart and clear of the corners: a half width of 3.5 gives -2.3, -0.3
            // and 1.7.
            for (float x = 1.2f - half; x < half - 0.8f; x += 2)
                if (dice.Chance(LitShare))
                    windows.Add(Panel(0.8f, 1.2f, new(x, y, -half - 0.1f), Lit(Warm, dice.Range(0.1f, 0.3f))));
        }
        return windows;
    }
}
