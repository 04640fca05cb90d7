/*
 * Grows one of two cacti, chosen by whether `Height` is below 1: a clump of three barrels, or a
 * column with upturned arms. Both are made by Stem, which closes the tip, shapes the ribs and
 * colours the vertices. Sight and Blocks test the same limit as Build, so the three must change
 * together.
 */
namespace Halvex.Art;

/// A ribbed column with arms that turn up; under a metre, a clump of barrels in flower.
public class Cactus : Plant
{
    public float Height = 3.6f;

    /// Of its stems when it is built for afar.
    public int FarSides = 6;

    public Cactus() => (Dark, Light) = (Color.Hex("3E5E3C"), Color.Hex("7C9458"));

    public override Sight Sight => Height < 1 ? Sight.Undergrowth : Sight.Full;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        if (Height < 1)
        {
            for (int i = 0; i < 3; i++)
            {
                float height = Height * (1 - i * 0.25f);
                Vector3 foot = Foliage.Sprout(dice.Angle, 0) * (i * Height * 0.36f);
                // The rounded tip rises 0.9 of the radius above the path: 0.65 + 0.9 * 0.4 = 1.01
                // of the height, which is where the flower sits.
                model.Add(Stem(model, height * 0.4f, foot + Vector3.Down * 0.1f, foot + Vector3.Up * (height * 0.65f)));
                model.Add(Solid.Ball(0.05f, sides: 5, rings: 2, new Paint("E8B040")).Move(foot + Vector3.Up * height));
            }
            return;
        }

        float radius = 0.1f + Height * 0.04f, heading = dice.Angle;
        model.Add(Stem(model, radius, new(0, -0.3f, 0), new(0, Height / 2, 0), new(dice.Spread(0.08f), Height - radius, 0)));
        // Counts down to and including 0, so there is at least one arm.
        for (int arm = dice.Below(3); arm >= 0; arm--)
        {
            Vector3 outward = Foliage.Sprout(heading + arm * 2.7f, 0) * (radius * 3),
                root = Vector3.Up * (Height * dice.Range(0.3f, 0.55f));
            Vector3 elbow = root + outward + Vector3.Up * (radius * 1.5f);
            model.Add(Stem(model, radius * 0.72f, root, root + outward * 0.72f, elbow,
                elbow + Vector3.Up * (Height * dice.Range(0.12f, 0.3f))));
        }
    }

    public override IEnumerable<Bounds> Blocks() => Height < 1 ? [] : [Standing(0.4f, Height, 0.4f)];

    /// Rounded off beyond its last point.
    Shape Stem(Model model, float radius, params Vector3[] path)
    {
        int sides = model.IsFar ? FarSides : 14;
        Vector3[] tipped = [.. path, path[^1] + Vector3.Up * (radius * 0.6f), path[^1] + Vector3.Up * (radius * 0.9f)];
        // The two added points narrow the tube to 0.68 of its radius and then to nothing, which
        // closes it.
        float Radius(int point) => point < path.Length ? radius : point == path.Length ? radius * 0.68f : 0;

        // Fourteen sides put cos(angle * 7) at 1 and -1 by turns, which makes seven ribs; another
        // number of sides would blur them.
        var stem = Solid.Tube(tipped, Radius, sides, new Paint(Light), (_, angle) =>
            model.IsFar ? 1 : 1 + 0.1f * MathF.Cos(angle * 7));
        // Odd vertices are dark and even ones light, so the stripes rest on the order in which the
        // tube lays out its vertices.
        for (int i = 0; i < stem.Vertices.Length; i++) stem.Vertices[i].Color = Light.Mix(Dark, model.IsFar ? 0.5f : i % 2);
        return stem;
    }
}
