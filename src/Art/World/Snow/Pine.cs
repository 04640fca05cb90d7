/*
 * Grows a fir from a short trunk and a stack of cones that narrow towards the top. Build sizes and
 * places the tiers, Tier makes needles and snow as one shape and bends them together, and AddLamps
 * hangs lights on a festive tree. Chance comes from the model's dice in sequence, so an extra draw
 * in one tier changes the tiers after it.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A fir in tiers of drooping boughs, each under its load of snow.
public class Pine : Plant
{
    static readonly Paint Bark = new("4E3A2E", Detail.Bark);

    public float Height = 9;
    public int Tiers = 7;

    /// Hung with lamps, as the tree of a village square is.
    public bool IsFestive;

    public Pine() => (Dark, Light) = (Color.Hex("1F403E"), Color.Hex("3F6E5C"));

    float Spread => 0.2f * Height + 0.3f;

    public override Sight Sight => Height < 2 ? Sight.Undergrowth : Sight.Full;

    public override void Build(Model model)
    {
        model.Add(Solid.Lathe([new(Height * 0.028f, -0.6f), new(Height * 0.016f, Height * 0.4f)], model.Sides(7), Bark));
        for (int tier = 0; tier < Tiers; tier++)
        {
            float up = tier / (float)Tiers;
            float radius = Spread * (1 - 0.92f * up) * model.Dice.Range(0.9f, 1.1f);
            // With Height 9 and 7 tiers the lowest is 2.25 high, but the next starts only about
            // 1.03 above it. This overlap hides the trunk, which ends at 3.6.
            var boughs = Tier(model, radius, rise: Height * 1.75f / Tiers * (1 - 0.35f * up),
                load: model.Dice.Range(0.72f, 0.9f));
            // Lamps go on before the turn, so they tilt with their tier.
            if (IsFestive) AddLamps(boughs, radius);
            boughs.Turn(model.Dice.Spread(4), model.Dice.Range(0, 360), model.Dice.Spread(4));
            model.Add(boughs.Move(0, Height * (0.15f + 0.8f * up), 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Height * 0.06f, Height * 0.7f, Height * 0.06f)];

    /// `load` is how far out the snow reaches.
    Shape Tier(Model model, float radius, float rise, float load)
    {
        int boughs = model.IsFar ? 4 : Height < 3 ? 7 : 9;
        var needles = new Paint(Dark.Mix(Light, model.Dice.Range(0.2f, 0.8f)), Detail.Bark);
        Vector2[] skirt = [new(0, rise * 0.2f), new(radius, 0), new(radius * load * 0.8f, rise * 0.3f)];
        // The rim tucks the snow's edge into the needles: at load 0.8 it lies at 0.12 of the rise,
        // where the needles stand at about 0.17.
        Vector2 rim = new(radius * load, rise * 0.12f), shoulder = new(radius * load * 0.88f, rise * 0.3f);
        Vector2[] snow = model.IsFar ? [rim, new(0, rise)] : [rim, shoulder, new(radius * 0.35f, rise * 0.6f), new(0, rise)];
        // Two sides to a bough give each one a corner for its tip and one for the notch beside it.
        var tier = Solid.Lathe(skirt, 2 * boughs, needles, band => band == 0 ? Dark : needles.Color)
            .Add(Solid.Lathe(snow, 2 * boughs, Snow, crease: 0));
        return tier.Change((ref vertex) =>
        {
            var at = vertex.Position;
            float outward = at.Flat.Length() / radius;
            float tip = MathF.Cos(MathF.Atan2(at.Z, at.X) * boughs) + 0.9f * Noise.At(at.Flat * 2.5f / radius);
            // At the rim a tip of 1 reaches 17% further out and hangs 0.16 of the rise lower,
            // while a tip of -1 draws in and lifts as much. The axis stays put, since outward is 0
            // there.
            vertex.Position = (at * (1 + 0.17f * tip * outward)).WithY(at.Y - 0.16f * rise * tip * outward * outward);
            if (outward < 0.1f && at.Y > rise / 2) vertex.Color = vertex.Color.Mix(Light, 0.45f);
        });
    }

    static void AddLamps(Shape tier, float radius)
    {
        // A radius of 2.1 gives 3 + 8 = 11 lamps.
        int count = 3 + (int)(radius * 4);
        for (int i = 0; i < count; i++)
        {
            var lamp = Solid.Ball(0.11f, sides: 5, rings: 3, Townwork.Lit(Townwork.Warm, glow: 0.3f));
            tier.Add(lamp.Move(radius * 1.02f, 0.1f, 0).Turn(0, i * 360f / count, 0));
        }
    }
}
