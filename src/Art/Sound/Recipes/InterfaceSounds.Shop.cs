/*
 * Adds the shop's till, tier and counting sounds to the interface set, using the mallet notes and
 * helpers shared by the class.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

// The shop's own: the store's till, and the battle pass counting its points.
static partial class InterfaceSounds
{
    [SoundList]
    static void RegisterShop()
    {
        Cue("till", -17, Till);
        Cue("tier", -15, Tier);
        Loop("ui/counting", "Interface", -24, Counting);
    }

    /// A rubber stamp comes down, and the counter's bell answers.
    static Signal Till(Synth s) => new Signal(0.9)
        .Add(s.Thud(170, 70, 0.04), 0, 0.9).Add(Tap(s, 420), 0, 0.6)
        .Add(Note(s, "bell", A5 + Octave, 0.8), 0.14, 0.5).Add(Note(s, "bell", D5 + 2 * Octave, 0.7), 0.2, 0.35)
        .Fade(0, 0.3).Room(0.5, 0.2, 0.7);

    static Signal Tier(Synth s) => new Signal(0.9)
        .Add(Note(s, "marimba", A5, 0.8), 0, 0.6).Add(Note(s, "kalimba", C6, 0.9), 0.07, 0.6)
        .Add(Note(s, "bell", F5 + Octave, 0.8), 0.14, 0.5).Add(Glitter(s, 0.6), 0.14, 0.1)
        .Fade(0, 0.3).Room(0.6, 0.2, 0.8);

    static Signal Counting(Synth s)
    {
        const double Interval = 0.07;
        int[] keys = [D5, F5, G5, A5, C6, A5, G5, F5];
        // Eight steps of 0.07 s make a 0.56 s loop, and the length follows the key list.
        var sound = new Signal(keys.Length * Interval);
        // Each note is cut to its own step and faded, so none runs past the loop's end, where its
        // ring would break off. The keys rise and return, so the jump from last to first is a
        // single step.
        foreach (var (step, key) in keys.Index())
            sound.Add(Note(s, "marimba", key + Octave, 0.5).Lasting(Interval).Fade(0, 0.02), step * Interval);
        return sound;
    }
}
