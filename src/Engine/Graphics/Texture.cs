namespace Halvex.Engine;

/// Pixels for the 3D picture: four bytes each, the first row at v = 0.
public sealed class Texture(int width, int height, byte[] rgba) : Resource
{
    public int Width => width;
    public int Height => height;
    public byte[] Pixels => rgba;

    /// Beyond its edges it starts again instead of holding the last pixel.
    public bool Repeats { get; init; }

    internal int Version { get; private set; }

    /// Call it after writing to the pixels.
    public void Changed() => Version++;
}
