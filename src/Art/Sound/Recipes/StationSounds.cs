/*
 * Builds two looping soundscapes and two single events. A soundscape is a SoundStage with beds of
 * filtered noise, over which Scatter strews small sounds at random moments; the echo is set last.
 * Whatever repeats steadily in it has to fit a whole number of times into Seconds, or the seam is
 * heard. The events are layered on a plain Signal and end with Room; WagonFalls shares Chain with
 * the shaft.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The last station, whose lamps buzz and whose gong still rings for trains, and the shafts, where fans and chains run.
static class StationSounds
{
    /// <summary>
    /// The length of both loops. A new value must keep Seconds * 100 and Seconds * 0.8 whole, for
    /// the station's buzz and the shaft's fan.
    /// </summary>
    const double Seconds = 30;

    [SoundList]
    static void Register()
    {
        Place("station", -10, () => Station(new(41)));
        Place("shaft", -9, () => Shaft(new(43)));
        Family("place/lift_arrives", "Impacts", -8, LiftArrives, takes: 1);
        Family("place/wagon_falls", "Impacts", -5, WagonFalls, takes: 1);
    }

    static SoundStage Station(Synth s)
    {
        var stage = new SoundStage(Seconds, loops: true);
        var draught = s.Drift(Seconds, 2, 5);
        // Noise has no period of its own, so it is made two seconds too long and left to Loop to
        // bring to length.
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(190, 0.8).Loop(Seconds).Gain(time => 0.6 + 0.35 * draught(time)), 0.3);
        stage.Bed(() => s.Brown(Seconds + 2).LowPass(90).Loop(Seconds), 0.12);
        // A whole number of waves, so that the loop has no seam.
        stage.Put(Synth.Tone(Seconds, _ => 100, 1, 0, 0.5, 0, 0.3, 0, 0.2), at: 0, gain: 0.012, pan: -0.4, echo: 0.1);

        Scatter(stage, s, count: 16, gain: 0.045, () => Drip(s));
        Scatter(stage, s, count: 4, gain: 0.03, () => s.Swish(seconds: s.Between(0.5, 1.1), fromHertz: 2600, toHertz: 900));
        Scatter(stage, s, count: 2, gain: 0.05, () => s.Sheet(s.About(210, 0.2), ringTime: 1.4, ringings: 7, contact: 2));
        stage.Put(Gong(s), at: 11, gain: 0.06, pan: 0.3, echo: 1);
        return stage.Echo(ringTime: 3.2, damping: 3200, size: 2, gain: 1);
    }

    static SoundStage Shaft(Synth s)
    {
        const double TurnsPerSecond = 0.8;
        var stage = new SoundStage(Seconds, loops: true);
        var wind = s.Drift(Seconds, 2, 7);
        // 0.8 * 30 = 24 full turns, so the gain ends where it began. It swings between 0.2 and 1.
        double Blade(double time) => 0.6 + 0.4 * Math.Sin(Math.Tau * TurnsPerSecond * time);
        stage.Bed(() => s.Brown(Seconds + 2).BandPass(160, 0.9).Loop(Seconds).Gain(Blade), 0.45);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(480, 1.5).Loop(Seconds).Gain(time => 0.4 + 0.5 * wind(time)), 0.16);

        Scatter(stage, s, count: 12, gain: 0.04, () => Drip(s));
        Scatter(stage, s, count: 5, gain: 0.05, () => Chain(s));
        Scatter(stage, s, count: 3, gain: 0.035, () => s.Swish(seconds: s.Between(1, 1.8), fromHertz: 5200, toHertz: 3400));
        Scatter(stage, s, count: 2, gain: 0.09, () => s.Sheet(s.About(95, 0.2), ringTime: 2.6, ringings: 9, contact: 2));
        return stage.Echo(ringTime: 4.6, damping: 2200, size: 2.6, gain: 1);
    }

    static void Scatter(SoundStage stage, Synth s, int count, double gain, Func<Signal> make)
    {
        // One sound to each equal slot, at a random place within it, so they cannot all bunch
        // together. With a count of 16 a slot is 1.875 s, and i = 3 with a chance of 0.5 gives
        // 6.56 s. Calling make each time gives every sound its own draws.
        for (int i = 0; i < count; i++)
            stage.Put(make(), Seconds * (i + s.Chance) / count, gain * s.Between(0.4, 1), s.Swing * 0.9, echo: 1);
    }

    static Signal Drip(Synth s)
    {
        double hertz = s.PitchBetween(900, 2600);
        // The pitch would rise by 80% over the tenth of a second, but the decay is so short that
        // mainly the start is heard; 16 ms bring 13%.
        return Synth.Tone(seconds: 0.1, time => hertz * (1 + 8 * time), 1).Envelope(attack: 0.001, hold: 0, decay: 0.016);
    }

    static Signal Chain(Synth s)
    {
        var chain = new Signal(seconds: 1.6);
        // Gaps of 0.06 to 0.11 s make about 11 to 20 links. The last starts before 1.2 s and is
        // 0.144 s long, so it ends within the 1.6.
        for (double at = 0; at < 1.2; at += s.Between(0.06, 0.11))
            chain.Add(s.Shard(hertz: s.PitchBetween(900, 2200), ringTime: 0.12), at, gain: s.Between(0.3, 1));
        return chain;
    }

    /// Three notes for a train that does not come.
    static Signal Gong(Synth s)
    {
        var gong = new Signal(seconds: 5);
        (double At, double Hertz)[] notes = [(0, 523), (0.7, 440), (1.4, 349)];
        // The last note starts at 1.4 s and its Shard is 2.4 * 1.2 = 2.88 s long, so it has ended
        // by 4.28 s.
        foreach (var (at, hertz) in notes) gong.Add(s.Shard(hertz, ringTime: 2.4), at, gain: 0.6);
        return gong;
    }

    /// The cage comes down its rails, brakes, and rings.
    static Signal LiftArrives(Synth s)
    {
        // Ties the parts together: the length of the rumble, the end of the knocks and the moment
        // the brake sounds.
        const double Travel = 4;
        var lift = new Signal(seconds: 6.5);
        lift.Add(s.Brown(Travel).BandPass(140, 1.2).Normalize().Gain(time => Signal.Hump(time / Travel, 0.6)), at: 0, gain: 0.8);
        // The gaps widen from 0.235 s to about 0.4 s, so the cage is heard slowing down.
        for (double at = 0.3; at < Travel; at += 0.22 + 0.05 * at)
            lift.Add(s.Thud(fromHertz: 190, toHertz: 70, decay: 0.05), at, gain: 0.25);
        lift.Add(s.Sheet(160, ringTime: 1.2, ringings: 8, contact: 2), at: Travel, gain: 0.7);
        lift.Add(s.Shard(hertz: 1047, ringTime: 1.8), at: Travel + 0.5, gain: 0.5);
        return lift.Normalize().Room(ringTime: 2.4, mix: 0.3);
    }

    /// Chains part, a wagon scrapes down the wall, and a long way below it lands.
    static Signal WagonFalls(Synth s)
    {
        var fall = new Signal(seconds: 5.5);
        fall.Add(Chain(s), at: 0, gain: 0.7);
        // The scrapes start at 0.4, 0.73, 1.06 and 1.39 s and last 0.96 s, so they run into one
        // another, and the last is dying when the wagon lands at 2.3 s.
        for (int i = 0; i < 4; i++) fall.Add(s.Sheet(s.About(150, 0.4), ringTime: 0.8, ringings: 7, contact: 2),
            at: 0.4 + 0.33 * i, gain: 0.5);
        fall.Add(s.Thud(fromHertz: 130, toHertz: 30, decay: 0.5), at: 2.3, gain: 1);
        fall.Add(s.Sheet(70, ringTime: 2.4, ringings: 10, contact: 3), at: 2.3, gain: 0.9);
        return fall.Normalize().Room(ringTime: 3.4, mix: 0.4);
    }
}
