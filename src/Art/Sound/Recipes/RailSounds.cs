/*
 * Makes the train's sounds out of two small parts, the clack of an axle on a joint and the breath
 * of the engine. Aboard spreads them over a long stereo stage, while Engine lays them into a short
 * mono loop, both on the same grid of joints and chuffs. The other recipes are single events, some
 * of which reuse Clack or the metal and crate sounds of ImpactSounds.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The Desert Mail, from on board and from beside the line.
static class RailSounds
{
    /// <summary>
    /// Must stay a multiple of Joint and of four Chuffs, or the rhythm stumbles at the seam: 24 s
    /// holds 20 joints and 100 chuffs, which is 25 full bars of four.
    /// </summary>
    const double Seconds = 24;

    /// Seconds from one joint of the rails to the next, and from one breath of the engine to the next.
    const double Joint = 1.2, Chuff = 0.24;

    [SoundList]
    static void Register()
    {
        Place("train", -4, () => Aboard(new(9)));
        Loop("rail/engine", "Places", -15, Engine);
        Family("rail/whistle", "Impacts", -15, Whistle, takes: 1);
        Family("rail/bell", "Impacts", -13, Bell, takes: 1);
        Family("rail/whoosh", "Impacts", -13, Whoosh, takes: 2);
        Family("rail/points", "Impacts", -15, Points, takes: 2);
        Family("rail/uncouple", "Explosions", -11, Uncouple, takes: 1);
        Family("rail/piano", "Impacts", -13, Piano, takes: 2);
    }

    static SoundStage Aboard(Synth s)
    {
        var stage = new SoundStage(Seconds, loops: true);
        var gust = s.Drift(Seconds, fewestCycles: 3, mostCycles: 17);
        stage.Bed(() => s.Brown(Seconds + 2).LowPass(150).Normalize().Loop(Seconds), 0.3);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(time => 700 + 250 * gust(time), 0.8).Loop(Seconds), 0.3);
        // Each axle is heard twice, the second time dull, softer and 0.54 s later. The last of
        // these starts at 23.9 s and runs over the end of the loop.
        foreach (var (at, gain) in Axles(Seconds))
        {
            stage.Put(Clack(s), at, 0.3 * gain, pan: s.Swing * 0.4, echo: 0.1);
            stage.Put(Clack(s).LowPass(900), at + Joint * 0.45, 0.1 * gain, pan: s.Swing, echo: 0.3);
        }
        for (int beat = 0; beat < Seconds / Chuff; beat++)
            stage.Put(Breath(s), beat * Chuff, beat % 4 == 0 ? 0.07 : 0.04, pan: 0, echo: 0.3);
        stage.Put(Whistle(s).LowPass(1500), Seconds * 0.6, 0.05, pan: 0.1, echo: 1);
        return stage.Echo(1.2, 2400, 0.9, 0.7);
    }

    static Signal Engine(Synth s)
    {
        // Four joints are 4.8 s or 20 chuffs, the shortest span in which the joints and the accent
        // on every fourth chuff come round together.
        const double Length = 4 * Joint;
        var engine = s.Brown(Length + 1).LowPass(170).Normalize(0.5).Loop(Length);
        for (int beat = 0; beat < Length / Chuff; beat++) engine.AddAround(Breath(s), beat * Chuff, beat % 4 == 0 ? 0.8 : 0.5);
        foreach (var (at, gain) in Axles(Length)) engine.AddAround(Clack(s), at, 0.4 * gain);
        return engine;
    }

    /// Two bogies of two axles cross each joint.
    static IEnumerable<(double At, double Gain)> Axles(double seconds)
    {
        (double After, double Gain)[] axles = [(0, 0.7), (0.14, 1), (0.42, 0.6), (0.56, 0.9)];
        // Rounding guards against a quotient that falls just short of a whole number, where a bare
        // cast would drop a joint. For 24 s this yields 20 joints of four axles, 80 clacks in
        // order of time.
        return Enumerable.Range(0, (int)Math.Round(seconds / Joint))
            .SelectMany(joint => axles.Select(axle => (joint * Joint + axle.After, axle.Gain)));
    }

    /// <summary>
    /// Normalized at the end, so that the gain a caller gives is the clack's real level.
    /// </summary>
    static Signal Clack(Synth s) => new Signal(seconds: 0.3)
        .Add(s.Thud(fromHertz: s.About(150, 0.1), toHertz: 70, decay: 0.04))
        .Add(s.Burst(seconds: 0.1, fromHertz: 2600, toHertz: 700, decay: 0.018), gain: 0.5).Normalize();

    /// <summary>
    /// Exactly one Chuff long, so that a breath ends where the next begins.
    /// </summary>
    static Signal Breath(Synth s) =>
        s.Pink(Chuff).BandPass(520, 0.6).Normalize().Envelope(attack: 0.012, hold: 0.02, decay: 0.05);

    static Signal Whistle(Synth s)
    {
        const double Length = 1.9;
        var whistle = s.White(Length).BandPass(1900, 1.5).Normalize(0.3);
        // Each pipe starts 8 % flat and slides up as the pressure builds: 311 Hz begins at about
        // 286.
        foreach (double hertz in (ReadOnlySpan<double>)[311, 370, 466, 554])
            whistle.Add(Synth.Tone(Length, time => hertz * (1 - 0.08 * Math.Exp(-9 * time)), 1, 0.3, 0.2), gain: 0.3);
        // The dip to 0.05 at 0.52 s parts a short blast from a long one.
        return whistle.Line((0, 0), (0.06, 1), (0.42, 1), (0.52, 0.05), (0.64, 1), (1.6, 0.9), (Length, 0))
            .Room(ringTime: 1, mix: 0.25);
    }

    /// It grows as it comes nearer.
    static Signal Bell(Synth s)
    {
        const int Strokes = 9;
        var bell = new Signal(seconds: 3.4);
        for (int i = 0; i < Strokes; i++)
        {
            // The strokes differ by a hair in pitch. The overtone at 2.76 times is no whole
            // multiple, which makes it ring like metal.
            double hertz = s.About(880, 0.003);
            var stroke = Synth.Tone(0.7, _ => hertz, 1).Add(Synth.Tone(0.7, _ => hertz * 2.76, 0.5));
            // The product 0.5 * i comes first and is a double, so the division keeps its fraction:
            // gain climbs from 0.5 to 0.94. The last stroke starts at 2.48 s and fits the buffer.
            bell.Add(stroke.Envelope(attack: 0.002, hold: 0, decay: 0.14), i * 0.31, gain: 0.5 + 0.5 * i / Strokes);
        }
        return bell;
    }

    static Signal Whoosh(Synth s) =>
        s.Pink(seconds: 1.6).BandPass(time => Signal.Along(time, (0, 900), (0.8, 1500), (1.1, 300)), 1)
        .Line((0, 0), (0.5, 0.2), (0.82, 1), (1.1, 0.3), (1.6, 0));

    /// A wagon is thrown aside, and what is loose on it rattles.
    static Signal Points(Synth s)
    {
        var points = new Signal(seconds: 1.8).Add(ImpactSounds.Metal(s), at: 0.14, gain: 0.35);
        // The whole-number division puts a gap between the bogies: axles 0 to 3 fall at 0 to 0.21
        // s, axles 4 to 7 at 0.58 to 0.79 s.
        for (int axle = 0; axle < 8; axle++) points.Add(Clack(s), at: axle * 0.07 + (axle / 4) * 0.3, gain: 0.8);
        for (int i = 0; i < 7; i++) points.Add(Clack(s).HighPass(1800), s.Between(0.2, 1.2), gain: 0.12);
        return points.Room(ringTime: 0.4, mix: 0.15);
    }

    static Signal Uncouple(Synth s) => new Signal(seconds: 3.2)
        .Add(s.Thud(fromHertz: 110, toHertz: 40, decay: 0.2))
        .Add(ImpactSounds.Metal(s), gain: 0.9)
        .Add(Synth.Tone(2.8, time => 1900 - 260 * time + 25 * Math.Sin(time * 40), 1, 0.4, 0.3)
            .Fade(0.3, 1.6), at: 0.3, gain: 0.12)
        .Drive(1.6).Room(ringTime: 0.7, mix: 0.2);

    /// Every string at once.
    static Signal Piano(Synth s)
    {
        var crash = new Signal(seconds: 2.6).Add(ImpactSounds.CrateBreaks(s));
        for (int i = 0; i < 14; i++)
        {
            // The strings start within 0.3 s and sound for 2.2 s, so the latest ends at 2.5 s,
            // inside the 2.6 s buffer.
            double hertz = s.PitchBetween(65, 900);
            var note = Synth.Tone(2.2, _ => hertz, 1, 0.6, 0.4, 0.25, 0.15).Envelope(attack: 0.002, hold: 0, decay: 0.45);
            crash.Add(note, s.Between(0, 0.3), gain: 0.1);
        }
        return crash;
    }
}
