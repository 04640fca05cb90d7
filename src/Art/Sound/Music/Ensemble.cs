namespace Halvex.Art;

/// Players of saw waves, each with a tuning and a vibrato of their own, so that the section breathes.
/// Detuning, vibrato and the slide into the note are in cents.
readonly record struct Ensemble(int Players, double Detune, double Vibrato = 0, double VibratoFrom = 0, double Slide = 0)
{
    const double Cent = 0.000578;
    const double SlideSeconds = 0.022;

    public Signal Play(Synth s, double hertz, double seconds)
    {
        var section = new Signal(seconds);
        for (int player = 0; player < Players; player++)
            AddPlayer(section.Samples, s, hertz, seat: 2.0 * player / (Players - 1) - 1);
        return section.Gain(1 / Math.Sqrt(Players));
    }

    /// The seat runs from -1, the flattest player, to 1.
    void AddPlayer(float[] samples, Synth s, double hertz, double seat)
    {
        double tuning = Detune * (seat + s.Swing * 0.2);
        double late = s.Between(0, 0.012);
        double phase = s.Chance;
        double vibratoSpeed = Math.Tau * s.Between(4.7, 5.8);
        double vibratoPhase = s.Chance * Math.Tau;

        double step = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i % (2 * Signal.ControlStep) == 0)
            {
                double time = i * Signal.Tick;
                double depth = Vibrato * Math.Clamp((time - VibratoFrom) * 4, 0, 1);
                double waver = depth * Math.Sin(vibratoSpeed * time + vibratoPhase);
                double cents = tuning + waver - Slide * Math.Exp(-(time + late) / SlideSeconds);
                step = hertz * Signal.Tick * (1 + Cent * cents);
            }
            phase += step;
            if (phase >= 1) phase--;
            samples[i] += (float)(2 * phase - 1 + Rounding(phase, step));
        }
    }

    /// The saw's jump is rounded over two samples, or its overtones would fold back as noise.
    static double Rounding(double phase, double step)
    {
        if (phase < step) return Math.Pow(1 - phase / step, 2);
        return phase > 1 - step ? -Math.Pow(1 + (phase - 1) / step, 2) : 0;
    }
}
