using System.Buffers;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Halvex.Art;

/// An array made small, for the disk or to be kept in memory. The first bytes of all items lie together, then all second
/// ones and so on, each as its step from the one before: that repeats far more than whole items do.
sealed class Packed<T>(int count, byte[] bytes) where T : unmanaged
{
    /// The lowest level that fits its codes to the data. Higher ones take longer and gain little.
    static readonly ZLibCompressionOptions Quick = new() { CompressionLevel = 2 };

    public int Count => count;

    static int ItemSize => Unsafe.SizeOf<T>();

    public static Packed<T> Of(ReadOnlySpan<T> items)
    {
        var plain = MemoryMarshal.AsBytes(items);
        byte[] steps = ArrayPool<byte>.Shared.Rent(items.Length);
        var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, Quick))
        {
            for (int part = 0; part < ItemSize; part++)
            {
                byte last = 0;
                for (int i = 0; i < items.Length; i++)
                {
                    byte next = plain[i * ItemSize + part];
                    (steps[i], last) = ((byte)(next - last), next);
                }
                packer.Write(steps, 0, items.Length);
            }
        }
        ArrayPool<byte>.Shared.Return(steps);
        return new(items.Length, packed.ToArray());
    }

    public static Packed<T> Read(BinaryReader reader) => new(reader.ReadInt32(), ArtCache.ReadBytes(reader));

    public void Write(BinaryWriter writer)
    {
        writer.Write(count);
        ArtCache.WriteBytes(writer, bytes);
    }

    public T[] Unpack()
    {
        var items = GC.AllocateUninitializedArray<T>(count);
        Unpack(items);
        return items;
    }

    public void Unpack(Span<T> items)
    {
        const int BlockSize = 1 << 14;
        var plain = MemoryMarshal.AsBytes(items);
        Span<byte> block = stackalloc byte[BlockSize];
        using var unpacker = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
        for (int part = 0; part < ItemSize; part++)
        {
            byte last = 0;
            for (int i = 0; i < count;)
            {
                var steps = block[..Math.Min(BlockSize, count - i)];
                unpacker.ReadExactly(steps);
                foreach (byte step in steps) plain[i++ * ItemSize + part] = last += step;
            }
        }
    }
}
