/*
 * Holds a ranking as rows and keeps running averages of such rankings in JSON files.
 * `AveragedInto` loads the earlier averages, blends this run in with `AddScore` and saves the
 * result. Rows are matched by rank and not by name, so the entries must already be in ranking
 * order.
 */
using System.Text.Json;

namespace Halvex.Game;

/// The score at each rank: of one run, or averaged over `samples` of them.
public class TournamentLeaderboard()
{
    /// <summary>
    /// The data are public fields, which the serialiser skips unless told otherwise.
    /// </summary>
    static readonly JsonSerializerOptions Format = new() { IncludeFields = true, WriteIndented = true };

    public int samples = 1;
    public List<FakeUserLeaderboardEntry> entries = [];

    /// <summary>
    /// The rows are shared with the ranking, not copied.
    /// </summary>
    public TournamentLeaderboard(List<TournamentEntryData> ranking) : this() => entries = ranking.ConvertAll(row => row.Entry);

    public static TournamentLeaderboard? Load(string filename) =>
        JsonSerializer.Deserialize<TournamentLeaderboard>(StorageUtils.ReadAllTextLocal(filename), Format);

    public static void Save(string filename, TournamentLeaderboard t) =>
        StorageUtils.WriteAllTextLocal(filename, JsonSerializer.Serialize(t, Format));

    public static void DumpCSV(string filename, TournamentLeaderboard t) =>
        LeaderboardsUtils.WriteTable(filename, "name;score", t.entries.Select(row => $"{row.name};{row.score}"));

    public static void DumpCSVScore(string filename, TournamentLeaderboard t) =>
        LeaderboardsUtils.WriteTable(filename, "score;position", t.entries.Select((row, index) => $"{row.score};{index + 1}"));

    public void AddScore(TournamentLeaderboard t)
    {
        // Counts the new run first, so that it weighs 1/runs. With one earlier run, a mean of 10
        // and a new score of 21 give 15.5, cut to 15. Ranks beyond the shorter list are left
        // alone.
        float runs = ++samples;
        foreach (var (mean, next) in entries.Zip(t.entries))
            mean.score = (int)((runs - 1) / runs * mean.score + 1 / runs * next.score);
    }

    /// Adds this run to the averages that a file keeps, and gives those.
    public TournamentLeaderboard AveragedInto(string filename)
    {
        TournamentLeaderboard? earlier = null;
        try
        {
            if (StorageUtils.ExistsLocal(filename)) earlier = Load(filename);
        }
        catch (JsonException error)
        {
            Log.Warning($"{filename} starts anew: {error.Message}");
        }
        // With no earlier averages, this run is saved as the first.
        earlier?.AddScore(this);
        Save(filename, earlier ?? this);
        return earlier ?? this;
    }
}
