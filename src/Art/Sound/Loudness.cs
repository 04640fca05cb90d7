namespace Halvex.Art;

/// How loud sounds feel, in K-weighted decibels below full scale.
public static class Loudness
{
    const double BlockSeconds = 0.1;
    const int BlocksPerWindow = 4;

    /// What lies below the first level, or more than the second below the mean, is a pause and does not count.
    const double Silence = -70, QuietStretch = 10;

    const int MostAttempts = 7;
    const double NearEnough = 0.15;

    /// The loudest tenth of a second.
    public static double OfHit(Signal sound) =>
        Windows(Powers(sound.Lasting(sound.Seconds + BlockSeconds), BlockSeconds / BlocksPerWindow)).Max(Level);

    /// The whole, without its quiet stretches.
    public static double OfPiece(params Signal[] channels)
    {
        double[][] powers = [.. channels.Select(channel => Powers(channel.Copy(), BlockSeconds))];
        double[] together = [.. powers[0].Select((_, block) => powers.Sum(channel => channel[block]))];
        double[] heard = [.. Windows(together).Where(power => Level(power) > Silence)];
        if (heard.Length == 0) return -99;
        double gate = Level(heard.Average()) - QuietStretch;
        return Level(heard.Where(power => Level(power) > gate).Average());
    }

    /// Raises a sound until its hit has that loudness, bending the peaks that would clip.
    public static Signal Fit(Signal sound, double loudness)
    {
        double gain = 1 / Math.Max(sound.Peak, 1e-6);
        var fitted = sound;
        for (int attempt = 0; attempt < MostAttempts; attempt++)
        {
            fitted = sound.Copy().Gain(gain).Limit();
            double missing = loudness - OfHit(fitted);
            if (Math.Abs(missing) < NearEnough) break;
            gain *= Signal.Decibels(Math.Clamp(missing * 1.1, -20, 9));
        }
        return fitted;
    }

    static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-15);

    /// The means of the blocks in a sliding window.
    static IEnumerable<double> Windows(double[] powers) => Enumerable
        .Range(0, Math.Max(powers.Length - BlocksPerWindow + 1, 0))
        .Select(first => powers[first..(first + BlocksPerWindow)].Average());

    static double[] Powers(Signal scratch, double blockSeconds)
    {
        // The K-weighting: a shelf for the head, then a high-pass.
        scratch.Biquad(1.53084123005, -2.65097999515, 1.16907907992, 1, -1.66365511326, 0.71259542807)
            .Biquad(1, -2, 1, 1, -1.98916967363, 0.98919903579);
        int length = Signal.Count(blockSeconds);
        double[] powers = new double[scratch.Samples.Length / length];
        for (int i = 0; i < powers.Length * length; i++) powers[i / length] += scratch.Samples[i] * scratch.Samples[i] / length;
        return powers;
    }
}
