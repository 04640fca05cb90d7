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
        if (HasBed) model.Add(Solid.Extrude(Length, bevel: 0, Ballast, (-4.3f, -0.1f), (4.3f, -0.1f), (3.3f, 0.1f), (-3.3f, 0.1f))
            .Turn(0, 90, 0).Move(0, 0, Length / 2));
        if (!HasRails) return;

        for (float z = SleeperSpacing / 2; z < Length; z += SleeperSpacing)
        {
            var sleeper =
                Solid.Box(new(Gauge * 1.32f, 0.1f, 0.42f), bevel: 0, Sleeper.Shade(model.Dice.Range(0.8f, 1.4f)));
            model.Add(sleeper.Move(model.Dice.Spread(0.1f), 0.12f, z));
        }
        foreach (int side in Sides)
        {
            var rail = Solid.Box(new(0.16f, 0.14f, Length + 0.15f), bevel: 0, Paints.Steel);
            model.Add(rail.Move(side * Gauge / 2, RollingStock.RailTop - 0.07f, Length / 2));
        }
    }
}
