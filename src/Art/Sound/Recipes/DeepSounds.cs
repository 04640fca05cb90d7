/*
 * Builds the looping background of the deep halls and the sound of their lights coming on. Halls
 * lays two beds of noise on a SoundStage, scatters single voices over them and sends the whole
 * through one echo. LightsWake adds its strokes and hum to one Signal.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Under the last station: water that drips into great halls, iron that settles, and a train that has not run for years.
static class DeepSounds
{
    /// <summary>
    /// The length of the stage, the beds and the spread of the voices, which must agree for the
    /// loop to close.
    /// </summary>
    const double Seconds = 30;

    [SoundList]
    static void Register()
    {
        Place("deep", -9, () => Halls(new(23)));
        Family("place/lights_wake", "Impacts", -9, LightsWake, takes: 1);
    }

    static SoundStage Halls(Synth s)
    {
        var stage = new SoundStage(Seconds, loops: true);
        var breath = s.Drift(Seconds, 2, 6);
        // Looped before the gain, as breath is drawn for the loop's length and not for the 2 s to
        // spare. Both beds follow the same breath and so swell together.
        stage.Bed(() => s.Brown(Seconds + 2).LowPass(130).Loop(Seconds).Gain(time => 0.75 + 0.25 * breath(time)), 0.1);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(620, 1.2).Loop(Seconds).Gain(time => 0.5 + 0.4 * breath(time)), 0.13);

        (int Count, double Gain, Func<Signal> Make)[] voices =
        [
            (34, 0.05, () => Drip(s)),
            (4, 0.09, () => Lap(s)),
            (3, 0.06, () => s.Sheet(s.About(120, 0.3), ringTime: 2.2, ringings: 9, contact: 2)),
            (1, 0.09, () => Train(s)),
        ];
        foreach (var (count, gain, make) in voices)
        {
            // The loop is cut into as many equal slots as there are sounds, and each falls at a
            // random moment in its own, so they neither crowd nor leave long gaps. Four laps get
            // 7.5 s each. Calling make every time gives each one its own chance values.
            for (int i = 0; i < count; i++)
                stage.Put(make(), Seconds * (i + s.Chance) / count, gain * s.Between(0.4, 1), s.Swing * 0.9, echo: 1);
        }
        return stage.Echo(ringTime: 4.2, damping: 2400, size: 2.4, gain: 1);
    }

    static Signal Drip(Synth s)
    {
        double hertz = s.PitchBetween(700, 2100);
        // The pitch rises as the drop sounds, by 14% after 0.02 s.
        return Synth.Tone(seconds: 0.12, time => hertz * (1 + 7 * time), 1).Envelope(attack: 0.001, hold: 0, decay: 0.02);
    }

    static Signal Lap(Synth s) => s.Swish(seconds: s.Between(0.8, 1.6), fromHertz: 500, toHertz: 240);

    /// <summary>
    /// The 7 is both the length and the divisor that runs the hump from 0 to 1, so change them
    /// together.
    /// </summary>
    static Signal Train(Synth s) => s.Brown(seconds: 7).BandPass(120, 1.4).Normalize().Gain(time => Signal.Hump(time / 7, 0.5));

    /// Breakers fall in one after the other, and then the halls hum.
    static Signal LightsWake(Synth s)
    {
        var wake = new Signal(seconds: 4.5);
        for (int i = 0; i < 9; i++)
        {
            // Nine strokes, 0.17 s apart, grow in pitch and gain; the last falls at 1.36 s, just
            // before the hum enters at 1.4 s.
            wake.Add(s.Thud(fromHertz: 150 + 12 * i, toHertz: 50, decay: 0.06), at: 0.17 * i, gain: 0.5 + 0.05 * i);
            // Climbs from 330 Hz to about 611 Hz. The divisor must stay 9.0, since whole-number
            // division would leave every step at 330 Hz.
            wake.Add(s.Shard(hertz: 330 * Math.Pow(2, i / 9.0), ringTime: 1.6), at: 0.17 * i + 0.02, gain: 0.25);
        }
        var hum = Synth.Tone(seconds: 3, _ => 110, 1, 0.6, 0.5, 0.3, 0.2).Gain(time => Signal.Hump(time / 3, 0.3));
        // The hum lasts until 4.4 s and so just fits into the 4.5 s.
        return wake.Add(hum, at: 1.4, gain: 0.35).Normalize().Room(ringTime: 2.6, mix: 0.35);
    }
}
