/*
 * Strings short cries from Say into one laugh, each lower and softer than the last but for a
 * little random pitch, with one vowel throughout.
 */
namespace Halvex.Art;

sealed partial record Speaker
{
    /// A run of short laughs that tumbles down the scale.
    public Signal Giggle(Synth s)
    {
        const int laughs = 7;
        const double apart = 0.17;
        var run = new Signal(laughs * apart + 0.6);
        string vowel = OneOf(s, "aa", "ie", "oo");
        for (int i = 0; i < laughs; i++)
        {
            double pitch = s.About(1.9 - 0.11 * i, 0.04);
            // The last laugh is drawn out to 0.4 s. It starts at 1.02 s, so even its breath ends
            // inside the 1.79 s buffer.
            var laugh = Say(s, new(
                i == laughs - 1 ? 0.4 : 0.12, vowel, Pressure: 0.6, Roughness: 0.1,
                Pitch: [(0, pitch * 1.1), (1, pitch * 0.85)],
                Level: [(0, 0), (0.25, 1), (0.7, 0.6), (1, 0)],
                Breath: [(0, 1.6), (0.25, 0.3), (1, 0.4), (1.2, 0)]));
            run.Add(laugh, i * apart, gain: 1 - 0.06 * i);
        }
        return run.Room(ringTime: 1.2, mix: 0.25);
    }
}
