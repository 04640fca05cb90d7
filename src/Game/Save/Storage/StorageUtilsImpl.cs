namespace Halvex.Game;

/// What a synchronisation yields every frame. After `TIME_OUT` it goes on, and may still succeed.
public enum SynchronizationState { SYNC, TIME_OUT, SUCCESS, FAILED }

public delegate void FileWriteDelegate(string filename, bool success);

/// A place that keeps whole files by name: this device, or the cloud. Writes answer 0 or -1; a read that fails throws.
public interface StorageUtilsImpl
{
    event FileWriteDelegate? FileWritten;

    string BuildPath(string file);

    bool Exists(string file);

    bool Delete(string file);

    int WriteAllText(string file, string text);

    string ReadAllText(string file);

    string GetFileOwner(string file);

    /// When the file was last written, in local time.
    DateTime GetFileDate(string file);
}
