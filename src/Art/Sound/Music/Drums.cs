namespace Halvex.Art;

/// Drums and cymbals; only a note's force matters to them.
static class Drums
{
    public static readonly Dictionary<string, Func<Synth, Note, Signal>> ByName = new()
    {
        ["kick"] = (s, note) => Kick(s).Normalize(0.95 * note.Force),
        ["softkick"] = (s, note) => SoftKick(s).Normalize(0.9 * note.Force),
        ["snare"] = (s, note) => Snare(s, note.Brightness).Normalize(0.85 * note.Force),
        ["brush"] = (s, note) => Brush(s).Normalize(0.4 * note.Force),
        ["rim"] = (s, note) => Rim(s).Normalize(0.6 * note.Force).Room(0.3, 0.15),
        ["hat"] = (s, note) => Hat(s, 0.075).Normalize(0.5 * note.Force),
        ["openhat"] = (s, note) => Hat(s, 0.42).Normalize(0.5 * note.Force),
        ["shaker"] = (s, note) => Shaker(s).Normalize(0.42 * note.Force),
        ["congahi"] = (s, note) => Conga(s, 262, note.Brightness).Normalize(0.75 * note.Force),
        ["congalo"] = (s, note) => Conga(s, 186, note.Brightness).Normalize(0.75 * note.Force),
        ["tom"] = (s, note) => Tom(s, 112).Normalize(0.85 * note.Force),
        ["taiko"] = (s, note) => BigDrum(s, s.About(66, 0.015), note.Brightness).Normalize(0.95 * note.Force),
        ["crash"] = (s, note) => Cymbal(s, 2.6).Normalize(0.5 * note.Force).Fade(0.001, 0.03),
        ["swell"] = (s, note) => Swell(s).Normalize(0.5 * note.Force).Fade(0.001, 0.03),
    };

    static Signal Kick(Synth s) => Synth.Sweep(0.45, 190, 52, 0.019, 0.3).Envelope(0.0008, 0.01, 0.085).Drive(1.8)
        .Add(s.Burst(0.08, 6000, 1800, 0.005).HighPass(500).Envelope(0.0004, 0.002, 0.006), 0, 1.5)
        .Add(Synth.Strike(0.1, 0.1, new(210, 0.5, 0.07), new(390, 0.35, 0.05)))
        .Normalize().Drive(1.7);

    static Signal SoftKick(Synth s) => Synth.Sweep(0.35, 140, 56, 0.02, 0.2).Envelope(0.002, 0.01, 0.065)
        .Add(s.Burst(0.08, 2600, 800, 0.007).HighPass(250).Envelope(0.0012, 0.002, 0.009), 0, 0.9)
        .Add(Synth.Strike(0.1, 0.3, new(180, 0.4, 0.07), new(320, 0.25, 0.05)));

    static Signal Snare(Synth s, double brightness) => Synth
        .Strike(0.3, 0.1, new(s.About(196, 0.01), 1, 0.17), new(335, 0.8, 0.12), new(480, 0.45, 0.08), new(760, 0.25, 0.05))
        .Normalize()
        .Add(s.Burst(0.3, 5200, 2600, 0.04).HighPass(700).Envelope(0.0006, 0.008, 0.05 * brightness), 0, 0.55)
        .Add(s.Snap(2500, 0.004), 0, 0.5)
        .Normalize().Drive(1.9).Treble(7500, -4).Room(0.28, 0.14);

    static Signal Brush(Synth s) =>
        s.White(0.25).BandPass(s.About(2600, 0.05), 0.5).Envelope(0.012, 0.012, 0.045).Treble(6500, -3);

    static Signal Rim(Synth s) => s.WoodBar(s.About(820, 0.01), 0.06, 0.08).Add(s.Snap(2000, 0.0025), 0, 0.2);

    static Signal Shaker(Synth s) => s.White(0.12).BandPass(s.About(5600, 0.04), 1).Envelope(s.About(0.022, 0.1), 0.003, 0.016);

    static Signal Hat(Synth s, double ringTime)
    {
        // It is the same cymbal at every stroke.
        var metal = new Synth(77);
        var ringings = Enumerable.Range(0, 26).Select(_ => new Ringing(
            Hertz: s.About(metal.Between(3600, 11500), 0.002),
            Gain: metal.Between(0.3, 1),
            Seconds: ringTime * metal.Between(0.6, 1.2)));
        return Synth.Strike(ringTime + 0.03, 0.02, ringings).Normalize()
            .Add(s.White(ringTime + 0.03).HighPass(5500).Envelope(0.0005, 0.001, ringTime * 0.21), 0, 0.45)
            .HighPass(3500).LowPass(10500).Fade(0, 0.02);
    }

    static Signal Conga(Synth s, double hertz, double brightness) => Synth
        .Strike(
            0.45, 0.25, new(s.About(hertz, 0.01), 1, 0.3), new(hertz * 1.58, 0.35, 0.12),
            new(hertz * 2.24, 0.3, 0.09), new(hertz * 2.92, 0.18, 0.06))
        .Add(Synth.Sweep(0.1, hertz * 1.35, hertz, 0.012).Envelope(0.001, 0.004, 0.02), 0, 0.4)
        .Add(s.Burst(0.04, 4200, 1300, 0.005).Envelope(0.0006, 0.001, 0.006), 0, 0.35 * brightness)
        .Normalize().Drive(1.3);

    static Signal Tom(Synth s, double hertz) => Synth.Sweep(0.5, hertz * 1.6, hertz, 0.03, 0.3).Envelope(0.001, 0.01, 0.12)
        .Add(Synth.Strike(0.4, 0.12, new(hertz * 1.59, 0.6, 0.24), new(hertz * 2.3, 0.5, 0.16), new(hertz * 3.4, 0.35, 0.1)))
        .Add(s.Burst(0.08, 5000, 1200, 0.008).HighPass(300).Envelope(0.0006, 0.002, 0.011), 0, 1.4)
        .Normalize().Drive(1.8);

    static Signal BigDrum(Synth s, double hertz, double brightness) => Synth
        .Sweep(1.1, hertz * 1.7, hertz, 0.045, 0.3).Envelope(0.0015, 0.015, 0.21)
        .Add(Synth.Strike(
            0.8, 0.15, new(hertz * 1.6, 0.7, 0.5), new(hertz * 2.3, 0.65, 0.38), new(hertz * 3.2, 0.5, 0.26),
            new(hertz * 4.4, 0.4, 0.18), new(hertz * 6.1, 0.25, 0.12)))
        .Add(s.Burst(0.2, 3600, 450, 0.018).Envelope(0.0008, 0.004, 0.026), 0, 1.5 * brightness)
        .Normalize().Drive(2.1).Room(0.8, 0.22, 0.9, 2600);

    static Signal Cymbal(Synth s, double seconds)
    {
        var ringings = Enumerable.Range(0, 110).Select(_ => s.PitchBetween(380, 9900)).Select(hertz => new Ringing(
            hertz,
            Gain: s.Between(0.3, 1) * Math.Min(1, hertz / 2500),
            Seconds: 2.6 * Math.Sqrt(1500 / Math.Max(1500, hertz)) * s.Between(0.5, 1)));
        return Synth.Strike(seconds, 0.01, ringings).Normalize()
            .Add(s.White(seconds).HighPass(2600).Envelope(0.002, 0.02, 0.22), 0, 0.35)
            .LowPass(9500);
    }

    static Signal Swell(Synth s) => Cymbal(s, 2).Reverse().Gain(time => Math.Pow(time / 2, 1.2));
}
