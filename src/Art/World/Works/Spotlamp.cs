/*
 * Builds a drum that widens towards the front, with a rim, a glowing lens and an axle, all placed
 * from Radius and Length about the pivot.
 */
namespace Halvex.Art;

/// A searchlight's drum that looks along z. Its origin is its pivot.
public class Spotlamp : Prop
{
    const float Radius = 0.26f, Length = 0.56f;

    public Color Light = Color.Hex("FFE6B0");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        int sides = model.Sides(14);
        var front = Vector3.Forward * Length / 2;
        model.Add(Solid.Rod(-front, front, Radius * 0.7f, Radius, sides, Steelwork.Enamel(Steelwork.Teal), bevel: 0.04f));
        model.Add(Steelwork.Disc(Radius * 1.12f, thickness: 0.08f, sides, Steelwork.Frame).Move(front));
        // Thicker than the rim at the same middle, so the lens stands 0.01 in front of it.
        model.Add(Steelwork.Disc(Radius * 0.9f, thickness: 0.1f, sides, new Paint(Light, Glow: 0.3f)).Move(front));
        model.Add(Steelwork.Disc(0.07f, thickness: 2.2f * Radius, sides: 8, Paints.Steel).Turn(0, 90, 0));
    }
}
