/*
 * Builds footsteps on six grounds, the rustle of clothes, and the slide, throw and whoosh of a
 * moving body. A step layers thuds, noise bursts, grains or ringing modes, and where it has a
 * separate sole, Roll says how long after the heel that lands. Ground recipes finish with
 * Normalize and then Drive, so that the distortion meets a known level however the random layers
 * added up; treble cuts and room come after it. Cloth and Earth also serve as layers in larger
 * moves, so changing them changes Slide, and Cloth changes Throw too.
 */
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
        Family("move/step_sand", "Steps", -20, Sand);
        Family("move/cloth", "Steps", -26, Cloth);
        Family("move/roll", "Steps", -18, Slide, takes: 3);
        Family("move/whoosh", "Handling", -14, Whoosh);
    }

    /// <summary>
    /// The heel is a thud with a sharp burst, 3 milliseconds in attack; the sole is a softer burst
    /// with 12. The grains start with the heel and run on under the sole.
    /// </summary>
    public static Signal Earth(Synth s) => new Signal(0.34)
        .Add(s.Thud(fromHertz: 130, toHertz: 66, decay: 0.02), at: 0, gain: 0.55)
        .Add(s.Burst(seconds: 0.2, fromHertz: 1900, toHertz: 330, decay: 0.018)
            .Envelope(attack: 0.003, hold: 0.006, decay: 0.022), at: 0, gain: 0.8)
        .Add(s.Burst(seconds: 0.2, fromHertz: 2400, toHertz: 500, decay: 0.03).Envelope(attack: 0.012, hold: 0.01, decay: 0.028),
            Roll(s), gain: 0.5)
        .Add(s.Grains(count: 12, seconds: 0.25, fall: 1, lowHertz: 900, highHertz: 3200, decay: 0.0025), at: 0.01, gain: 0.2)
        .Normalize().Drive(1.4);

    /// <summary>
    /// The stones carry this step: 34 grains in 0.12 seconds under the heel, then 40 lower in level
    /// and spread over 0.16 for the sole. The thud stays faint beneath them.
    /// </summary>
    public static Signal Gravel(Synth s) => new Signal(0.36)
        .Add(s.Thud(fromHertz: 150, toHertz: 80, decay: 0.014), at: 0, gain: 0.25)
        .Add(s.Grains(count: 34, seconds: 0.12, fall: 1, lowHertz: 900, highHertz: 4200, decay: 0.0035), at: 0, gain: 0.7)
        .Add(s.Grains(count: 40, seconds: 0.16, fall: 1, lowHertz: 1100, highHertz: 5200, decay: 0.003), Roll(s), gain: 0.45)
        .Add(s.Burst(seconds: 0.3, fromHertz: 3800, toHertz: 1500, decay: 0.05).Envelope(attack: 0.008, hold: 0.02, decay: 0.04),
            at: 0, gain: 0.16)
        .Normalize().Drive(1.5).Treble(above: 6500, decibels: -3);

    public static Signal Plank(Synth s)
    {
        double hertz = s.About(118, 0.12);
        // Drawn once and kept, because the sole's board and its burst must land at the same
        // moment.
        double sole = Roll(s);
        // Six modes stand at uneven multiples of the lowest, so the board knocks and does not sing
        // a note. Higher ones die sooner, from 0.14 seconds down to 0.025. With a lowest of 118 Hz
        // the top mode lies at 1298.
        Signal Board(double lowest) => Synth.Strike(
            seconds: 0.3, contactMilliseconds: 0.16, new(lowest, Gain: 0.6, Seconds: 0.14),
            new(Hertz: lowest * 1.9, Gain: 0.8, Seconds: 0.12), new(Hertz: lowest * 3.1, Gain: 0.8, Seconds: 0.09),
            new(Hertz: lowest * 4.7, Gain: 0.7, Seconds: 0.065), new(Hertz: lowest * 7.4, Gain: 0.5, Seconds: 0.04),
            new(Hertz: lowest * 11, Gain: 0.3, Seconds: 0.025));
        // The pitch climbs from 310 to 436 Hz while the gain flutters about 70 times a second,
        // which roughens the tone into a creak. It is built for every step, but its gain is above
        // zero only when Below(3) gives 0, one value in three.
        var creak = Synth.Tone(0.14, time => 310 + 900 * time, 1, 0.6, 0.5, 0.3)
            .Gain(time => Signal.Hump(time / 0.14) * (0.5 + 0.5 * Math.Sin(time * 440)));
        // The sole strikes the same board 6% higher, 118 Hz becoming about 125, so the two
        // contacts do not sound like an echo.
        return new Signal(0.36)
            .Add(Board(hertz), at: 0, gain: 0.9)
            .Add(s.Burst(seconds: 0.1, fromHertz: 3000, toHertz: 700, decay: 0.006)
                .Envelope(attack: 0.001, hold: 0.002, decay: 0.007), at: 0, gain: 0.5)
            .Add(Board(hertz * 1.06), sole, gain: 0.45)
            .Add(s.Burst(seconds: 0.1, fromHertz: 2600, toHertz: 900, decay: 0.01)
                .Envelope(attack: 0.004, hold: 0.003, decay: 0.01), sole, gain: 0.28)
            .Add(creak, at: 0.12, gain: s.Below(3) == 0 ? 0.05 : 0)
            .Normalize().Drive(1.4).Room(ringTime: 0.2, mix: 0.1);
    }

    /// <summary>
    /// Heel and sole are separate sheets with their own random pitch, the sole's higher, shorter
    /// and quieter. Room comes last, so its ring is neither driven nor cut by the treble.
    /// </summary>
    public static Signal Grate(Synth s) => new Signal(0.42)
        .Add(s.Sheet(lowestHertz: s.About(235, 0.08), ringTime: 0.22, ringings: 16, contact: 0.22, tilt: 0.35), at: 0, gain: 0.8)
        .Add(s.Sheet(lowestHertz: s.About(270, 0.08), ringTime: 0.14, ringings: 12, contact: 0.18, tilt: 0.3), Roll(s),
            gain: 0.32)
        .Add(s.Burst(seconds: 0.1, fromHertz: 3400, toHertz: 900, decay: 0.006)
            .Envelope(attack: 0.001, hold: 0.002, decay: 0.008), at: 0, gain: 0.6)
        .Add(s.Thud(fromHertz: 170, toHertz: 100, decay: 0.014), at: 0, gain: 0.4)
        .Normalize().Drive(1.5).Treble(above: 6000, decibels: -3).Room(ringTime: 0.3, mix: 0.12);

    /// <summary>
    /// Snow has no separate sole: one long crunch stands for the whole step. The power of 0.7 bends
    /// time so that the middle of the hump comes at 0.11 seconds and not at 0.15, which leaves a
    /// slower tail. Only the grains pass through this hump; the burst and the thud keep their own
    /// shapes.
    /// </summary>
    public static Signal Snow(Synth s) =>
        s.Grains(count: 110, seconds: 0.25, fall: 1, lowHertz: 700, highHertz: 3400, decay: 0.003)
        .Gain(time => Signal.Hump(Math.Pow(time / 0.3, 0.7)))
        .Add(s.Burst(seconds: 0.25, fromHertz: 900, toHertz: 350, decay: 0.06).Envelope(attack: 0.015, hold: 0.03, decay: 0.04),
            at: 0, gain: 0.5)
        .Add(s.Thud(fromHertz: 110, toHertz: 70, decay: 0.02), at: 0, gain: 0.22)
        .Normalize().Drive(1.6).Treble(above: 5000, decibels: -3);

    /// The heel sinks in dully, and the sole pushes a little sand away.
    public static Signal Sand(Synth s) => new Signal(0.42)
        .Add(s.Thud(fromHertz: 105, toHertz: 58, decay: 0.028), at: 0, gain: 0.5)
        .Add(s.Burst(seconds: 0.25, fromHertz: 1300, toHertz: 420, decay: 0.05).Envelope(attack: 0.01, hold: 0.025, decay: 0.045),
            at: 0, gain: 0.7)
        .Add(s.Burst(seconds: 0.3, fromHertz: 4600, toHertz: 2400, decay: 0.09)
            .Envelope(attack: 0.03, hold: 0.03, decay: 0.075), Roll(s), gain: 0.3)
        .Add(s.Grains(count: 70, seconds: 0.3, fall: 1, lowHertz: 2200, highHertz: 6500, decay: 0.0012), Roll(s), gain: 0.24)
        .Normalize().Drive(1.3).Treble(above: 6000, decibels: -4);

    public static Signal Cloth(Synth s)
    {
        double seconds = s.Between(0.2, 0.32);
        // One second of drift covers the longest rustle, 0.32 seconds.
        var rustle = s.Drift(1, 4, 18);
        // With the power of 0.6 the hump is halfway after about 31% of the length, so the cloth
        // swells quickly and trails off. The drift adds uneven folds on top.
        return s.Pink(seconds).HighPass(500).BandPass(s.About(1900, 0.15), 0.5)
            .Gain(time => Signal.Hump(Math.Pow(time / seconds, 0.6), 1.5) * (0.7 + 0.45 * rustle(time)))
            .Normalize().Treble(5500, -4).Fade(0.01, 0.03);
    }

    /// A slide over the ground until the back meets the cover.
    public static Signal Slide(Synth s) => new Signal(0.85)
        .Add(Cloth(s), at: 0, gain: 0.55).Add(Cloth(s), at: 0.16, gain: 0.75).Add(Earth(s), at: 0.2, gain: 0.6)
        .Add(s.Burst(seconds: 0.35, fromHertz: 2600, toHertz: 700, decay: 0.2).Gain(time => Signal.Hump(time / 0.34)), at: 0.22,
            gain: 0.28)
        .Add(s.Thud(fromHertz: 125, toHertz: 62, decay: 0.04), at: 0.44, gain: 0.8)
        .Add(s.Burst(seconds: 0.2, fromHertz: 1500, toHertz: 300, decay: 0.02).Envelope(attack: 0.002, hold: 0.008, decay: 0.03),
            at: 0.44, gain: 0.7)
        .Add(Cloth(s), at: 0.46, gain: 0.5)
        .Add(s.Scatter(count: 4, seconds: 0.35, fall: 1, () => s.Click(size: s.Between(0.8, 1.4), ringTime: 0.05, knock: 0.4)),
            at: 0.25, gain: 0.12)
        .Normalize().Drive(1.5);

    /// <summary>
    /// The arm's swish rises from about 500 Hz to 1900, with the sleeve under it from the start.
    /// </summary>
    public static Signal Throw(Synth s) => s.Swish(0.28, s.About(500, 0.1), 1900).Add(Cloth(s), 0, 0.4);

    /// Air rushing past, for slow motion.
    public static Signal Whoosh(Synth s) => new Signal(1.4)
        .Add(s.Swish(seconds: 0.55, fromHertz: s.About(260, 0.15), toHertz: s.About(2400, 0.15)))
        .Add(s.Swish(seconds: 0.8, fromHertz: 1800, toHertz: 220).Reverse().LowPass(time => 2400 - 2600 * time), at: 0.3,
            gain: 0.6)
        .Add(Synth.Sweep(seconds: 1, fromHertz: 150, toHertz: 48, decay: 0.2).Envelope(attack: 0.1, hold: 0.1, decay: 0.2),
            at: 0.25, gain: 0.4)
        .Room(ringTime: 0.9, mix: 0.2, size: 1);

    /// <summary>
    /// Seconds from heel to sole, drawn anew at each call. A recipe that needs two layers to land
    /// together must store the value, as Plank does; Sand calls twice, so its burst and its grains
    /// may start up to 35 milliseconds apart.
    /// </summary>
    static double Roll(Synth s) => s.Between(0.07, 0.105);
}
