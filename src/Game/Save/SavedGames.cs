using System.Xml.Linq;

namespace Halvex.Game;

/// The player's whole game, progress and cards together. A game that is replaced by another stays on the disk, in its backups.
public static partial class SavedGames
{
    // What the player has reached, bought and chosen lies in preferences, which stay on this device by themselves.
    // The progress carries a copy of them; the revision, which both have, tells whose are newer.
    const string CopyKey = "preferences";
    const string RevisionKey = "campaign_revision";

    const string LastFightKey = "last_fight";

    static string[] OwnPreferences =>
    [
        "zs_nextmissionID", "gamblitDifficulty", "bulletsGamblit", .. LoadCartas.EquipmentPreferences,
        .. DataEventsList.Load()?.list_events.SelectMany(dated => dated.Preferences) ?? [],
        .. MetalBase.Preferences,
        // Help and gifts that a player gets once.
        "allow_freebullets_status", "video_rewards_seen", GamblingController.VisitsKey,
    ];

    // What the player has set on this device lies in the progress file, but outlasts the game that he replaces.
    static readonly string[] deviceSettings =
    [
        "LevelGraphics", "sensitivity", "music", "soundfx", "invertbuttons", "invertyaxis", "force3dtouch", "ALLOW_NOTIFICATIONS",
    ];

    public static SaveFile[] Files => [SavedData.File, LoadCartas.File];

    /// What travels through the cloud.
    public static string[] CloudFiles =>
        [.. Files.Select(file => file.Name), SimulationFiles.USER_GENERATED_FILENAME, SimulationFiles.TOURNAMENT_FILENAME];

    /// The name of a file that could not be read. While there is one, nothing is saved.
    public static string? LockedFile => Prefs.IsLocked ? Prefs.FileName : Array.Find(Files, file => file.IsLocked)?.Name;

    /// Brings the progress's copy up to date. What only a later version of the game knows stays in it.
    internal static void NotePreferences()
    {
        // Several times the largest copy. A longer one from the cloud would hold up every save.
        const int LongestCopy = 20_000;
        string old = SavedData.LoadString(CopyKey, Prefs.Export([]));
        string copy = Prefs.Export(OwnPreferences, old.Length <= LongestCopy ? old : "");
        if (copy == old) return;

        int revision = Prefs.GetInt(RevisionKey) + 1;
        Prefs.SetInt(RevisionKey, revision);
        SavedData.SaveInt(RevisionKey, revision);
        SavedData.SaveString(CopyKey, copy);
    }

    /// The way back, for a progress that has just been loaded: from another device, or beside damaged preferences.
    internal static void ResumePreferences()
    {
        int revision = SavedData.LoadInt(RevisionKey), own = Prefs.GetInt(RevisionKey);
        if (own > revision && !Prefs.IsIncomplete) return;
        if (SavedData.LoadString(CopyKey) is not { Length: > 0 } copy) return;
        // Those of the same revision lack only what an earlier version of the game did not know.
        bool areSame = own == revision && !Prefs.IsIncomplete;
        Prefs.Import(copy, areSame ? [.. OwnPreferences.Where(key => !Prefs.Has(key))] : OwnPreferences);
        Prefs.SetInt(RevisionKey, revision);
    }

    /// Copies of one game share the date on which it was begun, wherever they are played on.
    static bool IsThisGame(List<SavedDataTuple> progress) =>
        SavedData.LoadInt(introScript.InstallDateKey) == SavedData.LoadInt(introScript.InstallDateKey, 0, progress);

    /// For the next save. Its date alone doesn't tell when he played, since a mere start saves, too.
    public static void NoteFight() => SavedData.SaveLong(LastFightKey, Clock.UtcNow.ToFileTimeUtc());

    /// The game with the date of its last fight, if it has one, in place of its last save's.
    public static List<SavedDataTuple> AsPlayed(List<SavedDataTuple> game)
    {
        long fought = SavedDataTupleHelpers.LoadLong(LastFightKey, 0, game);
        if (fought == 0) return game;

        var dated = game.FindAll(entry => entry.variable != SavedData.TIMESTAMP_KEY);
        SavedDataTupleHelpers.SaveLong(SavedData.TIMESTAMP_KEY, fought, dated);
        return dated;
    }

    /// Takes the cloud copies as they were last fetched. When that fails, the game in memory is as it was.
    public static bool TakeFromCloud()
    {
        XElement? progress = null, cards = null;
        if (SavedData.File.ReadCached(root => progress = SavedData.SerializeData(SavedData.ReadEntries(root))) != 0) return false;
        if (LoadCartas.File.ReadCached(root => cards = root) != 0) return false;

        // Otherwise each change of computer would leave two more files behind.
        bool isBackupKept = !HasGoneOnElsewhere;
        bool isReplaced = Replace(isBackupKept, files =>
        {
            SavedData.File.Put(files, progress!);
            LoadCartas.File.Put(files, cards!);
        });
        if (!isReplaced) return false;

        var (old, settings) = (SavedData.CopyCurrentData(), SettingsOfDevice());
        Forget();
        SavedData.LoadAllData();
        Lineage.NoteShared();
        bool isNewHere = !GameSessionUtils.GetLastSession().IsOnThisDevice && !IsThisGame(old);
        SavedData.Adopt(settings);
        GameOptions.ApplyStored();
        checkMusic.CheckAudio();
        LoadCartas.initializeCards();
        SimulationFiles.TakeFromCloud();
        if (isNewHere) RankingDontDestroyData.ForgetPlayer();
        PurchaseSpeedCrates.GrantAgain();
        SavePoint.Save();
        Metricas.AddLoadGame();
        return true;
    }

    /// Deletes the local game, so that the next load is a first install. Nothing is deleted without its backup.
    public static bool StartAnew()
    {
        bool isReplaced = Replace(isBackupKept: true, files =>
        {
            Array.ForEach(Files, file => file.Remove(files));
            PurchaseSpeedCrates.GrantAgain();
        });
        if (!isReplaced) return false;

        var settings = SettingsOfDevice();
        SavedData.RemoveFileData(removeRemote: false);
        LoadCartas.RemoveCartasFile(removeRemote: false);
        Forget();
        RankingDontDestroyData.ForgetPlayer();
        SavedData.Adopt(settings);
        return true;
    }

    static List<SavedDataTuple> SettingsOfDevice() =>
        SavedData.CopyCurrentData().FindAll(entry => deviceSettings.Contains(entry.variable));

    // What the preferences hold of the old game goes in the same step.
    static bool Replace(bool isBackupKept, Action<FileSet> change)
    {
        if (LockedFile != null) return false;
        NotePreferences();
        if (!SavedData.CreateBackup(SavedData.CopyCurrentData()) || !LoadCartas.CreateBackup()) return false;

        string[] preferences = [.. OwnPreferences, RevisionKey];
        string old = Prefs.Export(preferences);
        Array.ForEach(preferences, Prefs.Delete);
        bool isReplaced = StorageUtils.WriteLocal(files =>
        {
            change(files);
            if (isBackupKept) Array.ForEach(Files, file => file.RetireBackup(files));
            Prefs.Put(files);
        });
        if (isReplaced) return true;

        Prefs.Import(old, preferences);
        Korvane.savegame(saveToCloud: false);
        return false;
    }

    static void Forget()
    {
        TemporalBoostsManager.ClearAllActiveBoosts();
        ActiveCardList.CleanList();
        LoadCartas.CleanPlayerCards();
        SavedData.CleanPlayersData();
    }
}
