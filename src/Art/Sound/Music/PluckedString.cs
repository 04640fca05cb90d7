namespace Halvex.Art;

/// A string is a loop of one period that loses a little each round. It is picked at a share of its length.
readonly record struct PluckedString(double RingTime, double BrightHertz, double Damping, double PickedAt, double Noise)
{
    public Signal Pluck(Synth s, double hertz, double seconds)
    {
        double period = Signal.Rate / hertz - Damping;
        double[] loop = Picked(s, (int)(period - 0.3));
        double loss = Math.Pow(10, -3 / (hertz * RingTime));

        // An all-pass makes up the period's fraction.
        double fraction = period - loop.Length;
        double tuning = (1 - fraction) / (1 + fraction);

        var sound = new Signal(seconds);
        double last = 0, lastDamped = 0, lastTuned = 0;
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            ref double place = ref loop[i % loop.Length];
            double damped = double.Lerp(place, last, Damping) * loss;
            sound.Samples[i] = (float)place;
            last = place;
            place = lastTuned = tuning * (damped - lastTuned) + lastDamped;
            lastDamped = damped;
        }
        return sound.Normalize();
    }

    /// The slopes of the string as it is pulled aside, roughened and then smoothed.
    double[] Picked(Synth s, int length)
    {
        double[] slopes = new double[length];
        for (int i = 0; i < length; i++) slopes[i] = 0.16 / (i < length * PickedAt ? PickedAt : PickedAt - 1) + s.Swing * Noise;

        double[] smooth = new double[length];
        double follow = 1 - Math.Exp(-Math.Tau * BrightHertz * Signal.Tick);
        double level = 0;
        // Twice round, so that the end leads into the start.
        for (int i = 0; i < 2 * length; i++)
        {
            level += (slopes[i % length] - level) * follow;
            smooth[i % length] = level;
        }

        double mean = smooth.Average();
        return [.. smooth.Select(value => value - mean)];
    }
}
