/*
 * Strings Count ropes between two loosely scattered ends, each with its own sag and thickness from
 * the model's dice.
 */
namespace Halvex.Art;

/// A bundle of thick cables that hangs from the origin to `To`.
public class Cables : Prop
{
    public Vector3 To = new(0, 0, 10);
    public float Sag = 0.8f, Radius = 0.06f;
    public int Count = 3;

    public override void Build(Model model)
    {
        for (int i = 0; i < Count; i++)
        {
            var (from, to) = (model.Dice.Spread(0.25f, 0.1f, 0.25f), To + model.Dice.Spread(0.25f, 0.1f, 0.25f));
            float sag = Sag * model.Dice.Range(0.7f, 1.3f);
            var cable = model.Rope(from, to, sag, Radius * model.Dice.Range(0.6f, 1.2f));
            // Every third cable, starting with the second, is copper; the others are soot, so a
            // bundle of three has one copper cable.
            model.Add(cable.Tint((_, _, _) => i % 3 == 1 ? Steelwork.Copper.Color.Shade(0.6f) : Steelwork.Soot.Color));
        }
    }
}
