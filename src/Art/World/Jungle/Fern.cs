/*
 * Spreads eight fronds evenly around one heart, with some random turn and length. A Stem above
 * zero lifts the heart, adds a trunk and changes how the plant is classed for sight.
 */
namespace Halvex.Art;

/// A ring of fronds; on a stem it is a tree fern.
public class Fern : Plant
{
    public float Radius = 0.9f;
    public float Stem;

    public Fern() => Dark = Color.Hex("3D6B2C");

    public override Sight Sight => Stem > 0 ? Sight.Full : Sight.Undergrowth;

    public override void Build(Model model)
    {
        const int Fronds = 8;
        var leaves = Leaves(model, sway: 0.4f);
        // The heart leans 0.12 sideways for each metre of stem. The trunk starts a tenth of that
        // line below the ground.
        var heart = new Vector3(Stem * 0.12f, Stem, 0);
        if (Stem > 0) model.Add(model.Pole(-heart * 0.1f, heart, 0.08f, Color.Hex("54432F")));
        for (int i = 0; i < Fronds; i++)
        {
            var direction = Foliage.Sprout(i * MathF.Tau / Fronds + model.Dice.Spread(0.25f), model.Dice.Range(0.5f, 1.1f));
            float length = Radius * model.Dice.Range(0.85f, 1.2f);
            // A tree fern gets three more stretches, so 10 near and 5 far.
            int stretches = (model.IsFar ? 2 : 7) + (Stem > 0 ? 3 : 0);
            leaves.Frond(heart, direction, length, Radius * 0.27f, 1.6f, stretches, hang: 0.3f);
        }
    }
}
