namespace Halvex.Art;

/// Heavy velvet with a gold hem, tied back towards +x. It comes down in strips.
public class Curtain : Prop
{
    const float Fold = 0.5f;
    const int Strips = 3, Lengths = 3;

    static readonly Color Gold = Color.Hex("D8A840");

    public Vector2 Size = new(3, 6.2f);
    public Color Color = Color.Hex("6A2C78");

    /// Faces -z, and has no back. `gathered` is how far the cord draws it aside, from 0 to 1.
    internal static Shape Drape(float width, float height, Color color, float gathered) =>
        Cut(width, height, color, gathered, Vector2.Zero, Vector2.One);

    public override void Build(Model model)
    {
        var share = new Vector2(1f / Strips, 1f / Lengths);
        for (int strip = 0; strip < Strips; strip++)
        {
            for (int length = 0; length < Lengths; length++)
            {
                var from = new Vector2(strip, length) * share;
                model.Add(Cut(Size.X, Size.Y, Color, gathered: 0.6f, from, from + share).WithBack());
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() =>
        [new(new Vector3(Size.X * 0.25f, Size.Y / 2, 0), new Vector3(Size.X / 2, Size.Y, 0.3f))];

    /// The cloth between two of its points, each given as shares of width and height.
    static Shape Cut(float width, float height, Color color, float gathered, Vector2 from, Vector2 to) => Solid
        .Sheet(Maths.CeilToInt(width / Fold * (to.X - from.X) * 4), rows: Maths.CeilToInt(10 * (to.Y - from.Y)), (u, v) =>
        {
            var (across, up) = (Maths.Lerp(from.X, to.X, u), Maths.Lerp(from.Y, to.Y, v));
            float drawn = gathered * (1 - MathF.Pow(MathF.Max(up - 0.3f, 0) / 0.7f, 0.6f));
            float folds = MathF.Sin(across * (int)(width / Fold) * MathF.Tau);
            return new Vector3(width * (0.5f - across * (1 - drawn)), up * height, 0.13f * folds);
        }, new Paint(color, Detail.Cloth))
        .Tint((at, _, velvet) => (at.Y < 0.1f ? Gold : velvet).Shade(0.85f - at.Z * 2.2f));
}
