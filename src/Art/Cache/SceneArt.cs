using System.Collections.Concurrent;

namespace Halvex.Art;

/// The art that is in memory: each piece is read once, shared, and let go when a scene begins that has not asked for it.
public static class SceneArt
{
    sealed class Entry
    {
        public readonly Lazy<object> Art;
        public bool IsWanted;

        /// The last asker's: an earlier one's would keep its whole scene in memory.
        public Func<Mesh>? MakeMesh;

        public Entry(Func<Entry, object> load) => Art = new(() => load(this));
    }

    /// About the seconds that a piece takes to read.
    const float ReadingWeight = 0.005f;

    static readonly ConcurrentDictionary<ArtKey, Entry> Entries = [];

    static readonly AsyncLocal<bool> IsForLater = new();

    static SceneArt() => Warmup.SceneReady += LetGo;

    /// What the action asks for, on any thread, goes to the disk while a scene is loaded, and leaves memory when that begins.
    public static void MakeForLater(Action ask)
    {
        IsForLater.Value = true;
        try
        {
            ask();
        }
        finally
        {
            IsForLater.Value = false;
        }
    }

    /// Any thread may ask.
    public static T Get<T>(ArtKey key, Func<T> load) where T : class => (T)Want(key, _ => load()).Art.Value;

    /// From memory, from the disk, or made now. Once it is on the graphics card, its corners are read again when needed.
    public static Mesh Mesh(ArtKey key, Func<Mesh> make)
    {
        var entry = Want(key, own =>
        {
            Mesh Read() => ArtCache.Mesh(key, own.MakeMesh!);
            var mesh = Read();
            return ArtCache.Has(key) ? new Mesh(mesh, Read) : mesh;
        });
        entry.MakeMesh = make;
        return (Mesh)entry.Art.Value;
    }

    public static bool IsMade(ArtKey key) => Entries.GetValueOrDefault(key) is { Art.IsValueCreated: true } || ArtCache.Has(key);

    /// For `IHasArt`: has `get` called on another thread. The seconds are about those that the first making takes.
    public static void Prepare(ArtKey key, float seconds, Action get, Action? then = null) =>
        Warmup.Add(key, IsMade(key) ? ReadingWeight : seconds, _ => get(), then);

    static Entry Want(ArtKey key, Func<Entry, object> load)
    {
        var entry = Entries.GetOrAdd(key, _ => new Entry(load));
        entry.IsWanted |= Warmup.IsChangingScene && !IsForLater.Value;
        return entry;
    }

    static void LetGo()
    {
        foreach (var (key, entry) in Entries)
        {
            if (!entry.IsWanted) Entries.TryRemove(key, out _);
            entry.IsWanted = false;
        }
    }
}
