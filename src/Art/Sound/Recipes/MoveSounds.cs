using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Steps and clothes. Every step is two contacts: the heel, then the sole at half the level.
static class MoveSounds
{
    [SoundList]
    static void Register()
    {
        Family("move/step_earth", "Steps", -20, Earth);
        Family("move/step_gravel", "Steps", -20, Gravel);
        Family("move/step_wood", "Steps", -20, Plank);
        Family("move/step_metal", "Steps", -20, Grate);
        Family("move/step_snow", "Steps", -20, Snow);
        Family("move/cloth", "Steps", -26, Cloth);
        Family("move/roll", "Steps", -18, Slide, takes: 3);
        Family("move/whoosh", "Handling", -14, Whoosh);
    }

    public static Signal Earth(Synth s) => new Signal(0.34)
        .Add(s.Thud(130, 66, 0.02), 0, 0.55)
        .Add(s.Burst(0.2, 1900, 330, 0.018).Envelope(0.003, 0.006, 0.022), 0, 0.8)
        .Add(s.Burst(0.2, 2400, 500, 0.03).Envelope(0.012, 0.01, 0.028), Roll(s), 0.5)
        .Add(s.Grains(12, 0.25, 1, 900, 3200, 0.0025), 0.01, 0.2)
        .Normalize().Drive(1.4);

    public static Signal Gravel(Synth s) => new Signal(0.36)
        .Add(s.Thud(150, 80, 0.014), 0, 0.25)
        .Add(s.Grains(34, 0.12, 1, 900, 4200, 0.0035), 0, 0.7)
        .Add(s.Grains(40, 0.16, 1, 1100, 5200, 0.003), Roll(s), 0.45)
        .Add(s.Burst(0.3, 3800, 1500, 0.05).Envelope(0.008, 0.02, 0.04), 0, 0.16)
        .Normalize().Drive(1.5).Treble(6500, -3);

    public static Signal Plank(Synth s)
    {
        double hertz = s.About(118, 0.12);
        double sole = Roll(s);
        Signal Board(double lowest) => Synth.Strike(
            0.3, 0.16, new(lowest, 0.6, 0.14), new(lowest * 1.9, 0.8, 0.12), new(lowest * 3.1, 0.8, 0.09),
            new(lowest * 4.7, 0.7, 0.065), new(lowest * 7.4, 0.5, 0.04), new(lowest * 11, 0.3, 0.025));
        var creak = Synth.Tone(0.14, time => 310 + 900 * time, 1, 0.6, 0.5, 0.3)
            .Gain(time => Signal.Hump(time / 0.14) * (0.5 + 0.5 * Math.Sin(time * 440)));
        return new Signal(0.36)
            .Add(Board(hertz), 0, 0.9).Add(s.Burst(0.1, 3000, 700, 0.006).Envelope(0.001, 0.002, 0.007), 0, 0.5)
            .Add(Board(hertz * 1.06), sole, 0.45).Add(s.Burst(0.1, 2600, 900, 0.01).Envelope(0.004, 0.003, 0.01), sole, 0.28)
            .Add(creak, 0.12, s.Below(3) == 0 ? 0.05 : 0)
            .Normalize().Drive(1.4).Room(0.2, 0.1);
    }

    public static Signal Grate(Synth s) => new Signal(0.42)
        .Add(s.Sheet(s.About(235, 0.08), 0.22, 16, 0.22, 0.35), 0, 0.8)
        .Add(s.Sheet(s.About(270, 0.08), 0.14, 12, 0.18, 0.3), Roll(s), 0.32)
        .Add(s.Burst(0.1, 3400, 900, 0.006).Envelope(0.001, 0.002, 0.008), 0, 0.6)
        .Add(s.Thud(170, 100, 0.014), 0, 0.4)
        .Normalize().Drive(1.5).Treble(6000, -3).Room(0.3, 0.12);

    public static Signal Snow(Synth s) => s.Grains(110, 0.25, 1, 700, 3400, 0.003)
        .Gain(time => Signal.Hump(Math.Pow(time / 0.3, 0.7)))
        .Add(s.Burst(0.25, 900, 350, 0.06).Envelope(0.015, 0.03, 0.04), 0, 0.5)
        .Add(s.Thud(110, 70, 0.02), 0, 0.22)
        .Normalize().Drive(1.6).Treble(5000, -3);

    public static Signal Cloth(Synth s)
    {
        double seconds = s.Between(0.2, 0.32);
        var rustle = s.Drift(1, 4, 18);
        return s.Pink(seconds).HighPass(500).BandPass(s.About(1900, 0.15), 0.5)
            .Gain(time => Signal.Hump(Math.Pow(time / seconds, 0.6), 1.5) * (0.7 + 0.45 * rustle(time)))
            .Normalize().Treble(5500, -4).Fade(0.01, 0.03);
    }

    /// A slide over the ground until the back meets the cover.
    public static Signal Slide(Synth s) => new Signal(0.85)
        .Add(Cloth(s), 0, 0.55).Add(Cloth(s), 0.16, 0.75).Add(Earth(s), 0.2, 0.6)
        .Add(s.Burst(0.35, 2600, 700, 0.2).Gain(time => Signal.Hump(time / 0.34)), 0.22, 0.28)
        .Add(s.Thud(125, 62, 0.04), 0.44, 0.8)
        .Add(s.Burst(0.2, 1500, 300, 0.02).Envelope(0.002, 0.008, 0.03), 0.44, 0.7)
        .Add(Cloth(s), 0.46, 0.5)
        .Add(s.Scatter(4, 0.35, 1, () => s.Click(s.Between(0.8, 1.4), 0.05, 0.4)), 0.25, 0.12)
        .Normalize().Drive(1.5);

    public static Signal Throw(Synth s) => s.Swish(0.28, s.About(500, 0.1), 1900).Add(Cloth(s), 0, 0.4);

    /// Air rushing past, for slow motion.
    public static Signal Whoosh(Synth s) => new Signal(1.4)
        .Add(s.Swish(0.55, s.About(260, 0.15), s.About(2400, 0.15)))
        .Add(s.Swish(0.8, 1800, 220).Reverse().LowPass(time => 2400 - 2600 * time), 0.3, 0.6)
        .Add(Synth.Sweep(1, 150, 48, 0.2).Envelope(0.1, 0.1, 0.2), 0.25, 0.4)
        .Room(0.9, 0.2, 1);

    static double Roll(Synth s) => s.Between(0.07, 0.105);
}
