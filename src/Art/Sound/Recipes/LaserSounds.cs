using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Laser posts: precise motors, a charge that one learns to fear, and the beam.
static class LaserSounds
{
    const double LoopSeconds = 2;

    [SoundList]
    static void Register()
    {
        Family("laser/servo_start", "EnemyGuns", -21, s => Servo(s, seconds: 0.45, time => 1 - Math.Exp(-9 * time)), takes: 1);
        Family("laser/servo_stop", "EnemyGuns", -21, Stop, takes: 1);
        Loop("laser/servo", "EnemyGuns", -23, s => Servo(s, LoopSeconds, _ => 1));
        Loop("laser/tilt", "EnemyGuns", -23, s => Servo(s, LoopSeconds, _ => 1.6));
        Family("laser/charge", "EnemyGuns", -9, Charge, takes: 1);
        Loop("laser/beam", "EnemyGuns", -15, Beam);
        Loop("laser/burn", "Impacts", -19, Burn);
        Family("laser/rises", "EnemyGuns", -16, Rise, takes: 1);
        Family("laser/alarm", "EnemyGuns", -13, Alarm, takes: 1);
        Family("laser/dies", "Impacts", -12, Die, takes: 2);
    }

    /// A small gearbox: its teeth sing an octave and a half above the motor.
    static Signal Servo(Synth s, double seconds, Func<double, double> speedAt) =>
        Synth.Tone(seconds, time => 120 + 240 * speedAt(time), 1, 0.3, 0.45, 0.1, 0.2).Normalize()
            .Add(Synth.Tone(seconds, time => 340 + 680 * speedAt(time), 0.6, 0, 0.3).Normalize(), gain: 0.35)
            .AddAround(s.Grains(count: (int)(seconds * 90), seconds, fall: 0, lowHertz: 900, highHertz: 2600).Normalize(),
                gain: 0.25)
            .Normalize();

    /// It runs down in a moment and locks with a click.
    static Signal Stop(Synth s) => new Signal(0.6)
        .Add(Servo(s, seconds: 0.4, time => Math.Exp(-7 * time)).Fade(fadeIn: 0.005, fadeOut: 0.2))
        .Add(s.Click(size: 1.1, ringTime: 0.04), at: 0.34, gain: 0.5)
        .Normalize();

    /// A whine that climbs for a second and a half, over a pulse that quickens.
    static Signal Charge(Synth s)
    {
        const double Seconds = 1.6;
        double Rise(double time) => Math.Pow(time / Seconds, 1.6);
        return Synth.Tone(Seconds, time => 210 + 1450 * Rise(time), 1, 0.25, 0.4, 0.1).Normalize()
            .Gain(time => (0.35 + 0.65 * Rise(time)) * (0.75 + 0.25 * Math.Sin(time * (26 + 40 * time))))
            .Add(s.Pink(Seconds).BandPass(time => 500 + 5200 * Rise(time), q: 2.5).Normalize().Gain(Rise), gain: 0.5)
            .Normalize().Fade(fadeIn: 0.02, fadeOut: 0.12);
    }

    /// Current under strain, and air that tears.
    static Signal Beam(Synth s)
    {
        var tremble = s.Drift(LoopSeconds, 6, 14);
        return Synth.Tone(LoopSeconds, _ => 96, 1, 0.7, 0.9, 0.5, 0.6, 0.3, 0.4).Normalize().Seamless(loop => loop.Drive(3))
            .AddAround(Synth.Tone(LoopSeconds, _ => 769, 1, 0.4, 0.5).Normalize(), gain: 0.18)
            .AddAround(s.Pink(LoopSeconds + 0.3).BandPass(hertz: 3600, q: 0.8).Loop(LoopSeconds).Normalize(), gain: 0.5)
            .Gain(time => 0.8 + 0.2 * tremble(time))
            .Normalize();
    }

    /// Paint that boils off, and sparks.
    static Signal Burn(Synth s) =>
        s.Pink(LoopSeconds + 0.3).BandPass(hertz: 5200, q: 0.7).Loop(LoopSeconds).Normalize().Gain(_ => 0.5)
            .AddAround(s.Grains(count: 240, LoopSeconds, fall: 0, lowHertz: 1600, highHertz: 9000).Normalize());

    /// A hatch, three stages of a column, and a lock.
    static Signal Rise(Synth s) => new Signal(1.9)
        .Add(s.Swish(seconds: 0.3, fromHertz: 4800, toHertz: 2200), gain: 0.3)
        .Add(Servo(s, seconds: 1.35, time => 0.5 + 0.9 * Math.Min(time / 1.2, 1)).Fade(fadeIn: 0.1, fadeOut: 0.15),
            at: 0.08, gain: 0.5)
        .Add(s.Thud(fromHertz: 130, toHertz: 60, decay: 0.04), at: 1.42, gain: 0.8)
        .Add(s.Click(size: 1.8, ringTime: 0.1), at: 1.42, gain: 0.6)
        .Normalize().Room(ringTime: 0.5, mix: 0.15);

    /// Three rising howls from a horn on a wall.
    static Signal Alarm(Synth s)
    {
        const double Howl = 0.9;
        return Synth.Tone(3 * Howl, time => 420 + 330 * Math.Pow(time % Howl / Howl, 0.6), 1, 0.8, 0.6, 0.4, 0.3).Normalize()
            .Gain(time => Signal.Hump(time % Howl / Howl)).BandPass(hertz: 1100, q: 0.5)
            .Normalize().Room(ringTime: 1.2, mix: 0.35);
    }

    /// The lens bursts, the motors run down, and the housing falls on the floor.
    static Signal Die(Synth s) => new Signal(1.9)
        .Add(s.Snap(hertz: 2100, decay: 0.03))
        .Add(s.Scatter(count: 16, seconds: 0.8, fall: 1.5, () => s.Shard(s.PitchBetween(2600, 7000), 0.12)), at: 0.02, gain: 0.6)
        .Add(Servo(s, seconds: 1.1, time => 1.5 * Math.Exp(-3 * time)).Fade(fadeIn: 0.01, fadeOut: 0.6), at: 0.05, gain: 0.4)
        .Add(s.Sheet(s.About(240, 0.1), ringTime: 0.2, ringings: 12, contact: 0.3), at: 0.62, gain: 0.7)
        .Add(s.Sheet(s.About(310, 0.1), ringTime: 0.15, ringings: 10, contact: 0.3), at: 0.95, gain: 0.4)
        .Normalize().Room(ringTime: 0.4, mix: 0.12);
}
