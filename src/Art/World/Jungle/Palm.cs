/*
 * Sets up a curved trunk first, then hangs thirteen fronds and three nuts on its last joint, so a
 * change to Height or Lean carries the crown along. The far model has fewer joints and simpler
 * fronds.
 */
namespace Halvex.Art;

/// A palm with a ringed trunk that bows towards its own +z.
public class Palm : Plant
{
    public float Height = 7;

    /// How far the crown stands from the foot, as a share of the height.
    public float Lean = 0.2f;

    public Palm() => Dark = Color.Hex("4C7A34");

    public override void Build(Model model)
    {
        var leaves = Leaves(model, sway: 1);
        float girth = MathF.Sqrt(Height / 6);
        int joints = model.IsFar ? 3 : 9;
        var trunk = new Vector3[joints + 1];
        for (int i = 0; i <= joints; i++)
        {
            float up = i / (float)joints;
            // The bow grows with the square of the height, so the foot rises upright. With the
            // default values the top stands 1.4 out.
            trunk[i] = new Vector3(0, up * Height - 0.3f, Lean * up * up * Height);
        }
        // A flared foot, then a taper to 0.09 at the top; Radius swells every other joint to make
        // the rings.
        float Taper(int joint) => joint == 0 ? 0.26f : 0.17f - 0.08f * joint / joints;
        float Radius(int joint) => girth * Taper(joint) * (joint % 2 == 0 ? 1.08f : 0.95f);
        model.Add(Solid.Tube(trunk, Radius, model.Sides(7), new Paint("7A6548", Detail.Bark)));

        const int Fronds = 13;
        for (int i = 0; i < Fronds; i++)
        {
            var direction = Foliage.Sprout(i * Foliage.GoldenAngle + model.Dice.Spread(0.2f), 1.15f - 1.35f * i / Fronds);
            float length = girth * model.Dice.Range(2.6f, 3.2f);
            leaves.Frond(trunk[^1], direction, length, length * 0.23f, 1.8f, model.IsFar ? 5 : 13, hang: 0.55f);
        }
        for (int i = 0; i < 3; i++)
        {
            var nut = Solid.Ball(0.14f, sides: 5, rings: 3, new Paint("6A6430", gloss: 0.15f));
            model.AddNear(nut.Move(trunk[^1] + Foliage.Sprout(i * 2.1f, -0.8f) * 0.24f));
        }
    }

    /// <summary>
    /// Only the lower third blocks, where the trunk has bowed by no more than Lean * Height / 9.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(0.3f, Height / 3, 0.3f)];
}
