/*
 * Turns text into flat strips that look like bent tube, facing -z. Write looks up each character's
 * strokes, reads their digits as points on a grid 6 high, and has AddTube lay a strip between
 * every two points. Pictures pass through Rounded first. The whole line is built in grid units and
 * only then scaled to the wanted height and centred, with WidthOf giving the width that callers
 * also use to size their boards.
 */
namespace Halvex.Art;

/// Letters and pictures bent from glass tube.
static class NeonLetters
{
    /// <summary>
    /// Letters are 4 wide and 5.6 apart, which leaves a gap of 1.6.
    /// </summary>
    const float GridHeight = 6, Advance = 5.6f, LetterWidth = 4;

    /// Each stroke is a run of corners, each corner two digits: across and up.
    static readonly Dictionary<char, string> Strokes = new()
    {
        ['A'] = "0004264440 0242",
        ['B'] = "00063645443303 3342413000",
        ['C'] = "4536160501103041",
        ['D'] = "00062644422000",
        ['E'] = "46060040 0333",
        ['F'] = "460600 0333",
        ['G'] = "45361605011030414323",
        ['H'] = "0006 4046 0343",
        ['I'] = "2026 1030 1636",
        ['K'] = "0006 460340",
        ['L'] = "060040",
        ['M'] = "0006234640",
        ['N'] = "00064046",
        ['O'] = "100105163645413010",
        ['P'] = "00063645443303",
        ['R'] = "00063645443303 2340",
        ['S'] = "453616050413334241301001",
        ['T'] = "0646 2620",
        ['U'] = "060110304146",
        ['W'] = "0610233046",
        ['X'] = "0046 0640",
        ['Y'] = "062346 2320",
        ['Z'] = "06460040",
        [' '] = "",
        ['<'] = "0315467496839072401103 453341 2434",
        ['~'] = "0383715030110303 252435 454455 5396",
        ['*'] = "1036500464 6410",
    };

    /// How wide a text is, for letters 1 m high.
    public static float WidthOf(string text) => (text.Sum(AdvanceOf) - Advance + LetterWidth) / GridHeight;

    /// A line that stands on the origin with its middle. '<' is a fish, '~' a bowl and '*' a star.
    public static Shape Write(string text, float height, Paint paint)
    {
        var line = new Shape();
        float left = 0;
        foreach (char letter in text)
        {
            // The table holds capitals and a few signs, so a lower-case letter or a digit ends up
            // here.
            if (!Strokes.TryGetValue(letter, out string? strokes))
                throw new ArgumentException($"No tube is bent like '{letter}'.");
            foreach (string stroke in strokes.Split(' '))
            {
                // Strokes need an even number of digits: "0646" runs from (0, 6) to (4, 6). A
                // space gives one empty stroke, which makes no points and so no tube.
                List<Vector3> tube = [.. stroke.Chunk(2).Select(corner => new Vector3(left + corner[0] - '0', corner[1] - '0', 0))];
                // Two passes turn 3 points into 4 and then 6.
                if (letter is '<' or '~') tube = Rounded(Rounded(tube));
                for (int at = 1; at < tube.Count; at++) AddTube(line, tube[at - 1], tube[at], paint);
            }
            left += AdvanceOf(letter);
        }
        return line.Scale(height / GridHeight).Move(-WidthOf(text) * height / 2, 0, 0);
    }

    /// <summary>
    /// Pictures are wider than letters: the fish reaches 9 across and takes 11.2.
    /// </summary>
    static float AdvanceOf(char letter) => letter switch { '<' or '~' => 2 * Advance, '*' => 1.4f * Advance, _ => Advance };

    /// The same way with its corners cut.
    static List<Vector3> Rounded(List<Vector3> way)
    {
        // Each corner is replaced by two points, a quarter of the way into the legs beside it: (0,
        // 0), (4, 0), (4, 4) gets (3, 0) and (4, 1) for its corner. Both ends stay where they are,
        // so closed outlines stay closed.
        List<Vector3> rounded = [way[0]];
        for (int at = 1; at < way.Count; at++)
        {
            if (at > 1) rounded.Add(Vector3.Lerp(way[at - 1], way[at], 0.25f));
            if (at < way.Count - 1) rounded.Add(Vector3.Lerp(way[at - 1], way[at], 0.75f));
        }
        return [.. rounded, way[^1]];
    }

    static void AddTube(Shape line, Vector3 from, Vector3 to, Paint paint)
    {
        const float Radius = 0.36f;
        var along = (to - from).Normalized * Radius;
        var across = new Vector3(-along.Y, along.X, 0);
        (from, to) = (from - along / 2, to + along / 2);
        line.Face(Vector3.Back, paint, from - across, from + across, to + across, to - across);
    }
}
