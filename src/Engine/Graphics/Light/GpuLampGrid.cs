using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// The grid of the fixed lamps on the graphics card.
sealed class GpuLampGrid
{
    readonly LampGrid grid = new();
    uint lights, directions;
    uint[]? uploaded;

    /// Some fixed lamp burns.
    public bool IsLit { get; private set; }

    /// A scene whose hour leaves the lamps off bakes nothing, unless a room of it has them on.
    public void Update(Atmosphere air)
    {
        bool isWanted = air.Lamps > 0 || Lamp.Fixed.Count == 0 || Atmosphere.Rooms.Exists(static room => room.Lamps > 0);
        var changed = isWanted ? grid.Update() : default;
        IsLit = air.Lamps > 0 && !grid.IsEmpty;
        if (uploaded != grid.Lights)
        {
            uploaded = grid.Lights;
            Gpu.Gl.DeleteTextures([lights, directions]);
            (lights, directions) = grid.IsEmpty ? (0, 0) : (Reserve(), Reserve());
        }
        if (changed.End.Value == 0) return;
        Upload(lights, grid.Lights, changed);
        Upload(directions, grid.Directions, changed);
    }

    public void EndScene() => grid.Clear();

    public void Bind(int lightUnit, int directionUnit)
    {
        Gpu.Bind(lightUnit, lights, TextureTarget.Texture3D);
        Gpu.Bind(directionUnit, directions, TextureTarget.Texture3D);
    }

    public void Pass(Shader shader, Atmosphere air)
    {
        if (!IsLit) return;
        shader.Set("gridCorner", new Vector4(grid.Room.Min, grid.Spacing));
        shader.Set("gridScale", new Vector4(Vector3.One / grid.Room.Size, LampGrid.Brightest * air.Lamps));
    }

    unsafe uint Reserve()
    {
        uint texture = Gpu.NewTexture(GLEnum.Linear, GLEnum.ClampToEdge, TextureTarget.Texture3D);
        Gpu.Gl.TexParameter(TextureTarget.Texture3D, TextureParameterName.TextureWrapR, (int)GLEnum.ClampToEdge);
        var (x, y, z) = grid.Size;
        Gpu.Gl.TexImage3D(
            TextureTarget.Texture3D, 0, InternalFormat.Rgba8, (uint)x, (uint)y, (uint)z, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, null);
        return texture;
    }

    void Upload(uint texture, uint[] probes, Range slices)
    {
        var (first, count) = slices.GetOffsetAndLength(grid.Size.Z);
        var (x, y, _) = grid.Size;
        Gpu.Bind(Gpu.SpareUnit, texture, TextureTarget.Texture3D);
        Gpu.Gl.TexSubImage3D<uint>(
            TextureTarget.Texture3D, 0, 0, 0, first, (uint)x, (uint)y, (uint)count,
            PixelFormat.Rgba, PixelType.UnsignedByte, probes.AsSpan(first * x * y));
    }
}
