/*
 * Stands four tubes at the corners, braces them, and hangs a deck, ladder, hazard band and
 * tarpaulin on that frame. Height is the level of the deck, and the posts and the rail go on above
 * it by Rail. The side towards -z has no guard rail, and the ladder leans on the +z side.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Builders' scaffolding: steel tubes, a plank deck and a tarpaulin at the back.
public class Scaffolding : Prop
{
    const float HalfWidth = 1.25f, HalfDepth = 0.75f, Tube = 0.04f, Rail = 1;

    public float Height = 2.6f;
    public Color Color = Color.Hex("4A6E8C");

    /// As far as the guard who stands on it.
    protected override float LooseMaxDistance => 110;

    public override void Build(Model model)
    {
        var amber = Enamel(Steelwork.Amber.Shade(0.8f));
        foreach (var (x, z) in Corners)
        {
            var foot = new Vector3(x * HalfWidth, 0, z * HalfDepth);
            model.Add(Bar(foot, foot.WithY(Height + Rail), Tube * 1.3f, amber));
            // Each corner sends a bar up to its neighbour in x, so the pair on one face forms a
            // cross.
            model.Add(Bar(foot.WithY(0.2f), new(-foot.X, Height - 0.2f, foot.Z), Tube, Paints.Steel));
            // The sign of z picks the level: at the default height the back corners give a guard
            // rail at 3.6, the front ones a brace at 1.6.
            model.Add(Bar(foot.WithY(Height + z * Rail), new(foot.X, Height + z * Rail, -foot.Z), Tube, Paints.Steel));
        }
        var rail = new Vector3(HalfWidth, Height + Rail, HalfDepth);
        model.Add(Bar(rail, rail.WithX(-HalfWidth), Tube, Paints.Steel));
        for (int i = -2; i <= 2; i++)
            model.Add(model.Plank(HalfWidth * 2.3f, 0.06f, 0.3f, Paints.Wood)
                .Move(model.Dice.Spread(0.08f), Height - 0.03f, i * 0.32f));
        model.Add(Steelwork.HazardBand(2 * HalfWidth, height: 0.2f, depth: 0.04f).Move(0, Height - 0.16f, -HalfDepth - 0.06f));
        model.Add(Ladder.Between(model, new(0.7f, 0, HalfDepth + 0.7f), new(0.7f, Height + 0.4f, HalfDepth + 0.1f)));
        Vector3 Tarpaulin(float across, float up) =>
            new((2 * across - 1) * HalfWidth, 0.3f + up * (Height - 0.5f), HalfDepth + 0.07f * MathF.Sin(across * 14 + up * 3));
        model.Sheets.Add(Solid.Sheet(8, 2, Tarpaulin, new Paint(Color.Shade(0.75f), Detail.Cloth, Leaf: 0.2f)));
    }

    /// <summary>
    /// The box ends at the deck and leaves out the rails, so that a guard can stand on top.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(2 * HalfWidth, Height, 2 * HalfDepth)];
}
