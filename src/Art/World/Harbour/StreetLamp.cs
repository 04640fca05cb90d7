/*
 * Lathes the post, lantern and hood in Build, and in OnCreated hangs a fixed light through
 * Townwork's Shine. Both measure from Height, so the light at Height + 0.2 sits inside the
 * lantern, which spans 0.45 above the post.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A cast-iron lamp post with a lantern on top.
public class StreetLamp : Prop
{
    public float Height = 4;
    public Color Color = Color.Hex("FFC888");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        // Each point is a radius and a height. The foot ends at 1.05 and the neck starts at Height
        // - 0.2, so a Height under 1.25 would fold the outline back on itself.
        Vector2[] post =
        [
            new(0.18f, 0), new(0.15f, 0.5f), new(0.09f, 0.62f), new(0.11f, 0.9f), new(0.055f, 1.05f),
            new(0.04f, Height - 0.2f), new(0.14f, Height),
        ];
        model.Add(Solid.Lathe(post, model.Sides(8), Ironwork));
        model.Add(Solid.Lathe([new(0.13f, 0), new(0.24f, 0.45f)], 6, Lit(Color, glow: 0.3f)).Move(0, Height, 0));
        Vector2[] hood = [new(0, 0.45f), new(0.31f, 0.45f), new(0.07f, 0.66f), new(0, 0.88f)];
        model.Add(Solid.Lathe(hood, 6, Ironwork).Move(0, Height, 0));
        var rest = new Vector3(0.32f, Height - 0.35f, 0);
        model.AddNear(Bar(rest, rest.WithX(-rest.X), 0.025f, Ironwork));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(0.12f, Height, 0.12f)];

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Shine(Vector3.Up * (Height + 0.2f), Color, brightness: 2.1f, reach: Height * 2.5f, halo: 1.8f);
    }
}
