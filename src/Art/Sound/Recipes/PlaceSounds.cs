/*
 * Synthesises the jungle and river loops, and holds the wind, insect and bird recipes that places
 * are built from. A stage gets its noise beds first, then single calls at drawn times. Slow drifts
 * take the loop length as their period, so that a swell meets itself where the loop starts again.
 * Random values come from the Synth that is handed down through the calls.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The sound of places, as stereo loops: beds of noise, and single events at periods that never line up.
static partial class PlaceSounds
{
    const double Seconds = 30;

    [SoundList]
    static void Register()
    {
        Place("jungle", -7, () => Jungle(new(3)));
        Loop("place/river", "Places", -20, River);
    }

    public static SoundStage Jungle(Synth s)
    {
        var stage = new SoundStage(Seconds, loops: true);
        // Drawn once, outside Leaves, so that both sides sway together while each gets its own
        // noise.
        var sway = s.Drift(Seconds, 1, 7);
        Signal Leaves() => s.Pink(Seconds + 2).HighPass(250).LowPass(2600).Loop(Seconds).Gain(time => 0.75 + 0.3 * sway(time));
        stage.Bed(Leaves, 0.2);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(620, 0.7).Loop(Seconds), 0.12);
        Wind(stage, s, 180, 420, 0.35);

        stage.Put(Insects(s, 4300, pulsesPerSecond: 43), 0, 0.1, pan: -0.6, echo: 0.1);
        stage.Put(Insects(s, 5100, pulsesPerSecond: 57), 0, 0.1, pan: 0.7, echo: 0.1);
        stage.Put(Insects(s, 3700, pulsesPerSecond: 36), 0, 0.1, pan: 0.1, echo: 0.1);
        var chirp = Synth.Tone(0.018, _ => 3950, 1).Gain(time => Signal.Hump(time / 0.018));
        // Three ticks 31 ms apart, then a rest. A group begun at 29.97 s has its third tick past
        // the end of the loop, which is why the stage must loop.
        for (double at = 0; at < Seconds; at += s.Between(0.62, 0.7))
            for (int i = 0; i < 3; i++) stage.Put(chirp, at + i * 0.031, 0.012, -0.35, 0.3);

        void Animals(int count, double gain, double echo, Func<Signal> call)
        {
            // The loop is cut into equal slots with one call in each, kept a tenth away from the
            // slot's edges. With a count of 4 a slot lasts 7.5 s, and two neighbours start at
            // least 1.5 s apart.
            for (int i = 0; i < count; i++)
            {
                var sound = call();
                double at = Seconds * (i + s.Between(0.1, 0.9)) / count;
                stage.Put(sound, at, gain * s.Between(0.5, 1), pan: s.Swing * 0.85, echo);
            }
        }

        Animals(count: 7, gain: 0.05, echo: 0.7,
            () => Birdcall(s, (2500, 3300, 0.09, 0.04), (3300, 2700, 0.12, 0.05), (2400, 3400, 0.16, 0)));
        Animals(5, 0.05, 0.8, () => Chatter(s));
        Animals(count: 4, gain: 0.075, echo: 0.9,
            () => Birdcall(s, (610, 560, 0.22, 0.12), (560, 540, 0.3, 0.1), (560, 520, 0.34, 0)));
        Animals(count: 3, gain: 0.045, echo: 1, () => Birdcall(s, (1200, 2300, 0.35, 0.05), (2300, 1500, 0.25, 0)));
        Animals(4, 0.05, 0.5, Frog);
        return stage.Echo(1.6, 3000, 1.2, 0.9);
    }

    /// Mono, so that it can stand at a place.
    public static Signal River(Synth s)
    {
        const double Length = 12;
        var lapping = s.Drift(Length, 3, 14);
        var river = s.Pink(Length + 1).HighPass(260).LowPass(3200).Loop(Length).Gain(time => 0.8 + 0.25 * lapping(time));
        for (int i = 0; i < 420; i++)
        {
            // A bubble may begin at the very end of the loop, hence AddAround. Cubing the chance
            // keeps most of them faint: 0.5 gives a gain of 0.0375, and only draws near 1 come
            // close to 0.3.
            double hertz = s.PitchBetween(380, 1900);
            double rise = s.Between(3, 10);
            var bubble = Synth.Tone(0.08, time => hertz * (1 + rise * time), 1).Envelope(0.003, 0.002, s.Between(0.008, 0.02));
            river.AddAround(bubble, s.Chance * Length, 0.3 * Math.Pow(s.Chance, 3));
        }
        return river;
    }

    /// Both sides share the gusts, but not the noise.
    static void Wind(SoundStage stage, Synth s, double calmHertz, double gustHertz, double gain)
    {
        var gust = s.Drift(Seconds, 1, 5);
        var flurry = s.Drift(Seconds, 9, 14);
        // The lower limit matters: a negative strength raised to the power 1.5 below would give
        // NaN.
        double Strength(double time) => Math.Clamp(0.5 + 0.4 * gust(time) + 0.1 * flurry(time), 0, 1.2);
        // Strength moves the band by ratio, not by difference: from 180 to 420 Hz, a strength of
        // 0.5 lands at 275 Hz. Both frequencies must be above zero.
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(time => calmHertz * Math.Pow(gustHertz / calmHertz, Strength(time)), 1)
            .Loop(Seconds).Gain(time => 0.25 + 0.75 * Math.Pow(Strength(time), 1.5)), gain);
    }

    static Signal Insects(Synth s, double hertz, int pulsesPerSecond)
    {
        var swell = s.Drift(Seconds, 1, 5);
        double Chorus(double time) => Math.Pow(Math.Clamp(0.45 + 0.45 * swell(time), 0, 1), 2);
        // A whole number of pulses per second gives whole cycles in the 30 s loop, so the seam
        // falls between pulses. A fractional rate could click there.
        double Pulse(double time) => 0.5 + 0.5 * Math.Sin(Math.Tau * pulsesPerSecond * time);
        return s.White(Seconds + 2).BandPass(hertz, 9).Loop(Seconds).Gain(time => Chorus(time) * Pulse(time));
    }

    /// Five to eight quick notes, each a little lower.
    static Signal Chatter(Synth s) =>
        Birdcall(s, [.. Enumerable.Range(0, 5 + s.Below(4)).Select(i => (1900.0 - 40 * i, 1500.0 - 40 * i, 0.07, 0.055))]);

    /// <summary>
    /// Notes follow one another, each gliding from From to To within Length and then resting for
    /// Pause. Length must be above zero, as the glide divides by it.
    /// </summary>
    static Signal Birdcall(Synth s, params (double From, double To, double Length, double Pause)[] notes)
    {
        var call = new Signal(notes.Sum(note => note.Length + note.Pause) + 0.1);
        // One draw for the whole call, so that its notes keep their intervals.
        double pitch = s.About(1, 0.04);
        double at = 0;
        foreach (var (from, to, length, pause) in notes)
        {
            double Hertz(double time) => pitch * double.Lerp(from, to, time / length) * (1 + 0.01 * Math.Sin(time * 176));
            var whistle = Synth.Tone(length, Hertz, 1, 0.18, 0.05);
            call.Add(whistle.Gain(time => Signal.Hump(time / length, 0.8)), at, s.Between(0.8, 1));
            at += length + pause;
        }
        return call;
    }

    /// <summary>
    /// Six equal pulses, 45 ms apart; the last ends at 0.255 s, well inside the buffer. Nothing is
    /// drawn here, so croaks differ only in how they are placed.
    /// </summary>
    static Signal Frog()
    {
        var croak = new Signal(0.5);
        var pulse = Synth.Tone(seconds: 0.03, time => 330 - 1500 * time, 1, 0.6, 0.5, 0.3)
            .Envelope(attack: 0.004, hold: 0.004, decay: 0.008);
        for (int i = 0; i < 6; i++) croak.Add(pulse, i * 0.045);
        return croak;
    }
}
