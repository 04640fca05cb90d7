namespace Halvex.Engine;

/// One sound while it plays. It keeps its own time, so the game hears the same with a sound card and without.
sealed class Voice
{
    /// A sound in space is at full volume up to this many metres, and then halves with every doubling and a half.
    const float NearDistance = 7;

    public Clip Clip = null!;
    public SoundSource? Source;

    /// It is the source's own clip, not a one-shot beside it.
    public bool IsMain;

    public Vector3? Point;
    public float Volume, Pitch, Chance, Elapsed, Waited;
    public Take? Take;
    public uint Channel;
    public bool IsPrepared, IsChannelPaused;

    public bool Loops => IsMain && Source!.Loop;
    public bool IsPaused => Source is { IsPaused: true };
    public float Speed => Pitch * (Source?.Pitch ?? 1);
    public SoundGroup? Group => Source?.Group ?? Clip.Group;

    /// From the listener, in the listener's space, and shortened as far as the sound is not spatial.
    public Vector3 Offset(Transform? listener)
    {
        if (listener == null) return Vector3.Zero;
        var (place, spatial) = Source is null ? (Point ?? default, Point == null ? 0 : 1) : (Source.Transform.Position, Source.Spatial);
        return listener.InverseTransformDirection(place - listener.Position) * spatial;
    }

    public float GainAt(float distance)
    {
        float own = Source is null ? 1 : Source.Mute ? 0 : IsMain ? Source.Volume : 1;
        return own * Volume * Mixer.ToGain(Clip.Decibels) * (Group?.Gain ?? 1) * MathF.Pow(NearDistance / MathF.Max(distance, NearDistance), 0.7f);
    }
}
