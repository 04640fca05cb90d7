namespace Halvex.Art;

/// One ringing of a struck thing, and the time in which it falls by 60 dB.
public record struct Ringing(double Hertz, double Gain, double Seconds);
