/*
 * Makes each drum stroke from layers: a falling sweep or a set of ringing partials for the body,
 * and noise for the attack. Band finds out through ByName whether a track is a drum, and each
 * entry there runs a recipe and then sets its level from the note's force. Random variation comes
 * from the Synth passed in, so the order in which a recipe draws from it shapes the result.
 */
namespace Halvex.Art;

/// Drums and cymbals; only a note's force matters to them.
static class Drums
{
    /// <summary>
    /// Force is applied after the recipe, so it does not change how hard Drive works inside. Only
    /// the snare, the congas and the taiko also use the note's brightness. A name listed here gives
    /// its track four rounds of each note in Band instead of two, and half the timing scatter.
    /// </summary>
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

    /// <summary>
    /// The first Drive touches only the sweep, since the click and the partials are added after it.
    /// The second works on the whole mix, brought to a set level first so that it always bends the
    /// sound alike.
    /// </summary>
    static Signal Kick(Synth s) => Synth.Sweep(seconds: 0.45, fromHertz: 190, toHertz: 52, decay: 0.019, phase: 0.3)
        .Envelope(attack: 0.0008, hold: 0.01, decay: 0.085).Drive(1.8)
        .Add(s.Burst(seconds: 0.08, fromHertz: 6000, toHertz: 1800, decay: 0.005).HighPass(500)
            .Envelope(attack: 0.0004, hold: 0.002, decay: 0.006), at: 0, gain: 1.5)
        .Add(Synth.Strike(seconds: 0.1, contactMilliseconds: 0.1, new(Hertz: 210, Gain: 0.5, Seconds: 0.07),
            new(Hertz: 390, Gain: 0.35, Seconds: 0.05)))
        .Normalize().Drive(1.7);

    /// <summary>
    /// It has a slower attack than the kick, 2 ms against 0.8, a click that starts at 2600 Hz
    /// instead of 6000, and no Drive.
    /// </summary>
    static Signal SoftKick(Synth s) => Synth.Sweep(seconds: 0.35, fromHertz: 140, toHertz: 56, decay: 0.02, phase: 0.2)
        .Envelope(attack: 0.002, hold: 0.01, decay: 0.065)
        .Add(s.Burst(seconds: 0.08, fromHertz: 2600, toHertz: 800, decay: 0.007).HighPass(250)
            .Envelope(attack: 0.0012, hold: 0.002, decay: 0.009), at: 0, gain: 0.9)
        .Add(Synth.Strike(seconds: 0.1, contactMilliseconds: 0.3, new(Hertz: 180, Gain: 0.4, Seconds: 0.07),
            new(Hertz: 320, Gain: 0.25, Seconds: 0.05)));

    /// <summary>
    /// Brightness stretches the noise's decay rather than raising its gain. The body is normalized
    /// before the noise joins, which keeps the balance between them fixed.
    /// </summary>
    static Signal Snare(Synth s, double brightness) => Synth
        .Strike(seconds: 0.3, contactMilliseconds: 0.1, new(Hertz: s.About(196, 0.01), Gain: 1, Seconds: 0.17),
            new(Hertz: 335, Gain: 0.8, Seconds: 0.12), new(Hertz: 480, Gain: 0.45, Seconds: 0.08),
            new(Hertz: 760, Gain: 0.25, Seconds: 0.05))
        .Normalize()
        .Add(s.Burst(seconds: 0.3, fromHertz: 5200, toHertz: 2600, decay: 0.04).HighPass(700)
            .Envelope(attack: 0.0006, hold: 0.008, decay: 0.05 * brightness), at: 0, gain: 0.55)
        .Add(s.Snap(hertz: 2500, decay: 0.004), at: 0, gain: 0.5)
        .Normalize().Drive(1.9).Treble(above: 7500, decibels: -4).Room(ringTime: 0.28, mix: 0.14);

    static Signal Brush(Synth s) =>
        s.White(0.25).BandPass(hertz: s.About(2600, 0.05), q: 0.5).Envelope(attack: 0.012, hold: 0.012, decay: 0.045)
            .Treble(above: 6500, decibels: -3);

    static Signal Rim(Synth s) => s.WoodBar(hertz: s.About(820, 0.01), ringTime: 0.06, contact: 0.08)
        .Add(s.Snap(hertz: 2000, decay: 0.0025), at: 0, gain: 0.2);

    /// <summary>
    /// The attack, about 22 ms, is longer than the decay, so the noise swells into the stroke
    /// instead of hitting.
    /// </summary>
    static Signal Shaker(Synth s) => s.White(0.12).BandPass(hertz: s.About(5600, 0.04), q: 1)
        .Envelope(attack: s.About(0.022, 0.1), hold: 0.003, decay: 0.016);

    static Signal Hat(Synth s, double ringTime)
    {
        // It is the same cymbal at every stroke.
        var metal = new Synth(77);
        // The fixed seed gives closed and open hats the same pitches, and `s` shifts each by only
        // a trace. The lengths scale with the ring time: 0.075 gives partials of 0.045 to 0.09
        // seconds. The draws happen when the sequence is read, and a second reading would go on to
        // new numbers.
        var ringings = Enumerable.Range(0, 26).Select(_ => new Ringing(
            Hertz: s.About(metal.Between(3600, 11500), 0.002),
            Gain: metal.Between(0.3, 1),
            Seconds: ringTime * metal.Between(0.6, 1.2)));
        // An open hat's partials can be given up to 0.504 seconds while the sound lasts 0.45, so
        // the end needs the fade.
        return Synth.Strike(ringTime + 0.03, 0.02, ringings).Normalize()
            .Add(s.White(ringTime + 0.03).HighPass(5500).Envelope(0.0005, 0.001, ringTime * 0.21), 0, 0.45)
            .HighPass(3500).LowPass(10500).Fade(0, 0.02);
    }

    /// <summary>
    /// Only the lowest partial is varied; the others and the sweep keep to the given pitch. At 262
    /// Hz the sweep starts near 354 and the second partial lies near 414. Brightness scales just
    /// the slap of noise.
    /// </summary>
    static Signal Conga(Synth s, double hertz, double brightness) => Synth
        .Strike(
            seconds: 0.45, contactMilliseconds: 0.25, new(Hertz: s.About(hertz, 0.01), Gain: 1, Seconds: 0.3),
            new(Hertz: hertz * 1.58, Gain: 0.35, Seconds: 0.12),
            new(Hertz: hertz * 2.24, Gain: 0.3, Seconds: 0.09), new(Hertz: hertz * 2.92, Gain: 0.18, Seconds: 0.06))
        .Add(Synth.Sweep(seconds: 0.1, fromHertz: hertz * 1.35, hertz, decay: 0.012)
            .Envelope(attack: 0.001, hold: 0.004, decay: 0.02), at: 0, gain: 0.4)
        .Add(s.Burst(seconds: 0.04, fromHertz: 4200, toHertz: 1300, decay: 0.005)
            .Envelope(attack: 0.0006, hold: 0.001, decay: 0.006), at: 0, gain: 0.35 * brightness)
        .Normalize().Drive(1.3);

    /// <summary>
    /// All pitches follow from `hertz`: 112 gives a sweep down from about 179 and partials near
    /// 178, 258 and 381.
    /// </summary>
    static Signal Tom(Synth s, double hertz) => Synth.Sweep(seconds: 0.5, fromHertz: hertz * 1.6, hertz, decay: 0.03, phase: 0.3)
        .Envelope(attack: 0.001, hold: 0.01, decay: 0.12)
        .Add(Synth.Strike(seconds: 0.4, contactMilliseconds: 0.12, new(Hertz: hertz * 1.59, Gain: 0.6, Seconds: 0.24),
            new(Hertz: hertz * 2.3, Gain: 0.5, Seconds: 0.16), new(Hertz: hertz * 3.4, Gain: 0.35, Seconds: 0.1)))
        .Add(s.Burst(seconds: 0.08, fromHertz: 5000, toHertz: 1200, decay: 0.008).HighPass(300)
            .Envelope(attack: 0.0006, hold: 0.002, decay: 0.011), at: 0, gain: 1.4)
        .Normalize().Drive(1.8);

    /// <summary>
    /// The caller varies the pitch once, before it comes in, so the sweep and all partials shift
    /// together and keep their ratios. Room comes after Drive, so the reverberation itself is not
    /// driven.
    /// </summary>
    static Signal BigDrum(Synth s, double hertz, double brightness) => Synth
        .Sweep(seconds: 1.1, fromHertz: hertz * 1.7, hertz, decay: 0.045, phase: 0.3)
        .Envelope(attack: 0.0015, hold: 0.015, decay: 0.21)
        .Add(Synth.Strike(
            seconds: 0.8, contactMilliseconds: 0.15, new(Hertz: hertz * 1.6, Gain: 0.7, Seconds: 0.5),
            new(Hertz: hertz * 2.3, Gain: 0.65, Seconds: 0.38), new(Hertz: hertz * 3.2, Gain: 0.5, Seconds: 0.26),
            new(Hertz: hertz * 4.4, Gain: 0.4, Seconds: 0.18), new(Hertz: hertz * 6.1, Gain: 0.25, Seconds: 0.12)))
        .Add(s.Burst(seconds: 0.2, fromHertz: 3600, toHertz: 450, decay: 0.018)
            .Envelope(attack: 0.0008, hold: 0.004, decay: 0.026), at: 0, gain: 1.5 * brightness)
        .Normalize().Drive(2.1).Room(ringTime: 0.8, mix: 0.22, size: 0.9, damping: 2600);

    static Signal Cymbal(Synth s, double seconds)
    {
        // Partials below 2500 Hz are weakened in proportion, so 500 Hz gets a fifth of its gain.
        // Those above 1500 Hz ring shorter: at 6000 the longest time halves to 1.3 seconds. These
        // times do not depend on `seconds`, which sets only the length of the sound.
        var ringings = Enumerable.Range(0, 110).Select(_ => s.PitchBetween(380, 9900)).Select(hertz => new Ringing(
            hertz,
            Gain: s.Between(0.3, 1) * Math.Min(1, hertz / 2500),
            Seconds: 2.6 * Math.Sqrt(1500 / Math.Max(1500, hertz)) * s.Between(0.5, 1)));
        return Synth.Strike(seconds, 0.01, ringings).Normalize()
            .Add(s.White(seconds).HighPass(2600).Envelope(0.002, 0.02, 0.22), 0, 0.35)
            .LowPass(9500);
    }

    /// <summary>
    /// Reversed, the cymbal ends on its stroke, and the gain climbs from 0 to 1 with about 0.44 at
    /// the halfway point. The 2 in the divisor must match the length given to Cymbal.
    /// </summary>
    static Signal Swell(Synth s) => Cymbal(s, 2).Reverse().Gain(time => Math.Pow(time / 2, 1.2));
}
