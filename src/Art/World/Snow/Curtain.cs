namespace Halvex.Art;

/// Heavy velvet with a gold hem, tied back towards +x. It comes down in strips.
public class Curtain : Prop
{
    const float Fold = 0.5f;

    static readonly Color Gold = Color.Hex("D8A840");

    public Vector2 Size = new(3, 6.2f);
    public Color Color = Color.Hex("6A2C78");

    /// Faces -z, and has no back. `gathered` is how far the cord draws it aside, from 0 to 1.
    internal static Shape Drape(float width, float height, Color color, float gathered) => Solid
        .Sheet((int)(width / Fold) * 4, rows: 10, (across, up) =>
        {
            float drawn = gathered * (1 - MathF.Pow(MathF.Max(up - 0.3f, 0) / 0.7f, 0.6f));
            float folds = MathF.Sin(across * (int)(width / Fold) * MathF.Tau);
            return new Vector3(width * (0.5f - across * (1 - drawn)), up * height, 0.13f * folds);
        }, new Paint(color, Detail.Cloth))
        .Tint((at, _, velvet) => (at.Y < 0.1f ? Gold : velvet).Shade(0.85f - at.Z * 2.2f));

    public override void Build(Model model) => model.Add(Drape(Size.X, Size.Y, Color, gathered: 0.6f).WithBack(0.6f));

    public override IEnumerable<Bounds> Blocks() =>
        [new(new Vector3(Size.X * 0.25f, Size.Y / 2, 0), new Vector3(Size.X / 2, Size.Y, 0.3f))];
}
