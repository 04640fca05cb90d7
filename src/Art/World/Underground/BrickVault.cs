using static Halvex.Art.Brickwork;

namespace Halvex.Art;

/// A barrel vault over the nave from its origin along z, with ribs, and the low roofs of the aisles beside it.
public class BrickVault : Prop
{
    const float RibSpacing = 5, RibWidth = 0.8f, RibDepth = 0.35f;

    public float Length = 40;

    /// Across the nave, and how far each aisle reaches beyond it.
    public float Span = 19.6f, Aisle = 14;

    /// Where the vault begins and how far it rises.
    public float Spring = 8, Rise = 4.6f;

    public override Sight Sight => Sight.Roof;

    public override void Build(Model model)
    {
        int around = model.IsFar ? 8 : 14;
        int stretches = (int)(Length / (model.IsFar ? 5 : 2.5f));
        var vault = Solid.Sheet(stretches, around, (along, u) => Arch(u, along * Length), Brick.Shade(0.8f));
        model.Add(vault.Tint(Smoked));
        for (float z = RibSpacing / 2; z < Length; z += RibSpacing) model.Add(Rib(z, around));
        foreach (int side in Sides)
        {
            float wall = side * Span / 2, end = side * (Span / 2 + Aisle);
            model.Add(new Shape().Face(Vector3.Down, Brick.Shade(0.42f),
                new(wall, Spring, 0), new(end, Spring, 0), new(end, Spring, Length), new(wall, Spring, Length)));
        }
    }

    Vector3 Arch(float around, float z, float inward = 0)
    {
        var (sin, cos) = MathF.SinCos(around * MathF.PI);
        return new Vector3(cos * (Span / 2 - inward), Spring + sin * (Rise - inward), z);
    }

    Shape Rib(float z, int around)
    {
        var paint = Brick.Shade(1.05f);
        Shape Band(Func<float, float, Vector3> surface) => Solid.Sheet(1, around, surface, paint);
        float from = z - RibWidth / 2, to = z + RibWidth / 2;
        return Band((v, u) => Arch(u, float.Lerp(from, to, v), RibDepth))
            .Add(Band((v, u) => Arch(u, from, v * RibDepth)))
            .Add(Band((v, u) => Arch(u, to, (1 - v) * RibDepth)))
            .Tint(Smoked);
    }

    Color Smoked(Vector3 at, Vector3 normal, Color color) =>
        color.Shade(1.1f - 0.55f * (at.Y - Spring) / Rise + 0.25f * Noise.At(at * 0.35f));
}
