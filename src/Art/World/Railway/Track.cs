/*
 * Draws track as up to three layers: a bed, sleepers and two rails. Build adds the bed if asked,
 * and stops there when there are no rails, as the sleepers belong to them.
 */
namespace Halvex.Art;

/// A straight piece of track from its origin along z: the bed of stones, the rails on their sleepers, or both.
public class Track : Prop
{
    const float SleeperSpacing = 1.25f;

    static readonly Paint Ballast = new("9A8670", Detail.Rock);
    static readonly Paint Sleeper = new("5E4A3A", Detail.GrainAcross);

    public float Length = 10;
    public float Gauge = RollingStock.Gauge;
    public bool HasBed = true, HasRails = true;

    protected override float LooseMaxDistance => 330;

    public override void Build(Model model)
    {
        if (HasBed) model.Add(Bed());
        if (!HasRails) return;

        // Starting half a step in keeps the spacing across joints when Length is a multiple of
        // 1.25: the last of 10 is at 9.375, the next piece's first at 10.625.
        for (float z = SleeperSpacing / 2; z < Length; z += SleeperSpacing)
        {
            var sleeper =
                Solid.Box(new(Gauge * 1.32f, 0.1f, 0.42f), bevel: 0, Sleeper.Shade(model.Dice.Range(0.8f, 1.4f)));
            model.Add(sleeper.Move(model.Dice.Spread(0.1f), 0.12f, z));
        }
        foreach (int side in Sides)
        {
            // Runs 0.075 past each end, to close the joints.
            var rail = Solid.Box(new(0.16f, 0.14f, Length + 0.15f), bevel: 0, Paints.Steel);
            model.Add(rail.Move(side * Gauge / 2, RollingStock.RailTop - 0.07f, Length / 2));
        }
    }

    /// It thins out into the sand along a ragged line, and meets the next piece without a step.
    Shape Bed()
    {
        const int Columns = 5;
        const float Crown = 2.8f, Slope = 1.7f, Strewn = 1.8f, Top = 0.1f, Drop = 0.2f;
        Vector3 Place(float u, float v)
        {
            // Edge is 0 on the flat crown and grows to 1 at the rim, where the bed lies 0.1 below
            // the ground.
            float across = (2 * u - 1) * Columns, edge = MathF.Max(MathF.Abs(across) - 1, 0) / (Columns - 1);
            var middle = new Vector3(Math.Clamp(across, -1, 1) * Crown, 0, (1 - v) * Length);
            float width = Slope + Strewn * Noise.Layered(Flats.Rolled(middle, Length) * 0.6f, layers: 3);
            return middle + new Vector3(MathF.Sign(across) * edge * width, Top - Drop * edge * edge, 0);
        }

        var bed = Solid.Sheet(Columns, Maths.CeilToInt(Length), Place, Ballast);
        return bed.Change((ref vertex) =>
        {
            // Recovers edge from the height, so it must change along with Place. At 0.05, edge is
            // 0.5 and a quarter of the colour is ballast.
            float stones = 1 - MathF.Sqrt((Top - vertex.Position.Y) / Drop);
            vertex.Color = Flats.Sand.Mix(Ballast.Color, stones * stones);
        });
    }
}
