using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// Rings of light let into the floor, and the footlights round them. One walks over it.
public class RoundStage : Prop
{
    public float Radius = 6;
    public Color Light = Color.Hex("FFD890");

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const int Around = 48, Footlights = 28;
        foreach (var (ring, color) in (ReadOnlySpan<(float, Color)>)[(1, Light), (0.66f, TealLight), (0.33f, Light)])
        {
            Vector2[] band = [new(Radius * ring, 0), new(Radius * ring, 0.015f), new(Radius * ring - 0.1f, 0.015f)];
            model.Add(Solid.Lathe(band, Around, Townwork.Lit(color, 0.3f)));
        }
        for (int i = 0; i < Footlights; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Footlights);
            var foot = new Vector3(cos, 0, sin) * (Radius + 0.3f);
            model.Add(Solid.Cylinder(0.1f, 0.07f, 0.07f, model.Sides(8), Dark).Move(foot));
            model.Add(Solid.Ball(0.06f, sides: 6, rings: 4, Townwork.Lit(Light, 0.5f)).Move(foot + Vector3.Up * 0.09f));
        }
    }
}
