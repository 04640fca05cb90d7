/*
 * Shapes a signal's spectrum in place and adds room echo. LowPass, HighPass and BandPass share
 * Filter, whose frequency may move; Bell, Treble and Bass compute fixed coefficients for Biquad.
 * Each filter run starts from a silent state, so a loop filtered directly can click at its seam,
 * which Seamless avoids by running the loop's end through first. Room instead returns a new signal
 * and leaves its source untouched.
 */
namespace Halvex.Art;

// Filters and rooms.
public sealed partial class Signal
{
    const double Flat = 0.707;

    enum Pass { Low, High, Band }

    public Signal LowPass(double hertz, double q = Flat) => Filter(Pass.Low, _ => hertz, q);

    public Signal LowPass(Func<double, double> hertzAt, double q = Flat) => Filter(Pass.Low, hertzAt, q);

    public Signal HighPass(double hertz) => Filter(Pass.High, _ => hertz, Flat);

    public Signal BandPass(double hertz, double q) => Filter(Pass.Band, _ => hertz, q);

    public Signal BandPass(Func<double, double> hertzAt, double q) => Filter(Pass.Band, hertzAt, q);

    /// Raises or lowers one band.
    public Signal Bell(double hertz, double q, double decibels)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * hertz * Tick);
        // Half the decibels, because level widens the numerator and narrows the denominator: for 6
        // dB it is about 1.41, and the gain at the centre is its square, about 2.
        double level = Decibels(decibels / 2);
        double width = sin / (2 * q);
        return Biquad(1 + width * level, -2 * cos, 1 - width * level, 1 + width / level, -2 * cos, 1 - width / level);
    }

    /// <summary>
    /// The gain reaches half the decibels at this frequency and approaches all of them well above
    /// it.
    /// </summary>
    public Signal Treble(double above, double decibels) => Shelf(above, decibels, 1);

    public Signal Bass(double below, double decibels) => Shelf(below, decibels, -1);

    public Signal Biquad(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        (b0, b1, b2, a1, a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);
        double first = 0, second = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            double input = samples[i];
            double output = b0 * input + first;
            first = b1 * input - a1 * output + second;
            second = b2 * input - a2 * output;
            samples[i] = (float)output;
        }
        return this;
    }

    /// A longer copy with a room's echo, which has fallen by 60 dB after the given time.
    public Signal Room(double ringTime, double mix, double size = 0.35, double damping = 4500)
    {
        // After 0.8 of the ring time the echo has fallen by about 48 dB, and the closing fade
        // hides the cut.
        var wet = Lasting(Seconds + ringTime * 0.8);
        var reverb = new Reverb(ringTime, damping, size);
        foreach (ref float sample in wet.Samples.AsSpan())
        {
            var (left, right) = reverb.Step(sample);
            sample += (float)((left + right) / 2 * mix);
        }
        return wet.Fade(0, 0.03);
    }

    /// The side is 1 for the highs and -1 for the lows.
    Signal Shelf(double hertz, double decibels, int side)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * hertz * Tick);
        double level = Decibels(decibels / 2);
        double slope = Math.Sqrt(2 * level) * sin;
        double sum = level + 1, difference = level - 1;
        // Flipping the cosine mirrors the response, so one set of formulas serves both shelves.
        cos *= side;
        return Biquad(
            b0: level * (sum + difference * cos + slope),
            b1: -2 * side * level * (difference + sum * cos),
            b2: level * (sum + difference * cos - slope),
            a0: sum - difference * cos + slope,
            a1: 2 * side * (difference - sum * cos),
            a2: sum - difference * cos - slope);
    }

    /// A state-variable filter, which stays calm while its frequency moves.
    Signal Filter(Pass pass, Func<double, double> hertzAt, double q)
    {
        double damping = 1 / q;
        double bandState = 0, lowState = 0;
        double tunedTo = 0, tuning = 0, scale = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            // tunedTo starts at 0, below the clamp's floor of 10, so the first sample tunes the
            // filter. Later the tangent is taken anew only if the frequency has changed at a
            // control step.
            if (i % ControlStep == 0 && Math.Clamp(hertzAt(i * Tick), 10, 19500) is var hertz && hertz != tunedTo)
            {
                tunedTo = hertz;
                tuning = Math.Tan(Math.PI * hertz * Tick);
                scale = 1 / (1 + tuning * (tuning + damping));
            }
            double band = scale * (bandState + tuning * (samples[i] - lowState));
            double low = lowState + tuning * band;
            bandState = 2 * band - bandState;
            lowState = 2 * low - lowState;
            // The three outputs add up to the input, which samples[i] still holds while the switch
            // is evaluated. Scaling band by damping keeps the gain at its centre at 1 for any q.
            samples[i] = (float)(pass switch
            {
                Pass.Low => low,
                Pass.Band => damping * band,
                _ => samples[i] - damping * band - low,
            });
        }
        return this;
    }
}
