using System.Text;

namespace Halvex.Engine;

/// Writes files so that a crash, a power cut or a full disk leaves the old content or the new, never a part.
public static class SafeFile
{
    const int Attempts = 4;
    const int MillisecondsBetweenAttempts = 50;

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string beside = path + ".part";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            WriteThrough(beside, bytes);
            File.Move(beside, path, overwrite: true);
        }
        finally
        {
            if (File.Exists(beside)) File.Delete(beside);
        }
    }

    internal static void WriteThrough(string path, ReadOnlySpan<byte> bytes)
    {
        using var stream = File.Create(path);
        stream.Write(bytes);
        stream.Flush(flushToDisk: true);
    }

    /// Tries a few times: virus scanners and synchronisers hold files for a moment.
    internal static void Patiently(Action work)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                work();
                return;
            }
            catch (Exception error) when (IsDiskError(error) && attempt < Attempts)
            {
                Thread.Sleep(MillisecondsBetweenAttempts);
            }
        }
    }

    /// Whether the disk, or the user's share of it, is full.
    public static bool IsOutOfSpace(Exception error)
    {
        const int NoSpace = 28, MacQuota = 69, LinuxQuota = 122, HandleDiskFull = 39, DiskFull = 112;
        if (error is not IOException) return false;
        if (OperatingSystem.IsWindows()) return (ushort)error.HResult is HandleDiskFull or DiskFull;
        return error.HResult == NoSpace || error.HResult == (OperatingSystem.IsMacOS() ? MacQuota : LinuxQuota);
    }

    /// Whether the disk, not the program, is the cause of an exception.
    public static bool IsDiskError(Exception error) => error is IOException or UnauthorizedAccessException;

    /// Whether a name from outside stays inside the folder that it is joined to, on every system.
    public static bool IsBareName(string name) =>
        name.Length > 0 && name[0] != '.' && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '_' or '-');
}
