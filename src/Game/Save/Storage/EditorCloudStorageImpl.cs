namespace Halvex.Game;

/// A developer's cloud (`cloud_storage = editor`): plain files under the working directory, without sign-in or delay.
public class EditorCloudStorageImpl : LocalStorageImpl
{
    const string Folder = "DataPlayer/Cloud";

    bool cloudAvailable = true;

    public override string BuildPath(string file) => Path.Combine(Folder, file);

    public override bool IsAvailable() => cloudAvailable;

    public override void EnableCloudStorage(bool useCloud) => cloudAvailable = useCloud;

    /// Another game stays here, too, until the player is asked.
    public override int WriteAllBytes(string file, byte[] bytes) =>
        SavedGames.CloudFiles.Contains(file) && SavedGames.IsCloudOther ? Failed : base.WriteAllBytes(file, bytes);

    /// Here `other` is a path.
    public override bool OverwriteFile(string other, string mine) =>
        CopyInto(StorageUtils.LocalStorage, Path.GetFullPath(other), mine);

    public override bool OverwriteFile(StorageUtilsImpl storage, string other, string mine) => CopyInto(storage, other, mine);
}
