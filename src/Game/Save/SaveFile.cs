using System.Globalization;
using System.Text;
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

    /// Reads the file or else its backup. A damaged file is reported unless the backup makes up for it.
    public int Load(Action<XElement> read)
    {
        int code = LoadFrom(Name, read);
        if (code == Loaded || StorageUtils.ExistsLocal(anewMark)) return code;
        int backupCode = LoadBackup(read);
        return backupCode == NoData ? code : backupCode;
    }

    public int LoadBackup(Action<XElement> read) => LoadFrom(BackupName, read);

    int LoadFrom(string file, Action<XElement> read)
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

    // The text may come from the cloud, so a document type, which could pull in other files, is refused.
    XElement Parse(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), new() { DtdProcessing = DtdProcessing.Prohibit });
        var found = XDocument.Load(reader, LoadOptions.PreserveWhitespace).Root;
        return found?.Name == root ? found : throw new FormatException($"The root is not <{root}>.");
    }

    public bool Write(XElement content) => WriteTemp(content) && ReplaceByTemp(Name);

    public bool WriteBackup(XElement content) => WriteTemp(content) && CopyTempToBackup();

    /// Makes the text that was just written the backup, at most once a minute and never in a run's first two saves.
    public void BackUpWhenDue()
    {
        // A burst of saves pushes the next backup away, a second for each.
        LastTimeBackup++;
        bool isDue = LastTimeBackup > 0 && Math.Abs(Time.Now - LastTimeBackup) >= TIME_BETWEEN_BACKUPS;
        Log.Info($"[CanMakeBackup][{label}] {isDue}");
        if (!isDue) return;
        LastTimeBackup = Time.Now;
        CopyTempToBackup();
    }

    bool WriteTemp(XElement content)
    {
        string text = TextOf(content);
        if (StorageUtils.WriteAllTextLocal(TempName, text) != 0) return false;
        return Read(() => StorageUtils.ReadAllTextLocal(TempName), CheckCount, TempName) == Loaded;

        void CheckCount(XElement reread)
        {
            if (reread.Elements().Count() != content.Elements().Count()) throw new FormatException("Entries are missing.");
        }
    }

    bool CopyTempToBackup()
    {
        if (!StorageUtils.ExistsLocal(anewMark)) return ReplaceByTemp(BackupName);
        return StorageUtils.SetAsideLocal(BackupName, "old") && StorageUtils.DeleteLocal(anewMark) && ReplaceByTemp(BackupName);
    }

    // A damaged file may still be of use to somebody who can mend it, so it is never written over.
    bool ReplaceByTemp(string file)
    {
        if (damaged.Contains(file) && !StorageUtils.SetAsideLocal(file, "damaged")) return false;
        damaged.Remove(file);
        return StorageUtils.CopyFileLocal(TempName, file) == 0;
    }

    static string TextOf(XElement content)
    {
        var text = new StringBuilder("""<?xml version="1.0" encoding="UTF-8"?>""");
        var format = new XmlWriterSettings { OmitXmlDeclaration = true, NewLineHandling = NewLineHandling.Entitize };
        using (var writer = XmlWriter.Create(text, format))
        {
            writer.WriteComment("File created:" + Clock.UtcNow.ToShortTimeString());
            content.WriteTo(writer);
        }
        return text.ToString();
    }

    public void Remove(bool removeRemote)
    {
        StorageUtils.DeleteLocal(Name);
        if (removeRemote && StorageUtils.IsCloudStorageAvailable() && StorageUtils.ExistsRemote(Name))
            StorageUtils.DeleteRemote(Name);
    }

    /// For a new game: the backup keeps the old one, but no load falls back on it, and the next backup sets it aside.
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
        StorageUtils.WriteAllTextRemote(Name, TextOf(content));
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
