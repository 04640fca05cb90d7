using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Halvex.Game;

/// An XML file that must not get lost, with its temporary copy, its backup and its copy in the cloud.
/// Whoever reads a root throws a `FormatException` to say that its content is bad.
public class SaveFile(string name, string root, string label)
{
    public const int Loaded = 0;
    public const int NoData = 1;
    public const int Unreadable = -1;
    public const int Corrupt = -2;

    const float TIME_BETWEEN_BACKUPS = 60;
    const float TIME_BETWEEN_QUERIES = 120;
    const float NoBackupYet = -2;
    const float NoQueryYet = -1;

    public readonly string Name = name;
    public readonly string TempName = name + ".tmp";
    public readonly string BackupName = name + ".bk";

    /// Game time of the last access to the cloud; below 0 the next one goes through at once.
    public float LastTimeQuery = NoQueryYet;
    public float LastTimeBackup = NoBackupYet;

    // While this file exists, the backup holds a game that the player has given up.
    readonly string anewMark = name + ".anew";
    readonly HashSet<string> damaged = [];

    /// Whether the last load met a bad file that no save has replaced yet.
    public bool IsDamaged => damaged.Contains(Name);

    public bool IsBackupRetired => StorageUtils.ExistsLocal(anewMark);

    /// Reads the file or else its backup. A damaged file is reported unless the backup makes up for it.
    public int Load(Action<XElement> read)
    {
        int code = loadLocalData(Name, read);
        if (code == Loaded || IsBackupRetired) return code;
        int backupCode = LoadBackup(read);
        return backupCode == NoData ? code : backupCode;
    }

    public int LoadBackup(Action<XElement> read) => loadLocalData(BackupName, read);

    int loadLocalData(string file, Action<XElement> read)
    {
        damaged.Remove(file);
        if (!StorageUtils.ExistsLocal(file)) return NoData;
        int code = Read(() => StorageUtils.ReadAllTextLocal(file), read, StorageUtils.BuildLocalPath(file));
        if (code != Loaded) damaged.Add(file);
        return code;
    }

    int Read(Func<string> text, Action<XElement> read, string source)
    {
        try
        {
            read(Parse(text()));
            return Loaded;
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning($"ERROR WHEN LOADING FROM DISK: {source}. Error: {error.Message}");
            return Unreadable;
        }
        catch (Exception error) when (error is XmlException or FormatException or OverflowException)
        {
            Log.Warning($"ERROR WHEN LOADING FROM SAVEGAME: {source}. Error: {error.Message}");
            return Corrupt;
        }
    }

    XElement Parse(string text)
    {
        var found = StorageForms.ParseXml(text).Root;
        return found?.Name == root ? found : throw new FormatException($"The root is not <{root}>.");
    }

    /// A backup that is due is made even when the file itself could not be replaced.
    public bool Write(XElement content, bool backup = false)
    {
        if (!WriteTemp(content)) return false;
        bool isReplaced = ReplaceByTemp(Name);
        if (backup && CanMakeBackup())
        {
            LastTimeBackup = Time.Now;
            CopyTempToBackup();
        }
        return isReplaced;
    }

    public bool WriteBackup(XElement content) => WriteTemp(content) && CopyTempToBackup();

    // At most once a minute, and never in a run's first two saves. A burst of saves pushes it away, a second for each.
    bool CanMakeBackup()
    {
        LastTimeBackup++;
        bool isDue = LastTimeBackup > 0 && Math.Abs(Time.Now - LastTimeBackup) >= TIME_BETWEEN_BACKUPS;
        Log.Info($"[CanMakeBackup][{label}] {isDue}");
        return isDue;
    }

    bool WriteTemp(XElement content) =>
        StorageUtils.WriteXmlLocal(TempName, DocumentOf(content)) == 0 && !Check_File_Corrupted(TempName, content);

    bool Check_File_Corrupted(string file, XElement written)
    {
        int entries = 0;
        int code = Read(() => StorageUtils.ReadAllTextLocal(file), reread => entries = reread.Elements().Count(), file);
        return code != Loaded || entries != written.Elements().Count();
    }

    bool CopyTempToBackup()
    {
        if (!IsBackupRetired) return ReplaceByTemp(BackupName);
        return StorageUtils.SetAsideLocal(BackupName, "old") && StorageUtils.DeleteLocal(anewMark) && ReplaceByTemp(BackupName);
    }

    // A damaged file may still be of use to somebody who can mend it, so it is never written over.
    bool ReplaceByTemp(string file)
    {
        if (damaged.Contains(file) && !StorageUtils.SetAsideLocal(file, "damaged")) return false;
        damaged.Remove(file);
        return StorageUtils.CopyFileLocal(TempName, file) == 0;
    }

    static XDocument DocumentOf(XElement content) =>
        new(new XComment("File created:" + Clock.UtcNow.ToShortTimeString()), content);

    /// False when the local file is still there.
    public bool Remove(bool removeRemote)
    {
        if (removeRemote && StorageUtils.IsCloudStorageAvailable() && StorageUtils.ExistsRemote(Name))
            StorageUtils.DeleteRemote(Name);
        return StorageUtils.DeleteLocal(Name);
    }

    /// For a game that is replaced: the backup keeps it, but no load falls back on it, and the next backup sets it aside.
    public bool RetireBackup()
    {
        LastTimeBackup = Time.Now;
        return StorageUtils.WriteAllTextLocal(anewMark, "") == 0;
    }

    public bool CanUseCloud() => LastTimeQuery < 0 || Math.Abs(Time.Now - LastTimeQuery) >= TIME_BETWEEN_QUERIES;

    public void AllowCloudNow() => LastTimeQuery = NoQueryYet;

    public void SendToCloud(XElement content)
    {
        if (!StorageUtils.IsCloudStorageAvailable()) return;
        if (!CanUseCloud())
        {
            Log.Info($"[{label}] not saving remotely to not overflow the api");
            return;
        }
        LastTimeQuery = Time.Now;
        StorageUtils.WriteXmlRemote(Name, DocumentOf(content));
    }

    /// Reads the cloud copy, fetching it first unless that was done a short while ago. Yields the request last.
    public IEnumerator ReadRemote(Component caller, CloudRequest request, Action<XElement> read)
    {
        if (CanUseCloud())
        {
            LastTimeQuery = Time.Now;
            request.sync = new CoroutineWrapper<SynchronizationState>(StorageUtils.SynchronizeFileCoroutine(Name), caller);
            while (request.sync.Result == SynchronizationState.SYNC)
                yield return null;
            request.rc = CloudRequest.TimedOut;
            CompleteRemote(request, read);
        }
        else
        {
            request.rc = ReadCached(read);
        }
        yield return request;
    }

    /// Starts one of the two `LoadRemoteData` routines past the limit on cloud accesses, for when the player is waiting.
    public CoroutineWrapper<T> ReadRemoteNow<T>(Component caller, Func<Component, IEnumerator> load)
    {
        AllowCloudNow();
        return new CoroutineWrapper<T>(load(caller), caller);
    }

    /// Finishes a request that had timed out, if its answer has come since.
    public void CompleteRemote(CloudRequest request, Action<XElement> read)
    {
        if (request.sync?.Result is not (SynchronizationState.SUCCESS or SynchronizationState.FAILED)) return;
        request.rc = request.sync.Result == SynchronizationState.SUCCESS ? ReadCached(read) : CloudRequest.Failed;
        request.sync = null;
    }

    /// Reads the cloud copy as it was last fetched, and answers one of `CloudRequest`'s codes.
    public int ReadCached(Action<XElement> read) =>
        Read(() => StorageUtils.ReadAllTextRemote(Name), read, "cloud " + Name) == Loaded ? 0 : CloudRequest.Corrupt;

    /// Both files keep their dates as file times. A text that is none gives no date.
    public static DateTime? DateOf(string? fileTime) =>
        long.TryParse(fileTime, CultureInfo.InvariantCulture, out long time) && time >= 0 && time <= LatestFileTime
            ? DateTime.FromFileTimeUtc(time)
            : null;

    static long LatestFileTime => DateTime.MaxValue.ToFileTimeUtc();

    /// Puts back what a new run of the program starts with.
    public void Reset()
    {
        LastTimeQuery = NoQueryYet;
        LastTimeBackup = NoBackupYet;
        damaged.Clear();
    }
}
