using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// The sun's depth picture of the ground ahead of the camera. Static scenery is drawn into a kept copy only when the
/// camera has left the middle, and then a part in each frame; each frame starts from that copy and adds what moves.
sealed class ShadowMap
{
    const float Depth = 140;

    /// As shares of the radius: how far ahead of the eye the middle lies, and how far it may lag before it follows.
    const float Lead = 0.6f, Slack = 0.3f, ScopeSlack = 0.6f;

    /// From so far off, the new copy is needed at once.
    const float Jump = 0.8f;

    /// What is drawn of a new copy in one frame.
    const int TrianglesPerFrame = 30_000;

    /// A view with a nearness below this looks through a scope.
    const float ScopeNearness = 0.5f;

    /// While two atmospheres blend, the map follows their light in steps of this many degrees.
    const float LightSlack = 4;

    /// They keep a surface from shadowing itself.
    const float SlopeBias = 2.5f, DepthBias = 4;

    const int LeastSize = 256;

    readonly Shader plain = new("Depth");
    readonly Lazy<Shader> cutOut = new(() => new("Depth", ["CUTOUT"]));
    readonly List<MeshDrawing> casters = [], sceneryCasters = [];
    readonly MeshUnpacking unpacking = new();
    Map scenery, nextScenery;

    /// Two take turns, so that filling one need not wait until the last picture has finished reading it.
    Map whole, spare;

    GraphicsLevel? madeFor;
    int size, sceneryVersion;
    Vector3 center, nextCenter, light, lastLight;
    Matrix4x4 nextMatrix;

    readonly record struct Map(uint Texture, uint Buffer);

    public uint Texture { get; private set; }
    public Matrix4x4 Matrix { get; private set; }
    public float Texel => 1f / size;

    static float Radius => GraphicsLevel.Current.ShadowRadius;

    public bool Covers(Bounds bounds) => Vector3.Distance(bounds.ClosestPoint(center).Flat, center.Flat) < Radius;

    public void Update(in View view, Vector3 lightFrom)
    {
        var gl = Gpu.Gl;
        var level = GraphicsLevel.Current;
        bool isStale = madeFor != level || sceneryVersion != MeshRenderer.SceneryVersion;
        if (madeFor != level) MakeMaps(level);
        gl.Viewport(0, 0, (uint)size, (uint)size);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthMask(true);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(SlopeBias, DepthBias);

        bool hasSettled = lightFrom == lastLight;
        isStale |= lightFrom != light && (hasSettled || light == Vector3.Zero || Vector3.Angle(light, lightFrom) > LightSlack);
        lastLight = lightFrom;
        var (wanted, slack) = MiddleFor(view);
        isStale |= Vector3.Distance(wanted, center) > Radius * Jump;
        bool isDrawing = sceneryCasters.Count > 0;
        if (isStale || (!isDrawing && Vector3.Distance(wanted, center) > Radius * slack))
        {
            isDrawing = true;
            (sceneryVersion, nextCenter, light) = (MeshRenderer.SceneryVersion, wanted, lightFrom);
            nextMatrix = MatrixAt(nextCenter);
            Gpu.DrawInto(nextScenery.Buffer);
            gl.Clear(ClearBufferMask.DepthBufferBit);
            sceneryCasters.Clear();
            Gather(sceneryCasters, view, nextMatrix, areStatic: true);
        }
        bool mustBeWhole = isStale || Screen.CapturePath != null;
        if (isDrawing) DrawScenery(mustBeWhole ? int.MaxValue : TrianglesPerFrame);

        (whole, spare) = (spare, whole);
        Texture = level.HasMovingShadows ? whole.Texture : scenery.Texture;
        if (level.HasMovingShadows)
        {
            Gpu.Blit(scenery.Buffer, whole.Buffer, size, size, ClearBufferMask.DepthBufferBit);
            Gather(casters, view, Matrix, areStatic: false);
            Draw(CollectionsMarshal.AsSpan(casters), Matrix);
            casters.Clear();
        }
        gl.Disable(EnableCap.PolygonOffsetFill);
    }

    /// Through a scope it goes to whoever stands nearest to the crosshair, and stays while nobody is seen.
    (Vector3 Middle, float Slack) MiddleFor(in View view)
    {
        if (view.Nearness >= ScopeNearness) return (view.Eye + view.Forward.Flat.Normalized * (Radius * Lead), Slack);
        (Vector3 Place, float Alignment) best = (center, 0);
        foreach (var renderer in Renderer.Shown)
        {
            if (renderer is not MeshRenderer { StandsOut: true } || !view.Sees(renderer.Object.Layer, renderer.Bounds)) continue;
            var place = renderer.Bounds.Center;
            float alignment = Vector3.Dot((place - view.Eye).Normalized, view.Forward);
            if (alignment > best.Alignment && Vector3.Distance(place, view.Eye) > Radius * Slack) best = (place, alignment);
        }
        return (best.Place, ScopeSlack);
    }

    /// The map moves by whole texels only, so that shadows do not crawl when it follows the camera.
    Matrix4x4 MatrixAt(Vector3 center)
    {
        var up = MathF.Abs(light.Y) > 0.99f ? Vector3.Forward : Vector3.Up;
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -light, up);
        float step = 2 * Radius / size;
        var middle = Vector3.Round(Vector3.Transform(center, turn) / step) * step;
        return turn * Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateScale(1 / Radius, 1 / Radius, 2 / Depth);
    }

    void Gather(List<MeshDrawing> found, in View view, in Matrix4x4 matrix, bool areStatic)
    {
        foreach (var renderer in Renderer.Shown)
        {
            if (renderer is not MeshRenderer { CastsShadow: true, Mesh: not null } caster) continue;
            if (caster.IsStatic != areStatic) continue;
            var bounds = caster.Bounds;
            if (!caster.Paint.StopsLight || !View.Overlaps(matrix, bounds)) continue;
            if (!areStatic && !view.Sees(caster.Object.Layer, WithShadow(bounds))) continue;

            var drawing = new MeshDrawing(caster, areStatic ? 0 : view.DistanceTo(bounds) * view.DetailScale);
            if (drawing.Distance <= caster.MaxDistance) found.Add(drawing);
        }
    }

    /// The last of the casters, up to so many triangles. When none is left, the new copy takes over.
    void DrawScenery(int triangles)
    {
        int first = sceneryCasters.Count;
        while (first > 0 && triangles > 0) triangles -= sceneryCasters[--first].Mesh.TriangleCount;
        Gpu.DrawInto(nextScenery.Buffer);
        Draw(CollectionsMarshal.AsSpan(sceneryCasters)[first..], nextMatrix);
        sceneryCasters.RemoveRange(first, sceneryCasters.Count - first);
        if (first > 0) return;
        (scenery, nextScenery) = (nextScenery, scenery);
        (center, Matrix) = (nextCenter, nextMatrix);
    }

    void Draw(ReadOnlySpan<MeshDrawing> drawings, in Matrix4x4 matrix)
    {
        foreach (var drawing in drawings) unpacking.Add(drawing);
        unpacking.Run();
        plain.Use();
        foreach (var drawing in drawings) Draw(drawing, drawing.Renderer.Paint, matrix);
    }

    void Draw(MeshDrawing drawing, Material material, in Matrix4x4 matrix)
    {
        var shader = material.Cutoff > 0 ? cutOut.Value : plain;
        if (shader != plain)
        {
            shader.Use();
            shader.TakePicture(material);
        }
        Gpu.Switch(EnableCap.CullFace, !material.TwoSided);
        shader.Set("modelToClip", drawing.Model * matrix);
        drawing.Draw();
        Gpu.HandOver(drawing.Mesh.TriangleCount);
        if (shader != plain) plain.Use();
    }

    /// Generously, the room that a thing and its shadow on level ground take together.
    Bounds WithShadow(Bounds bounds)
    {
        const float LowestSun = 0.2f, AboveGround = 0.5f;
        float length = (bounds.Size.Y + AboveGround) / MathF.Max(light.Y, LowestSun);
        return bounds.Including(bounds with { Center = bounds.Center - light * length });
    }

    /// A card that refuses the level's size gets the largest that it takes.
    void MakeMaps(GraphicsLevel level)
    {
        madeFor = level;
        for (size = level.ShadowSize; size >= LeastSize; size /= 2)
        {
            Gpu.Gl.DeleteFramebuffers([scenery.Buffer, nextScenery.Buffer, whole.Buffer, spare.Buffer]);
            Gpu.Gl.DeleteTextures([scenery.Texture, nextScenery.Texture, whole.Texture, spare.Texture]);
            (nextScenery, whole, spare) = (default, default, default);
            if (!TryMake(out scenery) || !TryMake(out nextScenery)) continue;
            if (!level.HasMovingShadows || (TryMake(out whole) && TryMake(out spare))) return;
        }
        throw Gpu.Refusal("the shadows");
    }

    bool TryMake(out Map map)
    {
        var gl = Gpu.Gl;
        uint texture = Gpu.NewTexture(GLEnum.Linear, GLEnum.ClampToEdge);
        Gpu.ReserveTexture(size, size, InternalFormat.DepthComponent16, PixelFormat.DepthComponent, PixelType.UnsignedShort);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        map = new(texture, Gpu.NewFrameBuffer(FramebufferAttachment.DepthAttachment, texture));
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
        return Gpu.CanDraw;
    }
}
