/*
 * Holds the recipes for bullet impacts, near misses, falling casings and breaking objects.
 * Register lists them under the names the game plays; several are public because other recipes
 * build on them. A recipe typically sums a sharp attack, a low thud and some material of its own,
 * such as ringing sheets, shards or grains, then goes through Finish, with any room or outdoor
 * tail added last. Scatter takes a function rather than a signal, so that the pieces of one break
 * can differ. The two shattering sounds share Shatter and differ only in its numbers.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// What bullets do to things, and things that break.
static class ImpactSounds
{
    [SoundList]
    static void Register()
    {
        Family("impact/metal", "Impacts", -14, Metal, takes: 10);
        Family("impact/concrete", "Impacts", -14, Concrete);
        Family("impact/glass", "Impacts", -14, Glass);
        Family("impact/wood", "Impacts", -14, Wood);
        Family("impact/sand", "Impacts", -14, Sand);
        Family("impact/water", "Impacts", -15, Water);
        Family("impact/body", "Impacts", -15, Body);
        Family("impact/headshot", "Impacts", -12, Helmet);
        Family("impact/whizz", "Impacts", -15, Whizz, takes: 10);
        Family("impact/ricochet", "Impacts", -15, Ricochet);
        Family("impact/casing", "Impacts", -20, Casing);
        Family("impact/crate_break", "Impacts", -11, CrateBreaks);
        Family("impact/glass_break", "Impacts", -12, PaneBreaks, takes: 3);
        Family("impact/pot_break", "Impacts", -12, PotBreaks, takes: 3);
        Family("impact/bag_break", "Impacts", -13, BagBursts, takes: 3);
        Family("impact/barrel_explosion", "Explosions", -10, BarrelExplodes, takes: 3);
    }

    public static Signal Metal(Synth s)
    {
        // Both sheets hang on this one pitch, the second 1.37 times higher, so they shift together
        // from take to take and still sound like one plate.
        double hertz = s.About(820, 0.22);
        return new Signal(0.55)
            .Add(s.Snap(hertz: 1800, decay: 0.006), at: 0, gain: 1.3)
            .Add(s.Sheet(hertz, ringTime: s.Between(0.28, 0.45), ringings: 26, contact: 0.03, tilt: 0.1), at: 0, gain: 0.8)
            .Add(s.Sheet(lowestHertz: hertz * 1.37, ringTime: s.Between(0.12, 0.2), ringings: 22, contact: 0.03, tilt: 0.05),
                at: 0.0012, gain: 0.5)
            .Add(s.Thud(fromHertz: 260, toHertz: 130, decay: 0.016), at: 0, gain: 0.25)
            .Finish(1.5).Room(ringTime: 0.25, mix: 0.12);
    }

    /// <summary>
    /// Snap and thud land together, the dust burst 3 ms later, and the crumbs only after 40 ms, so
    /// that they are heard apart from the hit.
    /// </summary>
    public static Signal Concrete(Synth s) => new Signal(0.5)
        .Add(s.Snap(hertz: 900, decay: 0.01), at: 0, gain: 1.2)
        .Add(s.Thud(fromHertz: 240, toHertz: 95, decay: 0.022), at: 0, gain: 0.45)
        .Add(s.Burst(seconds: 0.25, fromHertz: 5200, toHertz: 800, decay: 0.04).Envelope(attack: 0.002, hold: 0.006, decay: 0.04),
            at: 0.003, gain: 0.55)
        .Add(s.Grains(count: 16, seconds: 0.3, fall: 0.16, lowHertz: 1100, highHertz: 4200), at: 0.04, gain: 0.5)
        .Finish(1.8);

    /// <summary>
    /// The shard recipe is a lambda, so each of the 20 pieces gets its own pitch and ring time.
    /// </summary>
    public static Signal Glass(Synth s) => new Signal(0.6)
        .Add(s.Snap(hertz: 2600, decay: 0.005), at: 0, gain: 0.9)
        .Add(s.WoodBar(hertz: s.About(620, 0.1), ringTime: 0.05, contact: 0.05), at: 0, gain: 0.6)
        .Add(s.Scatter(count: 20, seconds: 0.28, fall: 0.14,
            () => s.Shard(hertz: s.Between(1900, 6200), ringTime: s.Between(0.04, 0.16))), at: 0, gain: 0.32)
        .Finish(1.2).Room(ringTime: 0.2, mix: 0.1);

    public static Signal Wood(Synth s) => new Signal(0.32)
        .Add(s.Snap(hertz: 1200, decay: 0.005), at: 0, gain: 0.9)
        .Add(s.WoodBar(hertz: s.About(390, 0.18), ringTime: s.Between(0.07, 0.11), contact: 0.08))
        .Add(s.Thud(fromHertz: 200, toHertz: 120, decay: 0.016), at: 0, gain: 0.3)
        .Add(s.Grains(count: 7, seconds: 0.12, fall: 0.07, lowHertz: 900, highHertz: 3200, decay: 0.003), at: 0.012, gain: 0.5)
        .Finish(1.7);

    /// A thud, then grains that fall back.
    public static Signal Sand(Synth s) => new Signal(0.42)
        .Add(s.Thud(fromHertz: 150, toHertz: 62, decay: 0.026), at: 0, gain: 0.6)
        .Add(s.Burst(seconds: 0.3, fromHertz: 2600, toHertz: 480, decay: 0.03).Envelope(attack: 0.002, hold: 0.01, decay: 0.032),
            at: 0, gain: 1.1)
        .Add(s.White(0.38).BandPass(hertz: s.About(2600, 0.1), q: 0.7).Envelope(attack: 0.02, hold: 0.02, decay: 0.06), at: 0.015,
            gain: 0.2)
        .Finish(1.8);

    /// <summary>
    /// Also used by the harbour's lapping water, which dulls and repeats it; a change here is heard
    /// there as well.
    /// </summary>
    public static Signal Water(Synth s)
    {
        // The pitch rises as the bubble sounds: after 0.07 s it is 1.63 times the start, so 450 Hz
        // ends near 733 Hz.
        Signal Bubble(double hertz) => Synth.Tone(seconds: 0.07, time => hertz * (1 + 9 * time), 1, 0.06)
            .Envelope(attack: 0.002, hold: 0.002, decay: 0.014);
        return new Signal(0.55)
            .Add(s.Thud(fromHertz: 210, toHertz: 110, decay: 0.018), at: 0, gain: 0.4)
            .Add(s.Burst(seconds: 0.4, fromHertz: 5200, toHertz: 1700, decay: 0.05).HighPass(500)
                .Envelope(attack: 0.003, hold: 0.012, decay: 0.06))
            .Add(s.Scatter(count: 9, seconds: 0.3, fall: 0.2, () => Bubble(s.PitchBetween(450, 1500))), at: 0.02, gain: 0.3)
            .Finish(1.3);
    }

    /// <summary>
    /// Helmet starts from this finished sound and finishes it again, so the drive here also colours
    /// the head shot.
    /// </summary>
    public static Signal Body(Synth s) => new Signal(0.26)
        .Add(s.Thud(fromHertz: 185, toHertz: 78, decay: 0.026), at: 0, gain: 0.65)
        .Add(s.Burst(seconds: 0.2, fromHertz: 3200, toHertz: 420, decay: 0.012)
            .Envelope(attack: 0.0006, hold: 0.006, decay: 0.02).Bell(hertz: 650, q: 1, decibels: 5))
        .Add(s.White(0.1).BandPass(hertz: s.About(1700, 0.1), q: 1.2).Envelope(attack: 0.004, hold: 0.003, decay: 0.01), at: 0.01,
            gain: 0.5)
        .Finish(2.2);

    /// A helmet rings over the thud, so that the ear tells a head shot at once.
    public static Signal Helmet(Synth s) => Body(s).Lasting(0.5)
        .Add(s.Sheet(lowestHertz: s.About(1175, 0.02), ringTime: 0.35, ringings: 5, contact: 0.05, tilt: 1.2), at: 0.002,
            gain: 0.8)
        .Finish(1.3);

    public static Signal Whizz(Synth s)
    {
        // The moment the bullet passes closest. Loudness, pitch and the crack below all hang on
        // it.
        double nearest = s.Between(0.055, 0.085);
        double width = s.Between(0.02, 0.032);
        double pitch = s.About(1, 0.12);
        // 1 at the closest moment, 0.5 one width away and 0.2 two widths away.
        double Nearness(double time) => 1 / (1 + Math.Pow((time - nearest) / width, 2));
        // High before the pass and low after it, steepest at the pass itself. Before the random
        // pitch factor it is 1500 Hz at the closest moment, about 2010 Hz 0.8 widths earlier and
        // 990 Hz 0.8 widths later. The arctangent bounds it between roughly 480 and 2520 Hz, so
        // the band never reaches zero.
        double Doppler(double time) => pitch * (1500 - 650 * Math.Atan((time - nearest) / (width * 0.8)));
        // The upper band takes Nearness twice, so it swells and fades faster than the lower one.
        // The crack is added after Normalize, 4 ms before the closest moment; nearest is at least
        // 0.055, so that time stays positive.
        return s.White(0.34).BandPass(Doppler, 3).Gain(Nearness)
            .Add(s.White(0.34).BandPass(time => 2.1 * Doppler(time), 2).Gain(Nearness).Gain(Nearness), 0, 0.45)
            .Add(Synth.Tone(0.34, time => 0.55 * Doppler(time), 1, 0.4, 0.2).Gain(Nearness), 0, 0.06)
            .Fade(0.006, 0.08).Normalize()
            .Add(Synth.Blast(0.18).LowPass(6000), nearest - 0.004, 0.35)
            .Finish(1.2);
    }

    /// A tumbling bullet: a falling whistle of noise, for a clean tone would sound like a ray gun.
    public static Signal Ricochet(Synth s)
    {
        double from = s.Between(2100, 3000);
        double to = from * s.Between(0.42, 0.55);
        double fall = s.Between(0.22, 0.38);
        // Turns per second made into radians per second, for the sines below.
        double spin = s.Between(32, 55) * Math.Tau;
        // Slides from one pitch towards the other with a 3 % wobble. From 2500 to 1250 Hz with a
        // fall of 0.3 s, it has reached about 1710 Hz after 0.3 s, wobble aside.
        double Pitch(double time) => (to + (from - to) * Math.Exp(-time / fall)) * (1 + 0.03 * Math.Sin(time * spin));
        // A band this narrow lets little noise through, hence the gain of 2.6. The closing gain
        // swings between 0.1 and 1 on the same sine as the pitch wobble, so each turn is loudest
        // where it is highest.
        var whistle = s.White(0.8).BandPass(Pitch, 16).Gain(2.6)
            .Add(s.White(0.8).BandPass(time => 1.9 * Pitch(time), 7), 0, 0.6)
            .Add(Synth.Tone(0.8, Pitch, 1, 0.1, 0.03), 0, 0.2)
            .Gain(time => (0.55 + 0.45 * Math.Sin(time * spin)) * Math.Exp(-time / 0.17)).Fade(0.004, 0.1);
        var hit = new Signal(0.85)
            .Add(s.Snap(1500, 0.005), 0, 0.9)
            .Add(s.Sheet(s.About(900, 0.15), 0.1, 9, 0.1), 0, 0.4)
            .Add(whistle, 0.004);
        return s.Outdoors(hit.Finish(1.2), 0.7, 0.5, 2600, 700);
    }

    public static Signal Casing(Synth s)
    {
        var sound = new Signal(0.75);
        double hertz = s.About(3300, 0.1);
        double gap = s.Between(0.1, 0.15);
        double at = 0;
        // Each bounce keeps 0.55 to 0.72 of the last one's gain, which gives five to nine bounces
        // before 0.06 is reached. The gaps shrink in a like way: even from 0.15 s at 0.72 they add
        // up to less than 0.54 s, so the last ring fits in the 0.75 s signal.
        for (double gain = 1; gain > 0.06; gain *= s.Between(0.55, 0.72))
        {
            // The pitches stay fixed for the whole fall while the gains are drawn anew, so it is
            // one casing landing on different sides.
            var brass = Synth.Strike(
                seconds: 0.13, contactMilliseconds: 0.05, new(hertz, Gain: s.Between(0.5, 1), Seconds: 0.1),
                new(Hertz: hertz * 1.47, Gain: s.Between(0.4, 0.9), Seconds: 0.075),
                new(Hertz: hertz * 2.09, Gain: s.Between(0.2, 0.6), Seconds: 0.05),
                new(Hertz: hertz * 0.38, Gain: 0.3, Seconds: 0.02));
            sound.Add(brass, at, gain).Add(s.Snap(2200, 0.0015), at, gain / 2);
            at += gap;
            gap *= s.Between(0.58, 0.72);
        }
        return sound.Normalize().Treble(7500, -4).Room(0.2, 0.1);
    }

    public static Signal CrateBreaks(Synth s)
    {
        // Handed to Scatter as a function, so that every splinter has its own pitch and length.
        // Nine fall at once with the blow; 21 quieter ones trail after it.
        Signal Plank() => s.WoodBar(s.PitchBetween(240, 1440), s.Between(0.05, 0.12), 0.07);
        return new Signal(1.1)
            .Add(s.Thud(fromHertz: 170, toHertz: 75, decay: 0.04), at: 0, gain: 0.55)
            .Add(s.Burst(seconds: 0.3, fromHertz: 5500, toHertz: 600, decay: 0.03)
                .Envelope(attack: 0.0005, hold: 0.01, decay: 0.035), at: 0, gain: 0.9)
            .Add(s.Scatter(count: 9, seconds: 0.09, fall: 1, Plank), at: 0, gain: 0.9)
            .Add(s.Scatter(count: 21, seconds: 0.7, fall: 0.35, Plank), at: 0.08, gain: 0.36)
            .Add(s.Grains(count: 44, seconds: 0.5, fall: 0.2, lowHertz: 900, highHertz: 4500, decay: 0.005), at: 0.005, gain: 1.3)
            .Finish(2.4).Room(ringTime: 0.25, mix: 0.12);
    }

    /// <summary>
    /// Shards are split by whole-number division: 110 gives 36 at once and 73 afterwards, 109 in
    /// all.
    /// </summary>
    public static Signal PaneBreaks(Synth s) => Shatter(s, 1500, 6900, 0.2, 110);

    /// <summary>
    /// Lower, shorter and fewer pieces than the pane: 46 gives 15 and 30.
    /// </summary>
    public static Signal PotBreaks(Synth s) => Shatter(s, 650, 2800, 0.07, 46);

    /// <summary>
    /// Sand lasts 0.42 s, so it is first stretched to 1 s to hold the dust, which runs from 0.05 to
    /// 0.95 s.
    /// </summary>
    public static Signal BagBursts(Synth s) => Sand(s).Lasting(1)
        .Add(s.Grains(count: 30, seconds: 0.1, fall: 1, lowHertz: 700, highHertz: 2400, decay: 0.003), at: 0, gain: 0.8)
        .Add(s.Pink(0.9).BandPass(hertz: 2200, q: 0.6).Envelope(attack: 0.06, hold: 0.1, decay: 0.16), at: 0.05, gain: 0.6)
        .Finish(1.4);

    /// <summary>
    /// The explosion comes from the weapon recipes. One sheet rings with the blast, and two quieter
    /// ones follow about one second later, like torn metal coming down.
    /// </summary>
    public static Signal BarrelExplodes(Synth s) => WeaponSounds.Explosion(s, size: 0.85)
        .Add(s.Sheet(lowestHertz: s.About(165, 0.08), ringTime: 0.9, ringings: 26, contact: 0.2), at: 0.004, gain: 0.5)
        .Add(s.Sheet(lowestHertz: s.About(230, 0.08), ringTime: 0.5, ringings: 20, contact: 0.15), at: s.Between(0.75, 1),
            gain: 0.16)
        .Add(s.Sheet(lowestHertz: s.About(230, 0.08), ringTime: 0.4, ringings: 20, contact: 0.15), at: s.Between(1.15, 1.3),
            gain: 0.09)
        .Add(FireBall(s), at: 0.05)
        .Normalize().Drive(1.6);

    /// <summary>
    /// The band opens to 1220 Hz at 0.3 s and closes again; 0.25 s to either side it is near 650
    /// Hz. The loudness peaks slightly earlier, at 0.25 s.
    /// </summary>
    static Signal FireBall(Synth s) => s.Pink(1.6)
        .BandPass(time => 320 + 900 * Math.Exp(-Math.Pow((time - 0.3) / 0.25, 2)), q: 0.8)
        .Line((0, 0), (0.25, 1), (0.5, 0.6), (1.5, 0));

    /// <summary>
    /// The pitch range also sets the burst: it starts at 1.2 times the upper limit, falls to half
    /// of it, and loses what lies below the lower limit. ringTime is the longest ring; a piece gets
    /// between a fifth of it and the whole.
    /// </summary>
    static Signal Shatter(Synth s, double lowHertz, double highHertz, double ringTime, int shards)
    {
        Signal Piece() => s.Shard(s.PitchBetween(lowHertz, highHertz), ringTime * s.Between(0.2, 1));
        return new Signal(1.4)
            .Add(s.Snap(hertz: 1800, decay: 0.012))
            .Add(s.WoodBar(hertz: 420, ringTime: 0.07, contact: 0.05), at: 0, gain: 0.7)
            .Add(s.Burst(seconds: 0.3, fromHertz: highHertz * 1.2, toHertz: highHertz / 2, decay: 0.05).HighPass(lowHertz)
                .Envelope(attack: 0.0005, hold: 0.01, decay: 0.04), at: 0, gain: 0.5)
            .Add(s.Scatter(count: shards / 3, seconds: 0.1, fall: 1, Piece), at: 0, gain: 0.3)
            .Add(s.Scatter(count: shards * 2 / 3, seconds: 1, fall: 0.38, Piece), at: 0.07, gain: 0.26)
            .Finish(1.7).Room(ringTime: 0.3, mix: 0.12);
    }

    /// <summary>
    /// The level is evened out first so that drive means the same for every recipe, and the treble
    /// is cut afterwards because saturation adds overtones. Rooms and tails belong after this call,
    /// or they would be distorted with the hit.
    /// </summary>
    static Signal Finish(this Signal sound, double drive) => sound.Normalize().Drive(drive).Treble(6500, -3);
}
