using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A picture to draw into and then read as a texture. With samples, drawing goes to a finer copy until it is resolved.
sealed unsafe class FrameBuffer(bool hasDepth, int samples = 0)
{
    uint plain, fine;
    readonly uint[] storage = new uint[2];

    public uint Texture { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public Vector2 Size => new(Width, Height);

    /// Makes room for a picture of this size in its lower left corner and draws there from now on.
    public void Begin(int width, int height)
    {
        if (width > Width || height > Height) Allocate(Math.Max(width, Width), Math.Max(height, Height));
        Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, samples > 0 ? fine : plain);
        Gpu.Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    public void Resolve(int width, int height)
    {
        if (samples == 0) return;
        Gpu.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, fine);
        Gpu.Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, plain);
        Gpu.Gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    void Allocate(int width, int height)
    {
        var gl = Gpu.Gl;
        gl.DeleteFramebuffers([plain, fine]);
        gl.DeleteRenderbuffers(storage);
        gl.DeleteTexture(Texture);

        (Width, Height) = (width, height);
        Texture = Gpu.NewTexture(GLEnum.Linear, GLEnum.ClampToEdge);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, plain = gl.GenFramebuffer());
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
        if (samples > 0)
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, fine = gl.GenFramebuffer());
            storage[0] = Attach(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8);
        }
        if (hasDepth) storage[1] = Attach(FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24);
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
