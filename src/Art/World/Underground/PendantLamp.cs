/*
 * Builds a hanging lamp around its bulb: shade, lining and chain above it, and a real light added
 * by OnCreated unless this is a pattern.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// An enamel lamp on a long chain. Its origin is the bulb.
public class PendantLamp : Prop
{
    public float Chain = 5;
    public Color Color = Color.Hex("FFC070");

    public override void Build(Model model)
    {
        int sides = model.Sides(12);
        model.Add(Solid.Ball(0.13f, model.Sides(8), rings: 5, Lit(Color, glow: 0.4f)));
        Vector2[] shade = [new(0.52f, 0.04f), new(0.3f, 0.2f), new(0.12f, 0.32f), new(0.1f, 0.5f), new(0, 0.5f)];
        model.Add(Solid.Lathe(shade, sides, Enamel(Color.Hex("3A5A56"))));
        // The lining is the shade's first three points, slightly smaller and turned inside out to
        // be seen from below.
        model.Add(Solid.Lathe(shade.AsSpan(..3), sides, new Paint(Paints.Cream, Glow: 0.02f)).Scale(0.98f).Invert());
        model.Add(Bar(Vector3.Up * 0.45f, Vector3.Up * (0.45f + Chain), 0.025f, Paints.Iron));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern) this.Shine(Vector3.Down * 0.15f, Color, brightness: 3.4f, reach: 8.5f, halo: 1.8f);
    }
}
