using System.Collections.Concurrent;

namespace Halvex.Art;

/// Plays a score. Every track is measured as it sounds in the loop and set to its level,
/// so instruments need no balancing by hand.
sealed class Band(Score score)
{
    const double LeadLoudness = -20;

    /// A wide track's two sides: how far apart they stand, and how many seconds the right one lags.
    const double WidePan = 0.75, WideLag = 0.004;

    /// A track in the middle sounds from both sides, which makes it this many decibels louder than it measures.
    const double BothSides = 3;

    /// Forces are rounded to this many steps, so that notes recur.
    const int ForceSteps = 12;

    /// The same note is made only a few times over, in rounds, and then used again.
    readonly ConcurrentDictionary<(string Instrument, Note Note, int Round), Signal> notes = [];
    readonly ConcurrentDictionary<Score.Track, double> gains = [];

    /// One stage for each layer, all of the same length. Without a tail to ring out, they loop.
    public SoundStage[] Play(string[] sections, double tail = 0)
    {
        double seconds = sections.Sum(name => score.Sections[name].Chords.Count) * score.BarSeconds + tail;
        var layers = score.Tracks.GroupBy(track => track.Layer).OrderBy(layer => layer.Key);
        return [.. layers.AsParallel().AsOrdered().Select(layer =>
        {
            var stage = new SoundStage(seconds, loops: tail == 0);
            foreach (var track in layer) Play(track, sections, stage);
            return stage.Echo(score.RingTime, damping: 4200, size: 1.25, gain: 0.9);
        })];
    }

    void Play(Score.Track track, string[] sections, SoundStage stage)
    {
        if (!sections.Any(name => score.Sections[name].Bars.ContainsKey(track))) return;
        double[] pans = track.IsWide ? [-WidePan, WidePan] : [track.Pan];
        Signal[] sides = [.. pans.Select((_, side) => Perform(track, sections, stage, side))];
        double MissingDecibels() => LeadLoudness + track.Level - Loudness.OfPiece(sides) - (track.IsWide ? 0 : BothSides);
        double gain = gains.GetOrAdd(track, _ => Signal.Decibels(MissingDecibels()));
        foreach (var (side, pan) in sides.Zip(pans)) stage.Put(side, 0, gain, pan, track.Room * (track.IsWide ? 0.7 : 1));
    }

    Signal Perform(Score.Track track, string[] sections, SoundStage stage, int side)
    {
        var played = new Signal(stage.Left.Seconds);
        var hands = new Synth(Synth.SeedOf(track.Name));
        bool isDrum = Drums.ByName.ContainsKey(track.Instrument);
        double step = score.BarSeconds / Notation.StepsPerBar;
        Dictionary<int, int> timesPlayed = [];

        foreach (var (bar, stroke) in Strokes(track, sections))
        {
            int times = timesPlayed[stroke.Key] = timesPlayed.GetValueOrDefault(stroke.Key) + 1;
            double force = Math.Round(Math.Min(stroke.Force * hands.About(1, 0.03), 1) * ForceSteps) / ForceSteps;
            double written = bar * score.BarSeconds + (stroke.Step + stroke.Step % 2 * score.Swing) * step;
            double at = written + hands.Swing * (isDrum ? 0.002 : 0.004);
            int round = track.IsWide ? side : times % (isDrum ? 4 : 2);
            var sound = notes.GetOrAdd((track.Instrument, new(stroke.Key, stroke.Steps * step, force), round), Make);
            stage.Lay(played, sound, at + side * WideLag, 1);
        }
        return played;
    }

    static Signal Make((string Instrument, Note Note, int Round) wanted)
    {
        var synth = new Synth(Synth.SeedOf(wanted.Instrument) + wanted.Round * 101 + (int)wanted.Note.Key * 7);
        return Instruments.ByName[wanted.Instrument](synth, wanted.Note);
    }

    IEnumerable<(int Bar, Stroke Stroke)> Strokes(Score.Track track, string[] sections)
    {
        int firstBar = 0;
        foreach (var (chords, allBars) in sections.Select(name => score.Sections[name]))
        {
            for (int bar = 0; bar < chords.Count && allBars.TryGetValue(track, out var bars); bar++)
                foreach (var stroke in Notation.ReadBar(bars[bar % bars.Count], chords[bar], track.Octave, track.LowestKey))
                    yield return (firstBar + bar, stroke);
            firstBar += chords.Count;
        }
    }
}
