namespace Halvex.Engine;

/// One recording: 16-bit samples at <see cref="Clip.SampleRate"/>, the channels interleaved.
public sealed class Take(short[] samples, int channels)
{
    /// Empty once the sound card has them.
    public short[] Samples { get; internal set; } = samples;

    public int Channels => channels;
    public float Length { get; } = (float)samples.Length / channels / Clip.SampleRate;

    /// The sound card has let go of it, so it has to be read anew.
    public bool IsReleased { get; internal set; }

    /// The scene that is being entered has asked for it.
    internal bool IsWanted { get; set; } = true;

    /// On the sound card; 0 until it is there.
    internal uint Buffer { get; set; }
}
