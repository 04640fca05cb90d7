namespace Halvex.Art;

/// A field radio with its face towards -z.
public class Radio : Prop
{
    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(model.Box(new(0.36f, 0.26f, 0.16f), 0.02f, new Paint("3E4438", Detail.Metal, gloss: 0.2f)).Move(0, 0.13f, 0));
        model.Add(Solid.Rod(new(0.12f, 0.25f, 0), new(0.16f, 0.85f, 0.02f), 0.007f, 0.004f, 4, Paints.Iron));
        model.AddNear(Solid.Rod(new(0.1f, 0.18f, -0.07f), new(0.1f, 0.18f, -0.1f), 0.028f, 0.026f, 8, Paints.Steel));
        model.Add(Solid.Box(0.06f, 0.03f, 0.012f, 0, Paints.Flame).Move(0.1f, 0.08f, -0.08f));
        for (int slot = 0; slot < 4; slot++)
        {
            model.AddNear(Solid.Box(0.16f, 0.014f, 0.012f, 0, Paints.Gloom).Move(-0.06f, 0.19f - slot * 0.036f, -0.08f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(0.36f, 0.26f, 0.16f)];
}
