using System.Runtime.InteropServices;

namespace Halvex.Art;

/// The takes of one sound, which all its clips share. Any thread may ask.
sealed class Recording(Type maker, string name, Func<string>? version, Func<Take[]> make)
{
    readonly Lock gate = new();
    Take[]? takes;

    public Take[] Takes
    {
        get
        {
            lock (gate) return takes == null || takes.Any(take => take.IsReleased) ? takes = Load() : takes;
        }
    }

    ArtKey Key => new(maker, name, version?.Invoke() ?? "");

    public void PutOnDisk()
    {
        lock (gate)
            if (takes == null && !ArtCache.Has(Key)) Load();
    }

    Take[] Load() => ArtCache.Get(Key, make, Write, Read);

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
        var take = new Take(GC.AllocateUninitializedArray<short>(reader.ReadInt32()), reader.ReadInt32());
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(take.Samples.AsSpan()));
        return take;
    })];
}
