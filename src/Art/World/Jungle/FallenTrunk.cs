namespace Halvex.Art;

/// A length of trunk lying along x, mossy on top, with the stubs of its branches.
public class FallenTrunk : Prop
{
    static readonly Paint Bark = new("6F5E4A", Detail.GrainAcross);
    static readonly Color Heartwood = Color.Hex("BC9A62");

    public float Length = 4;
    public float Radius = 0.55f;

    /// Along x about the origin, with bark all round and pale cut ends.
    internal static Shape Log(float length, float radius, int sides, Dice dice, int joints = 1)
    {
        int seed = dice.Below(1000);
        var path = Enumerable.Range(0, joints + 1).Select(i => new Vector3(0, length * i / joints - length / 2, 0)).ToArray();
        float Lumps(int i, float angle) => i == 0 || i == joints ? 1 : 1 + 0.1f * Noise.At(i * 0.9f, angle * 2, seed);
        var log = Solid.Tube(path, _ => radius, sides, Bark.Shade(dice.Range(0.8f, 1.1f)), Lumps);

        var wood = new Paint(Heartwood.Shade(dice.Range(0.82f, 1.08f)), Detail.Ground);
        Vector2[] cut = [new(radius, 0), new(radius * 0.84f, 0.012f), new(0, 0.02f)];
        var end = Solid.Lathe(cut, sides, wood, ring => ring == 0 ? Bark.Color : wood.Color);
        end.Tint((position, _, color) => position.Flat == Vector3.Zero ? color.Shade(0.68f) : color).Move(0, length / 2, 0);
        return log.Add(end).Add(end.Scale(1, -1, 1)).Turn(0, 0, 90);
    }

    public override void Build(Model model)
    {
        var dice = model.Dice;
        int joints = Math.Max(2, (int)(Length * (model.IsFar ? 1 : 3)));
        model.Add(Log(Length, Radius, model.Sides(12), dice, joints).Move(0, Radius * 0.93f, 0).Mossy());
        for (float x = 0.4f - Length / 2; x < Length / 2 - 0.2f; x += 1.3f)
        {
            var fork = new Vector3(x + dice.Spread(0.15f), Radius, 0);
            var stub = Log(Radius * 0.9f, Radius * 0.2f, model.Sides(6), dice).Move(Radius * 0.85f, 0, 0);
            model.Add(stub.Turn(0, dice.Sign * 90 + dice.Spread(25), dice.Range(5, 30)).Move(fork));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Radius * 1.9f, Radius * 1.7f)];
}
