/*
 * Keeps the progress and blend value of a state, and turns them into a pose. Advance moves the
 * blend first and then the progress, whose rate depends on the blend; Sample and Leading only
 * read. As a struct it is copied on assignment, which LayerPlayer uses to keep the state it
 * leaves.
 */
namespace Halvex.Engine;

/// How far one state has played, and where its blend stands.
struct Playhead
{
    const float LeastStride = 0.05f;

    float blend;

    public Playhead(AnimatorState state, float progress, float[] parameters)
    {
        State = state;
        Progress = progress;
        // The blend starts at the parameter without smoothing. A state that picks keeps this value
        // until it is entered again.
        if (state.Blend >= 0) blend = parameters[state.Blend];
    }

    public AnimatorState State { get; }

    public float Progress { get; private set; }

    public readonly StateInfo Info => new(State.Path, Progress);

    /// The motion that counts most in the blend; only its marks are told.
    public readonly Motion? Leading
    {
        get
        {
            if (State.Entries.Length == 0) return null;
            var (first, second, share) = Neighbours();
            return (share < 0.5f ? first : second).Motion;
        }
    }

    public void Advance(float delta, float[] parameters)
    {
        if (State.Blend >= 0 && !State.Picks)
        {
            float wanted = parameters[State.Blend];
            // Smoothing does not depend on the frame rate: after that many seconds about 37% of
            // the gap remains.
            blend = State.Smoothing > 0 ? float.Lerp(wanted, blend, MathF.Exp(-delta / State.Smoothing)) : wanted;
        }
        float speed = State.Speed * (State.SpeedFactor >= 0 ? parameters[State.SpeedFactor] : 1);
        Progress += delta * speed * LengthsPerSecond(parameters);
    }

    public readonly void Sample(LayerPose pose, LayerPose scratch)
    {
        if (State.Entries.Length == 0)
        {
            pose.Clear();
            return;
        }

        var (first, second, share) = Neighbours();
        pose.Sample(first, Progress);
        if (share <= 0) return;
        scratch.Sample(second, Progress);
        pose.MixTowards(scratch, share);
    }

    readonly float LengthsPerSecond(float[] parameters)
    {
        // Without clips and at speed 1, progress simply counts seconds.
        if (State.Entries.Length == 0) return 1;

        var (first, second, share) = Neighbours();
        var (slow, fast) = (first.Motion, second.Motion);
        float stride = float.Lerp(slow.Pace * slow.Length, fast.Pace * fast.Length, share);
        // A stride is pace times length: a walk of 1.5 over 1 second covers 1.5, so a parameter of
        // 3 plays it twice a second. Tiny strides are left out, as dividing by them would race.
        if (State.KeepsPace && stride > LeastStride) return parameters[State.Blend] / stride;
        return 1 / float.Lerp(slow.Length, fast.Length, share);
    }

    /// <summary>
    /// With thresholds 0, 2, 4 and a blend of 3 this gives the second and third entries with a
    /// share of 0.5. When picking, or at the last entry, both are the same and the share is 0.
    /// </summary>
    readonly (AnimatorState.Entry First, AnimatorState.Entry Second, float Share) Neighbours()
    {
        var entries = State.Entries;
        int below = 0;
        while (below + 1 < entries.Length && entries[below + 1].Threshold <= blend) below++;

        var first = entries[below];
        if (State.Picks || below + 1 == entries.Length) return (first, first, 0);
        var second = entries[below + 1];
        return (first, second, Maths.InverseLerp(first.Threshold, second.Threshold, blend));
    }
}
