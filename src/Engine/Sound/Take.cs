using Silk.NET.OpenAL;

namespace Halvex.Engine;

/// One recording: 16-bit samples at <see cref="Clip.SampleRate"/>, the channels interleaved.
public sealed class Take(short[] samples, int channels)
{
    /// From this length on it is large: music, or the sounds of a place.
    public const float LongSeconds = 10;

    /// One that is read from its file while it plays.
    public Take(TakeFile file, int channels) : this([], channels) => (File, Length) = (file, Seconds(file.Count, channels));

    public TakeFile? File { get; }

    /// Empty once the sound card has them.
    public short[] Samples { get; internal set; } = samples;

    public int Channels => channels;
    public float Length { get; } = Seconds(samples.Length, channels);
    internal long ByteCount { get; } = samples.Length * sizeof(short);

    /// The sound card has let go of it, so it has to be read anew.
    public bool IsReleased { get; internal set; }

    /// By the system's clock; all takes of a clip count as played.
    internal long LastPlayed { get; set; } = Environment.TickCount64;

    /// The scene that is being entered has asked for it.
    internal bool IsWanted { get; set; } = true;

    /// On the sound card; 0 until it is there.
    internal uint Buffer { get; set; }

    internal BufferFormat Format => channels == 2 ? BufferFormat.Stereo16 : BufferFormat.Mono16;

    public static float Seconds(int sampleCount, int channels) => (float)sampleCount / channels / Clip.SampleRate;
}
