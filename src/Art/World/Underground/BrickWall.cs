using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A long plain wall along x that faces -z, with a buttress every few metres.
public class BrickWall : Prop
{
    const float Bay = 8;

    public Vector2 Size = new(40, 8);

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        model.Add(Wall(Size.X, Size.Y, step: model.IsFar ? 6 : 3, Brick.Shade(0.8f)).Move(0, -1, 0).Stained(smoky: 7));
        for (float x = Bay / 2 - Size.X / 2; x < Size.X / 2; x += Bay)
            model.Add(Shaft(new(1.2f, Size.Y, 0.9f), 3, Brick).Move(x, -1, 0).Stained(smoky: 7));
    }

    public override IEnumerable<Bounds> Blocks() => [new(new Vector3(0, Size.Y / 2, 0.9f), new Vector3(Size.X, Size.Y, 1.8f))];
}
