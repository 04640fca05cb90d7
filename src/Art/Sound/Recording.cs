/*
 * Holds a sound's takes in memory and backs them with ArtCache. Takes and PutOnDisk both reach
 * Load under the gate, so a second thread waits for the first instead of making the same sound
 * twice. Write and Read share one format and must change together.
 */
using System.Runtime.InteropServices;

namespace Halvex.Art;

/// The takes of one sound, which all its clips share. Any thread may ask.
sealed class Recording(Type maker, string name, Func<string>? version, Func<Take[]> make)
{
    readonly Lock gate = new();
    Take[]? takes;

    /// Of its clips.
    public float Variation { get; init; }
    public bool MaySetInLate { get; init; }

    public Take[] Takes
    {
        get
        {
            // One released take is enough to load the whole array again.
            lock (gate) return takes == null || takes.Any(take => take.IsReleased) ? takes = Load() : takes;
        }
    }

    ArtKey Key => new(maker, name, version?.Invoke() ?? "");

    public void PutOnDisk()
    {
        // The result is not kept in takes, so filling the cache ahead of time leaves no samples
        // held here.
        lock (gate)
            if (takes == null && !ArtCache.Has(Key)) Load();
    }

    /// A long one that has just been made is read back, so that it too plays from its file.
    Take[] Load()
    {
        var loaded = ArtCache.Get(Key, make, Write, Read);
        bool isHeld = loaded.Any(take => take.File == null && StaysOnDisk(take.Length));
        // With the loaded takes as the maker, this second Get has no need to synthesize the sound
        // again.
        return isHeld && ArtCache.Has(Key) ? ArtCache.Get(Key, () => loaded, Write, Read) : loaded;
    }

    static bool StaysOnDisk(float seconds) => !App.IsHeadless && seconds >= Take.LongSeconds;

    static void Write(BinaryWriter writer, Take[] takes)
    {
        writer.Write(takes.Length);
        foreach (var take in takes)
        {
            writer.Write(take.Samples.Length);
            writer.Write(take.Channels);
            writer.Write(MemoryMarshal.AsBytes(take.Samples.AsSpan()));
        }
    }

    static Take[] Read(BinaryReader reader) => [.. Enumerable.Range(0, reader.ReadInt32()).Select(_ =>
    {
        var (count, channels) = (reader.ReadInt32(), reader.ReadInt32());
        if (StaysOnDisk(Take.Seconds(count, channels)) && reader.BaseStream is FileStream file)
        {
            TakeFile samples = new(file.Name, file.Position, count);
            // Skips the samples left on disk, two bytes each, to reach the next take's header:
            // 1000 samples move it by 2000 bytes.
            file.Position += count * sizeof(short);
            return new Take(samples, channels);
        }
        var take = new Take(GC.AllocateUninitializedArray<short>(count), channels);
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(take.Samples.AsSpan()));
        return take;
    })];
}
