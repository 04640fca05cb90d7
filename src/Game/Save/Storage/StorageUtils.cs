using System.Text;
using System.Xml.Linq;

namespace Halvex.Game;

/// The one way to the game's files, local and remote. It holds some disk space in reserve for the day the disk is full.
public static class StorageUtils
{
    public const string EXTRAMEMO_FILE = "mem0";
    public const int EXTRAMEMO_SIZE = 2_000_000;

    // A disk hands out whole blocks, so freeing just the bytes that are needed may free nothing at all.
    const int BlockAllowance = 32_768;

    static LocalStorageImpl? localStorage;

    public static LocalStorageImpl LocalStorage => localStorage ??= OpenLocalStorage();

    /// None until `InitRemoteStorage`.
    public static StorageUtilsImpl? RemoteStorage { get; private set; }

    /// The outcome of each write to the cloud. It can be listened to before the cloud has been started.
    public static event FileWriteDelegate? RemoteFileWritten;

    static LocalStorageImpl OpenLocalStorage()
    {
        var storage = new LocalStorageImpl();
        if (!storage.Exists(EXTRAMEMO_FILE)) storage.WriteAllBytes(EXTRAMEMO_FILE, new byte[EXTRAMEMO_SIZE]);
        return storage;
    }

    public static string BuildLocalPath(string file) => LocalStorage.BuildPath(file);

    public static bool ExistsLocal(string file) => LocalStorage.Exists(file);

    public static FileInfo GetFileInfoLocal(string file) => LocalStorage.GetFileInfo(file);

    public static DateTime GetLocalFileDate(string file) => LocalStorage.GetFileDate(file);

    public static bool DeleteLocal(string file) => LocalStorage.Delete(file);

    public static byte[] ReadAllBytesLocal(string file) => LocalStorage.ReadAllBytes(file);

    public static string ReadAllTextLocal(string file) => LocalStorage.ReadAllText(file);

    public static string[] ReadAllLinesLocal(string file) => LocalStorage.ReadAllLines(file);

    public static int WriteAllBytesLocal(string file, byte[] bytes) =>
        WithReserve(bytes.Length, () => LocalStorage.WriteAllBytes(file, bytes));

    public static int WriteAllTextLocal(string file, string text) =>
        WithReserve(text.Length * sizeof(char), () => LocalStorage.WriteAllText(file, text));

    public static int WriteXmlLocal(string file, XDocument document) => WriteAllTextLocal(file, StorageForms.TextOf(document));

    public static int CopyFileLocal(string from, string to) => WithReserve(SizeOf(from), () => LocalStorage.Copy(from, to));

    /// Writes the files that `fill` names, all or none.
    public static bool WriteLocal(Action<FileSet> fill)
    {
        // The reserve must be laid while there is room for it.
        _ = LocalStorage;
        var files = new FileSet();
        return LocalStorageImpl.Attempt(() => fill(files)) == 0
            && WithReserve(files.Size, () => LocalStorageImpl.Attempt(files.Write)) == 0;
    }

    static int WithReserve(long bytesNeeded, Func<int> write)
    {
        int result = write();
        if (result == LocalStorageImpl.OutOfSpace) ShrinkReserve(bytesNeeded + BlockAllowance);
        return result == 0 ? 0 : write();
    }

    static void ShrinkReserve(long bytes)
    {
        long size = SizeOf(EXTRAMEMO_FILE);
        if (size > 1) LocalStorage.Truncate(EXTRAMEMO_FILE, Math.Max(1, size - bytes));
    }

    static long SizeOf(string file) => GetFileInfoLocal(file) is { Exists: true } info ? info.Length : 0;

    public static void InitRemoteStorage()
    {
        if (RemoteStorage != null) return;
        RemoteStorage = Settings.Get("cloud_storage") == "editor" ? new EditorCloudStorageImpl() : new GPGStorageImpl();
        RemoteStorage.Init();
        RemoteStorage.FileWritten += (file, success) => RemoteFileWritten?.Invoke(file, success);
        RemoteStorage.EnableCloudStorage(SavedData.LoadBool(AppExitManager.CloudChoiceKey, true));
    }

    /// Starts the cloud if the player allows game services and the device has them.
    public static void InitRemoteStorageIfAllowed()
    {
        if (SavedData.LoadBool("use_gpg", true) && (Korvane.isGoogleGamesInstalled || Account.IsSignedIn)) InitRemoteStorage();
    }

    public static bool IsRemoteStorageReady() => RemoteStorage?.IsReady() ?? true;

    public static bool IsCloudStorageAvailable() => RemoteStorage?.IsAvailable() ?? false;

    public static void EnableCloudStorage(bool useCloud) => RemoteStorage?.EnableCloudStorage(useCloud);

    public static bool ExistsRemote(string file) => RemoteStorage?.Exists(file) ?? false;

    public static bool DeleteRemote(string file) => RemoteStorage?.Delete(file) ?? false;

    public static string? GetRemoteFileOwner(string file) => RemoteStorage?.GetFileOwner(file);

    public static DateTime GetRemoteFileDate(string file) => RemoteStorage?.GetFileDate(file) ?? Clock.Now;

    public static FileInfo GetFileInfoRemote(string file) => RemoteStorage?.GetFileInfo(file) ?? new FileInfo("NO_FILE");

    static StorageUtilsImpl StartedRemote => RemoteStorage ?? throw new IOException("Cloud storage has not been started.");

    public static byte[] ReadAllBytesRemote(string file) => StartedRemote.ReadAllBytes(file);

    public static string ReadAllTextRemote(string file) => StartedRemote.ReadAllText(file);

    public static string[] ReadAllLinesRemote(string file) => StartedRemote.ReadAllLines(file);

    /// The outcome comes later, through `RemoteFileWritten`.
    public static void WriteAllBytesRemote(string file, byte[] bytes)
    {
        if (RemoteStorage is { } remote) WithReserve(bytes.Length, () => remote.WriteAllBytes(file, bytes));
    }

    public static void WriteAllTextRemote(string file, string text) => WriteAllBytesRemote(file, Encoding.UTF8.GetBytes(text));

    public static void WriteXmlRemote(string file, XDocument document) => WriteAllTextRemote(file, StorageForms.TextOf(document));

    /// Replaces the local file if it is missing or older than the cloud copy, and tells whether it did.
    public static bool OverwriteLocalFile(string file) => RemoteStorage?.OverwriteFile(LocalStorage, file, file) ?? false;

    /// Fetches one cloud file, and yields a `SynchronizationState` every frame.
    public static IEnumerator SynchronizeFileCoroutine(string file) => RemoteStorage?.SynchronizeFile(file) ?? Fail();

    /// The same for all cloud files.
    public static IEnumerator GetRemoteDataSynchronizationCoroutine() => RemoteStorage?.Synchronize() ?? Fail();

    public static void SynchronizeFile(string file, Action<SynchronizationState> callback)
    {
        if (RemoteStorage is { } remote) remote.SynchronizeFile(file, callback);
        else callback(SynchronizationState.FAILED);
    }

    public static void SynchronizeRemoteData(Action<SynchronizationState> callback)
    {
        if (RemoteStorage is { } remote) remote.Synchronize(callback);
        else callback(SynchronizationState.FAILED);
    }

    static IEnumerator Fail()
    {
        yield return SynchronizationState.FAILED;
    }
}
