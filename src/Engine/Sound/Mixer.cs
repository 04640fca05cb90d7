/*
 * Holds the sound groups and moves their levels over time. FadeTo and Duck only set targets and
 * times on the groups; Update, called repeatedly, carries the fade and the return from ducking
 * forward. Both run on real time, while parameters are merely stored by name.
 */
namespace Halvex.Engine;

/// The levels of the groups: parameters, the fade between snapshots, and ducking.
public static class Mixer
{
    /// At or below this, a sound is silent.
    public const float Off = -80;

    internal static readonly List<SoundGroup> Groups = [];

    static readonly Dictionary<string, float> Parameters = [];
    static float fadeStart, fadeSeconds;

    /// The one that was last moved to.
    public static Snapshot? Snapshot { get; private set; }

    /// <summary>
    /// 0 dB gives 1 and -20 dB gives 0.1; from Off downwards it is exactly 0.
    /// </summary>
    public static float ToGain(float decibels) => decibels <= Off ? 0 : MathF.Pow(10, decibels / 20);

    public static void SetParameter(string name, float decibels) => Parameters[name] = decibels;

    /// <summary>
    /// A name that was never set reads as 0 dB.
    /// </summary>
    public static float GetParameter(string name) => Parameters.GetValueOrDefault(name);

    internal static void FadeTo(Snapshot snapshot, float seconds)
    {
        Snapshot = snapshot;
        fadeStart = Time.Real;
        fadeSeconds = seconds;
        foreach (var group in Groups)
        {
            // Starting from the present gain lets a new fade take over from an unfinished one
            // without a jump.
            group.FadeFrom = group.SnapshotGain;
            group.FadeTo = snapshot.GainOf(group);
        }
    }

    internal static void Duck(SoundGroup cause)
    {
        // A weaker duck leaves a deeper one alone: -6 does nothing while -12 holds. An equal one
        // renews the time.
        if (cause.Ducks is not { } ducked || cause.DuckDecibels > ducked.Ducked) return;
        ducked.Ducked = cause.DuckDecibels;
        ducked.DuckedUntil = Time.Real + cause.DuckSeconds;
        // In decibels per second: -12 with 3 seconds to return gives 4.
        ducked.DuckReturnRate = -cause.DuckDecibels / cause.ReturnSeconds;
    }

    internal static void Update()
    {
        // Without a duration the fade is complete at once, which also avoids dividing by zero.
        float share = fadeSeconds > 0 ? (Time.Real - fadeStart) / fadeSeconds : 1;
        foreach (var group in Groups)
        {
            group.SnapshotGain = Maths.Lerp(group.FadeFrom, group.FadeTo, share);
            if (Time.Real <= group.DuckedUntil) continue;
            group.Ducked = Maths.MoveTowards(group.Ducked, 0, group.DuckReturnRate * Time.UnscaledDelta);
        }
    }

    internal static void Reset()
    {
        Groups.Clear();
        Parameters.Clear();
        Snapshot = null;
    }
}
