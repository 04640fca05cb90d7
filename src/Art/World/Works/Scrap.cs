/*
 * Builds one of three small metal shapes by Form and centres it on the origin: the coil and the
 * cylinders grow upwards from their foot and so are moved down, while the cog's parts are centred
 * already.
 */
namespace Halvex.Art;

/// What is inside a machine. Its origin is its middle.
public class Scrap : Prop
{
    public enum Forms { Spring, Bolt, Cog }

    const int Teeth = 8;

    public Forms Form;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        switch (Form)
        {
            case Forms.Spring:
                model.Add(Steelwork.Coil(radius: 0.045f, height: 0.24f, turns: 5, wire: 0.011f, Paints.Steel).Move(0, -0.12f, 0));
                break;
            case Forms.Bolt:
                model.Add(Solid.Cylinder(0.02f, 0.02f, height: 0.14f, sides: 6, Paints.Steel).Move(0, -0.07f, 0));
                model.Add(Solid.Cylinder(0.045f, 0.045f, height: 0.035f, sides: 6, Paints.Iron).Move(0, 0.05f, 0));
                break;
            default:
                model.Add(Steelwork.Disc(0.07f, thickness: 0.03f, Teeth, Steelwork.Copper));
                // Each bar runs through the middle and makes two opposite teeth, so four bars at
                // 0, 45, 90 and 135 degrees give eight; Teeth must stay even.
                for (int i = 0; i < Teeth / 2; i++)
                    model.Add(Solid.Box(0.19f, 0.03f, 0.022f, bevel: 0, Steelwork.Copper).Turn(0, 0, i * 360f / Teeth));
                break;
        }
    }
}
