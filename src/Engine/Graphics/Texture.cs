using System.Runtime.InteropServices;

namespace Halvex.Engine;

/// Pixels for the 3D picture: four bytes each, the first row at v = 0.
public sealed class Texture(int width, int height, byte[] rgba) : Resource
{
    public int Width => width;
    public int Height => height;
    public byte[] Pixels => rgba;

    /// Beyond its edges it starts again instead of holding the last pixel.
    public bool Repeats { get; init; }

    /// Differs whenever the pixels have changed.
    public int Version { get; private set; }

    internal GpuTexture? Uploaded { get; set; }

    /// From the colour at each place; u and v run from 0 to 1.
    public static Texture Paint(int width, int height, Func<Vector2, Color> colorAt, bool repeats = false)
    {
        byte[] pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            var row = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan())[(y * width)..];
            for (int x = 0; x < width; x++) row[x] = colorAt(new((x + 0.5f) / width, (y + 0.5f) / height)).Pack();
        });
        return new(width, height, pixels) { Repeats = repeats };
    }

    /// Call it after writing to the pixels.
    public void Changed() => Version++;
}
