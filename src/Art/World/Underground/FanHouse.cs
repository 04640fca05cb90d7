using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The round mouth of a great fan in its steel frame, about its hub, facing -z. Its blades are a `Rotor`, and a `FanGrille`
/// covers them.
public class FanHouse : Prop
{
    public float Radius = 2;
    public Color Light = Amber;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        const float Depth = 0.9f;
        int sides = model.Sides(24);
        var frame = Enamel(Color.Hex("4E6A62"));
        model.Add(Steelwork.Disc(Radius * 0.98f, 0.04f, sides, Lit(Light.Shade(0.7f), glow: 0.13f)).Move(0, 0, Depth * 0.8f));
        Vector2[] ring = [new(Radius, 0), new(Radius, Depth), new(Radius * 1.2f, Depth), new(Radius * 1.2f, 0), new(Radius, 0)];
        model.Add(Solid.Lathe(ring, sides, frame, crease: 0.9f).Turn(90, 0, 0).Grimy(0.7f).WithBack(0.6f));
        for (int bolt = 0; bolt < 16; bolt++)
            model.AddNear(Steelwork.Disc(0.06f, 0.1f, sides: 6, Rust).Move(0, Radius * 1.1f, -0.02f).Turn(0, 0, bolt * 22.5f));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(Vector3.Back * 1.4f, Light, brightness: 2.6f, reach: 10, halo: 0);
    }
}
