/*
 * A pole carries a ten-sided dome of cloth turned from one profile.
 */
namespace Halvex.Art;

/// A big umbrella stuck in the ground.
public class Parasol : Prop
{
    const int Ribs = 10;

    public float Height = 2.7f;
    public float Radius = 1.4f;
    public Color Color = Color.Hex("5E3632");

    public override void Build(Model model)
    {
        model.Add(model.Pole(new(0, -0.3f, 0), new(0, Height + 0.18f, 0), 0.03f, Paints.Wood));
        // Heights count down from the top, hence the move by Height. The first two points form an
        // upright rim, which is band 0 and stays cream.
        Vector2[] dome = [new(Radius, -0.62f), new(Radius, -0.48f), new(Radius * 0.6f, -0.17f), new(0, 0)];
        var cloth = new Paint(Color, Detail.Cloth, Leaf: 0.45f);
        model.Sheets.Add(Solid.Lathe(dome, Ribs, cloth, band => band == 0 ? Paints.Cream : Color).Move(0, Height, 0));
    }
}
