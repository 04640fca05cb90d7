using System.Buffers;
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A mesh on the graphics card. Its vertices are split by the main axis of each triangle, so that the detail
/// pattern can be laid on from three sides without smearing.
sealed unsafe class GpuMesh : GpuResource
{
    /// Repeats of each detail pattern per metre.
    static readonly float[] DetailScales = [1, 2.4f, 1.1f, 1.1f, 2.5f, 0.9f, 0.6f, 1.5f, 1.3f, 1.5f, 0.6f, 3, 0.5f, 0.8f];

    readonly uint shapeBuffer = Gpu.Gl.GenBuffer();
    readonly uint paintBuffer = Gpu.Gl.GenBuffer();
    readonly uint indexBuffer = Gpu.Gl.GenBuffer();
    readonly uint vertexArray;
    readonly int paintVersion;
    int shapeVersion;

    /// What skinning changes.
    public record struct Shape(Vector3 Position, Vector3 Normal);

    record struct Paint(Vector2 DetailUv, Vector2 Uv, uint Color, Surface Surface, uint VisibilityAndSway);

    /// The axis along which the detail pattern is laid on; a faint one is laid on askew and splits no vertices.
    enum Side { X, Y, Z, Askew }

    GpuMesh(Mesh mesh)
    {
        const int Axes = 3;
        (paintVersion, shapeVersion) = (mesh.PaintVersion, mesh.Version);
        mesh = mesh.Unpacked;
        IndexCount = mesh.Indices.Length;

        int[] indices = ArrayPool<int>.Shared.Rent(IndexCount), sources = ArrayPool<int>.Shared.Rent(IndexCount);
        int[] numbers = ArrayPool<int>.Shared.Rent(mesh.Vertices.Length * Axes);
        var paints = ArrayPool<Paint>.Shared.Rent(IndexCount);
        int count = 0;
        numbers.AsSpan().Clear();
        for (int i = 0; i < IndexCount; i++)
        {
            int source = mesh.Indices[i];
            var side = SideOf(mesh, first: i - i % 3);
            // Counted from 1, so that 0 is a vertex that has not been seen from this side yet.
            ref int number = ref numbers[source * Axes + (int)side % Axes];
            if (number == 0)
            {
                sources[count] = source;
                paints[count] = PaintOf(mesh.Vertices[source], side);
                number = ++count;
            }
            indices[i] = number - 1;
        }

        Sources = sources[..count];
        UploadShapes(mesh, BufferUsageARB.StaticDraw);
        Gpu.Upload<Paint>(paintBuffer, paints.AsSpan(0, count), BufferUsageARB.StaticDraw);
        Gpu.Upload<int>(indexBuffer, indices.AsSpan(0, IndexCount), BufferUsageARB.StaticDraw);
        foreach (int[] used in new[] { indices, sources, numbers }) ArrayPool<int>.Shared.Return(used);
        ArrayPool<Paint>.Shared.Return(paints);
        vertexArray = NewVertexArray(shapeBuffer);
    }

    public int IndexCount { get; }

    /// For each vertex here, the mesh's vertex that it came from.
    public int[] Sources { get; }

    public static GpuMesh Of(Mesh mesh)
    {
        if (mesh.Uploaded?.paintVersion != mesh.PaintVersion) mesh.Uploaded?.Release();
        if (mesh.Uploaded is not { IsReleased: false }) mesh.Uploaded = new(mesh);
        if (mesh.Uploaded.shapeVersion != mesh.Version) mesh.Uploaded.UploadShapes(mesh, BufferUsageARB.StreamDraw);
        mesh.Uploaded.shapeVersion = mesh.Version;
        mesh.Uploaded.Touch();
        return mesh.Uploaded;
    }

    public void Draw(int copies) => Draw(vertexArray, copies);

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

        var shape = new VertexLayout(shapes, sizeof(Shape));
        shape.AddFloats(VertexInput.Position, 3);
        shape.AddFloats(VertexInput.Normal, 3);

        var paint = new VertexLayout(paintBuffer, sizeof(Paint));
        paint.AddFloats(VertexInput.DetailUv, 2);
        paint.AddFloats(VertexInput.PictureUv, 2);
        paint.AddFourBytes(VertexInput.Paint);
        paint.AddFourBytes(VertexInput.Surface);
        paint.AddFourBytes(VertexInput.Exposed);
        return array;
    }

    protected override void Delete()
    {
        Gpu.Gl.DeleteVertexArray(vertexArray);
        Gpu.Gl.DeleteBuffers([shapeBuffer, paintBuffer, indexBuffer]);
    }

    void UploadShapes(Mesh mesh, BufferUsageARB usage)
    {
        var vertices = mesh.Vertices;
        var shapes = ArrayPool<Shape>.Shared.Rent(Sources.Length);
        for (int i = 0; i < Sources.Length; i++) shapes[i] = new(vertices[Sources[i]].Position, vertices[Sources[i]].Normal);
        Gpu.Upload<Shape>(shapeBuffer, shapes.AsSpan(0, Sources.Length), usage);
        ArrayPool<Shape>.Shared.Return(shapes);
    }

    static Side SideOf(Mesh mesh, int first)
    {
        ref var corner = ref mesh.Vertices[mesh.Indices[first]];
        if (corner.Surface.Detail is Detail.Plain or Detail.Leaf or Detail.Skin) return Side.Askew;
        if (corner.Surface.Detail == Detail.Ground) return Side.Y;

        var toSecond = mesh.Vertices[mesh.Indices[first + 1]].Position - corner.Position;
        var toThird = mesh.Vertices[mesh.Indices[first + 2]].Position - corner.Position;
        var facing = Vector3.Abs(Vector3.Cross(toSecond, toThird));
        if (facing.Y > MathF.Max(facing.X, facing.Z)) return Side.Y;
        return facing.X > facing.Z ? Side.X : Side.Z;
    }

    static Paint PaintOf(in Vertex vertex, Side side)
    {
        var at = vertex.Position;
        Vector2 laid = side switch
        {
            Side.X => new(at.Z, at.Y),
            Side.Y => new(at.X, at.Z),
            Side.Z => new(at.X, at.Y),
            _ => new(at.X + at.Y * 0.7f, at.Z + at.Y * 0.6f),
        };
        uint exposure = new Color(vertex.Visibility, vertex.Sway, 0).Pack();
        return new(laid * DetailScales[(int)vertex.Surface.Detail], vertex.Uv, vertex.Color.Pack(), vertex.Surface, exposure);
    }
}
