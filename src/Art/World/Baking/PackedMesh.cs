using System.Runtime.InteropServices;

namespace Halvex.Art;

/// A mesh of scenery as it is kept on disk, in a quarter of the room: no bones, and a byte for each share.
sealed class PackedMesh(byte[] vertices, byte[] indices)
{
    readonly record struct Corner(Vector3 Position, uint NormalAndSway, uint ColorAndVisibility, Surface Surface);

    public static PackedMesh Of(Shape shape)
    {
        var corners = new Corner[shape.Vertices.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var vertex = shape.Vertices[i];
            var normal = new Color((vertex.Normal + Vector3.One) / 2, vertex.Sway);
            var color = vertex.Color.WithAlpha(vertex.Visibility);
            corners[i] = new Corner(vertex.Position, normal.Pack(), color.Pack(), vertex.Surface);
        }
        return new PackedMesh([.. MemoryMarshal.AsBytes(corners.AsSpan())], [.. MemoryMarshal.AsBytes(shape.Indices)]);
    }

    public static PackedMesh Read(BinaryReader reader) => new(ArtCache.ReadBytes(reader), ArtCache.ReadBytes(reader));

    public void Write(BinaryWriter writer)
    {
        ArtCache.WriteBytes(writer, vertices);
        ArtCache.WriteBytes(writer, indices);
    }

    public Mesh Unpack()
    {
        var corners = MemoryMarshal.Cast<byte, Corner>(vertices);
        var unpacked = GC.AllocateUninitializedArray<Vertex>(corners.Length);
        for (int i = 0; i < unpacked.Length; i++)
        {
            var normal = Shares(corners[i].NormalAndSway);
            var color = Shares(corners[i].ColorAndVisibility);
            var direction = normal.AsVector3() * 2 - Vector3.One;
            unpacked[i] = new Vertex(corners[i].Position, direction, new Color(color.AsVector3()), corners[i].Surface)
            {
                Sway = normal.W,
                Visibility = color.W,
            };
        }
        return new Mesh(unpacked, [.. MemoryMarshal.Cast<byte, int>(indices)]);
    }

    static Vector4 Shares(uint bytes) => new Vector4(bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, bytes >> 24) / 255;
}
