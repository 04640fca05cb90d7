/*
 * Holds the colours, paints and flat parts from which the laboratory's props are put together.
 * Screen draws one of three pictures, made from panels and from Stroke, which LabSign uses for its
 * signs too. Shapes are made about their own origin and the caller moves them into place. Screen
 * takes its chances from model.Dice, so an added or dropped throw changes what is thrown after it.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The paints and small parts that the laboratory's rooms and fittings share. Fronts face -z, towards the player.
static class Labwork
{
    public const float SkirtingHeight = 0.3f;

    public static readonly Color Enamelled = Color.Hex("B9C3C7");
    public static readonly Color TealLight = Color.Hex("4FE8D0");
    public static readonly Color AmberLight = Color.Hex("FFB040");
    public static readonly Paint Frame = new("3B4850", gloss: 0.45f);
    public static readonly Paint Dark = new("20282E", gloss: 0.5f);
    public static readonly Paint Chrome = new("A8B4BA", gloss: 0.8f);
    public static readonly Paint White = new("D3DCDD", gloss: 0.5f);

    /// Enamelled sheet metal.
    public static Paint Coated(Color color) => new(color, Gloss: 0.4f);

    /// A lit picture without a text: bars, a curve or a ring, as the dice fall. It stands on the origin and faces -z.
    public static Shape Screen(Model model, float width, float height, Color light)
    {
        // The drawing floats this far before the backing, as faces in one plane would flicker.
        const float Ahead = 0.004f;
        var dice = model.Dice;
        var screen = Panel(width, height, Vector3.Zero, new Paint(light.Shade(0.16f), Gloss: 0.8f, Glow: 0.05f));
        var line = Lit(light, glow: 0.16f);
        var accent = Lit(AmberLight, glow: 0.16f);
        float inner = width * 0.84f, low = height * 0.14f;
        int kind = dice.Below(3);
        if (kind == 0)
        {
            // About one bar for each 0.07 of width, between 4 and 12: a width of 0.6 gives 8.
            int bars = Math.Clamp((int)(width / 0.07f), 4, 12);
            for (int i = 0; i < bars; i++)
            {
                // Bars are centred in equal shares of the inner width. They start at 0.14 of the
                // height and rise at most 0.66, so they end by 0.8.
                float x = ((i + 0.5f) / bars - 0.5f) * inner, rise = height * dice.Range(0.12f, 0.66f);
                screen.Add(Panel(inner / bars * 0.62f, rise, new(x, low, -Ahead), i % 5 == 3 ? accent : line));
            }
        }
        else if (kind == 1)
        {
            const int Steps = 14;
            float phase = dice.Range(0, 6), beat = dice.Range(1.2f, 2.6f);
            // Sine times cosine stays within -1 and 1, so the curve keeps between 0.2 and 0.8 of
            // the height, whatever the dice give.
            Vector3 At(int i) => new((i / (float)Steps - 0.5f) * inner,
                height * (0.5f + 0.3f * MathF.Sin(i * beat * 0.5f + phase) * MathF.Cos(i * 0.7f)), -Ahead);
            for (int i = 0; i < Steps; i++) screen.Add(Stroke(At(i), At(i + 1), height * 0.035f, line));
            screen.Add(Stroke(new(-inner / 2, low, -Ahead), new(inner / 2, low, -Ahead), height * 0.02f, accent));
        }
        else
        {
            const int Spokes = 12;
            // The smaller of width and height decides, so the ring stays round on a screen of any
            // shape.
            float radius = MathF.Min(inner, height * 0.8f) / 2;
            // The ring sits left of the middle by a fifth of the inner width, which leaves room
            // for the four bars on the right.
            Vector3 Rim(int i) => new(MathF.Cos(i * MathF.Tau / Spokes) * radius - inner * 0.2f,
                MathF.Sin(i * MathF.Tau / Spokes) * radius + height / 2, -Ahead);
            // The last stroke ends at Rim(12), a full turn, and so closes the ring. The first four
            // of twelve make an amber third.
            for (int i = 0; i < Spokes; i++) screen.Add(Stroke(Rim(i), Rim(i + 1), height * 0.04f, i < 4 ? accent : line));
            for (int row = 0; row < 4; row++)
            {
                float length = inner * dice.Range(0.12f, 0.3f);
                screen.Add(Panel(length, height * 0.05f,
                    new(inner * 0.16f + length / 2, height * (0.22f + 0.17f * row), -Ahead), line));
            }
        }
        return screen;
    }

    /// A flat line between two points of an upright plane, towards -z.
    public static Shape Stroke(Vector3 from, Vector3 to, float width, Paint paint)
    {
        // Half the width is added at both ends, so strokes that share a corner overlap there and
        // leave no notch. The two points must differ, or there is no direction to take.
        var along = (to - from).Normalized * (width / 2);
        // A quarter turn of the half-width. From (0, 0) to (1, 0) with a width of 0.1, the face
        // spans -0.05 to 1.05 along x and -0.05 to 0.05 along y.
        var across = new Vector3(-along.Y, along.X, 0);
        (from, to) = (from - along, to + along);
        return new Shape().Face(Vector3.Back, paint, from - across, from + across, to + across, to - across);
    }

    /// Round bars side by side along x, standing on the origin.
    public static Shape Bars(Model model, float width, float height, int count, float radius, Paint paint)
    {
        var bars = new Shape();
        for (int i = 0; i < count; i++)
        {
            // The first and last bar stand with their middles on the edges of the width, so count
            // must be two or more.
            float x = (i / (count - 1f) - 0.5f) * width;
            bars.Add(Solid.Tube([new(x, 0, 0), new(x, height, 0)], _ => radius, model.IsFar ? 3 : 5, paint));
        }
        return bars;
    }

    /// Silvered glass in shards, with slanting gleams across it.
    public static IEnumerable<Shape> Silvered(Vector2 size, int seed) => GlassPane
        .Shards(size, seed, new Paint(Color.White, Gloss: 1, Glow: 0.012f))
        .Select(shard => shard.Tint((at, _, _) =>
        {
            // A wave from 0 to 1 that runs aslant over the whole pane, not each shard, so gleams
            // pass from shard to shard. The seed shifts it.
            float gleam = 0.5f + 0.5f * MathF.Sin((at.X + at.Y * 0.8f) * 5.5f / size.X + seed);
            // Squaring narrows the bright bands, and their strength grows from 0.35 at the foot to
            // 0.85 at the top.
            return Color.Hex("3E6472").Mix(Color.Hex("DDF4FA"), gleam * gleam * (0.35f + 0.5f * at.Y / size.Y));
        }));
}
