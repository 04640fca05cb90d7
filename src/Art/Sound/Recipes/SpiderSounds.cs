/*
 * Registers and builds the sounds of several machines, by layering tones from Synth and short
 * noises from Stuff on a Signal of fixed length. Footfall serves a light and a heavy machine
 * through its weight. Servo supplies the motor whine in the steps, in Dig and in Arm, and Horn is
 * registered twice, once thinned to a narrow band. The two engine loops come from MachineSounds
 * and differ in their arguments.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Spider robots, Big Tam, mines and the couriers' van.
static class SpiderSounds
{
    [SoundList]
    static void Register()
    {
        Family("spider/step", "Impacts", -17, s => Footfall(s, weight: 1), takes: 4);
        Family("spider/dig", "Impacts", -11, Dig, takes: 2);
        // Beep draws nothing at random, so further takes would be identical.
        Family("spider/beep", "EnemyGuns", -13, _ => Beep(1760), takes: 1);
        // The whine in Die climbs as 420 * 2.4^t to about 1700 Hz after 1.6 s, and is then cut off
        // within a tenth of a second.
        Family("spider/die", "Impacts", -9, Die, takes: 2);
        // Weight lowers and lengthens the step: at 4 the thud falls from about 95 to 42 Hz instead
        // of 190 to 84, and the Signal lasts 1.2 s instead of 0.45. It divides pitches, so it must
        // be above 0.
        Family("tank/step", "Impacts", -5, s => Footfall(s, weight: 4), takes: 4);
        Family("tank/horn", "EnemyGuns", -7, Horn, takes: 1);
        Family("radio/tam", "Voices", -22, s => Horn(s).BandPass(hertz: 900, q: 0.6), takes: 1);
        Family("tank/charge", "EnemyGuns", -10, Charge, takes: 1);
        Family("tank/shot", "EnemyGuns", -4, Shot, takes: 2);
        Family("tank/field", "EnemyGuns", -12, Field, takes: 1);
        Loop("tank/gears", "EnemyGuns", -19, s => MachineSounds.Engine(s, firings: 11, bark: 190));
        // The beeps in Arm start at 0.55 and 0.72 s and last 0.1 s, so they stay apart, over a
        // servo that runs until 1.18 s.
        Family("mine/arm", "EnemyGuns", -11, Arm, takes: 1);
        Loop("machine/van_engine", "EnemyGuns", -17, s => MachineSounds.Engine(s, firings: 34, bark: 330));
    }

    /// <summary>
    /// Makes a new array at each read, so a change made by one caller cannot reach another.
    /// </summary>
    static double[] Brassy => [1, 0.8, 0.7, 0.5, 0.4, 0.25, 0.15];

    /// <summary>
    /// The pitch moves in a straight line while the loudness follows Hump over the same span, so
    /// seconds must be above 0.
    /// </summary>
    static Signal Servo(double seconds, double fromHertz, double toHertz) =>
        Synth.Tone(seconds, time => fromHertz + (toHertz - fromHertz) * time / seconds, Brassy)
            .Gain(time => Signal.Hump(time / seconds));

    static Signal Beep(double hertz) => Synth.Tone(0.1, _ => hertz, 1, 0, 0.2).Envelope(attack: 0.002, hold: 0.04, decay: 0.012);

    /// Steel into sand, and the servo that takes the load.
    static Signal Footfall(Synth s, double weight) => new Signal(0.2 + 0.25 * weight)
        .Add(s.Thud(fromHertz: 190 / Math.Sqrt(weight), toHertz: 84 / Math.Sqrt(weight), decay: 0.025 * weight))
        .Add(s.Sheet(s.About(620 / weight, 0.1), ringTime: 0.1 * weight, ringings: 10, contact: 0.3), gain: 0.5)
        .Add(s.Grains(count: 18, seconds: 0.12 * weight, fall: 2, lowHertz: 900, highHertz: 4000), gain: 0.3)
        .Add(Servo(0.12 * weight, s.About(520 / weight, 0.1), 760 / weight), at: 0.04 * weight, gain: 0.1)
        .Normalize();

    /// <summary>
    /// The rumble is alone for 0.6 s before the sand joins it; the servo climbs from 0.9 to 2.1 s.
    /// </summary>
    static Signal Dig(Synth s) => new Signal(2.6)
        .Add(s.Brown(2.4).BandPass(hertz: 170, q: 0.8).Normalize().Gain(time => Signal.Hump(time / 2.4)))
        .Add(s.Swish(seconds: 1.8, fromHertz: 900, toHertz: 3600), at: 0.6, gain: 0.5)
        .Add(s.Grains(count: 160, seconds: 1.8, fall: 1, lowHertz: 1200, highHertz: 5000), at: 0.6, gain: 0.4)
        .Add(Servo(1.2, fromHertz: 140, toHertz: 520), at: 0.9, gain: 0.22)
        .Normalize();

    /// A crack, and a whine that climbs until the blast.
    static Signal Die(Synth s) => new Signal(2.1)
        .Add(s.Snap(hertz: 1500, decay: 0.03))
        .Add(s.Sheet(s.About(260, 0.1), ringTime: 0.4, ringings: 14, contact: 0.2), gain: 0.8)
        .Add(s.Grains(count: 60, seconds: 1.6, fall: 1, lowHertz: 2500, highHertz: 8000), gain: 0.3)
        .Add(Synth.Tone(1.7, time => 420 * Math.Pow(2.4, time), 1, 0.3).Line((0, 0), (1.6, 1), (1.7, 0)), at: 0.3, gain: 0.2)
        .Normalize();

    /// Two notes a minor third apart, the lower one late.
    static Signal Horn(Synth s)
    {
        // The note starts 12% flat and slides up, as a blown horn does: 147 Hz begins at about 129
        // and is within 1% after 0.2 s.
        static Signal Note(double hertz, double seconds) =>
            Synth.Tone(seconds, time => hertz * (1 - 0.12 * Math.Exp(-14 * time)), Brassy).Fade(0.05, 0.3);

        // The late note is shorter by its delay, 0.25 + 1.65 = 1.9, so both end together, and 1.1
        // s are left for the room to ring.
        return new Signal(3).Add(Note(147, 1.9)).Add(Note(123.5, 1.65), at: 0.25)
            .Add(s.Swish(seconds: 1.9, fromHertz: 3000, toHertz: 1800), gain: 0.25)
            .Normalize().Drive(2.5).Room(ringTime: 1.2, mix: 0.25);
    }

    /// A whine that climbs and throbs ever faster.
    static Signal Charge(Synth s)
    {
        const double Seconds = 6;
        // The pitch gains 54% a second, from 110 to about 1470 Hz. The throb's angle holds time
        // squared, so its rate grows from 12 / 2π, about 2 a second, to (12 + 84) / 2π, about 15.
        return Synth.Tone(Seconds, time => 110 * Math.Pow(1.54, time), Brassy)
            .Gain(time => (0.3 + 0.7 * time / Seconds) * (0.7 + 0.3 * Math.Sin(12 * time + 7 * time * time)))
            .Add(s.Grains(count: 220, Seconds, fall: 0, lowHertz: 2500, highHertz: 8000), gain: 0.25)
            .Fade(0.1, 0.05).Normalize();
    }

    /// <summary>
    /// The thud goes in after Drive, so only the crack and the sweep are overdriven. The Normalize
    /// before Drive fixes how hard they are pushed.
    /// </summary>
    static Signal Shot(Synth s) => new Signal(2.2)
        .Add(s.Burst(1, fromHertz: 9000, toHertz: 500, decay: 0.06).Envelope(attack: 0.0005, hold: 0.01, decay: 0.12).Normalize())
        .Add(Synth.Sweep(0.7, fromHertz: 2600, toHertz: 140, decay: 0.07)
            .Envelope(attack: 0.001, hold: 0.05, decay: 0.12), gain: 0.5)
        .Normalize().Drive(2.5)
        .Add(s.Thud(fromHertz: 130, toHertz: 36, decay: 0.16), gain: 0.8)
        .Normalize().Room(ringTime: 1.3, mix: 0.25);

    /// <summary>
    /// The pitch stays between 111 and 309 Hz: a slow wave that almost completes one round in 1.7
    /// s, with a tremble of about 11 a second on top.
    /// </summary>
    static Signal Field(Synth s) => Synth.Tone(1.7, time => 210 + 90 * Math.Sin(time * 3.6) + 9 * Math.Sin(time * 70), Brassy)
        .Gain(time => Signal.Hump(time / 1.7))
        .Add(s.Grains(count: 90, seconds: 1.5, fall: 0, lowHertz: 3000, highHertz: 9000), gain: 0.4)
        .Normalize();

    /// A latch, a puff of sand, its fan, and two beeps.
    static Signal Arm(Synth s) => new Signal(1.3)
        .Add(s.Click(size: 1.4, ringTime: 0.06))
        .Add(s.Swish(seconds: 0.4, fromHertz: 800, toHertz: 3000), at: 0.03, gain: 0.6)
        .Add(Servo(1.1, fromHertz: 180, toHertz: 640), at: 0.08, gain: 0.25)
        .Add(Beep(1320), at: 0.55, gain: 0.5).Add(Beep(1760), at: 0.72, gain: 0.5)
        .Normalize();
}
