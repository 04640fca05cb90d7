/*
 * Builds a paved block with two ball-topped posts and a flight of steps that descends from its +x
 * edge. The paving's top lies at height 0, and everything else is measured from there. `Blocks`
 * covers the landing down to `Depth`, but not the steps or the posts.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A landing of old stone, from whose +x side steps go down into the water. Its origin is the middle of the landing.
public class WaterStair : Prop
{
    const int Steps = 7;
    const float Tread = 0.4f, Riser = 0.17f, Depth = 3;

    public Vector2 Size = new(7, 6);

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        model.Add(Shaft(new(Size.X, Depth, Size.Y), model.IsFar ? 4 : 1.5f, Brick).Move(0, -Depth, 0));
        var slab = new Vector3(Size.X / 5, 0.3f, Size.Y / 4);
        for (int i = 0; i < 20; i++)
        {
            // Five columns along x and four rows along z, where `i / 5` must stay a whole-number
            // division. Slab 7 is in column 2 and row 1, so it lies at x 0 and half a slab towards
            // -z.
            var foot = new Vector3((i % 5 - 2) * slab.X, -slab.Y, (i / 5 - 1.5f) * slab.Z);
            model.Add(model.Block(slab - new Vector3(0.03f, 0, 0.03f), foot, Coping.Shade(model.Dice.Range(0.78f, 1.05f))));
        }
        for (int step = 0; step < Steps; step++)
        {
            // Each block is 1 high, hence the -1: the tops lie at -0.17, -0.34 and so on down to
            // -1.19.
            var foot = new Vector3(Size.X / 2 + (step + 0.5f) * Tread, -(step + 1) * Riser - 1, 0);
            model.Add(model.Block(new(Tread, 1, Size.Y * 0.8f), foot, Coping.Shade(0.95f - 0.07f * step)));
        }
        foreach (int side in Sides)
        {
            var post = new Vector3(Size.X / 2 - 0.25f, 0, side * (Size.Y / 2 - 0.3f));
            model.Add(model.Block(new(0.5f, 0.7f, 0.5f), post, Coping));
            model.Add(Solid.Ball(0.24f, model.Sides(10), rings: 6, Coping.Shade(0.9f)).Move(post + Vector3.Up * 0.88f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [new(Vector3.Down * Depth / 2, new(Size.X, Depth, Size.Y))];
}
