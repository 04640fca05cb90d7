namespace Halvex.Game;

/// Sends the whole game to the cloud, and is over when each of its files has been answered for.
public class CloudUpload : Wait
{
    readonly HashSet<string> pending = [];
    bool hasFailed = !StorageUtils.IsCloudStorageAvailable();

    public CloudUpload()
    {
        if (hasFailed) return;
        pending.UnionWith(SavedGames.Files.Select(file => file.Name));
        StorageUtils.RemoteFileWritten += Note;
        SavedGames.Upload();
    }

    public override bool IsOver => pending.Count == 0;

    public bool HasSucceeded => IsOver && !hasFailed;

    void Note(string file, bool success)
    {
        hasFailed |= pending.Remove(file) && !success;
        if (IsOver) StorageUtils.RemoteFileWritten -= Note;
    }
}
