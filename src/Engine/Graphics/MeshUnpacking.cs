namespace Halvex.Engine;

/// Scenery is packed in memory until it is first drawn. A view that turns to a new place needs much of it at once, which
/// would hold up the picture if this thread unpacked it alone.
sealed class MeshUnpacking
{
    /// Few enough that what is unpacked never takes much memory, and enough to keep all cores at work.
    const int AtOnce = 32;

    readonly Dictionary<Mesh, MeshDrawing> wanted = [];

    public void Add(MeshDrawing drawing)
    {
        if (drawing.Mesh is { IsFixed: true, Uploaded: null or { IsReleased: true } } mesh) wanted[mesh] = drawing;
    }

    /// Brings them to the graphics card.
    public void Run()
    {
        if (wanted.Count == 0) return;
        foreach (var some in wanted.Chunk(AtOnce))
        {
            var unpacked = some.AsParallel().Select(static entry => entry.Key.Unpacked).ToArray();
            foreach (var (_, drawing) in some) drawing.Upload();
            GC.KeepAlive(unpacked);
        }
        wanted.Clear();
    }
}
