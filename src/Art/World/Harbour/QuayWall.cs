/*
 * Builds a sunken wall whose top edge lies at height 0, then walks along it stone by stone to lay
 * the coping and to set bollards and tyres at fixed intervals. The loop's x is the middle of a
 * stone, so everything hung on it moves with the stone count.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The stone edge of a basin along x, with the water towards -z: coping, bollards and tyres for fenders.
public class QuayWall : Prop
{
    const float Width = 1.7f, Drop = 3.3f, StoneLength = 1.5f, Lip = 0.03f;

    static readonly Color Weed = Color.Hex("26362C");

    public float Length = 24;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        int stones = (int)MathF.Round(Length / StoneLength);
        // The wall is moved down before it is tinted, so at.Y is 0 at the quay's edge and the weed
        // thickens with depth.
        model.Add(Wall(Length, Drop, step: 1.1f, Concrete.Shade(0.7f)).Move(0, -Drop, 0)
            .Tint((at, _, color) => color.Mix(Weed, -at.Y * 0.6f)));
        for (int i = 0; i < stones; i++)
        {
            float x = (i + 0.5f) * Length / stones - Length / 2;
            var size = new Vector3(Length / stones - 0.03f, 0.4f, Width + 0.1f);
            model.Add(Block(size, new(x, Lip - size.Y, Width / 2 - 0.05f), Concrete.Shade(model.Dice.Range(0.85f, 1.1f))));
            // With 16 stones, bollards fall on 1, 6 and 11, and tyres on 0, 3 and so on up to 15.
            if (i % 5 == 1) model.Add(Bollard(model).Move(x, 0, 0.4f));
            if (i % 3 == 0) model.Add(Ring(0.42f, 0.24f, model.Sides(10), Rubber).Turn(-90, 0, 0).Move(x, -0.75f, -0.02f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [new(new Vector3(0, -Drop / 2, Width / 2), new Vector3(Length, Drop, Width))];

    static Shape Bollard(Model model) => Solid.Lathe(
        [new(0.2f, 0), new(0.13f, 0.3f), new(0.22f, 0.38f), new(0, 0.48f)], model.Sides(10), Ironwork);
}
