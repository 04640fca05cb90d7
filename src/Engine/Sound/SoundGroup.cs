namespace Halvex.Engine;

/// A branch of the mix. Its level is the sum of its own decibels, its parameter's, the snapshot's and its parent's.
public sealed class SoundGroup : Record
{
    public SoundGroup? Parent;
    public float Decibels;

    /// The name of a mixer parameter that adds to it.
    public string? Parameter;

    /// Beyond this many sounds at once, the oldest one stops.
    public int MostVoices = int.MaxValue;

    /// The group that steps back while one of these sounds plays: by how much, for how long, and how slowly it returns.
    public SoundGroup? Ducks;

    public float DuckDecibels;
    public float DuckSeconds;
    public float ReturnSeconds = 0.35f;

    internal float SnapshotGain = 1, FadeFrom = 1, FadeTo = 1;
    internal float Ducked, DuckedUntil, DuckReturnRate;

    /// As a factor.
    public float Gain => Mixer.ToGain(Decibels + Ducked + ParameterDecibels) * SnapshotGain * (Parent?.Gain ?? 1);

    float ParameterDecibels => Parameter == null ? 0 : Mixer.GetParameter(Parameter);

    protected internal override void OnLoaded() => Mixer.Groups.Add(this);
}
