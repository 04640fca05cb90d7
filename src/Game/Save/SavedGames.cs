using System.Xml.Linq;

namespace Halvex.Game;

/// The player's whole game, progress and cards together. A game that is replaced stays on the disk, in its backups.
public static class SavedGames
{
    // The campaign's position and its stock of bullets are preferences, which stay on the device by themselves.
    static readonly string[] campaignPreferences = ["zs_nextmissionID", "gamblitDifficulty", "bulletsGamblit"];

    // Counts the changes of the campaign, in the preferences and in the progress, to tell which of them is newer.
    const string RevisionKey = "campaign_revision";

    public static SaveFile[] Files => [SavedData.File, LoadCartas.File];

    /// The name of a file that could not be read. While there is one, nothing is saved.
    public static string? LockedFile => Prefs.IsLocked ? Prefs.FileName : Array.Find(Files, file => file.IsLocked)?.Name;

    /// Copies the campaign's preferences into the progress, so that they travel with it.
    internal static void NoteCampaign()
    {
        ResumeCampaign();
        string[] changed = [.. campaignPreferences.Where(key => Prefs.Has(key) && Prefs.GetInt(key) != NoteFor(key))];
        if (changed.Length == 0) return;

        Prefs.SetInt(RevisionKey, Prefs.GetInt(RevisionKey) + 1);
        foreach (string key in changed.Append(RevisionKey))
            SavedData.SaveInt(NoteOf(key), Prefs.GetInt(key));
    }

    /// The way back, for preferences that are missing or older: on another device, or because their file was lost.
    public static void ResumeCampaign()
    {
        bool isProgressNewer = NoteFor(RevisionKey) > Prefs.GetInt(RevisionKey);
        foreach (string key in campaignPreferences.Append(RevisionKey))
        {
            if ((isProgressNewer || !Prefs.Has(key)) && NoteFor(key) is { } note) Prefs.SetInt(key, note);
        }
    }

    static int? NoteFor(string preference) =>
        SavedData.HasData(NoteOf(preference)) ? SavedData.LoadInt(NoteOf(preference)) : null;

    static string NoteOf(string preference) => "pref_" + preference;

    /// Saves to the cloud at once, past the limit on accesses.
    public static void Upload()
    {
        foreach (var file in Files)
            file.AllowCloudNow();
        Korvane.savegame(saveToCloud: true);
        SimulationFiles.SendToCloud();
    }

    /// Takes the cloud copies as they were last fetched. When that fails, the game in memory is as it was.
    public static bool TakeFromCloud()
    {
        XElement? progress = null, cards = null;
        if (SavedData.File.ReadCached(root => progress = root) != 0) return false;
        if (LoadCartas.File.ReadCached(root => cards = root) != 0) return false;

        var choices = Stored(LoadCartas.ChoicesOnDevice);
        bool isReplaced = Replace(files =>
        {
            SavedData.File.Put(files, progress);
            LoadCartas.File.Put(files, cards);
        });
        if (!isReplaced) return false;

        Forget();
        SavedData.LoadAllData();
        LoadCartas.initializeCards();
        ResumeCampaign();
        Restore(choices.Where(choice => LoadCartas.OwnsChoice(choice.Key, choice.Value)));
        SimulationFiles.TakeFromCloud();
        Metricas.AddLoadGame();
        return true;
    }

    /// Deletes the local game, so that the next load is a first install. Nothing is deleted without its backup.
    public static bool StartAnew()
    {
        if (!Replace(files => Array.ForEach(Files, file => file.Remove(files)))) return false;

        SavedData.RemoveFileData(removeRemote: false);
        LoadCartas.RemoveCartasFile(removeRemote: false);
        Forget();
        return true;
    }

    // The old game's campaign, hero and weapons leave the preferences in the same step.
    static bool Replace(Action<FileSet> change)
    {
        if (LockedFile != null) return false;
        NoteCampaign();
        if (!SavedData.CreateBackup(SavedData.CopyCurrentData()) || !LoadCartas.CreateBackup()) return false;

        var old = Stored([.. campaignPreferences, RevisionKey, .. LoadCartas.ChoicesOnDevice]);
        foreach (string key in old.Keys) Prefs.Delete(key);
        bool isReplaced = StorageUtils.WriteLocal(files =>
        {
            change(files);
            foreach (var file in Files) file.RetireBackup(files);
            Prefs.Put(files);
        });
        if (isReplaced) return true;

        Restore(old);
        Korvane.savegame(saveToCloud: false);
        return false;
    }

    static Dictionary<string, int> Stored(IEnumerable<string> keys) =>
        keys.Where(Prefs.Has).ToDictionary(key => key, key => Prefs.GetInt(key));

    static void Restore(IEnumerable<KeyValuePair<string, int>> preferences)
    {
        foreach (var (key, value) in preferences) Prefs.SetInt(key, value);
    }

    static void Forget()
    {
        TemporalBoostsManager.ClearAllActiveBoosts();
        ActiveCardList.CleanList();
        LoadCartas.CleanPlayerCards();
        SavedData.CleanPlayersData();
    }
}
