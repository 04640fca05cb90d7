/*
 * Builds a symmetrical facade of seven columns that grow lower and shallower from the middle
 * outwards, with a lit canopy before them. Build makes each column together with its door or
 * poster, then the canopy, its title and its bulbs. The front faces -z, and flat layers sit a few
 * hundredths before one another, as faces in one plane would flicker. OnCreated adds the light
 * that falls from under the canopy.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The front of the picture house, to stand before a bare wall: doors, posters, a canopy of bulbs and a stepped crest.
public class CinemaFront : Prop
{
    const float Width = 12, Canopy = 3.1f, Jut = 2, Board = 0.95f;

    static readonly Color Gold = Color.Hex("FFC850"), Cyan = Color.Hex("40D8F0");
    static readonly Color[] Posters = [.. new[] { "3C78A8", "A85C98", "48A088", "C08840" }.Select(Color.Hex)];

    public override void Build(Model model)
    {
        var stucco = new Paint("847488", Detail.Skin);
        for (int step = -3; step <= 3; step++)
        {
            // The middle column is 9.6 high and 0.9 deep, the outermost 7.05 and 0.54. Heights
            // must stay above 6.9, or the upright light strip below gets no length.
            float height = 9.6f - Math.Abs(step) * 0.85f, x = step * Width / 7, depth = 0.9f - Math.Abs(step) * 0.12f;
            model.Add(Block(new(Width / 7, height, depth), Vector3.Right * x, stucco.Shade(1 - Math.Abs(step) * 0.05f)));
            model.Add(Block(new(Width / 7, 0.09f, depth + 0.1f), new(x, height, 0), Lit(Cyan, 0.3f)));
            model.Add(Panel(0.08f, height - 6.9f, new(x, 6.6f, -depth / 2 - 0.03f), Lit(Cyan, 0.2f)));
            model.Add((Math.Abs(step) < 2 ? Door() : Poster(step)).Move(x, 0, -depth / 2 - 0.03f));
        }

        model.Add(Block(new(Width - 2, Board + 0.3f, Jut), new(0, Canopy, -Jut / 2), Enamel(Color.Hex("3A2C50"))));
        model.Add(Panel(Width - 2.6f, Board - 0.2f, new(0, Canopy + 0.25f, -Jut - 0.03f), Lit(Paints.Cream, 0.08f)));
        model.Add(NeonLetters.Write("THE LATE PARCEL", height: 0.45f, Rubber).Move(0, Canopy + 0.4f, -Jut - 0.06f));
        // Runs from x = -4.8 to 4.8, which makes 25 bulbs in each of the two rows.
        for (float x = 1.2f - Width / 2; x < Width / 2 - 1; x += 0.4f)
        {
            foreach (float y in (ReadOnlySpan<float>)[0.1f, Board + 0.2f])
                model.Add(Solid.Ball(0.07f, sides: 4, rings: 2, Lit(Gold, 0.4f)).Move(x, Canopy + y, -Jut - 0.05f));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Width, 7, 0.6f)];

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (int side in Sides) this.Shine(new(side * 2.5f, Canopy - 0.3f, -Jut), Gold, brightness: 1.5f, reach: 8, halo: 1);
    }

    /// <summary>
    /// The tint sits inside the inner Add, so it brightens the glow upwards and leaves the frame
    /// alone.
    /// </summary>
    static Shape Door() => Panel(1.5f, 2.6f, Vector3.Zero, Ironwork)
        .Add(Panel(1.26f, 2.1f, new(0, 0.36f, -0.03f), Lit(Warm.Shade(0.7f), 0.06f))
            .Tint((at, _, tone) => tone.Shade(0.4f + at.Y * 0.2f)))
        .Add(Panel(0.1f, 2.6f, Vector3.Back * 0.06f, Ironwork));

    /// <summary>
    /// Place is -3, -2, 2 or 3. Adding 3 keeps the colour's index from falling below zero: -3 takes
    /// colour 0, and 3 takes 6 % 4 = 2.
    /// </summary>
    static Shape Poster(int place) => Panel(1.3f, 1.9f, Vector3.Up * 0.7f, Steelwork.Copper)
        .Add(Panel(1.14f, 1.74f, new(0, 0.78f, -0.03f), Lit(Posters[(place + 3) % Posters.Length], 0.07f)))
        .Add(NeonLetters.Write(place % 2 == 0 ? "*" : "<", height: 0.55f, Lit(Paints.Cream, 0.08f)).Move(0, 1.6f, -0.06f))
        .Add(NeonLetters.Write("SOON", height: 0.2f, Lit(Gold, 0.08f)).Move(0, 1, -0.06f));
}
