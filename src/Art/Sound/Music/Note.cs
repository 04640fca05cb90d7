namespace Halvex.Art;

/// A key (69 is the A of 440 Hz), how long it is held, and its force from 0 to 1.
readonly record struct Note(double Key, double Seconds, double Force)
{
    public double Hertz => 440 * Math.Pow(2, (Key - 69) / 12);

    /// Whatever is played harder is also brighter.
    public double Brightness => 0.55 + 0.45 * Force;
}
