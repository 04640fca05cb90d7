/*
 * Turns a mono input into a stereo echo that leaves out the dry sound. Each Step smears the input
 * through four diffusers in series, then reads, dulls and mixes the eight lines and feeds them
 * back. The lines keep their state between calls, so an instance serves one sound, with its
 * samples stepped in order.
 */
namespace Halvex.Art;

/// Eight delay lines in a lossless matrix, each with a low-pass: rooms, halls and caves alike.
sealed class Reverb
{
    static readonly double[] Delays = [0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0599, 0.0677, 0.0731];

    /// They smear clicks before these enter the lines.
    readonly (Delay Line, double Gain)[] diffusers = [(new(113), 0.65), (new(223), 0.65), (new(389), 0.6), (new(617), 0.55)];

    readonly Delay[] lines;
    readonly double[] gains;
    readonly double[] dulled = new double[Delays.Length];
    readonly double[] outputs = new double[Delays.Length];
    readonly double dulling;

    public Reverb(double ringTime, double damping, double size)
    {
        lines = [.. Delays.Select(delay => new Delay(Signal.Count(delay * size) | 1))];
        // The loss per trip adds up to 60 dB over the ring time: a 0.05 s line at 1 s gets
        // 10^-0.15, about 0.71, and 20 trips leave 0.001.
        gains = [.. Delays.Select(delay => Math.Pow(10, -3 * delay * size / ringTime))];
        dulling = Math.Exp(-Math.Tau * damping * Signal.Tick);
    }

    public (double Left, double Right) Step(double input)
    {
        foreach (var (line, gain) in diffusers)
        {
            double passed = line.Oldest - gain * input;
            line.Push(input + gain * passed);
            input = passed;
        }

        double sum = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            dulled[i] = double.Lerp(lines[i].Oldest, dulled[i], dulling);
            outputs[i] = dulled[i] * gains[i];
            sum += outputs[i];
        }
        // The divisor is half the number of lines, which keeps the energy: eight outputs of 1 each
        // become 1 - 8 / 4 = -1. Another number of lines needs another divisor.
        for (int i = 0; i < lines.Length; i++) lines[i].Push(outputs[i] - sum / 4 + (i % 2 == 0 ? input : -input) / 2);
        return (outputs[0] + outputs[2] - outputs[4] + outputs[6], outputs[1] - outputs[3] + outputs[5] + outputs[7]);
    }

    sealed class Delay(int length)
    {
        /// Keeps a dying echo out of the tiny numbers on which processors crawl.
        const float Floor = 1e-20f;

        readonly float[] samples = new float[length];
        int next;

        public double Oldest => samples[next];

        public void Push(double sample)
        {
            samples[next] = (float)sample + Floor;
            if (++next == samples.Length) next = 0;
        }
    }
}
