/*
 * Voices the professor and the glassy sounds of his mirrors. Hic and TalkToHimself shape cries for
 * Say with the Scholar voice. The mirror sounds need no speaker: they mix shards of glass with
 * swishes or a thud, and are normalized last so that the layers' gains only set their balance.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

// Professor Ilo, who talks to himself and hiccups, and his mirrors.
sealed partial record Speaker
{
    static readonly Speaker Scholar = new(Hertz: 158, Tract: 1.02, Roughness: 0.16, Air: 1.7);

    [SoundList]
    static void RegisterIlo()
    {
        Family("ilo/hiccup", "Voices", -9, Scholar.Hic, takes: 4);
        Family("ilo/mutter", "Voices", -19, Scholar.TalkToHimself, takes: 4);
        Family("ilo/puff", "EnemyGuns", -15, Tinkle, takes: 3);
        Family("ilo/ricochet", "Impacts", -14, s => s.Shard(s.PitchBetween(3200, 6200), 0.12)
            .Add(s.Swish(seconds: 0.2, fromHertz: 5000, toHertz: 2200), gain: 0.4).Normalize(), takes: 5);
        Family("ilo/ball_burst", "Impacts", -3, s => new Signal(2.4)
            .Add(s.Thud(fromHertz: 130, toHertz: 40, decay: 0.14))
            .Add(s.Sheet(s.About(210, 0.1), ringTime: 0.4, ringings: 14, contact: 0.4), gain: 0.6)
            .Add(s.Scatter(count: 90, seconds: 1.9, fall: 2, () => s.Shard(s.PitchBetween(2000, 7000), 0.09)), gain: 0.9)
            .Normalize(), takes: 1);
    }

    /// The cords snap shut on a gulp of air.
    Signal Hic(Synth s)
    {
        // All four pitch points hang on this one draw: at 2.5 the hiccup leaps from 1.5 to 3.25.
        // The level then falls from full to nothing between 0.82 and 0.88 of 0.19 s, in about 11
        // ms.
        double high = s.Between(2.3, 2.9);
        return Say(s, new(
            Seconds: 0.19, OneOf(s, "iie", "i@e"), Pressure: 0.9, Roughness: 0.1,
            Pitch: [(0, high * 0.6), (0.35, high), (0.8, high * 1.25), (1, high * 1.3)],
            Level: [(0, 0), (0.1, 0.9), (0.82, 1), (0.88, 0), (1, 0)],
            Breath: [(0, 1.6), (0.12, 0.3), (0.9, 0), (1, 0)]));
    }

    Signal TalkToHimself(Synth s)
    {
        const double Seconds = 1.9;
        var speech = new Signal(Seconds + 0.3);
        // The step is taken in the body, as it depends on the syllable just drawn. The last one
        // starts before 1.9 s and lasts at most 0.13 s, so the spare 0.3 s holds it with its
        // breath.
        for (double at = 0; at < Seconds;)
        {
            double length = s.Between(0.07, 0.13), pitch = s.Between(0.8, 1.15);
            speech.Add(
                Say(s, new(
                    length, OneOf(s, "m@m", "mem", "@um", "mAm"), Pressure: 0.2, Roughness: 0.1,
                    Pitch: [(0, pitch), (1, pitch * 0.94)], Level: [(0, 0), (0.2, 1), (0.8, 0.7), (1, 0)],
                    Breath: [(0, 0.5), (1, 0.3), (1.1, 0)])),
                at, gain: s.Between(0.5, 1));
            // One time in four he pauses for 0.2 s; otherwise the syllables nearly touch.
            at += length + (s.Chance < 0.25 ? 0.2 : 0.015);
        }
        return speech;
    }

    static Signal Tinkle(Synth s) => new Signal(0.9)
        .Add(s.Scatter(count: 16, seconds: 0.5, fall: 0.5, () => s.Shard(s.PitchBetween(3500, 8000), 0.07)))
        .Add(s.Swish(seconds: 0.5, fromHertz: 1400, toHertz: 6500), gain: 0.7)
        .Normalize();
}
