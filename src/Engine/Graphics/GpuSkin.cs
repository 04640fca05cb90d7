/*
 * Bends a character's mesh on the processor and keeps the result in a vertex buffer of its own,
 * while triangles and paint stay with the shared GpuMesh. Of fetches that mesh, replaces a skin
 * that was built on another one, and bends at most once per frame; Draw then serves every pass.
 * Bend works in static scratch arrays that all characters share, so it has to run for one at a
 * time.
 */
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// One character's mesh in this frame's pose, in world space. The processor bends it: once serves all passes,
/// and a software renderer is far slower at looking up bones.
sealed unsafe class GpuSkin : GpuResource
{
    /// <summary>
    /// One place for each value that a corner's bone byte can take.
    /// </summary>
    static readonly Matrix4x4[] Pose = new Matrix4x4[byte.MaxValue + 1];
    static Shape[] bent = [], spread = [];

    readonly GpuMesh rest;
    readonly uint buffer = Gpu.Gl.GenBuffer();
    readonly uint vertexArray;
    /// <summary>
    /// Frame numbers start at 0, so -1 makes the first call of Of bend.
    /// </summary>
    int posedInFrame = -1;

    /// What bending needs of a mesh at rest.
    public record struct Corner(Vector3 Position, Vector3 Normal, Vector4 Weights, byte Bone0, byte Bone1, byte Bone2, byte Bone3);

    /// Laid out as a mesh at rest is, or drivers would compile each shader twice.
    record struct Shape(Vector3 Position, uint Normal);

    GpuSkin(GpuMesh rest)
    {
        this.rest = rest;
        vertexArray = rest.NewVertexArray();
        var shape = new VertexLayout(buffer, sizeof(Shape));
        shape.AddFloats(VertexInput.Position, 3);
        shape.AddDirection(VertexInput.Normal);
    }

    public static GpuSkin Of(SkinnedMeshRenderer renderer, Mesh mesh)
    {
        var rest = GpuMesh.Of(mesh, isBent: true);
        // This skin's vertex array points into the buffers of its rest mesh, so it is useless once
        // GpuMesh.Of has built a new one.
        if (renderer.Skin?.rest != rest) renderer.Skin?.Release();
        if (renderer.Skin is not { IsReleased: false }) renderer.Skin = new(rest);
        renderer.Skin.Touch();
        // Bones that move after the first call in a frame show only in the next.
        if (renderer.Skin.posedInFrame != Gpu.Frame) renderer.Skin.Bend(renderer);
        return renderer.Skin;
    }

    public void Draw() => rest.Draw(vertexArray, 1);

    protected override void Delete()
    {
        // The rest mesh is left alone, as it belongs to its Mesh and may serve other characters.
        Gpu.Gl.DeleteVertexArray(vertexArray);
        Gpu.Gl.DeleteBuffer(buffer);
    }

    public static Corner CornerOf(Vertex vertex) =>
        new(vertex.Position, vertex.Normal, vertex.Weights, vertex.Bone0, vertex.Bone1, vertex.Bone2, vertex.Bone3);

    void Bend(SkinnedMeshRenderer renderer)
    {
        var corners = rest.Corners!;
        posedInFrame = Gpu.Frame;
        // Vectors multiply from the left, so a corner goes through the bind pose first and then
        // through the bone. Places past the last bone keep what another character left, so no
        // corner may name them.
        for (int i = 0; i < renderer.Bones.Length; i++) Pose[i] = renderer.BindPoses[i] * renderer.Bones[i].Matrix;
        if (bent.Length < corners.Length) bent = new Shape[corners.Length];
        if (spread.Length < rest.Sources.Length) spread = new Shape[rest.Sources.Length];

        for (int i = 0; i < corners.Length; i++)
        {
            ref var corner = ref corners[i];
            var weights = corner.Weights;
            // Weights of (0.75, 0.25, 0, 0) add up two matrices and skip the rest. They are not
            // evened out here, so they must sum to 1, or the corner shifts towards or away from
            // the world's origin.
            var blend = Pose[corner.Bone0] * weights.X;
            if (weights.Y > 0) blend += Pose[corner.Bone1] * weights.Y;
            if (weights.Z > 0) blend += Pose[corner.Bone2] * weights.Z;
            if (weights.W > 0) blend += Pose[corner.Bone3] * weights.W;
            var normal = VertexLayout.PackDirection(Vector3.TransformNormal(corner.Normal, blend));
            bent[i] = new(Vector3.Transform(corner.Position, blend), normal);
        }

        // Hands each bent corner to all the card's vertices that were split from it.
        for (int i = 0; i < rest.Sources.Length; i++) spread[i] = bent[rest.Sources[i]];
        Gpu.Upload<Shape>(buffer, spread.AsSpan(0, rest.Sources.Length), BufferUsageARB.StreamDraw);
    }
}
