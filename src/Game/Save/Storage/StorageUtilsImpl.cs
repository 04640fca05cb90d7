namespace Halvex.Game;

/// What a synchronisation yields every frame. After `TIME_OUT` it goes on, and may still succeed.
public enum SynchronizationState { SYNC, TIME_OUT, SUCCESS, FAILED }

public delegate void FileWriteDelegate(string filename, bool success);

/// A place that keeps whole files by name: this device, or the cloud. Writes answer 0 or -1.
public interface StorageUtilsImpl
{
    event FileWriteDelegate? FileWritten;

    /// Nothing but the game itself changes these places, so nobody ever hears this.
    event Action? StorageChanged { add { } remove { } }

    /// Called once, when the place has been chosen.
    void Init() { }

    /// The place has started, though it may still be unavailable.
    bool IsReady() => true;

    /// Where the file, or the copy of it that was last fetched, lies on this device.
    string BuildPath(string file);

    bool IsAvailable();
    void EnableCloudStorage(bool useCloud);

    bool Exists(string file);
    bool Delete(string file);
    int WriteAllBytes(string file, byte[] bytes);

    /// Fetches all files, and yields a `SynchronizationState` every frame.
    IEnumerator Synchronize();
    IEnumerator SynchronizeFile(string file);

    /// The same without a time limit; the callback hears `SUCCESS` or `FAILED`, once.
    void Synchronize(Action<SynchronizationState> callback);
    void SynchronizeFile(string file, Action<SynchronizationState> callback);

    /// Replaces the file `other` by this place's file `mine` if that is called for, and tells whether it did.
    bool OverwriteFile(string other, string mine);
    bool OverwriteFile(StorageUtilsImpl storage, string other, string mine);

    string GetFileOwner(string file);

    /// When the file was last written, in local time.
    DateTime GetFileDate(string file);
}
