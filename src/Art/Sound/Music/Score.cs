/*
 * Reads a song's text into settings, tracks and sections of bars, which Songs hands to a Band to
 * be played. Read goes through the file line by line: until the first [section] each line is a
 * setting, and after it each line adds chords or bars to the section last opened. Tracks must
 * therefore be declared before the sections that use them. Bars are kept as text, since what a
 * grid means depends on the chords and on the track.
 */
namespace Halvex.Art;

/// A piece of music as its text file gives it: tracks, and sections of bars in four-four time.
sealed class Score
{
    /// Its level is a loudness, measured against the lead's. A wide track is played twice, far left and far right.
    public sealed record Track(
        string Name, string Instrument, int Layer, double Level, double Pan, double Room, int Octave, bool IsWide, int LowestKey);

    /// A track's bars repeat until the chords end.
    public sealed record Section(List<Chord[]> Chords, Dictionary<Track, List<string>> Bars);

    public double Tempo { get; private set; } = 120;
    public double RingTime { get; private set; } = 1.6;
    public double Swing { get; private set; }

    /// The sections of the loop.
    public string[] Order { get; private set; } = [];

    public List<Track> Tracks { get; } = [];
    public Dictionary<string, Section> Sections { get; } = [];

    /// <summary>
    /// Four beats of 60 / Tempo seconds each: 2 s at a tempo of 120.
    /// </summary>
    public double BarSeconds => 240 / Tempo;

    public static Score Read(ContentFile file)
    {
        var score = new Score();
        Section? section = null;
        foreach (var (index, written) in file.Text.Split('\n').Index())
        {
            // Anything after two slashes is a remark and is dropped before the line is judged
            // empty.
            string line = written.Split("//")[0].Trim();
            if (line == "") continue;
            try
            {
                // Opens a new, empty section, which replaces an earlier one of the same name.
                // There is no way back to settings after this.
                if (line[0] == '[') section = score.Sections[line.Trim('[', ']')] = new([], []);
                else if (section == null) score.ReadSetting(Values.Words(line));
                else score.ReadBars(section, line);
            }
            catch (FormatException mistake)
            {
                // The index counts from 0, the lines of a file from 1.
                throw file.Mistake(index + 1, mistake.Message);
            }
        }
        return score;
    }

    void ReadSetting(string[] words)
    {
        switch (words)
        {
            // The patterns fix the number of words, so "tempo" with two values falls through to
            // the error below.
            case ["tempo", var beats]: Tempo = Values.Parse<double>(beats); break;
            case ["space", var seconds]: RingTime = Values.Parse<double>(seconds); break;
            case ["swing", var share]: Swing = Values.Parse<double>(share); break;
            case ["order", .. var names]: Order = names; break;
            case ["track", var name, var instrument, .. var options]: Tracks.Add(ReadTrack(name, instrument, options)); break;
            default: throw new FormatException("expected tempo, space, swing, order, track or a [section]");
        }
    }

    static Track ReadTrack(string name, string instrument, string[] options)
    {
        // Checked while reading, so that a misspelt instrument is reported with its line and not
        // when the song is played.
        if (!Instruments.ByName.ContainsKey(instrument))
            throw new FormatException($"expected one of {string.Join(", ", Instruments.ByName.Keys)}");

        double Option(string key, double usual)
        {
            // The equals sign is part of the match, so a key does not match a longer one that
            // begins with it. If an option is given twice, the first counts.
            string? given = options.FirstOrDefault(option => option.StartsWith(key + "=", StringComparison.Ordinal));
            return given == null ? usual : Values.Parse<double>(given[(key.Length + 1)..]);
        }

        // Read first because the usual lowest key moves with it: 40 for octave 0, 28 for octave
        // -1. A "base" that is given is taken as it is.
        int octave = (int)Option("oct", 0);
        return new(
            name, instrument, (int)Option("layer", 1), Option("level", 0), Option("pan", 0), Option("room", 0.2),
            octave, Option("wide", 0) > 0, (int)Option("base", 40 + 12 * octave));
    }

    void ReadBars(Section section, string line)
    {
        string name = line.Split(' ')[0];
        // Empty parts are kept, because an empty bar is a silent one and still takes its place in
        // the count.
        string[] bars = line[name.Length..].Split('|', StringSplitOptions.TrimEntries);
        if (name == "chords")
        {
            section.Chords.AddRange(bars.Select(bar => Values.Words(bar).Select(Notation.ReadChord).ToArray()));
            return;
        }

        var track = Tracks.Find(track => track.Name == name) ?? throw new FormatException($"there is no track \"{name}\"");
        // Read once now, so that a mistake is told with its line.
        foreach (string bar in bars) Notation.ReadBar(bar, [Notation.ReadChord("C")], 0, 0);
        // Adds to the bars the track already has in this section, so a long part can be spread
        // over several lines.
        section.Bars[track] = [.. section.Bars.GetValueOrDefault(track) ?? [], .. bars];
    }
}
