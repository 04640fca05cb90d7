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
        double hertz = s.About(820, 0.22);
        return new Signal(0.55)
            .Add(s.Snap(1800, 0.006), 0, 1.3)
            .Add(s.Sheet(hertz, s.Between(0.28, 0.45), 26, 0.03, 0.1), 0, 0.8)
            .Add(s.Sheet(hertz * 1.37, s.Between(0.12, 0.2), 22, 0.03, 0.05), 0.0012, 0.5)
            .Add(s.Thud(260, 130, 0.016), 0, 0.25)
            .Finish(1.5).Room(0.25, 0.12);
    }

    public static Signal Concrete(Synth s) => new Signal(0.5)
        .Add(s.Snap(900, 0.01), 0, 1.2)
        .Add(s.Thud(240, 95, 0.022), 0, 0.45)
        .Add(s.Burst(0.25, 5200, 800, 0.04).Envelope(0.002, 0.006, 0.04), 0.003, 0.55)
        .Add(s.Grains(16, 0.3, 0.16, 1100, 4200), 0.04, 0.5)
        .Finish(1.8);

    public static Signal Glass(Synth s) => new Signal(0.6)
        .Add(s.Snap(2600, 0.005), 0, 0.9)
        .Add(s.WoodBar(s.About(620, 0.1), 0.05, 0.05), 0, 0.6)
        .Add(s.Scatter(20, 0.28, 0.14, () => s.Shard(s.Between(1900, 6200), s.Between(0.04, 0.16))), 0, 0.32)
        .Finish(1.2).Room(0.2, 0.1);

    public static Signal Wood(Synth s) => new Signal(0.32)
        .Add(s.Snap(1200, 0.005), 0, 0.9)
        .Add(s.WoodBar(s.About(390, 0.18), s.Between(0.07, 0.11), 0.08))
        .Add(s.Thud(200, 120, 0.016), 0, 0.3)
        .Add(s.Grains(7, 0.12, 0.07, 900, 3200, 0.003), 0.012, 0.5)
        .Finish(1.7);

    /// A thud, then grains that fall back.
    public static Signal Sand(Synth s) => new Signal(0.42)
        .Add(s.Thud(150, 62, 0.026), 0, 0.6)
        .Add(s.Burst(0.3, 2600, 480, 0.03).Envelope(0.002, 0.01, 0.032), 0, 1.1)
        .Add(s.White(0.38).BandPass(s.About(2600, 0.1), 0.7).Envelope(0.02, 0.02, 0.06), 0.015, 0.2)
        .Finish(1.8);

    public static Signal Water(Synth s)
    {
        Signal Bubble(double hertz) => Synth.Tone(0.07, time => hertz * (1 + 9 * time), 1, 0.06).Envelope(0.002, 0.002, 0.014);
        return new Signal(0.55)
            .Add(s.Thud(210, 110, 0.018), 0, 0.4)
            .Add(s.Burst(0.4, 5200, 1700, 0.05).HighPass(500).Envelope(0.003, 0.012, 0.06))
            .Add(s.Scatter(9, 0.3, 0.2, () => Bubble(s.PitchBetween(450, 1500))), 0.02, 0.3)
            .Finish(1.3);
    }

    public static Signal Body(Synth s) => new Signal(0.26)
        .Add(s.Thud(185, 78, 0.026), 0, 0.65)
        .Add(s.Burst(0.2, 3200, 420, 0.012).Envelope(0.0006, 0.006, 0.02).Bell(650, 1, 5))
        .Add(s.White(0.1).BandPass(s.About(1700, 0.1), 1.2).Envelope(0.004, 0.003, 0.01), 0.01, 0.5)
        .Finish(2.2);

    /// A helmet rings over the thud, so that the ear tells a head shot at once.
    public static Signal Helmet(Synth s) => Body(s).Lasting(0.5)
        .Add(s.Sheet(s.About(1175, 0.02), 0.35, 5, 0.05, 1.2), 0.002, 0.8)
        .Finish(1.3);

    public static Signal Whizz(Synth s)
    {
        double nearest = s.Between(0.055, 0.085);
        double width = s.Between(0.02, 0.032);
        double pitch = s.About(1, 0.12);
        double Nearness(double time) => 1 / (1 + Math.Pow((time - nearest) / width, 2));
        double Doppler(double time) => pitch * (1500 - 650 * Math.Atan((time - nearest) / (width * 0.8)));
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
        double spin = s.Between(32, 55) * Math.Tau;
        double Pitch(double time) => (to + (from - to) * Math.Exp(-time / fall)) * (1 + 0.03 * Math.Sin(time * spin));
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
        for (double gain = 1; gain > 0.06; gain *= s.Between(0.55, 0.72))
        {
            var brass = Synth.Strike(
                0.13, 0.05, new(hertz, s.Between(0.5, 1), 0.1), new(hertz * 1.47, s.Between(0.4, 0.9), 0.075),
                new(hertz * 2.09, s.Between(0.2, 0.6), 0.05), new(hertz * 0.38, 0.3, 0.02));
            sound.Add(brass, at, gain).Add(s.Snap(2200, 0.0015), at, gain / 2);
            at += gap;
            gap *= s.Between(0.58, 0.72);
        }
        return sound.Normalize().Treble(7500, -4).Room(0.2, 0.1);
    }

    public static Signal CrateBreaks(Synth s)
    {
        Signal Plank() => s.WoodBar(s.PitchBetween(240, 1440), s.Between(0.05, 0.12), 0.07);
        return new Signal(1.1)
            .Add(s.Thud(170, 75, 0.04), 0, 0.55)
            .Add(s.Burst(0.3, 5500, 600, 0.03).Envelope(0.0005, 0.01, 0.035), 0, 0.9)
            .Add(s.Scatter(9, 0.09, 1, Plank), 0, 0.9)
            .Add(s.Scatter(21, 0.7, 0.35, Plank), 0.08, 0.36)
            .Add(s.Grains(44, 0.5, 0.2, 900, 4500, 0.005), 0.005, 1.3)
            .Finish(2.4).Room(0.25, 0.12);
    }

    public static Signal PaneBreaks(Synth s) => Shatter(s, 1500, 6900, 0.2, 110);

    public static Signal PotBreaks(Synth s) => Shatter(s, 650, 2800, 0.07, 46);

    public static Signal BagBursts(Synth s) => Sand(s).Lasting(1)
        .Add(s.Grains(30, 0.1, 1, 700, 2400, 0.003), 0, 0.8)
        .Add(s.Pink(0.9).BandPass(2200, 0.6).Envelope(0.06, 0.1, 0.16), 0.05, 0.6)
        .Finish(1.4);

    public static Signal BarrelExplodes(Synth s) => WeaponSounds.Explosion(s, 0.85)
        .Add(s.Sheet(s.About(165, 0.08), 0.9, 26, 0.2), 0.004, 0.5)
        .Add(s.Sheet(s.About(230, 0.08), 0.5, 20, 0.15), s.Between(0.75, 1), 0.16)
        .Add(s.Sheet(s.About(230, 0.08), 0.4, 20, 0.15), s.Between(1.15, 1.3), 0.09)
        .Add(FireBall(s), 0.05)
        .Normalize().Drive(1.6);

    static Signal FireBall(Synth s) => s.Pink(1.6)
        .BandPass(time => 320 + 900 * Math.Exp(-Math.Pow((time - 0.3) / 0.25, 2)), 0.8)
        .Line(0, 0, 0.25, 1, 0.5, 0.6, 1.5, 0);

    static Signal Shatter(Synth s, double lowHertz, double highHertz, double ringTime, int shards)
    {
        Signal Piece() => s.Shard(s.PitchBetween(lowHertz, highHertz), ringTime * s.Between(0.2, 1));
        return new Signal(1.4)
            .Add(s.Snap(1800, 0.012))
            .Add(s.WoodBar(420, 0.07, 0.05), 0, 0.7)
            .Add(s.Burst(0.3, highHertz * 1.2, highHertz / 2, 0.05).HighPass(lowHertz).Envelope(0.0005, 0.01, 0.04), 0, 0.5)
            .Add(s.Scatter(shards / 3, 0.1, 1, Piece), 0, 0.3)
            .Add(s.Scatter(shards * 2 / 3, 1, 0.38, Piece), 0.07, 0.26)
            .Finish(1.7).Room(0.3, 0.12);
    }

    static Signal Finish(this Signal sound, double drive) => sound.Normalize().Drive(drive).Treble(6500, -3);
}
