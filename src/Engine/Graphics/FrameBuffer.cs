/*
 * Keeps one off-screen picture whose textures serve from frame to frame and are made anew only
 * when the size or sample count asked for no longer fits. Begin allocates if it must and binds the
 * target, the caller draws, and Resolve then copies a multisampled picture into the plain
 * textures. Without samples there is only the plain buffer, and Resolve does nothing. The textures
 * can be larger than the picture, so whoever reads them has to scale by Size.
 */
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A picture to draw into and then read as a texture. With samples, drawing goes to a finer copy until it is resolved.
sealed class FrameBuffer(bool hasDepth)
{
    uint plain, fine;
    uint fineColor, fineDepth;
    /// <summary>
    /// The count last asked for, not the one granted. Begin compares with it, so a card that caps
    /// or refuses the samples is not asked again for every picture.
    /// </summary>
    int wishedSamples;

    public uint Texture { get; private set; }
    public uint DepthTexture { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public uint Id => plain;
    public Vector2 Size => new(Width, Height);

    /// Makes room for a picture of this size in its lower left corner and draws there from now on.
    public void Begin(int width, int height, int samples = 0)
    {
        // With a screen 900 wide and a picture of 800, a width of 2000 is given up and 1800 is
        // kept. With unchanged samples it otherwise only grows, each side by itself: 800 x 600
        // asked for 600 x 700 becomes 800 x 700.
        bool isFarTooLarge = Width > 2 * Math.Max(width, Screen.Width);
        if (samples != wishedSamples || isFarTooLarge) Allocate(width, height, samples);
        else if (width > Width || height > Height) Allocate(Math.Max(width, Width), Math.Max(height, Height), samples);
        Gpu.DrawInto(fine != 0 ? fine : plain);
        Gpu.Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    public void Resolve(int width, int height, bool withDepth)
    {
        var parts = withDepth ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit;
        if (fine != 0) Gpu.Blit(fine, plain, width, height, parts);
    }

    public void Release()
    {
        // Before the first allocation the names are still 0, which OpenGL ignores when deleting.
        DropFine();
        Gpu.Gl.DeleteFramebuffer(plain);
        Gpu.Gl.DeleteTextures([Texture, DepthTexture]);
    }

    void Allocate(int width, int height, int samples)
    {
        var gl = Gpu.Gl;
        Release();
        (Width, Height, wishedSamples) = (width, height, samples);
        Texture = Gpu.NewTexture(GLEnum.Linear, GLEnum.ClampToEdge);
        Gpu.ReserveTexture(width, height, InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte);
        plain = Gpu.NewFrameBuffer(FramebufferAttachment.ColorAttachment0, Texture);
        if (hasDepth) AttachDepth();
        // Tests the plain buffer, which NewFrameBuffer left bound, so this has to come before
        // AllocateFine binds another.
        if (!Gpu.CanDraw) throw Gpu.Refusal($"a picture of {width} x {height}");
        if (samples > 0) AllocateFine(Math.Min(samples, gl.GetInteger(GLEnum.MaxSamples)));
    }

    void AttachDepth()
    {
        DepthTexture = Gpu.NewTexture(GLEnum.Nearest, GLEnum.ClampToEdge);
        Gpu.ReserveTexture(Width, Height, InternalFormat.DepthComponent24, PixelFormat.DepthComponent, PixelType.UnsignedInt);
        Gpu.Gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, DepthTexture, 0);
    }

    /// A card that refuses it draws rough edges instead.
    void AllocateFine(int samples)
    {
        fine = Gpu.Gl.GenFramebuffer();
        Gpu.DrawInto(fine);
        fineColor = AttachFine(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, samples);
        // The same format as DepthTexture, since OpenGL copies depth only between equal formats.
        if (hasDepth) fineDepth = AttachFine(FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24, samples);
        // With fine back at 0, Begin draws into the plain buffer and Resolve has nothing to copy.
        if (!Gpu.CanDraw) DropFine();
    }

    void DropFine()
    {
        Gpu.Gl.DeleteFramebuffer(fine);
        Gpu.Gl.DeleteRenderbuffers([fineColor, fineDepth]);
        fine = fineColor = fineDepth = 0;
    }

    uint AttachFine(FramebufferAttachment place, InternalFormat format, int samples)
    {
        var gl = Gpu.Gl;
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
