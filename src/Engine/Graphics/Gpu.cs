using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// The OpenGL context and the small operations that every pass needs.
static unsafe class Gpu
{
    /// No shader reads the last of the texture units in use.
    public const int SpareUnit = 15;

    /// A software renderer starts on its pixels only when it is handed a batch; this many triangles make a good one.
    const int TrianglesPerBatch = 20_000;

    /// It holds some megabytes for each batch whose pixels are still to come, and would let any number of them pile up.
    const int BatchesAhead = 3;

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "Software", "Basic Render"];

    /// The window's own frame buffer, or for one picture a larger one in its place.
    public static uint Window { get; set; }

    static readonly Queue<nint> batches = [];
    static int trianglesInBatch;
    static uint emptyArray;

    public static GL Gl { get; private set; } = null!;

    /// No texture may be wider or taller, while a window that spans several displays can be.
    public static int LargestSide { get; private set; } = int.MaxValue;

    /// Pictures drawn so far.
    public static int Frame { get; private set; }

    /// By the system's stopwatch.
    public static long FrameBeganAt { get; private set; }

    /// The processor does the drawing, so every pixel counts.
    public static bool IsSoftware { get; private set; }

    /// The card accepts the bound frame buffer.
    public static bool CanDraw => Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) == GLEnum.FramebufferComplete;

    public static InvalidOperationException Refusal(string what) =>
        new($"The graphics card has no room for {what}. Make the window smaller, or update the card's driver.");

    public static void Open(GL gl)
    {
        Gl = gl;
        LargestSide = gl.GetInteger(GLEnum.MaxTextureSize);
        emptyArray = gl.GenVertexArray();
        string name = gl.GetStringS(StringName.Renderer);
        IsSoftware = SoftwareRenderers.Any(name.Contains) && Environment.GetEnvironmentVariable("HALVEX_FULL_QUALITY") == null;
    }

    /// Drivers keep a shader's source, and what they first made of it, for as long as it hangs on its program.
    public static void Link(uint program)
    {
        const int Stages = 2;
        uint* stages = stackalloc uint[Stages];
        uint count;
        Gl.LinkProgram(program);
        Gl.GetAttachedShaders(program, Stages, &count, stages);
        for (uint i = 0; i < count; i++) Gl.DetachShader(program, stages[i]);
    }

    public static void BeginFrame()
    {
        Frame++;
        FrameBeganAt = Stopwatch.GetTimestamp();
        ResetState();
    }

    /// The interface's library leaves any state behind.
    public static void ResetState()
    {
        Gl.Disable(EnableCap.ScissorTest);
        Gl.Disable(EnableCap.StencilTest);
        Gl.Disable(EnableCap.Blend);
        Gl.Disable(EnableCap.Dither);
        Gl.Disable(EnableCap.FramebufferSrgb);
        Gl.Enable(EnableCap.Multisample);
        Gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        Gl.ColorMask(true, true, true, true);
        Gl.DepthFunc(DepthFunction.Lequal);
        Gl.FrontFace(FrontFaceDirection.CW);
        Gl.CullFace(TriangleFace.Back);
        Gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.PackRowLength, 0);
        Gl.BindBuffer(BufferTargetARB.PixelUnpackBuffer, 0);
        for (uint unit = 0; unit <= SpareUnit; unit++) Gl.BindSampler(unit, 0);
    }

    public static void Switch(EnableCap capability, bool isOn)
    {
        if (isOn) Gl.Enable(capability);
        else Gl.Disable(capability);
    }

    public static void Bind(int unit, uint texture, TextureTarget kind = TextureTarget.Texture2D)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + unit);
        Gl.BindTexture(kind, texture);
    }

    /// A new texture, left bound to a unit that no shader reads.
    public static uint NewTexture(GLEnum filter, GLEnum wrap, TextureTarget kind = TextureTarget.Texture2D)
    {
        uint texture = Gl.GenTexture();
        Bind(SpareUnit, texture, kind);
        Gl.TexParameter(kind, TextureParameterName.TextureMinFilter, (int)filter);
        Gl.TexParameter(kind, TextureParameterName.TextureMagFilter, (int)(filter == GLEnum.Nearest ? filter : GLEnum.Linear));
        Gl.TexParameter(kind, TextureParameterName.TextureWrapS, (int)wrap);
        Gl.TexParameter(kind, TextureParameterName.TextureWrapT, (int)wrap);
        return texture;
    }

    /// Gives the newest texture its size, and no pixels.
    public static void ReserveTexture(int width, int height, InternalFormat storage, PixelFormat format, PixelType type) =>
        Gl.TexImage2D(TextureTarget.Texture2D, 0, storage, (uint)width, (uint)height, 0, format, type, null);

    /// A new frame buffer that draws into the texture, left bound.
    public static uint NewFrameBuffer(FramebufferAttachment place, uint texture)
    {
        uint buffer = Gl.GenFramebuffer();
        DrawInto(buffer);
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, texture, 0);
        return buffer;
    }

    public static void DrawInto(uint frameBuffer) => Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frameBuffer);

    /// Copies the lower left corner of one frame buffer to another, and goes on drawing there.
    public static void Blit(uint from, uint to, int width, int height, ClearBufferMask parts)
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        Gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, parts, BlitFramebufferFilter.Nearest);
    }

    /// Blending between two sizes of a texture costs a second look-up, which only a graphics card can spare.
    public static GLEnum MipFilter => IsSoftware ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;

    public static void Upload<T>(uint buffer, ReadOnlySpan<T> items, BufferUsageARB usage) where T : unmanaged
    {
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, items, usage);
    }

    /// To be called after drawing so many.
    public static void HandOver(int triangles)
    {
        if (!IsSoftware) return;
        trianglesInBatch += triangles;
        if (trianglesInBatch < TrianglesPerBatch) return;
        trianglesInBatch = 0;
        batches.Enqueue(Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        Gl.Flush();
        if (batches.Count <= BatchesAhead) return;
        nint oldest = batches.Dequeue();
        Gl.ClientWaitSync(oldest, SyncObjectMask.Bit, ulong.MaxValue);
        Gl.DeleteSync(oldest);
    }

    /// One triangle that covers the viewport.
    public static void DrawScreen() => DrawCorners(3);

    /// Triangles whose shader places each corner by its number.
    public static void DrawCorners(int count)
    {
        Gl.BindVertexArray(emptyArray);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)count);
    }
}
