namespace Halvex.Engine;

/// What a layer does to each channel: it keeps `1 - cover` of what lies below, and adds its value.
/// Replacing, adding and leaving alone are all of that form, so any two states can be faded into each other.
sealed class LayerPose(int width)
{
    readonly float[] values = new float[width];
    readonly float[] cover = new float[width];

    public void Clear()
    {
        Array.Clear(values);
        Array.Clear(cover);
    }

    public void Sample(AnimatorState.Entry entry, float progress)
    {
        Span<float> sampled = stackalloc float[entry.Slots.Length];
        entry.Motion.Sample(progress, sampled);
        Clear();
        for (int i = 0; i < sampled.Length; i++)
        {
            values[entry.Slots[i]] = sampled[i];
            cover[entry.Slots[i]] = entry.Motion.Replaces[i] ? 1 : 0;
        }
    }

    /// Where both poses agree the result is exact: the game compares driven floats with 0 and 1.
    public void MixTowards(LayerPose other, float share)
    {
        for (int i = 0; i < values.Length; i++)
        {
            values[i] += (other.values[i] - values[i]) * share;
            cover[i] += (other.cover[i] - cover[i]) * share;
        }
    }

    public void CopyFrom(LayerPose other)
    {
        other.values.CopyTo(values, 0);
        other.cover.CopyTo(cover, 0);
    }

    public void LayOver(float[] below, float weight, bool onlyAdds)
    {
        float hiding = onlyAdds ? 0 : weight;
        for (int i = 0; i < below.Length; i++) below[i] = below[i] * (1 - cover[i] * hiding) + values[i] * weight;
    }
}
