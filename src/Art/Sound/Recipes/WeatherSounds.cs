using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Loops that lie over a place's own sound while its weather lasts.
static class WeatherSounds
{
    const double Seconds = 9;
    const int Drops = 1400;

    [SoundList]
    static void Register()
    {
        Loop("weather/rain", "Places", -19, Rain);
        Loop("weather/gale", "Places", -19, Gale);
    }

    /// The hiss of all that falls far off, and single drops nearby, of which few are loud.
    static Signal Rain(Synth s)
    {
        var swell = s.Drift(Seconds, 1, 5);
        var rain = s.Pink(Seconds + 1).HighPass(700).LowPass(7000).Loop(Seconds).Gain(time => 0.85 + 0.15 * swell(time));
        for (int i = 0; i < Drops; i++)
        {
            var drop = s.White(0.03).BandPass(s.PitchBetween(900, 5200), 4).Envelope(0.0005, 0.001, s.Between(0.002, 0.006));
            rain.AddAround(drop, s.Chance * Seconds, 1.6 * Math.Pow(s.Chance, 4));
        }
        return rain;
    }

    /// A roar that rises with each gust, and a whistle above it.
    static Signal Gale(Synth s)
    {
        var gust = s.Drift(Seconds, 2, 6);
        double Strength(double time) => Math.Clamp(0.55 + 0.4 * gust(time), 0.1, 1);
        var roar = s.Pink(Seconds + 1).BandPass(time => 220 + 480 * Strength(time), 0.9).Loop(Seconds).Gain(Strength);
        var whistle = s.Pink(Seconds + 1).BandPass(time => 700 + 700 * Strength(time), 12).Loop(Seconds);
        roar.Add(whistle.Gain(time => Math.Pow(Strength(time), 3)), 0, 0.8);
        return roar;
    }
}
