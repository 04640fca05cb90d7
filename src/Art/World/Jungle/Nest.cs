/*
 * Builds a bent trunk, four branches that part from its last joint, a lathed bowl and seven rounds
 * of twigs laid over the bowl's wall. The bowl and the twigs share the same radii and rim height,
 * so a change to those constants moves both, and the blocking box as well. Height lifts the whole
 * nest and also thickens the trunk.
 */
namespace Halvex.Art;

/// A look-out's nest of woven branches in the fork of a dead tree. One stands in it up to the hips, at the tree's height.
public class Nest : Prop
{
    const float FloorRadius = 0.62f, RimRadius = 0.95f, RimHeight = 0.72f;
    const int Forks = 4, Rounds = 7;

    static readonly Paint Bark = new("8A7A66", Detail.Bark);
    static readonly Paint Twig = new("A58B5E", Detail.Bark);

    public float Height = 4;

    public override void Build(Model model)
    {
        var dice = model.Dice;
        float girth = 0.12f + Height * 0.03f;
        Vector3[] trunk = [new(0, -0.3f, 0), new(0.08f, Height * 0.4f, 0.05f), new(-0.05f, Height - 0.7f, 0)];
        // The radius shrinks with each joint: for a Height of 4 the girth is 0.24, so 0.36 at the
        // foot and 0.19 at the fork. The branches start a little thinner, at 0.18.
        model.Add(Solid.Tube(trunk, joint => girth * (1.5f - 0.35f * joint), model.Sides(8), Bark).Mossy());
        for (int i = 0; i < Forks; i++)
        {
            var outward = Round(i / (float)Forks);
            Vector3 tip = outward * (RimRadius * 1.25f) + Vector3.Up * (Height + dice.Range(0.9f, 1.7f));
            Vector3[] fork = [trunk[^1], outward * RimRadius * 0.8f + Vector3.Up * (Height - 0.1f), tip];
            model.Add(Solid.Tube(fork, joint => girth * (0.75f - 0.28f * joint), model.Sides(6), Bark.Shade(0.92f)));
        }

        // Moss and mud keep the wind out between the branches.
        Vector2[] bowl =
        [
            new(0, -0.16f), new(FloorRadius, -0.1f), new(RimRadius, RimHeight), new(RimRadius - 0.12f, RimHeight),
            new(FloorRadius - 0.1f, 0), new(0, 0),
        ];
        model.Add(Solid.Lathe(bowl, model.Sides(12), new Paint("54492F", Detail.Ground), _ => Color.Hex("54492F"))
            .Move(0, Height, 0));
        int twigs = model.IsFar ? 8 : 16;
        for (int round = 0; round < Rounds; round++)
        {
            // The square root widens the lower rounds fastest, which makes the wall bulge: round 1
            // of 0 to 6 has already gone 0.41 of the way to RimRadius.
            float share = round / (Rounds - 1f), radius = Maths.Lerp(FloorRadius, RimRadius, MathF.Sqrt(share));
            for (int i = 0; i < twigs; i++)
            {
                // Each lies across its neighbours, one end in and one end out.
                float at = (i + 0.5f * (round % 2)) / twigs, lift = Height + share * RimHeight + dice.Spread(0.05f);
                Vector3 from = Round(at) * (radius + dice.Spread(0.06f)) + Vector3.Up * lift;
                Vector3 to = Round(at + 1.7f / twigs) * (radius + dice.Spread(0.1f)) + Vector3.Up * (lift + dice.Spread(0.16f));
                to += (to - from) * dice.Range(0, 0.5f);
                model.Add(Solid.Rod(from, to, 0.05f, 0.018f, sides: 4, Twig.Shade(dice.Range(0.55f, 1.15f))));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() =>
    [
        Standing(0.5f, Height, 0.5f),
        new(new Vector3(0, Height + RimHeight / 2, 0), new Vector3(2 * RimRadius, RimHeight, 2 * RimRadius)),
    ];

    static Vector3 Round(float share) => new(MathF.Cos(share * MathF.Tau), 0, MathF.Sin(share * MathF.Tau));
}
