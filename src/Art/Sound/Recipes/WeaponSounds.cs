/*
 * Registers the sounds of firearms, explosives and weapon handling, and builds those that Gun,
 * MachineSounds and MoveSounds do not supply. Rockets, blasts, the crossbow and the handling
 * noises are layered from Synth and the pieces in Stuff. The order within a chain matters: what is
 * added before Drive or a filter passes through it, and what is added later does not. FarExplosion
 * starts from a finished Explosion, and Reload joins the two magazine sounds and Bolt.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Rockets, blasts, and the handling of weapons.
static class WeaponSounds
{
    [SoundList]
    static void Register()
    {
        Firearm("rifle", -12, Gun.Rifle);
        Firearm("oldrifle", -11.5, Gun.OldRifle);
        Firearm("carbine", -11.5, Gun.Carbine);
        Firearm("shotgun", -10.5, Gun.Shotgun);
        Firearm("sniper", -10.5, Gun.Sniper);
        Firearm("pistol", -13, Gun.Pistol);
        Firearm("machinegun", -11.5, Gun.MachineGun);
        Firearm("launcher", -12, Gun.Launcher);
        Loop("weapon/rotary_burst", "OwnGun", -11, RotaryBurst);

        Family("weapon/crossbow", "OwnGun", -15, Crossbow);
        Family("weapon/rocket_launch", "OwnGun", -11.5, RocketLaunch, takes: 3);
        Loop("weapon/rocket_flight", "EnemyGuns", -14, RocketFlight);
        Family("weapon/rocket_explosion", "Explosions", -9.5, s => Explosion(s, 1.25), takes: 3);
        Family("weapon/grenade_near", "Explosions", -10, s => Explosion(s, 0.9), takes: 3);
        Family("weapon/grenade_far", "Explosions", -15, FarExplosion, takes: 3);
        Family("weapon/charge", "Handling", -17, Charge, takes: 2);
        Family("weapon/dry", "Handling", -20, Dry);
        Family("weapon/pin", "Handling", -19, Pin, takes: 3);
        Family("weapon/throw", "Handling", -19, MoveSounds.Throw, takes: 3);
        Family("weapon/mag_out", "Handling", -18, MagazineOut);
        Family("weapon/mag_in", "Handling", -17, MagazineIn);
        Family("weapon/bolt", "Handling", -17, Bolt);
        Family("weapon/reload", "Handling", -17, Reload, takes: 3);
    }

    public static void Firearm(string name, double loudness, Gun gun)
    {
        // One set of shots serves both OwnGun and EnemyGuns: the alias gives it a second name
        // under enemy/ without another Family.
        Family($"weapon/{name}", "OwnGun", loudness, gun.Shot);
        Alias($"{Folder}enemy/{name}", $"weapon/{name}", "EnemyGuns");
    }

    /// Three barrels, turned by a motor that can be heard between the shots.
    static Signal RotaryBurst(Synth s) => MachineSounds.Burst(s, Gun.MachineGun, shots: 25)
        .Add(MachineSounds.Motor(_ => 260, MachineSounds.LoopSeconds), gain: 0.06);

    public static Signal RocketLaunch(Synth s)
    {
        double pitch = s.About(1, 0.06);
        // The band rises from about 800 Hz to 1230 at 0.16 s and sinks back towards 330, so the
        // motor flares up and moves off. The factor pitch shifts the whole curve.
        var motor = s.Pink(1.2)
            .BandPass(time => pitch * (330 + 900 * Math.Exp(-Math.Pow((time - 0.16) / 0.2, 2))), 0.7)
            .Envelope(0.05, 0.08, 0.19);
        // The low sweep is added after Drive, Bell and Treble, so those shape the other layers
        // alone, and only the light Drive at the end reaches it.
        var launch = new Signal(1.3)
            .Add(Synth.Blast(0.9))
            .Add(s.White(0.2).BandPass(hertz: 2300, q: 0.6).Envelope(attack: 0.0003, hold: 0.004, decay: 0.012), at: 0, gain: 0.8)
            .Add(s.Burst(seconds: 0.5, fromHertz: 6500, toHertz: 900, decay: 0.04).HighPass(140)
                .Envelope(attack: 0.0005, hold: 0.014, decay: 0.055), at: 0, gain: 1.2)
            .Add(motor, at: 0.01, gain: 2)
            .Add(s.White(1).HighPass(3000).LowPass(7500).Envelope(attack: 0.03, hold: 0.05, decay: 0.14), at: 0.02, gain: 0.13)
            .Normalize().Drive(2).Bell(hertz: 3300, q: 0.9, decibels: -2).Treble(above: 6500, decibels: -4).Normalize()
            .Add(Synth.Sweep(seconds: 0.5, fromHertz: s.About(125, 0.05), toHertz: 46, decay: 0.03, phase: 0.9)
                .Envelope(attack: 0.002, hold: 0.012, decay: 0.085), at: 0.002, gain: 0.95);
        return s.Outdoors(launch.Normalize().Drive(1.2), 1, 0.7, 1800, 420);
    }

    public static Signal RocketFlight(Synth s)
    {
        // The drifts get the same 2 s as the loops, and the noises are made 2.3 s long for Loop to
        // bring to that length, so these numbers must change together.
        var flutter = s.Drift(2, 60, 110);
        var swell = s.Drift(2, 2, 7);
        return s.Pink(2.3).LowPass(900).Loop(2).Gain(time => 1.6 + 0.88 * flutter(time))
            .Add(s.White(2.3).BandPass(hertz: 1500, q: 0.7).Loop(2).Gain(time => 0.6 + 0.2 * swell(time)), at: 0, gain: 0.5)
            .Add(s.White(2.3).HighPass(3500).LowPass(7000).Loop(2), at: 0, gain: 0.1)
            .Normalize().Seamless(loop => loop.Drive(1.6));
    }

    /// <summary>
    /// Size scales the main decays directly, the length by its square root and the pitch by the
    /// inverse of that root, so it must be above 0. At 1.25 the sound is built 2.9 s long and the
    /// pressure sweep starts near 94 Hz instead of 105.
    /// </summary>
    public static Signal Explosion(Synth s, double size, int debris = 32)
    {
        double seconds = 2.6 * Math.Sqrt(size);
        double pitch = s.About(1, 0.05) / Math.Sqrt(size);
        var rolling = s.Drift(4, 20, 90);
        // The octave is for small speakers.
        var pressure = Synth.Sweep(seconds, fromHertz: 105 * pitch, toHertz: 33 * pitch, decay: 0.07, phase: 0.9)
            .Envelope(attack: 0.004, hold: 0.03, decay: 0.22 * size)
            .Add(Synth.Sweep(seconds, fromHertz: 190 * pitch, toHertz: 66 * pitch, decay: 0.04, phase: 0.9)
                .Envelope(attack: 0.003, hold: 0.02, decay: 0.09 * size), at: 0, gain: 0.8);

        // The pitch is the one pressure uses, so a larger blast also has a darker fire.
        Signal FireBall() => s.Burst(seconds, 7500, 420 * pitch, 0.085 * size)
            .Envelope(0.0005, 0.03, 0.16 * size).Bell(480 * pitch, 0.8, 4).HighPass(110);
        Signal Rumble() => s.Brown(seconds).LowPass(900).HighPass(90)
            .Gain(time => 1 + 0.5 * rolling(time)).Envelope(0.05, 0.08, 0.38 * size);

        // The noises and blasts are driven hard as one. The pressure wave gets its own Drive and
        // joins later, so its strong lows do not crush the rest in the first one. Debris comes
        // after the last Normalize, so the number of grains does not change the level of the
        // blast.
        var blast = new Signal(seconds)
            .Add(Synth.Blast(1.1), at: 0, gain: 1.2)
            .Add(Synth.Blast(3.2 * size), at: 0.002, gain: 0.9)
            .Add(Synth.Blast(5), at: s.Between(0.008, 0.012), gain: 0.5)
            .Add(s.White(0.2).BandPass(hertz: 2600, q: 0.6).Envelope(attack: 0.0003, hold: 0.003, decay: 0.014), at: 0, gain: 0.8)
            .Add(FireBall(), at: 0, gain: 1.3)
            .Add(Rumble(), at: 0, gain: 1.1)
            .Normalize().Drive(3).Bell(hertz: 3200, q: 0.9, decibels: -2.5).Treble(above: 6000, decibels: -4).Normalize()
            .Punch(decibels: 4, decay: 0.03)
            .Add(pressure.Normalize().Drive(1.6), at: 0.01, gain: 0.52).Normalize().Drive(1.3).Normalize()
            .Add(s.Grains(debris, seconds: 1.5, fall: 0.9, lowHertz: 350, highHertz: 2600, decay: 0.009), at: 0.18, gain: 0.3);
        return s.Outdoors(
            blast, ringTime: 2.2 * Math.Sqrt(size), level: 0.8, brightHertz: 1500, darkHertz: 240, (0.21, 0.14), (0.43, 0.08));
    }

    /// No attack, no treble, a long echo.
    public static Signal FarExplosion(Synth s)
    {
        // Debris is left out, since its treble would sound near. The line starts at 0.15 and takes
        // 25 ms to reach 1, which blunts the crack.
        var dull = Explosion(s, size: 1.1, debris: 0)
            .HighPass(70).LowPass(s.About(850, 0.1)).Bass(below: 260, decibels: -5).Line((0, 0.15), (0.025, 1)).Normalize();
        var rolling = s.Drift(4, 3, 16);
        var rumble = s.Brown(3.4).HighPass(90).LowPass(420).Gain(time => 1 + 0.6 * rolling(time))
            .Envelope(attack: 0.12, hold: 0.2, decay: 0.6);
        // The dull blast returns near 0.34 and 0.71 s, the second time weaker and darker than the
        // first. The returns filter copies, because dull is used three times.
        return dull.Lasting(3.6)
            .Add(rumble, 0.08, 0.8)
            .Add(dull.Copy().LowPass(300), s.About(0.34, 0.08), 0.35)
            .Add(dull.Copy().LowPass(240), s.About(0.71, 0.08), 0.2)
            .Fade(0, 0.6);
    }

    public static Signal Crossbow(Synth s)
    {
        // The string falls from 360 towards 190 Hz with a time constant of 20 ms, so it is at
        // about 253 after the first 20.
        var twang = Synth.Tone(seconds: 0.3, time => 190 + 170 * Math.Exp(-time / 0.02), harmonics: [1, 0.7, 0.6, 0.4, 0.3, 0.2]);
        return new Signal(0.45)
            .Add(s.Click(1.5, 0.05, 1.4), 0, 0.7)
            .Add(twang.Envelope(0.001, 0.004, 0.045), 0.004, 0.5)
            .Add(s.Swish(0.2, 3400, 1100), 0.005, 0.35)
            .Normalize().Drive(1.5).Room(0.2, 0.12);
    }

    /// Coils that charge for half a second: a hum that climbs two octaves.
    public static Signal Charge(Synth s)
    {
        // 4^(time / 0.5) gives 240 Hz at the start and 960 at 0.5 s. The line peaks there and
        // closes in the last 0.05 s.
        var hum = Synth.Tone(seconds: 0.55, time => 240 * Math.Pow(4, time / 0.5), 1, 0.5, 0.35, 0.2);
        return new Signal(0.6)
            .Add(hum.Line((0, 0), (0.08, 0.3), (0.5, 1), (0.55, 0)), at: 0, gain: 0.6)
            .Add(s.Swish(seconds: 0.55, fromHertz: 900, toHertz: 4200), at: 0, gain: 0.25)
            .Room(ringTime: 0.15, mix: 0.1);
    }

    /// <summary>
    /// Two clicks about 18 ms apart, the first one faint, so close that they are heard as a single
    /// double snap.
    /// </summary>
    public static Signal Dry(Synth s) => new Signal(0.14)
        .Add(s.Click(0.8, 0.03, 0.4), 0, 0.35)
        .Add(s.Click(0.95, 0.045, 0.9), s.About(0.018, 0.1))
        .Room(0.12, 0.12);

    /// <summary>
    /// The ring follows the click by 0.07 s and far outlasts it: 0.25 s against 0.04.
    /// </summary>
    public static Signal Pin(Synth s) => new Signal(0.4)
        .Add(s.Click(0.7, 0.04, 0.2), 0, 0.6)
        .Add(s.Shard(s.About(2900, 0.05), 0.25), 0.07, 0.4)
        .Room(0.15, 0.1);

    public static Signal MagazineOut(Synth s)
    {
        // 520 radians a second make the scrape rattle about 83 times a second, between 0.2 and 1
        // of its loudness.
        Signal Scrape() => s.White(0.2).BandPass(s.About(1900, 0.1), 0.9).Gain(time => 0.6 + 0.4 * Math.Sin(time * 520));
        // The scrape runs from 0.02 to 0.18 s, so it is already fading when the heavier click
        // lands at about 0.155.
        return new Signal(0.42)
            .Add(s.Click(size: 0.9, ringTime: 0.03, knock: 0.4), at: 0, gain: 0.7)
            .Add(Scrape().Line((0, 0), (0.04, 1), (0.1, 0.8), (0.16, 0)), at: 0.02, gain: 0.5)
            .Add(s.Click(size: 1.7, ringTime: 0.06, knock: 1.4), at: s.About(0.155, 0.08), gain: 0.8)
            .Room(ringTime: 0.15, mix: 0.12);
    }

    public static Signal MagazineIn(Synth s)
    {
        // Drawn once, since the click, the thud and the latch 0.028 s later must move together. It
        // centres on 0.105 s, where the scrape's line drops to 0, so the sliding stops as the
        // magazine seats.
        double home = s.About(0.105, 0.06);
        return new Signal(0.45)
            .Add(s.White(0.14).BandPass(hertz: s.About(1600, 0.1), q: 0.9).Line((0, 0), (0.05, 0.7), (0.1, 1), (0.105, 0)), at: 0,
                gain: 0.45)
            .Add(s.Click(size: 1.8, ringTime: 0.07, knock: 1.7), home)
            .Add(s.Thud(fromHertz: 230, toHertz: 140, decay: 0.012), home, gain: 0.28)
            .Add(s.Click(size: 0.8, ringTime: 0.035, knock: 0.4), at: home + 0.028, gain: 0.5)
            .Room(ringTime: 0.15, mix: 0.12);
    }

    public static Signal Bolt(Synth s)
    {
        // The moment the bolt meets its rear stop. Pulled runs from 0.01 to 0.135 s and so ends
        // about here. LetGo starts 0.045 s later and lasts 0.07 s, which puts its end at the last
        // click, back + 0.115.
        double back = s.About(0.135, 0.08);
        Signal Pulled() =>
            s.White(0.13).BandPass(time => 1500 + 9000 * time, q: 1.1).Line((0, 0), (0.03, 1), (0.1, 0.7), (0.125, 0));
        // The band falls here where it rises in Pulled. Its centre is still at 1880 Hz after 0.08
        // s, but a much longer noise would take it to 0 near 0.29 s.
        Signal LetGo() =>
            s.White(0.08).BandPass(time => 2600 - 9000 * time, q: 1.1).Line((0, 0), (0.02, 1), (0.06, 0.8), (0.07, 0));
        return new Signal(0.55)
            .Add(s.Click(1, 0.05, 0.5), 0, 0.6)
            .Add(Pulled(), 0.01, 0.4)
            .Add(s.Click(1.35, 0.07, 1), back, 0.75)
            .Add(LetGo(), back + 0.045, 0.35)
            .Add(s.Click(1.25, 0.09, 1.5), back + 0.115)
            .Room(0.16, 0.14);
    }

    /// <summary>
    /// The magazine going in ends at 1.15 s, so it overlaps the bolt by 0.05 s, and the bolt ends
    /// at 1.65 s, within the 1.8. The parts bring their own Room, so none is added here.
    /// </summary>
    public static Signal Reload(Synth s) => new Signal(1.8).Add(MagazineOut(s)).Add(MagazineIn(s), 0.7).Add(Bolt(s), 1.1);
}
