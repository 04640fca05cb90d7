/*
 * Keeps a Texture's picture on the card, for shaders, for cameras that draw into it, and for the
 * interface. Bind and DrawInto go through Of, which uploads anew when the version has changed or
 * the old copy was released. Large pictures are given away by their Texture after the upload, and
 * Delete calls TakeBack before the card's copy goes. What a camera draws is marked by IsAhead
 * until Read copies it out.
 */
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Halvex.Engine;

/// A texture on the graphics card. One that a camera draws into stays there until somebody asks for its pixels.
sealed class GpuTexture : GpuResource
{
    /// A picture this large, such as a place's ground, is not kept in memory twice. A software renderer shares that memory,
    /// and gets a smaller one.
    const int LargeBytes = 2 << 20;

    /// <summary>
    /// Weak, because the list of all resources holds this object and would otherwise keep the
    /// Texture alive as well.
    /// </summary>
    readonly WeakReference<Texture>? giver;
    readonly uint handle;
    readonly int version;
    readonly SKSizeI size;
    /// <summary>
    /// Made by the first DrawInto, and 0 until then.
    /// </summary>
    uint frameBuffer;
    SKImage? image;

    GpuTexture(Texture texture)
    {
        // Uploaded still points to a released copy, so a picture that goes up a second time is not
        // halved again.
        bool isNew = texture.Uploaded == null;
        if (Gpu.IsSoftware && isNew && !texture.IsBlank && texture.ByteCount >= LargeBytes) texture.Halve();
        (version, size) = (texture.Version, new(texture.Width, texture.Height));
        // A filter that uses smaller levels needs them to be there, or OpenGL treats the texture
        // as incomplete. Filter and levels therefore hang on the same test.
        bool hasLevels = texture is { Height: > 1, IsBlank: false, IsSharp: false };
        var filter = hasLevels ? Gpu.MipFilter : texture.IsSharp ? GLEnum.Nearest : GLEnum.Linear;
        handle = Gpu.NewTexture(filter, texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Gpu.Gl.TexImage2D<byte>(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, texture.IsBlank ? new byte[texture.ByteCount] : texture.Pixels);
        if (hasLevels) Mipmaps.Upload(texture.Pixels, texture.Width, texture.Height);
        // Giving away comes last, since the uploads above still read Pixels. At four bytes a
        // pixel, 1024 x 512 just reaches LargeBytes.
        if (texture.IsBlank || texture.ByteCount < LargeBytes) return;
        giver = new(texture);
        texture.GiveAway();
    }

    /// A camera has drawn into it since its pixels were last read.
    public bool IsAhead { get; private set; }

    public static void Bind(int unit, Texture texture) => Gpu.Bind(unit, Of(texture).handle);

    /// <summary>
    /// Sets no viewport, which is left to the caller.
    /// </summary>
    public static void DrawInto(Texture texture)
    {
        var uploaded = Of(texture);
        uploaded.IsAhead = true;
        if (uploaded.frameBuffer != 0)
        {
            Gpu.DrawInto(uploaded.frameBuffer);
            return;
        }
        Gpu.Bind(Gpu.SpareUnit, uploaded.handle);
        // The camera redraws only the full size, so sampling is kept from any smaller levels,
        // which would show the old picture.
        Gpu.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        uploaded.frameBuffer = Gpu.NewFrameBuffer(FramebufferAttachment.ColorAttachment0, uploaded.handle);
        if (!Gpu.CanDraw) throw Gpu.Refusal($"a camera's picture of {texture.Width} x {texture.Height}");
    }

    /// <summary>
    /// Needs an earlier DrawInto, as frame buffer 0 is the window's own. The span takes width *
    /// height * 4 bytes, with the bottom row first. Afterwards the window is bound, whatever was
    /// bound before.
    /// </summary>
    public void Read(int width, int height, Span<byte> rgba)
    {
        IsAhead = false;
        Gpu.ResetState();
        Gpu.DrawInto(frameBuffer);
        Gpu.Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, rgba);
        Gpu.DrawInto(Gpu.Window);
    }

    public byte[] Fetch()
    {
        // GetTexImage fills the whole array, so clearing it first would be wasted. The size is the
        // one that was uploaded, whatever the Texture says by now.
        byte[] rgba = GC.AllocateUninitializedArray<byte>(size.Width * size.Height * 4);
        Gpu.Bind(Gpu.SpareUnit, handle);
        Gpu.Gl.GetTexImage(TextureTarget.Texture2D, 0, PixelFormat.Rgba, PixelType.UnsignedByte, rgba.AsSpan());
        return rgba;
    }

    /// For the interface, which shares the card with the 3D picture.
    public SKImage AsImage(GRRecordingContext context)
    {
        // The interface draws without Bind, so this call is what keeps the texture from being
        // dropped as idle.
        Touch();
        if (image != null) return image;
        GRGlTextureInfo info = new((uint)TextureTarget.Texture2D, handle, (uint)InternalFormat.Rgba8);
        using GRBackendTexture borrowed = new(size.Width, size.Height, mipmapped: false, info);
        // The image only borrows the texture, and is kept for later calls, which ignore their
        // context. OpenGL's first row is the bottom one.
        return image = SKImage.FromTexture(context, borrowed, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    protected override void Delete()
    {
        // Has to run while the handle is alive, so that Fetch can still read the pixels. The image
        // goes before the texture that it borrows.
        if (giver?.TryGetTarget(out var texture) == true) texture.TakeBack();
        image?.Dispose();
        IsAhead = false;
        Gpu.Gl.DeleteFramebuffer(frameBuffer);
        Gpu.Gl.DeleteTexture(handle);
    }

    static GpuTexture Of(Texture texture)
    {
        // Releasing first gives TakeBack its turn before the new copy reads Pixels.
        if (texture.Uploaded?.version != texture.Version) texture.Uploaded?.Release();
        if (texture.Uploaded is not { IsReleased: false }) texture.Uploaded = new(texture);
        texture.Uploaded.Touch();
        return texture.Uploaded;
    }
}
