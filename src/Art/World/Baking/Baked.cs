using System.Runtime.InteropServices;

namespace Halvex.Art;

/// What the bake makes of a site: its cells, and a picture of the ground with the sky's share in its alpha.
sealed record Baked(IReadOnlyList<Cell> Cells, Texture Ground)
{
    /// From the cache, or baked now and kept.
    public static Baked Of(ArtKey key, Site site, Action<float>? progress = null) =>
        ArtCache.Get(key, () => new Baker(site, progress).Bake(), Write, Read);

    /// A scene has one bake, which a changed site replaces.
    public static ArtKey KeyOf(string scene, Site site)
    {
        var props = site.Props.Select(placed => placed.Prop).Concat(site.Scatters.Select(scatter => scatter.Pattern));
        var makers = props.Select(prop => prop.GetType()).Append(site.Terrain.GetType());
        return new(typeof(Baked), scene, site.Key, makers.Distinct());
    }

    static void Write(BinaryWriter writer, Baked baked)
    {
        writer.Write(baked.Cells.Count);
        foreach (var cell in baked.Cells) cell.Write(writer);
        writer.Write(baked.Ground.Width);
        writer.Write(baked.Ground.Height);
        Packed<uint>.Of(MemoryMarshal.Cast<byte, uint>(baked.Ground.Pixels)).Write(writer);
    }

    static Baked Read(BinaryReader reader)
    {
        var cells = Enumerable.Range(0, reader.ReadInt32()).Select(_ => Cell.Read(reader)).ToList();
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        byte[] pixels = GC.AllocateUninitializedArray<byte>(width * height * sizeof(uint));
        Packed<uint>.Read(reader).Unpack(MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()));
        return new Baked(cells, new Texture(width, height, pixels));
    }
}
