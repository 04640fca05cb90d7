namespace Halvex.Art;

/// A round floor of boards, level with the yard, that turns an engine. A `Track` lies across it.
public class Turntable : Prop
{
    const float BoardWidth = 0.45f;

    public float Radius = 5.5f;

    public override void Build(Model model)
    {
        Vector2[] rim = [new(Radius + 0.5f, 0), new(Radius + 0.4f, 0.08f), new(Radius, 0.08f), new(Radius, 0.02f), new(0, 0.02f)];
        model.Add(Solid.Lathe(rim, sides: 36, Paints.Iron, band => band < 2 ? Steelwork.Amber : Paints.Gloom.Color));
        for (float z = BoardWidth / 2 - Radius; z < Radius; z += BoardWidth)
            model.Add(model.Plank(2 * MathF.Sqrt(Radius * Radius - z * z), 0.06f, BoardWidth - 0.03f, Paints.Wood)
                .Move(0, 0.03f, z));
    }
}
