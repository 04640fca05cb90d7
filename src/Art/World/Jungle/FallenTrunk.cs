namespace Halvex.Art;

/// A length of trunk lying along x, mossy on top, with the stubs of its branches.
public class FallenTrunk : Prop
{
    internal const int NearSides = 18;

    /// With fewer sides a log is far off, and its bark too thin to be seen on its sawn ends.
    const int SidesWithRim = 7;

    static readonly Paint Bark = new("6F5E4A", Detail.GrainAcross);
    static readonly Color Heartwood = Color.Hex("BC9A62");

    public float Length = 4;
    public float Radius = 0.55f;

    /// Along x about the origin: ridged bark, and sawn ends. From near they show their rings and a crack.
    internal static Shape Log(float length, float radius, int sides, Dice dice, int joints = 1)
    {
        const float ridge = 0.014f, knot = 0.09f;

        int seed = dice.Below(1000);
        var path = Enumerable.Range(0, joints + 1).Select(i => new Vector3(0, length * i / joints - length / 2, 0)).ToArray();
        float Girth(int joint, float angle) => 1 + ridge * MathF.Cos(angle * sides / 2)
            + knot * Noise.At(joint * 0.9f + MathF.Cos(angle), 1.3f * MathF.Sin(angle), seed);
        var log = Solid.Tube(path, _ => radius, sides, Bark.Shade(dice.Range(0.8f, 1.1f)), Girth);
        log.Tint((position, _, color) => color.Shade(1 + 4 * (position.Flat.Length() / radius - 1)));

        Color wood = Heartwood.Shade(dice.Range(0.82f, 1.08f));
        var top = Cut(radius, sides, wood, dice, angle => Girth(joints, angle)).Move(0, length / 2, 0);
        var bottom = Cut(radius, sides, wood, dice, angle => Girth(0, angle)).Scale(1, -1, 1).Move(0, -length / 2, 0);
        return log.Add(top).Add(bottom).Turn(0, 0, 90);
    }

    /// Facing up, with the bark's outline.
    static Shape Cut(float radius, int sides, Color wood, Dice dice, Func<float, float> girth)
    {
        const float proud = 0.012f;

        bool isNear = sides >= NearSides;
        bool hasRim = sides >= SidesWithRim;
        float[] shares = isNear ? [1, 0.87f, 0.66f, 0.46f, 0.24f, 0] : hasRim ? [1, 0.85f, 0] : [1, 0];
        Vector2[] profile = [.. shares.Select(share => new Vector2(share * radius, share == 1 ? 0 : proud))];
        Color edge = hasRim ? Bark.Color.Shade(0.6f) : wood;
        var cut = Solid.Lathe(profile, sides, new Paint(wood, Detail.Ground), band => band == 0 ? edge : wood);

        // Each year's wood darkens towards its outside, and the heart is darkest.
        var corners = cut.Vertices;
        for (int i = 2 * sides; isNear && i < corners.Length; i++)
            corners[i].Color = wood.Shade((i / sides % 2 == 0 ? 0.8f : 1.08f) - 0.1f * i / corners.Length);
        if (isNear)
        {
            var (heart, rim) = (new Vector3(0, 1.1f * proud, 0), new Vector3(0.86f * radius, 1.1f * proud, 0));
            Vector3 gap = Vector3.Forward * (radius * dice.Range(0.02f, 0.05f));
            cut.Add(new Shape().Face(Vector3.Up, Bark.Shade(0.35f), heart, rim - gap, rim + gap).Turn(0, dice.Range(0, 360), 0));
        }

        Vector3 Stretched(Vector3 point) => (point * girth(MathF.Atan2(point.Z, point.X))).WithY(point.Y);
        return cut.Change((ref vertex) => vertex.Position = Stretched(vertex.Position));
    }

    public override void Build(Model model)
    {
        var dice = model.Dice;
        int joints = Math.Max(2, (int)(Length * (model.IsFar ? 1 : 3)));
        model.Add(Log(Length, Radius, model.IsFar ? 6 : 24, dice, joints).Move(0, Radius * 0.93f, 0).Mossy());
        for (float x = 0.4f - Length / 2; x < Length / 2 - 0.2f; x += 1.3f)
        {
            var fork = new Vector3(x + dice.Spread(0.15f), Radius, 0);
            var stub = Log(Radius * 0.9f, Radius * 0.2f, model.Sides(6), dice).Move(Radius * 0.85f, 0, 0);
            model.Add(stub.Turn(0, dice.Sign * 90 + dice.Spread(25), dice.Range(5, 30)).Move(fork));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Length, Radius * 1.9f, Radius * 1.7f)];
}
