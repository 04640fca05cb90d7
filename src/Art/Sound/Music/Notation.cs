namespace Halvex.Art;

/// A chord's root as a pitch class, and its tones in semitones above that.
sealed record Chord(int Root, int[] Tones);

/// A note of a bar; its place and length are in sixteenths.
readonly record struct Stroke(int Step, int Key, double Steps, double Force);

/// Reads single bars. A bar is written out ("D4:3 F4:3! _:10") or is a grid of sixteen signs that follow the chords:
/// 1 3 5 7 8 chord tones, h q third and fifth above the octave, v fifth below, c the whole chord, X x o drum strokes,
/// - holds, . rests.
static class Notation
{
    public const int StepsPerBar = 16;

    const int Octave = 12, MiddleC = 60;

    public static Chord ReadChord(string text)
    {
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
    public static List<Stroke> ReadBar(string bar, Chord[] chords, int octave, int lowestKey) =>
        bar == "" ? [] : bar.Contains(':') ? ReadNotes(bar, octave) : ReadGrid(bar.Replace(" ", ""), chords, octave, lowestKey);

    static double Accent(int step) => step == 0 ? 1 : step % 4 == 0 ? 0.92 : step % 2 == 0 ? 0.84 : 0.76;

    static List<Stroke> ReadNotes(string bar, int octave)
    {
        List<Stroke> strokes = [];
        int step = 0;
        foreach (string word in Values.Words(bar))
        {
            if (word.Split(':') is not [var names, var length]) throw new FormatException($"\"{word}\" is not note:sixteenths");
            int steps = Values.Parse<int>(length.TrimEnd('!', '?'));
            double force = length[^1] switch { '!' => 1, '?' => 0.6, _ => 0.77 + 0.1 * Accent(step) };
            foreach (string name in names.Split('+').Where(name => name != "_"))
            {
                int key = PitchClass(name, out string number) + Octave * (Values.Parse<int>(number) + 1 + octave);
                strokes.Add(new(step, key, steps * (steps <= 3 ? 0.82 : 0.94), force));
            }
            step += steps;
        }
        return step == StepsPerBar ? strokes : throw new FormatException($"the bar \"{bar}\" has {step} sixteenths; expected {StepsPerBar}");
    }

    static List<Stroke> ReadGrid(string grid, Chord[] chords, int octave, int lowestKey)
    {
        if (grid.Length != StepsPerBar) throw new FormatException($"the grid \"{grid}\" has {grid.Length} steps; expected {StepsPerBar}");
        Chord ChordAt(int step) => chords[step * chords.Length / StepsPerBar];

        List<Stroke> strokes = [];
        char[] signs = [.. grid];
        for (int step = 0, end; step < StepsPerBar; step = end)
        {
            for (end = step + 1; end < StepsPerBar && signs[end] == '-'; end++)
            {
                // A held chord follows the harmony.
                if (signs[step] != 'c' || ChordAt(end) == ChordAt(step)) continue;
                signs[end] = 'c';
                break;
            }

            if (signs[step] is 'X' or 'x' or 'o') strokes.Add(new(step, 0, 1, signs[step] switch { 'X' => 1, 'x' => 0.78, _ => 0.45 }));
            else if (signs[step] == 'c') strokes.AddRange(Voicing(ChordAt(step), octave).Select(key => new Stroke(step, key, end - step, Accent(step))));
            else if (signs[step] is not ('.' or '-')) strokes.Add(new(step, Tone(signs[step], ChordAt(step), lowestKey), (end - step) * 0.95, Accent(step)));
        }
        return strokes;
    }

    /// Each tone as near to the track's middle as it can be.
    static IEnumerable<int> Voicing(Chord chord, int octave) => chord.Tones.Distinct()
        .Select(tone => (chord.Root + tone) % Octave)
        .Select(pitch => pitch + Octave * (int)Math.Round((MiddleC + Octave * octave - pitch) / (double)Octave));

    static int Tone(char sign, Chord chord, int lowestKey) => lowestKey + ((chord.Root - lowestKey) % Octave + Octave) % Octave + sign switch
    {
        '1' => 0,
        '3' => chord.Tones[1],
        '5' => chord.Tones[2],
        '7' => chord.Tones.Length > 3 ? chord.Tones[3] : 10,
        '8' => Octave,
        'v' => chord.Tones[2] - Octave,
        'h' => chord.Tones[1] + Octave,
        'q' => chord.Tones[2] + Octave,
        _ => throw new FormatException($"\"{sign}\" is no sign of a grid"),
    };

    static int PitchClass(string text, out string rest)
    {
        int natural = "C D EF G A B".IndexOf(text[0]), accidental = text[1..] switch { ['#', ..] => 1, ['b', ..] => -1, _ => 0 };
        if (natural < 0) throw new FormatException($"\"{text}\" does not begin with a note");
        rest = text[(1 + Math.Abs(accidental))..];
        return (natural + accidental + Octave) % Octave;
    }
}
