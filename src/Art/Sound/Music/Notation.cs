/*
 * Turns the text of chords and bars into Chord values and lists of Stroke. ReadBar sends a bar
 * with a colon to ReadNotes, where pitches are absolute, and any other to ReadGrid, where signs
 * are resolved against the chord that sounds at that step. Both insist on exactly sixteen steps.
 * Mistakes in the text are thrown as FormatException, which Score.Read turns into a message with
 * its line.
 */
namespace Halvex.Art;

/// Reads single bars. A bar is written out ("D4:3 F4:3! _:10") or is a grid of sixteen signs that follow the chords:
/// 1 3 5 7 8 chord tones, h q third and fifth above the octave, v fifth below, c the whole chord, X x o drum strokes,
/// - holds, . rests.
static class Notation
{
    public const int StepsPerBar = 16;

    const int Octave = 12;
    const int MiddleC = 60;
    const int MinorSeventh = 10;

    public static Chord ReadChord(string text)
    {
        // Tones are semitones above the root, and their order matters: AboveRoot reads the third,
        // fifth and seventh by position. That is why "5" lists 7 twice; Voicing drops the double.
        // For example, "F#m7" gives root 6 and kind "m7".
        int root = PitchClass(text, out string kind);
        return new(root, kind switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "7" => [0, 4, 7, 10],
            "m7" => [0, 3, 7, 10],
            "M7" => [0, 4, 7, 11],
            "sus" => [0, 5, 7],
            "9" => [0, 4, 7, 14],
            "m9" => [0, 3, 7, 14],
            "5" => [0, 7, 7],
            _ => throw new FormatException($"\"{text}\" is no known chord"),
        });
    }

    /// Roots of a grid lie in the octave above the lowest key.
    public static List<Stroke> ReadBar(string bar, Chord[] chords, int octave, int lowestKey)
    {
        // An empty bar is a bar of silence.
        if (bar == "") return [];
        return bar.Contains(':') ? ReadNotes(bar, octave) : ReadGrid(bar.Replace(" ", ""), chords, octave, lowestKey);
    }

    /// <summary>
    /// The first step gets 1, the other beats 0.92, the eighths between them 0.84 and the remaining
    /// sixteenths 0.76.
    /// </summary>
    static double Accent(int step) => step == 0 ? 1 : step % 4 == 0 ? 0.92 : step % 2 == 0 ? 0.84 : 0.76;

    static List<Stroke> ReadNotes(string bar, int octave)
    {
        List<Stroke> strokes = [];
        int step = 0;
        foreach (string word in Values.Words(bar))
        {
            if (word.Split(':') is not [var names, var length]) throw new FormatException($"\"{word}\" is not note:sixteenths");
            int steps = Values.Parse<int>(length.TrimEnd('!', '?'));
            // The last character decides: "3!" is 3 steps at full force. Without a mark the accent
            // counts only a little, 0.87 on step 0 and 0.846 on step 1.
            double force = length[^1] switch { '!' => 1, '?' => 0.6, _ => 0.77 + 0.1 * Accent(step) };
            foreach (string name in names.Split('+').Where(name => name != "_"))
            {
                // With no octave shift, "D4" is 2 + 12 * 5 = 62, and "C4" is 60.
                int key = PitchClass(name, out string number) + Octave * (Values.Parse<int>(number) + 1 + octave);
                // Notes sound a little shorter than written, so that repeated ones stay apart: 2
                // sixteenths last 1.64, and 8 last 7.52.
                strokes.Add(new(step, key, steps * (steps <= 3 ? 0.82 : 0.94), force));
            }
            // The full length is counted, also for "_", which adds no stroke and so makes a rest.
            step += steps;
        }
        if (step != StepsPerBar) throw new FormatException($"the bar \"{bar}\" has {step} sixteenths; expected {StepsPerBar}");
        return strokes;
    }

    static List<Stroke> ReadGrid(string grid, Chord[] chords, int octave, int lowestKey)
    {
        if (grid.Length != StepsPerBar)
            throw new FormatException($"the grid \"{grid}\" has {grid.Length} steps; expected {StepsPerBar}");
        // Shares the bar evenly among its chords, of which there must be at least one. Two chords
        // change at step 8; three change at steps 6 and 11.
        Chord ChordAt(int step) => chords[step * chords.Length / StepsPerBar];

        List<Stroke> strokes = [];
        char[] signs = [.. grid];
        for (int step = 0, end; step < StepsPerBar; step = end)
        {
            for (end = step + 1; end < StepsPerBar && signs[end] == '-'; end++)
            {
                // A held chord follows the harmony.
                if (signs[step] != 'c' || ChordAt(end) == ChordAt(step)) continue;
                // Ends the stroke here and turns the hold into a new chord sign, so the outer loop
                // picks it up as the next stroke. With two chords, "c" and fifteen holds give two
                // strokes of 8 steps.
                signs[end] = 'c';
                break;
            }

            var stroke = new Stroke(step, Key: 0, Steps: end - step, Accent(step));
            // A hold is met here only at the start of a bar, where there is nothing to hold, so it
            // rests. Drum strokes last one step and keep key 0, whatever holds follow.
            strokes.AddRange(signs[step] switch
            {
                '.' or '-' => [],
                'X' => [stroke with { Steps = 1, Force = 1 }],
                'x' => [stroke with { Steps = 1, Force = 0.78 }],
                'o' => [stroke with { Steps = 1, Force = 0.45 }],
                'c' => Voicing(ChordAt(step), octave).Select(key => stroke with { Key = key }),
                var sign => [stroke with { Key = Tone(sign, ChordAt(step), lowestKey), Steps = stroke.Steps * 0.95 }],
            });
        }
        return strokes;
    }

    /// Each tone as near to the track's middle as it can be.
    static IEnumerable<int> Voicing(Chord chord, int octave) => chord.Tones.Distinct()
        .Select(tone => (chord.Root + tone) % Octave)
        .Select(pitch => pitch + Octave * (int)Math.Round((MiddleC + Octave * octave - pitch) / (double)Octave));

    static int Tone(char sign, Chord chord, int lowestKey)
    {
        // The remainder is taken twice because it is negative for a negative number in C#. For D
        // (2) above key 40 it goes from -2 to 10, giving key 50.
        int root = lowestKey + ((chord.Root - lowestKey) % Octave + Octave) % Octave;
        return root + AboveRoot(sign, chord);
    }

    /// <summary>
    /// The offset may be negative: "v" under a plain fifth is 7 - 12 = -5, so it can fall below the
    /// lowest key.
    /// </summary>
    static int AboveRoot(char sign, Chord chord) => sign switch
    {
        '1' => 0,
        '3' => chord.Tones[1],
        '5' => chord.Tones[2],
        '7' => chord.Tones.Length > 3 ? chord.Tones[3] : MinorSeventh,
        '8' => Octave,
        'v' => chord.Tones[2] - Octave,
        'h' => chord.Tones[1] + Octave,
        'q' => chord.Tones[2] + Octave,
        _ => throw new FormatException($"\"{sign}\" is no sign of a grid"),
    };

    static int PitchClass(string text, out string rest)
    {
        // The letter's place in this string is its number of semitones above C, the gaps being the
        // black keys. The text must not be empty.
        int natural = "C D EF G A B".IndexOf(text[0]);
        int accidental = text[1..] switch { ['#', ..] => 1, ['b', ..] => -1, _ => 0 };
        if (natural < 0) throw new FormatException($"\"{text}\" does not begin with a note");
        rest = text[(1 + Math.Abs(accidental))..];
        // The added octave keeps "Cb" from going negative: 0 - 1 + 12 = 11.
        return (natural + accidental + Octave) % Octave;
    }
}
