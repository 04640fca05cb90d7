/*
 * Scatters three thin panels of random size, shade and heading around the origin.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// Tickets and newspaper that the wind has left on the ground.
public class WastePaper : Prop
{
    public override Sight Sight => Sight.Litter;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        for (int i = 0; i < 3; i++)
        {
            var paper = new Paint(Paints.Cream.Shade(dice.Range(0.55f, 0.9f)), Detail.Cloth);
            var sheet = Panel(dice.Range(0.08f, 0.26f), dice.Range(0.1f, 0.3f), Vector3.Zero, paper);
            // A tilt of 76 to 90 degrees lays the upright panel almost flat, and the fixed height
            // of 0.025 lifts it off the ground.
            model.Sheets.Add(sheet.Turn(dice.Range(76, 90), dice.Range(0, 360), 0)
                .Move(dice.Spread(0.7f, 0, 0.7f).WithY(0.025f)));
        }
    }
}
