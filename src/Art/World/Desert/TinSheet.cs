/*
 * Builds the sheet from slightly overlapping wavy leaves of random height, shade and tilt, then
 * lays one rail across them at about two thirds of the height.
 */
namespace Halvex.Art;

/// Corrugated iron along x, propped up in overlapping leaves: a piece of a roof, a fence or a bus's side.
public class TinSheet : Prop
{
    const float LeafWidth = 0.45f;

    public float Length = 0.9f, Height = 1.05f;
    public Color Color = Color.Hex("7C9090");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // Above a height of 1.5 the leaves are about twice as wide, and there is at least one. The
        // default length gives 0.9 / 0.45 = 2 leaves.
        int leaves = Math.Max((int)MathF.Round(Length / LeafWidth / (Height > 1.5f ? 2 : 1)), 1);
        for (int leaf = 0; leaf < leaves; leaf++)
        {
            float width = Length / leaves * 1.08f, height = Height * model.Dice.Range(0.92f, 1.03f);
            var paint = Steelwork.Enamel(Color.Shade(model.Dice.Range(0.8f, 1.1f)));
            Vector3 Wave(float across, float up) =>
                new((across - 0.5f) * width, up * height, 0.022f * MathF.Sin(across * 3 * MathF.Tau));
            var sheet = Solid.Sheet(12, model.IsFar ? 1 : 2, Wave, paint).WithBack()
                .Turn(model.Dice.Spread(3), 0, model.Dice.Spread(2));
            // Every second leaf stands 0.03 forward, so that overlapping leaves don't share one
            // plane.
            model.Add(sheet.Move(Length * ((leaf + 0.5f) / leaves - 0.5f), 0, leaf % 2 * 0.03f).Rusted());
        }
        model.Add(model.Plank(Length, 0.09f, 0.05f, DesertPaints.Driftwood).Move(0, Height * 0.68f, -0.05f));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Height, 0.16f)];
}
