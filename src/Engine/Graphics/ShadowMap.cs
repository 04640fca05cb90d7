using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// The sun's depth picture of the ground ahead of the camera. Static scenery is drawn into a kept copy only when the
/// camera has left the middle; each frame starts from that copy and adds what moves.
sealed class ShadowMap
{
    const float Depth = 140;

    /// As shares of the radius: how far ahead of the eye the middle lies, and how far it may lag before it follows.
    const float Lead = 0.6f, Slack = 0.3f;

    /// They keep a surface from shadowing itself.
    const float SlopeBias = 2.5f, DepthBias = 4;

    readonly int size = Gpu.IsSoftware ? 1536 : 4096;
    readonly float radius = Gpu.IsSoftware ? 22 : 40;
    readonly Shader shader = new("Depth");
    readonly (uint Texture, uint Buffer) scenery;

    /// Two take turns, so that filling one need not wait until the last picture has finished reading it.
    (uint Texture, uint Buffer) whole, spare;
    (Vector3 Light, int Version) sceneryOf;
    Vector3 center;

    public ShadowMap()
    {
        scenery = Allocate();
        whole = Allocate();
        spare = Allocate();
    }

    public uint Texture { get; private set; }
    public Matrix4x4 Matrix { get; private set; }
    public float Texel => 1f / size;

    public bool Covers(Bounds bounds) => Vector3.Distance(bounds.ClosestPoint(center).Flat, center.Flat) < radius;

    public void Update(in View view, bool withMovers)
    {
        var gl = Gpu.Gl;
        shader.Use();
        gl.Viewport(0, 0, (uint)size, (uint)size);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(SlopeBias, DepthBias);

        var wanted = view.Eye + view.Forward.Flat.Normalized * (radius * Lead);
        var state = (Light: Atmosphere.Current.LightFrom.Normalized, MeshRenderer.SceneryVersion);
        if (state != sceneryOf || Vector3.Distance(wanted, center) > radius * Slack)
        {
            sceneryOf = state;
            center = wanted;
            Aim(state.Light);
            Gpu.DrawInto(scenery.Buffer);
            gl.Clear(ClearBufferMask.DepthBufferBit);
            DrawCasters(view, areStatic: true);
        }

        (whole, spare) = (spare, whole);
        Texture = withMovers ? whole.Texture : scenery.Texture;
        if (withMovers)
        {
            Gpu.Blit(scenery.Buffer, whole.Buffer, size, size, ClearBufferMask.DepthBufferBit);
            DrawCasters(view, areStatic: false);
        }
        gl.Disable(EnableCap.PolygonOffsetFill);
    }

    /// The map moves by whole texels only, so that shadows do not crawl when it follows the camera.
    void Aim(Vector3 light)
    {
        var up = MathF.Abs(light.Y) > 0.99f ? Vector3.Forward : Vector3.Up;
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -light, up);
        float step = 2 * radius / size;
        var middle = Vector3.Round(Vector3.Transform(center, turn) / step) * step;
        Matrix = turn * Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateScale(1 / radius, 1 / radius, 2 / Depth);
    }

    void DrawCasters(in View view, bool areStatic)
    {
        foreach (var renderer in Renderer.Shown)
        {
            if (renderer is not MeshRenderer { CastsShadow: true, Mesh: not null } caster) continue;
            if (caster.IsStatic != areStatic) continue;
            var bounds = caster.Bounds;
            if (!caster.Paint.IsOpaque || !View.Overlaps(Matrix, bounds)) continue;
            if (!areStatic && !view.Sees(caster.Object.Layer, WithShadow(bounds))) continue;

            var drawing = new MeshDrawing(caster, areStatic ? 0 : view.DistanceTo(bounds) * view.DetailScale);
            if (drawing.Distance > caster.MaxDistance) continue;
            Gpu.Switch(EnableCap.CullFace, !caster.Paint.TwoSided);
            shader.Set("modelToClip", drawing.Model * Matrix);
            drawing.Draw();
        }
    }

    /// Generously, the room that a thing and its shadow on level ground take together.
    Bounds WithShadow(Bounds bounds)
    {
        const float LowestSun = 0.2f, AboveGround = 0.5f;
        float length = (bounds.Size.Y + AboveGround) / MathF.Max(sceneryOf.Light.Y, LowestSun);
        return bounds.Including(bounds with { Center = bounds.Center - sceneryOf.Light * length });
    }

    (uint Texture, uint Buffer) Allocate()
    {
        var gl = Gpu.Gl;
        uint texture = Gpu.NewTexture(GLEnum.Linear, GLEnum.ClampToEdge);
        Gpu.ReserveTexture(size, size, InternalFormat.DepthComponent16, PixelFormat.DepthComponent, PixelType.UnsignedShort);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        uint buffer = Gpu.NewFrameBuffer(FramebufferAttachment.DepthAttachment, texture);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
        return (texture, buffer);
    }
}
