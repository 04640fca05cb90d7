namespace Halvex.Game;

/// The files in the data folder. Each write replaces its file in one step, so that no crash leaves half of one.
public class LocalStorageImpl : StorageUtilsImpl
{
    public event FileWriteDelegate? FileWritten;

    public virtual string BuildPath(string file) => Path.Combine(App.DataFolder, file);

    public virtual bool IsAvailable() => true;

    /// The device's own files cannot be switched off.
    public virtual void EnableCloudStorage(bool useCloud) { }

    public bool Exists(string file) => File.Exists(BuildPath(file));

    public string GetFileOwner(string file) => Device.Name;

    public DateTime GetFileDate(string file) => File.GetLastWriteTime(BuildPath(file));

    public int WriteAllBytes(string file, byte[] bytes) => Write(file, path => SafeFile.Write(path, bytes));

    public int Copy(string from, string to) => Write(to, path => SafeFile.Write(path, this.ReadAllBytes(from)));

    public bool Delete(string file) => !Exists(file) || Attempt(file, File.Delete);

    public bool Move(string from, string to) => Attempt(from, path => File.Move(path, BuildPath(to)));

    /// Cuts a file short where it lies, which needs no free space.
    public bool Truncate(string file, long length) => Attempt(file, path =>
    {
        using var stream = File.OpenWrite(path);
        stream.SetLength(length);
    });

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
        return Attempt(mine, path => content = File.ReadAllBytes(path)) && storage.WriteAllBytes(other, content) == 0;
    }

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
