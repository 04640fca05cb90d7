/*
 * Turns a mesh into buffers on the card and draws it whole, in several copies, or only those
 * triangles that can face an eye. Of is the way in: it reuses what mesh.Uploaded holds, rebuilds
 * it when the paint has changed or a wanted part is missing, and rewrites just positions and
 * normals when the shape has changed. The constructor numbers the vertices anew, and Sources leads
 * from the new numbers back to the mesh's own. GpuSkin borrows the paint and index buffers through
 * NewVertexArray and adds its own bent shapes.
 */
using System.Buffers;
using System.Runtime.InteropServices;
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
    /// <summary>
    /// Stays 0 when no vertex has a picture coordinate, and NewVertexArray then leaves that input
    /// out.
    /// </summary>
    readonly uint pictureBuffer;
    readonly uint vertexArray;
    readonly FrontFaces? front;
    readonly uint frontBuffer;
    readonly DrawElementsType indexType;
    /// <summary>
    /// Fixed for life, because new paint means a new GpuMesh, while shapeVersion moves on with each
    /// Reshape.
    /// </summary>
    readonly int paintVersion;
    int shapeVersion, frontCount;

    /// What a change of form changes.
    record struct Shape(Vector3 Position, uint Normal);

    /// <summary>
    /// NewVertexArray describes these fields in this order, two floats and then three times four
    /// bytes, so the two must change together.
    /// </summary>
    record struct Paint(Vector2 DetailUv, uint Color, Surface Surface, uint VisibilityAndSway);

    /// The axis along which the detail pattern is laid on; a faint one is laid on askew and splits no vertices.
    enum Side { X, Y, Z, Askew }

    GpuMesh(Mesh mesh, bool isBent, bool hasFront)
    {
        // Askew is 3 and wraps round to the slot of X, so three slots for each vertex serve all
        // four sides.
        const int Axes = 3;
        (paintVersion, shapeVersion) = (mesh.PaintVersion, mesh.Version);
        bool isFixed = mesh.IsFixed;
        mesh = mesh.Unpacked;
        IndexCount = mesh.Indices.Length;

        // Rented arrays can be longer than asked for and hold old contents. Hence numbers is
        // cleared, and the others are cut to the part that was filled. Each index adds at most one
        // vertex, so IndexCount places are enough for sources and paints.
        int[] indices = ArrayPool<int>.Shared.Rent(IndexCount), sources = ArrayPool<int>.Shared.Rent(IndexCount);
        int[] numbers = ArrayPool<int>.Shared.Rent(mesh.Vertices.Length * Axes);
        var paints = ArrayPool<Paint>.Shared.Rent(IndexCount);
        int count = 0;
        numbers.AsSpan().Clear();
        for (int i = 0; i < IndexCount; i++)
        {
            int source = mesh.Indices[i];
            // All three corners take the side of their triangle: index 7 looks at the triangle
            // that begins at 6.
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

        UploadShapes(mesh, sources.AsSpan(0, count), BufferUsageARB.StaticDraw);
        Gpu.Upload<Paint>(paintBuffer, paints.AsSpan(0, count), BufferUsageARB.StaticDraw);
        // Has to be settled before NewVertexArray runs below, which looks at pictureBuffer.
        if (Array.Exists(mesh.Vertices, static vertex => vertex.Uv != Vector2.Zero))
        {
            pictureBuffer = Gpu.Gl.GenBuffer();
            UploadPictureUvs(mesh, sources.AsSpan(0, count));
        }
        // 65536 vertices have the numbers 0 to 65535, which still fit 16 bits. UploadIndices goes
        // by this choice, so it is made first.
        indexType = count <= ushort.MaxValue + 1 ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt;
        // FrontFaces copies the indices, and must do so before the next line, which may overwrite
        // them with their 16-bit halves.
        if (hasFront) (front, frontBuffer) = (new(mesh, indices.AsSpan(0, IndexCount)), Gpu.Gl.GenBuffer());
        UploadIndices(indexBuffer, indices.AsSpan(0, IndexCount));
        // The range makes a copy, so the rented array can go back to the pool.
        if (isBent || !isFixed) Sources = sources[..count];
        // One for each vertex of the mesh, not for each one on the card, so that a split vertex is
        // bent only once.
        if (isBent) Corners = [.. mesh.Vertices.Select(GpuSkin.CornerOf)];
        foreach (int[] used in new[] { indices, sources, numbers }) ArrayPool<int>.Shared.Return(used);
        ArrayPool<Paint>.Shared.Return(paints);

        vertexArray = NewVertexArray();
        var shape = new VertexLayout(shapeBuffer, sizeof(Shape));
        shape.AddFloats(VertexInput.Position, 3);
        shape.AddDirection(VertexInput.Normal);
    }

    public int IndexCount { get; }

    /// For each vertex here, the mesh's vertex that it came from. Only for a mesh that can change its form.
    public int[] Sources { get; } = [];

    /// Only for a mesh that is bent.
    public GpuSkin.Corner[]? Corners { get; }

    /// <summary>
    /// A caller that asks for fewer parts than are there gets the existing mesh. The result should
    /// be fetched anew for each drawing, since this call also brings the shape up to date and keeps
    /// the buffers from being dropped as idle.
    /// </summary>
    public static GpuMesh Of(Mesh mesh, bool isBent = false, bool hasFront = false)
    {
        bool lacksPart = (isBent && mesh.Uploaded?.Corners == null) || (hasFront && mesh.Uploaded?.front == null);
        if (lacksPart || mesh.Uploaded?.paintVersion != mesh.PaintVersion) mesh.Uploaded?.Release();
        // Covers both a mesh that never went up and one that was released, whether just above or
        // for being idle.
        if (mesh.Uploaded is not { IsReleased: false }) mesh.Uploaded = new(mesh, isBent, hasFront);
        if (mesh.Uploaded.shapeVersion != mesh.Version) mesh.Uploaded.Reshape(mesh);
        mesh.Uploaded.Touch();
        return mesh.Uploaded;
    }

    public void Draw(int copies) => Draw(vertexArray, copies);

    public void Draw(uint array, int copies)
    {
        Gpu.Gl.BindVertexArray(array);
        Gpu.Gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)IndexCount, indexType, null, (uint)copies);
    }

    /// Only what can be seen from there.
    public void DrawFrom(Vector3 eye)
    {
        // FrontFaces keeps triangles up to 2 metres behind their plane, so a choice holds while
        // the eye moves less than that. One skipped at 2.5 metres is still more than 0.5 behind
        // after such a move. The first call always chooses. The mesh must have been fetched with
        // hasFront.
        if (!front!.IsGoodFor(eye))
        {
            var chosen = front.Choose(eye);
            // The span belongs to a scratch array that all FrontFaces share, so the count is kept
            // here and the indices go to a buffer of this mesh at once.
            frontCount = chosen.Length;
            UploadIndices(frontBuffer, chosen);
        }
        Gpu.Gl.BindVertexArray(vertexArray);
        Gpu.Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, frontBuffer);
        Gpu.Gl.DrawElements(PrimitiveType.Triangles, (uint)frontCount, indexType, null);
        // The vertex array remembers its index buffer, and Draw relies on finding the full one
        // there.
        Gpu.Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
    }

    /// This mesh's triangles and paint, left bound for whoever adds positions and normals.
    public uint NewVertexArray()
    {
        var gl = Gpu.Gl;
        uint array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);

        var paint = new VertexLayout(paintBuffer, sizeof(Paint));
        paint.AddFloats(VertexInput.DetailUv, 2);
        paint.AddFourBytes(VertexInput.Paint);
        paint.AddFourBytes(VertexInput.Surface);
        paint.AddFourBytes(VertexInput.Exposed);
        if (pictureBuffer != 0) new VertexLayout(pictureBuffer, sizeof(Vector2)).AddFloats(VertexInput.PictureUv, 2);
        return array;
    }

    protected override void Delete()
    {
        Gpu.Gl.DeleteVertexArray(vertexArray);
        // The picture and front buffers may be 0, which OpenGL skips.
        Gpu.Gl.DeleteBuffers([shapeBuffer, paintBuffer, indexBuffer, pictureBuffer, frontBuffer]);
    }

    /// <summary>
    /// Indices, paint and the split by sides stay as they were built, so the pattern keeps its
    /// place on a surface that moves. Corners is renewed too, for the next time a GpuSkin bends it.
    /// </summary>
    void Reshape(Mesh mesh)
    {
        shapeVersion = mesh.Version;
        UploadShapes(mesh, Sources, BufferUsageARB.StreamDraw);
        for (int i = 0; i < Corners?.Length; i++) Corners[i] = GpuSkin.CornerOf(mesh.Vertices[i]);
    }

    void UploadShapes(Mesh mesh, ReadOnlySpan<int> sources, BufferUsageARB usage)
    {
        var vertices = mesh.Vertices;
        var shapes = ArrayPool<Shape>.Shared.Rent(sources.Length);
        for (int i = 0; i < sources.Length; i++)
        {
            ref var vertex = ref vertices[sources[i]];
            shapes[i] = new(vertex.Position, VertexLayout.PackDirection(vertex.Normal));
        }
        Gpu.Upload<Shape>(shapeBuffer, shapes.AsSpan(0, sources.Length), usage);
        ArrayPool<Shape>.Shared.Return(shapes);
    }

    void UploadPictureUvs(Mesh mesh, ReadOnlySpan<int> sources)
    {
        var uvs = ArrayPool<Vector2>.Shared.Rent(sources.Length);
        for (int i = 0; i < sources.Length; i++) uvs[i] = mesh.Vertices[sources[i]].Uv;
        Gpu.Upload<Vector2>(pictureBuffer, uvs.AsSpan(0, sources.Length), BufferUsageARB.StaticDraw);
        ArrayPool<Vector2>.Shared.Return(uvs);
    }

    /// <summary>
    /// Spoils the span when it narrows to 16 bits, so callers hand over scratch data. Gpu.Upload
    /// binds it as an array buffer, which leaves the index buffer of the bound vertex array alone.
    /// </summary>
    void UploadIndices(uint buffer, Span<int> indices)
    {
        if (indexType == DrawElementsType.UnsignedInt)
        {
            Gpu.Upload<int>(buffer, indices, BufferUsageARB.StaticDraw);
            return;
        }
        // In place: each half lands before the place from which the next is read.
        var halves = MemoryMarshal.Cast<int, ushort>(indices)[..indices.Length];
        for (int i = 0; i < indices.Length; i++) halves[i] = (ushort)indices[i];
        Gpu.Upload<ushort>(buffer, halves, BufferUsageARB.StaticDraw);
    }

    /// <summary>
    /// The first corner's surface speaks for the whole triangle. Otherwise the largest part of the
    /// cross product decides: (0.2, 0.9, 0.1) gives Y. Ties fall towards Z, as with a slope of (0,
    /// 1, 1) or a triangle without area.
    /// </summary>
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

    /// <summary>
    /// A vertex at (2, 3, 1) is laid at (1, 3) from side X and at (4.1, 2.8) askew. Mixing the
    /// height into both askew coordinates keeps the pattern moving along upright faces. A Detail's
    /// number is its place in DetailScales.
    /// </summary>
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
        return new(laid * DetailScales[(int)vertex.Surface.Detail], vertex.Color.Pack(), vertex.Surface, exposure);
    }
}
