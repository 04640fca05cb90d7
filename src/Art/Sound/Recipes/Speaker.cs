/*
 * Synthesises wordless cries from a buzzing source and a chain of resonators. A public method such
 * as Hurt draws length, pitch and vowels, packs them into a Cry and hands it to Say. Cords then
 * makes pulses and breath, Resonate filters them in place once per formant, and Say shapes the
 * tone. Curves are lists of points over a share of the cry's Seconds; 1 is the end of the voice,
 * and the breath line runs on past it. The two pulse tables are computed once, when the type is
 * initialised, and the speakers share them.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// A wordless voice: pulses of the vocal cords through five moving formants.
sealed partial record Speaker(double Hertz, double Tract, double Roughness, double Air)
{
    const int PulseLength = 2048;

    public static readonly Speaker Middle = new(Hertz: 122, Tract: 1, Roughness: 0.22, Air: 0.9);
    public static readonly Speaker Deep = new(Hertz: 96, Tract: 0.92, Roughness: 0.4, Air: 1.1);
    public static readonly Speaker High = new(Hertz: 212, Tract: 1.16, Roughness: 0.14, Air: 1);
    public static readonly Speaker Tiny = new(Hertz: 340, Tract: 1.5, Roughness: 0.1, Air: 0.8);

    /// <summary>
    /// Shape 0.55 closes the cords at 49% of the period and 1.9 at 78%, so the first is the
    /// sharper. Cords blends the two by Pressure.
    /// </summary>
    static readonly double[] TensePulse = Pulse(0.55);
    static readonly double[] LaxPulse = Pulse(1.9);
    static readonly double[] Bandwidths = [85, 100, 140, 230, 320];

    /// <summary>
    /// Centres in hertz for a tract of 1, lowest first. A row needs a value for each entry of
    /// Bandwidths, and a letter used in a Cry must have a row, or the lookup throws.
    /// </summary>
    static readonly Dictionary<char, double[]> Formants = new()
    {
        ['a'] = [760, 1180, 2520, 3450, 4400],
        ['A'] = [640, 1210, 2420, 3450, 4400],
        ['e'] = [570, 1780, 2500, 3450, 4400],
        ['i'] = [320, 2200, 2900, 3450, 4400],
        ['o'] = [500, 880, 2450, 3450, 4400],
        ['u'] = [340, 920, 2280, 3450, 4400],
        ['@'] = [520, 1420, 2480, 3450, 4400],
        ['m'] = [270, 1080, 2200, 3450, 4400],
    };

    /// Pitch (over the speaking pitch), loudness and breath are lines over the share of its length.
    /// The vowels are evenly spread.
    sealed record Cry(
        double Seconds, string Vowels, double Pressure, double Roughness,
        (double Share, double Value)[] Pitch, (double Share, double Value)[] Level, (double Share, double Value)[] Breath);

    [SoundList]
    static void Register()
    {
        foreach (var (name, speaker) in new[] { ("a", Middle), ("b", Deep), ("c", High), ("d", Tiny) })
        {
            Family($"voice/{name}_effort", "Voices", -17, speaker.Effort, takes: 4);
            Family($"voice/{name}_hurt", "Voices", -15, speaker.Hurt, takes: 4);
            Family($"voice/{name}_death", "Voices", -15, speaker.Death, takes: 3);
            Family($"voice/{name}_alarm", "Voices", -14, speaker.Alarm, takes: 3);
            Family($"voice/{name}_doubt", "Voices", -17, speaker.Doubt, takes: 3);
        }
    }

    public Signal Effort(Synth s)
    {
        // A ratio to Hertz, so Middle peaks between about 153 and 189 Hz.
        double high = s.Between(1.25, 1.55);
        return Say(s, new(
            Seconds: s.Between(0.22, 0.32), OneOf(s, "A@m", "@u", "AA"), Pressure: 0.55, Roughness: 0.18,
            Pitch: [(0, high * 0.92), (0.15, high), (1, high * 0.68)],
            Level: [(0, 0), (0.045, 1), (0.5, 0.75), (1, 0)],
            Breath: [(0, 0.5), (0.07, 0.2), (0.7, 0.3), (1, 1.1), (1.5, 0)]));
    }

    public Signal Hurt(Synth s)
    {
        double high = s.Between(1.9, 2.4);
        return Say(s, new(
            Seconds: s.Between(0.3, 0.46), OneOf(s, "aa@", "Aao", "ea@@"), Pressure: 0.85, Roughness: 0.34,
            Pitch: [(0, high * 0.75), (0.13, high), (0.5, high * 0.86), (1, high * 0.55)],
            Level: [(0, 0), (0.03, 1), (0.55, 0.8), (1, 0)],
            Breath: [(0, 0.2), (0.7, 0.3), (1, 0.9), (1.4, 0)]));
    }

    public Signal Death(Synth s)
    {
        // The last pitch, 0.62, is not scaled by high, so the cry sinks below the speaking pitch
        // however high it began: for Middle, down to about 76 Hz.
        double high = s.Between(2, 2.5);
        return Say(s, new(
            Seconds: s.Between(0.8, 1.15), OneOf(s, "aaaou", "Aa@@"), Pressure: 0.8, Roughness: 0.42,
            Pitch: [(0, high * 0.8), (0.06, high), (0.35, high * 0.85), (0.75, high * 0.45), (1, 0.62)],
            Level: [(0, 0), (0.012, 1), (0.4, 0.85), (0.8, 0.35), (1, 0)],
            Breath: [(0, 0.2), (0.6, 0.4), (1, 1.2), (1.35, 0)]));
    }

    public Signal Alarm(Synth s)
    {
        // Level stays at 0 for the first tenth while breath peaks at share 0.04, so a gasp is
        // heard before the shout.
        double high = s.Between(2.3, 2.8);
        var shout = Say(s, new(
            Seconds: s.Between(0.42, 0.55), OneOf(s, "eeei", "ooii", "a@ee"), Pressure: 1, Roughness: 0.2,
            Pitch: [(0, high * 0.8), (0.25, high), (0.7, high * 1.08), (1, high * 0.8)],
            Level: [(0, 0), (0.1, 0), (0.15, 1), (0.75, 0.9), (1, 0)],
            Breath: [(0, 0), (0.04, 1.3), (0.15, 0.3), (1, 0.3), (1.2, 0)]));
        return s.Outdoors(shout, 0.7, 0.6, 2600, 600, (0.11, 0.1));
    }

    /// A puzzled hum that rises.
    public Signal Doubt(Synth s) => Say(s, new(
        Seconds: s.Between(0.3, 0.4), OneOf(s, "m@@", "mm", "@A"), Pressure: 0.3, Roughness: 0.1,
        Pitch: [(0, 1), (0.45, 1.05), (1, s.Between(1.6, 1.9))],
        Level: [(0, 0), (0.15, 0.8), (0.8, 1), (1, 0)],
        Breath: [(0, 0.7), (0.2, 0.15), (1, 0.15), (1.2, 0)]));

    public Signal Roar(Synth s)
    {
        double high = s.Between(1.7, 2);
        return Say(s, new(
            s.Between(1, 1.15), OneOf(s, "oaaaA", "Aaaao"), Pressure: 1, Roughness: 0.6,
            Pitch: [(0, 1), (0.3, high), (0.8, high * 1.1), (1, 1.2)],
            Level: [(0, 0), (0.15, 0.8), (0.8, 1), (1, 0)],
            Breath: [(0, 0.6), (0.2, 0.3), (1, 0.6), (1.15, 0)]));
    }

    /// A fit of it, weaker each time.
    public Signal Cough(Synth s)
    {
        const int coughs = 5;
        const double apart = 0.5;
        // Three seconds. A cough lasts at most 0.22 * 1.5 + 0.01 = 0.34 s, so it is over before
        // the next begins; the gains go from 1 down to 0.6.
        var fit = new Signal(coughs * apart + apart);
        for (int i = 0; i < coughs; i++)
        {
            var cough = Say(s, new(
                s.Between(0.16, 0.22), OneOf(s, "A@", "@u"), Pressure: 0.7, Roughness: 0.7,
                Pitch: [(0, 1.9), (1, 1.1)],
                Level: [(0, 0), (0.05, 0.7), (0.4, 0.3), (1, 0)],
                Breath: [(0, 3), (0.3, 1.6), (1, 0.8), (1.5, 0)]));
            fit.Add(cough, at: i * apart, gain: 1 - 0.1 * i);
        }
        return fit;
    }

    static string OneOf(Synth s, params string[] choices) => choices[s.Below(choices.Length)];

    Signal Say(Synth s, Cry cry)
    {
        var voice = Cords(s, cry);
        // Drawn once, so that the five formants shift together as in one throat; a draw per
        // formant would alter the vowel.
        double tract = s.About(Tract, 0.015);
        for (int formant = 0; formant < Bandwidths.Length; formant++) Resonate(voice, cry, formant, tract);
        return voice.HighPass(90).Normalize().Drive(1.5)
            .Treble(above: 1500, decibels: 3 + 4 * cry.Pressure).Bell(hertz: 2900, q: 0.9, decibels: 3 + 3 * cry.Pressure)
            .Treble(above: 6500, decibels: -8).Fade(0.003, 0.03);
    }

    /// No two pulses are alike, and there is air between them; a cleaner voice sounds like a robot.
    Signal Cords(Synth s, Cry cry)
    {
        // The last share of Breath sets how long the sound is, so Breath must not be empty.
        var voice = new Signal(cry.Seconds * cry.Breath[^1].Share + 0.01);
        var wobble = s.Drift(3, 6, 24);
        // Deep coughing gives 0.7 + 0.4 * 0.6 = 0.94, cut to 0.9, so the weaker pulse of a pair
        // keeps about half its strength (1 - 0.55 * 0.9).
        double rough = Math.Min(0.9, cry.Roughness + Roughness * 0.6);
        double phase = s.Chance;
        double step = 0, strength = 0, lowNoise = 0;
        int pulses = 0;
        for (int i = 0; i < voice.Samples.Length; i++)
        {
            double share = i * Signal.Tick / cry.Seconds;
            double level = Signal.Along(share, cry.Level);
            phase += step;
            if (i == 0 || phase >= 1)
            {
                // Pitch and strength change only where a period starts, so no pulse is bent
                // midway. The wrap keeps the fraction, which holds the pitch true between samples,
                // and keeps phase below 1, so that place stays inside the table.
                phase %= 1;
                double unsteadiness = 1 + 0.012 * wobble(i * Signal.Tick) + s.Swing * (0.006 + 0.035 * rough);
                step = Hertz * Signal.Along(share, cry.Pitch) * unsteadiness * Signal.Tick;
                // Weakening every second pulse adds an undertone an octave below, heard as
                // hoarseness.
                strength = (1 + s.Swing * (0.04 + 0.25 * rough)) * (pulses++ % 2 == 0 ? 1 : 1 - 0.55 * rough);
            }

            double noise = s.Swing;
            lowNoise += (noise - lowNoise) * 0.35;
            // Once level reaches a third, breath is four times as strong in the first 55% of a
            // period as in the rest. At level 0 it is even, so it throbs only while there is a
            // voice.
            double breath = (noise - lowNoise * 0.6) * (0.25 + (phase < 0.55 ? 0.75 : 0) * Math.Min(1, level * 3));
            double air = Signal.Along(share, cry.Breath) * Air * 0.42 + level * (0.05 + rough * 0.22);
            int place = (int)(phase * PulseLength);
            double pulse = double.Lerp(LaxPulse[place], TensePulse[place], cry.Pressure);
            voice.Samples[i] = (float)(pulse * level * strength + breath * air);
        }
        return voice;
    }

    /// <summary>
    /// A two-pole resonator that overwrites voice. The factor 1 - pull + ring * ring gives it a
    /// gain of 1 at 0 Hz, so the passes in series leave the lowest tones level; ring stays below 1,
    /// or the ringing would never die.
    /// </summary>
    void Resonate(Signal voice, Cry cry, int formant, double tract)
    {
        double ring = Math.Exp(-Math.PI * Bandwidths[formant] * (1 + 0.5 * cry.Pressure) * Signal.Tick);
        double pull = 0, last = 0, beforeLast = 0;
        for (int i = 0; i < voice.Samples.Length; i++)
        {
            // Formants move slowly, so the costly cosine is renewed only now and then. The first
            // sample is included, so pull is set before its first use.
            if (i % Signal.ControlStep == 0)
            {
                double hertz = FormantAt(cry, formant, tract, share: i * Signal.Tick / cry.Seconds);
                pull = 2 * ring * Math.Cos(Math.Tau * hertz * Signal.Tick);
            }
            (last, beforeLast) = ((1 - pull + ring * ring) * voice.Samples[i] + pull * last - ring * ring * beforeLast, last);
            voice.Samples[i] = (float)last;
        }
    }

    double FormantAt(Cry cry, int formant, double tract, double share)
    {
        // The clamp holds the last vowel through the breath tail and keeps place + 1 inside the
        // string, which needs at least two letters. For "A@m" at share 0.75 place is 1.5, halfway
        // from '@' to 'm': a first formant of 395 Hz before tract and pressure.
        double place = Math.Min(share, 0.999) * (cry.Vowels.Length - 1);
        double from = Formants[cry.Vowels[(int)place]][formant];
        double to = Formants[cry.Vowels[(int)place + 1]][formant];
        double hertz = tract * double.Lerp(from, to, Maths.SmoothStep(0, 1, (float)(place % 1)));
        // For 'i' with tract 1.16 and pressure 1 the first formant would be 431 Hz. High at 2.5
        // times its pitch sounds 530 Hz, so the formant is lifted to 572.
        if (formant > 0) return hertz;
        // A shouting mouth opens, and always far enough to let the pitch through.
        return Math.Max(hertz * (1 + 0.16 * cry.Pressure), Hertz * Signal.Along(share, cry.Pitch) * 1.08);
    }

    /// One period after Liljencrants and Fant; a small shape number is a tense voice.
    static double[] Pulse(double shape)
    {
        // Like peak and closing, a share of the period; for shape 0.55 the three are 0.016, 0.38
        // and 0.49. Shape must exceed 1 / 4.8, or this is not positive.
        double returning = (4.8 * shape - 1) / 100;
        double skew = (22.4 + 11.8 * shape) / 100;
        double peak = 2 * (0.11 * shape / (0.5 + 1.2 * skew) - returning) / skew;
        double closing = peak * (1 + skew);
        // The equation for decay contains decay, so it is solved by repeated substitution. The
        // solution makes the second branch of FlowChange start at -1, where the first one ends,
        // and reach 0 at the end of the period.
        double decay = 1 / returning;
        for (int i = 0; i < 50; i++) decay = (1 - Math.Exp(-decay * (1 - closing))) / returning;

        double FlowChange(double time, double growth) => time < closing
            ? -Math.Exp(growth * (time - closing)) * Math.Sin(Math.PI * time / peak) / Math.Sin(Math.PI * closing / peak)
            : (Math.Exp(-decay * (1 - closing)) - Math.Exp(-decay * (time - closing))) / (decay * returning);

        double[] WithGrowth(double growth) =>
            [.. Enumerable.Range(0, PulseLength).Select(i => FlowChange((double)i / PulseLength, growth))];

        // The growth is sought at which no net flow of air is left over.
        double low = -20, high = 60;
        // More growth shrinks the part before closing, so the sum falls as growth rises, and a
        // positive sum moves low up. Thirty halvings narrow the span of 80 to less than a
        // ten-millionth.
        for (int i = 0; i < 30; i++)
        {
            if (WithGrowth((low + high) / 2).Sum() > 0) low = (low + high) / 2;
            else high = (low + high) / 2;
        }
        return WithGrowth(low);
    }
}
