using System.Xml.Linq;

namespace Halvex.Game;

/// The player's whole game, progress and cards together. A game that is replaced is left in the two backups.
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

    static void ResumeCampaign()
    {
        foreach (string key in campaignPreferences)
        {
            if (SavedData.HasData(NoteOf(key))) Prefs.SetInt(key, SavedData.LoadInt(NoteOf(key)));
            else Prefs.Delete(key);
        }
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

        if (!SavedData.File.Write(progress) || !LoadCartas.File.Write(cards))
        {
            // One file may be the cloud's already, and the two must belong together.
            Korvane.savegame(saveToCloud: false);
            return false;
        }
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
        if (!BackUp() || !SavedData.File.RetireBackup() || !LoadCartas.File.RetireBackup()) return false;
        Forget();
        LoadCartas.RemoveCartasFile(removeRemote: false);
        SavedData.RemoveFileData(removeRemote: false);
        foreach (string key in campaignPreferences)
            Prefs.Delete(key);
        Prefs.Save();
        return true;
    }

    static bool BackUp() => SavedData.CreateBackup(SavedData.CopyCurrentData()) && LoadCartas.CreateBackup();

    static void Forget()
    {
        TemporalBoostsManager.ClearAllActiveBoosts();
        ActiveCardList.Reset();
        LoadCartas.CleanPlayerCards();
        SavedData.CleanPlayersData();
    }
}
