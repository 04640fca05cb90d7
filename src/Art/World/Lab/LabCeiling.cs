/*
 * Builds a slab with a grid of ribs below it and glowing strips set up between them. The ribs and
 * strips share the counts of coffers, so they stay in step when `Size` changes. The strips are
 * only glowing paint, and no light is cast from here.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A ceiling of coffers with strip lights along z. Its origin is its middle, on the underside.
public class LabCeiling : Prop
{
    const float Coffer = 3;

    public Vector2 Size = new(26, 32);
    public Color Light = Color.Hex("BFF4EC");

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(model.Box(new(Size.X, 0.2f, Size.Y), bevel: 0, Coated(Color.Hex("59656C"))).Move(0, 0.35f, 0));
        // For 26 by 32 this gives 9 by 11 coffers, stretched to fit exactly. Both counts divide
        // below, so each side must be over 1.5 to round to at least 1.
        int across = (int)MathF.Round(Size.X / Coffer), along = (int)MathF.Round(Size.Y / Coffer);
        for (int i = 0; i <= across; i++)
            model.Add(model.Box(new(0.16f, 0.3f, Size.Y), bevel: 0, Frame).Move((i / (float)across - 0.5f) * Size.X, 0.12f, 0));
        for (int i = 0; i <= along; i++)
            model.Add(model.Box(new(Size.X, 0.22f, 0.16f), bevel: 0, Frame).Move(0, 0.14f, (i / (float)along - 0.5f) * Size.Y));
        // Every third row is lit, from the second on: with 9 across, rows 1, 4 and 7, at x -8.67,
        // 0 and 8.67.
        for (int i = 1; i < across; i += 3)
        {
            float x = ((i + 0.5f) / across - 0.5f) * Size.X;
            for (int j = 0; j < along; j++)
            {
                var tube = model.Box(new(0.3f, 0.08f, Size.Y / along - 0.8f), bevel: 0, new Paint(Light, Glow: 0.3f));
                model.Add(tube.Move(x, 0.2f, ((j + 0.5f) / along - 0.5f) * Size.Y));
            }
        }
    }
}
