using System.Xml.Linq;

namespace Halvex.Game;

/// The player's whole game, progress and cards together. A game that is replaced stays on the disk, in its backups.
public static class SavedGames
{
    // The campaign's position and its stock of bullets are preferences, which stay on the device by themselves.
    static readonly string[] campaignPreferences = ["zs_nextmissionID", "gamblitDifficulty", "bulletsGamblit"];

    public static SaveFile[] Files => [SavedData.File, LoadCartas.File];

    /// Copies the campaign's preferences into the progress, so that they travel with it.
    public static void NoteCampaign()
    {
        foreach (string key in campaignPreferences.Where(Prefs.Has))
            SavedData.SaveInt(NoteOf(key), Prefs.GetInt(key));
    }

    /// The way back, for preferences that are missing: on another device, or because their file was lost.
    public static void ResumeCampaign()
    {
        foreach (string key in campaignPreferences.Where(key => !Prefs.Has(key) && SavedData.HasData(NoteOf(key))))
            Prefs.SetInt(key, SavedData.LoadInt(NoteOf(key)));
    }

    // Done before the progress is replaced: whichever progress a crash leaves behind then brings its own campaign back.
    static void ForgetCampaign()
    {
        Array.ForEach(campaignPreferences, Prefs.Delete);
        Prefs.Save();
    }

    static string NoteOf(string preference) => "pref_" + preference;

    /// Saves to the cloud at once, past the limit on accesses.
    public static void Upload()
    {
        foreach (var file in Files)
            file.AllowCloudNow();
        Korvane.savegame(saveToCloud: true);
    }

    /// Takes the cloud copies as they were last fetched. When that fails, the game in memory is as it was.
    public static bool TakeFromCloud()
    {
        XElement? progress = null, cards = null;
        if (SavedData.File.ReadCached(root => progress = root) != 0) return false;
        if (LoadCartas.File.ReadCached(root => cards = root) != 0) return false;
        if (!BackUp()) return false;

        ForgetCampaign();
        if (!SavedData.File.Write(progress) || !LoadCartas.File.Write(cards)) return KeepGame();
        RetireBackups();
        Forget();
        SavedData.LoadAllData();
        LoadCartas.initializeCards();
        ResumeCampaign();
        Metricas.AddLoadGame();
        return true;
    }

    /// Deletes the local game, so that the next load is a first install. Nothing is deleted without its backup.
    public static bool StartAnew()
    {
        if (!BackUp() || !RetireBackups()) return false;

        ForgetCampaign();
        if (!SavedData.RemoveFileData(removeRemote: false)) return KeepGame();
        LoadCartas.RemoveCartasFile(removeRemote: false);
        Forget();
        return true;
    }

    static bool BackUp()
    {
        NoteCampaign();
        return SavedData.CreateBackup(SavedData.CopyCurrentData()) && LoadCartas.CreateBackup();
    }

    static bool RetireBackups() => Array.TrueForAll(Files, file => file.RetireBackup());

    // After a replacement that failed half way: the two files and the preferences must belong together.
    static bool KeepGame()
    {
        ResumeCampaign();
        Korvane.savegame(saveToCloud: false);
        return false;
    }

    static void Forget()
    {
        TemporalBoostsManager.ClearAllActiveBoosts();
        ActiveCardList.Reset();
        LoadCartas.CleanPlayerCards();
        SavedData.CleanPlayersData();
    }
}
