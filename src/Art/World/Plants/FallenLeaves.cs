/*
 * Strews four small dry leaves about the origin, the same for the near and the far build.
 */
namespace Halvex.Art;

/// A handful of dry leaves on the ground.
public class FallenLeaves : Prop
{
    static readonly Color[] Autumn = [Color.Hex("A8763A"), Color.Hex("8A5A2E"), Color.Hex("B59A48"), Color.Hex("6E7A38")];

    public override bool IsRooted => true;

    public override Sight Sight => Sight.Litter;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        for (int leaf = 0; leaf < 4; leaf++)
        {
            // Lifted so that no tip sinks into level ground: a half length of 0.1 at a tilt of 0.2
            // dips by 0.1 * sin(0.2), about 0.02, which is less than 0.025.
            var middle = dice.Spread(0.45f, 0, 0.45f) + Vector3.UnitY * 0.025f;
            var along = Foliage.Sprout(dice.Angle, dice.Spread(0.2f)) * dice.Range(0.05f, 0.1f);
            var across = new Vector3(-along.Z, 0, along.X) * 0.42f;
            var paint = new Paint(dice.Pick(Autumn).Shade(dice.Range(0.8f, 1.15f)), Detail.Leaf);
            model.Sheets.Face(Vector3.UnitY, paint, middle - along, middle + across, middle + along, middle - across);
        }
    }
}
