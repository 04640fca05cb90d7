namespace Halvex.Art;

/// A key (69 is the A of 440 Hz), how long it is held, and its force from 0 to 1.
readonly record struct Note(double Key, double Seconds, double Force)
{
    public double Hertz => 440 * Math.Pow(2, (Key - 69) / 12);

    /// Whatever is played harder is also brighter.
    public double Brightness => 0.55 + 0.45 * Force;
}

/// Pitched instruments: plucked strings, mallets, and sections of detuned saws. Each gives one note with its release.
static class Instruments
{
    public static readonly Dictionary<string, Func<Synth, Note, Signal>> ByName = new(Drums.ByName)
    {
        ["bass"] = Bass,
        ["upright"] = Upright,
        ["guitar"] = Guitar,
        ["chug"] = MutedGuitar,
        ["marimba"] = Marimba,
        ["kalimba"] = Kalimba,
        ["bell"] = Bell,
        ["brass"] = (s, note) => Blown(s, note, attack: 0.038, overtones: 6).Bell(1150, 1.1, 4).Bell(2600, 1.5, 1).Rounded(note),
        ["horn"] = (s, note) => Blown(s, note, attack: 0.075, overtones: 2.6).Bell(620, 1.1, 2.5).Bell(1500, 1.5, -3).Rounded(note),
        ["strings"] = Strings,
        ["spicc"] = ShortBows,
        ["pad"] = Pad,
        ["flute"] = Flute,
    };

    static Signal Bass(Synth s, Note note) => Pluck(new(7), note.Hertz, note.Seconds + 0.16, 2.4, 2600 * note.Brightness + 700, 0.12, 0.16, 0.15)
        .Add(Synth.Tone(note.Seconds + 0.16, _ => note.Hertz, 1, 0.5).Gain(time => Math.Exp(-time / 0.7)), 0, 0.22)
        .Add(s.Burst(0.03, 3200, 1200, 0.004).Envelope(0.001, 0.001, 0.005), 0, 0.22)
        .Normalize().Drive(3.2, 0.25).LowPass(2600).Bell(700, 0.7, 7).Bell(180, 0.8, 3).Bass(75, -4)
        .Held(0.003, note.Seconds, 0.8, 0.3, 0.035).Normalize(0.8 * note.Force);

    static Signal Upright(Synth s, Note note) => Pluck(new(9), note.Hertz, note.Seconds + 0.25, 1.4, 1500 * note.Brightness + 350, 0.2, 0.24, 0.12)
        .Add(Synth.Tone(note.Seconds + 0.25, _ => note.Hertz, 1, 0.5, 0.2).Gain(time => Math.Exp(-time / 0.35)), 0, 0.25)
        .Add(s.Thud(230, 160, 0.012), 0, 0.3)
        .Normalize().Drive(2.2, 0.25).LowPass(1900).Bell(420, 0.7, 6).Bell(190, 1, 3).Bass(75, -3)
        .Held(0.006, note.Seconds, 0.85, 0.3, 0.07).Normalize(0.85 * note.Force);

    static Signal Guitar(Synth s, Note note) =>
        Pluck(s, s.About(note.Hertz, 0.0008), note.Seconds + 0.5, 2 * Math.Sqrt(220 / note.Hertz), 2600 * note.Brightness + 300, 0.16, 0.27, 0.3)
            .Add(s.Burst(0.02, 3500, 1500, 0.003).Envelope(0.0008, 0.001, 0.003), 0, 0.1)
            .Bell(115, 1.5, 2).Bell(230, 1.5, 1).Bell(380, 1.2, -2).Treble(5000, -2)
            .Held(0.002, note.Seconds, 1, 1, 0.14).Normalize(0.8 * note.Force);

    /// Root, fifth and octave under the palm, through a driven cabinet.
    static Signal MutedGuitar(Synth s, Note note)
    {
        bool rings = note.Seconds > 0.3;
        var chord = new Signal(note.Seconds + 0.1);
        foreach (var (interval, at, gain) in new[] { (0, 0, 0.8), (7.02, 0.0025, 0.8), (12, 0.005, 0.45) })
        {
            double hertz = (note with { Key = note.Key + interval + s.Swing * 0.04 }).Hertz;
            chord.Add(Pluck(s, hertz, chord.Seconds, rings ? 1.6 : 0.55, 2300 * note.Brightness, 0.3, 0.12, 0.5), at, gain);
        }
        return chord.HighPass(110).Normalize().Drive(6 * note.Brightness, 0.12).LowPass(3400).LowPass(4600)
            .Bell(750, 0.8, -3).Bell(180, 1.2, 3).Bell(2100, 1.2, 2.5)
            .Held(0.002, note.Seconds, rings ? 0.8 : 0.25, 0.09, 0.03).Normalize(0.7 * note.Force);
    }

    static Signal Marimba(Synth s, Note note)
    {
        var (hertz, bright, ring) = (note.Hertz, note.Brightness, 1.1 * Math.Pow(220 / note.Hertz, 0.55));
        return Synth.Strike(
                ring * 1.1, 0.12, new(hertz, 1, ring), new(hertz * 3.98, 0.75 * bright, ring * 0.3), new(hertz * 9.6, 0.35 * bright, ring * 0.1),
                new(hertz * 1.003, 0.25, ring * 0.8), new(hertz * 2, 0.1, ring * 0.5))
            .Add(s.Burst(0.03, 2600, 700, 0.004).Envelope(0.001, 0.001, 0.005), 0, 0.35 * bright).Normalize(0.75 * note.Force);
    }

    static Signal Kalimba(Synth s, Note note)
    {
        var (hertz, bright) = (note.Hertz, note.Brightness);
        return Synth.Strike(
                1.5, 0.06, new(hertz, 1, 1.2), new(hertz * 2.005, 0.25, 0.6), new(hertz * 3.01, 0.16, 0.4), new(hertz * 5.85, 0.45 * bright, 0.22),
                new(hertz * 11.2, 0.15 * bright, 0.08), new(175, 0.25, 0.07), new(310, 0.2, 0.05))
            .Add(s.Burst(0.02, 5000, 1800, 0.002).Envelope(0.0006, 0.0005, 0.0025), 0, 0.2 * bright).Normalize(0.7 * note.Force).Fade(0, 0.05);
    }

    static Signal Bell(Synth s, Note note)
    {
        var (hertz, bright) = (note.Hertz, note.Brightness);
        return Synth.Strike(
                2.2, 0.06, new(hertz, 1, 2), new(hertz * 2, 0.35, 1.4), new(hertz * 2.76, 0.3 * bright, 0.9),
                new(hertz * 5.4, 0.16 * bright, 0.45), new(hertz * 1.0025, 0.5, 1.8))
            .Normalize(0.6 * note.Force).Fade(0, 0.1);
    }

    /// Three players whose pitch slides in and whose brightness follows their loudness.
    static Signal Blown(Synth s, Note note, double attack, double overtones)
    {
        double Breath(double time) =>
            (time < attack ? time / attack : 0.72 + 0.28 * Math.Exp((attack - time) / 0.16)) * Math.Exp(Math.Min(note.Seconds - time, 0) / 0.05);
        double reach = overtones * note.Brightness;
        return Saws(s, note.Hertz, note.Seconds + 0.22, 3, 6, vibrato: 9, vibratoFrom: 0.28, slide: 40)
            .LowPass(time => Math.Min(7500, note.Hertz * (1 + reach * Math.Pow(Breath(time), 1.6)) + 250), 0.8)
            .LowPass(time => Math.Min(9000, 1.4 * note.Hertz * (1 + reach * Breath(time)) + 500))
            .Add(s.White(0.12).BandPass(note.Hertz * 2.2, 1.2).Envelope(0.012, 0.01, 0.02), 0, 0.12)
            .Bell(330, 0.9, -2.5).Gain(Breath);
    }

    static Signal Rounded(this Signal blown, Note note) => blown.Normalize().Drive(1.5, 0.12).Treble(6000, -4).Normalize(0.75 * note.Force).Fade(0, 0.03);

    static Signal Strings(Synth s, Note note) => Saws(s, note.Hertz, note.Seconds + 0.45, 6, 11, vibrato: 11, vibratoFrom: 0.1)
        .Add(s.White(note.Seconds + 0.45).BandPass(Math.Min(5000, note.Hertz * 5), 0.8), 0, 0.07)
        .LowPass(2300 + 1500 * note.Brightness).Bell(350, 0.8, -3).Bell(2600, 1, -2).Treble(5000, -5)
        .Held(0.13, note.Seconds, 0.9, 0.4, 0.14).Gain(0.55 * note.Force);

    static Signal ShortBows(Synth s, Note note) => Saws(s, note.Hertz, note.Seconds + 0.14, 5, 9, slide: 12)
        .Add(s.White(0.06).BandPass(2400, 0.8).Envelope(0.002, 0.004, 0.01), 0, 0.5)
        .LowPass(time => 900 + 3000 * note.Brightness * Math.Exp(-time / 0.09), 0.8).Bell(290, 1.5, 3).Bell(480, 1.5, 2).Treble(5000, -4)
        .Held(0.007, Math.Min(note.Seconds, 0.13), 0.45, 0.06, 0.045).Gain(0.8 * note.Force);

    /// Strings behind voices: the resonances of two vowels are mixed in.
    static Signal Pad(Synth s, Note note)
    {
        var section = Saws(s, note.Hertz, note.Seconds + 0.8, 6, 14, vibrato: 7, vibratoFrom: 0.3).LowPass(1500);
        var vowels = section.Copy().BandPass(640, 4).Add(section.Copy().BandPass(1120, 5), 0, 0.7);
        return section.LowPass(700).Add(vowels, 0, 1.1).Held(0.35, note.Seconds, 1, 1, 0.28).Gain(0.7 * note.Force);
    }

    static Signal Flute(Synth s, Note note)
    {
        double seconds = note.Seconds + 0.15, vibrato = s.Between(4.8, 5.4) * Math.Tau;
        double Pitch(double time) => note.Hertz * (1 + 0.0045 * Math.Clamp((time - 0.25) * 4, 0, 1) * Math.Sin(vibrato * time) - 0.018 * Math.Exp(-time / 0.02));
        return Synth.Tone(seconds, Pitch, 1, 0.6 * note.Brightness, 0.34, 0.16, 0.1, 0.04)
            .Add(s.White(seconds).BandPass(note.Hertz, 9), 0, 0.45)
            .Add(s.White(seconds).BandPass(note.Hertz * 2.6, 1.2), 0, 0.13)
            .Add(s.White(0.09).BandPass(note.Hertz * 3, 2).Envelope(0.006, 0.01, 0.018), 0, 0.5)
            .Held(0.045, note.Seconds, 0.85, 0.2, 0.05).Normalize(0.65 * note.Force);
    }

    /// A string is a loop of one period that loses a little each round. An all-pass makes up the period's fraction.
    static Signal Pluck(Synth s, double hertz, double seconds, double ringTime, double brightHertz, double damping, double pickedAt, double noise)
    {
        double period = Signal.Rate / hertz - damping;
        double[] loop = Picked(s, (int)(period - 0.3), brightHertz, pickedAt, noise);
        double fraction = period - loop.Length, tuning = (1 - fraction) / (1 + fraction), loss = Math.Pow(10, -3 / (hertz * ringTime));

        var sound = new Signal(seconds);
        double last = 0, lastDamped = 0, lastTuned = 0;
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            ref double place = ref loop[i % loop.Length];
            double damped = double.Lerp(place, last, damping) * loss;
            sound.Samples[i] = (float)(last = place);
            place = lastTuned = tuning * (damped - lastTuned) + lastDamped;
            lastDamped = damped;
        }
        return sound.Normalize();
    }

    /// The slopes of a string that is pulled aside at a share of its length, roughened and then smoothed.
    static double[] Picked(Synth s, int length, double brightHertz, double pickedAt, double noise)
    {
        double[] slopes = [.. Enumerable.Range(0, length).Select(i => 0.16 / (i < length * pickedAt ? pickedAt : pickedAt - 1) + s.Swing * noise)];
        double[] smooth = new double[length];
        double level = 0, follow = 1 - Math.Exp(-Math.Tau * brightHertz * Signal.Tick);
        for (int i = 0; i < 2 * length; i++) smooth[i % length] = level += (slopes[i % length] - level) * follow;
        double mean = smooth.Average();
        return [.. smooth.Select(value => value - mean)];
    }

    /// Each player has a tuning and a vibrato of their own, so that the section breathes. Pitch amounts are in cents.
    static Signal Saws(Synth s, double hertz, double seconds, int players, double detune, double vibrato = 0, double vibratoFrom = 0, double slide = 0)
    {
        const double Cent = 0.000578;
        var section = new Signal(seconds);
        for (int player = 0; player < players; player++)
        {
            double tuning = detune * (2.0 * player / (players - 1) - 1 + s.Swing * 0.2), late = s.Between(0, 0.012);
            double phase = s.Chance, step = 0, vibratoSpeed = Math.Tau * s.Between(4.7, 5.8), vibratoPhase = s.Chance * Math.Tau;
            for (int i = 0; i < section.Samples.Length; i++)
            {
                if (i % (2 * Signal.ControlStep) == 0)
                {
                    double time = i * Signal.Tick, waver = vibrato * Math.Clamp((time - vibratoFrom) * 4, 0, 1) * Math.Sin(vibratoSpeed * time + vibratoPhase);
                    step = hertz * Signal.Tick * (1 + Cent * (tuning + waver - slide * Math.Exp(-(time + late) / 0.022)));
                }
                if ((phase += step) >= 1) phase--;
                // The saw's jump is rounded over two samples, or its overtones would fold back as noise.
                double rounding = phase < step ? Math.Pow(1 - phase / step, 2) : phase > 1 - step ? -Math.Pow(1 + (phase - 1) / step, 2) : 0;
                section.Samples[i] += (float)(2 * phase - 1 + rounding);
            }
        }
        return section.Gain(1 / Math.Sqrt(players));
    }
}
