using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A shelf of the glacier that one can climb: a `Podium` of ice, broken along its edges.
public class IceShelf : Podium
{
    const float Lump = 0.9f;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        foreach (var block in Blocks())
        {
            // From the front to the back, and from the left to the right. The outermost lines hang down as the edge.
            var (deep, wide) = ((int)(block.Size.Z / Lump) + 2, (int)(block.Size.X / Lump) + 2);
            float step = Size.Y / Tiers;
            var ice = Solid.Sheet(deep, wide, (u, v) =>
            {
                float back = Maths.Clamp01((u * deep - 1) / (deep - 2)), right = Maths.Clamp01((v * wide - 1) / (wide - 2));
                var at = block.Min + block.Size * new Vector3(right, 1, back);
                bool isFoot = u is 0 or 1 || v is 0 or 1, isEdge = right is 0 or 1 || back is 0 or 1;
                float crumbled = isEdge ? 0.14f * Noise.At(at * 1.7f + Vector3.One * model.Seed) : 0;
                return at + new Vector3(crumbled, isFoot ? -step - 0.1f : 0, crumbled);
            }, Ice);
            model.Add(ice.Faceted((at, normal) =>
                normal.Y > 0.7f ? Snow.With(Frost.Mix(Snow.Color, 0.5f + Noise.At(at))) : IceAt(at, normal)));
        }
    }
}
