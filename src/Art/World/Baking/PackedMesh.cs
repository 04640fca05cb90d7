/*
 * Packs a Shape into whole steps and bytes with Of, keeps it through Write and Read, and turns it
 * back into a Mesh with Unpack. Places are counted in steps that StepIn derives from the bounds,
 * so the corners mean something only together with the very bounds they were packed with.
 */
using System.Buffers;
using System.Runtime.InteropServices;

namespace Halvex.Art;

/// A mesh of scenery as it is kept on disk and in memory: no bones, a byte for each share, and places in small steps.
sealed class PackedMesh(Bounds bounds, Packed<PackedMesh.Corner> corners, Packed<int> indices)
{
    /// Its place is counted from the lowest corner of the mesh's bounds.
    [StructLayout(LayoutKind.Sequential, Pack = sizeof(ushort))]
    internal readonly record struct Corner(
        ushort X, ushort Y, ushort Z, uint NormalAndSway, uint ColorAndVisibility, Surface Surface);

    /// In metres.
    const float SmallestStep = 0.0001f;

    public static PackedMesh Of(Shape shape)
    {
        var bounds = shape.Bounds;
        var corners = new Corner[shape.Vertices.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var vertex = shape.Vertices[i];
            // Rounding to the nearest step leaves a place off by at most about half a step on each
            // axis.
            var steps = Vector3.Round((vertex.Position - bounds.Min) / StepIn(bounds));
            // A colour holds shares from 0 to 1, so a normal's -1 to 1 is squeezed into that
            // range, and Unpack stretches it again.
            var normal = new Color((vertex.Normal + Vector3.One) / 2, vertex.Sway);
            corners[i] = new Corner(
                ushort.CreateSaturating(steps.X), ushort.CreateSaturating(steps.Y), ushort.CreateSaturating(steps.Z),
                normal.Pack(), vertex.Color.WithAlpha(vertex.Visibility).Pack(), vertex.Surface);
        }
        return new(bounds, Packed<Corner>.Of(corners), Packed<int>.Of(shape.Indices));
    }

    /// <summary>
    /// Has to read in the order in which Write writes: bounds, corners, indices.
    /// </summary>
    public static PackedMesh Read(BinaryReader reader) => new(
        MemoryMarshal.Read<Bounds>(ArtCache.ReadBytes(reader)), Packed<Corner>.Read(reader), Packed<int>.Read(reader));

    public void Write(BinaryWriter writer)
    {
        ArtCache.WriteBytes(writer, [.. MemoryMarshal.AsBytes([bounds])]);
        corners.Write(writer);
        indices.Write(writer);
    }

    /// A mesh that is unpacked whenever its corners are needed.
    public Mesh ToMesh() => new(bounds, indices.Count / 3, Unpack);

    public Mesh Unpack()
    {
        // A rented array may be longer than asked for, so the loop below goes by the length of
        // `vertices`.
        var packed = ArrayPool<Corner>.Shared.Rent(corners.Count);
        corners.Unpack(packed);
        var vertices = GC.AllocateUninitializedArray<Vertex>(corners.Count);
        for (int i = 0; i < vertices.Length; i++)
        {
            ref var corner = ref packed[i];
            var place = bounds.Min + new Vector3(corner.X, corner.Y, corner.Z) * StepIn(bounds);
            var normal = Shares(corner.NormalAndSway);
            var color = Shares(corner.ColorAndVisibility);
            vertices[i] = new Vertex(place, normal.AsVector3() * 2 - Vector3.One, new Color(color.AsVector3()), corner.Surface)
            {
                Sway = normal.W,
                Visibility = color.W,
            };
        }
        ArrayPool<Corner>.Shared.Return(packed);
        return new Mesh(vertices, indices.Unpack());
    }

    /// <summary>
    /// An axis of 10 m gets steps of about 0.15 mm, while one of 2 m would get 0.03 mm and is held
    /// at 0.1 mm. That floor also keeps Of from dividing by zero on a flat mesh.
    /// </summary>
    static Vector3 StepIn(Bounds bounds) => Vector3.Max(bounds.Size / ushort.MaxValue, new Vector3(SmallestStep));

    static Vector4 Shares(uint bytes) => new Vector4(bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, bytes >> 24) / 255;
}
