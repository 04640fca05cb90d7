/*
 * Hangs links from the origin down to -Length and sets the hook there; from afar a single bar
 * replaces the links.
 */
namespace Halvex.Art;

/// A heavy chain that hangs down from its origin, with a hook at its end.
public class Chain : Prop
{
    const float Link = 0.2f;

    public float Length = 6;
    public bool HasHook = true;

    protected override string SurfaceTag => "metal";
    protected override float LooseMaxDistance => 60;

    public override void Build(Model model)
    {
        var iron = Brickwork.Rust.Shade(0.75f);
        int links = model.IsFar ? 1 : (int)(Length / Link);
        for (int i = 0; i < links; i++)
        {
            // Alternate links swap width and depth, as if turned a quarter. Each is 0.26 tall at a
            // spacing of about 0.2, so neighbours overlap.
            var size = model.IsFar ? new Vector3(0.07f, Length, 0.07f) : i % 2 == 0 ? new(0.13f, Link * 1.3f, 0.04f)
                : new(0.04f, Link * 1.3f, 0.13f);
            // Spreading the links over Length makes the last one end at the hook whatever the
            // rounding.
            model.Add(Solid.Box(size, bevel: 0, iron).Move(0, -(i + 0.5f) * Length / links, 0));
        }
        if (!HasHook) return;
        Vector3[] hook = [new(0, 0, 0), new(0, -0.25f, 0), new(0.17f, -0.45f, 0), new(0, -0.62f, 0), new(-0.17f, -0.48f, 0)];
        model.Add(Solid.Tube(hook, _ => 0.05f, sides: 5, Steelwork.Enamel(Steelwork.Amber)).Move(0, -Length, 0));
    }
}
