/*
 * Stores timed values and interpolates between them with a cubic curve. Set keeps the keys in
 * order; At finds the two around a time, gets the slope at each from Tangent and blends. In a
 * loop, KeyAt continues the list into the rounds before and after, so the seam is treated like any
 * other gap. At least one key must be set before At is called.
 */
namespace Halvex.Art;

/// The keys of one number of a clip, and the curve through them.
sealed class KeyTrack
{
    public enum Ease
    {
        /// Never swings beyond its neighbours.
        Smooth,

        /// Arrives at full speed and stops.
        Impact,

        /// <summary>
        /// Takes the slope of the line to the neighbour. The stretch is a true line only if both
        /// its ends are Straight.
        /// </summary>
        Straight,

        /// Passes without slowing down.
        Through,
    }

    public readonly record struct Key(float Time, float Value, Ease Ease);

    const float ImpactSlope = 1.6f;
    /// <summary>
    /// Keeps slopes finite where neighbours coincide, as keys at 0 and at the period do in a loop.
    /// </summary>
    const float LeastGap = 1e-4f;

    /// <summary>
    /// Ascending by time, with no time twice; the search in At relies on it.
    /// </summary>
    readonly List<Key> keys = [];

    public IReadOnlyList<Key> Keys => keys;

    /// A later key for the same time replaces the earlier one.
    public void Set(Key key)
    {
        keys.RemoveAll(other => other.Time == key.Time);
        int after = keys.FindIndex(other => other.Time > key.Time);
        keys.Insert(after < 0 ? keys.Count : after, key);
    }

    /// `period` is the length of a loop, or 0.
    public float At(float time, float period)
    {
        if (period > 0) time = Maths.Repeat(time, period);
        if (keys.Count == 1 || (period == 0 && time <= keys[0].Time)) return keys[0].Value;
        if (period == 0 && time >= keys[^1].Time) return keys[^1].Value;

        // Ends at -1 in a loop before the first key. With keys at 0.5 and 1.5 and period 2, time
        // 0.2 lies between -0.5 and 0.5.
        int index = keys.Count - 1;
        while (index >= 0 && keys[index].Time > time) index--;

        var from = KeyAt(index, period);
        var to = KeyAt(index + 1, period);
        float span = to.Time - from.Time;
        float slope = (to.Value - from.Value) / span;
        float leaving = Tangent(index, period, slope, impact: 0);
        float arriving = Tangent(index + 1, period, slope, impact: ImpactSlope * slope);

        float u = (time - from.Time) / span;
        // The first term eases with flat ends; the second adds the two slopes and is zero at both
        // keys.
        return from.Value + (to.Value - from.Value) * u * u * (3 - 2 * u)
            + span * u * (1 - u) * (leaving * (1 - u) - arriving * u);
    }

    Key KeyAt(int index, float period)
    {
        if (period == 0) return keys[Math.Clamp(index, 0, keys.Count - 1)];
        // Rounds down, so with three keys index -1 is the last key one period earlier, and 3 the
        // first one period later.
        int round = Maths.FloorToInt(index / (float)keys.Count);
        var key = keys[index - round * keys.Count];
        return key with { Time = key.Time + round * period };
    }

    float Tangent(int index, float period, float straight, float impact)
    {
        var key = KeyAt(index, period);
        if (key.Ease == Ease.Impact) return impact;
        if (key.Ease == Ease.Straight) return straight;
        if (period == 0 && (index <= 0 || index >= keys.Count - 1)) return 0;

        var before = KeyAt(index - 1, period);
        var after = KeyAt(index + 1, period);
        float gapBefore = MathF.Max(key.Time - before.Time, LeastGap);
        float gapAfter = MathF.Max(after.Time - key.Time, LeastGap);
        float slopeBefore = (key.Value - before.Value) / gapBefore;
        float slopeAfter = (after.Value - key.Value) / gapAfter;
        if (key.Ease == Ease.Through) return (slopeBefore + slopeAfter) / 2;
        // A peak, dip or level stretch gets a flat tangent, which also keeps zero slopes out of
        // the divisions below.
        if (slopeBefore * slopeAfter <= 0) return 0;

        // The weighted harmonic mean is the steepest slope that cannot overshoot.
        float weightBefore = 2 * gapAfter + gapBefore;
        float weightAfter = gapAfter + 2 * gapBefore;
        // With equal gaps, slopes 1 and 3 give 1.5, where Through would give 2.
        return (weightBefore + weightAfter) / (weightBefore / slopeBefore + weightAfter / slopeAfter);
    }
}
