using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The lit sign of the underground: a ring with a bar, and a spark of nine rays. Its origin is its middle on the wall.
public class StationSign : Prop
{
    const int Rays = 9;

    public float Radius = 0.6f;
    public Color Color = Petrol;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        int sides = model.Sides(20);
        model.Add(Steelwork.Disc(Radius * 1.06f, 0.1f, sides, Ironwork));
        model.Add(Steelwork.Disc(Radius, 0.14f, sides, Enamel(Color)));
        model.Add(Steelwork.Disc(Radius * 0.7f, 0.17f, sides, Lit(Color.Hex("FFE2A8"), glow: 0.17f)));
        model.Add(Block(new(Radius * 2.7f, Radius * 0.42f, 0.2f), Vector3.Down * (Radius * 0.21f), Enamel(Color)));
        model.Add(Block(new(Radius * 2.5f, Radius * 0.04f, 0.21f), Vector3.Up * (Radius * 0.14f), Lit(Amber)));
        for (int ray = 0; ray < Rays; ray++)
            model.Add(Panel(Radius * 0.05f, Radius * 0.24f, new(0, Radius * 0.36f, -0.095f), Enamel(Color))
                .Turn(0, 0, ray * 360f / Rays));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(Vector3.Back * 0.7f, Amber, brightness: 1.7f, reach: 6, halo: 0.5f);
    }
}
