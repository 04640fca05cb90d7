namespace Halvex.Engine;

/// One recording: 16-bit samples at <see cref="Clip.SampleRate"/>, the channels interleaved.
public sealed class Take(short[] samples, int channels)
{
    public short[] Samples => samples;
    public int Channels => channels;
    public float Length => (float)samples.Length / channels / Clip.SampleRate;

    /// On the sound card; 0 until it is there.
    internal uint Buffer { get; set; }
}
