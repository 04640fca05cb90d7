using System.Collections.Concurrent;

namespace Halvex.Art;

/// People's and weapons' meshes: made once on this machine, read once in a run.
static class SharedMeshes
{
    const string Maker = "People";

    static readonly ConcurrentDictionary<string, Lazy<Mesh>> Known = [];

    public static bool IsMade(string key) => Known.ContainsKey(key) || ArtCache.Has(Maker, key);

    /// The key must hold all that the mesh depends on. Any thread may ask.
    public static Mesh Get(string key, Func<Mesh> make) =>
        Known.GetOrAdd(key, _ => new Lazy<Mesh>(() => ArtCache.Mesh(Maker, key, make))).Value;
}
