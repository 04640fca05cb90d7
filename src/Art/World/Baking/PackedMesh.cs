using System.Buffers;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Halvex.Art;

/// A mesh of scenery as it is kept on disk and in memory: no bones, a byte for each share, and compressed.
sealed class PackedMesh(Bounds bounds, int cornerCount, int indexCount, byte[] corners, byte[] steps)
{
    readonly record struct Corner(Vector3 Position, uint NormalAndSway, uint ColorAndVisibility, Surface Surface);

    const int Effort = 1, WindowBits = 22;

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

        // The steps from one index to the next are the same in every copy of a plant.
        int[] steps = [.. shape.Indices];
        for (int i = steps.Length - 1; i > 0; i--) steps[i] -= steps[i - 1];
        return new PackedMesh(shape.Bounds, corners.Length, steps.Length, Compress<Corner>(corners), Compress<int>(steps));
    }

    public static PackedMesh Read(BinaryReader reader) => new(
        MemoryMarshal.Read<Bounds>(ArtCache.ReadBytes(reader)), reader.ReadInt32(), reader.ReadInt32(),
        ArtCache.ReadBytes(reader), ArtCache.ReadBytes(reader));

    public void Write(BinaryWriter writer)
    {
        ArtCache.WriteBytes(writer, [.. MemoryMarshal.AsBytes([bounds])]);
        writer.Write(cornerCount);
        writer.Write(indexCount);
        ArtCache.WriteBytes(writer, corners);
        ArtCache.WriteBytes(writer, steps);
    }

    /// A mesh that is unpacked whenever its corners are needed.
    public Mesh ToMesh() => new(bounds, indexCount / 3, Unpack);

    public Mesh Unpack()
    {
        var packed = ArrayPool<Corner>.Shared.Rent(cornerCount);
        Expand(corners, packed.AsSpan(0, cornerCount));
        var vertices = GC.AllocateUninitializedArray<Vertex>(cornerCount);
        for (int i = 0; i < vertices.Length; i++)
        {
            var normal = Shares(packed[i].NormalAndSway);
            var color = Shares(packed[i].ColorAndVisibility);
            var direction = normal.AsVector3() * 2 - Vector3.One;
            vertices[i] = new Vertex(packed[i].Position, direction, new Color(color.AsVector3()), packed[i].Surface)
            {
                Sway = normal.W,
                Visibility = color.W,
            };
        }

        ArrayPool<Corner>.Shared.Return(packed);

        int[] indices = GC.AllocateUninitializedArray<int>(indexCount);
        Expand<int>(steps, indices);
        for (int i = 1; i < indices.Length; i++) indices[i] += indices[i - 1];
        return new Mesh(vertices, indices);
    }

    static byte[] Compress<T>(ReadOnlySpan<T> items) where T : unmanaged
    {
        var plain = MemoryMarshal.AsBytes(items);
        byte[] room = ArrayPool<byte>.Shared.Rent(2 * BrotliEncoder.GetMaxCompressedLength(plain.Length));
        BrotliEncoder.TryCompress(plain, room, out int length, Effort, WindowBits);
        byte[] compressed = room[..length];
        ArrayPool<byte>.Shared.Return(room);
        return compressed;
    }

    static void Expand<T>(byte[] compressed, Span<T> items) where T : unmanaged
    {
        if (!BrotliDecoder.TryDecompress(compressed, MemoryMarshal.AsBytes(items), out _))
            throw new InvalidDataException("A packed mesh cannot be expanded.");
    }

    static Vector4 Shares(uint bytes) => new Vector4(bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, bytes >> 24) / 255;
}
