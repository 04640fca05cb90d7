/*
 * Gives the dazed their voice: one slow, breathy Speaker whose moans, grumbles and yawns are each
 * written as curves and sung by Say. Curve points pair a position, where 1 is the end of the cry,
 * with a value. Breath runs on to 1.3, so air still flows after the voice has stopped.
 */
namespace Halvex.Art;

/// What is left of a voice after too long a look into the light.
sealed partial record Speaker
{
    static readonly Speaker Sleepy = new(Hertz: 84, Tract: 0.96, Roughness: 0.3, Air: 1.6);

    [SoundList]
    static void RegisterDazed()
    {
        Sounds.Family("voice/z_doubt", "Voices", -18, Sleepy.Moan, takes: 6);
        Sounds.Family("voice/z_effort", "Voices", -17, Sleepy.Effort, takes: 4);
        Sounds.Family("voice/z_hurt", "Voices", -16, Sleepy.Grumble, takes: 4);
        // Death and alarm share the yawn but are separate families, so each can be changed without
        // the other.
        Sounds.Family("voice/z_death", "Voices", -16, Sleepy.Yawn, takes: 3);
        Sounds.Family("voice/z_alarm", "Voices", -16, Sleepy.Yawn, takes: 3);
    }

    /// A question that he has forgotten before it is out.
    Signal Moan(Synth s)
    {
        // Drawn once and used for two points, so that the tune sinks by the same 8 % however high
        // it rose.
        double high = s.Between(1.2, 1.5);
        return Say(s, new(
            Seconds: s.Between(0.9, 1.7), OneOf(s, "mm@om", "muu@m", "m@Aum"), Pressure: 0.22, Roughness: 0.3,
            Pitch: [(0, 0.95), (0.3, high), (0.65, high * 0.92), (1, 0.8)],
            Level: [(0, 0), (0.2, 0.8), (0.6, 1), (1, 0)],
            Breath: [(0, 0.8), (0.3, 0.3), (0.8, 0.6), (1, 1.3), (1.3, 0)])).Room(ringTime: 0.9, mix: 0.2);
    }

    /// Somebody has woken him, and he would rather they had not.
    Signal Grumble(Synth s) => Say(s, new(
        Seconds: s.Between(0.4, 0.6), OneOf(s, "m@am", "u@um", "eu@"), Pressure: 0.45, Roughness: 0.5,
        Pitch: [(0, 1.5), (0.2, s.Between(1.7, 2)), (0.6, 1.3), (1, 0.9)],
        Level: [(0, 0), (0.05, 1), (0.5, 0.7), (1, 0)],
        Breath: [(0, 0.4), (0.6, 0.4), (1, 1), (1.3, 0)]));

    /// <summary>
    /// Pitch peaks just before the middle, near twice the speaker's own, while breath is heaviest
    /// at both ends.
    /// </summary>
    Signal Yawn(Synth s) => Say(s, new(
        Seconds: s.Between(1.5, 1.9), "m@aAAaom", Pressure: 0.35, Roughness: 0.2,
        Pitch: [(0, 1.1), (0.25, 1.7), (0.45, s.Between(1.9, 2.2)), (0.8, 1.2), (1, 0.75)],
        Level: [(0, 0), (0.25, 0.6), (0.5, 1), (0.8, 0.5), (1, 0)],
        Breath: [(0, 1.8), (0.2, 1.2), (0.5, 0.5), (1, 1.8), (1.3, 0)]));
}
