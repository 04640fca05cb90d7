namespace Halvex.Art;

/// A round plum pudding, as high as a chair, with cream, cherries and a fuse. Its origin is its middle, so that it can roll.
public class Pudding : Prop
{
    /// As shares of the radius. The cream's top is a small ring, since a point has no normal; the fuse stands in it.
    const float Top = 0.985f, CreamFrom = 0.42f;
    const int Drips = 5, Cherries = 5, Plums = 26;

    static readonly Paint Dough = new("7A3420", gloss: 0.3f);
    static readonly Paint Plum = new("2E1218", gloss: 0.5f);
    static readonly Paint Cream = new("FBF0D8", gloss: 0.35f);
    static readonly Paint Cherry = new("D81E28", gloss: 0.7f);

    public float Radius = 0.45f;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        model.Add(Solid.Ball(Radius, model.Sides(20), rings: model.IsFar ? 6 : 12, Dough)
            .Tint((position, _, color) => color.Shade(1 + 0.25f * Noise.At(position * 14))));

        // The cream lies on it like a cap, and has run down in tongues.
        float Edge(float around) => CreamFrom - 0.34f * MathF.Pow(0.5f + 0.5f * MathF.Sin(around * Drips), 2);
        Vector3 Cap(float along, float down)
        {
            float around = along * MathF.Tau, height = Maths.Lerp(Top, Edge(around), down);
            float width = MathF.Sqrt(1 - height * height), thick = Radius * (1.07f - 0.06f * down * down * down);
            return new Vector3(MathF.Cos(around) * width, height, MathF.Sin(around) * width) * thick;
        }
        model.Add(Solid.Sheet(model.Sides(40), model.IsFar ? 3 : 6, Cap, Cream).WithBack());
        for (int i = 0; i < Plums && !model.IsFar; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float height = Maths.Lerp(-0.95f, 0.1f, i / (float)Plums), width = MathF.Sqrt(1 - height * height);
            var place = new Vector3(cos * width, height, sin * width) * 0.91f * Radius;
            model.Add(Solid.Ball(0.05f, sides: 6, rings: 3, Plum).Move(place));
        }
        for (int i = 0; i < Cherries; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Cherries);
            model.Add(Solid.Ball(0.08f, model.Sides(8), rings: 5, Cherry).Move(new Vector3(0.4f * cos, 1, 0.4f * sin) * Radius));
        }
        model.Add(Solid.Rod(new(0, Radius, 0), new(0, Radius + 0.2f, 0), 0.035f, 0.025f, sides: 6, Paints.Flame));
    }

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Zero, new Vector3(1.7f * Radius))];
}
