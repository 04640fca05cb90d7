using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A mesh on the graphics card. Its vertices are split by the main axis of each triangle, so that the detail
/// pattern can be laid on from three sides without smearing.
sealed unsafe class GpuMesh : GpuResource
{
    /// Repeats of each detail pattern per metre.
    static readonly float[] DetailScales = [1, 2.4f, 1.1f, 1.1f, 2.5f, 0.9f, 0.6f, 1.5f, 1.3f, 1.5f, 0.6f, 3];

    readonly uint shapeBuffer = Gpu.Gl.GenBuffer(), paintBuffer = Gpu.Gl.GenBuffer(), indexBuffer = Gpu.Gl.GenBuffer();
    readonly uint vertexArray;
    readonly int version;

    /// What skinning changes.
    public record struct Shape(Vector3 Position, Vector3 Normal);

    record struct Paint(Vector2 DetailUv, Vector2 Uv, uint Color, Surface Surface, uint VisibilityAndSway);

    GpuMesh(Mesh mesh)
    {
        (version, IndexCount) = (mesh.Version, mesh.Indices.Length);
        int[] indices = new int[IndexCount], split = new int[mesh.Vertices.Length * 3];
        List<int> sources = new(mesh.Vertices.Length);
        List<Paint> paints = new(mesh.Vertices.Length);
        for (int i = 0; i < IndexCount; i++)
        {
            int source = mesh.Indices[i], side = SideOf(mesh, i - i % 3);
            ref int number = ref split[source * 3 + Math.Max(side, 0)];
            if (number == 0)
            {
                sources.Add(source);
                paints.Add(PaintOf(mesh.Vertices[source], side));
                number = sources.Count;
            }
            indices[i] = number - 1;
        }

        Sources = [.. sources];
        Gpu.Upload<Shape>(shapeBuffer, Array.ConvertAll(Sources, i => new Shape(mesh.Vertices[i].Position, mesh.Vertices[i].Normal)), BufferUsageARB.StaticDraw);
        Gpu.Upload<Paint>(paintBuffer, CollectionsMarshal.AsSpan(paints), BufferUsageARB.StaticDraw);
        Gpu.Upload<int>(indexBuffer, indices, BufferUsageARB.StaticDraw);
        vertexArray = NewVertexArray(shapeBuffer);
    }

    public int IndexCount { get; }

    /// For each vertex here, the mesh's vertex that it came from.
    public int[] Sources { get; }

    public static GpuMesh Of(Mesh mesh)
    {
        if (mesh.Uploaded?.version != mesh.Version) mesh.Uploaded?.Release();
        if (mesh.Uploaded is not { IsReleased: false }) mesh.Uploaded = new(mesh);
        mesh.Uploaded.Touch();
        return mesh.Uploaded;
    }

    public void Draw(int copies = 1) => Draw(vertexArray, copies);

    public void Draw(uint array, int copies)
    {
        Gpu.Gl.BindVertexArray(array);
        Gpu.Gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)IndexCount, DrawElementsType.UnsignedInt, null, (uint)copies);
    }

    /// This mesh's triangles and paint, with positions and normals from the given buffer.
    public uint NewVertexArray(uint shapes)
    {
        var gl = Gpu.Gl;
        uint array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, shapes);
        Gpu.Attribute(0, 3, VertexAttribPointerType.Float, sizeof(Shape), 0);
        Gpu.Attribute(1, 3, VertexAttribPointerType.Float, sizeof(Shape), 12);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, paintBuffer);
        Gpu.Attribute(2, 2, VertexAttribPointerType.Float, sizeof(Paint), 0);
        Gpu.Attribute(3, 2, VertexAttribPointerType.Float, sizeof(Paint), 8);
        for (uint i = 0; i < 3; i++) Gpu.Attribute(4 + i, 4, VertexAttribPointerType.UnsignedByte, sizeof(Paint), 16 + (int)i * 4);
        return array;
    }

    protected override void Delete()
    {
        Gpu.Gl.DeleteVertexArray(vertexArray);
        Gpu.Gl.DeleteBuffers([shapeBuffer, paintBuffer, indexBuffer]);
    }

    /// The axis that a triangle faces most, or -1 where the pattern is too faint to be worth more vertices.
    static int SideOf(Mesh mesh, int first)
    {
        ref var corner = ref mesh.Vertices[mesh.Indices[first]];
        if (corner.Surface.Detail is Detail.Plain or Detail.Leaf or Detail.Skin) return -1;
        if (corner.Surface.Detail == Detail.Ground) return 1;
        var (b, c) = (mesh.Vertices[mesh.Indices[first + 1]].Position, mesh.Vertices[mesh.Indices[first + 2]].Position);
        var facing = Vector3.Abs(Vector3.Cross(b - corner.Position, c - corner.Position));
        return facing.Y > MathF.Max(facing.X, facing.Z) ? 1 : facing.X > facing.Z ? 0 : 2;
    }

    static Paint PaintOf(in Vertex vertex, int side)
    {
        var (x, y, z) = (vertex.Position.X, vertex.Position.Y, vertex.Position.Z);
        Vector2 laid = side switch { 0 => new(z, y), 1 => new(x, z), 2 => new(x, y), _ => new(x + y * 0.7f, z + y * 0.6f) };
        uint exposure = new Color(vertex.Visibility, vertex.Sway, 0).Pack();
        return new(laid * DetailScales[(int)vertex.Surface.Detail], vertex.Uv, vertex.Color.Pack(), vertex.Surface, exposure);
    }
}
