/*
 * Registers the big single events and makes four of them by layering a few noises and tones, each
 * with its own start and gain. Room comes last, so that the layers share one space, and where
 * Drive is used it comes just before, on the finished mix. The deep voice's roar and cough are
 * only registered here, as methods bound to that speaker.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The large things that happen once in a mission.
static class SetPieceSounds
{
    [SoundList]
    static void Register()
    {
        Family("impact/groan", "Impacts", -15, Groan, takes: 2);
        Family("impact/collapse", "Explosions", -10, Collapse, takes: 2);
        Family("impact/thunderclap", "Explosions", -10, Thunderclap, takes: 1);
        Family("impact/power_down", "Impacts", -14, PowerDown, takes: 1);
        Family("voice/b_roar", "Voices", -11, Speaker.Deep.Roar, takes: 3);
        Family("voice/b_cough", "Voices", -13, Speaker.Deep.Cough, takes: 3);
    }

    /// Timber that sticks and slips, faster and faster.
    static Signal Groan(Synth s)
    {
        const double seconds = 2.2;
        var groan = new Signal(seconds + 0.3);
        double hertz = s.About(170, 0.15);
        // The gap between slips shrinks from about 0.07 to 0.016 s, 0.043 s halfway, while the
        // pitch climbs by up to 30 %. It must stay above zero or the loop would not end.
        for (double at = 0; at < seconds; at += s.About(double.Lerp(0.07, 0.016, at / seconds), 0.2))
            groan.Add(s.WoodBar(hertz * (1 + 0.3 * at / seconds), 0.06, 0.3), at, gain: Signal.Hump(at / seconds, 0.5));
        return groan.Drive(2).Room(ringTime: 0.6, mix: 0.2);
    }

    /// <summary>
    /// The crates break twice: bright at once, then muffled and softer at 0.42 s, as if more came
    /// down behind.
    /// </summary>
    static Signal Collapse(Synth s) => new Signal(seconds: 3)
        .Add(s.Thud(fromHertz: 90, toHertz: 36, decay: 0.25), at: 0, gain: 1.4)
        .Add(s.Brown(seconds: 2.6).LowPass(260).Normalize().Envelope(attack: 0.01, hold: 0.15, decay: 0.55), at: 0, gain: 1)
        .Add(ImpactSounds.CrateBreaks(s), at: 0.02, gain: 0.7)
        .Add(ImpactSounds.CrateBreaks(s).LowPass(2400), at: 0.42, gain: 0.4)
        .Drive(1.8).Room(ringTime: 0.9, mix: 0.2);

    static Signal Thunderclap(Synth s)
    {
        // The period matches the four seconds of rumble that it shapes. The rumble starts 0.05 s
        // late, so the crack is heard first.
        var roll = s.Drift(period: 4, fewestCycles: 8, mostCycles: 30);
        return new Signal(seconds: 4.5)
            .Add(s.Burst(seconds: 0.6, fromHertz: 7000, toHertz: 400, decay: 0.09), at: 0, gain: 1)
            .Add(s.Brown(seconds: 4).LowPass(180).Normalize().Gain(time => 1 + 0.6 * roll(time))
                .Envelope(attack: 0.04, hold: 0.5, decay: 0.9), at: 0.05, gain: 1.2)
            .Drive(2).Room(ringTime: 1.4, mix: 0.3);
    }

    /// A heavy switch, and a generator that runs down.
    static Signal PowerDown(Synth s) => new Signal(seconds: 2.4)
        .Add(ImpactSounds.Metal(s).LowPass(1800), at: 0, gain: 0.8)
        .Add(Synth.Tone(seconds: 2.2, time => 24 + 130 * Math.Exp(-1.6 * time), 1, 0.7, 0.5, 0.4, 0.2).Fade(0.01, 1.4), gain: 0.5)
        .Room(ringTime: 0.7, mix: 0.2);
}
