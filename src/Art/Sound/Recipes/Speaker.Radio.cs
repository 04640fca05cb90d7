/*
 * Makes wordless radio speech for a cast of characters. RegisterRadio pairs each name with a voice
 * and a Manner, most of them small changes to a shared one, and registers a family that calls
 * Chat. Chat opens with a burst of noise, strings syllables from Say together until the sentence
 * is full, and then squeezes the whole through a narrow band.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

// A sentence without words, as it comes out of the couriers' radio.
sealed partial record Speaker
{
    const double SquelchSeconds = 0.09;
    const double RadioLowestHertz = 320;
    const double RadioHighestHertz = 3200;

    /// How somebody talks: the length of a syllable, how far the tune strays, and how hard the voice is pressed.
    sealed record Manner(double Syllable, double Tune, double Pressure, string Vowels = "aAeio@u");

    [SoundList]
    static void RegisterRadio()
    {
        // The cast below states only how a person departs from these two, so a change here reaches
        // everyone who does not override that value.
        Manner plain = new(Syllable: 0.14, Tune: 0.14, Pressure: 0.35);
        Manner roaring = plain with { Tune = 0.3, Pressure = 1, Vowels = "aAo" };
        (string Name, Speaker Voice, Manner Manner)[] cast =
        [
            ("anybody", Middle, plain),
            ("tomo", Middle, plain with { Syllable = 0.12, Tune = 0.07 }),
            ("rika", High with { Hertz = 168, Air = 2.2 }, plain with { Syllable = 0.2, Pressure = 0.1 }),
            ("bruno", Deep with { Hertz = 84 }, plain with { Syllable = 0.19, Vowels = "ouA@" }),
            ("nuri", High with { Hertz = 270 }, plain with { Syllable = 0.09, Tune = 0.25, Vowels = "iea" }),
            ("dako", Middle with { Hertz = 150 }, plain with { Syllable = 0.2, Tune = 0.35 }),
            ("rufo", Deep with { Hertz = 135, Roughness = 0.8 }, roaring),
            ("sila", High with { Hertz = 185 }, plain with { Syllable = 0.18, Tune = 0.05 }),
            ("bron", Deep with { Hertz = 72 }, roaring with { Syllable = 0.2, Tune = 0.04 }),
            ("mimo", High, plain with { Syllable = 0.11, Tune = 0.55 }),
            ("ilo", Middle with { Hertz = 160, Air = 1.6 }, plain with { Syllable = 0.09, Vowels = "m@e" }),
            ("zeno", Middle with { Hertz = 110 }, plain with { Syllable = 0.3, Tune = 0, Vowels = "mmu" }),
            ("karmin", High with { Hertz = 175 }, plain with { Syllable = 0.17, Tune = 0.08 }),
        ];
        foreach (var (name, voice, manner) in cast) Family($"radio/{name}", "Radio", -20, s => voice.Chat(s, manner), takes: 2);
    }

    Signal Chat(Synth s, Manner manner)
    {
        const double sentence = 1.2;
        const double sinking = 0.15;
        const double pauses = 0.2;

        // The last syllable may start just before 1.2 s and run over. Two spare syllables leave
        // room for a long draw and its breath.
        var speech = new Signal(sentence + 2 * manner.Syllable + SquelchSeconds);
        speech.Add(s.Burst(SquelchSeconds, fromHertz: 1200, toHertz: 3000, decay: 0.03), gain: 0.5);
        // Syllable must be above zero, or the time would not advance and the loop would not end.
        for (double at = SquelchSeconds; at < sentence;)
        {
            double length = s.About(manner.Syllable, 0.3);
            // The tune sinks through the sentence, from about 1.1 to 0.95, and Tune scatters each
            // syllable around that line.
            double pitch = s.About(1.1 - sinking * at / sentence, manner.Tune);
            // An m and two separate draws, which may be the same. Vowels must not be empty, and
            // repeating a letter makes it likelier: in "mmu", m comes up two times in three.
            string vowels = $"m{manner.Vowels[s.Below(manner.Vowels.Length)]}{manner.Vowels[s.Below(manner.Vowels.Length)]}";
            var syllable = Say(s, new(
                length, vowels, manner.Pressure, Roughness: 0.1,
                Pitch: [(0, pitch), (1, s.About(pitch, manner.Tune / 2))],
                Level: [(0, 0), (0.2, 1), (0.7, 0.8), (1, 0)],
                Breath: [(0, 0.4), (0.2, 0.15), (1, 0.15), (1.1, 0)]));
            speech.Add(syllable, at, gain: s.Between(0.6, 1));
            at += length + (s.Chance < pauses ? manner.Syllable : 0);
        }
        // The order matters: the lows go before Drive can distort them, and the low-pass comes
        // after to cut the overtones that Drive adds.
        return speech.HighPass(RadioLowestHertz).Drive(2).LowPass(RadioHighestHertz);
    }
}
