/*
 * Builds what a laboratory sounds like: a 26-second ambience, three four-second machine loops and
 * two single crashes. Register ties each name to a recipe, which layers noise, tones and impacts
 * made by the Synth it is given. Halls lays beds and hums over its whole length, then scatters the
 * short sounds of Drip, Chatter and FarDoor across it. Whatever repeats must meet itself at the
 * seam, so steady tones there run in whole cycles and noise goes through Loop.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The laboratory: air in ducts, current in walls, drips, and machines that talk to each other in the next room.
static class LabSounds
{
    /// <summary>
    /// A steady tone repeats without a jump only if its hertz times the length is whole: 55 Hz over
    /// 4 seconds makes 220 cycles, but 55.1 Hz would break off at 220.4.
    /// </summary>
    const double Seconds = 26, LoopSeconds = 4;

    [SoundList]
    static void Register()
    {
        Place("lab", -9, () => Halls(new(21)));
        Loop("lab/tank", "Places", -27, Tank);
        Loop("lab/reactor", "Places", -23, Reactor);
        Loop("lab/freezer", "Places", -27, Freezer);
        Family("lab/tank_burst", "Explosions", -8, TankBurst, takes: 1);
        Family("lab/wheel_rolls", "Explosions", -12, WheelRolls, takes: 1);
    }

    static SoundStage Halls(Synth s)
    {
        var stage = new SoundStage(Seconds, loops: true);
        // Drawn once, outside the bed lambdas, so that the low and the high band of air swell and
        // sink together.
        var fan = s.Drift(Seconds, 1, 4);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(210, 0.6).Loop(Seconds).Gain(time => 0.8 + 0.2 * fan(time)), 0.5);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(1500, 0.9).Loop(Seconds).Gain(time => 0.7 + 0.3 * fan(time)), 0.1);
        stage.Put(Synth.Tone(Seconds, _ => 100, 1, 0.5, 0.3, 0.14, 0.1).Normalize(), 0, 0.05, pan: -0.4);
        stage.Put(Synth.Tone(Seconds, _ => 150, 0.6, 0.2, 0.3).Normalize(), 0, 0.03, pan: 0.5);

        (int Count, double Gain, Func<Signal> Make)[] events =
        [
            (9, 0.05, () => Drip(s)),
            (5, 0.028, () => Chatter(s)),
            (4, 0.05, () => s.Click(size: 1.4, ringTime: 0.06)),
            (2, 0.04, () => FarDoor(s)),
        ];
        foreach (var (count, gain, make) in events)
        {
            // Each event gets its own slot and falls at random inside it, so events spread out
            // without a beat. Five of them have slots of 5.2 seconds, and the third, with a Chance
            // of 0.5, starts at 13. The sound is made before its time and pan are drawn, so
            // reordering the table or these arguments shifts the later draws.
            for (int i = 0; i < count; i++) stage.Put(make(), Seconds * (i + s.Chance) / count, gain, s.Swing * 0.85, echo: 0.9);
        }
        return stage.Echo(ringTime: 1.7, damping: 3200, size: 1.3, gain: 0.8);
    }

    static Signal Drip(Synth s)
    {
        double hertz = s.PitchBetween(700, 1700);
        return Synth.Tone(0.12, time => hertz * (1 + 7 * time), 1).Envelope(attack: 0.001, hold: 0, decay: 0.02);
    }

    /// Two or three short notes, as a machine answers a question.
    static Signal Chatter(Synth s)
    {
        double[] notes = [587, 698, 784, 880, 1047];
        var answer = new Signal(seconds: 0.7);
        // Counts down from 2 or 3, which also sets the starts: 0.36, 0.24 and 0.12 seconds. The
        // last note ends at 0.45, well inside the 0.7 of the answer.
        for (int i = 2 + s.Below(2); i > 0; i--)
        {
            double hertz = notes[s.Below(notes.Length)];
            answer.Add(Synth.Tone(0.09, _ => hertz, 1, 0.2).Fade(fadeIn: 0.004, fadeOut: 0.05), i * 0.12);
        }
        return answer;
    }

    /// <summary>
    /// The low-pass closes the chain, so it dulls both the swish and the thud that ends it, as
    /// distance does.
    /// </summary>
    static Signal FarDoor(Synth s) => new Signal(seconds: 1.4)
        .Add(s.Swish(seconds: 0.5, fromHertz: 2200, toHertz: 900).Normalize(), gain: 0.5)
        .Add(s.Thud(fromHertz: 110, toHertz: 52, decay: 0.07), at: 0.5).LowPass(900);

    static Signal Tank(Synth s)
    {
        var tank = Synth.Tone(LoopSeconds, _ => 75, 1, 0.4, 0.2).Normalize(0.3);
        for (int i = 0; i < 60; i++)
        {
            double hertz = s.PitchBetween(240, 900), rise = s.Between(3, 8);
            var bubble = Synth.Tone(0.1, time => hertz * (1 + rise * time), 1).Envelope(0.004, 0.004, s.Between(0.012, 0.03));
            tank.AddAround(bubble, s.Chance * LoopSeconds, 0.4 * s.Chance);
        }
        return tank;
    }

    /// Three pulses a second run round its rings.
    static Signal Reactor(Synth s)
    {
        static double Pulse(double time) => 0.6 + 0.4 * Math.Cos(Math.Tau * 3 * time);
        var hiss = s.Pink(LoopSeconds + 0.5).BandPass(2600, 1.4).Loop(LoopSeconds).Normalize();
        // The hiss reads the pulse 0.16 seconds ahead, almost half of its third of a second, so it
        // swells while the hum sinks: at time 0 the hum has gain 1 and the hiss pulse about 0.2.
        return Synth.Tone(LoopSeconds, _ => 55, 0.7, 1, 0.5, 0.35, 0.2).Normalize().Gain(Pulse)
            .AddAround(hiss.Gain(time => Pulse(time + 0.16)), gain: 0.25);
    }

    static Signal Freezer(Synth s) => Synth.Tone(LoopSeconds, _ => 50, 0.6, 1, 0.3, 0.4).Normalize()
        .AddAround(s.Pink(LoopSeconds + 0.5).BandPass(420, 1).Loop(LoopSeconds).Normalize(), gain: 0.6);

    /// Glass as thick as a hand, and a room full of broth.
    static Signal TankBurst(Synth s) => new Signal(seconds: 3.4)
        .Add(s.Thud(fromHertz: 150, toHertz: 46, decay: 0.12))
        .Add(s.Scatter(count: 70, seconds: 1.4, fall: 2, () => s.Shard(s.PitchBetween(1200, 5200), ringTime: 0.1)).Normalize(),
            gain: 0.8)
        .Add(s.Brown(seconds: 2.6).BandPass(500, 0.5).Normalize().Gain(time => Signal.Hump(time / 2.6, 0.7)), at: 0.08, gain: 0.7)
        .Add(s.Swish(seconds: 1.8, fromHertz: 3200, toHertz: 500).Normalize(), at: 0.15, gain: 0.5)
        .Drive(1.4).Room(ringTime: 0.9, mix: 0.2);

    /// Its rungs drum on the floor, then it meets something that is as heavy.
    static Signal WheelRolls(Synth s)
    {
        const double Crash = 3.9;
        var roll = new Signal(seconds: 6);
        // Rungs strike at 0.1, 0.44 and 0.76 seconds and so on, each pause 7% shorter, until the
        // floor of 0.13 holds from about 3.2 seconds. Gain grows with time, from 0.31 to nearly
        // 0.7 before the crash.
        for (double at = 0.1, pause = 0.34; at < Crash; at += pause, pause = Math.Max(pause * 0.93, 0.13))
            roll.Add(s.Sheet(s.About(190, 0.06), ringTime: 0.16, ringings: 10, contact: 0.7), at, 0.3 + 0.1 * at);
        // The rumble lasts 4 seconds and fades over its last 0.1, so it begins to die exactly at
        // Crash; move the two together.
        return roll.Add(s.Brown(seconds: 4).LowPass(140).Normalize().Fade(fadeIn: 0.8, fadeOut: 0.1), gain: 0.5)
            .Add(s.Thud(fromHertz: 140, toHertz: 42, decay: 0.14), Crash)
            .Add(s.Sheet(lowestHertz: 120, ringTime: 0.9, ringings: 22, contact: 0.3), Crash, gain: 0.9)
            .Drive(1.4).Room(ringTime: 0.9, mix: 0.2);
    }
}
