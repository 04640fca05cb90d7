namespace Halvex.Art;

/// Goods sewn into sacking and tied with two cords, in as many layers as fit its height.
public class Bale : Prop
{
    const float CordsAt = 0.2f;

    /// The one bale that all are scaled from.
    static readonly Vector3 Unit = new(0.85f, 0.38f, 0.6f);
    static readonly Lazy<Shape> Near = new(() => Stuff(triangles: 260).Add(Cord(-CordsAt)).Add(Cord(CordsAt)));
    static readonly Lazy<Shape> Far = new(() => Stuff(triangles: 70));

    public Vector3 Size = new(0.85f, 1.05f, 0.6f);
    public Color Color = Color.Hex("9A8860");

    protected override string SurfaceTag => "arena";

    public override void Build(Model model)
    {
        var dice = model.Dice;
        int layers = Math.Max(1, (int)MathF.Round(Size.Y / Unit.Y));
        var scale = Size with { Y = Size.Y / layers * 1.06f } / Unit;
        for (int layer = 0; layer < layers; layer++)
        {
            var tone = Color.Shade(dice.Range(0.85f, 1.1f));
            model.Add((model.IsFar ? Far : Near).Value.Copy()
                .Tint((_, _, grey) => tone.Shade(grey.R * 2))
                .Scale(scale.X, scale.Y, scale.Z)
                .Turn(0, dice.Spread(7) + layer * 180, dice.Spread(1.5f))
                .Move(dice.Spread(0.03f), Size.Y * (layer + 0.5f) / layers, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    /// How tightly a cord bites at this place, from 0 to 1.
    static float Bite(Vector3 point) => Maths.SmoothStep(0.1f, 0, MathF.Abs(MathF.Abs(point.X) - CordsAt));

    static float Sacking(Vector3 point) =>
        Distance.Box(point, Vector3.Zero, Unit / 2, 0.11f) + 0.028f * Bite(point) - 0.01f * Noise.At(point * 7);

    /// In greys about one half, ready to be dyed.
    static Shape Stuff(int triangles) => Sculpt.Make(
        Sacking, -Unit * 0.65f, Unit * 0.65f, 0.025f, triangles, new Paint(Color.White, Detail.Burlap),
        painter: (point, normal) => Color.White.Shade(0.5f + 0.03f * normal.Y - 0.1f * Bite(point)));

    static Shape Cord(float x)
    {
        Vector3 Round(int step)
        {
            // Closer together at the four corners, where the cord bends.
            float angle = (step / 3 + 0.5f + (step % 3 - 1) * 0.2f) * MathF.PI / 2;
            var point = new Vector3(0, MathF.Sin(angle), MathF.Cos(angle)) * Unit * 0.7f + Vector3.UnitX * x;
            for (int pull = 0; pull < 3; pull++) point -= Distance.Normal(Sacking, point, 0.01f) * (Sacking(point) - 0.008f);
            return point with { X = x };
        }

        return Solid.Tube([.. Enumerable.Range(0, 13).Select(Round)], _ => 0.014f, 4, Paints.Rope.With(Color.White.Shade(0.3f)));
    }
}
