namespace Halvex.Art;

/// A trimmed trunk that lies along x. Its origin is its middle, so that it can roll.
public class SawLog : Prop
{
    public float Length = 4.5f;
    public float Radius = 0.36f;

    public override void Build(Model model) =>
        model.Add(FallenTrunk.Log(Length, Radius, model.Sides(FallenTrunk.NearSides), model.Dice, joints: 3).Snowy());

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Zero, new Vector3(Length, Radius * 1.8f, Radius * 1.8f))];
}
