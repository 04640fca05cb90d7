/*
 * Builds a fence centred on x = 0, from a row of uprights, two end posts and two rails, the upper
 * one under snow. HoldsSkis swaps the planks for skis from Ski and leaves the rest alone. Blocks
 * is one box over the whole length, up to Height.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A fence along x with snow on its rail: pickets, or a rack of skis.
public class Railing : Prop
{
    static readonly Color[] Lacquers = [.. new[] { "E0B040", "3C8CA8", "E4E0D0", "58A070" }.Select(Color.Hex)];

    public float Length = 3;
    public float Height = 1;
    public Color Color = Color.Hex("8A6A4C");
    public bool HoldsSkis;

    public override void Build(Model model)
    {
        // A Length of 3 gives 15 pickets, 0.2 apart. Short fences still get 3.
        int count = Math.Max(3, (int)(Length / 0.19f));
        for (int i = 0; i < count; i++)
        {
            // Halving i gives two neighbours the same lacquer, so the skis stand in pairs, and
            // Seed shifts which colour comes first.
            var picket = HoldsSkis ? Ski(Lacquers[(i / 2 + Seed) % Lacquers.Length])
                : model.Plank(0.13f, Height + 0.3f, 0.035f, Color).Move(0, Height / 2 - 0.2f, 0);
            // Leaning comes before the move, or the picket would swing round the middle of the
            // fence.
            model.Add(picket.Turn(0, 0, model.Dice.Spread(2.5f)).Move(Length * ((i + 0.5f) / count - 0.5f), 0, 0));
        }
        foreach (int side in Sides)
            model.Add(model.Plank(0.1f, Height + 0.5f, 0.1f, Timber)
                .Move(side * (Length / 2 - 0.05f), Height / 2 - 0.28f, 0.05f));
        model.Add(model.Plank(Length, 0.08f, 0.05f, Timber).Move(0, Height * 0.3f, 0.04f));
        model.Add(model.Plank(Length, 0.06f, 0.16f, Timber).Move(0, Height - 0.05f, 0.03f)
            .Add(model.Cap(Length, 0.2f, thickness: 0.08f).Move(0, Height - 0.025f, 0.03f)));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Height, 0.2f)];

    /// <summary>
    /// High powers leave most of the ski straight and act near the tip, where the width shrinks to
    /// 0.002 and the end bends back towards -z.
    /// </summary>
    Shape Ski(Color lacquer) => Solid.Sheet(columns: 1, rows: 6, (across, up) => new Vector3(
            (0.5f - across) * 0.1f * (1.02f - MathF.Pow(up, 12)), up * Height * 1.7f,
                up * 0.5f - 0.38f - 0.16f * MathF.Pow(up, 8)),
        Townwork.Enamel(lacquer)).WithBack(0.6f);
}
