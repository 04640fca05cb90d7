using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A low round stage with a lit rim. Its floor is pale, so that whoever stands there is seen.
public class RoundStage : Prop
{
    internal const float Floor = 0.3f;

    public float Radius = 6;
    public Color Light = Color.Hex("FFD890");

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        int sides = 40;
        model.Add(Solid.Cylinder(Radius + 0.5f, Radius + 0.5f, Floor / 2, sides, Frame));
        model.Add(Solid.Cylinder(Radius, Radius, Floor, sides, Coated(Enamelled)));
        model.Add(Solid.Cylinder(Radius + 0.03f, Radius + 0.03f, 0.05f, sides, Townwork.Lit(Light, 0.4f)).Move(0, Floor - 0.1f, 0));
        foreach (float ring in (float[])[0.92f, 0.62f, 0.32f])
        {
            Vector2[] band = [new(Radius * ring, Floor), new(Radius * ring, Floor + 0.004f), new(Radius * ring - 0.07f, Floor + 0.004f)];
            model.Add(Solid.Lathe(band, sides, Townwork.Lit(ring < 0.5f ? TealLight : Light, 0.12f)));
        }
        for (int i = 0; i < 20; i++)
        {
            float angle = i * MathF.Tau / 20;
            model.Add(Solid.Ball(0.08f, 6, 4, Townwork.Lit(Light, 0.5f)).Move(MathF.Cos(angle) * (Radius + 0.28f), Floor / 2 + 0.06f, MathF.Sin(angle) * (Radius + 0.28f)));
        }
    }

    public override Shape? Hull() => Solid.Cylinder(Radius, Radius, Floor, 20, Frame);
}
