namespace Halvex.Art;

/// Mono sound while it is being made. Operations work in place and return the signal, so that recipes read as chains.
/// Times are in seconds, frequencies in hertz.
public sealed partial class Signal(float[] samples)
{
    public const int Rate = Clip.SampleRate;
    public const double Tick = 1.0 / Rate;

    /// Curves are evaluated once in this many samples.
    internal const int ControlStep = 16;

    public Signal(double seconds) : this(new float[Count(seconds)]) { }

    public float[] Samples => samples;

    public double Seconds => samples.Length * Tick;

    public float Peak => samples.Max(MathF.Abs);

    public static int Count(double seconds) => Math.Max(1, (int)Math.Round(seconds * Rate));

    public static double Decibels(double decibels) => Math.Pow(10, decibels / 20);

    /// Straight lines through pairs of time and value, held beyond their ends.
    public static double Along(double time, params ReadOnlySpan<(double Time, double Value)> points)
    {
        int at = 0;
        while (at + 2 < points.Length && time > points[at + 1].Time) at++;
        var (from, to) = (points[at], points[at + 1]);
        return double.Lerp(from.Value, to.Value, Math.Clamp((time - from.Time) / (to.Time - from.Time), 0, 1));
    }

    /// Rises from 0 and falls back to it as the share goes from 0 to 1.
    public static double Hump(double share, double power = 1) =>
        share is > 0 and < 1 ? Math.Pow(Math.Sin(Math.PI * share), power) : 0;

    public Signal Copy() => new([.. samples]);

    /// A copy, cut or padded with silence.
    public Signal Lasting(double seconds) => new Signal(seconds).Add(this);

    public Signal Add(Signal other, double at = 0, double gain = 1)
    {
        int offset = (int)(at * Rate);
        if (offset < samples.Length) Mix(samples.AsSpan(offset), other.Samples, (float)gain);
        return this;
    }

    /// For loops: what runs over the end comes in at the start.
    public Signal AddAround(Signal other, double at = 0, double gain = 1)
    {
        int offset = (int)((Math.Round(at * Rate) % samples.Length + samples.Length) % samples.Length);
        for (int done = 0; done < other.Samples.Length; done += samples.Length - offset, offset = 0)
            Mix(samples.AsSpan(offset), other.Samples.AsSpan(done), (float)gain);
        return this;
    }

    public Signal Gain(double factor)
    {
        for (int i = 0; i < samples.Length; i++) samples[i] *= (float)factor;
        return this;
    }

    public Signal Gain(Func<double, double> factorAt)
    {
        double from = factorAt(0);
        for (int start = 0; start < samples.Length; start += ControlStep)
        {
            double to = factorAt((start + ControlStep) * Tick);
            for (int i = start; i < Math.Min(start + ControlStep, samples.Length); i++)
                samples[i] *= (float)(from + (to - from) * (i - start) / ControlStep);
            from = to;
        }
        return this;
    }

    public Signal Line(params (double Time, double Level)[] points) => Gain(time => Along(time, points));

    public Signal Normalize(double peak = 1) => Peak is > 0 and var now ? Gain(peak / now) : this;

    /// A soft rise, a hold, then an exponential fall with the given time constant.
    public Signal Envelope(double attack, double hold, double decay)
    {
        int risen = Count(attack);
        int held = risen + (int)(hold * Rate);
        double fall = Math.Exp(-Tick / decay);
        double level = 1;
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] *= (float)(i < risen ? 0.5 - 0.5 * Math.Cos(Math.PI * i / risen) : level);
            if (i > held) level *= fall;
        }
        return Fade(0, Math.Min(Seconds / 4, 0.005));
    }

    /// A played note: it rises, sinks to a sustained level, and is released after its length.
    public Signal Held(double attack, double length, double sustain, double decay, double release) => Gain(time =>
        (time < attack ? Math.Pow(time / attack, 1.3) : sustain + (1 - sustain) * Math.Exp((attack - time) / decay))
        * Math.Exp(Math.Min(length - time, 0) / release)).Fade(0, 0.03);

    /// Lowers all but the first milliseconds: a saturated shot needs its front back.
    public Signal Punch(double decibels, double decay) =>
        Gain(time => double.Lerp(Decibels(-decibels), 1, Math.Exp(-time / decay)));

    public Signal Fade(double fadeIn, double fadeOut)
    {
        int rising = Count(fadeIn), falling = Count(fadeOut);
        for (int i = 0; i < Math.Min(rising, samples.Length); i++) samples[i] *= (float)i / rising;
        for (int i = 0; i < Math.Min(falling, samples.Length); i++) samples[^(i + 1)] *= (float)i / falling;
        return this;
    }

    /// Saturation turns peaks into body; the bias adds warm, even harmonics.
    public Signal Drive(double amount, double bias = 0.08)
    {
        float rest = MathF.Tanh((float)bias);
        float scale = 1 / MathF.Tanh((float)(amount + bias));
        for (int i = 0; i < samples.Length; i++) samples[i] = (MathF.Tanh((float)(samples[i] * amount + bias)) - rest) * scale;
        return HighPass(20);
    }

    /// Bends the tallest peaks under -1 dB instead of clipping them.
    public Signal Limit()
    {
        const float Ceiling = 0.891f, Knee = 0.6f * Ceiling, Room = Ceiling - Knee;
        foreach (ref float sample in samples.AsSpan())
        {
            float over = MathF.Abs(sample) - Knee;
            if (over > 0) sample = MathF.CopySign(Knee + Room * MathF.Tanh(over / Room), sample);
        }
        return this;
    }

    public Signal Reverse()
    {
        Array.Reverse(samples);
        return this;
    }

    /// A loop of that length: what is longer is faded into its start.
    public Signal Loop(double seconds)
    {
        var loop = Lasting(seconds);
        int length = loop.Samples.Length;
        int overlap = samples.Length - length;
        for (int i = 0; i < overlap; i++)
        {
            var (rising, falling) = MathF.SinCos(MathF.PI / 2 * i / overlap);
            loop.Samples[i] = samples[i] * rising + samples[length + i] * falling;
        }
        return loop;
    }

    /// Treats a loop without a click at its seam, by running its end through first.
    public Signal Seamless(Func<Signal, Signal> treat, double runIn = 0.25)
    {
        int lead = Math.Min(samples.Length, Count(runIn));
        return new(treat(new([.. samples[^lead..], .. samples])).Samples[lead..]);
    }

    static void Mix(Span<float> into, ReadOnlySpan<float> from, float gain)
    {
        int count = Math.Min(into.Length, from.Length);
        int i = 0;
        for (; i + Vector<float>.Count <= count; i += Vector<float>.Count)
            (new Vector<float>(into[i..]) + new Vector<float>(from[i..]) * gain).CopyTo(into[i..]);
        for (; i < count; i++) into[i] += from[i] * gain;
    }
}
