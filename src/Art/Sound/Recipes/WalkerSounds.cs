/*
 * Registers and builds the sounds of one large machine: two loops and three single sounds. Turbine
 * takes its speed as a function of time, so the same recipe serves for starting up and for running
 * down. Stamp is used by itself and again as the fall in the dying sound.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The walker wakes, strides, fires and falls.
static class WalkerSounds
{
    const double LoopSeconds = 2;

    [SoundList]
    static void Register()
    {
        Loop("walker/servos", "EnemyGuns", -20, Servos);
        Loop("walker/burst", "EnemyGuns", -12, s => MachineSounds.Burst(s, Gun.MachineGun, shots: 18));
        Family("walker/stamp", "Impacts", -12, Stamp, takes: 3);
        Family("walker/wakes", "EnemyGuns", -14, s => Turbine(s, time => 1 - Math.Exp(-1.6 * time)), takes: 1);
        // The stamp goes in after Turbine's own fade, so it keeps its strength from 0.9 to 2 s.
        Family("walker/dies", "Impacts", -13, s => Turbine(s, time => Math.Exp(-1.3 * time)).Add(Stamp(s), at: 0.9), takes: 1);
    }

    /// A slow diesel under two hydraulic motors that take turns.
    static Signal Servos(Synth s)
    {
        // Three strokes of 2/3 s fill LoopSeconds, and a stroke is 0 at both ends, so the whine is
        // silent at the seam.
        static double Stroke(double time) => Math.Pow(Math.Sin(Math.PI * 1.5 * time), 2);
        var whine = MachineSounds.Motor(time => 240 + 130 * Stroke(time), LoopSeconds).Gain(time => 0.35 * Stroke(time));
        return MachineSounds.Engine(s, firings: 28, bark: 260).Add(whine);
    }

    static Signal Stamp(Synth s) => new Signal(1.1)
        .Add(s.Thud(fromHertz: s.About(95, 0.1), toHertz: 36, decay: 0.13))
        .Add(s.Sheet(s.About(140, 0.15), ringTime: 0.25, ringings: 14, contact: 0.8), at: 0.01, gain: 0.5)
        .Add(s.White(0.5).BandPass(hertz: 4200, q: 0.9).Normalize()
            .Envelope(attack: 0.02, hold: 0.05, decay: 0.1), at: 0.2, gain: 0.1)
        .Normalize();

    /// <summary>
    /// speedAt should stay between 0 and 1; it moves the motor's pitch and the hiss together.
    /// Waking ends at 0.97, about 219 Hz, and dying sinks from 225 to about 46 Hz.
    /// </summary>
    static Signal Turbine(Synth s, Func<double, double> speedAt)
    {
        const double Seconds = 2.2;
        return MachineSounds.Motor(time => 35 + 190 * speedAt(time), Seconds)
            .Add(s.Pink(Seconds).BandPass(time => 300 + 2400 * speedAt(time), q: 1.5).Normalize(), gain: 0.5)
            .Add(s.Click(size: 3, ringTime: 0.2))
            .Normalize().Fade(fadeIn: 0.01, fadeOut: 0.7);
    }
}
