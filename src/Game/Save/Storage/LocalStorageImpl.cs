namespace Halvex.Game;

/// The files in the data folder. Each write replaces its file in one step, so that no crash leaves half of one.
public class LocalStorageImpl : StorageUtilsImpl
{
    /// The two ways in which a write fails.
    public const int Failed = -1, OutOfSpace = -2;

    public event FileWriteDelegate? FileWritten;

    public virtual string BuildPath(string file) => Path.Combine(App.DataFolder, file);

    public virtual bool IsAvailable() => true;

    /// The device's own files cannot be switched off.
    public virtual void EnableCloudStorage(bool useCloud) { }

    public bool Exists(string file) => File.Exists(BuildPath(file));

    public string GetFileOwner(string file) => Device.Name;

    public DateTime GetFileDate(string file) => File.GetLastWriteTime(BuildPath(file));

    public virtual int WriteAllBytes(string file, byte[] bytes) => Write(file, path => SafeFile.Write(path, bytes));

    public int Copy(string from, string to) => Write(to, path => SafeFile.Write(path, this.ReadAllBytes(from)));

    public bool Delete(string file) => !Exists(file) || Attempt(file, File.Delete) == 0;

    /// Cuts a file short where it lies, which needs no free space.
    public bool Truncate(string file, long length) => Attempt(file, path =>
    {
        using var stream = File.OpenWrite(path);
        stream.SetLength(length);
    }) == 0;

    public virtual bool OverwriteFile(string other, string mine) => OverwriteFile(this, other, mine);

    public virtual bool OverwriteFile(StorageUtilsImpl storage, string other, string mine) =>
        storage.Exists(other) && CopyInto(storage, other, mine);

    /// Everything is here already.
    public IEnumerator Synchronize()
    {
        yield return SynchronizationState.SUCCESS;
    }

    public IEnumerator SynchronizeFile(string file) => Synchronize();

    public void Synchronize(Action<SynchronizationState> callback) => callback(SynchronizationState.SUCCESS);

    public void SynchronizeFile(string file, Action<SynchronizationState> callback) => Synchronize(callback);

    protected bool CopyInto(StorageUtilsImpl storage, string other, string mine)
    {
        byte[] content = [];
        return Attempt(mine, path => content = File.ReadAllBytes(path)) == 0 && storage.WriteAllBytes(other, content) == 0;
    }

    int Write(string file, Action<string> write)
    {
        int result = Attempt(file, write);
        FileWritten?.Invoke(file, result == 0);
        return result;
    }

    int Attempt(string file, Action<string> work) => Attempt(() => work(BuildPath(file)));

    /// 0, or how the disk failed.
    internal static int Attempt(Action work)
    {
        try
        {
            work();
            return 0;
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning(error.Message);
            return SafeFile.IsOutOfSpace(error) ? OutOfSpace : Failed;
        }
    }
}
