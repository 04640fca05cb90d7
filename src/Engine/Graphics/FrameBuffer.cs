using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A picture to draw into and then read as a texture. With samples, drawing goes to a finer copy until it is resolved.
sealed class FrameBuffer(bool hasDepth, int samples = 0)
{
    uint plain, fine;
    uint fineColor, depth;

    public uint Texture { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public Vector2 Size => new(Width, Height);

    /// Makes room for a picture of this size in its lower left corner and draws there from now on.
    public void Begin(int width, int height)
    {
        if (width > Width || height > Height) Allocate(Math.Max(width, Width), Math.Max(height, Height));
        Gpu.DrawInto(samples > 0 ? fine : plain);
        Gpu.Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    public void Resolve(int width, int height)
    {
        if (samples > 0) Gpu.Blit(fine, plain, width, height, ClearBufferMask.ColorBufferBit);
    }

    void Allocate(int width, int height)
    {
        var gl = Gpu.Gl;
        gl.DeleteFramebuffers([plain, fine]);
        gl.DeleteRenderbuffers([fineColor, depth]);
        gl.DeleteTexture(Texture);

        (Width, Height) = (width, height);
        Texture = Gpu.NewTexture(GLEnum.Linear, GLEnum.ClampToEdge);
        Gpu.ReserveTexture(width, height, InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte);
        plain = Gpu.NewFrameBuffer(FramebufferAttachment.ColorAttachment0, Texture);
        if (samples > 0)
        {
            fine = gl.GenFramebuffer();
            Gpu.DrawInto(fine);
            fineColor = Attach(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8);
        }
        if (hasDepth) depth = Attach(FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24);
    }

    uint Attach(FramebufferAttachment place, InternalFormat format)
    {
        var gl = Gpu.Gl;
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
