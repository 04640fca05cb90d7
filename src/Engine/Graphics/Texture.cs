using System.Runtime.InteropServices;
using SkiaSharp;

namespace Halvex.Engine;

/// Pixels for the 3D picture: four bytes each, the first row at v = 0. One without them is clear, for a camera to draw into.
public sealed class Texture(int width, int height, byte[]? rgba = null) : Resource
{
    bool isGivenAway;

    public int Width { get; private set; } = width;
    public int Height { get; private set; } = height;

    /// What a camera has drawn is fetched from the graphics card at this moment, which takes time.
    public byte[] Pixels
    {
        get
        {
            TakeBack();
            rgba ??= new byte[ByteCount];
            if (Uploaded is { IsAhead: true }) Uploaded.Read(Width, Height, rgba);
            return rgba;
        }
    }

    /// It is read pixel by pixel, without blending between them.
    public bool IsSharp { get; init; }

    /// Beyond its edges it starts again instead of holding the last pixel.
    public bool Repeats { get; init; }

    /// Differs whenever the pixels have changed.
    public int Version { get; private set; }

    internal GpuTexture? Uploaded { get; set; }
    internal bool IsBlank => rgba == null;
    internal int ByteCount => Width * Height * 4;

    /// From the colour at each place; u and v run from 0 to 1. This thread paints alone: a frame that shared the work with
    /// others would wait until they have made their art and music.
    public static Texture Paint(int width, int height, Func<Vector2, Color> colorAt, bool repeats = false)
    {
        byte[] pixels = new byte[width * height * 4];
        var colors = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        for (int i = 0; i < colors.Length; i++)
            colors[i] = colorAt(new((i % width + 0.5f) / width, (i / width + 0.5f) / height)).Pack();
        return new(width, height, pixels) { Repeats = repeats };
    }

    /// For a camera to draw what will fill the screen: as large as that over the divider, as far as the graphics card goes.
    public static Texture ForScreen(float divider = 1)
    {
        divider = MathF.Max(divider, MathF.Max(Screen.Width, Screen.Height) / Gpu.LargestSide);
        return new((int)(Screen.Width / divider), (int)(Screen.Height / divider));
    }

    public byte[] ToPng()
    {
        byte[] upright = [.. Pixels.Chunk(Width * 4).Reverse().SelectMany(row => row)];
        using var image = SKImage.FromPixelCopy(new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), upright);
        using var png = image.Encode();
        return png.ToArray();
    }

    /// Call it after writing to the pixels.
    public void Changed() => Version++;

    /// Frees its room on the graphics card now, and not only when it has lain unused for a while.
    public void Release() => Uploaded?.Release();

    /// Keeps every second pixel in each direction, as a mean of four.
    internal void Halve()
    {
        byte[] half = GC.AllocateUninitializedArray<byte>(Width / 2 * (Height / 2) * 4);
        Mipmaps.Halve(MemoryMarshal.Cast<byte, uint>(rgba), MemoryMarshal.Cast<byte, uint>(half.AsSpan()), Width, Height);
        (rgba, Width, Height) = (half, Width / 2, Height / 2);
    }

    /// The graphics card has the only copy from now on.
    internal void GiveAway() => (rgba, isGivenAway) = (null, true);

    internal void TakeBack()
    {
        if (isGivenAway) (rgba, isGivenAway) = (Uploaded!.Fetch(), false);
    }
}
