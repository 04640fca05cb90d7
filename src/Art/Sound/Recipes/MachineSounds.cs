/*
 * Builds the sounds of vehicles, mounted guns, drones and a jet pack, as loops of two seconds or
 * as single events. Register binds names to recipes, several of which share a few builders: Engine
 * strings exhaust puffs together, Burst strings shots, and Motor supplies the electric whine under
 * guns, rotors and beam. The builders return normalized signals, so a caller sets the balance with
 * the gain it adds them at. Loops depend on LoopSeconds for their length, their event spacing and
 * the pitches they may use.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Engines, rotors and mounted guns.
static class MachineSounds
{
    /// <summary>
    /// Two seconds allow steady pitches in steps of half a hertz: 75.5 Hz makes 151 whole cycles,
    /// while 75.25 would end on half a cycle and click at the seam. A new length needs the pitches
    /// of the loops checked again.
    /// </summary>
    internal const double LoopSeconds = 2;

    [SoundList]
    static void Register()
    {
        Loop("machine/jeep_engine", "EnemyGuns", -18, s => Engine(s, firings: 46, bark: 420));
        Loop("machine/boat_engine", "EnemyGuns", -19, Outboard);
        Family("machine/brakes", "Impacts", -16, Brakes, takes: 2);
        Family("machine/boat_settles", "Impacts", -19, s => s.Swish(seconds: 1.4, fromHertz: 2200, toHertz: 500), takes: 2);
        Family("machine/wreck", "Impacts", -12, Wreck, takes: 2);

        // Twenty shots in two seconds are ten a second. The 310 Hz whine is the pitch Spin reaches
        // at full speed, 40 + 270, so spinning up leads into this loop and spinning down leads out
        // of it.
        Loop("machine/gun_burst", "OwnGun", -11,
            s => Burst(s, Gun.MachineGun, shots: 20).Add(Motor(_ => 310, LoopSeconds), gain: 0.05));
        Family("machine/gun_spin_up", "Handling", -17, s => Spin(s, time => 1 - Math.Exp(-3 * time)), takes: 1);
        Family("machine/gun_spin_down", "Handling", -19, s => Spin(s, time => Math.Exp(-2.5 * time)), takes: 1);
        Family("machine/gun_hiss", "Handling", -17, Hiss, takes: 1);

        Loop("machine/drone_hover", "EnemyGuns", -25, s => Rotors(s, hertz: 150));
        Loop("machine/drone_flight", "EnemyGuns", -19, s => Rotors(s, hertz: 205));
        Loop("machine/drone_burst", "EnemyGuns", -14, s => Burst(s, Gun.Pistol, shots: 13));
        Loop("machine/drone_beam", "EnemyGuns", -15, Beam);
        Family("machine/drone_warning", "EnemyGuns", -9, _ => Warning(), takes: 1);
        Family("machine/drone_fall", "Impacts", -14, Fall, takes: 2);
        Loop("machine/jet_pack", "EnemyGuns", -24, JetPack);
    }

    /// Every firing is a puff through the exhaust, and no two cylinders are alike.
    internal static Signal Engine(Synth s, int firings, double bark)
    {
        double[] cylinders = [1, 0.7, 0.9, 0.55];
        // Firings are per second, so the jeep gets 92 puffs and the boat 168. Both divide by the
        // four cylinders, which keeps the uneven pattern in step across the seam; 45 firings would
        // give 90 puffs and break it there.
        int count = (int)(firings * LoopSeconds);
        var engine = new Signal(LoopSeconds);
        for (int i = 0; i < count; i++)
        {
            // Puffs last 0.06 seconds but follow each other about 0.022 apart in the jeep, so they
            // overlap into a growl. Lasting holds the thud to the length of the noise.
            var puff = s.Pink(0.06).BandPass(bark, q: 1.1).Normalize().Envelope(attack: 0.001, hold: 0.002, decay: 0.008)
                .Add(s.Thud(fromHertz: 150, toHertz: 70, decay: 0.012).Lasting(0.06), gain: 1.2);
            engine.AddAround(puff, at: i * LoopSeconds / count, gain: cylinders[i % cylinders.Length] * s.About(1, 0.15));
        }
        // Normalizing first gives the drive a known level whatever the random gains added up to.
        // The whine joins after the drive and so stays undistorted.
        return engine.Normalize().Seamless(loop => loop.Drive(2)).Add(Motor(_ => 520, LoopSeconds), gain: 0.02);
    }

    static Signal Outboard(Synth s)
    {
        var slap = s.Drift(LoopSeconds, 2, 5);
        var spray = s.Pink(LoopSeconds + 0.3).BandPass(hertz: 1600, q: 0.5).Loop(LoopSeconds).Normalize();
        return Engine(s, firings: 84, bark: 700).Add(spray.Gain(time => 0.4 + 0.25 * slap(time)));
    }

    static Signal Brakes(Synth s)
    {
        double pitch = s.About(1150, 0.1);
        // The squeal sags by 22% over its 1.1 seconds, from 1150 Hz to about 897, and shivers by
        // 1.5% some 27 times a second.
        var squeal = Synth.Tone(1.1, time => pitch * (1 - 0.2 * time + 0.015 * Math.Sin(time * 170)), 1, 0.5, 0.25);
        return squeal.Normalize().Add(s.Pink(1.1).BandPass(hertz: 900, q: 0.8).Normalize(), gain: 1.2)
            .Line((0, 0), (0.08, 1), (0.7, 0.7), (1.1, 0));
    }

    /// Panels that buckle, and what rains down afterwards.
    static Signal Wreck(Synth s) => new Signal(2.2)
        .Add(s.Sheet(s.About(95, 0.1), ringTime: 0.6, ringings: 18, contact: 0.5))
        .Add(s.Scatter(count: 14, seconds: 0.5, fall: 1, () => s.Shard(s.PitchBetween(2500, 6000), 0.1)), at: 0.05, gain: 0.3)
        .Add(s.Scatter(count: 5, seconds: 0.7, fall: 0.5, () => s.Sheet(s.PitchBetween(180, 420), 0.2, 8, 0.4)),
            at: 1.1, gain: 0.5)
        .Normalize();

    internal static Signal Burst(Synth s, Gun gun, int shots)
    {
        var burst = new Signal(LoopSeconds);
        // Shots are evenly spaced, so the gap over the seam equals the others, and each is made
        // afresh. AddAround is there for tails that outlast the loop's end.
        for (int i = 0; i < shots; i++) burst.AddAround(gun.Shot(s), at: i * LoopSeconds / shots, gain: s.About(1, 0.1));
        return burst.Normalize();
    }

    internal static Signal Motor(Func<double, double> hertzAt, double seconds) =>
        Synth.Tone(seconds, hertzAt, 1, 0.7, 0.2, 0.5, 0.1, 0.3).Normalize();

    /// An electric motor, and barrels that tick past faster the faster it runs.
    internal static Signal Spin(Synth s, Func<double, double> speedAt)
    {
        const double Seconds = 1.3;
        var spin = Motor(time => 40 + 270 * speedAt(time), Seconds).Gain(time => 0.15 + 0.35 * speedAt(time));
        // The step is read from the speed at the moment of each click: 1/7 second at rest, 1/41 at
        // full speed. A speedAt that fell to -7/34 would leave no valid step, so keep it at zero
        // or above.
        for (double time = 0; time < Seconds; time += 1 / (7 + 34 * speedAt(time)))
            spin.Add(s.Click(size: 1.3, ringTime: 0.02), at: time, gain: 0.4);
        return spin.Normalize().Fade(fadeIn: 0.005, fadeOut: 0.2);
    }

    static Signal Hiss(Synth s) => s.White(2.2).BandPass(time => 5200 - 900 * time, q: 0.8).Normalize()
        .Envelope(attack: 0.03, hold: 0.4, decay: 0.5)
        .Add(s.Click(size: 2.2, ringTime: 0.15))
        .Add(s.Scatter(count: 7, seconds: 1.8, fall: 0, () => s.Shard(s.PitchBetween(1800, 3200), 0.04)), at: 0.3, gain: 0.2);

    /// Four rotors that do not quite agree, in whole cycles, so that they beat and still loop.
    static Signal Rotors(Synth s, double hertz)
    {
        var rotors = s.Pink(LoopSeconds + 0.3).BandPass(hertz * 9, q: 0.7).Loop(LoopSeconds).Normalize();
        // Offsets keep to half hertz for the sake of the loop, and their uneven differences give
        // beats of several rates at once.
        foreach (double apart in (ReadOnlySpan<double>)[0, 1.5, 4, 7.5])
            rotors.Add(Motor(_ => hertz + apart, LoopSeconds), gain: 0.5);
        return rotors.Normalize();
    }

    /// A burner's roar with a beetle's buzz on top.
    static Signal JetPack(Synth s)
    {
        var burner = s.Pink(LoopSeconds + 0.3).BandPass(hertz: 420, q: 0.4).Loop(LoopSeconds).Normalize();
        foreach (double hertz in (ReadOnlySpan<double>)[74, 75.5]) burner.Add(Motor(_ => hertz, LoopSeconds), gain: 0.45);
        return burner.Normalize();
    }

    static Signal Beam(Synth s)
    {
        const double Pulse = 0.5, Rise = 0.003;
        return Motor(_ => 75, LoopSeconds).Seamless(loop => loop.Drive(5))
            .AddAround(s.Grains(count: 260, LoopSeconds, fall: 0, lowHertz: 1800, highHertz: 8000).Normalize(), gain: 0.9)
            .Gain(time => 0.2 + Math.Min(time % Pulse / Rise, 1) * Math.Exp(-9 * (time % Pulse)));
    }

    /// Three rising pips.
    static Signal Warning()
    {
        var pips = new Signal(0.9);
        for (int i = 0; i < 3; i++)
        {
            // The pips sound at 900, 1120 and 1340 Hz, with 0.04 seconds of silence between one
            // tone and the next start.
            double hertz = 900 + 220 * i;
            pips.Add(Synth.Tone(0.2, _ => hertz, 1, 0, 0.3).Envelope(attack: 0.005, hold: 0.07, decay: 0.02), at: i * 0.24);
        }
        return pips;
    }

    /// <summary>
    /// The motor begins near 310 Hz and sinks towards 50, passing about 114 after one second, with
    /// a 12% wobble. Its envelope is already decaying when the sheet lands at 0.9.
    /// </summary>
    static Signal Fall(Synth s) => Motor(time => 50 + 260 * Math.Exp(-1.4 * time) * (1 + 0.12 * Math.Sin(time * 48)), seconds: 2)
        .Envelope(attack: 0.01, hold: 0.6, decay: 0.45)
        .Add(s.Grains(count: 50, seconds: 1.4, fall: 1, lowHertz: 2000, highHertz: 7000), gain: 0.5)
        .Add(s.Sheet(s.About(260, 0.1), ringTime: 0.25, ringings: 12, contact: 0.3), at: 0.9, gain: 0.8)
        .Normalize();
}
