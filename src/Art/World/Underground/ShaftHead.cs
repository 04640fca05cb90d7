using static Halvex.Art.Brickwork;
using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// Where a shaft goes on above the vault: four walls round its origin that look inwards, dark at the top.
public class ShaftHead : Prop
{
    public Vector3 Size = new(6, 9, 4.5f);
    public Color Color = Color.Hex("7A5844");

    public override Sight Sight => Sight.Roof;

    public override void Build(Model model)
    {
        for (int side = 0; side < 4; side++)
        {
            var (width, depth) = side % 2 == 0 ? (Size.X, Size.Z) : (Size.Z, Size.X);
            var wall = Wall(width, Size.Y, step: 1.5f, Brick.With(Color)).Grimy()
                .Tint((at, _, color) => color.Shade(1 - 0.8f * Maths.SmoothStep(Size.Y * 0.3f, Size.Y, at.Y)))
                .Add(Block(new(width, 0.5f, 0.3f), Vector3.Zero, Coping));
            model.Add(wall.Move(0, 0, depth / 2).Turn(0, side * 90, 0));
        }
    }
}
