/*
 * Keeps the tournament record as separate saved values and turns them into a PlayerData and back.
 * Points live twice: matches add to EarnedPoints, while RecordedPoints follows when
 * UpdateTournamentResult and SaveTournamentData run, or SettlePoints for a tournament that is
 * over. SetPlayerEntry notes which tournament was entered and when, and IsEnteredIn compares both
 * with a run. ResetTournamentData returns most values to the defaults that the getters use when a
 * key is missing.
 */
namespace Halvex.Game;

/// The player's tournament record in the saved game.
public static class PlayerDataHelper
{
    public const string NicknameKey = "nickname";
    public const int StartingCombatLevel = 500;

    const string ScoreKey = "PlayerTournamentPoints", EarnedKey = "TournamentPoints";
    const string HardKey = "HardPoints", MediumKey = "MediumPoints", EasyKey = "EasyPoints", VictoriesKey = "Victories";
    const string TriesKey = "Tournament_Tries", IdKey = "TournamentID", EnteredKey = "Tournament_TookPlace";
    const string PendingKey = "Tournament_PendingRewards", EntryTimeKey = "Tournament_TS";
    const string DeviceIdKey = "Tournament_device_ID", DeviceNameKey = "Tournament_device";
    const string RankKey = "Tournament_Rank", TierKey = "Tournament_Tier";
    const string ScenarioKey = "Tournament_lc", PositionKey = "Tournament_position";
    /// <summary>
    /// Stand in for a rank or position that was never saved.
    /// </summary>
    const int NoRank = 999, LastPlace = 5000;

    /// What matches have brought. The record takes it over when the player comes back, which is what the screen counts up.
    public static int EarnedPoints
    {
        get => SavedData.LoadInt(EarnedKey);
        set => SavedData.SaveInt(EarnedKey, value);
    }

    public static int RecordedPoints => SavedData.LoadInt(ScoreKey);

    /// <summary>
    /// Leaves the nickname, the position and the entry time alone; HasEverEntered rests on that
    /// last key surviving.
    /// </summary>
    public static void ResetTournamentData()
    {
        foreach (string count in (string[])[ScoreKey, EarnedKey, HardKey, MediumKey, EasyKey, VictoriesKey, TriesKey])
            SavedData.SaveInt(count, 0);
        SetBaseLevelCombat(StartingCombatLevel);
        SavedData.SaveInt(IdKey, -1);
        SetPendingRewards(false);
        SavedData.SaveBool(EnteredKey, false);
        SetTournamentRank(NoRank);
        SetTournamentTier(-1);
        // Removed, not zeroed, so that loading falls back to the present device and to -1 for the
        // scenario.
        foreach (string key in (string[])[DeviceIdKey, DeviceNameKey, ScenarioKey]) SavedData.RemoveData(key);
    }

    /// <summary>
    /// The tier and CL are not read and keep the defaults of PlayerData. A name generated for want
    /// of a nickname is not stored until SaveTournamentData writes it.
    /// </summary>
    public static PlayerData LoadTournamentData() => new()
    {
        Score = RecordedPoints,
        Hard = SavedData.LoadInt(HardKey),
        Normal = SavedData.LoadInt(MediumKey),
        Easy = SavedData.LoadInt(EasyKey),
        Name = SavedData.LoadString(NicknameKey, null) ?? UserGenerator.GeneratePlayerName(),
        Victories = SavedData.LoadInt(VictoriesKey),
        Tries = SavedData.LoadInt(TriesKey),
        deviceID = SavedData.LoadString(DeviceIdKey, Device.Id),
        deviceName = SavedData.LoadString(DeviceNameKey, Device.Name),
        TournamentID = LastTournamentPlayed(),
    };

    /// <summary>
    /// Does not write the tries, the tournament's id or the device, which AddTry and SetPlayerEntry
    /// keep.
    /// </summary>
    public static void SaveTournamentData(PlayerData p)
    {
        SavedData.SaveInt(ScoreKey, p.Score);
        // Both counts end up equal, so call UpdateTournamentResult first or newer points are lost:
        // with 10 recorded and 14 earned, it lifts Score to 14, and 14 is then saved twice.
        EarnedPoints = p.Score;
        SavedData.SaveInt(VictoriesKey, p.Victories);
        SavedData.SaveInt(HardKey, p.Hard);
        SavedData.SaveInt(MediumKey, p.Normal);
        SavedData.SaveInt(EasyKey, p.Easy);
        SavedData.SaveString(NicknameKey, p.Name);
        // Comes last, so that the remote save includes every value written above.
        SavedData.saveAllDataRemote();
    }

    public static void UpdateTournamentResult(PlayerData p) => p.Score = EarnedPoints;

    /// For a tournament that is over, which the player will not enter again: its last matches count too.
    public static void SettlePoints() => SavedData.SaveInt(ScoreKey, Math.Max(RecordedPoints, EarnedPoints));

    /// <summary>
    /// The time must be on the same clock as the tournament's start, since IsEnteredIn compares the
    /// two.
    /// </summary>
    public static void SetPlayerEntry(int tournamentID, DateTime now)
    {
        SavedData.SaveBool(EnteredKey, true);
        SavedData.SaveInt(IdKey, tournamentID);
        SavedData.SaveLong(EntryTimeKey, now.ToFileTimeUtc());
        SavedData.SaveString(DeviceIdKey, Device.Id);
        SavedData.SaveString(DeviceNameKey, Device.Name);
    }

    public static void SetBaseLevelCombat(int lc) => SavedData.SaveInt("basecl", lc);

    public static void SetPendingRewards(bool pending) => SavedData.SaveBool(PendingKey, pending);

    public static bool HasPlayerTookPlaceInTournament() => SavedData.LoadBool(EnteredKey);

    /// Unlike the record of a tournament, this outlasts the next one.
    public static bool HasEverEntered => SavedData.HasData(EntryTimeKey);

    public static bool HasTournamentPendingRewards() => SavedData.LoadBool(PendingKey);

    /// Whoever entered a cup and won no rank in it has an old cup to close, but no prize.
    public static bool HasPrizesWaiting()
    {
        // The larger of the two counts, because the last matches may not have been taken over into
        // the record yet.
        int points = Math.Max(EarnedPoints, RecordedPoints);
        if (!HasTournamentPendingRewards() || points == 0) return false;

        // In the test group any points will do. Otherwise they must reach a rank; a tournament
        // missing from the catalogue gives null, which compares as false.
        return Korvane.isUserWithABTest_NewSkirmishRivalRank
            || DataTournaments.Load()?.Find(LastTournamentPlayed())?.Rewards.IndexFor(points) >= 0;
    }

    public static int LastTournamentPlayed() => SavedData.LoadInt(IdKey, -1);

    /// <summary>
    /// Without a readable entry time the present stands in, so IsEnteredIn then hangs on the id
    /// alone for a run that has begun.
    /// </summary>
    public static DateTime LastTournamentTimestamp() => SavedMoment.Read(EntryTimeKey) ?? Clock.UtcNow;

    /// Whether he was last in this very run: a tournament comes back under the same id.
    public static bool IsEnteredIn(DataTournamentSearch run) =>
        LastTournamentPlayed() == run.tournament.id && LastTournamentTimestamp() >= run.Start;

    public static void AddTry() => SavedData.SaveInt(TriesKey, SavedData.LoadInt(TriesKey) + 1);

    public static void SetTournamentRank(int rank) => SavedData.SaveInt(RankKey, rank);

    public static int GetTournamentRank() => SavedData.LoadInt(RankKey, NoRank);

    public static void SetTournamentTier(int tier) => SavedData.SaveInt(TierKey, tier);

    public static int GetTournamentTier() => SavedData.LoadInt(TierKey, -1);

    public static void SetTournamentPosition(int position) => SavedData.SaveInt(PositionKey, position);

    public static int LastPosition() => SavedData.LoadInt(PositionKey, LastPlace);

    public static void SetLastScenarioSelected(int choice) => SavedData.SaveInt(ScenarioKey, choice);

    public static int LastScenarioSelected() => SavedData.LoadInt(ScenarioKey, -1);
}
