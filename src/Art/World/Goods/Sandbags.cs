/*
 * Builds a wall out of copies of a few sculpted bags. Bag keeps one shape for each kind and level
 * of detail in a static cache shared by all walls; SculptBag makes it on first use. Build then
 * tints, scales, turns and moves each copy by the model's dice, so that few kinds look like many.
 */
using System.Collections.Concurrent;

namespace Halvex.Art;

/// A wall of sandbags along x. Rows are set off by half a bag, so that walls placed end to end interlock.
public class Sandbags : Prop
{
    const float Step = 0.57f;
    const float RowHeight = 0.152f;
    const int Kinds = 3;

    static readonly ConcurrentDictionary<(int Kind, bool IsFar), Lazy<Shape>> Bags = new();

    public int Columns = 1;
    public int Rows = 7;
    public Color Color = Color.Hex("A89468");

    protected override string SurfaceTag => "arena";

    public override void Build(Model model)
    {
        var dice = model.Dice;
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                var tone = Color.Shade(dice.Range(0.86f, 1.1f));
                // Rows shift by 0.14 of a step, 0.08 to either side in turn.
                float x = (column - (Columns - 1) / 2f + (row % 2 - 0.5f) * 0.28f) * Step;
                model.Add(Bag(dice.Below(Kinds), model.IsFar)
                    .Tint((_, _, grey) => tone.Shade(grey.R * 2))
                    .Scale(dice.Range(0.97f, 1.05f), dice.Range(0.97f, 1.08f), 1.12f - row * 0.02f)
                    .Turn(dice.Spread(4), dice.Spread(5) + dice.Below(2) * 180, dice.Spread(3))
                    .Move(x, 0.08f + row * RowHeight, dice.Spread(0.015f)));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Columns * Step, Rows * RowHeight, 0.34f)];

    /// <summary>
    /// Threads that race here may each create a Lazy, but only the stored one is run, so a bag is
    /// sculpted once. Callers change what they get in place, hence the copy.
    /// </summary>
    static Shape Bag(int kind, bool isFar) => Bags.GetOrAdd((kind, isFar), _ => new(() => SculptBag(kind, isFar))).Value.Copy();

    static Shape SculptBag(int kind, bool isFar)
    {
        // Signed distance to the sack: a rounded box, thinner beyond x = 0.2, joined to a sewn
        // edge at the +x end. The kind shifts the waves and the noise.
        float Sack(Vector3 point)
        {
            float end = Maths.SmoothStep(0.2f, 0.33f, MathF.Abs(point.X));
            float plump = 0.088f * (1 - 0.45f * end) + 0.006f * MathF.Sin(point.X * 9 + kind * 2);
            var half = new Vector3(0.31f, plump, 0.165f - 0.02f * end);
            float body = Distance.Box(point, new Vector3(0, 0.012f * MathF.Sin(point.X * 6 + kind) - 0.01f, 0), half, 0.078f);
            float seam = Distance.Box(point, new Vector3(0.318f, -0.008f, 0), new Vector3(0.022f, 0.018f, 0.12f), 0.012f);
            return Distance.Join(body, seam, 0.025f) - Noise.At(point * 11 + new Vector3(kind * 5)) * 0.009f;
        }

        Color Light(Vector3 point, Vector3 normal) =>
            Color.White.Shade(0.5f + 0.05f * normal.Y - 0.11f * Maths.SmoothStep(0.28f, 0.335f, MathF.Abs(point.X)));

        // Must enclose the whole sack; the seam alone reaches x = 0.34.
        var reach = new Vector3(0.38f, 0.13f, 0.2f);
        return Sculpt.Make(Sack, -reach, reach, 0.02f, isFar ? 32 : 130, new Paint(Color.White, Detail.Burlap), painter: Light);
    }
}
