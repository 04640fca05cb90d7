/*
 * Synthesizes four sounds and registers them by name, two as loops and two as single sounds. Each
 * recipe takes a Synth for its tones, noise and chance, and returns a Signal brought to an even
 * level, as the loudness is given in Register. The two loops meet their own beginning in different
 * ways: Hum is built from whole waves, while Lift is made too long and then joined.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The Crown, and the water lifts under the station.
static class CrownSounds
{
    const double Ground = 55;

    /// <summary>
    /// Strengths of the first seven harmonics, which Hum and Whine share.
    /// </summary>
    static double[] Organ => [1, 0.7, 0.5, 0.3, 0.25, 0.12, 0.1];

    [SoundList]
    static void Register()
    {
        Loop("crown/hum", "EnemyGuns", -20, Hum);
        Family("crown/whine", "EnemyGuns", -8, Whine, takes: 1);
        Family("crown/crash", "Impacts", -4, Crash, takes: 1);
        Loop("crown/lift", "Impacts", -13, Lift);
    }

    /// Nine pipes on one chord, beating against each other.
    static Signal Hum(Synth s)
    {
        // The loop's length also sets which pitches are allowed, as each must fit a whole number
        // of waves: 82.5 Hz makes 495 in 6 s. Change it and the rounding below may shift the pipes
        // slightly.
        const double Seconds = 6;
        var hum = new Signal(Seconds);
        foreach (double interval in (ReadOnlySpan<double>)[1, 1.5, 2, 2.5, 3, 4])
        {
            // Whole numbers of waves, so that it loops.
            double hertz = Math.Round(Ground * interval * Seconds) / Seconds;
            double phase = s.Chance;
            // Each pipe swells between 0.2 and 1, exactly twice per loop so that the swell joins
            // up too, and starts at a random point of it. Higher pipes are softer: 0.5 for the
            // ground, 0.2 for the fourth multiple.
            hum.Add(Synth.Tone(Seconds, _ => hertz, Organ)
                .Gain(time => 0.6 + 0.4 * Math.Sin(Math.Tau * (2 * time / Seconds + phase))), gain: 1 / (1 + interval));
        }
        return hum.Normalize();
    }

    /// <summary>
    /// The pitch grows ninefold each second: 180 Hz at the start, 540 Hz at 0.5 s, when full
    /// loudness is reached, and about 2000 Hz at the end.
    /// </summary>
    static Signal Whine(Synth s) => Synth.Tone(1.1, time => 180 * Math.Pow(9, time), Organ)
        .Gain(time => Math.Min(time / 0.5, 1))
        .Add(s.Grains(count: 120, seconds: 1, fall: 0, lowHertz: 2500, highHertz: 9000), gain: 0.4)
        .Fade(0.05, 0.02).Normalize();

    /// Glass first, then brass, and brass again as it comes to rest.
    static Signal Crash(Synth s)
    {
        var crash = new Signal(4.5)
            .Add(s.Thud(fromHertz: 120, toHertz: 30, decay: 0.35))
            .Add(s.Burst(1.2, fromHertz: 9000, toHertz: 500, decay: 0.12).Normalize(), gain: 0.7)
            .Add(s.Grains(count: 420, seconds: 2.6, fall: 1.6, lowHertz: 2800, highHertz: 11000), gain: 0.6);
        (double At, double Hertz)[] falls = [(0.25, 190), (0.7, 260), (1.05, 150), (1.6, 230), (2.1, 310)];
        // Add changes crash itself, so its result can be ignored. The last piece lands at 2.1 s,
        // which leaves its ring of 1.3 s room within the 4.5 s.
        foreach (var (at, hertz) in falls)
            crash.Add(s.Sheet(s.About(hertz, 0.05), ringTime: 1.3, ringings: 18, contact: 0.15), at, gain: 0.7);
        return crash.Normalize().Room(ringTime: 2.2, mix: 0.3);
    }

    /// Water under pressure, and stone that grinds along its rails.
    static Signal Lift(Synth s)
    {
        // Noise has no period that could be made to fit, so each layer gets half a second to
        // spare, which Loop needs to join the end to the start.
        const double Seconds = 4, Overlap = 0.5;
        return new Signal(Seconds + Overlap)
            .Add(s.Brown(Seconds + Overlap).BandPass(hertz: 90, q: 0.7).Normalize())
            .Add(s.Pink(Seconds + Overlap).BandPass(hertz: 520, q: 0.8).Normalize(), gain: 0.35)
            .Add(s.Grains(count: 260, Seconds + Overlap, fall: 0, lowHertz: 300, highHertz: 1600), gain: 0.5)
            .Normalize().Loop(Seconds);
    }
}
