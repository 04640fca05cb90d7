using System.Runtime.InteropServices;

namespace Halvex.Engine;

/// Triangles. The front of (a, b, c) is the side of (b - a) x (c - a).
public sealed class Mesh : Resource
{
    public Mesh(Vertex[] vertices, int[] indices)
    {
        Vertices = vertices;
        Indices = indices;
        Changed();
    }

    public Vertex[] Vertices { get; }
    public int[] Indices { get; }
    public Bounds Bounds { get; private set; }

    public int TriangleCount => Indices.Length / 3;

    internal int Version { get; private set; }
    internal GpuMesh? Uploaded { get; set; }

    /// Call it after writing to the arrays.
    public void Changed()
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

    public void Write(BinaryWriter writer)
    {
        writer.Write(Vertices.Length);
        writer.Write(Indices.Length);
        writer.Write(MemoryMarshal.AsBytes(Vertices.AsSpan()));
        writer.Write(MemoryMarshal.AsBytes(Indices.AsSpan()));
    }

    public static Mesh ReadFrom(BinaryReader reader)
    {
        var vertices = GC.AllocateUninitializedArray<Vertex>(reader.ReadInt32());
        int[] indices = GC.AllocateUninitializedArray<int>(reader.ReadInt32());
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(vertices.AsSpan()));
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(indices.AsSpan()));
        return new(vertices, indices);
    }
}
