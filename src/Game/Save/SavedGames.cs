using System.Xml.Linq;

namespace Halvex.Game;

/// Replaces the player's whole game, progress and cards together. The game before it is left in the two backups.
public static class SavedGames
{
    // The campaign's position and its stock of bullets are preferences, which no file of the game holds.
    static readonly string[] campaignPreferences = ["zs_nextmissionID", "gamblitDifficulty", "bulletsGamblit"];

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
