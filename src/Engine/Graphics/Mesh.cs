using System.Collections.Concurrent;

namespace Halvex.Engine;

/// Triangles. The front of (a, b, c) is the side of (b - a) x (c - a).
public sealed class Mesh : Resource
{
    static readonly ConcurrentQueue<Mesh> Fresh = [];

    readonly Vertex[]? vertices;
    readonly int[]? indices;
    readonly Func<Mesh>? unpack;
    readonly WeakReference<Mesh?>? unpacked;
    Mesh? fresh;

    public Mesh(Vertex[] vertices, int[] indices)
    {
        (this.vertices, this.indices, TriangleCount) = (vertices, indices, indices.Length / 3);
        Changed();
    }

    /// A mesh that never changes, and holds its arrays only while somebody uses them.
    public Mesh(Bounds bounds, int triangleCount, Func<Mesh> unpack) =>
        (Bounds, TriangleCount, this.unpack, unpacked) = (bounds, triangleCount, unpack, new(null));

    /// The same for one whose arrays are at hand: it holds them until they have gone to the graphics card.
    public Mesh(Mesh whole, Func<Mesh> unpack) : this(whole.Bounds, whole.TriangleCount, unpack)
    {
        unpacked!.SetTarget(fresh = whole);
        Fresh.Enqueue(this);
    }

    public Vertex[] Vertices => vertices ?? Unpacked.Vertices;
    public int[] Indices => indices ?? Unpacked.Indices;
    public Bounds Bounds { get; private set; }
    public int TriangleCount { get; }

    /// The same mesh with its arrays at hand, for a loop over them.
    public Mesh Unpacked
    {
        get
        {
            if (unpacked == null) return this;
            if (!unpacked.TryGetTarget(out var whole)) unpacked.SetTarget(whole = unpack!());
            return whole;
        }
    }

    internal bool IsFixed => unpacked != null;
    internal int Version { get; private set; }
    internal int PaintVersion { get; private set; }
    internal GpuMesh? Uploaded
    {
        get;
        set => (field, fresh) = (value, null);
    }

    /// Arrays that no picture has needed so far may not be needed for long: they are unpacked again then.
    public static void ForgetFresh()
    {
        while (Fresh.TryDequeue(out var mesh)) mesh.fresh = null;
    }

    /// Call it after writing to the arrays.
    public void Changed()
    {
        PaintVersion++;
        Reshaped();
    }

    /// Enough, and far cheaper, when only positions and normals have changed.
    public void Reshaped()
    {
        Version++;
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (ref var vertex in Vertices.AsSpan())
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        Bounds = Vertices.Length == 0 ? default : Bounds.Between(min, max);
    }
}
