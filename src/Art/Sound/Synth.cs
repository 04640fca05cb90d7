namespace Halvex.Art;

/// The sources that recipes are made of, and their chance. The same seed always makes the same sound.
public sealed class Synth(int seed)
{
    /// The natural logarithm of a fall by 60 dB.
    const double RungOut = -6.908;

    uint state = (uint)seed * 2654435761u ^ 0x9E3779B9u | 1;

    /// From 0 to 1.
    public double Chance
    {
        get
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return state / 4294967296.0;
        }
    }

    /// From -1 to 1.
    public double Swing => Chance * 2 - 1;

    public static int SeedOf(string name) => name.Aggregate(17, (sum, letter) => sum * 31 + letter);

    public double Between(double from, double to) => from + (to - from) * Chance;

    /// Evenly spread for the ear.
    public double PitchBetween(double from, double to) => from * Math.Pow(to / from, Chance);

    /// The value, off by up to that share.
    public double About(double value, double share) => value * Math.Exp(Swing * share);

    public int Below(int count) => (int)(Chance * count);

    /// A slow random curve from about -1 to 1, of whole cycles in its period, so that it loops.
    public Func<double, double> Drift(double period, int fewestCycles, int mostCycles)
    {
        var waves = Enumerable.Range(fewestCycles, mostCycles - fewestCycles + 1)
            .Select(cycles => (Speed: Math.Tau * cycles / period, Phase: Chance * Math.Tau, Gain: 1 / Math.Sqrt(cycles)))
            .ToArray();
        double scale = 1 / Math.Sqrt(waves.Sum(wave => wave.Gain * wave.Gain));
        return time =>
        {
            double sum = 0;
            foreach (var (speed, phase, gain) in waves) sum += gain * Math.Sin(speed * time + phase);
            return sum * scale;
        };
    }

    public Signal White(double seconds) => Fill(seconds, () => Swing);

    /// Three low-passes of different speeds add up to noise that falls 3 dB an octave.
    public Signal Pink(double seconds)
    {
        double slow = 0, middle = 0, fast = 0;
        return Fill(seconds, () =>
        {
            double white = Swing;
            slow = 0.99765 * slow + 0.099046 * white;
            middle = 0.963 * middle + 0.2965164 * white;
            fast = 0.57 * fast + 1.0526913 * white;
            return (slow + middle + fast + 0.1848 * white) * 0.18;
        });
    }

    public Signal Brown(double seconds)
    {
        double level = 0;
        return Fill(seconds, () => level = level * 0.996 + Swing * 0.09);
    }

    /// Noise that darkens while its power stays the same; without that, the thump drowns it and a shot becomes a drum.
    public Signal Burst(double seconds, double fromHertz, double toHertz, double decay)
    {
        double Cutoff(double time) => toHertz + (fromHertz - toHertz) * Math.Exp(-time / decay);
        return White(seconds).LowPass(Cutoff, 0.8).Gain(time => 0.6 * Math.Sqrt(22050 / (Cutoff(time) * 1.25)));
    }

    /// A blast wave: a sudden rise, a fall through zero after the given time, then suction.
    public static Signal Blast(double milliseconds)
    {
        double step = Signal.Tick * 1000 / milliseconds;
        double age = -step;
        var wave = Fill(0.03, () =>
        {
            age += step;
            return (1 - age) * Math.Exp(-age);
        });
        wave.Samples[0] /= 2;
        return wave;
    }

    /// A falling sine: kick, thump, boom.
    public static Signal Sweep(double seconds, double fromHertz, double toHertz, double decay, double phase = 0)
    {
        double fall = Math.Exp(-Signal.Tick / decay);
        double above = fromHertz - toHertz;
        return Fill(seconds, () =>
        {
            above *= fall;
            phase += Math.Tau * Signal.Tick * (toHertz + above);
            return Math.Sin(phase);
        });
    }

    public static Signal Tone(double seconds, Func<double, double> hertzAt, params double[] harmonics)
    {
        var tone = new Signal(seconds);
        double phase = 0, hertz = 0;
        for (int i = 0; i < tone.Samples.Length; i++)
        {
            if (i % Signal.ControlStep == 0) hertz = hertzAt(i * Signal.Tick);
            phase += Math.Tau * hertz * Signal.Tick;
            for (int n = 1; n <= harmonics.Length && hertz * n < 18000; n++)
                tone.Samples[i] += (float)(harmonics[n - 1] * Math.Sin(phase * n));
        }
        return tone;
    }

    /// A struck thing. The longer the contact, the duller it sounds.
    public static Signal Strike(double seconds, double contactMilliseconds, params IEnumerable<Ringing> ringings)
    {
        var sound = new Signal(seconds);
        foreach (var (hertz, gain, ringTime) in ringings.Where(ringing => ringing.Hertz is > 15 and < 17000))
        {
            double softness = hertz * contactMilliseconds / 1000;
            double turn = Math.Tau * hertz * Signal.Tick;
            double fall = Math.Exp(RungOut * Signal.Tick / ringTime);
            double pull = 2 * fall * Math.Cos(turn);
            int end = Math.Min(sound.Samples.Length, Signal.Count(ringTime * 1.2));

            // A damped sine follows from its last two samples.
            double before = 0;
            double now = gain * Math.Exp(-3 * softness * softness) * fall * Math.Sin(turn);
            for (int i = 1; i < end; i++)
            {
                sound.Samples[i] += (float)now;
                (now, before) = (pull * now - fall * fall * before, now);
            }
        }
        return sound;
    }

    /// Adds the tail of a sound in the open: its own front, scattered by trees and hills, darker the later it comes back.
    public Signal Outdoors(
        Signal dry, double ringTime, double level, double brightHertz, double darkHertz, params (double At, double Gain)[] echoes)
    {
        const int Shades = 5;
        const double First = 0.012, ReturnsPerSecond = 900;
        var front = dry.Lasting(Math.Min(dry.Seconds, 0.12)).Fade(0, 0.03);
        // Without the high-pass, automatic fire turns to mud.
        Signal[] shades = [.. Enumerable.Range(0, Shades).Select(shade =>
        {
            double cutoff = brightHertz * Math.Pow(darkHertz / brightHertz, shade / (Shades - 1.0));
            return front.Copy().LowPass(cutoff).LowPass(cutoff).HighPass(darkHertz * 0.3).Gain(1 + shade * 0.25);
        })];

        var wet = dry.Lasting(Math.Max(dry.Seconds, ringTime * 0.9 + 0.1));
        double last = ringTime * 0.85;
        for (double at = First; at < last; at += Between(0.3, 1.7) / ReturnsPerSecond)
        {
            int shade = (int)((Shades - 1) * Math.Pow((at - First) / (last - First), 0.625) + Chance);
            double gain = Math.Sign(Swing) * Math.Exp(RungOut * at / ringTime) * Between(0.6, 1) * level * 0.09;
            wet.Add(shades[Math.Min(shade, Shades - 1)], at, gain);
        }

        var slap = front.Copy().LowPass(brightHertz * 0.7).LowPass(darkHertz * 2.5);
        foreach (var (at, gain) in echoes) wet.Add(slap, About(at, 0.06), gain);
        return wet.Fade(0, 0.08);
    }

    static Signal Fill(double seconds, Func<double> next)
    {
        var signal = new Signal(seconds);
        foreach (ref float sample in signal.Samples.AsSpan()) sample = (float)next();
        return signal;
    }
}
