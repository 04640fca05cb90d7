using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Halvex.Game;

/// An XML file that must not get lost, with its twin, its backup and its copy in the cloud.
/// Whoever reads a root throws a `FormatException` to say that its content is bad.
/// In the cloud another file, the carrier, may hold this one's content, too, so that both arrive together.
public class SaveFile(string name, string root, string label, SaveFile? carrier = null)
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
    public readonly string BackupName = name + ".bk";

    /// Game time of the last access to the cloud; below 0 the next one goes through at once.
    public float LastTimeQuery = NoQueryYet;
    public float LastTimeBackup = NoBackupYet;

    // While this file exists, the backup holds a game that the player has given up.
    readonly string anewMark = name + ".anew";
    readonly TwinFile file = new(name);
    bool isBackupDamaged;

    /// Whether the last load met a bad file that no save has replaced yet.
    public bool IsDamaged => file.State == FileState.Damaged;

    /// The last load could not get at the game. Nothing is saved until another load has.
    public bool IsLocked { get; private set; }

    /// The last load had to take the backup, which may be older than the game's other files.
    public bool IsFromBackup { get; private set; }

    public bool IsBackupRetired => StorageUtils.ExistsLocal(anewMark);

    /// Reads the file, or else its twin, or else its backup. A damaged file is reported unless one of them makes up for it.
    public int Load(Action<XElement> read)
    {
        int code = CodeOf(file.Read(text => read(Parse(text))));
        int backupCode = code is Loaded or Unreadable || IsBackupRetired ? NoData : LoadBackup(read);
        if (backupCode != NoData) code = backupCode;
        (IsLocked, IsFromBackup) = (code == Unreadable, backupCode == Loaded);
        return code;
    }

    public int LoadBackup(Action<XElement> read)
    {
        int code = CodeOf(TwinFile.ReadOne(BackupName, text => read(Parse(text))));
        isBackupDamaged = code == Corrupt;
        return code;
    }

    static int CodeOf(FileState state) => state switch
    {
        FileState.Loaded => Loaded,
        FileState.Missing => NoData,
        FileState.Locked => Unreadable,
        _ => Corrupt,
    };

    /// Reads a file of this kind from elsewhere, if it is one.
    public void ReadCopy(byte[] copy, Action<XElement> read) =>
        Read(() => Parse(Encoding.UTF8.GetString(copy)), read, "a copy of " + Name);

    int Read(Func<XElement> content, Action<XElement> read, string source)
    {
        try
        {
            read(content());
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

    public void Put(FileSet files, XElement content)
    {
        file.Put(files, CheckedText(content));
        files.Written += () => IsFromBackup = false;
    }

    public void BackUpIfDue(XElement content)
    {
        if (!CanMakeBackup()) return;
        LastTimeBackup = Time.Now;
        WriteBackup(content);
    }

    public bool WriteBackup(XElement content) => StorageUtils.WriteLocal(files =>
    {
        if (IsBackupRetired) TwinFile.KeepAside(files, BackupName, "old");
        else if (isBackupDamaged) TwinFile.KeepAside(files, BackupName, "damaged");
        files.Remove(anewMark);
        files.Put(BackupName, CheckedText(content));
        files.Written += () => isBackupDamaged = false;
    });

    // At most once a minute, and never in a run's first two saves. A burst of saves pushes it away, a second for each.
    bool CanMakeBackup()
    {
        LastTimeBackup++;
        bool isDue = LastTimeBackup > 0 && Math.Abs(Time.Now - LastTimeBackup) >= TIME_BETWEEN_BACKUPS;
        Log.Info($"[CanMakeBackup][{label}] {isDue}");
        return isDue;
    }

    string CheckedText(XElement content)
    {
        string text = StorageForms.TextOf(DocumentOf(content));
        return Check_File_Corrupted(text, content) ? throw new IOException($"{Name} would not read back as written.") : text;
    }

    bool Check_File_Corrupted(string text, XElement written)
    {
        int entries = 0;
        int code = Read(() => Parse(text), reread => entries = reread.Elements().Count(), Name);
        return code != Loaded || entries != written.Elements().Count();
    }

    static XDocument DocumentOf(XElement content) =>
        new(new XComment("File created:" + Clock.UtcNow.ToShortTimeString()), content);

    /// False when the local file is still there.
    public bool Remove(bool removeRemote)
    {
        if (removeRemote && StorageUtils.IsCloudStorageAvailable() && StorageUtils.ExistsRemote(Name))
            StorageUtils.DeleteRemote(Name);
        return !file.Exists || StorageUtils.WriteLocal(file.Remove);
    }

    public void Remove(FileSet files) => file.Remove(files);

    /// For a game that is replaced: the backup keeps it, but no load falls back on it, and the next backup sets it aside.
    public void RetireBackup(FileSet files)
    {
        LastTimeBackup = Time.Now;
        files.Put(anewMark, "");
    }

    public bool CanUseCloud() => LastTimeQuery < 0 || Math.Abs(Time.Now - LastTimeQuery) >= TIME_BETWEEN_QUERIES;

    public void AllowCloudNow() => LastTimeQuery = NoQueryYet;

    public void SendToCloud(XElement content)
    {
        LastTimeQuery = Time.Now;
        StorageUtils.WriteXmlRemote(Name, DocumentOf(content));
    }

    /// Reads the cloud copy, fetching it first unless that was done a short while ago. Yields the request last.
    public IEnumerator ReadRemote(Component caller, CloudRequest request, Action<XElement> read)
    {
        if (CanUseCloud() && Carried == null)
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
    public int ReadCached(Action<XElement> read)
    {
        int code = Read(() => Carried ?? Parse(StorageUtils.ReadAllTextRemote(Name)), read, "cloud " + Name);
        return code == Loaded ? 0 : CloudRequest.Corrupt;
    }

    public bool ExistsInCloud => Carried != null || StorageUtils.ExistsRemote(Name);

    /// This file's content in the carrier's cloud copy. Earlier versions of the game put none there.
    public XElement? Carried
    {
        get
        {
            XElement? found = null;
            if (carrier is { ExistsInCloud: true }) carrier.ReadCached(whole => found = whole.Element(root));
            return found;
        }
    }

    /// Both files keep their dates as file times. A text that is none gives no date.
    public static DateTime? DateOf(string? fileTime) =>
        long.TryParse(fileTime, CultureInfo.InvariantCulture, out long time) && time >= 0 && time <= LatestFileTime
            ? DateTime.FromFileTimeUtc(time)
            : null;

    static long LatestFileTime => DateTime.MaxValue.ToFileTimeUtc();

    /// Puts back what a new run of the program starts with.
    [ResetsForLaunch]
    public void Reset()
    {
        LastTimeQuery = NoQueryYet;
        LastTimeBackup = NoBackupYet;
        IsLocked = IsFromBackup = isBackupDamaged = false;
        file.Forget();
    }
}
