/*
 * Keeps two 3D textures, the light and its main direction at each probe, in step with what
 * LampGrid bakes on the processor. Update comes first: it bakes, uploads the slices that changed
 * and sets IsLit, on which Pass depends. Bind and Pass then hand textures and scale to a shader.
 */
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// The grid of the fixed lamps on the graphics card.
sealed class GpuLampGrid
{
    readonly LampGrid grid = new();
    uint lights, directions;

    /// The scene has fixed lamps that burn, or did.
    public bool AreBaked => !grid.IsEmpty;

    /// Some fixed lamp burns.
    public bool IsLit { get; private set; }

    /// A scene whose hour leaves the lamps off bakes nothing, unless a room of it has them on.
    public void Update(Atmosphere air)
    {
        // With no fixed lamp left the grid must still update, or it would keep the lamps that have
        // gone and its textures would never be released.
        bool isWanted = air.Lamps > 0 || Lamp.Fixed.Count == 0 || Atmosphere.Rooms.Exists(static room => room.Lamps > 0);
        var changed = isWanted ? grid.Update() : null;
        IsLit = air.Lamps > 0 && !grid.IsEmpty;
        if (grid.IsEmpty && lights != 0) Release();
        if (changed == null) return;
        // A new layout comes with all its slices and may differ in size, so it needs new textures;
        // fewer slices go into the present ones.
        if (changed.Count == grid.Size.Z)
        {
            Release();
            (lights, directions) = (Reserve(), Reserve());
        }
        Upload(lights, changed, changed.Lights);
        Upload(directions, changed, changed.Directions);
    }

    public bool Reaches(Bounds bounds) => grid.Reaches(bounds);

    /// <summary>
    /// The textures stay until the next Update, which releases or replaces them.
    /// </summary>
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
        // The hour's dimming is applied here, so it needs no new bake: at Lamps 0.5 the last
        // number is 8 * 0.5 = 4.
        shader.Set("gridScale", new Vector4(Vector3.One / grid.Room.Size, LampGrid.Brightest * air.Lamps));
    }

    void Release()
    {
        Gpu.Gl.DeleteTextures([lights, directions]);
        (lights, directions) = (0, 0);
    }

    unsafe uint Reserve()
    {
        uint texture = Gpu.NewTexture(GLEnum.Linear, GLEnum.ClampToEdge, TextureTarget.Texture3D);
        // Beyond the grid the outermost probes repeat, and they are dark.
        Gpu.Gl.TexParameter(TextureTarget.Texture3D, TextureParameterName.TextureWrapR, (int)GLEnum.ClampToEdge);
        var (x, y, z) = grid.Size;
        Gpu.Gl.TexImage3D(
            TextureTarget.Texture3D, 0, InternalFormat.Rgba8, (uint)x, (uint)y, (uint)z, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, null);
        return texture;
    }

    void Upload(uint texture, LampGrid.Slices slices, uint[] probes)
    {
        var (x, y, _) = grid.Size;
        Gpu.Bind(Gpu.SpareUnit, texture, TextureTarget.Texture3D);
        // Rows along x lie one after another, then slices along z, as RowAt counts them.
        Gpu.Gl.TexSubImage3D<uint>(
            TextureTarget.Texture3D, 0, 0, 0, slices.First, (uint)x, (uint)y, (uint)slices.Count,
            PixelFormat.Rgba, PixelType.UnsignedByte, probes);
    }
}
