/*
 * Builds a round column as a stack of seven drums, from a stone foot at y = 0 to a slab on top of
 * the capital. Heights near the foot are fixed and those near the top are counted down from
 * Height, so only the tiled shaft between them stretches.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// A tiled column with a stone foot and a wide capital that carries the vault.
public class StationPillar : Prop
{
    public float Height = 5.4f;
    public float Radius = 0.45f;
    public Color Color = Cream;
    public Color Dado = Bottle;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        int sides = model.Sides(12);
        // Takes the heights where a drum starts and ends and its radius at each. Each call starts
        // where the last one ended, so a changed height has to be changed in both neighbours.
        Shape Drum(float from, float to, float low, float high, Paint paint) =>
            Solid.Cylinder(low, high, to - from, sides, paint).Move(0, from, 0);

        model.Add(Drum(0, 0.35f, Radius * 1.35f, Radius * 1.25f, Coping));
        model.Add(Drum(0.35f, 1.5f, Radius, Radius, Tile.With(Dado)).Grimy(0.6f));
        model.Add(Drum(1.5f, 1.62f, Radius * 1.08f, Radius * 1.08f, Coping));
        // This drum takes up the change in Height: 1.62 to 4.5 by default. Height has to be above
        // 2.52 for it to have any length.
        model.Add(Drum(1.62f, Height - 0.9f, Radius, Radius, Tile.With(Color)).Grimy());
        model.Add(Drum(Height - 0.9f, Height - 0.75f, Radius * 1.15f, Radius * 1.15f, Coping));
        model.Add(Drum(Height - 0.75f, Height, Radius * 1.05f, Radius * 2.2f, Tile.With(Color)).Grimy());
        model.Add(Drum(Height, Height + 0.2f, Radius * 2.3f, Radius * 2.3f, Coping));
    }

    /// <summary>
    /// A square box stands for the round shaft: its sides lie at 0.9 of the radius, its corners at
    /// about 1.27. The wider foot and capital are not counted.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.8f, Height, Radius * 1.8f)];
}
