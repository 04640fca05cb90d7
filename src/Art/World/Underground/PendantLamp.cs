using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// An enamel lamp on a long chain. Its origin is the bulb.
public class PendantLamp : Prop
{
    public float Chain = 5;
    public Color Color = Color.Hex("FFB050");

    public override void Build(Model model)
    {
        int sides = model.Sides(12);
        model.Add(Solid.Ball(0.13f, model.Sides(8), 5, Lit(Color, glow: 0.4f)));
        model.Add(Solid.Lathe([new(0.52f, 0.04f), new(0.3f, 0.2f), new(0.12f, 0.32f), new(0.1f, 0.5f), new(0, 0.5f)], sides, Enamel(Color.Hex("3A5A56"))));
        model.Add(Solid.Lathe([new(0.12f, 0.3f), new(0.3f, 0.19f), new(0.51f, 0.035f)], sides, new Paint(Paints.Cream, Glow: 0.02f)).Invert());
        model.Add(Bar(Vector3.Up * 0.45f, Vector3.Up * (0.45f + Chain), 0.025f, Paints.Iron));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern) this.Shine(Vector3.Down * 0.15f, Color, brightness: 3.4f, reach: 8.5f, halo: 1.8f);
    }
}
