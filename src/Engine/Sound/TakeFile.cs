using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Halvex.Engine;

/// A take's samples as they lie in a file, from a byte on. The file is held open, so it may be deleted meanwhile.
public sealed class TakeFile(string path, long start, int count)
{
    readonly SafeFileHandle file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);

    public int Count => count;

    /// Fills the room from that sample on, round and round for a loop, and tells how many it has given.
    /// What cannot be read is silence.
    public int Read(long first, Span<short> room, bool loops)
    {
        int given = 0;
        while (given < room.Length && (loops || first + given < count))
        {
            int from = (int)((first + given) % count);
            var stretch = room.Slice(given, Math.Min(room.Length - given, count - from));
            ReadBytes(start + (long)from * sizeof(short), MemoryMarshal.AsBytes(stretch));
            given += stretch.Length;
        }
        return given;
    }

    void ReadBytes(long offset, Span<byte> bytes)
    {
        bytes.Clear();
        try
        {
            RandomAccess.Read(file, bytes, offset);
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Info($"[TakeFile] {path}: {error.Message}");
        }
    }
}
