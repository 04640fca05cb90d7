using System.Buffers;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// The smaller and smaller copies of a texture that are read from afar. A software renderer would draw them, and compile
/// shaders for that while the first picture waits.
static class Mipmaps
{
    const uint EvenBytes = 0x00FF00FF, HalfUp = 0x00020002;

    /// For the bound texture, whose full size is there already.
    public static void Upload(ReadOnlySpan<byte> rgba, int width, int height)
    {
        var larger = MemoryMarshal.Cast<byte, uint>(rgba);
        uint[] pixels = ArrayPool<uint>.Shared.Rent(Math.Max(width / 2, 1) * Math.Max(height / 2, 1));
        for (int level = 1; width > 1 || height > 1; level++)
        {
            // A copy may take the place of the one that it is made from, since it is written more slowly than that is read.
            Halve(larger, pixels, width, height);
            (width, height) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
            larger = pixels;
            Gpu.Gl.TexImage2D<uint>(
                TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        }
        ArrayPool<uint>.Shared.Return(pixels);
    }

    public static void Halve(ReadOnlySpan<uint> from, Span<uint> to, int width, int height)
    {
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
        for (int y = 0, i = 0; y < Math.Max(height / 2, 1); y++)
        {
            for (int x = 0; x < Math.Max(width / 2, 1); x++, i++)
            {
                int corner = 2 * y * width + 2 * x;
                to[i] = Average(from[corner], from[corner + right], from[corner + below], from[corner + below + right]);
            }
        }
    }

    static uint Average(uint a, uint b, uint c, uint d)
    {
        uint even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + HalfUp;
        uint odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + HalfUp;
        return (even >> 2 & EvenBytes) | (odd >> 2 & EvenBytes) << 8;
    }
}
