namespace Halvex.Art;

/// A mine that flies: a horned ball with a red belt, over the ring of its fan.
public class HoverMine : Machine
{
    const float Radius = 0.19f;
    const int Horns = 6;

    protected override void BuildPart(Model model)
    {
        model.Add(Solid.Ball(Radius, model.Sides(14), rings: 8, Dark));
        model.Add(Solid.Cylinder(Radius + 0.012f, Radius + 0.012f, height: 0.08f, model.Sides(14), Red).Move(0, -0.04f, 0));
        model.Add(Solid.Cylinder(0.15f, 0.1f, height: 0.08f, model.Sides(12), Paints.Steel).Move(0, -Radius - 0.03f, 0));
        model.Add(Solid.Ball(0.055f, sides: 8, rings: 4, TailLight).Move(0, Radius, 0));
        for (int i = 0; i < Horns; i++)
        {
            var horn = Solid.Cylinder(0.028f, 0.014f, height: 0.12f, sides: 6, White).Move(0, Radius - 0.01f, 0);
            model.Add(horn.Turn(55, i * 360f / Horns, 0));
        }
    }
}
