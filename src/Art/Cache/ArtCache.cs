using System.IO.Hashing;
using System.Text;

namespace Halvex.Art;

/// Keeps on disk what takes long to make. Any thread may ask. A cache that is damaged or cannot be used only costs time.
/// A file is a version, a checksum and the art; a newer version takes the place of the older.
public static class ArtCache
{
    const int HeaderSize = 2 * sizeof(ulong);
    const long MostBytes = 700_000_000;

    static readonly TimeSpan UnusedFor = TimeSpan.FromDays(60);
    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    static string Folder => Path.Combine(App.CacheFolder, "art");

    public static Mesh Mesh(ArtKey key, Func<Mesh> make) => Get(key, make, WriteMesh, ReadMesh);

    /// Whether this version has been made; its checksum is only tested when it is read.
    public static bool Has(ArtKey key) => TryDisk(key, path =>
    {
        if (!File.Exists(path)) return false;
        using var reader = new BinaryReader(File.OpenRead(path));
        return reader.ReadUInt64() == key.Version;
    });

    /// Notes under one key, for `Has`, that a whole set of art is here and in use. The uses of art are written down once a day,
    /// so the note is dated back by more than that: a sweep removes it before any of the set.
    public static void NoteAll(ArtKey key) => TryDisk(key, path =>
    {
        Store(path, key.Version, static _ => { });
        File.SetLastWriteTimeUtc(path, DateTime.UtcNow - 2 * Day);
        return true;
    });

    public static T Get<T>(ArtKey key, Func<T> make, Action<BinaryWriter, T> write, Func<BinaryReader, T> read)
    {
        T art = default!;
        if (TryDisk(key, path => Read(path, key.Version, reader => art = read(reader)))) return art;

        art = Warmup.Await(make);
        TryDisk(key, path => Store(path, key.Version, writer => write(writer, art)));
        return art;
    }

    public static void WriteMesh(BinaryWriter writer, Mesh mesh)
    {
        Packed<Vertex>.Of(mesh.Vertices).Write(writer);
        Packed<int>.Of(mesh.Indices).Write(writer);
    }

    public static Mesh ReadMesh(BinaryReader reader) =>
        new(Packed<Vertex>.Read(reader).Unpack(), Packed<int>.Read(reader).Unpack());

    public static void WriteBytes(BinaryWriter writer, byte[] bytes)
    {
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    public static byte[] ReadBytes(BinaryReader reader)
    {
        byte[] bytes = GC.AllocateUninitializedArray<byte>(reader.ReadInt32());
        reader.BaseStream.ReadExactly(bytes);
        return bytes;
    }

    /// Removes what has not been read for a long time, and the longest unread while the cache is too large.
    public static void Sweep(long mostBytes = MostBytes)
    {
        try
        {
            if (!Directory.Exists(Folder)) return;
            long kept = 0;
            // A draft may be moved to its place, by this run or by another, while the list is made.
            var files = new DirectoryInfo(Folder).GetFiles("*", SearchOption.AllDirectories).Where(file => file.Exists);
            foreach (var file in files.OrderByDescending(file => file.LastWriteTimeUtc))
            {
                bool isDraft = file.Extension != "";
                kept += file.Length;
                if (kept > mostBytes || DateTime.UtcNow - file.LastWriteTimeUtc > (isDraft ? Day : UnusedFor)) file.Delete();
            }
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning($"[ArtCache] {Folder} was not swept: {error.Message}");
        }
    }

    static bool TryDisk(ArtKey key, Func<string, bool> use)
    {
        string path = Path.Combine(Folder, key.Maker.Name, $"{XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(key.Name)):x16}");
        try
        {
            return use(path);
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning($"[ArtCache] {path}: {error.Message}");
            return false;
        }
    }

    static bool Read(string path, ulong version, Action<BinaryReader> read)
    {
        if (!File.Exists(path)) return false;
        using (var reader = new BinaryReader(File.OpenRead(path)))
        {
            if (reader.ReadUInt64() != version) return false;
            if (reader.ReadUInt64() != Checksum(reader.BaseStream)) throw new IOException("It is damaged, and is made again.");
            reader.BaseStream.Position = HeaderSize;
            read(reader);
        }
        NoteUse(new FileInfo(path));
        return true;
    }

    static void NoteUse(FileInfo file)
    {
        try
        {
            if (DateTime.UtcNow - file.LastWriteTimeUtc > Day) file.LastWriteTimeUtc = DateTime.UtcNow;
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Info("[ArtCache] " + error.Message);
        }
    }

    /// Written beside its place and then moved there, so that nobody ever reads half a file.
    static bool Store(string path, ulong version, Action<BinaryWriter> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string draft = $"{path}.{Guid.NewGuid():N}";
        try
        {
            using (var writer = new BinaryWriter(File.Create(draft)))
            {
                writer.Write(stackalloc byte[HeaderSize]);
                write(writer);
                ulong checksum = Checksum(writer.BaseStream);
                writer.BaseStream.Position = 0;
                writer.Write(version);
                writer.Write(checksum);
            }
            File.Move(draft, path, overwrite: true);
            return true;
        }
        finally
        {
            File.Delete(draft);
        }
    }

    static ulong Checksum(Stream file)
    {
        var hash = new XxHash3();
        Span<byte> block = stackalloc byte[1 << 16];
        file.Position = HeaderSize;
        for (int length; (length = file.Read(block)) > 0;) hash.Append(block[..length]);
        return hash.GetCurrentHashAsUInt64();
    }
}
