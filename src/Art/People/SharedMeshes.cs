using System.Collections.Concurrent;

namespace Halvex.Art;

/// People's and weapons' meshes: made once on this machine, read once in a run.
static class SharedMeshes
{
    static readonly ConcurrentDictionary<string, Lazy<Mesh>> Known = [];

    /// The key must hold all that the mesh depends on. Any thread may ask.
    public static Mesh Get(string key, Func<Mesh> make) =>
        Known.GetOrAdd(key, _ => new Lazy<Mesh>(() => ArtCache.Mesh("People", key, make))).Value;
}
