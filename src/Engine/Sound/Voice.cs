namespace Halvex.Engine;

/// One sound while it plays. It keeps its own time, so the game hears the same with a sound card and without.
sealed class Voice
{
    /// A sound in space is at full volume up to this many metres, and beyond falls with this power of the distance.
    const float NearDistance = 7, Falloff = 0.7f;

    public Clip Clip = null!;
    public SoundSource? Source;

    /// It is the source's own clip, not a one-shot beside it.
    public bool IsMain;

    public Vector3? Point;
    public float Volume, Pitch;

    /// Picks the take.
    public float Chance;

    /// Until the clip is prepared, there is no take and the voice waits.
    public bool IsPrepared;

    public Take? Take;
    public float Waited, Elapsed;
    public uint Channel;
    public bool IsChannelPaused, DoesChannelLoop;

    public bool Loops => IsMain && Source!.Loop;
    public bool IsPaused => Source is { IsPaused: true };
    public float Speed => Pitch * (Source?.Pitch ?? 1);
    public SoundGroup? Group => Source?.Group ?? Clip.Group;

    /// Voices are used again and again.
    public void Begin(Clip clip, SoundSource? source, bool isMain)
    {
        Clip = clip;
        Source = source;
        IsMain = isMain;
        Point = null;
        Take = null;
        Waited = Elapsed = 0;
    }

    /// From the listener, in the listener's space, and shortened as far as the sound is not spatial.
    public Vector3 Offset(Transform? listener)
    {
        if (listener == null || (Source?.Transform.Position ?? Point) is not { } place) return Vector3.Zero;
        return listener.InverseTransformDirection(place - listener.Position) * (Source?.Spatial ?? 1);
    }

    public float GainAt(float distance)
    {
        if (Source is { Mute: true }) return 0;
        float own = IsMain ? Source!.Volume * Volume : Volume;
        float nearness = MathF.Pow(NearDistance / MathF.Max(distance, NearDistance), Falloff);
        return own * Mixer.ToGain(Clip.Decibels) * (Group?.Gain ?? 1) * nearness;
    }
}
