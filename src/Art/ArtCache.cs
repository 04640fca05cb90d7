using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Halvex.Art;

/// Keeps on disk what takes long to make. A maker ("People", "World", "Sound") is stamped at build time with a hash of
/// its sources; a key must hold every parameter. Any thread may ask. A cache that cannot be used only costs time.
public static class ArtCache
{
    /// So much of a hash is enough for a name.
    const int NameLength = 12;

    static readonly TimeSpan UnusedFor = TimeSpan.FromDays(30);

    static readonly Dictionary<string, string> Stamps = typeof(ArtCache).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().ToDictionary(stamp => stamp.Key, stamp => stamp.Value![..NameLength]);

    public static Mesh Mesh(string maker, string key, Func<Mesh> make) =>
        Get(maker, key, make, (writer, mesh) => mesh.Write(writer), Engine.Mesh.ReadFrom);

    public static byte[] Bytes(string maker, string key, Func<byte[]> make) => Get(maker, key, make, WriteBytes, ReadBytes);

    public static bool Has(string maker, string key) => File.Exists(PathOf(maker, key));

    public static T Get<T>(string maker, string key, Func<T> make, Action<BinaryWriter, T> write, Func<BinaryReader, T> read)
    {
        string path = PathOf(maker, key);
        try
        {
            if (File.Exists(path))
            {
                using var reader = new BinaryReader(File.OpenRead(path));
                return read(reader);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or OverflowException)
        {
            Log.Warning($"[ArtCache] {path} is made again: {exception.Message}");
        }

        var made = make();
        Store(path, writer => write(writer, made));
        return made;
    }

    public static void WriteBytes(BinaryWriter writer, byte[] bytes)
    {
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    public static byte[] ReadBytes(BinaryReader reader)
    {
        byte[] bytes = new byte[reader.ReadInt32()];
        reader.BaseStream.ReadExactly(bytes);
        return bytes;
    }

    static string PathOf(string maker, string key)
    {
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes(key));
        return Path.Combine(App.CacheFolder, $"{maker}-{Stamps[maker]}", Convert.ToHexStringLower(hash, 0, NameLength));
    }

    /// Written beside its place and then moved there, so that nobody ever reads half a file.
    static void Store(string path, Action<BinaryWriter> write)
    {
        try
        {
            var folder = new FileInfo(path).Directory!;
            if (!folder.Exists) Begin(folder);
            string draft = $"{path}.{Guid.NewGuid():N}";
            using (var writer = new BinaryWriter(File.Create(draft))) write(writer);
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[ArtCache] {path} was not kept: {exception.Message}");
        }
    }

    /// A new stamp is the moment to drop what older builds of the same maker left behind.
    static void Begin(DirectoryInfo folder)
    {
        folder.Create();
        foreach (var old in folder.Parent!.EnumerateDirectories(folder.Name.Split('-')[0] + "-*"))
            if (DateTime.UtcNow - old.LastWriteTimeUtc > UnusedFor) old.Delete(recursive: true);
    }
}
