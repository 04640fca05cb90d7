/*
 * Shapes the ice with `Surface`, which maps shares around and along the cave to a point. The outer
 * skin is that sheet raised by `Thickness`, the inner one is the same sheet turned inside out, and
 * the icicles hang from points of the same function, so they follow the ceiling.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// The roof of a cave in the glacier, from the origin along z, hung with icicles. It narrows to a mouth at either end.
public class IceVault : Prop
{
    const float Thickness = 0.3f, Facet = 1.7f, Mouth = 0.3f, Throat = 5;
    const int IcicleCount = 170;

    public Vector3 Size = new(38, 10, 40);

    public override Sight Sight => Sight.Roof;

    public override void Build(Model model)
    {
        var vault = Solid.Sheet((int)(Size.X * 1.3f / Facet), (int)(Size.Z / Facet), Surface, Ice);
        var outside = vault.Faceted((at, normal) => normal.Y + 0.2f * Noise.At(at * 0.4f) > 0.62f ? Snow : IceAt(at, normal));
        model.Add(outside.Move(0, Thickness, 0));
        model.Add(vault.Invert().Faceted((at, normal) => IceAt(at * 0.5f, normal) with { Glow = 0.02f }));
        var dice = model.Dice;
        for (int i = 0; i < IcicleCount; i++)
        {
            // One in four hangs exactly at a mouth, and is kept shorter because the roof is lower
            // there.
            float along = i % 4 == 0 ? dice.Below(2) : dice.Value, length = dice.Range(0.6f, i % 4 == 0 ? 1.3f : 3);
            var icicle = Solid.Lathe([new(0, -length), new(length * 0.13f, 0.4f)], sides: 4,
                Ice.With(Frost) with { Glow = 0.03f });
            model.Add(icicle.Move(Surface(dice.Range(0.14f, 0.86f), along)));
        }
    }

    Vector3 Surface(float around, float along)
    {
        float z = along * Size.Z;
        // Reaches 1 at 5 in from either end. At 1.25 in it is 0.5, which makes the cave 0.65 of
        // its full width.
        float open = MathF.Sqrt(Maths.Clamp01(MathF.Min(z, Size.Z - z) / Throat));
        var arch = new Vector3(
            MathF.Cos(around * MathF.PI) * Size.X / 2 * float.Lerp(Mouth, 1, open),
            MathF.Sin(around * MathF.PI) * Size.Y * float.Lerp(2 * Mouth, 1, open) - 0.6f,
            z);
        var lumps = new Vector3(Noise.At(arch * 0.45f), Noise.At(arch * 0.4f + Vector3.One * 9),
            Noise.At(arch * 0.5f - Vector3.One * 7));
        return arch + lumps * 0.9f;
    }
}
