using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// A texture on the graphics card.
sealed class GpuTexture : GpuResource
{
    readonly uint handle;
    readonly int version;

    GpuTexture(Texture texture)
    {
        version = texture.Version;
        bool isStrip = texture.Height == 1;
        handle = Gpu.NewTexture(isStrip ? GLEnum.Linear : Gpu.MipFilter, texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Gpu.Gl.TexImage2D<byte>(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, texture.Pixels);
        if (!isStrip) Gpu.Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    public static void Bind(int unit, Texture texture)
    {
        if (texture.Uploaded?.version != texture.Version) texture.Uploaded?.Release();
        if (texture.Uploaded is not { IsReleased: false }) texture.Uploaded = new(texture);
        texture.Uploaded.Touch();
        Gpu.Bind(unit, texture.Uploaded.handle);
    }

    protected override void Delete() => Gpu.Gl.DeleteTexture(handle);
}
