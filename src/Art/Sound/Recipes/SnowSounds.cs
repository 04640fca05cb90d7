/*
 * Makes the mountain loops and the sounds of breaking ice, snow and logs, along with some effects
 * for mimo. Heights serves both village and ridge: noise beds for the wind, then rare voices
 * spread over the loop. Crack and SnowBreaks do double duty, close by as events or part of one,
 * and far off among those voices. Cave is a shorter loop of its own, added up in one Signal.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The mountains: thin wind, crows and a far bell, the drip and groan of a glacier, and ice and snow as they break.
static class SnowSounds
{
    const double Seconds = 28;

    [SoundList]
    static void Register()
    {
        Place("village", -8, () => Heights(new(11), wind: 0.5, hasVillage: true));
        Place("ridge", -6, () => Heights(new(12), wind: 1, hasVillage: false));
        Loop("place/ice_cave", "Places", -22, Cave);
        Family("impact/ice_break", "Impacts", -12, IceBreaks, takes: 3);
        Family("impact/snow_break", "Impacts", -14, SnowBreaks, takes: 3);
        Family("impact/logs", "Explosions", -11, Logs, takes: 1);
        Family("mimo/laugh", "Voices", -17, Speaker.High.Giggle, takes: 3);
        Family("mimo/flicker", "Impacts", -19, Flicker, takes: 3);
        Family("mimo/vanish", "Impacts", -22, Vanish, takes: 3);
    }

    /// <summary>
    /// The wind argument scales only the narrow, whistling bed, not the broad one. The village
    /// hears a far bell where the ridge hears ice crack.
    /// </summary>
    static SoundStage Heights(Synth s, double wind, bool hasVillage)
    {
        var stage = new SoundStage(Seconds, loops: true);
        var gust = s.Drift(Seconds, 2, 9);
        // One curve drives both filter and gain, so a gust gets higher as it gets louder: at 0.5
        // the broad bed sits at 470 Hz. The floor of 0.15 keeps the wind from dying away.
        double Strength(double time) => Math.Clamp(0.55 + 0.35 * gust(time), 0.15, 1);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(time => 260 + 420 * Strength(time), 0.8).Loop(Seconds).Gain(Strength), 0.6);
        stage.Bed(() =>
            s.Pink(Seconds + 2).BandPass(time => 800 + 600 * Strength(time), 14).Loop(Seconds).Gain(Strength), 0.5 * wind);

        (int Count, double Gain, Func<Signal> Make)[] voices =
        [
            (3, 0.035, () => Crow(s)),
            (4, 0.05, () => SnowBreaks(s).LowPass(900)),
            hasVillage ? (2, 0.04, () => s.Shard(hertz: 392, ringTime: 2.4)) : (3, 0.05, () => Crack(s)),
        ];
        foreach (var (count, gain, make) in voices)
        {
            // One voice falls anywhere in each equal slot, 9.3 s long for a count of 3. Slots have
            // no margin, so two neighbours can come close together. Calling make afresh gives each
            // its own sound.
            for (int i = 0; i < count; i++) stage.Put(make(), Seconds * (i + s.Chance) / count, gain, s.Swing * 0.8, 1);
        }
        return stage.Echo(ringTime: 2.6, damping: 1800, size: 2, gain: 0.8);
    }

    static Signal Crow(Synth s)
    {
        const double Caw = 0.26;
        var caws = new Signal(seconds: 1.6);
        double pitch = s.About(520, 0.1);
        // Two or three caws, laid from last to first. The third starts at 0.84 s and ends at 1.1
        // s, within the buffer.
        for (int i = 2 + s.Below(2); i > 0; i--)
        {
            // Swing is read inside the pitch function, so it is drawn anew at each call and
            // roughens the tone instead of shifting the whole caw.
            var caw = Synth.Tone(Caw, time => pitch * (1.1 - time) * (1 + 0.08 * s.Swing), 0.4, 0.8, 1, 0.7, 0.4);
            caws.Add(caw.Gain(time => Signal.Hump(time / Caw, 0.5) * (0.7 + 0.3 * Math.Sin(time * 440))), (i - 1) * 0.42);
        }
        return caws;
    }

    /// A crack that runs through thick ice sings as it falls in pitch.
    static Signal Crack(Synth s) => new Signal(seconds: 1.2)
        .Add(s.Snap(hertz: 1800, decay: 0.02))
        .Add(Synth.Sweep(seconds: 1, s.About(2400, 0.2), toHertz: 180, decay: 0.16), gain: 0.5);

    static Signal Cave(Synth s)
    {
        const double Length = 12;
        var cave = s.Pink(Length + 1).BandPass(140, 5).Loop(Length).Normalize(0.25);
        for (int i = 0; i < 15; i++)
        {
            double hertz = s.PitchBetween(900, 2300);
            var drip = Synth.Tone(seconds: 0.1, time => hertz * (1 + 6 * time), 1).Envelope(attack: 0.001, hold: 0, decay: 0.018);
            // Lasting comes before Room to give the 0.1 s drip two seconds in which to ring out.
            // AddAround then carries a tail past the 12 s mark back to the start.
            cave.AddAround(drip.Lasting(2).Room(ringTime: 1.8, mix: 0.5, size: 1), s.Chance * Length, s.Between(0.15, 0.6));
        }
        return cave;
    }

    /// <summary>
    /// The shards are normalized as a group before mixing, so that their number can change without
    /// upsetting the balance with the crack and the thud.
    /// </summary>
    static Signal IceBreaks(Synth s) => Crack(s)
        .Add(s.Thud(fromHertz: 170, toHertz: 70, decay: 0.05), gain: 0.8)
        .Add(s.Scatter(count: 22, seconds: 0.8, fall: 2, () => s.Shard(s.PitchBetween(900, 3800), ringTime: 0.07))
            .Normalize(), at: 0.03, gain: 0.7)
        .Drive(1.5).Room(ringTime: 0.5, mix: 0.15);

    static Signal SnowBreaks(Synth s) => new Signal(seconds: 0.9)
        .Add(s.Thud(fromHertz: 110, toHertz: 48, decay: 0.07))
        .Add(MoveSounds.Snow(s), gain: 0.7)
        .Add(s.Swish(seconds: 0.7, fromHertz: 2400, toHertz: 500).Normalize(), at: 0.08, gain: 0.35);

    /// A projector with a loose contact.
    static Signal Flicker(Synth s)
    {
        // Only the sign of this drift is used: above zero the sound is full, otherwise it drops to
        // a tenth at once, with no ramp between.
        var contact = s.Drift(period: 1, fewestCycles: 12, mostCycles: 40);
        return Synth.Tone(seconds: 1, time => 120 + 900 * Math.Exp(-9 * time), 1, 0.5, 0.7, 0.3, 0.5)
            .Add(s.White(1).BandPass(3200, 2), gain: 0.6).Gain(time => contact(time) > 0 ? 1 : 0.1).Fade(0.005, 0.4);
    }

    static Signal Vanish(Synth s) => Synth.Sweep(seconds: 0.3, s.About(500, 0.3), toHertz: 1900, decay: 0.06)
        .Add(s.Swish(seconds: 0.25, fromHertz: 800, toHertz: 4000).Normalize(), gain: 0.5);

    /// <summary>
    /// The rumble is made first and is the longest layer, 4 s; the logs tumble over it for 3.4 s.
    /// </summary>
    static Signal Logs(Synth s) => s.Brown(seconds: 4).LowPass(170).Normalize(0.7).Fade(0.1, 1.6)
        .Add(s.Scatter(count: 34, seconds: 3.4, fall: 1, () => s.WoodBar(s.PitchBetween(90, 230), ringTime: 0.2, contact: 1.2))
            .Normalize())
        .Drive(1.6).Room(ringTime: 0.8, mix: 0.2);
}
