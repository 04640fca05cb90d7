/*
 * Shapes a hull, deck, deckhouse and rigging from Length alone. Skin gives the curve of the right
 * side, and Build samples it for the painted strakes, the deck planks and the ends of the stays,
 * so a change there moves them all together. The left side is the right one mirrored in x.
 * Deckhouse stacks as many tiers as Decks allows and is set down at deck level.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// A trawler or, at three times the length, a freighter, with its bow towards +z and its waterline at the origin.
public class Ship : Prop
{
    const float FreighterFrom = 20;

    public float Length = 9;
    public Color Color = Color.Hex("35607A");

    protected override string SurfaceTag => "metal";

    float HalfBeam => 0.7f + Length * 0.1f;

    float Freeboard => 0.1f + Length * 0.1f;

    /// <summary>
    /// A length of 20 or more counts as a freighter, which also moves the deckhouse further aft in
    /// Build.
    /// </summary>
    int Decks => Length >= FreighterFrom ? 3 : 1;

    public override void Build(Model model)
    {
        (float From, float To, Color Color)[] strakes =
            [(-0.5f, 0.2f, Paints.DullRed), (0.2f, 0.82f, Color), (0.82f, 1, Paints.Cream)];
        foreach (int side in Sides)
        {
            // Neighbouring strakes share a bound, 0.2 and 0.82, so no gap opens between them, and
            // the lowest starts below the waterline.
            foreach (var (from, to, color) in strakes)
            {
                var strake = Solid.Sheet(12, 1, (along, up) => Skin(along, float.Lerp(from, to, up)), Enamel(color));
                model.Add(strake.WithBack().Scale(side, 1, 1));
            }
            // Scaling x by across runs from the centreline out to the skin. At 0.8 of the side's
            // height the deck lies below the rail, which stands up round it.
            Vector3 Planks(float along, float across) => Skin(along, 0.8f) * new Vector3(across, 1, 1);
            model.Add(Solid.Sheet(12, 1, Planks, new Paint(Paints.DarkWood, Detail.GrainAlong)).Scale(side, 1, 1));
        }
        model.Add(Deckhouse(model).Move(0, Freeboard * 0.8f, -Length * (Decks > 1 ? 0.27f : 0.14f)));

        Vector3 step = new(0, Freeboard * 0.8f, Length * 0.24f), truck = step.WithY(4.2f + Length * 0.22f);
        model.Add(Bar(step, truck, 0.04f + Length * 0.004f, Trim));
        model.Add(Bar(step + Vector3.Up, truck * new Vector3(0, 0.75f, -0.2f), 0.05f, Trim));
        model.Add(Solid.Ball(0.13f, sides: 5, rings: 3, Lit(Warm, 0.5f)).Move(truck));
        // The hull has no width at either end, so both stays land on the centreline.
        foreach (var end in (ReadOnlySpan<Vector3>)[Skin(0, 1), Skin(1, 1)])
        {
            model.Add(Bar(truck, end, 0.015f, Ironwork));
            for (float share = 0.1f; share < 1; share += 0.12f)
                model.Add(Solid.Ball(0.07f, sides: 4, rings: 2, Lit(Warm, 0.35f)).Move(Vector3.Lerp(truck, end, share)));
        }
    }

    /// <summary>
    /// The box is narrower and shorter than the hull because the ends taper, and it stops at the
    /// freeboard without the deckhouse.
    /// </summary>
    public override IEnumerable<Bounds> Blocks() => [Standing(HalfBeam * 1.8f, Freeboard, Length * 0.85f)];

    /// A point of the right side: `along` from stern to bow, `up` from the waterline to the rail.
    Vector3 Skin(float along, float up)
    {
        float end = 2 * along - 1;
        // The high power keeps the stern full almost to its end, while 2.6 draws the bow in early:
        // halfway to the bow 0.84 of the beam is left.
        float taper = 1 - MathF.Pow(MathF.Abs(end), end > 0 ? 2.6f : 9);
        // Only the front half rises, up to 1.45 times the freeboard at the bow.
        float sheer = 1 + 0.45f * MathF.Max(end, 0) * end;
        return new Vector3(HalfBeam * taper * (0.8f + 0.2f * up), Freeboard * up * sheer, end * Length * (0.46f + 0.04f * up));
    }

    Shape Deckhouse(Model model)
    {
        const float Headroom = 2;
        var house = new Shape();
        for (int deck = 0; deck < Decks; deck++)
        {
            var size = new Vector3(HalfBeam * (1.25f - deck * 0.1f), Headroom, Length * (0.24f - deck * 0.04f));
            var tier = model.Block(size, Vector3.Zero, Enamel(Paints.Cream))
                .Add(Block(new(size.X + 0.4f, 0.1f, size.Z + 0.4f), Vector3.Up * Headroom, Enamel(Color)));
            for (int side = 0; side < 4; side++)
            {
                // Odd sides are built as if they faced front and then turned, so width and depth
                // change places.
                var (width, depth) = side % 2 == 0 ? (size.X, size.Z) : (size.Z, size.X);
                // A wall narrower than 0.8 gets a count of 0, and the loop that divides by it does
                // not run.
                int count = (int)(width / 0.8f);
                for (int i = 0; i < count; i++)
                {
                    var foot = new Vector3(width * ((i + 0.5f) / count - 0.5f), 1.15f, -depth / 2 - 0.03f);
                    tier.Add(Panel(0.5f, 0.5f, foot, model.Dice.Chance(0.65f) ? Lit(Warm) : DarkGlass).Turn(0, side * 90, 0));
                }
            }
            house.Add(tier.Move(0, deck * Headroom, 0));
        }
        float funnel = Length * 0.028f;
        return house.Add(
            Solid.Cylinder(funnel, funnel, funnel * 3, sides: 8, Enamel(Steelwork.Amber)).Move(0, Decks * Headroom, 0));
    }
}
