/*
 * Adds the shooting range's sounds to the interface set, under a registration method of its own,
 * and builds them from the Tap and Note helpers and key numbers shared by the class.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

// The shooting range: its tin guards, and the horn that laughs at a skull.
static partial class InterfaceSounds
{
    [SoundList]
    static void RegisterRange()
    {
        Cue("tin_hit", -13, TinHit);
        Cue("tin_ratchet", -24, TinRatchet);
        Cue("tin_clack", -21, TinClack);
        Cue("range_lost", -15, RangeLost);
    }

    /// <summary>
    /// The second bell lies six semitones above the first, a tritone, which gives the tin its sour
    /// ring.
    /// </summary>
    static Signal TinHit(Synth s) => new Signal(1)
        .Add(Tap(s, 900), 0, 0.8).Add(Note(s, "bell", D5 + Octave, 1), 0, 0.7).Add(Note(s, "bell", D5 + Octave + 6, 0.8), 0, 0.3)
        .Fade(0, 0.4).Room(0.5, 0.2, 0.7);

    static Signal TinRatchet(Synth s)
    {
        const int Teeth = 9;
        var sound = new Signal(0.55);
        // Nine taps climb from 700 to 1060 Hz, the last at 0.4 s, which leaves it room to ring
        // before the end.
        for (int tooth = 0; tooth < Teeth; tooth++) sound.Add(Tap(s, 700 + 45 * tooth), tooth * 0.05, 0.6);
        return sound.Fade(0, 0.05);
    }

    static Signal TinClack(Synth s) => new Signal(0.35)
        .Add(s.Thud(210, 90, 0.03), 0, 0.8).Add(Tap(s, 520), 0, 0.8).Add(Tap(s, 610), 0.08, 0.35).Fade(0, 0.1);

    static Signal RangeLost(Synth s)
    {
        var sound = new Signal(1.4);
        // Steps down by semitones, keys 57, 56, 55 and 54; the fourth falls at 0.6 s, together
        // with the thud below.
        for (int step = 0; step < 4; step++) sound.Add(Note(s, "marimba", A5 - 2 * Octave - step, 0.9), step * 0.2, 0.7);
        return sound.Add(s.Thud(110, 45, 0.12), 0.6, 0.8).Fade(0, 0.4).Room(0.6, 0.2, 0.8);
    }
}
