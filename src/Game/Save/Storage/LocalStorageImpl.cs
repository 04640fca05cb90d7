namespace Halvex.Game;

/// The files in the data folder. Each write replaces its file in one step, so that no crash leaves half of one.
public class LocalStorageImpl : StorageUtilsImpl
{
    public event FileWriteDelegate? FileWritten;

    public string BuildPath(string file) => Path.Combine(App.DataFolder, file);

    public bool Exists(string file) => File.Exists(BuildPath(file));

    public byte[] ReadAllBytes(string file) => File.ReadAllBytes(BuildPath(file));

    public string ReadAllText(string file) => File.ReadAllText(BuildPath(file));

    public string GetFileOwner(string file) => Device.Name;

    public DateTime GetFileDate(string file) => File.GetLastWriteTime(BuildPath(file));

    public FileInfo GetFileInfo(string file) => new(BuildPath(file));

    public int WriteAllText(string file, string text) => Write(file, path => SafeFile.Write(path, text));

    public int WriteAllBytes(string file, byte[] bytes) => Write(file, path => SafeFile.Write(path, bytes));

    public int Copy(string from, string to) => Write(to, path => SafeFile.Write(path, ReadAllBytes(from)));

    public bool Delete(string file) => !Exists(file) || Attempt(file, File.Delete);

    public bool Move(string from, string to) => Attempt(from, path => File.Move(path, BuildPath(to)));

    /// Cuts a file short where it lies, which needs no free space.
    public bool Truncate(string file, long length) => Attempt(file, path =>
    {
        using var stream = File.OpenWrite(path);
        stream.SetLength(length);
    });

    int Write(string file, Action<string> write)
    {
        bool isWritten = Attempt(file, write);
        FileWritten?.Invoke(file, isWritten);
        return isWritten ? 0 : -1;
    }

    bool Attempt(string file, Action<string> work)
    {
        try
        {
            work(BuildPath(file));
            return true;
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning($"{file}: {error.Message}");
            return false;
        }
    }
}
