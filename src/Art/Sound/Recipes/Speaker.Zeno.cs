using static Halvex.Art.Sounds;

namespace Halvex.Art;

// The one note that Zeno hums, and what it does to glass.
sealed partial record Speaker
{
    [SoundList]
    static void RegisterZeno()
    {
        var voice = Middle with { Hertz = 110, Roughness = 0.05, Air = 0.3 };
        Loop("zeno/hum", "Voices", -19, voice.Hum);
        Family("zeno/lift", "EnemyGuns", -13, Lift, takes: 3);
        Family("zeno/burst", "EnemyGuns", -9, voice.Burst, takes: 1);
    }

    /// Three throats on one note, a fifth over it that comes and goes, and the station's glass that sings along.
    Signal Hum(Synth s)
    {
        const double Seconds = 6, Overlap = 1;
        var hum = new Signal(Seconds + Overlap);
        foreach (double pitch in (ReadOnlySpan<double>)[1, 1.004, 0.5])
        {
            hum.Add(Say(s, new(
                Seconds + Overlap, "mumomum", Pressure: 0.2, Roughness: 0.02,
                Pitch: [(0, pitch), (1, pitch)], Level: [(0, 1), (1, 1)], Breath: [(0, 0.1), (1, 0.1)])));
        }
        double hertz = Hertz * 6;
        hum.Normalize()
            .Add(Synth.Tone(Seconds + Overlap, _ => hertz, 1, 0, 0.3)
                .Gain(time => 0.5 - 0.5 * Math.Cos(Math.Tau * time / Seconds * 2)), gain: 0.12);
        return hum.Room(ringTime: 1.6, mix: 0.35).Lasting(Seconds + Overlap).Loop(Seconds);
    }

    /// Something leaves the ground with a shiver.
    static Signal Lift(Synth s) => Synth
        .Tone(0.9, time => 330 * Math.Pow(1.9, time) + 6 * Math.Sin(time * 60), 1, 0.4, 0.3, 0.2)
        .Gain(time => Signal.Hump(time / 0.9))
        .Add(s.Swish(seconds: 0.8, fromHertz: 700, toHertz: 2600), gain: 0.5)
        .Normalize();

    /// He lets go of everything at once.
    Signal Burst(Synth s) => new Signal(1.8)
        .Add(Say(s, new(
            0.9, "moAa", Pressure: 0.9, Roughness: 0.2,
            Pitch: [(0, 1), (0.3, 1.5), (1, 3)], Level: [(0, 0), (0.6, 0.8), (0.95, 1), (1, 0)], Breath: [(0, 0.2), (1, 0.6)])))
        .Add(s.Thud(fromHertz: 160, toHertz: 40, decay: 0.2), at: 0.85)
        .Add(s.Swish(seconds: 0.9, fromHertz: 3000, toHertz: 400), at: 0.8, gain: 0.5)
        .Normalize().Room(ringTime: 1.2, mix: 0.3);
}
