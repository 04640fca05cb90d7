using System.Text;

namespace Halvex.Engine;

/// Writes files so that a crash, a power cut or a full disk leaves the old content or the new, never a part.
public static class SafeFile
{
    internal const string DraftEnding = ".part";

    const int Attempts = 30;
    const int MillisecondsBetweenAttempts = 20;

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string beside = path + DraftEnding;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            WriteThrough(beside, bytes);
            Patiently(() => File.Move(beside, path, overwrite: true));
        }
        finally
        {
            if (File.Exists(beside)) Patiently(() => File.Delete(beside));
        }
    }

    /// Reads back what it has written before it lets go of the file, since a virus scanner takes hold of it at once.
    internal static void WriteThrough(string path, ReadOnlySpan<byte> bytes)
    {
        using var stream = Patiently(() => File.Create(path));
        stream.Write(bytes);
        stream.Flush(flushToDisk: true);
        stream.Position = 0;
        byte[] written = new byte[bytes.Length];
        stream.ReadExactly(written);
        if (!bytes.SequenceEqual(written)) throw new IOException($"{path} does not read back as written.");
    }

    /// Waits a little for a file that is in use: virus scanners, backups and synchronisers hold fresh ones for a moment.
    public static void Patiently(Action work)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                work();
                return;
            }
            catch (Exception error) when (IsInUse(error) && attempt < Attempts)
            {
                Thread.Sleep(MillisecondsBetweenAttempts);
            }
        }
    }

    public static T Patiently<T>(Func<T> work)
    {
        T? result = default;
        Patiently(() => { result = work(); });
        return result!;
    }

    static bool IsInUse(Exception error)
    {
        const int SharingViolation = 32, LockViolation = 33, LinuxLocked = 11, MacLocked = 35;
        if (!OperatingSystem.IsWindows()) return error.HResult == (OperatingSystem.IsMacOS() ? MacLocked : LinuxLocked);
        // Windows denies access to a file that is to be replaced while it is open.
        return error is UnauthorizedAccessException || (ushort)error.HResult is SharingViolation or LockViolation;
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
