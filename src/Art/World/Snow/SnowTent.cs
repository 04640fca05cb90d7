/*
 * Builds the plain tent first, then whitens its parts and sheets by colour alone, without adding
 * any shape.
 */
namespace Halvex.Art;

/// A tent with snow on its upper canvas.
public class SnowTent : Tent
{
    public override void Build(Model model)
    {
        base.Build(model);
        foreach (var part in model.Parts.Append(model.Sheets))
        {
            // The two steps multiply, so upright canvas stays bare at any height.
            part.Tint((at, normal, color) => color.Mix(Snowwork.Snow.Color,
                Maths.SmoothStep(0.2f, 0.45f, MathF.Abs(normal.Y))
                    * Maths.SmoothStep(0.5f, 0.7f, at.Y / Size.Y + 0.2f * Noise.At(at))));
        }
    }
}
