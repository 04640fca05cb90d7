namespace Halvex.Game;

// Saving and loading the collection: a checked temporary copy, a backup, and a copy in the cloud.
public static partial class LoadCartas
{
    public const string filename = "miscartas.dat";
    public const string filename_tmp = "miscartas.dat.tmp";
    public const string filename_bk = "miscartas.dat.bk";
    public const float TIME_BETWEEN_BACKUPS = 60;
    public const float TIME_BETWEEN_QUERIES = 120;

    const int Loaded = 0, NoData = 1, Unreadable = -1, Damaged = -2;
    const int RemoteDamaged = -1, RemoteFailed = -2, RemoteTimedOut = -3;
    const float NoBackupYet = -2;

    public static DateTime? LastModificationDate;
    public static float LastTimeBackup = NoBackupYet;

    /// Play time of the last cloud access; a negative one lets the next go out at once.
    public static float LastTimeQuery = -1;

    /// Whether the card file was replaced.
    public static event Action<bool>? OnCardsSaved;

    static bool IsCloudIntervalOpen => LastTimeQuery < 0 || MathF.Abs(Time.Now - LastTimeQuery) >= TIME_BETWEEN_QUERIES;

    public static bool Save_TusCartas() => Save(toCloud: StorageUtils.IsCloudStorageAvailable());

    public static bool Save_TusCartas_local() => Save(toCloud: false);

    public static void CreateBackup()
    {
        initializeCards();
        CreateBackup(allyourcards);
    }

    public static void CreateBackup(List<CombinedDataCards> cards)
    {
        LoadAllCards();
        if (!allcardsLoaded) return;

        string text = CardFile.Write(cards, LastModificationDate ?? Clock.UtcNow);
        if (WriteTemporary(text, cards.Count)) StorageUtils.CopyFileLocal(filename_tmp, filename_bk);
    }

    public static void RestoreFromBackup()
    {
        LoadAllCards();
        allyourcards = [];
        if (LoadFile(filename_bk) != Loaded) Log.Warning("[RestoreFromBackup] Crash when reading cards");
    }

    public static void RemoveCartasFile(bool removeRemote)
    {
        allyourcards = [];
        allcardsLoaded = false;
        TuscartasLoaded = false;

        // Without a main file the next load would bring the old cards back from the backup.
        if (WriteTemporary(CardFile.Write([], Clock.UtcNow), 0)) StorageUtils.CopyFileLocal(filename_tmp, filename);
        if (removeRemote && StorageUtils.IsCloudStorageAvailable() && ExistRemoteSaveGame()) StorageUtils.DeleteRemote(filename);
    }

    public static bool ExistRemoteSaveGame() => StorageUtils.ExistsRemote(filename);

    /// Reads the cloud copy without touching the collection; its last value is a `DataCardsLoadingResult`.
    public static IEnumerator LoadRemoteData(Component owner)
    {
        var result = new DataCardsLoadingResult();
        if (!IsCloudIntervalOpen)
        {
            Log.Info("[LoadCartas:LoadRemoteData] using local data, trying not to overflow drive api");
            ReadRemoteCopy(result);
            yield return result;
            yield break;
        }

        LastTimeQuery = Time.Now;
        var sync = new CoroutineWrapper<SynchronizationState>(owner, StorageUtils.SynchronizeFileCoroutine(filename));
        while (sync.Result == SynchronizationState.SYNC && !sync.Finished)
            yield return null;

        Log.Info($"[LoadCartas:LoadRemoteData] result: {sync.Result}");
        if (!TakeOutcome(sync.Result, result))
        {
            result.rc = RemoteTimedOut;
            result.sync = sync;
        }
        yield return result;
    }

    /// Completes a request that timed out, after the caller has waited longer.
    public static void FillRemoteDataRequest(DataCardsLoadingResult request) => TakeOutcome(request.sync.Result, request);

    public static string GetLocalizedLoadingError(int code) => LoadLanguage.gettext(code switch
    {
        RemoteFailed => "DOWNLOADING_ERROR",
        RemoteDamaged => "DATACORRUPTION_ERROR",
        _ => "UNKNOWN_ERROR",
    });

    static bool Save(bool toCloud)
    {
        LoadAllCards();
        if (!TuscartasLoaded || !allcardsLoaded) return false;

        LastModificationDate = Clock.UtcNow;
        string text = CardFile.Write(allyourcards, LastModificationDate.Value);
        bool isWritten = WriteTemporary(text, allyourcards.Count);
        bool isSaved = isWritten && StorageUtils.CopyFileLocal(filename_tmp, filename) == 0;
        OnCardsSaved?.Invoke(isSaved);
        if (isWritten) BackUpWhenDue();
        if (toCloud) SendToCloud(text);
        return true;
    }

    /// Writes the temporary copy and reads it back; only a good one may replace a file.
    static bool WriteTemporary(string text, int cardCount) =>
        StorageUtils.WriteAllTextLocal(filename_tmp, text) == 0
        && ReadFile(filename_tmp, out CardFile? written) == Loaded
        && written.Cards.Count == cardCount;

    static void BackUpWhenDue()
    {
        // Counting up from below zero skips the first two saves of a run, so that a bad start cannot reach the backup.
        LastTimeBackup++;
        bool isDue = LastTimeBackup > 0 && MathF.Abs(Time.Now - LastTimeBackup) >= TIME_BETWEEN_BACKUPS;
        Log.Info($"[CanMakeBackup][Cartas] {isDue}");
        if (!isDue) return;

        LastTimeBackup = Time.Now;
        StorageUtils.CopyFileLocal(filename_tmp, filename_bk);
    }

    static void SendToCloud(string text)
    {
        if (!IsCloudIntervalOpen)
        {
            Log.Info("[LoadCartas:savetext] not saving remotely to not overflow the api");
            return;
        }
        LastTimeQuery = Time.Now;
        StorageUtils.WriteAllTextRemote(filename, text);
    }

    static int LoadLocalFile()
    {
        allyourcards = [];
        if (!allcardsLoaded) return Unreadable;

        int main = LoadFile(filename);
        if (main == Loaded) return Loaded;

        int backup = LoadFile(filename_bk);
        return backup == NoData ? main : backup;
    }

    static int LoadFile(string name)
    {
        int code = ReadFile(name, out CardFile? file);
        if (code == Loaded)
        {
            allyourcards = file.Cards;
            LastModificationDate = file.Date;
            Log.Info($"Cartas leidas from disk con Exito!!:{name}");
        }
        else if (code != NoData)
        {
            // The next save overwrites it; what is left of it may still be worth a rescue.
            StorageUtils.CopyFileLocal(name, name + ".damaged");
        }
        return code;
    }

    static int ReadFile(string name, out CardFile? file)
    {
        file = null;
        if (!StorageUtils.ExistsLocal(name)) return NoData;
        try
        {
            file = CardFile.Read(StorageUtils.ReadAllTextLocal(name));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[LoadCartas] cannot read {name}: {failure.Message}");
            return Unreadable;
        }
        return file == null ? Damaged : Loaded;
    }

    /// False while the synchronisation has come to no end.
    static bool TakeOutcome(SynchronizationState state, DataCardsLoadingResult result)
    {
        if (state == SynchronizationState.FAILED) result.rc = RemoteFailed;
        else if (state == SynchronizationState.SUCCESS) ReadRemoteCopy(result);
        else return false;
        return true;
    }

    static void ReadRemoteCopy(DataCardsLoadingResult result)
    {
        result.rc = RemoteDamaged;
        try
        {
            if (CardFile.Read(StorageUtils.ReadAllTextRemote(filename)) is not { } file) return;
            (result.rc, result.state, result.date) = (Loaded, file.Cards, file.Date);
        }
        catch (IOException failure)
        {
            Log.Warning($"[LoadCartas:LoadRemoteData] Exception when loading remote data: {failure.Message}");
        }
    }
}
