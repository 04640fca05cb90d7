using System.Text;

namespace Halvex.Engine;

/// Writes files so that a crash, a power cut or a full disk leaves the old content or the new, never a part.
public static class SafeFile
{
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string beside = path + ".part";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            using (var stream = File.Create(beside))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        finally
        {
            if (File.Exists(beside)) File.Delete(beside);
        }
    }

    /// Whether the disk, not the program, is the cause of an exception.
    public static bool IsDiskError(Exception error) => error is IOException or UnauthorizedAccessException;

    /// Whether a name from outside stays inside the folder that it is joined to, on every system.
    public static bool IsBareName(string name) =>
        name.Length > 0 && name[0] != '.' && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '_' or '-');
}
