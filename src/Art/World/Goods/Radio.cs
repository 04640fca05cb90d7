/*
 * Assembles a small set from simple solids, standing on the origin with its front at z = -0.08.
 * Knob, lamp and slots are placed against that plane by hand, so a change to the depth of the case
 * must move them too. The blocking box covers the case but not the aerial.
 */
namespace Halvex.Art;

/// A field radio with its face towards -z.
public class Radio : Prop
{
    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(model.Box(new(0.36f, 0.26f, 0.16f), 0.02f, new Paint("3E4438", Detail.Metal, gloss: 0.2f)).Move(0, 0.13f, 0));
        model.Add(Solid.Rod(from: new(0.12f, 0.25f, 0), to: new(0.16f, 0.85f, 0.02f), fromRadius: 0.007f, toRadius: 0.004f,
            sides: 4, Paints.Iron));
        // Starts 0.01 inside the case, so no gap shows behind the knob.
        model.AddNear(Solid.Rod(from: new(0.1f, 0.18f, -0.07f), to: new(0.1f, 0.18f, -0.1f), fromRadius: 0.028f, toRadius: 0.026f,
            sides: 8, Paints.Steel));
        model.Add(Solid.Box(0.06f, 0.03f, 0.012f, bevel: 0, Paints.Flame).Move(0.1f, 0.08f, -0.08f));
        for (int slot = 0; slot < 4; slot++)
        {
            model.AddNear(Solid.Box(width: 0.16f, height: 0.014f, depth: 0.012f, bevel: 0, Paints.Gloom)
                .Move(-0.06f, 0.19f - slot * 0.036f, -0.08f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(0.36f, 0.26f, 0.16f)];
}
