namespace Halvex.Engine;

/// Scenery is packed in memory until it is first drawn. A view that turns to a new place needs much of it at once, which
/// would hold up the picture if this thread unpacked it alone.
sealed class MeshUnpacking
{
    readonly HashSet<Mesh> wanted = [];

    public void Add(Mesh mesh)
    {
        if (mesh is { IsFixed: true, Uploaded: null or { IsReleased: true } }) wanted.Add(mesh);
    }

    /// The meshes stay unpacked for as long as the result is held.
    public Mesh[] Run()
    {
        if (wanted.Count == 0) return [];
        var unpacked = wanted.AsParallel().Select(static mesh => mesh.Unpacked).ToArray();
        wanted.Clear();
        return unpacked;
    }
}
