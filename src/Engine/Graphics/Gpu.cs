using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// Something that lives on the graphics card and is dropped when nobody has drawn it for a while.
abstract class GpuResource
{
    const int IdleFrames = 1200;

    static readonly List<GpuResource> All = [];

    int usedInFrame = Gpu.Frame;

    protected GpuResource() => All.Add(this);

    public bool IsReleased { get; private set; }

    public static void ReleaseIdle()
    {
        foreach (var resource in All)
            if (Gpu.Frame - resource.usedInFrame > IdleFrames) resource.Release();
        All.RemoveAll(static resource => resource.IsReleased);
    }

    public void Touch() => usedInFrame = Gpu.Frame;

    public void Release()
    {
        if (!IsReleased) Delete();
        IsReleased = true;
    }

    protected abstract void Delete();
}

/// The OpenGL context and the small operations that every pass needs.
static unsafe class Gpu
{
    static uint emptyArray;

    public static GL Gl { get; private set; } = null!;

    /// Pictures drawn so far.
    public static int Frame { get; set; }

    /// The processor does the drawing, so every pixel counts.
    public static bool IsSoftware { get; private set; }

    public static void Open(GL gl)
    {
        Gl = gl;
        emptyArray = gl.GenVertexArray();
        string name = gl.GetStringS(StringName.Renderer);
        IsSoftware = Environment.GetEnvironmentVariable("HALVEX_FULL_QUALITY") == null
            && (name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("Software") || name.Contains("Basic Render"));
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
        for (uint unit = 0; unit < 8; unit++) Gl.BindSampler(unit, 0);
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
        const int SpareUnit = 7;
        uint texture = Gl.GenTexture();
        Bind(SpareUnit, texture, kind);
        Gl.TexParameter(kind, TextureParameterName.TextureMinFilter, (int)filter);
        Gl.TexParameter(kind, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        Gl.TexParameter(kind, TextureParameterName.TextureWrapS, (int)wrap);
        Gl.TexParameter(kind, TextureParameterName.TextureWrapT, (int)wrap);
        return texture;
    }

    /// Blending between two sizes of a texture costs a second look-up, which only a graphics card can spare.
    public static GLEnum MipFilter => IsSoftware ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;

    public static void Attribute(uint index, int count, VertexAttribPointerType type, int stride, int offset)
    {
        Gl.EnableVertexAttribArray(index);
        Gl.VertexAttribPointer(index, count, type, type != VertexAttribPointerType.Float, (uint)stride, (void*)offset);
    }

    public static void Upload<T>(uint buffer, ReadOnlySpan<T> items, BufferUsageARB usage) where T : unmanaged
    {
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, items, usage);
    }

    /// One triangle that covers the viewport.
    public static void DrawScreen()
    {
        Gl.BindVertexArray(emptyArray);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public static void ReadPixels(int width, int height, Span<byte> rgba) =>
        Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, rgba);
}
