using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A raised floor in low tiers, which one can walk up, with a line of light along each edge. Its origin is the middle of its
/// front, at the foot.
public class Podium : Prop
{
    const float PlateWidth = 2, Seam = 0.04f;

    /// Of the lowest tier, but for the height, which is that of the highest.
    public Vector3 Size = new(12, 1.05f, 8);
    public int Tiers = 3;

    /// How far each tier lies behind the one below it: on the left, the right, the near and the far side. Without a tread, the
    /// tiers make a wall there.
    public Vector4 Treads = new(0.5f, 0.5f, 0.5f, 0.5f);

    public Color Color = Color.Hex("6C7A80");
    public Color Light = TealLight;

    /// How many tiers have their line of light, from the top down. The many lines of a stair hide whoever stands on it.
    public int LitTiers = int.MaxValue;

    /// Black and amber along the top of its front, for those who would fall.
    public bool HasHazardBand;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float Plate = 0.05f;
        var blocks = Blocks().ToList();
        for (int tier = 0; tier < Tiers; tier++)
        {
            var block = blocks[tier];
            float step = Size.Y / Tiers, top = block.Max.Y;
            model.Add(model.Box(new(block.Size.X, step, block.Size.Z), bevel: 0, Frame)
                .Move(block.Center.WithY(top - step / 2 - Plate)));
            int count = Math.Max((int)MathF.Round(block.Size.X / PlateWidth), 1);
            float width = block.Size.X / count;
            for (int i = 0; i < count; i++)
            {
                var size = new Vector3(width - Seam, Plate, block.Size.Z);
                var paint = Coated(Color.Shade(model.Dice.Range(0.92f, 1.05f)));
                model.Add(model.Box(size, bevel: 0.015f, paint)
                    .Move(block.Min.X + (i + 0.5f) * width, top - Plate / 2, block.Center.Z));
            }
            if (Tiers - tier > LitTiers) continue;
            model.Add(model.Box(new(block.Size.X - 0.1f, 0.04f, 0.03f), bevel: 0, new Paint(Light, Glow: 0.3f))
                .Move(block.Center.X, top - 2 * Plate - 0.02f, block.Min.Z - 0.01f));
        }
        if (HasHazardBand)
            model.Add(Steelwork.HazardBand(blocks[^1].Size.X, height: 0.2f, depth: 0.03f)
                .Move(blocks[^1].Center.X, Size.Y - 0.25f, blocks[^1].Min.Z - 0.02f));
    }

    public override IEnumerable<Bounds> Blocks()
    {
        for (int tier = 0; tier < Tiers; tier++)
        {
            var (left, right) = (tier * Treads.X - Size.X / 2, Size.X / 2 - tier * Treads.Y);
            var (near, far) = (tier * Treads.Z, Size.Z - tier * Treads.W);
            float height = Size.Y * (tier + 1) / Tiers;
            yield return new(new Vector3(left + right, height, near + far) / 2, new(right - left, height, far - near));
        }
    }
}
