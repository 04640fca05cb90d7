namespace Halvex.Game;

/// The game's files as the platform's saved games. Callers read a local cache of what the service holds.
public partial class GPGStorageImpl : StorageUtilsImpl
{
    public const string MULTIDEVICE_KEY = "multidevice";

    const string CacheEnding = ".gpg";
    const string CoverImagePath = "KorvanePrefabs/CardTextures/screenshot10x10";

    /// The version of a cloud file that the cache was last in step with.
    sealed class GPGSavedGame(CloudSave game)
    {
        public readonly CloudSave gpggame = game;
        /// Downloaded, and not yet copied over a local file.
        public bool needsync;
    }

    readonly Dictionary<string, GPGSavedGame> metadata = [];
    bool useClodStorage = true;

    public event FileWriteDelegate? FileWritten;

    static LocalStorageImpl Cache => StorageUtils.LocalStorage;

    public bool IsAvailable() => useClodStorage && Account.IsSignedIn;

    public void EnableCloudStorage(bool useCloud) => useClodStorage = useCloud;

    public string BuildPath(string file) => Cache.BuildPath(file + CacheEnding);

    /// Only files that this run has fetched or committed count; the cache of an earlier run may be out of date.
    public bool Exists(string file) => metadata.ContainsKey(file) && Cache.Exists(file + CacheEnding);

    /// The device that committed the file.
    public string GetFileOwner(string file) => metadata[file].gpggame.Description;

    public DateTime GetFileDate(string file) => metadata[file].gpggame.LastModified.ToLocalTime();

    /// The service settles conflicts itself.
    public bool HasConflicts() => false;

    /// Signs in to the service, for a caller that cannot wait for the manager to do it.
    public void auth()
    {
        if (!Account.IsSignedIn) Account.SignIn(_ => { });
    }

    public void ClearMetadatas() => metadata.Clear();

    public bool Delete(string file)
    {
        if (!metadata.TryGetValue(file, out var seen)) return false;
        AskForLeave(seen.gpggame, Lineage.Mine, mayReplace =>
        {
            if (!mayReplace) return;
            metadata.Remove(file);
            CloudSaves.Delete(seen.gpggame);
            Cache.Delete(file + CacheEnding);
        });
        return true;
    }

    public bool OverwriteFile(StorageUtilsImpl storage, string other, string mine)
    {
        if (!Exists(mine) || (storage.Exists(other) && storage.GetFileDate(other) >= GetFileDate(mine))) return false;
        return CopyOut(storage, other, mine);
    }

    /// Here `other` is a path. Each download is copied once.
    public bool OverwriteFile(string other, string mine) =>
        Exists(mine) && metadata[mine].needsync && CopyOut(Cache, Path.GetFullPath(other), mine);

    bool CopyOut(StorageUtilsImpl storage, string other, string mine)
    {
        if (storage.WriteAllBytes(other, this.ReadAllBytes(mine)) != 0) return false;
        metadata[mine].needsync = false;
        return true;
    }

    /// `FileWritten` tells whether the cloud has taken the data. Only then do they reach the cache.
    public int WriteAllBytes(string file, byte[] bytes)
    {
        Send(file, bytes, Lineage.Mine);
        return 0;
    }

    void Send(string file, byte[] data, Lineage sender) => CloudSaves.Open(file, (status, game) =>
    {
        if (game == null)
        {
            FailWrite(file, "[SavedGameOpenedForWriting] Error opening game: " + status);
            return;
        }
        AskForLeave(game, sender, mayReplace =>
        {
            if (mayReplace) Commit(game, data, retry: () => Send(file, data, sender));
            else FailWrite(file, "[SavedGameOpenedForWriting] The cloud holds another game, which stays: " + file);
        });
    });

    /// Another device's game may reach the cloud at any time. It stays, with all that belongs to it, until the player is asked.
    static void AskForLeave(CloudSave file, Lineage sender, Action<bool> answer)
    {
        if (!SavedGames.CloudFiles.Contains(file.Name))
        {
            answer(true);
            return;
        }
        CloudSaves.Open(SavedData.FILENAME, (_, progress) =>
        {
            if (progress == null) answer(false);
            else CloudSaves.Read(progress, (_, held) => answer(held != null && MayReplace(held)));
        });

        // A file without a progress is part of a game that is still on its way.
        bool MayReplace(byte[] progress) =>
            progress.Length == 0 ? file.LastModified == default : sender.MayReplace(Lineage.Of(progress));
    }

    void Commit(CloudSave game, byte[] data, Action retry)
    {
        if (data.Length == 0)
        {
            FailWrite(game.Name, "[GPGStorageImpl:SavedGameOpenedForWriting] data is 0");
            return;
        }
        if (Resources.Load<TextFile>(CoverImagePath) is not { } cover)
        {
            FailWrite(game.Name, "[GPGStorageImpl:SavedGameOpenedForWriting] updatedMetadata UpdatedPngCoverImage is null");
            return;
        }

        // The service settles conflicts by the longest played time. Giving it the clock makes the last commit win.
        var update = new CloudUpdate(new TimeSpan(Clock.UtcNow.Ticks), Device.Name, cover.Bytes);
        CloudSaves.Commit(game, update, data, (status, written) =>
        {
            if (written == null)
            {
                if (status == CloudStatus.Success) retry();
                else FailWrite(game.Name, "Error saving game: " + status);
                return;
            }
            Log.Info($"Game {game.Name} written");
            // A download may have crossed this commit and put the version before it into the cache.
            Remember(new GPGSavedGame(written), data);
            FileWritten?.Invoke(game.Name, true);
        });
    }

    void FailWrite(string file, string reason)
    {
        Log.Warning(reason);
        FileWritten?.Invoke(file, false);
    }

    // A version counts as seen only once its data is in the cache.
    bool Remember(GPGSavedGame seen, byte[] data)
    {
        string cached = seen.gpggame.Name + CacheEnding;
        bool isCached = false;
        if (Cache.Exists(cached))
            LocalStorageImpl.Attempt(() => isCached = Cache.ReadAllBytes(cached).AsSpan().SequenceEqual(data));
        if (!isCached && Cache.WriteAllBytes(cached, data) != 0) return false;
        metadata[seen.gpggame.Name] = seen;
        return true;
    }
}
