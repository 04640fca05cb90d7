using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Halvex.Game;

// The store's way to the progress file and back.
public static partial class SavedData
{
    public const string FILENAME = "misdatos.dat";

    public static readonly SaveFile File = new(FILENAME, root: "datas", label: "Datos");

    /// Raised after every local save and every failed one, with whether the file was written.
    public static event Action<bool>? OnProgressSaved;

    /// Loads the progress file or else its backup, and answers one of `SaveFile`'s codes.
    public static int LoadAllData()
    {
        dataloaded = true;
        hasChanges = false;
        Prefs.Saver = SavePoint.SavePreferences;
        int code = File.Load(root => SetData(ReadEntries(root)));
        if (code >= SaveFile.Loaded)
        {
            SavedGames.ResumePreferences();
            return code;
        }
        SetData([]);
        Korvane.resetgamevalues();
        return code;
    }

    /// Loads the file again without losing anything: changes are saved first, and stay in memory if that fails.
    public static int Reload()
    {
        if (!dataloaded || File.IsDamaged || File.IsLocked || !hasChanges) return LoadAllData();
        Korvane.savegame(saveToCloud: false);
        return hasChanges ? SaveFile.Loaded : LoadAllData();
    }

    public static void saveAllDataLocal() => SavePoint.Save(SavePoint.Asked.Progress);

    /// Saves and sends the cloud copy, also when the disk has failed. It makes no backup.
    public static void saveAllDataRemote() => SavePoint.Save(SavePoint.Asked.ProgressWithCloud);

    /// Stamps the store for a save, which may also go to the cloud. None when there is nothing to write.
    internal static XElement? ContentToSave(bool evenUnchanged, bool isSent)
    {
        if (!dataloaded) return null;
        ActiveCardList.SaveInfoToDisk();
        SavedGames.NotePreferences();
        if (!hasChanges && !evenUnchanged) return null;

        Korvane.SaveGameTicks++;
        SaveLong(TIMESTAMP_KEY, Clock.UtcNow.ToFileTimeUtc());
        SaveString("egc", Korvane.gold().ToString("X"));
        if (isSent)
        {
            GameSessionUtils.RenewSession();
            Lineage.NoteShared();
        }
        return SerializeData(_datos);
    }

    internal static void NoteSave(bool isWritten, bool tell)
    {
        hasChanges = !isWritten;
        if (tell) OnProgressSaved?.Invoke(isWritten);
    }

    public static void CreateBackup()
    {
        SaveLong(TIMESTAMP_KEY, Clock.UtcNow.ToFileTimeUtc());
        CreateBackup(_datos);
    }

    public static bool CreateBackup(List<SavedDataTuple> list)
    {
        SavedDataTupleHelpers.SaveLong(TIMESTAMP_KEY, Clock.UtcNow.ToFileTimeUtc(), list);
        return File.WriteBackup(SerializeData(list));
    }

    /// Takes the backup's entries into memory; the progress file is not touched.
    public static void RestoreFromBackup()
    {
        if (File.LoadBackup(root => SetData(ReadEntries(root))) == SaveFile.Loaded) dataloaded = true;
        else Log.Warning("no tienes backup!!");
    }

    /// Deletes the file and, if that worked, forgets the progress. The backup stays, and the next load falls back on it.
    public static bool RemoveFileData(bool removeRemote)
    {
        if (!File.Remove(removeRemote)) return false;
        SetData([]);
        dataloaded = false;
        return true;
    }

    /// Puts a document beside the saved game, as it is: without twin or backup, and past the limit on cloud accesses.
    public static void savebinary(string file, XDocument doc, bool remote)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(StorageForms.TextOf(doc));
        StorageUtils.WriteAllBytesLocal(file, bytes);
        if (remote) StorageUtils.WriteAllBytesRemote(file, bytes);
    }

    /// The cloud's copy of such a document.
    public static XDocument loadxmlfrombinary(string file) =>
        StorageForms.ParseXml(Encoding.UTF8.GetString(StorageUtils.ReadAllBytesRemote(file)));

    public static XElement SerializeData(List<SavedDataTuple> list) => new("datas", list.Select(entry => new XElement("data",
        new XAttribute("id", Storable(entry.variable)), new XAttribute("type", entry.tipo), Storable(entry.valor))));

    // One odd character in a typed name must not make every later save unreadable.
    static string Storable(string? text) => !text.AsSpan().ContainsAnyExceptInRange(' ', '~')
        ? text ?? ""
        : string.Concat(text!.EnumerateRunes().Where(rune => !rune.IsBmp || XmlConvert.IsXmlChar((char)rune.Value)));

    internal static List<SavedDataTuple> ReadEntries(XElement root) =>
    [
        .. root.Elements("data").Select(data =>
            new SavedDataTuple(data.Attribute("id")?.Value ?? "", data.Attribute("type")?.Value ?? "", data.Value)),
    ];

    public static bool ExistRemoteSaveGame() => File.ExistsInCloud;

    public static string? RemoteSaveGameOwner() => StorageUtils.GetRemoteFileOwner(FILENAME);

    public static string RemoteSaveModificationDate() => DateUtils.LongDateAndTime(StorageUtils.GetRemoteFileDate(FILENAME));

    public static string LocalSaveModificationDate() =>
        StorageUtils.ExistsLocal(FILENAME) ? DateUtils.LongDateAndTime(StorageUtils.GetLocalFileDate(FILENAME)) : "--";

    /// Reads the cloud copy without touching the store. The last value yielded is a `SavedDataRequest`.
    public static IEnumerator LoadRemoteData(Component caller)
    {
        var request = new SavedDataRequest();
        return File.ReadRemote(caller, request, root => request.state = ReadEntries(root));
    }

    public static void FillRemoteDataRequest(SavedDataRequest request) =>
        File.CompleteRemote(request, root => request.state = ReadEntries(root));

    public static string GetLocalizedLoadingError(int error_code) => LoadLanguage.gettext(error_code switch
    {
        CloudRequest.Failed => "DOWNLOADING_ERROR",
        CloudRequest.Corrupt => "DATACORRUPTION_ERROR",
        _ => "UNKNOWN_ERROR",
    });
}
