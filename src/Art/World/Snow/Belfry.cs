/*
 * Builds one wall of the tower with its dial, window, corner post and icicles, facing -z at the
 * origin, and sets it out four times by quarter turns. The posts run on above the walls and leave
 * an open loft, where the bell hangs under the dome. What lies above the walls is placed from
 * `Height` and `Loft`, so the two must change together with the bell's size.
 */
using static Halvex.Art.Snowwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The village's clock tower, with a bell under an onion dome.
public class Belfry : Prop
{
    const float Width = 3.2f, Loft = 2;

    static readonly Paint Plaster = new("D8C4A8", Detail.Ground);
    static readonly Paint Copper = new("4E9484", Detail.Metal, gloss: 0.4f);
    static readonly Paint Brass = new("C8A040", Detail.Metal, gloss: 0.6f);

    public float Height = 8;

    protected override string SurfaceTag => "concrete";

    public override void Build(Model model)
    {
        for (int side = 0; side < 4; side++)
        {
            var dial = new Vector3(0, Height - 1.3f, -0.1f);
            // Only the wall itself goes 2 below the ground, to keep a foot on sloping land; the
            // parts added after the move are measured from the ground.
            var face = Wall(Width, Height + 2, step: 1, Plaster).Move(0, -2, 0)
                .Add(Steelwork.Disc(0.95f, 0.1f, model.Sides(20), Ironwork).Move(dial))
                .Add(Steelwork.Disc(0.82f, 0.16f, model.Sides(20), Lit(Color.Hex("FFE0A8"), glow: 0.07f)).Move(dial))
                .Add(Bar(dial.WithZ(-0.22f), dial + new Vector3(0, 0.7f, -0.12f), radius: 0.05f, Ironwork))
                .Add(Bar(dial.WithZ(-0.22f), dial + new Vector3(-0.48f, 0, -0.12f), radius: 0.06f, Ironwork))
                .Add(model.Window(Copper.Color, isLit: true).Move(0, Height * 0.4f, -0.02f))
                .Add(Block(new(0.45f, Height + Loft, 0.45f), new(Width / 2 - 0.15f, 0, 0.15f), Slate.Shade(1.4f)))
                .Add(model.Icicles(Width + 0.6f, longest: 0.7f, side).Move(0, Height + Loft, -0.4f));
            model.Add(face.Move(0, 0, -Width / 2).Turn(0, side * 90, 0));
        }
        model.Add(model.Cap(Width + 0.6f, Width + 0.6f, thickness: 0.3f).WithBack().Move(0, Height, 0));
        model.Add(Solid.Lathe([new(0, 0), new(0.7f, 0), new(0.45f, 0.35f), new(0.35f, 1), new(0, 1.2f)], sides: 10, Brass)
            .Move(0, Height + 0.75f, 0));
        Vector2[] dome =
        [
            new(0, 0), new(2.7f, 0), new(1.3f, 0.7f), new(1.8f, 1.5f), new(1.6f, 2.3f), new(0.4f, 3.3f), new(0, 5.4f),
        ];
        // The brim, 2.7 wide from the axis, covers the corner posts, whose outer edges stand about
        // 2.4 from it.
        model.Add(Solid.Lathe(dome, sides: 12, Copper, crease: 0.3f).Snowy().Move(0, Height + Loft, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Width, Height, Width)];
}
