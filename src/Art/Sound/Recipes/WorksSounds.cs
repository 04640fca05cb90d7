/*
 * Builds one-shot mechanical noises and one looping hum from layered noise, tones and grains.
 * Register only ties recipes to names, groups and loudness; each runs later, when its takes must
 * be made, with a Synth seeded from its name and, in a family, the take number. Layer gains matter
 * only relative to each other, since the finished sound is fitted to the registered loudness.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Doors, current and tin.
static class WorksSounds
{
    const double HumSeconds = 2;

    [SoundList]
    static void Register()
    {
        Family("works/door_slide", "Impacts", -15, DoorSlide, takes: 2);
        Family("works/power_down", "Impacts", -12, PowerDown, takes: 1);
        Family("works/tin_burst", "Impacts", -12, TinBurst, takes: 3);
        Loop("works/current", "Places", -24, Current);
    }

    /// A latch, a hiss, rollers, and the leaf against its stop.
    static Signal DoorSlide(Synth s) => new Signal(1.2)
        .Add(s.Click(size: 1.6, ringTime: 0.08), gain: 0.5)
        .Add(s.Swish(seconds: 0.35, fromHertz: 5200, toHertz: 2600), at: 0.02, gain: 0.35)
        .Add(s.Brown(0.6).BandPass(hertz: 240, q: 1.2).Normalize().Gain(time => Signal.Hump(time / 0.6)), at: 0.05, gain: 0.7)
        .Add(s.Thud(fromHertz: 120, toHertz: 58, decay: 0.05), at: 0.58, gain: 0.8)
        .Add(s.Sheet(lowestHertz: 150, ringTime: 0.3, ringings: 12, contact: 0.6), at: 0.58, gain: 0.35)
        .Normalize().Room(ringTime: 0.4, mix: 0.15);

    /// A crack, and a hum that runs down.
    static Signal PowerDown(Synth s) => new Signal(1.5)
        .Add(s.Snap(hertz: 1800, decay: 0.02), gain: 0.8)
        .Add(Synth.Tone(1.3, time => 38 + 520 * Math.Exp(-4 * time), Buzz)
            .Envelope(attack: 0.01, hold: 0.3, decay: 0.3), gain: 0.6)
        .Add(s.Grains(count: 40, seconds: 0.6, fall: 2, lowHertz: 2000, highHertz: 7000), gain: 0.35)
        .Normalize().Room(ringTime: 0.6, mix: 0.15);

    /// A dented can, a spring that twangs, and small parts that rain down.
    static Signal TinBurst(Synth s)
    {
        // Drawn once per take, outside the lambda, so the pitch wobbles around one centre instead
        // of jumping with each evaluation.
        double spring = s.About(210, 0.15);
        var twang = Synth.Tone(0.7, time => spring * (1 + 0.6 * time + 0.16 * Math.Sin(time * 95)), Buzz);
        return new Signal(1.4)
            .Add(s.Sheet(s.About(330, 0.1), ringTime: 0.25, ringings: 14, contact: 0.2), gain: 0.9)
            .Add(twang.Envelope(attack: 0.005, hold: 0.05, decay: 0.16), at: 0.04, gain: 0.4)
            .Add(s.Scatter(count: 11, seconds: 0.7, fall: 1, () => s.Shard(s.PitchBetween(1300, 3800), 0.12)),
                at: 0.4, gain: 0.25)
            .Normalize();
    }

    /// <summary>
    /// 100 Hz over 2 seconds is 200 whole cycles, so the tone meets itself at the seam. The
    /// registering Loop adds no crossfade, so a new pitch or length must keep that product whole.
    /// </summary>
    static Signal Current(Synth s) => Synth.Tone(HumSeconds, _ => 100, Buzz).Normalize()
        .AddAround(s.Grains(count: 70, HumSeconds, fall: 0, lowHertz: 2500, highHertz: 8000).Normalize(), gain: 0.4);

    static double[] Buzz => [1, 0.55, 0.45, 0.2, 0.25, 0.1];
}
