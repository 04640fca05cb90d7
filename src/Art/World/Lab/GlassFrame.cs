using static Halvex.Art.Labwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The posts and rails of a glass partition along x, with room for a `GlassPane` in each bay.
public class GlassFrame : Prop
{
    const float Bar = 0.1f;

    public int Bays = 3;
    public Vector2 Bay = new(2, 2.5f);
    public Color Light = TealLight;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        for (int i = 0; i <= Bays; i++)
            model.Add(model.Block(new(Bar, Bay.Y + Bar, Bar), Vector3.Right * ((i - Bays / 2f) * Bay.X), Frame));
        model.Add(model.Block(new(Bays * Bay.X, Bar / 2, Bar * 1.4f), Vector3.Zero, Chrome));
        model.Add(model.Block(new(Bays * Bay.X + Bar, Bar, Bar * 1.2f), Vector3.Up * Bay.Y, Frame));
        model.Add(Block(new(Bays * Bay.X, 0.025f, Bar * 1.25f), Vector3.Up * (Bay.Y - 0.01f), Lit(Light, 0.3f)));
    }
}
